namespace OrvoFootball;

/// <summary>The quarterback's gesture when he changes something before the snap. While he makes one, he is not ready for it.</summary>
public enum AudibleAnimation {
    NoAudible, AudibleFrontLeft, AudibleMotionLeft, AudibleLeft, AudibleFrontRight, AudibleMotionRight, AudibleRight, AudibleBehind,
    /// <summary>Only for men in motion: a hand to the side.</summary>
    MotionLeftHand, MotionRightHand,
}
