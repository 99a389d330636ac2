namespace OrvoFootball;

/// <summary>A question, or a small window, over the window to which it belongs.</summary>
public sealed class MenuPopup(Window owner, Element popup, Element? first, Action back,
    int legend = BottomBarManager.QuestionLegend, (Hint, string)[]? ownLegend = null) : IMenu {
    public bool HasBottomBar => owner is not MenuWindow { HasBottomBar: false };
    public int Legend => ownLegend is null ? legend : BottomBarManager.NumberOf(ownLegend);
    /// <summary>Null keeps the corner button of the menu below.</summary>
    public CornerButton? Corner { get; init; }
    public bool HasGradientCover => owner is MenuWindow { HasGradientCover: true };
    public Element? FirstFocus => first;
    public Element Container => popup;
    public Player? OnlyUser => (owner as IMenu)?.OnlyUser;
    public bool IsOpen => popup.IsOpen && owner.IsOpen;
    public bool IsGone => owner.IsDestroyed;
    public void ReturnToPreviousMenu() => back();
}
