namespace OrvoFootball.Engine;

/// <summary>A screen or a part of one that fades in and out.</summary>
public abstract class Window : Component {
    protected Element Root { get; private set; } = null!;
    protected virtual float FadeSeconds => Theme.WindowSeconds;
    /// <summary>Else with the match: slowed down by it, and standing still when it is paused.</summary>
    protected virtual bool FadesInRealTime => true;
    /// <summary>Reads the stick itself: the kit moves no focus here.</summary>
    protected virtual bool SteersItself => false;

    /// <summary>Windows of a higher layer lie above the others, whatever scene they belong to.</summary>
    protected virtual int Layer => 0;

    /// <summary>In the window's .Layout.cs; runs before <see cref="Component.Created"/>.</summary>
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
    /// <summary>A closing window takes no input.</summary>
    public virtual void HideWindow() => Root.Close(FadeSeconds, FadesInRealTime);
    protected void ShowAtOnce() => Root.Open(0);
    protected void HideAtOnce() => Root.Close(0);

    /// <summary>Also while it still fades away.</summary>
    public bool IsVisible() => Root.IsShown && Root.Alpha > 0;
    /// <summary>It is there to be used, and not on its way out.</summary>
    public bool IsOpen => Root.IsOpen;
}
