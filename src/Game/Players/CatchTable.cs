namespace OrvoFootball;

/// <summary>Where the ball comes from, as the catcher sees it.</summary>
enum CatchWay { Right, Left, BehindRight, BehindLeft, DeepRight, DeepLeft, FrontRight, FrontLeft, Standing }

/// <summary>
/// What the catcher does: catches and keeps running, intercepts, bats the ball away, or keeps his feet in bounds.
/// </summary>
enum CatchKind { Catch, Intercept, Swat, Sideline }

/// <summary>
/// Most catches, by way, kind, height and column. For a ball from the side, the column says whether it comes behind the
/// catcher, level with him or ahead of him; for others, on which side of its path he catches it. Filled from the names
/// in the enum: if one is missing, no match starts.
/// </summary>
static class CatchTable {
    const int HeightCount = 5, ColumnCount = 3, VeryHighIndex = 4;
    static readonly string[] heightNames = ["Low", "Mid", "High", "Jump", "VeryHigh"];
    static readonly CatchAnimation[,,,] allCatches =
        new CatchAnimation[Enum.GetValues<CatchWay>().Length, Enum.GetValues<CatchKind>().Length, HeightCount, ColumnCount];
    static readonly HashSet<CatchAnimation> swats = [];

    static CatchTable() {
        string[] along = ["Trail", "Center", "Lead"];
        string[] across = ["Inside", "Center", "Outside"];
        for (int side = 0; side < 2; side++) {
            string name = side == 0 ? "Right" : "Left";
            Fill(CatchWay.Right + side, $"Ball{name}", CatchKind.Catch, "RAC", 4, along);
            // Nobody leaps to intercept a ball that comes ahead of him, so that row has only two columns.
            Fill(CatchWay.Right + side, $"Ball{name}", CatchKind.Intercept, "INT", 3, along);
            Put(CatchWay.Right + side, CatchKind.Intercept, 3, 0, $"Ball{name}_Jump_Trail_INT");
            Put(CatchWay.Right + side, CatchKind.Intercept, 3, 1, $"Ball{name}_Jump_Center_INT");
            Fill(CatchWay.Right + side, $"Ball{name}", CatchKind.Swat, "SWAT", 4, along);
            Fill(CatchWay.Right + side, $"Ball{name}", CatchKind.Sideline, "Lead_Sideline", 4);
            Fill(CatchWay.BehindRight + side, $"BallBehind{name}", CatchKind.Catch, "RAC", 3, across);
            Fill(CatchWay.BehindRight + side, $"BallBehind{name}", CatchKind.Intercept, "INT", 3, across);
            Fill(CatchWay.BehindRight + side, $"BallBehind{name}", CatchKind.Swat, "SWAT", 3, across);
            Fill(CatchWay.BehindRight + side, $"BallBehind{name}", CatchKind.Sideline, "Sideline", 3);
            Fill(CatchWay.DeepRight + side, $"DeepBall{name}", CatchKind.Catch, "RAC", 3, across);
            Fill(CatchWay.DeepRight + side, $"DeepBall{name}", CatchKind.Sideline, "Sideline", 3);
            Fill(CatchWay.FrontRight + side, $"BallFront{name}", CatchKind.Catch, "RAC", 3, across);
            FillInterceptionsFacingBall(CatchWay.FrontRight + side, $"BallFront{name}", across);
        }
        Fill(CatchWay.Standing, "StandingStill", CatchKind.Catch, "RAC", 3, across);
        FillInterceptionsFacingBall(CatchWay.Standing, "StandingStill", across);
    }

    /// <summary>
    /// Adds the interceptions of a man who faces the ball. He leaps or stretches only in the center column.
    /// </summary>
    static void FillInterceptionsFacingBall(CatchWay way, string family, string[] across) {
        Fill(way, family, CatchKind.Intercept, "INT", 3, across);
        Put(way, CatchKind.Intercept, 3, 1, $"{family}_Jump_Center_INT");
        Put(way, CatchKind.Intercept, VeryHighIndex, 1, $"{family}_VeryHigh_Center_INT");
    }

    static void Fill(CatchWay way, string family, CatchKind kind, string ending, int upTo, string[]? places = null) {
        for (int height = 0; height < upTo; height++)
            for (int column = 0; column < ColumnCount; column++)
                Put(way, kind, height, column,
                    $"{family}_{heightNames[height]}_{(places is null ? "" : $"{places[column]}_")}{ending}");
    }

    static void Put(CatchWay way, CatchKind kind, int height, int column, string name) {
        if (!Enum.TryParse(name, out CatchAnimation made))
            throw new InvalidOperationException($"There is no catch {name}.");
        allCatches[(int)way, (int)kind, height, column] = made;
        if (kind == CatchKind.Swat) swats.Add(made);
    }

    /// <param name="height">0 is <see cref="CatchHeightType.Low"/>, and so on up.</param>
    public static CatchAnimation Find(CatchWay way, CatchKind kind, int height, int column) =>
        allCatches[(int)way, (int)kind, height, column];
    /// <summary>An interception at the full stretch of his arms.</summary>
    public static CatchAnimation FindStretched(CatchWay way) => Find(way, CatchKind.Intercept, VeryHighIndex, 1);
    public static bool IsSwat(CatchAnimation made) => swats.Contains(made);
}
