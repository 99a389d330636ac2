namespace OrvoFootball;

/// <summary>Families of catches, by where the ball comes from, as the catcher sees it.</summary>
enum CatchFamily { Right, Left, BehindRight, BehindLeft, DeepRight, DeepLeft, FrontRight, FrontLeft, Standing }

/// <summary>What the catcher does: runs on, intercepts, swats the ball away, or keeps in bounds.</summary>
enum CatchKind { Catch, Intercept, Swat, Sideline }

/// <summary>
/// Most catches, by family, kind, height and column. For a ball from the side, the column says whether it comes behind
/// the catcher, level with him or ahead of him; for others, on which side of its path he catches it. Filled from the
/// names in the enum: if one is missing, no match starts.
/// </summary>
static class CatchTable {
    const int HeightCount = 5, ColumnCount = 3, VeryHighIndex = 4;
    static readonly string[] heightNames = ["Low", "Mid", "High", "Jump", "VeryHigh"];
    static readonly CatchAnimation[,,,] allCatches = new CatchAnimation[
        Enum.GetValues<CatchFamily>().Length, Enum.GetValues<CatchKind>().Length, HeightCount, ColumnCount];
    static readonly HashSet<CatchAnimation> swats = [];

    static CatchTable() {
        string[] along = ["Trail", "Center", "Lead"];
        string[] across = ["Inside", "Center", "Outside"];
        for (int side = 0; side < 2; side++) {
            string name = side == 0 ? "Right" : "Left";
            Fill(CatchFamily.Right + side, $"Ball{name}", CatchKind.Catch, "RAC", 4, along);
            // Nobody leaps to intercept a ball that comes ahead of him, so that row has only two columns.
            Fill(CatchFamily.Right + side, $"Ball{name}", CatchKind.Intercept, "INT", 3, along);
            Put(CatchFamily.Right + side, CatchKind.Intercept, 3, 0, $"Ball{name}_Jump_Trail_INT");
            Put(CatchFamily.Right + side, CatchKind.Intercept, 3, 1, $"Ball{name}_Jump_Center_INT");
            Fill(CatchFamily.Right + side, $"Ball{name}", CatchKind.Swat, "SWAT", 4, along);
            Fill(CatchFamily.Right + side, $"Ball{name}", CatchKind.Sideline, "Lead_Sideline", 4);
            Fill(CatchFamily.BehindRight + side, $"BallBehind{name}", CatchKind.Catch, "RAC", 3, across);
            Fill(CatchFamily.BehindRight + side, $"BallBehind{name}", CatchKind.Intercept, "INT", 3, across);
            Fill(CatchFamily.BehindRight + side, $"BallBehind{name}", CatchKind.Swat, "SWAT", 3, across);
            Fill(CatchFamily.BehindRight + side, $"BallBehind{name}", CatchKind.Sideline, "Sideline", 3);
            Fill(CatchFamily.DeepRight + side, $"DeepBall{name}", CatchKind.Catch, "RAC", 3, across);
            Fill(CatchFamily.DeepRight + side, $"DeepBall{name}", CatchKind.Sideline, "Sideline", 3);
            Fill(CatchFamily.FrontRight + side, $"BallFront{name}", CatchKind.Catch, "RAC", 3, across);
            FillInterceptionsFacingBall(CatchFamily.FrontRight + side, $"BallFront{name}", across);
        }
        Fill(CatchFamily.Standing, "StandingStill", CatchKind.Catch, "RAC", 3, across);
        FillInterceptionsFacingBall(CatchFamily.Standing, "StandingStill", across);
    }

    /// <summary>
    /// Adds the interceptions of a man who faces the ball. He leaps or stretches only in the center column.
    /// </summary>
    static void FillInterceptionsFacingBall(CatchFamily family, string start, string[] across) {
        Fill(family, start, CatchKind.Intercept, "INT", 3, across);
        Put(family, CatchKind.Intercept, 3, 1, $"{start}_Jump_Center_INT");
        Put(family, CatchKind.Intercept, VeryHighIndex, 1, $"{start}_VeryHigh_Center_INT");
    }

    /// <summary>
    /// Adds the catches of the lowest heights. Their names begin and end like this, with height and place in between.
    /// </summary>
    static void Fill(CatchFamily family, string start, CatchKind kind, string end, int heights,
        string[]? places = null) {
        for (int height = 0; height < heights; height++)
            for (int column = 0; column < ColumnCount; column++) {
                string place = places is null ? "" : $"{places[column]}_";
                Put(family, kind, height, column, $"{start}_{heightNames[height]}_{place}{end}");
            }
    }

    static void Put(CatchFamily family, CatchKind kind, int height, int column, string name) {
        if (!Enum.TryParse(name, out CatchAnimation made))
            throw new InvalidOperationException($"There is no catch {name}.");
        allCatches[(int)family, (int)kind, height, column] = made;
        if (kind == CatchKind.Swat) swats.Add(made);
    }

    /// <param name="height">0 is <see cref="CatchHeightType.Low"/>, and so on up.</param>
    public static CatchAnimation Find(CatchFamily family, CatchKind kind, int height, int column) =>
        allCatches[(int)family, (int)kind, height, column];
    /// <summary>An interception at the full stretch of his arms.</summary>
    public static CatchAnimation FindStretched(CatchFamily family) =>
        Find(family, CatchKind.Intercept, VeryHighIndex, column: 1);
    public static bool IsSwat(CatchAnimation made) => swats.Contains(made);
}
