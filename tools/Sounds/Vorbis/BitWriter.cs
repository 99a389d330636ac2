/*
 * Packs values of any width up to 32 bits without gaps, so the order of the calls is the layout of
 * the packet; unused high bits of the last byte stay zero.
 */
namespace OrvoFootball.Tools.Sounds.Vorbis;

/// <summary>Collects bits into a packet, the lowest bit first.</summary>
sealed class BitWriter {
    readonly List<byte> bytes = [];
    /// <summary>
    /// Unused high bits in the last byte; 0 makes the next bit start a new one.
    /// </summary>
    int free;

    public void Write(uint value, int bits) {
        for (; bits > 0; bits--, value >>= 1) {
            if (free == 0) {
                bytes.Add(0);
                free = 8;
            }
            // With 5 bits free, three are taken, so this one goes to bit 3.
            if ((value & 1) != 0) bytes[^1] |= (byte)(1 << 8 - free);
            free--;
        }
    }

    public void Write(int value, int bits) => Write((uint)value, bits);
    public void Write(bool value) => Write(value ? 1u : 0, 1);
    public void Write(ReadOnlySpan<byte> text) { foreach (byte letter in text) Write(letter, 8); }

    public byte[] ToPacket() => [.. bytes];
}
