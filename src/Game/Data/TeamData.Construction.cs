namespace OrvoFootball;

// Where a team's contents come from.
public sealed partial class TeamData {
    public TeamData(int teamIndex) => TeamIndex = teamIndex;
}
