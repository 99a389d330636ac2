/*
 * Cuts packets into segments of at most 255 bytes and gathers them until the page has 255 segments
 * or the caller ends it. The caller must end the last page with isLast before Dispose, which only
 * closes the file.
 */
using System.Buffers.Binary;

namespace OrvoFootball.Tools.Sounds.Vorbis;

/// <summary>Puts packets on the pages of an Ogg file.</summary>
sealed class OggFile(string path) : IDisposable {
    const int MostSegments = 255;

    readonly FileStream file = File.Create(path);
    readonly List<byte> segments = [], body = [];
    long position = -1;
    int page;
    bool isContinued;

    /// <summary>`samples` is how far the sound has come once this packet is played.</summary>
    public void Add(byte[] packet, long samples) {
        // A segment shorter than 255 ends a packet, hence `<=`: 510 bytes give 255, 255 and 0.
        for (int at = 0; at <= packet.Length; at += 255) {
            // Past the packet's first segment, the next page must be marked as continuing it.
            if (segments.Count == MostSegments) EndPage(continues: at > 0);
            int length = Math.Min(255, packet.Length - at);
            segments.Add((byte)length);
            body.AddRange(packet.AsSpan(at, length));
        }
        // Set only now, so a page that breaks off inside this packet keeps the position of the
        // last packet completed on it, or -1 if there is none.
        position = samples;
    }

    public void EndPage(bool continues = false, bool isLast = false) {
        byte[] head = new byte[27 + segments.Count];
        "OggS"u8.CopyTo(head);
        head[5] = (byte)((isContinued ? 1 : 0) | (page == 0 ? 2 : 0) | (isLast ? 4 : 0));
        BinaryPrimitives.WriteInt64LittleEndian(head.AsSpan(6), position);
        BinaryPrimitives.WriteInt32LittleEndian(head.AsSpan(14), 1);
        BinaryPrimitives.WriteInt32LittleEndian(head.AsSpan(18), page++);
        head[26] = (byte)segments.Count;
        segments.CopyTo(head, 27);
        // The checksum covers the whole page with its own four bytes still zero, so it is filled
        // in last.
        BinaryPrimitives.WriteUInt32LittleEndian(head.AsSpan(22), Check([.. head, .. body]));
        file.Write(head);
        file.Write([.. body]);
        segments.Clear();
        body.Clear();
        (position, isContinued) = (-1, continues);
    }

    static uint Check(byte[] bytes) {
        uint check = 0;
        foreach (byte b in bytes) {
            check ^= (uint)b << 24;
            for (int i = 0; i < 8; i++) check = check << 1 ^ ((check & 1u << 31) != 0 ? 0x04c11db7u : 0);
        }
        return check;
    }

    public void Dispose() => file.Dispose();
}
