namespace OrvoFootball;

/// <summary>The figures of one match, home beside away: the score by quarters, the players, the teams. In a match and in a franchise's schedule.</summary>
public sealed partial class GUI_GameStatsWindow : Window {
    public const int BoxScoreSection = 0, PlayerStatsSection = 1, TeamStatsSection = 2;

    public int sectionIndex;
    public bool inTitleScreen, allowMove = true;
    public GameSummary? homeGameSummary, awayGameSummary;
    public TeamData? homeTeamData, awayTeamData;

    protected override bool FadesInRealTime => true;

    public void Init() { }
    /// <summary>Shows a match that is over; a running one is looked up.</summary>
    public void SetGameData(TeamData home, TeamData away, GameSummary homeSummary, GameSummary awaySummary) =>
        (homeTeamData, awayTeamData, homeGameSummary, awayGameSummary) = (home, away, homeSummary, awaySummary);
    public void ReturnToPreviousMenu() { }

    public void ShowBoxScoreSection() { }
    public void ShowPlayerStatsSection() { }
    public void ShowTeamStatsSection() { }
    public void SelectNextCategory() { }
    public void SelectPreviousCategory() { }
    public void CalculateMVPS() { }
    public void SetPlayerStatsData() { }
}
