namespace OrvoFootball;

/// <summary>The window with the user's players and coaches who retired after the season.</summary>
public sealed partial class RetiringPlayerManager : HubWindow {
    static readonly (Hint, string)[] playersLegend =
        [BottomBarManager.Page, BottomBarManager.Choose, (Hint.Act, "Career")];
    static readonly (Hint, string)[] coachesLegend = [BottomBarManager.Page];
    /// <summary>Legend of the coaches if they don't all fit: none can take the focus and scroll the list.</summary>
    static readonly (Hint, string)[] manyCoachesLegend = [BottomBarManager.Page, (BottomBarManager.Scroll, "Scroll")];

    /// <summary>0: the players; 1: the coaches.</summary>
    int sectionIndex;

    protected override HubTab Home => HubTab.Dashboard;
    public override int Legend => BottomBarManager.NumberOf(sectionIndex switch {
        0 when FirstFocus is not null => playersLegend,
        1 when coachesSection.Control is ScrollArea { HasMore: true } => manyCoachesLegend,
        _ => coachesLegend,
    });
    public override Element? FirstFocus =>
        sectionIndex == 0 && League.retiringPlayerList.Count > 0 ? players[0].Element : null;

    public override void ShowWindow() {
        base.ShowWindow();
        season_Txt.Text = $"{Franchise.GetCurrentYear()}";
        var color = TeamColor.Of(UserTeam);
        teamBackground.On(color.Lit);
        teamLogo_Img.Picture = UserTeam.GetLargeLogo();
        teamCity_Txt.Colored(color.Ink).Text = UserTeam.GetCity();
        teamName_Txt.Colored(color.Ink).Text = UserTeam.GetName();
        for (int i = 0; i < players.Count; i++)
            players[i].Show(League.retiringPlayerList.ElementAtOrDefault(i), UserTeam);
        for (int i = 0; i < coaches.Count; i++)
            coaches[i].Show(League.retiringCoachList.ElementAtOrDefault(i), UserTeam);
        ShowSection(League.retiringPlayerList.Count == 0 && League.retiringCoachList.Count > 0 ? 1 : 0);
    }

    protected override void Frame() {
        if (IsInUse && UserManager.instance.PageTurn((int)Player.One) != 0) ChangeWindowDisplay();
    }

    public void ChangeWindowDisplay() => SwitchTo(1 - sectionIndex);

    void SwitchTo(int section) {
        Sounds.PlayTabSwipe();
        ShowSection(section);
    }

    void ShowSection(int section) {
        sectionIndex = section;
        tabs.Select(section, atOnce: !IsVisible());
        ShowParts((playersSection, section == 0), (coachesSection, section == 1));
        bool isEmpty = section == 0 ? League.retiringPlayerList.Count == 0 : League.retiringCoachList.Count == 0;
        nobody_Txt.IsShown = isEmpty;
        nobody_Txt.Text = section == 0 ? "No player has retired." : "No coach has retired.";
    }

    void SelectPlayer(int place) =>
        Franchise.careerStatsManager.ShowWindow(League.retiringPlayerList[place], UserTeam);
}
