namespace OrvoFootball;

/// <summary>
/// The quarterback's gesture when he changes something before the snap. Until it ends, the ball can't be snapped.
/// </summary>
public enum AudibleAnimation {
    NoAudible, AudibleFrontLeft, AudibleMotionLeft, AudibleLeft, AudibleFrontRight, AudibleMotionRight, AudibleRight,
    AudibleBehind,
    /// <summary>The signal to a man in motion: a hand to the side.</summary>
    MotionLeftHand, MotionRightHand,
}
