namespace OrvoFootball;

/// <summary>Notes on the current play. The stats card and the injuries read them afterwards.</summary>
public sealed class CommentaryManager {
    /// <summary>
    /// The last man of the offense who had the ball, and the last who tackled, deflected the pass or won the ball.
    /// </summary>
    public PlayerAI? offPlayerReference, defPlayerReference;
    public bool defenseBlitzed, sacked;
    /// <summary>The z at which the carrier was tackled.</summary>
    public float tackledAtPos;

    /// <summary>Forgets the last play at the snap, so that nobody is named for a play without him.</summary>
    public void Clear() {
        offPlayerReference = null;
        defPlayerReference = null;
        defenseBlitzed = false;
        sacked = false;
        tackledAtPos = 0;
    }
}
