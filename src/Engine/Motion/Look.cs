namespace OrvoFootball.Engine;

/// <summary>What turns to where a man goes who looks elsewhere: his hips, all of him, or all of him by a fixed angle.</summary>
enum Turning : byte { None, Hips, Body, Fixed }

/// <summary>
/// One look of a state: what he does with his body there, chosen by parameters without effect on play. With a stride, the way
/// of one cycle, the poses follow the way run and not the time, so that feet do not slide: their times are shares of the cycle.
/// Below its pace it passes into a slower gait. A man who goes backwards may have another one, and one who has just started.
/// </summary>
sealed record Look(Condition[] If, PoseTrack Track, float Stride, float Pace, Look? Slower, Look? Back, Look? Burst, Turning Turns, float Turned) {
    /// <summary>How much of the slower gait is seen at a speed.</summary>
    public float SlowerShare(float speed) => Slower is null ? 0 : Math.Clamp((Pace - speed) / (Pace - Slower.Pace), 0, 1);

    public float StrideAt(float speed) {
        float share = SlowerShare(speed);
        return share > 0 ? Stride + (Slower!.StrideAt(speed) - Stride) * share : Stride;
    }
}
