namespace OrvoFootball;

/// <summary>The injury report, team by team.</summary>
public sealed partial class InjuryReportManager : HubWindow {
    static readonly (Hint, string)[] legend = [(BottomBarManager.Pages, "Team"), BottomBarManager.Player];

    readonly List<PlayerData> injuredPlayers = [];
    int currentTeamIndexInLeague;

    protected override HubTab Home => HubTab.Personnel;
    public override int Legend => BottomBarManager.NumberOf(legend);
    public override Element? FirstFocus => injuredPlayers.Count > 0 ? lines.Rows[0] : null;

    /// <summary>Opens on the user's own team.</summary>
    public override void ShowWindow() {
        base.ShowWindow();
        SelectTeam(Franchise.GetTeamIndexInAZMasterList(League.UserTeamIndex));
    }

    protected override void Frame() {
        if (IsInUse) teams.ReadButtons();
    }

    public void SelectPreviousTeam() => StepTeam(-1);
    public void SelectNextTeam() => StepTeam(1);

    void StepTeam(int by) {
        Sounds.PlayTabSwipe();
        int teams = League.NumberOfTeamsInFranchise;
        SelectTeam((currentTeamIndexInLeague + by + teams) % teams);
        MoveFocus();
    }

    /// <param name="teamIndex">The team's index in the list sorted by city.</param>
    public void SelectTeam(int teamIndex) {
        currentTeamIndexInLeague = teamIndex;
        var team = Franchise.GetTeamData(League.TeamIndexMasterListAZ[teamIndex]);
        teams.Text = team.GetCity();
        teams.Logo = team.GetMediumLogo();
        glow.On(TeamColor.Of(team).Glow(0.4f));

        injuredPlayers.Clear();
        injuredPlayers.AddRange(team.GetAllPlayers().Where(player => player.CurrentInjury is not null));
        lines.RowPicked = line => Show(injuredPlayers[line], team);
        lines.Show(injuredPlayers);
        activePlayer.IsShown = injuredPlayers.Count > 0;
    }

    void Show(PlayerData player, TeamData team) {
        var injury = player.CurrentInjury!;
        playerCard.Show(player, team);
        injury_Txt.Text = Common.EnumToString($"{injury.injuryType}");
        return_Txt.Text = ReturnText(injury);
        recovery_Img.Fill = RecoveredShare(injury);
    }

    /// <summary>
    /// "3 WEEKS", or "OUT FOR SEASON" if he also misses the last round of the playoffs, which his team may reach.
    /// </summary>
    internal static string ReturnText(Injury injury) {
        int weeksLeft = League.NumberOfWeeksInSeason + League.NumberOfWeeksInPlayoffs - League.currentWeek + 1;
        // In spring, the weeks of a man on the practice squad are those of the next season.
        if (!Franchise.IsSeasonOver() && injury.weeksRemaining >= weeksLeft) return "OUT FOR SEASON";
        return injury.weeksRemaining == 1 ? "1 WEEK" : $"{injury.weeksRemaining} WEEKS";
    }

    /// <summary>Share of the recovery time that has passed. An injury of 0 weeks ends with its match.</summary>
    internal static float RecoveredShare(Injury injury) =>
        injury.weeksToRecover < 1 ? 1 : 1 - (float)injury.weeksRemaining / injury.weeksToRecover;
}
