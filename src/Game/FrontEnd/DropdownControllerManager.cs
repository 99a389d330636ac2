namespace OrvoFootball;

/// <summary>Lets the right stick scroll the list in which the selected element lies.</summary>
public sealed class DropdownControllerManager : Component {
    /// <summary>Share of the list's hidden length that it scrolls per frame.</summary>
    public float scrollSpeed = 0.01f;

    protected override void Frame() {
        var steering = World.Current.Interface;
        float y = steering.IsByPointer ? 0 : UserManager.instance.RightStickY(0);
        if (Math.Abs(y) > InterfaceInput.StickThreshold) steering.ScrollFocus(Math.Sign(y) * scrollSpeed);
    }
}
