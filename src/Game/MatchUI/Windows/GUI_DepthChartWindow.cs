namespace OrvoFootball;

/// <summary>A team's depth chart, one group of positions at a time: its starters, then who could take their places. In a match and in a franchise.</summary>
public sealed partial class GUI_DepthChartWindow : Window {
    public bool inTitleScreen, canMakeSubstitutions, showingUserTeam, needToSaveOnExit, allowMove = true;
    public TeamData teamData;
    /// <summary>The place of the team in a franchise, among all its teams by name.</summary>
    public int teamIndexInList;
    public int activePositionIndex;
    /// <summary>What the bench is sorted by: 0 overall, then the attributes in their columns.</summary>
    public int selectedAttributeIndex;
    /// <summary>The slots of the roster as they stand in the list, and what the list is sorted by.</summary>
    public readonly List<int> playerList = [], playerList_AttributeValue = [];
    public int numberOfStarters;
    /// <summary>The slot of the roster whose card is shown.</summary>
    public int showingPlayerIndex;

    protected override bool FadesInRealTime => true;

    public void Init() { }
    public void ShowDepthChartP1() { }
    public void ShowDepthChartP2() { }
    public void ReturnToPreviousMenu() { }

    public void SelectTeam(TeamData team) => teamData = team;
    public void SwitchTeams() { }
    public void SelectPreviousTeam() { }
    public void SelectNextTeam() { }

    public void FilterByIndex(int index) { }
    public void FilterByPosition(Position position) { }
    public void ShowPrevPosition() { }
    public void ShowNextPosition() { }
    public void SelectAttribute(int index) { }
    public void SelectNextAttribute() { }
    public void SelectPreviousAttribute() { }
    public void ShowActivePlayer(int indexOnTeam) => showingPlayerIndex = indexOnTeam;
}
