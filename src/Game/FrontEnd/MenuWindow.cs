namespace OrvoFootball;

/// <summary>The button in the lower left corner.</summary>
public enum CornerButton { None, Back, Quit }

/// <summary>
/// A menu window. It declares what the bottom bar shows and which element has the focus first. <see cref="MenuStack"/>
/// applies both while the window is uppermost, and again when a window above it has closed.
/// </summary>
public abstract class MenuWindow : Window, IMenu {
    protected static UISoundManager Sounds => UISoundManager.instance;

    protected MenuWindow() => MenuStack.self.Add(this);

    /// <summary>Whether the bottom bar is shown. A window over a running match may have its own legends.</summary>
    public virtual bool HasBottomBar => true;
    /// <summary>The index of the bottom bar's legend, which tells what the controls do here.</summary>
    public virtual int Legend => BottomBarManager.CommonLegend;
    public virtual CornerButton? Corner => CornerButton.Back;
    /// <summary>Whether a dark gradient leads over from the page to the bottom bar.</summary>
    public virtual bool HasGradientCover => false;
    /// <summary>The element that has the focus when the window opens, for keys and controllers.</summary>
    public abstract Element? FirstFocus { get; }
    public virtual Player? OnlyUser => null;
    public virtual Player? FreeKeyboardUser => OnlyUser;
    public virtual Player? LegendReader => null;
    /// <summary>The way back, for Escape, the back button of a controller, and the button in the corner.</summary>
    public virtual void ReturnToPreviousMenu() {
        Sounds.PlayButtonBack();
        HideWindow();
    }

    /// <summary>
    /// Whether this window reads the user's buttons: no menu is above it, and nothing is loading. The press that opened
    /// it, or closed the menu above, isn't meant for it.
    /// </summary>
    protected bool IsInUse =>
        IsOpen
        && MenuStack.self.Uppermost == this
        && MenuStack.self.UppermostBefore == this
        && !TitleScreenManager.IsLoading;

    /// <summary>Slides the two teams' sides in from the edges of the screen.</summary>
    protected static void SlideIn(Element away, Element home) {
        SlideFrom(away, -1);
        SlideFrom(home, 1);

        static void SlideFrom(Element side, int edge) {
            var place = side.Position;
            side.Position = place + new Vector2(0.8f * edge * side.Size.X, 0);
            side.Move(place, Theme.WindowSeconds, realTime: true);
        }
    }

    /// <summary>
    /// Moves the focus to an element, or else to <see cref="FirstFocus"/>, but not while the mouse is in use.
    /// </summary>
    protected void MoveFocus(Element? at = null) {
        if (!World.Current.Interface.IsByPointer) World.Current.Focus = at ?? FirstFocus;
    }

    Element IMenu.Container => Root;
    bool IMenu.IsGone => IsDestroyed;

    /// <summary>Adds a pop-up to this window. While it is open, it is a menu of its own.</summary>
    /// <param name="first">The first focus: the answer that loses nothing. Null if there is only text.</param>
    protected void AddPopup(Element popup, Element? first, Action back, int legend = BottomBarManager.QuestionLegend) =>
        MenuStack.self.Add(new MenuPopup(this, popup, first, back, legend));

    protected void AddPopup(Element popup, Element? first, Action back, (Hint, string)[] legend) =>
        MenuStack.self.Add(new MenuPopup(this, popup, first, back, ownLegend: legend));
}
