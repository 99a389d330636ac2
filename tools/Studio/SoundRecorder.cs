using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace OrvoFootball.Tools.Studio;

/// <summary>
/// Records what the speakers would play: two channels of 32-bit floats, without a header. Runs slower than real time,
/// so that a busy machine leaves no gaps.
/// </summary>
static unsafe class SoundRecorder {
    const double Rate = 48000, Slowness = 3;

    static readonly System.Diagnostics.Stopwatch watch = new();
    static FileStream? file;
    static long written;

    /// <summary>Seconds of sound so far.</summary>
    internal static double Now => watch.Elapsed.TotalSeconds / Slowness;

    internal static void Start(string path) {
        file = File.Create(path);
        written = 0;
        watch.Restart();
        Raylib.AttachAudioMixedProcessor(&Write);
    }

    internal static void Stop() {
        Raylib.DetachAudioMixedProcessor(&Write);
        file?.Dispose();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Write(void* samples, uint frames) {
        // A silent test device takes sound at once and would run ahead of the match, so it has to wait here.
        int early = (int)((written / Rate - Now) * Slowness * 1000);
        if (early > 0) Thread.Sleep(early);
        written += frames;
        file?.Write(new ReadOnlySpan<byte>(samples, (int)frames * 2 * sizeof(float)));
    }
}
