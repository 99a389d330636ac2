namespace OrvoFootball.Engine;

/// <summary>
/// The part of a man that turns in the direction he runs while he looks elsewhere: his hips, his whole body, or his
/// whole body by a fixed angle.
/// </summary>
enum Turning : byte { None, Hips, Body, Fixed }

/// <summary>
/// The poses of a state, chosen by parameters. They change neither his movement nor his events, but the rules see where
/// they put his hands, and the ball in them. With a <paramref name="Stride"/>, the distance of one leg cycle, the poses
/// follow the distance that he runs and not the time, so that feet don't slide: the times of the poses are then shares
/// of the cycle. Below <paramref name="Pace"/> he changes to a slower gait. <paramref name="Back"/> is for a man who
/// runs backwards, <paramref name="Burst"/> for his first steps.
/// </summary>
sealed record Look(Condition[] If, PoseTrack Track, float Stride, float Pace, Look? Slower, Look? Back, Look? Burst,
    Turning Turns, float Turned) {
    /// <summary>How much of the slower gait is blended in at a speed, 0 to 1.</summary>
    public float SlowerShare(float speed) =>
        Slower is null ? 0 : Math.Clamp((Pace - speed) / (Pace - Slower.Pace), 0, 1);

    public float StrideAt(float speed) {
        float share = SlowerShare(speed);
        return share > 0 ? Stride + (Slower!.StrideAt(speed) - Stride) * share : Stride;
    }
}
