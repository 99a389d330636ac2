namespace OrvoFootball;

/// <summary>Runs a franchise from season to season.</summary>
public partial class FranchiseManager : Component {
    public static FranchiseManager self { get => Door<FranchiseManager>.Value; private set => Door<FranchiseManager>.Value = value; }

    /// <summary>The franchise of the chosen slot, and the user's team in it.</summary>
    public SGD_FranchiseData franchiseData = null!;
    public TeamData userTeamData = null!;

    protected override void Created() => self = this;

    public bool InRegularSeason() => franchiseData.currentWeek <= franchiseData.NumberOfWeeksInSeason;
}
