namespace OrvoFootball.Engine;

/// <summary>A screen or a part of one that fades in and out.</summary>
public abstract class Window : Component {
    Tween? fade;

    protected Element Root { get; private set; } = null!;
    protected virtual float FadeSeconds => Theme.WindowSeconds;
    protected virtual bool FadesInRealTime => false;
    /// <summary>Reads the stick itself: the kit moves no focus here.</summary>
    protected virtual bool SteersItself => false;

    /// <summary>Windows of a higher layer lie above the others, whatever scene they belong to.</summary>
    protected virtual int Layer => 0;

    /// <summary>In the window's .Layout.cs; runs before <see cref="Component.Created"/>.</summary>
    protected abstract void BuildLayout(Layout ui);

    private protected override void Prepare() {
        Root = new Element(GetType().Name) { Size = World.Screen.Size, Alpha = 0, IsShown = false, TakesInput = false, SteersItself = SteersItself, Layer = Layer };
        World.Screen.Add(Root);
        BuildLayout(new Layout(Root));
    }

    private protected override void Clear() {
        fade?.Stop();
        if (World.Focus?.IsWithin(Root) == true) World.Focus = null;
        Root.Remove();
    }

    public virtual void ShowWindow() {
        Root.IsShown = Root.TakesInput = true;
        FadeTo(1);
    }

    /// <summary>A closing window takes no input.</summary>
    public virtual void HideWindow() {
        Root.TakesInput = false;
        if (World.Focus?.IsWithin(Root) == true) World.Focus = null;
        FadeTo(0);
    }

    protected void ShowAtOnce() {
        fade?.Stop();
        Root.IsShown = Root.TakesInput = true;
        Root.Alpha = 1;
    }

    protected void HideAtOnce() {
        fade?.Stop();
        if (World.Focus?.IsWithin(Root) == true) World.Focus = null;
        Root.IsShown = Root.TakesInput = false;
        Root.Alpha = 0;
    }

    void FadeTo(float alpha) {
        fade?.Stop();
        float from = Root.Alpha;
        fade = World.Tween(FadeSeconds, t => {
            Root.Alpha = from + (alpha - from) * t;
            if (Root.Alpha <= 0) Root.IsShown = false;
        }, Ease.OutQuart, FadesInRealTime);
    }

    /// <summary>Also while it still fades away.</summary>
    public bool IsVisible() => Root.IsShown && Root.Alpha > 0;
    /// <summary>It is there to be used, and not on its way out.</summary>
    public bool IsOpen => Root.TakesInput;
}
