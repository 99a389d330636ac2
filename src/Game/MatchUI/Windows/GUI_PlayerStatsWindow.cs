namespace OrvoFootball;

/// <summary>A team's players and their figures in one category: of this match, or in a franchise of the season.</summary>
public sealed partial class GUI_PlayerStatsWindow : Window {
    public bool inTitleScreen, showingUserTeam, sortingDescOrder = true, allowMove = true;
    public TeamData teamData;
    public StatCategory statCategory;
    /// <summary>Whose figures are shown: 0 is the match, 1 the season.</summary>
    public int statDuration;
    /// <summary>The place of the team in a franchise, among all its teams by name.</summary>
    public int teamIndexInList;
    public PlayerData? activePlayer;
    /// <summary>The column that the list is sorted by; -1 before one is chosen.</summary>
    public int selectedCategoryIndex = -1;
    public int selectedLineIndex;
    /// <summary>The players as they stand in the list, by their roster slots.</summary>
    public int[] sortedPlayers = [];
    /// <summary>The index of the figure in each column.</summary>
    public int[] statOrder = [];

    protected override bool FadesInRealTime => true;

    public void Init() { }
    public void ReturnToPreviousMenu() { }
    public void ReturnFromCareerStats() { }
    public void ShowCareerStats() { }

    public void SelectTeam(int i) { }
    public void SwitchTeams() { }
    public void SelectPreviousTeam() { }
    public void SelectNextTeam() { }

    public void SetStatCategory(StatCategory category) => statCategory = category;
    public void SelectPreviousStatCategory() { }
    public void SelectNextStatCategory() { }
    public void SelectStatCategory(int categoryIndex) { }
    public void SelectNextStat() { }
    public void SelectPrevStat() { }

    public void SetPlayer(int playerIndex, int lineIndex) { }
    public void SelectNextPlayer() { }
    public void SelectPrevPlayer() { }
}
