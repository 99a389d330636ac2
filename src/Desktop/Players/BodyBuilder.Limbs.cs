namespace OrvoFootball.Desktop;

// Arms, hands, shoes and neck.
sealed partial class BodyBuilder {
    void AddArms() {
        int sides = ByDetail(10, 5);
        int[][] rings = [.. ByDetail([84f, 112, 140, 165, 190, 215, 250, 304], [84f, 165, 210, 304]).Select(along =>
            along < 165
            ? AddRing(Piece.Arm, "UpperArmR", along, sides, weights.Arm)
            : AddRing(Piece.Arm, "ForearmR", along - 165, sides, weights.Arm))];
        net.Join(rings, isClosed: true, _ => Piece.Arm, places.Arm);
    }

    void AddHands() {
        int sides = ByDetail(8, 5);
        var hand = restPose["HandR"];
        int[][] palm = [.. ByDetail([-12f, 12, 38],
            [-12f, 32]).Select(along => AddRing(Piece.Glove, "HandR", along, sides, weights.Palm))];
        net.Join(palm, isClosed: true, _ => Piece.Glove);
        // Fingers are placed relative to the hand: the palm faces inward, the thumb points forward.
        void AddFinger(ReadOnlySpan<Vector3> way, ReadOnlySpan<float> radii, int sides,
            Func<int, Func<Vector3, float[]>> weigh, float flat = 1) {
            var placed = new Vector3[way.Length];
            for (int i = 0; i < way.Length; i++) placed[i] = hand.At(way[i]);
            AddTube(Piece.Glove, placed, radii, sides, weigh,
                Vector3.Transform(flat == 1 ? Vector3.UnitZ : Vector3.UnitX, hand.Turn), flat);
        }
        if (!isFine) {
            AddFinger([new(0, -20, 0), new(-4, -62, 0), new(-20, -80, 0)], [21, 20, 15], 4,
                r => r switch { 0 => weights.Palm, 1 => weights.FingerMiddle, _ => weights.FingerEnd }, 0.5f);
            return;
        }
        net.Close(palm[^1],
            AddPoint(Piece.Glove, hand.At(new(0, -52, 0)), weights.Palm, Vector3.Transform(-Vector3.UnitY, hand.Turn)),
            isClosed: true, Piece.Glove);
        for (int i = 0; i < 4; i++) {
            float z = 17 - 11.2f * i;
            float length = i == 0 ? 0.93f : i == 3 ? 0.8f : 1;
            AddFinger([new(-1, -34, 0.94f * z), new(-2, -40 - 24 * length, z), new(-12, -38 - 44 * length, z),
                new(-24, -38 - 50 * length, 0.96f * z)],
                [7.2f, 7, 6.4f, 5.4f], 5, r => r switch {
                    0 => weights.Palm,
                    1 => weights.FingerMiddle,
                    _ => weights.FingerEnd
                });
        }
        AddFinger([new(-2, -8, 15), new(-9, -26, 27), new(-19, -44, 30)], [9, 7.6f, 6], 5, _ => weights.Palm);
    }

    void AddShoes() {
        int sides = ByDetail(10, 6);
        int soles = ByDetail(3, 1);
        var ankle = restPose["FootR"].Position;
        (float Ahead, float Height)[] rows =
            ByDetail([(-42, 18), (-30, 22), (-8, 26), (20, 22), (48, 18), (76, 14), (92, 12)],
                new (float, float)[] { (-38, 20), (-6, 26), (50, 18), (88, 12) });
        // Rings around the shoe, from heel to toe. Each begins at the sole.
        int[][] rings = [.. rows.Select(row => Enumerable.Range(0, sides).Select(i => {
            var (sin, cos) = MathF.SinCos((i - soles / 2f) * MathF.Tau / sides);
            return AddPoint(Piece.Shoe,
                field.Exit(Piece.Shoe, new(ankle.X - 1, row.Height, ankle.Z + row.Ahead), new(sin, -cos, 0)),
                weights.Shoe);
        }).ToArray())];
        net.Join(rings, isClosed: true, i => i < soles ? Piece.Sole : Piece.Shoe);
        foreach (var (end, ahead) in (ReadOnlySpan<(int, float)>)[(0, -1), (rows.Length - 1, 1)])
            net.Close(rings[end], AddPoint(Piece.Shoe,
                field.Exit(Piece.Shoe, new(ankle.X - 1, rows[end].Height, ankle.Z + rows[end].Ahead - 4 * ahead),
                    new(0, 0, ahead)), weights.Shoe),
                isClosed: true, Piece.Shoe);
    }

    void AddNeck() {
        int steps = ByDetail(5, 3);
        int[][] rings = [.. ((float[])[826, 868]).Select(tall => Enumerable.Range(0, steps + 1).Select(step =>
            AddPoint(Piece.Neck,
                ToMiddle(field.Exit(Piece.Neck, new(0, tall, 2), Heading(step * 180f / steps)), step, steps),
                weights.Neck)).ToArray())];
        net.Join(rings, isClosed: false, _ => Piece.Neck);
    }
}
