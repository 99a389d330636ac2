namespace OrvoFootball;

/// <summary>Which side has the ball. Only <see cref="UserOnOffense"/> means that player one's team has it.</summary>
public enum MatchState {
    Beginning,
    /// <summary>This state is never set.</summary>
    HalfTime,
    UserOnOffense, UserOnDefense,
}
