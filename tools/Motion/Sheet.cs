namespace OrvoFootball.Tools.Motion;

/// <summary>
/// A clip at ten moments, in one row from the side and one from the front. Marks on the grass show how far a man moves.
/// </summary>
sealed class Sheet {
    public const int Count = 10;
    const int Wide = 150, High = 165;
    const float Scale = 112;
    static readonly Vector3 Sky = new(0.80f, 0.86f, 0.91f);
    static readonly Vector3 Grass = new(0.36f, 0.58f, 0.30f);
    static readonly Vector3 Mark = new(0.9f, 0.95f, 0.88f);

    readonly Canvas canvas = new(Wide * Count, High * 2, Sky);

    /// <summary>A ball in the air, which is drawn with the next moment only.</summary>
    public Vector3? Ball { get; set; }

    /// <summary>Draws the bodies of one moment; the view follows <paramref name="center"/>.</summary>
    public void Add(int moment, Vector3 center,
        IEnumerable<(Doll Doll, Figure Figure, Vector3 Place, Quaternion Turn, bool HasBall)> bodies) {
        for (int view = 0; view < 2; view++) {
            float left = moment * Wide;
            float bottom = (1 - view) * High;
            float ground = bottom + 22;
            bool isSide = view == 0;
            canvas.Clip(left, left + Wide);
            canvas.Box(left, bottom, left + Wide, ground + 3, Grass);
            float middle = isSide ? center.Z : -center.X;
            for (float mark = MathF.Ceiling((middle - 0.65f) * 4) / 4; mark < middle + 0.65f; mark += 0.25f) {
                float x = left + Wide / 2 + (mark - middle) * Scale;
                canvas.Box(x - 1, ground - 10, x + 1, ground - 2, Mark);
            }
            canvas.Box(left, bottom, left + 1, bottom + High, Mark);

            Vector3 See(Vector3 at) {
                at -= center;
                return (isSide ? new Vector3(at.Z, at.Y, at.X) : new Vector3(-at.X, at.Y, at.Z)) * Scale
                    + new Vector3(left + Wide / 2, ground, moment * 1000);
            }
            foreach (var (doll, figure, place, turn, hasBall) in bodies)
                doll.Draw(canvas, figure, point => See(place + Vector3.Transform(point, turn)), Scale, hasBall);
            if (Ball is { } ball) canvas.Ball(See(ball), 0.05f * Scale, Doll.Leather);
        }
        Ball = null;
    }

    public void Save(string path) => Png.Write(path, canvas.Picture());
}
