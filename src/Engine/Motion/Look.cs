namespace OrvoFootball.Engine;

/// <summary>The part of a man that turns to where he goes while he looks elsewhere: his hips, his whole body, or his whole body by a fixed angle.</summary>
enum Turning : byte { None, Hips, Body, Fixed }

/// <summary>
/// One way in which a state is drawn, chosen by parameters, without effect on play. With a stride, the distance of one cycle, the poses follow the distance run
/// and not the time, so that feet don't slide: their times are shares of the cycle. Below its pace it blends into a slower gait. There may be another look for
/// a man who goes backwards, and one for his first steps.
/// </summary>
sealed record Look(Condition[] If, PoseTrack Track, float Stride, float Pace, Look? Slower, Look? Back, Look? Burst, Turning Turns, float Turned) {
    /// <summary>The share of the slower gait at a speed, 0 to 1.</summary>
    public float SlowerShare(float speed) => Slower is null ? 0 : Math.Clamp((Pace - speed) / (Pace - Slower.Pace), 0, 1);

    public float StrideAt(float speed) {
        float share = SlowerShare(speed);
        return share > 0 ? Stride + (Slower!.StrideAt(speed) - Stride) * share : Stride;
    }
}
