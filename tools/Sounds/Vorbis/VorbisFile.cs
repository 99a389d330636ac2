namespace OrvoFootball.Tools.Sounds.Vorbis;

/// <summary>
/// Packs stereo sound to about a tenth of a wave file, in the Vorbis format: only what an ear can hear is kept. It goes over the sound
/// twice: first to see which numbers are frequent, then to write.
/// </summary>
sealed class VorbisFile {
    /// <summary>Where the posts of the floor stand, as shares of the spectrum: dense where the ear is fine.</summary>
    static readonly double[] Posts = [
        .004, .008, .012, .016, .02, .025, .031, .039, .047, .057, .068, .082, .098,
        .117, .14, .168, .2, .24, .287, .342, .406, .484, .576, .65, .7, .75,
    ];

    readonly record struct Coded(Block Block, int[][] Posts, int[] Steps, bool IsSilent);

    readonly Floor[] floors = [new(Blocks.Short / 2, Posts), new(Blocks.Long / 2, Posts)];
    readonly Masking[] maskings = [new(Blocks.Short / 2), new(Blocks.Long / 2)];
    readonly Residue residue = new();

    public static void Write(string path, Mix mix) {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        new VorbisFile().Write(path, [mix.Left.Samples, mix.Right.Samples]);
    }

    void Write(string path, double[][] channels) {
        Coded[] blocks = [.. Blocks.Cut(channels).AsParallel().AsOrdered().Select(block => Code(channels, block))];
        foreach (var block in blocks.Where(b => !b.IsSilent)) {
            foreach (int[] posts in block.Posts) floors[Size(block.Block)].Count(posts);
            residue.Count(block.Steps);
        }
        Codebook[] books = [floors[0].Book, floors[1].Book, .. residue.Books];
        foreach (var book in books) book.Settle();

        using var file = new OggFile(path);
        file.Add(Identification(), 0);
        file.EndPage();
        file.Add(Comment(), 0);
        file.Add(Setup(books), 0);
        file.EndPage();
        foreach (var block in blocks) file.Add(Packet(block), Math.Min(block.Block.Centre, channels[0].Length));
        file.EndPage(isLast: true);
    }

    static int Size(Block block) => block.IsLong ? 1 : 0;

    Coded Code(double[][] channels, Block block) {
        double[][] spectra = [.. channels.Select(c => Blocks.Spectrum(c, block))];
        if (spectra.All(s => s.All(x => Math.Abs(x) < 1e-7))) return new(block, [], [], true);
        var fits = spectra.Select(s => floors[Size(block)].Fit(maskings[Size(block)].Steps(s))).ToArray();
        var steps = new int[2 * spectra[0].Length];
        for (int i = 0; i < spectra[0].Length; i++) {
            int left = Round(spectra[0][i] / fits[0].Curve[i]), right = Round(spectra[1][i] / fits[1].Curve[i]);
            (steps[2 * i], steps[2 * i + 1]) = Couple(left, right);
        }
        return new(block, [.. fits.Select(f => f.Posts)], steps, false);
    }

    /// <summary>A little towards zero: that costs no ear anything and many bits less.</summary>
    static int Round(double x) => Math.Sign(x) * (int)(Math.Abs(x) + .42);

    /// <summary>The larger of both sides, and how far the other is from it: where both are alike, the second is 0.</summary>
    static (int Large, int Away) Couple(int left, int right) {
        int large = Math.Abs(left) > Math.Abs(right) ? left : right;
        return (large, large > 0 ? left - right : right - left);
    }

    byte[] Packet(Coded coded) {
        var packet = new BitWriter();
        packet.Write(false);
        packet.Write(coded.Block.IsLong);
        if (coded.Block.IsLong) {
            packet.Write(coded.Block.AfterLong);
            packet.Write(coded.Block.BeforeLong);
        }
        if (coded.IsSilent) {
            packet.Write(0, 2);
            return packet.ToPacket();
        }
        foreach (int[] posts in coded.Posts) floors[Size(coded.Block)].Write(packet, posts);
        residue.Write(packet, coded.Steps);
        return packet.ToPacket();
    }

    static BitWriter Header(int kind) {
        var packet = new BitWriter();
        packet.Write(kind, 8);
        packet.Write("vorbis"u8);
        return packet;
    }

    static byte[] Identification() {
        var packet = Header(1);
        packet.Write(0, 32);
        packet.Write(2, 8);
        packet.Write((int)Signal.Rate, 32);
        for (int i = 0; i < 3; i++) packet.Write(0, 32);        // no promise about the bit rate
        packet.Write(int.Log2(Blocks.Short), 4);
        packet.Write(int.Log2(Blocks.Long), 4);
        packet.Write(true);
        return packet.ToPacket();
    }

    static byte[] Comment() {
        var packet = Header(3);
        var maker = "Orvo Football"u8;
        packet.Write(maker.Length, 32);
        packet.Write(maker);
        packet.Write(0, 32);
        packet.Write(true);
        return packet.ToPacket();
    }

    /// <summary>All things come in pairs here: the first for short blocks, the second for long ones.</summary>
    byte[] Setup(Codebook[] books) {
        var packet = Header(5);
        packet.Write(books.Length - 1, 8);
        foreach (var book in books) book.WriteSetup(packet);
        packet.Write(0, 6 + 16);
        packet.Write(2 - 1, 6);
        for (int i = 0; i < 2; i++) floors[i].WriteSetup(packet, i);
        packet.Write(2 - 1, 6);
        residue.WriteSetup(packet, Blocks.Short, 2);
        residue.WriteSetup(packet, Blocks.Long, 2);
        packet.Write(2 - 1, 6);
        for (int i = 0; i < 2; i++) {
            packet.Write(0, 16 + 1);
            packet.Write(true);                                 // the second channel is told by the first
            packet.Write(0, 8);
            packet.Write(0, 1);
            packet.Write(1, 1);
            packet.Write(0, 2 + 8);
            packet.Write(i, 8);
            packet.Write(i, 8);
        }
        packet.Write(2 - 1, 6);
        for (int i = 0; i < 2; i++) {
            packet.Write(i, 1);
            packet.Write(0, 16 + 16);
            packet.Write(i, 8);
        }
        packet.Write(true);
        return packet.ToPacket();
    }
}
