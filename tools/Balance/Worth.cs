namespace OrvoFootball.Tools.Balance;

/// <summary>
/// Expected points: by how many the next score is likely to favor the offense, from down, distance and place, roughly
/// as in real football. They compare calls that gain the same yards when one of them loses the ball more often. Places
/// are yards from the offense's own goal line.
/// </summary>
static class Worth {
    const double Touchdown = 7, Safety = 2, AfterKickoff = 25, Punt = 42, InFieldGoalRange = 64, FieldGoal = 2.4;

    /// <summary>Expected points that the play gained for the offense.</summary>
    public static double Of(PlayResult play) {
        var s = play.Situation;
        double at = s.Spot + play.Yards;
        return PointsAfter(play, at) - ExpectedPoints(s.Down, Math.Min(s.ToGo, 100 - s.Spot), s.Spot);
    }

    static double PointsAfter(PlayResult play, double at) {
        bool isLost = play.IsIntercepted || play.IsFumbleLost;
        if (play.End == PlayEndType.Touchdown) return isLost ? KickoffPoints - Touchdown : Touchdown - KickoffPoints;
        if (isLost) return -FirstDownPoints(at >= 100 ? 20 : 100 - at);
        if (at <= 0) return -Safety - FirstDownPoints(AfterKickoff + 10);
        double left = play.Situation.ToGo - play.Yards;
        return left <= 0 ? FirstDownPoints(at) : ExpectedPoints(play.Situation.Down + 1, left, at);
    }

    static double KickoffPoints => FirstDownPoints(AfterKickoff);

    /// <summary>Expected points with a first down, by yards from the offense's own goal line.</summary>
    static double FirstDownPoints(double at) => 0.055 * at - 0.7;

    static double ExpectedPoints(int down, double toGo, double at) {
        if (down == 1) return FirstDownPoints(at);
        double chance = down switch {
            2 => 0.88 - 0.033 * toGo,
            3 => 0.72 - 0.035 * toGo,
            _ => 0,
        };
        chance = Math.Clamp(chance, 0, 1);
        double kick = at >= InFieldGoalRange
            ? FieldGoal - KickoffPoints
            : -FirstDownPoints(Math.Max(20, 100 - at - Punt));
        return chance * FirstDownPoints(Math.Min(99, at + toGo)) + (1 - chance) * kick;
    }
}
