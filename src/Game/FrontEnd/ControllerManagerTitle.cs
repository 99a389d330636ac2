namespace OrvoFootball;

/// <summary>The menus' selected element and the device that moves it.</summary>
public sealed class ControllerManagerTitle : Component {
    public static ControllerManagerTitle self { get => Door<ControllerManagerTitle>.Value; private set => Door<ControllerManagerTitle>.Value = value; }

    Routine? selecting;

    /// <summary>The player steers by controller or by keys, until he moves the mouse.</summary>
    public bool usingController => !World.Current.Interface.IsByPointer;

    /// <summary>What the screen has selected last, also where the focus has not come to it yet.</summary>
    public Element? Offered { get; private set; }

    protected override void Created() {
        if (self is null) self = this;
    }

    public bool ShouldWindowBlockRaycasts() => true;

    public void DeselectCurrentUIElement() {
        selecting?.Stop();
        Offered = null;
        World.Current.Focus = null;
    }

    public Element? GetCurrentSelectedUIElement() => World.Current.Focus;

    public bool IsUIElementSelected(ButtonAnimator_Base animator) => animator.IsHighlighted();

    /// <summary>A frame later, when what was asked for is there. With the mouse nothing is selected before it is pointed at.</summary>
    public void SelectUIElement(Element? s) {
        DeselectCurrentUIElement();
        Offered = s;
        if (usingController) selecting = StartRoutine(Select(s));
    }

    /// <summary>Who puts the mouse away begins where the screen would have begun with him; his first press does nothing more.</summary>
    protected override void LateFrame() {
        // Who types has nothing selected.
        if (!usingController || World.Current.Interface.IsTyping || World.Current.Focus is not (null or { IsAside: true }) || selecting is { IsRunning: true }) return;
        if (Offered?.WhyNot() is null) World.Current.Focus = Offered;
    }

    static IEnumerator<Wait> Select(Element? s) {
        yield return Wait.Frame;
        World.Current.Focus = s;
    }
}
