namespace OrvoFootball;

/// <summary>The stats of one match, home and away side by side: score by quarter, players, and teams.</summary>
public sealed partial class GUI_GameStatsWindow : SharedMenuWindow {
    public const int BoxScoreSection = 0, PlayerStatsSection = 1, TeamStatsSection = 2;
    const int SectionCount = 3;

    public int sectionIndex;
    public GameSummary? homeGameSummary, awayGameSummary;
    public TeamData? homeTeamData, awayTeamData;

    protected override float FadeSeconds => Theme.SectionSeconds;

    public override int Legend => BottomBarManager.PagesLegend;
    public override bool HasGradientCover => sectionIndex == PlayerStatsSection;
    public override Element? FirstFocus => null;

    /// <summary>Sets the stats of a finished match. The window finds those of a running match by itself.</summary>
    public void SetGameData(TeamData home, TeamData away, GameSummary homeSummary, GameSummary awaySummary) {
        homeTeamData = home;
        awayTeamData = away;
        homeGameSummary = homeSummary;
        awayGameSummary = awaySummary;
    }

    /// <summary>Opens on the box score. Does nothing without stats.</summary>
    public override void ShowWindow() {
        if (!inTitleScreen) SetGameData(Sides.Home.Team, Sides.Away.Team, Sides.Home.Summary, Sides.Away.Summary);
        if (homeTeamData is null || awayTeamData is null || homeGameSummary is null || awayGameSummary is null) {
            World.Current.Log.Warning("Game Summaries are null. Make sure to call SetGameSummaries () before calling "
                + "ShowWindow () if the game stats window is in the Title Screen.");
            return;
        }
        if (!inTitleScreen) GUIManager.instance.ShowParentPauseWindow();
        ShowStats(homeTeamData, awayTeamData, homeGameSummary, awayGameSummary);
        base.ShowWindow();
        ShowSection(BoxScoreSection, atOnce: true);
    }

    protected override void Frame() {
        if (!IsInUse) return;
        var users = UserManager.instance;
        int turn = users.PageTurn(UserIndex);
        if (turn > 0) SelectNextCategory();
        else if (turn < 0) SelectPreviousCategory();
        // In a match, the match itself reads these buttons.
        if (inTitleScreen && users.AnyMenuButtonWasPressed(UserIndex)) ReturnToPreviousMenu();
    }

    // ---- sections

    public void ShowBoxScoreSection() => ShowSection(BoxScoreSection);
    public void ShowPlayerStatsSection() => ShowSection(PlayerStatsSection);
    public void ShowTeamStatsSection() => ShowSection(TeamStatsSection);
    public void SelectNextCategory() => ShowSection((sectionIndex + 1) % SectionCount);
    public void SelectPreviousCategory() => ShowSection((sectionIndex + SectionCount - 1) % SectionCount);

    void ShowSection(int section, bool atOnce = false) {
        Sounds.PlayTabSwipe();
        sectionIndex = section;
        tabs.Select(section, atOnce);
    }

    // ---- stats

    /// <summary>Called when a play has been settled: the window may have been opened right after the whistle.</summary>
    internal void UpdateAfterPlay() {
        if (IsOpen) ShowStats(homeTeamData!, awayTeamData!, homeGameSummary!, awayGameSummary!);
    }

    void ShowStats(TeamData homeTeam, TeamData awayTeam, GameSummary homeGame, GameSummary awayGame) {
        var us = homeGame.TeamGameStats;
        var them = awayGame.TeamGameStats;
        boxScore.SetData(homeTeam, awayTeam, us, them);
        boxScore.SetPossession(null);
        home.Show(homeTeam, TeamColor.Of(homeTeam, awayTeam, isHome: true), homeGame);
        away.Show(awayTeam, TeamColor.Of(homeTeam, awayTeam, isHome: false), awayGame);

        statLine_TotalPlays.SetData(us.TotalPlays, them.TotalPlays);
        statline_RushPlays.SetData(us.totalRunPlays, them.totalRunPlays);
        statline_PassPlays.SetData(us.totalPassPlays, them.totalPassPlays);
        statline_TotalYards.SetData(us.TotalYards, them.TotalYards);
        statline_RushYards.SetData(us.rushYards, them.rushYards);
        statline_PassYards.SetData(us.passYards, them.passYards);
        statline_Sacks.SetData(us.sacks, them.sacks);
        statline_Turnovers.SetData(us.turnovers, them.turnovers, reversed: true);
    }
}
