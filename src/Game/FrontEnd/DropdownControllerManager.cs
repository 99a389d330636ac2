namespace OrvoFootball;

/// <summary>Lets the right stick scroll the list in which the selected element lies.</summary>
public sealed class DropdownControllerManager : Component {
    const float Threshold = 0.4f;

    /// <summary>Of the scroll bar's way, a frame.</summary>
    public float scrollSpeed = 0.01f;

    static Element? scrollbar {
        get {
            var found = World.Current.Focus;
            while (found is not null and not { Control: ScrollArea }) found = found.Parent;
            return found;
        }
    }

    protected override void Frame() {
        if (!ControllerManagerTitle.self.usingController) return;
        float y = UserManager.instance.RightStickY(0);
        if (Math.Abs(y) > Threshold && scrollbar is { } list) list.Value += Math.Sign(y) * scrollSpeed;
    }
}
