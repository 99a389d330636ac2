namespace OrvoFootball;

/// <summary>Moves that a runner or a defender can make. The value goes back to None by itself.</summary>
public enum RunnerAction {
    None, SideStepLeft, SideStepRight, BurstMove, Dive, FinesseShedRight, PowerShedRight, PowerShedLeft,
    FinesseShedLeft, DefenderDive, PickUpBall, BackOutOfBlock, QBSlide, FinesseTry, PowerTry,
}

/// <summary>How a man blocks; the numbers are those of his <see cref="OffensiveAssignment"/>.</summary>
public enum BlockType { None, MoveToBallHolder, StayWhereYouAre, PassBlockBegin, QBOnRunPlay, PassBlockNormal }

/// <summary>How a man comes to a thrown ball.</summary>
public enum CatchApproachType {
    None, BallOnRight, BallOnLeft, AwayFromBallRight, AwayFromBallLeft, TowardsBallRight, TowardsBallLeft,
    DeepBallRight, DeepBallLeft, WaitForBall, StandingStill,
}

/// <summary>How high a man meets the ball; 0 while he has not decided.</summary>
public enum CatchHeightType { Low = 1, Mid, High, Jump }

/// <summary>On which side of the ball's path a man catches it.</summary>
public enum CatchDepthType { Inside, Center, Outside }

public partial class PlayerAI {
    /// <summary>
    /// Direction from which a tackler comes. 1 is head-on; the others follow clockwise, beginning on the side of the
    /// arm that holds the ball.
    /// </summary>
    public enum TackleApproachAngle {
        FrontCenter = 1, FrontBallSide, EvenBallSide, BehindBallSide, BehindCenter, BehindEmptySide,
        EvenEmptySide, FrontEmptySide
    }
    public enum TackleAdvantage { Defender, Runner, Even }
    public enum TackleHeight { High, Low }
}
