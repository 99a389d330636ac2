namespace OrvoFootball.Desktop;

// The head of a man who works beside the field: a face, hair and a cap.
sealed partial class BodyBuilder {
    void AddBareHead() {
        const int steps = 10, faceSteps = 5, hairlineRow = 2;
        int[] Row(Piece piece, float tall, float ahead) => AddPoints(steps + 1, step => {
            var place = field.Exit(piece, new(0, tall, ahead), Heading(step * 180f / steps));
            return AddPoint(piece, ToMiddle(place, step, steps), weights.Head);
        });
        float[] heights = [846, 858, 870, 882, 894, 906, 920];
        int[][] skull = Array.ConvertAll(heights, tall => Row(Piece.Face, tall, 8));
        net.Join([.. skull.Select(row => row[..(faceSteps + 1)])], isClosed: false, _ => Piece.Face, places.Face);
        // Hair begins behind the ears, and ends above the nape.
        int[][] back = [.. skull.Select(row => row[faceSteps..])];
        net.Join(back[..(hairlineRow + 1)], isClosed: false, _ => Piece.Neck);
        net.Join(back[hairlineRow..], isClosed: false, _ => Piece.Strap);

        int[][] cap = Array.ConvertAll((float[])[914, 930, 946, 958], tall => Row(Piece.Helmet, tall, 0));
        net.Join(cap, isClosed: false, _ => Piece.Helmet, places.HelmetSide);
        var crown = field.Exit(Piece.Helmet, new(0, 940, 0), Vector3.UnitY) with { X = 0 };
        int top = AddPoint(Piece.Helmet, crown, weights.Head);
        net.Close(cap[^1], top, isClosed: false, Piece.Helmet, places.HelmetSide);
        AddBill();
    }

    /// <summary>The bill of the cap, with an upper and a lower side.</summary>
    void AddBill() {
        const int steps = 4;
        int[] Edge(float wide, float from, float ahead, float tall, float drop, Vector3 normal) =>
            AddPoints(steps + 1, i => {
                float aside = i / (float)steps;
                float z = from + ahead * MathF.Sqrt(1 - 0.8f * aside * aside);
                Vector3 place = new(wide * aside, tall - drop * aside * aside, z);
                return AddPoint(Piece.Helmet, place, weights.Head, normal);
            });
        foreach (int up in (ReadOnlySpan<int>)[1, -1]) {
            var normal = Vector3.UnitY * up;
            int[] inner = Edge(48, 20, 44, 919 + up, 2, normal);
            int[] outer = Edge(44, 30, 70, 906 + up, 9, normal);
            net.Join([inner, outer], isClosed: false, _ => Piece.Helmet, places.HelmetSide);
        }
    }
}
