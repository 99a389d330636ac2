namespace OrvoFootball.Desktop;

// Arms, hands, shoes and neck.
sealed partial class BodyBuilder {
    void AddArms() {
        int sides = ByDetail(10, 5);
        const float upperArmLength = 165;
        float[] distances = ByDetail([84f, 112, 140, 165, 190, 215, 250, 304], [84f, 165, 210, 304]);
        int[][] rings = Array.ConvertAll(distances, along => along < upperArmLength
            ? AddRing(Piece.Arm, "UpperArmR", along, sides, weights.Arm)
            : AddRing(Piece.Arm, "ForearmR", along - upperArmLength, sides, weights.Arm));
        net.Join(rings, isClosed: true, _ => Piece.Arm, places.Arm);
    }

    void AddHands() {
        int sides = ByDetail(8, 5);
        var hand = restPose["HandR"];
        int[][] palm = Array.ConvertAll(ByDetail([-12f, 12, 38], [-12f, 32]),
            along => AddRing(Piece.Glove, "HandR", along, sides, weights.Palm));
        net.Join(palm, isClosed: true, _ => Piece.Glove);
        // Fingers are placed relative to the hand: the palm faces inward, the thumb points forward.
        void AddFinger(ReadOnlySpan<Vector3> path, ReadOnlySpan<float> radii, int sides,
            Func<int, Func<Vector3, float[]>> weigh, float flat = 1) {
            var placed = new Vector3[path.Length];
            for (int i = 0; i < path.Length; i++) placed[i] = hand.At(path[i]);
            var up = Vector3.Transform(flat == 1 ? Vector3.UnitZ : Vector3.UnitX, hand.Turn);
            AddTube(Piece.Glove, placed, radii, sides, weigh, up, flat);
        }
        Func<Vector3, float[]> WeighFinger(int ring) => ring switch {
            0 => weights.Palm,
            1 => weights.FingerMiddle,
            _ => weights.FingerEnd,
        };

        if (!isFine) {
            // One flat tube stands for all fingers.
            AddFinger([new(0, -20, 0), new(-4, -62, 0), new(-20, -80, 0)], [21, 20, 15], sides: 4, WeighFinger,
                flat: 0.5f);
            return;
        }
        var down = Vector3.Transform(-Vector3.UnitY, hand.Turn);
        int knuckles = AddPoint(Piece.Glove, hand.At(new(0, -52, 0)), weights.Palm, down);
        net.Close(palm[^1], knuckles, isClosed: true, Piece.Glove);
        for (int i = 0; i < 4; i++) {
            float z = 17 - 11.2f * i;
            float length = i switch {
                0 => 0.93f,
                3 => 0.8f,
                _ => 1,
            };
            ReadOnlySpan<Vector3> path = [
                new(-1, -34, 0.94f * z),
                new(-2, -40 - 24 * length, z),
                new(-12, -38 - 44 * length, z),
                new(-24, -38 - 50 * length, 0.96f * z)
            ];
            AddFinger(path, [7.2f, 7, 6.4f, 5.4f], sides: 5, WeighFinger);
        }
        AddFinger([new(-2, -8, 15), new(-9, -26, 27), new(-19, -44, 30)], [9, 7.6f, 6], sides: 5, _ => weights.Palm);
    }

    void AddShoes() {
        int sides = ByDetail(10, 6);
        int soles = ByDetail(3, 1);
        var ankle = restPose["FootR"].Position;
        (float Ahead, float Height)[] rows = ByDetail(
            [(-42, 18), (-30, 22), (-8, 26), (20, 22), (48, 18), (76, 14), (92, 12)],
            new (float, float)[] { (-38, 20), (-6, 26), (50, 18), (88, 12) });
        // Rings around the shoe, from heel to toe. Each begins at the sole.
        int[][] rings = Array.ConvertAll(rows, row => AddPoints(sides, i => {
            var (sin, cos) = MathF.SinCos((i - soles / 2f) * MathF.Tau / sides);
            Vector3 middle = new(ankle.X - 1, row.Height, ankle.Z + row.Ahead);
            return AddPoint(Piece.Shoe, field.Exit(Piece.Shoe, middle, new(sin, -cos, 0)), weights.Shoe);
        }));
        net.Join(rings, isClosed: true, i => i < soles ? Piece.Sole : Piece.Shoe);
        CloseEnd(0, -1);
        CloseEnd(rows.Length - 1, 1);

        void CloseEnd(int end, float ahead) {
            Vector3 inside = new(ankle.X - 1, rows[end].Height, ankle.Z + rows[end].Ahead - 4 * ahead);
            int tip = AddPoint(Piece.Shoe, field.Exit(Piece.Shoe, inside, new(0, 0, ahead)), weights.Shoe);
            net.Close(rings[end], tip, isClosed: true, Piece.Shoe);
        }
    }

    void AddNeck() {
        int steps = ByDetail(5, 3);
        int[][] rings = Array.ConvertAll((float[])[826, 868], tall => AddPoints(steps + 1, step => {
            var place = field.Exit(Piece.Neck, new(0, tall, 2), Heading(step * 180f / steps));
            return AddPoint(Piece.Neck, ToMiddle(place, step, steps), weights.Neck);
        }));
        net.Join(rings, isClosed: false, _ => Piece.Neck);
    }
}
