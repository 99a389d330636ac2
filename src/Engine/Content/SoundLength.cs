using System.Buffers.Binary;
using Microsoft.Win32.SafeHandles;

namespace OrvoFootball.Engine;

/// <summary>Reads a clip's length in seconds from its file, without a sound device.</summary>
static class SoundLength {
    /// <summary>Greatest length of an Ogg page, in bytes. The last page says how long the clip is.</summary>
    const int MostPageBytes = 65_307;

    internal static float Of(string path) {
        using var file = File.OpenHandle(path);
        long size = RandomAccess.GetLength(file);
        byte[] start = ReadBytes(file, 0, (int)Math.Min(size, 4096));
        if (start.AsSpan().StartsWith("RIFF"u8)) return SecondsOfWave(file, size);
        if (start.AsSpan().StartsWith("OggS"u8)) {
            byte[] end = ReadBytes(file, Math.Max(0, size - MostPageBytes), (int)Math.Min(size, MostPageBytes));
            return SecondsOfVorbis(start, end);
        }
        throw new InvalidDataException("neither a wave nor a vorbis file");
    }

    static byte[] ReadBytes(SafeFileHandle file, long from, int length) {
        byte[] bytes = new byte[length];
        int read = 0;
        while (read < length && RandomAccess.Read(file, bytes.AsSpan(read), from + read) is > 0 and var more)
            read += more;
        return read == length ? bytes : throw new InvalidDataException("a file that ends early");
    }

    static float SecondsOfWave(SafeFileHandle file, long size) {
        int bytesPerSecond = 0;
        for (long at = 12; at + 8 <= size;) {
            byte[] chunk = ReadBytes(file, at, (int)Math.Min(20, size - at));
            uint length = BinaryPrimitives.ReadUInt32LittleEndian(chunk.AsSpan(4));
            if (chunk.AsSpan().StartsWith("fmt "u8) && chunk.Length == 20)
                bytesPerSecond = BinaryPrimitives.ReadInt32LittleEndian(chunk.AsSpan(16));
            if (chunk.AsSpan().StartsWith("data"u8) && bytesPerSecond > 0)
                return Math.Min(length, size - at - 8) / (float)bytesPerSecond;
            at += 8 + length + (length & 1);
        }
        throw new InvalidDataException("a wave file without sound");
    }

    static float SecondsOfVorbis(ReadOnlySpan<byte> start, ReadOnlySpan<byte> end) {
        int first = start.IndexOf("\u0001vorbis"u8);
        int last = end.LastIndexOf("OggS"u8);
        if (first < 0 || first + 16 > start.Length || last < 0 || last + 14 > end.Length)
            throw new InvalidDataException("an ogg file without vorbis sound");
        int rate = BinaryPrimitives.ReadInt32LittleEndian(start[(first + 12)..]);
        long samples = BinaryPrimitives.ReadInt64LittleEndian(end[(last + 6)..]);
        return rate > 0 && samples >= 0
            ? samples / (float)rate
            : throw new InvalidDataException("a vorbis file without a length");
    }
}
