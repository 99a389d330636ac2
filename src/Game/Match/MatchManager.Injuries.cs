namespace OrvoFootball;

// Who is hurt, who comes back, and who celebrates.
public partial class MatchManager {
    readonly List<int> _injuryCandidates = [];

    /// <summary>May hurt one man who is on the field.</summary>
    public void CheckForInjuries(PlayEndType playEndType) { }
    /// <summary>Those that last some plays are over one play sooner, or at once.</summary>
    public void UpdateInjuries(bool clearAllInjuries) { }
    public void UpdateInjuriesForTeam(TeamData team, bool clearAllInjuries, bool isUserTeam) { }
    public void CheckForEndOfPlayCelebrations(PlayEndType playEndType) { }
}
