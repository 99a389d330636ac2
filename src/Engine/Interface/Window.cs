namespace OrvoFootball.Engine;

/// <summary>A screen or a part of one that fades in and out.</summary>
public abstract class Window : Component {
    protected Element Root { get; private set; } = null!;
    protected virtual float FadeSeconds => 0.15f;
    protected virtual bool FadesInRealTime => false;
    /// <summary>Reads the stick itself: the kit moves no focus here.</summary>
    protected virtual bool SteersItself => false;

    /// <summary>In the window's .Layout.cs; runs before <see cref="Component.Created"/>.</summary>
    protected abstract void BuildLayout(Layout ui);

    private protected override void Prepare() {
        Root = new Element(GetType().Name) { Size = World.Screen.Size, Alpha = 0, IsShown = false };
        World.Screen.Add(Root);
        BuildLayout(new Layout(Root));
    }

    public virtual void ShowWindow() {
        Root.IsShown = true;
        Root.BlocksPointer = true;
        Root.Fade(1, FadeSeconds, FadesInRealTime);
    }

    public virtual void HideWindow() {
        Root.BlocksPointer = false;
        Root.Fade(0, FadeSeconds, FadesInRealTime);
    }

    public bool IsVisible() => Root.Alpha > 0;
}
