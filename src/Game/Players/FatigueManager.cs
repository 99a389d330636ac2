namespace OrvoFootball;

/// <summary>Tires the players of a match, and lets them rest.</summary>
public partial class FatigueManager : Component {
    /// <summary>A player who was taken off to rest, by his roster slot, and the place that he comes back to.</summary>
    public readonly record struct FatiguedPlayer(int playerIndexOnTeam, StartingPosition startingPosition);
}
