namespace OrvoFootball.Tools.Sounds.Vorbis;

/// <summary>
/// The curve below which a block's noise may lie, drawn through a few posts. Each post says only how far it is off the line between
/// its neighbours that are known already.
/// </summary>
sealed class Floor {
    const int Multiplier = 2, Range = 128;
    const double Nepers = .0629610;                             // of one of the 256 levels; the highest is 1

    readonly int size;
    readonly int[] places;                                      // the first two are the ends
    readonly int[] order;
    readonly (int Low, int High)[] neighbours;

    /// <summary>The posts lie at these shares of the spectrum.</summary>
    public Floor(int size, IEnumerable<double> shares) {
        this.size = size;
        int[] inner = [.. shares.Select(s => (int)Math.Round(s * size)).Where(x => x > 0 && x < size).Distinct().Order()];
        if (inner.Length % 2 == 1) inner = inner[..^1];
        places = [0, size, .. Halves(inner)];
        order = [.. Enumerable.Range(0, places.Length).OrderBy(i => places[i])];
        neighbours = [.. places.Select((x, i) => i < 2 ? (0, 1) : (
            Enumerable.Range(0, i).Where(k => places[k] < x).MaxBy(k => places[k]),
            Enumerable.Range(0, i).Where(k => places[k] > x).MinBy(k => places[k])))];
    }

    public Codebook Book { get; } = Codebook.Plain(Range);

    /// <summary>The middle first, then the middles of both halves, and so on: so the later ones are easy to guess.</summary>
    static IEnumerable<int> Halves(int[] sorted) {
        var open = new Queue<int[]>([sorted]);
        while (open.TryDequeue(out int[]? part)) {
            if (part.Length == 0) continue;
            yield return part[part.Length / 2];
            open.Enqueue(part[..(part.Length / 2)]);
            open.Enqueue(part[(part.Length / 2 + 1)..]);
        }
    }

    /// <summary>Draws the wanted curve as well as the posts can, and returns what is written for each post.</summary>
    public (int[] Posts, double[] Curve) Fit(double[] wanted) {
        int[] heights = new int[places.Length], posts = new int[places.Length];
        var isDrawn = new bool[places.Length];
        for (int i = 0; i < places.Length; i++) {
            double level = Math.Log(wanted[Math.Min(places[i], size - 1)]) / Nepers + 255;
            heights[i] = Math.Clamp((int)Math.Round(level / Multiplier), 0, Range - 1);
            if (i < 2) {
                (posts[i], isDrawn[i]) = (heights[i], true);
                continue;
            }
            var (low, high) = neighbours[i];
            int guess = Between(places[low], heights[low], places[high], heights[high], places[i]);
            int off = heights[i] - guess, room = Math.Min(guess, Range - guess);
            posts[i] = off >= room ? off + room : off >= 0 ? 2 * off : off >= -room ? -2 * off - 1 : room - off - 1;
            if (off != 0) isDrawn[low] = isDrawn[high] = isDrawn[i] = true;
        }
        return (posts, Draw(heights, isDrawn));
    }

    static int Between(int x0, int y0, int x1, int y1, int x) {
        int away = Math.Abs(y1 - y0) * (x - x0) / (x1 - x0);
        return y1 < y0 ? y0 - away : y0 + away;
    }

    /// <summary>Exactly as a player of the file draws it.</summary>
    double[] Draw(int[] heights, bool[] isDrawn) {
        var curve = new double[size];
        int from = 0;
        foreach (int to in order.Skip(1).Where(i => isDrawn[i])) {
            for (int x = places[from]; x < places[to]; x++)
                curve[x] = Math.Exp((Between(places[from], heights[from] * Multiplier, places[to], heights[to] * Multiplier, x) - 255) * Nepers);
            from = to;
        }
        return curve;
    }

    public void Count(int[] posts) { foreach (int post in posts.AsSpan(2)) Book.Count(post); }

    public void Write(BitWriter packet, int[] posts) {
        packet.Write(true);
        packet.Write(posts[0], 7);
        packet.Write(posts[1], 7);
        foreach (int post in posts.AsSpan(2)) Book.Write(packet, post);
    }

    public void WriteSetup(BitWriter packet, int book) {
        int pairs = (places.Length - 2) / 2;
        packet.Write(1, 16);
        packet.Write(pairs, 5);
        for (int i = 0; i < pairs; i++) packet.Write(0, 4);
        packet.Write(2 - 1, 3);
        packet.Write(0, 2);
        packet.Write(book + 1, 8);
        packet.Write(Multiplier - 1, 2);
        int bits = int.Log2(size);
        packet.Write(bits, 4);
        foreach (int place in places.AsSpan(2)) packet.Write(place, bits);
    }
}
