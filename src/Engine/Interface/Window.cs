namespace OrvoFootball.Engine;

/// <summary>A screen or a part of one that fades in and out.</summary>
public abstract class Window : Component {
    protected Element Root { get; private set; } = null!;
    protected virtual float FadeSeconds => Theme.WindowSeconds;
    /// <summary>
    /// Whether the window fades in real time. Otherwise it fades in game time, which stands still during a pause.
    /// </summary>
    protected virtual bool FadesInRealTime => true;
    /// <summary>Whether the window handles keys and sticks itself, so that they don't move the focus.</summary>
    protected virtual bool SteersItself => false;

    /// <summary>Windows of a higher layer lie above the others, whatever scene they belong to.</summary>
    protected virtual int Layer => 0;

    /// <summary>
    /// Makes the window's elements. Most windows define this in their own .Layout.cs. Runs before
    /// <see cref="Component.Created"/>.
    /// </summary>
    protected abstract void BuildLayout(Layout ui);

    private protected override void Prepare() {
        Root = new Element(GetType().Name) { Size = World.Screen.Size, SteersItself = SteersItself, Layer = Layer };
        Root.Close(0);
        World.Screen.Add(Root);
        BuildLayout(new Layout(Root));
    }

    private protected override void Clear() {
        Root.Close(0);
        Root.Remove();
    }

    public virtual void ShowWindow() => Root.Open(FadeSeconds, FadesInRealTime);
    /// <summary>Fades the window out. It takes no more input.</summary>
    public virtual void HideWindow() => Root.Close(FadeSeconds, FadesInRealTime);
    protected void ShowAtOnce() => Root.Open(0);
    protected void HideAtOnce() => Root.Close(0);

    /// <summary>Whether any part of the window can be seen, even while it fades out.</summary>
    public bool IsVisible() => Root.IsShown && Root.Alpha > 0;
    /// <summary>Whether the window can be used now: it is shown, and not closing.</summary>
    public bool IsOpen => Root.IsOpen;
    /// <summary>Whether the window ignores presses until the user can have seen it.</summary>
    public bool IsTooEarlyToPress => Root.IsTooEarlyToPress;
}
