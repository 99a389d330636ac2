namespace OrvoFootball;

/// <summary>The button in the lower left corner.</summary>
public enum CornerButton { None, Back, Quit }

/// <summary>
/// A window of the menus. It declares what the bottom bar shows and where the player begins; <see cref="MenuStack"/> sees to both
/// while the window lies uppermost, and again when what covered it has gone.
/// </summary>
public abstract class MenuWindow : Window, IMenu {
    protected static UISoundManager Sounds => UISoundManager.instance;

    protected MenuWindow() => MenuStack.self.Add(this);

    /// <summary>Whether the bottom bar serves it. A window over a running match may have its own legends.</summary>
    public virtual bool HasBottomBar => true;
    /// <summary>What the controls do here: the number of a legend of the bottom bar.</summary>
    public virtual int Legend => BottomBarManager.CommonLegend;
    public virtual CornerButton? Corner => CornerButton.Back;
    /// <summary>Whether the page goes on under the bottom bar, and fades above it.</summary>
    public virtual bool HasGradientCover => false;
    /// <summary>The element at which keys and controllers begin, each time the window opens.</summary>
    public abstract Element? FirstFocus { get; }
    public virtual Player? WorkedBy => null;
    /// <summary>The way back: by Escape, the back button of a controller, or the one in the corner.</summary>
    public virtual void ReturnToPreviousMenu() {
        Sounds.PlayButtonBack();
        HideWindow();
    }

    /// <summary>Whether the player's buttons are for this window now: nothing lies over it, and nothing is being loaded.</summary>
    protected bool IsInUse => IsOpen && MenuStack.self.Uppermost == this && !TitleScreenManager.IsLoading;

    /// <summary>Lets the sides of the two teams come in from the edges of the screen.</summary>
    protected static void SlideIn(Element away, Element home) {
        foreach (var (side, way) in ((Element, int)[])[(away, -1), (home, 1)]) {
            var place = side.Position;
            side.Position = place + new Vector2(0.8f * way * side.Size.X, 0);
            side.Move(place, Theme.WindowSeconds, realTime: true);
        }
    }

    /// <summary>Lets keys and controllers go on there, or where they begin. The mouse is where it points.</summary>
    protected void GoOn(Element? at = null) {
        if (!World.Current.Interface.IsByPointer) World.Current.Focus = at ?? FirstFocus;
    }

    Element IMenu.Ground => Root;
    bool IMenu.IsGone => IsDestroyed;

    /// <summary>A pop-up of this window: a menu of its own while it is open.</summary>
    /// <param name="first">Where the player begins: where something would be lost, at the answer that loses nothing. None where he only reads.</param>
    protected void AddPopup(Element popup, Element? first, Action back, int legend = BottomBarManager.QuestionLegend) =>
        MenuStack.self.Add(new MenuPopup(this, popup, first, back, legend));
    protected void AddPopup(Element popup, Element? first, Action back, (Hint, string)[] legend) =>
        MenuStack.self.Add(new MenuPopup(this, popup, first, back, ownLegend: legend));
}
