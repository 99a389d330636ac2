namespace OrvoFootball.Desktop;

// The helmet and what is in it.
sealed partial class BodyBuilder {
    /// <summary>Point inside the helmet from which its rays start.</summary>
    internal static readonly Vector3 HelmetMiddle = new(0, 914, 4);
    /// <summary>
    /// Half the width of the helmet's middle strip, in thousandths of a unit. The net has points along its edges, so
    /// that a painted stripe stays straight.
    /// </summary>
    internal const float HalfStrip = 12.5f;
    /// <summary>Direction in which the face opening looks, and the one upward at a right angle to it.</summary>
    static readonly Vector3 FaceDirection = Vector3.Normalize(new(0, -0.30f, 1));
    static readonly Vector3 FaceUp = Vector3.Normalize(new(0, 1, 0.30f));
    /// <summary>
    /// Edge of the face opening, in degrees from its middle: every 30 degrees from the brow down to the chin.
    /// </summary>
    static readonly float[] OpeningAngles = [27, 34, 50, 60, 58, 52, 40];

    static Vector3 Polar(float around, float away) {
        var (sinA, cosA) = MathF.SinCos(around * RadiansPerDegree);
        var (sinB, cosB) = MathF.SinCos(away * RadiansPerDegree);
        return FaceDirection * cosB + (FaceUp * cosA + Vector3.UnitX * sinA) * sinB;
    }

    /// <summary>
    /// Edge of the face opening at any angle around it, on a smooth curve through <see cref="OpeningAngles"/>.
    /// </summary>
    static float OpeningAngleAt(float around) {
        int at = Math.Min((int)(around / 30), 5);
        float s = around / 30 - at;
        float before = OpeningAngles[Math.Abs(at - 1)];
        float from = OpeningAngles[at];
        float to = OpeningAngles[at + 1];
        float after = OpeningAngles[at == 5 ? 5 : at + 2];
        float bend = 2 * before - 5 * from + 4 * to - after + s * (3 * (from - to) + after - before);
        float slope = to - before + s * bend;
        return from + 0.5f * s * slope;
    }

    void AddHelmet() {
        int steps = detail == Detail.Fine ? 16 : ByDetail(8, 4);
        float[] rows = ByDetail([0, 0.16f, 0.34f, 0.52f, 0.70f, 0.86f], [0, 0.30f, 0.58f, 0.84f]);
        var aside = HelmetMiddle with { X = HalfStrip };
        int[][] sides = Array.ConvertAll(rows, row => AddPoints(steps + 1, step => {
            float around = step * 180f / steps;
            float edge = OpeningAngleAt(around);
            var direction = Polar(around, edge + (180 - edge) * row);
            return AddPoint(Piece.Helmet, field.Exit(Piece.Helmet, aside, direction), weights.Head);
        }));
        int pole = AddPoint(Piece.Helmet, field.Exit(Piece.Helmet, aside, -FaceDirection), weights.Head);
        net.Join(sides, isClosed: false, _ => Piece.Helmet, places.HelmetSide);
        net.Close(sides[^1], pole, isClosed: false, Piece.Helmet, places.HelmetSide);

        // The helmet's middle strip goes from the brow over the crown to the back pole, and on to nape and chin.
        int[] border = [.. sides.Select(row => row[0]), pole, .. sides.Reverse().Select(row => row[^1])];
        int[] middle = Array.ConvertAll(border, i => {
            var direction = Vector3.Normalize((net.Points[i].Place - aside) with { X = 0 });
            var place = field.Exit(Piece.Helmet, HelmetMiddle, direction) with { X = 0 };
            return AddPoint(Piece.Helmet, place, weights.Head);
        });
        for (int i = 1; i < border.Length; i++)
            net.Quad(middle[i - 1], border[i - 1], border[i], middle[i], Piece.Helmet, places.HelmetStrip);

        // A rim inside the opening, then a dark funnel: otherwise you could look through the helmet.
        int[] opening = [middle[0], .. sides[0], middle[^1]];
        Vector3 Inner(int i) => HelmetMiddle + (net.Points[i].Place - HelmetMiddle) * 0.93f - FaceDirection * 5;
        int AddDark(Vector3 place) => AddPoint(Piece.Dark, place, weights.Head, FaceDirection);
        int[] outside = Array.ConvertAll(opening, i => AddDark(net.Points[i].Place));
        int[] rim = Array.ConvertAll(opening, i => AddDark(Inner(i)));
        net.Join([outside, rim], isClosed: false, _ => Piece.Dark);
        net.Close(rim, AddDark(new(0, 895, -20)), isClosed: false, Piece.Dark);
    }

    void AddFace() {
        int steps = ByDetail(6, 3);
        Vector3 middle = new(0, 890, 10);
        int[][] rings = Array.ConvertAll(ByDetail([18f, 40, 66], [50f]), away => AddPoints(steps + 1, step => {
            var place = field.Exit(Piece.Face, middle, Polar(step * 180f / steps, away));
            return AddPoint(Piece.Face, ToMiddle(place, step, steps), weights.Head);
        }));
        net.Join(rings, isClosed: false, _ => Piece.Face, places.Face);
        var nose = field.Exit(Piece.Face, middle, FaceDirection) with { X = 0 };
        net.Close(rings[0], AddPoint(Piece.Face, nose, weights.Head), isClosed: false, Piece.Face, places.Face);
        AddVisor();
        AddBars();
    }

    void AddVisor() {
        int steps = ByDetail(4, 2);
        int[][] rows = Array.ConvertAll(ByDetail([936f, 914, 894], [934f, 894]), tall => AddPoints(steps + 1, step => {
            var (sin, cos) = MathF.SinCos(step * 66f / steps * RadiansPerDegree);
            Vector3 place = new(61.5f * sin, tall, 4 + (78.5f - 0.3f * Math.Max(0, tall - 912)) * cos);
            Vector3 normal = new(sin / 61.5f, 0.0025f * (tall - 905) / 20, cos / 78.5f);
            return AddPoint(Piece.Visor, place, weights.Head, Vector3.Normalize(normal));
        }));
        net.Join(rows, isClosed: false, _ => Piece.Visor);
    }

    void AddBars() {
        void AddBar(Piece piece, float radius, params ReadOnlySpan<Vector3> path) =>
            AddTube(piece, path, [radius], ByDetail(4, 3), _ => weights.Head,
                path[0].X > 0.01f ? Vector3.UnitX : Vector3.UnitY, isOpen: !isFine);
        if (!isFine) {
            AddBar(Piece.Bars, 5.2f, new(0, 893, 108), new(54, 895, 84), new(62, 901, 38));
            AddBar(Piece.Bars, 5.2f, new(0, 858, 110), new(50, 860, 82), new(58, 874, 34));
            AddBar(Piece.Bars, 5.2f, new(17, 893, 106), new(17, 858, 108));
            return;
        }
        if (detail == Detail.Fine) {
            AddFineBars();
            return;
        }
        AddBar(Piece.Bars, 4.6f, new(0, 893, 108), new(30, 893, 103), new(54, 895, 84), new(62, 900, 52),
            new(61, 903, 32));
        AddBar(Piece.Bars, 4.6f, new(0, 868, 112), new(30, 868, 106), new(50, 870, 84), new(60, 876, 48),
            new(59, 881, 28));
        AddBar(Piece.Bars, 4.6f, new(0, 846, 106), new(26, 846, 101), new(46, 850, 80), new(57, 860, 48),
            new(57, 868, 26));
        AddBar(Piece.Bars, 4.6f, new(17, 892, 106), new(17, 868, 110), new(17, 846, 104));
        AddBar(Piece.Bars, 4.6f, new(37, 925, 66), new(42, 914, 80), new(47, 894, 92), new(44, 848, 83));
        AddTube(Piece.Strap, [new(0, 850, 77), new(13, 852, 75), new(28, 862, 64), new(60, 884, 24)],
            [6.5f, 6, 2.8f, 2.4f], sides: 4, _ => weights.Head, Vector3.UnitY, isOpen: true);
    }

    /// <summary>
    /// Face bars for close-ups, thin and held by clips. The chin lies in a cup, whose straps run over the shell.
    /// </summary>
    void AddFineBars() {
        void AddBar(Piece piece, float radius, float flat, params ReadOnlySpan<Vector3> path) =>
            AddTube(piece, path, [radius], sides: 5, _ => weights.Head,
                path[0].X > 0.01f ? Vector3.UnitX : Vector3.UnitY, flat, isOpen: flat < 1);
        const float barRadius = 2.9f;
        AddBar(Piece.Bars, barRadius, 1, new(0, 886, 109), new(30, 886, 104), new(54, 889, 85), new(66, 895, 52),
            new(69, 899, 24));
        AddBar(Piece.Bars, barRadius, 1, new(0, 866, 112), new(30, 866, 106), new(50, 868, 85), new(62, 875, 48),
            new(65, 880, 26));
        AddBar(Piece.Bars, barRadius, 1, new(0, 847, 107), new(26, 847, 102), new(46, 851, 81), new(59, 861, 46),
            new(62, 868, 26));
        AddBar(Piece.Bars, barRadius, 1, new(17, 886, 107), new(17, 866, 110), new(17, 847, 105));
        AddBar(Piece.Bars, barRadius, 1, new(37, 946, 71), new(41, 932, 82), new(47, 908, 91), new(49, 886, 92),
            new(46, 849, 83));
        AddBar(Piece.Sole, 5.4f, 1, new(35, 952, 66), new(38.5f, 941, 75));
        AddBar(Piece.Sole, 4.6f, 1, new(67, 897, 34), new(69.5f, 899.5f, 18));
        AddBar(Piece.Strap, 9.5f, 0.6f, new(0, 850, 79), new(9, 851, 77), new(17, 855, 72));
        AddBar(Piece.Strap, 4.6f, 0.4f, new(13, 853, 75), new(36, 862, 62), new(59, 872, 34), new(66, 878, 8));
        AddBar(Piece.Strap, 4.6f, 0.4f, new(13, 856, 75), new(38, 871, 64), new(62, 893, 40), new(70, 908, 18));
    }
}
