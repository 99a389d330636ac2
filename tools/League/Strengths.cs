namespace OrvoFootball.Tools.League;

/// <summary>Distributes a team's strengths over its positions and players.</summary>
static class Strengths {
    /// <summary>
    /// Points by which the starters of a position, from the best down, are above or below its level: one for each.
    /// </summary>
    static readonly Dictionary<string, int[]> Steps = new() {
        ["WR"] = [5, 0, -5],
        ["OL"] = [6, 3, 0, -3, -6],
        ["DL"] = [7, 1, -3, -5],
        ["LB"] = [7, 2, -3, -6],
        ["DB"] = [6, 2, -2, -6],
    };

    public static int StartersOf(string position) => Steps.TryGetValue(position, out int[]? steps) ? steps.Length : 1;

    /// <summary>Level of each position: the team's strengths, adjusted to its style.</summary>
    public static Dictionary<string, float> Levels(Row team, Row style, int runShare, Dice dice) {
        float offense = team.Int("offense");
        float defense = team.Int("defense");
        float special = team.Int("special_teams");
        float ground = runShare - 47;
        float blitz = style.Int("man_blitz") + style.Int("zone_blitz") - 16;
        float man = style.Int("man") + style.Int("double") - 30;
        var levels = new Dictionary<string, float> {
            ["QB"] = offense - ground * 0.2f,
            ["RB"] = offense + ground * 0.2f,
            ["WR"] = offense - ground * 0.15f,
            ["OL"] = offense + ground * 0.1f,
            ["TE"] = offense,
            ["DL"] = defense + blitz * 0.06f,
            ["LB"] = defense + blitz * 0.12f,
            ["DB"] = defense + man * 0.12f,
        };
        foreach (string position in levels.Keys.ToArray())
            levels[position] += StarBonus(style, position) + dice.Around(0, 1.2f);

        for (int i = 0; i < 30; i++) {
            float off = offense - (2 * (levels["QB"] + levels["RB"]) + levels["WR"] + levels["OL"] + levels["TE"]) / 7;
            float def = defense - (levels["DL"] + levels["LB"] + levels["DB"]) / 3;
            foreach (string position in levels.Keys.ToArray()) {
                float missing = position is "DL" or "LB" or "DB" ? def : off;
                levels[position] = Math.Min(levels[position] + missing, Steps.ContainsKey(position) ? 95 : 98);
            }
        }

        float kicks = (7 * special - levels["OL"] - levels["DB"] - levels["WR"]) / 4;
        float apart = (StarBonus(style, "K") - StarBonus(style, "P")) / 3 + dice.Around(0, 1.5f);
        if (kicks < Sketch.LeastKicker) {
            // Kickers are never that bad, so a special teams rating this low takes weaker blockers and cover men, too.
            // The other positions of offense and defense make up for that.
            float shift = Math.Max(0, 4 * (Sketch.LeastKicker - kicks) - 9) / 3;
            foreach (string position in (string[])["OL", "DB", "WR"]) levels[position] -= shift;
            foreach (string position in (string[])["QB", "RB", "TE"]) levels[position] += shift * 0.4f;
            foreach (string position in (string[])["DL", "LB"]) levels[position] += shift * 0.5f;
        }
        levels["K"] = Math.Clamp(kicks + apart, Sketch.LeastKicker, 98);
        levels["P"] = Math.Clamp(kicks - apart, Sketch.LeastKicker, 98);
        levels["FB"] = 73 + ground * 0.15f + StarBonus(style, "RB") / 3;
        return levels;
    }

    /// <summary>
    /// Points that stars and weak spots add to the level of a position: all for a single starter, otherwise a third.
    /// </summary>
    static float StarBonus(Row style, string position) {
        float favor = style.Words("stars")
            .Where(star => star.TrimEnd('+') == position)
            .Sum(star => star.EndsWith("++") ? 8 : 4)
            - 6 * style.Words("weak").Count(weak => weak == position);
        return Steps.ContainsKey(position) ? favor / 3 : favor;
    }

    /// <summary>Overall ratings of all men of a position, from the best to the last.</summary>
    public static int[] Overalls(string position, float level, int count, Row style, Dice dice) {
        int[] steps = Steps.GetValueOrDefault(position, [0]);
        float[] starters = [.. steps.Select(step => step + (steps.Length > 1 ? dice.Around(0, 1.5f) : 0))];
        if (steps.Length > 1) {
            string[] stars = [.. style.Words("stars").Where(star => star.TrimEnd('+') == position)];
            for (int i = 0; i < stars.Length; i++) starters[i] += stars[i].EndsWith("++") ? 7 : 3;
            if (style.Words("weak").Contains(position)) starters[^1] -= 2;
        }
        float middle = starters.Average();
        var overalls = starters.Select(starter => CurbTopRating(level + starter - middle)).ToList();
        float last = overalls.Min();
        for (int i = 0; overalls.Count < count; i++) {
            float drawn = dice.Around(AverageBackup - 1.8f * i + (level - AverageStarter) * 0.2f, 2.5f);
            overalls.Add(Math.Min(last - 1 - i * 0.5f, drawn));
        }
        return [.. overalls.OrderDescending().Select(overall => (int)MathF.Round(overall))];
    }

    /// <summary>
    /// Rating of an average starter and of his first backup. Backups differ less from team to team than starters do.
    /// </summary>
    const float AverageStarter = 77, AverageBackup = 74;

    /// <summary>
    /// Makes ratings above 90 rarer, so that only a handful of men in the league are above 95. No starter is below 58.
    /// </summary>
    static float CurbTopRating(float overall) => overall > 90 ? 90 + (overall - 90) * 0.7f : Math.Max(overall, 58);
}
