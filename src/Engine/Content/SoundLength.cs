using System.Buffers.Binary;

namespace OrvoFootball.Engine;

/// <summary>Tells how long a clip is from its file's own words, without a sound device.</summary>
static class SoundLength {
    internal static float Of(string path) {
        byte[] file = File.ReadAllBytes(path);
        if (file.AsSpan().StartsWith("RIFF"u8)) return OfWave(file);
        if (file.AsSpan().StartsWith("OggS"u8)) return OfVorbis(file);
        throw new InvalidDataException("neither a wave nor a vorbis file");
    }

    static float OfWave(ReadOnlySpan<byte> file) {
        int bytesPerSecond = 0;
        for (int at = 12; at + 8 <= file.Length;) {
            var chunk = file.Slice(at, 4);
            uint length = BinaryPrimitives.ReadUInt32LittleEndian(file[(at + 4)..]);
            if (chunk.SequenceEqual("fmt "u8) && at + 20 <= file.Length) bytesPerSecond = BinaryPrimitives.ReadInt32LittleEndian(file[(at + 16)..]);
            if (chunk.SequenceEqual("data"u8) && bytesPerSecond > 0) return Math.Min(length, file.Length - at - 8) / (float)bytesPerSecond;
            if (length > file.Length) break;
            at += 8 + (int)(length + (length & 1));
        }
        throw new InvalidDataException("a wave file without sound");
    }

    static float OfVorbis(ReadOnlySpan<byte> file) {
        int first = file.IndexOf("\u0001vorbis"u8), last = file.LastIndexOf("OggS"u8);
        if (first < 0 || first + 16 > file.Length || last + 14 > file.Length) throw new InvalidDataException("an ogg file without vorbis sound");
        int rate = BinaryPrimitives.ReadInt32LittleEndian(file[(first + 12)..]);
        long samples = BinaryPrimitives.ReadInt64LittleEndian(file[(last + 6)..]);
        return rate > 0 && samples >= 0 ? samples / (float)rate : throw new InvalidDataException("a vorbis file without a length");
    }
}
