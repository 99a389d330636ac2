namespace OrvoFootball.Tools.Sounds.Vorbis;

/// <summary>
/// A table of codewords. Each stands for `Dimensions` whole numbers from -Reach to Reach, times Step; a book with Reach 0 stands for
/// plain numbers. The sound itself tells how often each is used, and the frequent ones get the short words.
/// </summary>
sealed class Codebook(int dimensions, int reach, int step, int entries) {
    readonly long[] uses = [.. Enumerable.Repeat(1L, entries)];
    int[] lengths = [];
    uint[] words = [];

    public int Dimensions => dimensions;

    public static Codebook Plain(int entries, int dimensions = 1) => new(dimensions, 0, 1, entries);
    public static Codebook Vectors(int dimensions, int reach, int step = 1) =>
        new(dimensions, reach, step, (int)Math.Pow(2 * reach + 1, dimensions));

    public void Count(int entry) => uses[entry]++;
    public void Write(BitWriter packet, int entry) => packet.Write(words[entry], lengths[entry]);

    /// <summary>Takes the nearest multiples of Step out of the numbers and returns the entry that stands for them.</summary>
    public int Take(Span<int> numbers) {
        int entry = 0;
        for (int i = dimensions - 1; i >= 0; i--) {
            int near = Math.Clamp((int)Math.Round((double)numbers[i] / step), -reach, reach);
            numbers[i] -= near * step;
            entry = entry * (2 * reach + 1) + near + reach;
        }
        return entry;
    }

    /// <summary>Ends the counting: gives out the words.</summary>
    public void Settle() {
        // Too long words are avoided by taking rare entries for less rare than they are.
        for (int shift = 0; ; shift++) {
            lengths = Huffman([.. uses.Select(u => (u >> shift) + 1)]);
            if (lengths.Max() <= 24) break;
        }
        words = Words(lengths);
    }

    static int[] Huffman(long[] uses) {
        var parents = new int[2 * uses.Length - 1];
        var open = new PriorityQueue<int, (long, int)>(uses.Select((u, i) => (i, (u, i))));
        for (int node = uses.Length; node < parents.Length; node++) {
            long sum = 0;
            for (int k = 0; k < 2; k++) {
                open.TryDequeue(out int child, out var priority);
                parents[child] = node;
                sum += priority.Item1;
            }
            open.Enqueue(node, (sum, node));
        }
        var depths = new int[parents.Length];
        for (int node = parents.Length - 2; node >= 0; node--) depths[node] = depths[parents[node]] + 1;
        return depths[..uses.Length];
    }

    /// <summary>Each entry in turn gets the lowest free word of its length. Words are written from their root on, so their bits are turned
    /// round.</summary>
    static uint[] Words(int[] lengths) {
        var free = new SortedSet<(uint Word, int Length)> { (0, 0) };
        return [.. lengths.Select(length => {
            var (word, at) = free.First(f => f.Length <= length);
            free.Remove((word, at));
            // The free branches beside the way down stay free.
            while (at < length) free.Add((word | 1u << 31 - at++, at));
            uint turned = 0;
            for (int i = 0; i < length; i++) turned |= (word >> 31 - i & 1) << i;
            return turned;
        })];
    }

    public void WriteSetup(BitWriter packet) {
        packet.Write(0x564342, 24);
        packet.Write(dimensions, 16);
        packet.Write(lengths.Length, 24);
        packet.Write(0, 2);
        foreach (int length in lengths) packet.Write(length - 1, 5);
        packet.Write(reach > 0 ? 1 : 0, 4);
        if (reach == 0) return;
        packet.Write(Float(-reach * step), 32);
        packet.Write(Float(step), 32);
        packet.Write(8 - 1, 4);
        packet.Write(false);
        for (int i = 0; i <= 2 * reach; i++) packet.Write(i, 8);
    }

    /// <summary>A whole number in the format's own floating point.</summary>
    static uint Float(int value) => (value < 0 ? 1u << 31 : 0) | 788u << 21 | (uint)Math.Abs(value);
}
