namespace OrvoFootball;

/// <summary>
/// Tells a button of the menus when to show its highlight. A screen can pin it, to mark the current choice of a group: then
/// the pointer does not undo it.
/// </summary>
public class ButtonAnimator_Base {
    protected readonly Element mainButton;
    bool isHighlighted, isInForcedHighlightedState;

    public ButtonAnimator_Base(Element mainButton) {
        this.mainButton = mainButton;
        mainButton.Focused += isHere => {
            bool isByPointer = World.Current.Interface.IsByPointer;
            if (isHere && isByPointer) OnPointerEnter();
            else if (isHere) OnSelect();
            else if (isByPointer) OnPointerExit();
            else OnDeselect();
        };
    }

    public bool IsInteractable() => mainButton.TakesInput;
    /// <summary>Lets pointer and keys reach the button, or not. Screens still can.</summary>
    public void SetIsInteractable(bool interactable) => mainButton.TakesInput = interactable;
    public bool IsHighlighted() => isHighlighted;
    public bool IsInForcedHighlightedState() => isInForcedHighlightedState;
    public void SetIsInForcedHighlightedState(bool forced) => isInForcedHighlightedState = forced;

    public virtual void OnSelect() {
        if (IsInteractable()) SetToHighlightedState(false);
    }

    public virtual void OnDeselect() {
        if (IsInteractable()) SetToNormalState();
    }

    public virtual void OnPointerEnter() {
        if (IsInteractable() && !isInForcedHighlightedState) SetToHighlightedState(false);
    }

    public virtual void OnPointerExit() {
        if (IsInteractable() && !isInForcedHighlightedState) SetToNormalState();
    }

    public virtual void SetToNormalState() {
        isHighlighted = isInForcedHighlightedState = false;
        mainButton.Mark = Mark.None;
        mainButton.IsLit = false;
    }

    public virtual void SetToHighlightedState(bool forceHighlighted) {
        if (isInForcedHighlightedState) return;
        isHighlighted = true;
        isInForcedHighlightedState = forceHighlighted;
        mainButton.Mark = forceHighlighted ? Mark.Forced : Mark.None;
        mainButton.IsLit = true;
        UISoundManager.instance?.PlayButtonToggle();
    }
}

/// <summary>The six looks of the menus' buttons. They differ only in what the theme gives them.</summary>
public class ButtonAnimator_Styled : ButtonAnimator_Base {
    protected ButtonAnimator_Styled(Element mainButton, ButtonLook look) : base(mainButton) => mainButton.Look = look;
}

/// <summary>The look of a text.</summary>
public class ButtonAnimator_Style1(Element mainButton) : ButtonAnimator_Styled(mainButton, Theme.MenuButton);
/// <summary>The look of texts and pictures.</summary>
public class ButtonAnimator_Style2(Element mainButton) : ButtonAnimator_Styled(mainButton, Theme.MenuButton);
/// <summary>The look of a stepper in a list, without a ground.</summary>
public class ButtonAnimator_Style3(Element mainButton) : ButtonAnimator_Styled(mainButton, Theme.BareButton);
/// <summary>The look of a stepper with its ground.</summary>
public class ButtonAnimator_Style4(Element mainButton) : ButtonAnimator_Styled(mainButton, Theme.Stepper);
/// <summary>The look of a bare text, such as a tab.</summary>
public class ButtonAnimator_Style5 : ButtonAnimator_Styled {
    public ButtonAnimator_Style5(Element mainButton) : base(mainButton, Theme.TextButton) =>
        (mainButton.Color, mainButton.LitColor) = (Theme.Soft, Theme.Night);
}
/// <summary>The look of a picture and a text in a list.</summary>
public class ButtonAnimator_Style6(Element mainButton) : ButtonAnimator_Styled(mainButton, Theme.BareButton);
