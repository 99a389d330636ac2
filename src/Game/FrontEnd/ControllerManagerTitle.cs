namespace OrvoFootball;

/// <summary>The menus' selected element and the device that moves it.</summary>
public sealed class ControllerManagerTitle : Component {
    public static ControllerManagerTitle self { get => Door<ControllerManagerTitle>.Value; private set => Door<ControllerManagerTitle>.Value = value; }

    Routine? selecting;
    Element? offered;

    /// <summary>The player steers by controller or by keys, until he moves the mouse.</summary>
    public bool usingController => !World.Current.Interface.IsByPointer;

    protected override void Created() {
        if (self is null) self = this;
    }

    public bool ShouldWindowBlockRaycasts() => true;

    public void DeselectCurrentUIElement() {
        selecting?.Stop();
        offered = null;
        World.Current.Focus = null;
    }

    public Element? GetCurrentSelectedUIElement() => World.Current.Focus;

    public bool IsUIElementSelected(ButtonAnimator_Base animator) => animator.IsHighlighted();

    /// <summary>A frame later, when what was asked for is there. With the mouse nothing is selected before it is pointed at.</summary>
    public void SelectUIElement(Element? s) {
        DeselectCurrentUIElement();
        offered = s;
        if (usingController) selecting = StartRoutine(Select(s));
    }

    /// <summary>Who puts the mouse away begins where the screen would have begun with him; his first press does nothing more.</summary>
    protected override void LateFrame() {
        // Who types has nothing selected.
        if (!usingController || World.Current.Interface.IsTyping || World.Current.Focus is not (null or { IsAside: true }) || selecting is { IsRunning: true }) return;
        if (offered?.WhyNot() is null) World.Current.Focus = offered;
    }

    static IEnumerator<Wait> Select(Element? s) {
        yield return Wait.Frame;
        World.Current.Focus = s;
    }
}
