using System.Runtime.InteropServices;
using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>
/// Decodes clips before they are played. Playing them then costs next to nothing, while packed ones are decoded bit by
/// bit on the window's thread.
/// </summary>
static class ClipDecoder {
    internal const string Ending = ".wav";
    const int HeaderBytes = 44, SampleBytes = 2;

    /// <summary>A sound file as a .wav file in memory; null if it cannot be read. Any thread may call this.</summary>
    internal static unsafe byte[]? Decode(string path) {
        var wave = Raylib.LoadWaveFromMemory(Path.GetExtension(path), File.ReadAllBytes(path));
        if (!Raylib.IsWaveValid(wave)) return null;
        if (wave.SampleSize != 8 * SampleBytes)
            Raylib.WaveFormat(ref wave, (int)wave.SampleRate, 8 * SampleBytes, (int)wave.Channels);
        int frame = SampleBytes * (int)wave.Channels;
        int bytes = (int)wave.SampleCount * frame;
        byte[] file = new byte[HeaderBytes + bytes];
        using (var header = new BinaryWriter(new MemoryStream(file))) {
            const int formatBytes = 16;
            const short uncompressed = 1;
            header.Write("RIFF"u8);
            header.Write(HeaderBytes - 8 + bytes);
            header.Write("WAVEfmt "u8);
            header.Write(formatBytes);
            header.Write(uncompressed);
            header.Write((short)wave.Channels);
            header.Write(wave.SampleRate);
            header.Write(wave.SampleRate * (uint)frame);
            header.Write((short)frame);
            header.Write((short)(8 * SampleBytes));
            header.Write("data"u8);
            header.Write(bytes);
        }
        Marshal.Copy((nint)wave.Data, file, HeaderBytes, bytes);
        Raylib.UnloadWave(wave);
        return file;
    }
}
