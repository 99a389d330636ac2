namespace OrvoFootball;

/// <summary>The state of the ball: where it lies, who has it, or how it flies.</summary>
public enum BallState {
    InCentersHandsBeforeSnap = 0, PlayersHands = 1, InAirPass = 2,
    /// <summary>A pitch is in the air.</summary>
    InAirToss = 3,
    OnGround = 4, Kick = 5, Fumble = 7,
    /// <summary>The ball waits between two plays.</summary>
    PlayOver = 8,
    InAirSnap = 9, InAirDeflected = 10, OnTee = 11,
}
