namespace OrvoFootball.Desktop;

/// <summary>What is laid on the grass for the player: the line of scrimmage and the line to gain, play art, rings, the turf sign, where a ball lands.</summary>
sealed class FieldMarks {
    internal void Draw(in ViewPoint from) { }
}
