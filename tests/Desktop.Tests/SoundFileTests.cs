using OrvoFootball.Desktop;
using Raylib_cs;

namespace OrvoFootball.Tests;

public class SoundFileTests {
    /// <summary>A file that can't be decoded is worse than silent: playing it would hang the game.</summary>
    [Fact]
    public unsafe void EverySoundFileCanBeDecodedAndIsNotSilent() {
        string[] files = Directory.GetFiles(Content.FindFolder(), "*.ogg", SearchOption.AllDirectories);
        Assert.NotEmpty(files);
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Assert.All(files, file => {
            var wave = Raylib.LoadWave(file);
            var samples = new ReadOnlySpan<short>(wave.Data, (int)(wave.SampleCount * wave.Channels));
            Assert.True(samples.ContainsAnyExceptInRange<short>(-1000, 1000), $"{file} is silent.");
            Raylib.UnloadWave(wave);
        });
    }

    [Fact]
    public unsafe void ADecodedLoopHasTheSameSamplesAsItsFile() {
        string file = Directory.GetFiles(Content.FindFolder(), "*.ogg", SearchOption.AllDirectories)
            .First(f => f.Contains("loop"));
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Wave packed = Raylib.LoadWave(file);
        Wave plain = Raylib.LoadWaveFromMemory(ClipDecoder.Ending, ClipDecoder.Decode(file)!);
        Assert.Equal((packed.SampleCount, packed.SampleRate, packed.Channels),
            (plain.SampleCount, plain.SampleRate, plain.Channels));
        int samples = (int)(packed.SampleCount * packed.Channels);
        Assert.True(new ReadOnlySpan<short>(packed.Data, samples).SequenceEqual(
            new ReadOnlySpan<short>(plain.Data, samples)));
        Raylib.UnloadWave(packed);
        Raylib.UnloadWave(plain);
    }
}
