namespace OrvoFootball.Engine;

public enum Ease { Linear, OutQuart, OutQuad, InOutQuad }

/// <summary>A gradual change: calls a function every frame with the eased progress, until that reaches 1.</summary>
public sealed class Tween {
    readonly Action<float> update;
    readonly Ease ease;
    readonly float seconds;
    float elapsedSeconds;

    internal Tween(float seconds, Action<float> update, Ease ease, bool realTime) {
        this.seconds = seconds;
        this.update = update;
        this.ease = ease;
        IsInRealTime = realTime;
    }

    internal bool IsInRealTime { get; }
    public bool IsRunning { get; private set; } = true;
    public void Stop() => IsRunning = false;

    internal void Advance(float delta) {
        if (!IsRunning) return;
        elapsedSeconds += delta;
        float share = seconds <= 0 || elapsedSeconds >= seconds - 1e-5f ? 1 : elapsedSeconds / seconds;
        if (share >= 1) IsRunning = false;
        update(Eased(share));
    }

    float Eased(float t) => ease switch {
        Ease.OutQuart => 1 - (1 - t) * (1 - t) * (1 - t) * (1 - t),
        Ease.OutQuad => 1 - (1 - t) * (1 - t),
        Ease.InOutQuad => t < 0.5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t),
        _ => t,
    };
}

sealed class Tweens(World world) {
    readonly List<Tween> tweens = [];

    internal Tween Start(float seconds, Action<float> update, Ease ease, bool realTime) {
        var tween = new Tween(seconds, update, ease, realTime);
        tweens.Add(tween);
        return tween;
    }

    internal void Advance() {
        if (tweens.Count == 0) return;
        for (int i = 0, count = tweens.Count; i < count; i++) {
            var tween = tweens[i];
            try {
                tween.Advance(tween.IsInRealTime ? (float)World.FrameSeconds : world.Clock.Delta);
            } catch (Exception failure) when (!world.Host.FailuresEndTheRun) {
                tween.Stop();
                world.LogFailure(tween, failure);
            }
        }
        tweens.RemoveAll(t => !t.IsRunning);
    }
}
