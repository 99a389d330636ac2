using OrvoFootball.Desktop;

namespace OrvoFootball.Tests;

public class FadingVoicesTests {
    /// <summary>Notes each volume that was set.</summary>
    sealed class RecordingVoice : Voice {
        internal readonly List<float> Volumes = [];
        internal readonly ManualResetEventSlim HasEnded = new();

        internal override bool IsPlaying => true;
        protected override void SetVolume(float to) => Volumes.Add(to);
        protected override void SetPan(float to) { }
        protected override void SetPaused(bool to) { }
        public override void Dispose() => HasEnded.Set();
    }

    [Fact]
    public void StoppedMusicFadesOutEvenWhileTheMainThreadIsBlocked() {
        using var fadingVoices = new FadingVoices();
        var music = new RecordingVoice { Level = 0.5f };
        music.Follow(0.6f, pause: false);
        fadingVoices.Add(music, FadingVoices.SlowSeconds);
        // The music must fade out while this thread is blocked, as the window's thread is while a scene loads.
        Assert.True(music.HasEnded.Wait(TimeSpan.FromSeconds(30), TestContext.Current.CancellationToken));
        Assert.Equal(0.3f, music.Volumes[0], 0.001f);
        Assert.True(music.Volumes.Count > 3, "It breaks off.");
        Assert.Equal(music.Volumes.OrderDescending(), music.Volumes);
    }
}
