namespace OrvoFootball;

/// <summary>What there is to tell of the play. The figures of the clean-up and the injuries go by it.</summary>
public sealed class CommentaryManager {
    /// <summary>Who had the ball last, and who stopped him.</summary>
    public PlayerAI? offPlayerReference, defPlayerReference;
    public bool defenseBlitzed, sacked;
    /// <summary>The z at which the carrier was tackled.</summary>
    public float tackledAtPos;

    /// <summary>At the snap, so that nobody is told of a play in which he had no part.</summary>
    public void Clear() => (offPlayerReference, defPlayerReference, defenseBlitzed, sacked, tackledAtPos) = (null, null, false, false, 0);
}
