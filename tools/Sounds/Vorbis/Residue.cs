namespace OrvoFootball.Tools.Sounds.Vorbis;

/// <summary>
/// Writes the spectrum as whole numbers of steps. Thirty-two neighbours form a part, and how large they are decides which books write it.
/// </summary>
sealed class Residue {
    const int Part = 32, Passes = 3;

    static readonly int[] Largest = [0, 1, 2, 4, 8, 76, 1300];

    readonly Codebook classes = Codebook.Plain(Largest.Length * Largest.Length, 2);
    readonly Codebook[] values = [
        Codebook.Vectors(4, 1), Codebook.Vectors(4, 2), Codebook.Vectors(2, 4), Codebook.Vectors(2, 8),
        Codebook.Vectors(1, 8, 153), Codebook.Vectors(2, 4, 17), Codebook.Vectors(2, 8),
    ];
    /// <summary>The books of each class, one for each pass; large numbers are written in two or three of them, the coarse part first.</summary>
    static readonly int[][] BooksOf = [[-1, -1, -1], [0, -1, -1], [1, -1, -1], [2, -1, -1], [3, -1, -1], [-1, 5, 6], [4, 5, 6]];

    public IEnumerable<Codebook> Books => [classes, .. values];

    public void Count(int[] steps) => Code(steps, (book, entry) => book.Count(entry));
    public void Write(BitWriter packet, int[] steps) => Code(steps, (book, entry) => book.Write(packet, entry));

    void Code(int[] steps, Action<Codebook, int> use) {
        int[] rest = [.. steps.Select(s => Math.Clamp(s, -Largest[^1], Largest[^1]))];
        int[] kinds = [.. rest.Chunk(Part).Select(part => Array.FindIndex(Largest, most => part.Max(Math.Abs) <= most))];
        for (int pass = 0; pass < Passes; pass++)
            for (int part = 0; part < kinds.Length; part++) {
                if (pass == 0 && part % 2 == 0) use(classes, kinds[part] * Largest.Length + kinds[part + 1]);
                if (BooksOf[kinds[part]][pass] is not (>= 0 and var number)) continue;
                var book = values[number];
                for (int i = 0; i < Part; i += book.Dimensions) use(book, book.Take(rest.AsSpan(part * Part + i, book.Dimensions)));
            }
    }

    /// <summary>`first` is the number of the first of its books.</summary>
    public void WriteSetup(BitWriter packet, int count, int first) {
        packet.Write(2, 16);
        packet.Write(0, 24);
        packet.Write(count, 24);
        packet.Write(Part - 1, 24);
        packet.Write(Largest.Length - 1, 6);
        packet.Write(first, 8);
        foreach (int[] books in BooksOf) {
            for (int pass = 0; pass < Passes; pass++) packet.Write(books[pass] >= 0);
            packet.Write(false);
        }
        foreach (int book in BooksOf.SelectMany(books => books).Where(book => book >= 0)) packet.Write(first + 1 + book, 8);
    }
}
