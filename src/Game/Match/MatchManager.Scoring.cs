namespace OrvoFootball;

// Points, possession and figures.
public partial class MatchManager {
    /// <summary>Gives points to the side with the ball; -2 is a safety, which gives the other side two.</summary>
    public void AddScore(int amt) { }

    /// <param name="flipField">Whether the direction of play turns round.</param>
    /// <param name="ballLocation">Only <see cref="ChangePosType.Location"/> uses it.</param>
    public void ChangePossession(ChangePosType type, bool flipField, float ballLocation) { }

    public void ForceOvertimeGameToEnd() { }
    /// <summary>Makes it harder for a user who leads and easier for one who trails.</summary>
    public void ChangeDifficultyDynamically() { }
    /// <summary>Books the yards of the last play.</summary>
    public void TrackStats() { }
}
