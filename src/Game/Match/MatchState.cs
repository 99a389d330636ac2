namespace OrvoFootball;

/// <summary>The side that has the ball. Only <see cref="UserOnOffense"/> means player one's team.</summary>
public enum MatchState {
    Beginning,
    /// <summary>This state is never set.</summary>
    HalfTime,
    UserOnOffense, UserOnDefense,
}
