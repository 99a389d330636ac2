namespace OrvoFootball;

/// <summary>The pages of the hub.</summary>
public enum HubTab { Dashboard, Statistics, Personnel, FrontOffice, Settings }

/// <summary>
/// A window that the hub opens. It takes the hub's place, and leads back to the page from which it came. What it shows and what its
/// rules change is the record of the franchise, as <see cref="FranchiseManager"/> holds it at that moment.
/// </summary>
public abstract class HubWindow : MenuWindow {
    protected static FranchiseManager Franchise => FranchiseManager.self;
    protected static SGD_FranchiseData League => Franchise.franchiseData;
    protected static TeamData UserTeam => Franchise.userTeamData;
    protected static Dice Dice => World.Current.Dice;
    /// <summary>How a row of a team is marked in a list of the league.</summary>
    protected static Mark MarkOf(TeamData team) => team.TeamIndex == League.UserTeamIndex ? Mark.Own : Mark.None;

    /// <summary>Where the way back leads, unless the hub opened the window from another page.</summary>
    protected abstract HubTab Home { get; }
    HubTab? openedFrom;
    /// <summary>
    /// Whether something was changed since the window opened: the hub gets fresh cards when it closes. The franchise is marked for saving at
    /// once, for the game may be ended with the window open.
    /// </summary>
    protected bool hasChanged {
        get;
        set {
            field = value;
            if (value) Franchise.SetFranchiseNeedsToSave();
        }
    }

    /// <summary>Follows the franchise that was just opened.</summary>
    public virtual void Init() { }

    public override void ShowWindow() {
        hasChanged = false;
        var hub = Franchise.franchiseTabsManager;
        if (hub.IsOpen) openedFrom = hub.ActiveTab;
        hub.HideWindow();
        base.ShowWindow();
    }

    /// <summary>Shows some of its parts and hides others. The player goes on at what the window now names as its first focus.</summary>
    protected void Turn(params ReadOnlySpan<(Element Part, bool IsShown)> parts) {
        foreach (var (part, isShown) in parts) {
            if (isShown) part.Open();
            else part.Close(0);
        }
        GoOn();
    }

    public override void ReturnToPreviousMenu() => Leave();

    /// <summary>Closes the window and shows the hub, with fresh cards after a change.</summary>
    protected void Leave() {
        HideWindow();
        if (hasChanged) Franchise.franchiseTabsManager.SetCardsInAllTabs();
        // A week writes what was done before it. In spring none passes, and a draft is long.
        if (hasChanged && Franchise.IsSeasonOver()) Franchise.SaveIfNeeded();
        Franchise.ShowTab(openedFrom ?? Home);
    }
}
