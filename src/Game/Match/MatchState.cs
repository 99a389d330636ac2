namespace OrvoFootball;

/// <summary>Which side has the ball. Only <see cref="UserOnOffense"/> means that player one's team has it.</summary>
public enum MatchState {
    Beginning,
    /// <summary>Never set.</summary>
    HalfTime,
    UserOnOffense, UserOnDefense,
}
