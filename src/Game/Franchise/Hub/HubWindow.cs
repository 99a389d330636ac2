namespace OrvoFootball;

/// <summary>The pages of the hub.</summary>
public enum HubTab { Dashboard, Statistics, Personnel, FrontOffice, Settings }

/// <summary>
/// A window that the hub opens. It replaces the hub on the screen, and returns to the page from which it was opened. It
/// shows and changes the franchise that <see cref="FranchiseManager"/> has open.
/// </summary>
public abstract class HubWindow : MenuWindow {
    protected static FranchiseManager Franchise => FranchiseManager.self;
    protected static SGD_FranchiseData League => Franchise.franchiseData;
    protected static TeamData UserTeam => Franchise.userTeamData;
    protected static Dice Dice => World.Current.Dice;
    /// <summary>Marks the user's team in a list of the league.</summary>
    protected static Mark MarkOf(TeamData team) => team.TeamIndex == League.UserTeamIndex ? Mark.Own : Mark.None;

    /// <summary>The page to go back to, unless the hub opened the window from another one.</summary>
    protected abstract HubTab Home { get; }
    HubTab? openedFrom;
    /// <summary>
    /// Whether the user has changed something in this window. If so, the hub updates its cards. Also marks the
    /// franchise for saving at once, because the program may be closed with the window open.
    /// </summary>
    protected bool hasChanged {
        get;
        set {
            field = value;
            if (value) Franchise.SetFranchiseNeedsToSave();
        }
    }

    /// <summary>
    /// Notes a trade, a signing or a purchase, and saves it while the window is still open: after a crash, the other
    /// side may ask for more.
    /// </summary>
    protected void KeepDeal() {
        hasChanged = true;
        Franchise.SaveSoon();
    }

    /// <summary>Called when a franchise is opened.</summary>
    public virtual void Init() { }

    public override void ShowWindow() {
        hasChanged = false;
        var hub = Franchise.franchiseTabsManager;
        if (hub.IsOpen) openedFrom = hub.ActiveTab;
        hub.HideWindow();
        base.ShowWindow();
    }

    /// <summary>Shows some parts of the window and hides others. Then moves the focus to its first element.</summary>
    protected void ShowParts(params ReadOnlySpan<(Element Part, bool IsShown)> parts) {
        foreach (var (part, isShown) in parts) {
            if (isShown) part.Open();
            else part.Close(0);
        }
        // With the mouse, this is where the keys begin afterwards: at the answer that loses nothing.
        World.Current.Focus = FirstFocus;
    }

    public override void ReturnToPreviousMenu() => Leave();

    /// <summary>Closes the window, and shows the hub. Its cards are updated if something has changed.</summary>
    protected void Leave() {
        HideWindow();
        if (hasChanged) Franchise.franchiseTabsManager.SetCardsInAllTabs();
        Franchise.ShowTab(openedFrom ?? Home);
    }
}
