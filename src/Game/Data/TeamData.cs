namespace OrvoFootball;

/// <summary>A team with all that belongs to it.</summary>
public sealed partial class TeamData(int teamIndex) {
    public int TeamIndex = teamIndex;
}
