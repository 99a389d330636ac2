namespace OrvoFootball.Tools.League;

/// <summary>Spreads a team's strengths over its positions and players.</summary>
static class Strengths {
    /// <summary>How far the best, the second and so on of a position stand above and below its level, and how many of them count for the team.</summary>
    static readonly Dictionary<string, int[]> Steps = new() {
        ["WR"] = [5, 0, -5],
        ["OL"] = [6, 3, 0, -3, -6],
        ["DL"] = [7, 1, -3, -5],
        ["LB"] = [7, 2, -3, -6],
        ["DB"] = [6, 2, -2, -6],
    };

    public static int StartersOf(string position) => Steps.TryGetValue(position, out int[]? steps) ? steps.Length : 1;

    /// <summary>How good each position is: the team's strengths, bent by its style.</summary>
    public static Dictionary<string, float> Levels(Row team, Row style, int runShare, Dice dice) {
        float offense = team.Int("offense"), defense = team.Int("defense"), special = team.Int("special_teams"), ground = runShare - 47;
        float blitz = style.Int("man_blitz") + style.Int("zone_blitz") - 16, man = style.Int("man") + style.Int("double") - 30;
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
        foreach (string position in levels.Keys.ToArray()) levels[position] += Favor(style, position) + dice.Around(0, 1.2f);

        for (int i = 0; i < 30; i++) {
            float off = offense - (2 * (levels["QB"] + levels["RB"]) + levels["WR"] + levels["OL"] + levels["TE"]) / 7;
            float def = defense - (levels["DL"] + levels["LB"] + levels["DB"]) / 3;
            foreach (string position in levels.Keys.ToArray())
                levels[position] = Math.Min(levels[position] + (position is "DL" or "LB" or "DB" ? def : off), Steps.ContainsKey(position) ? 95 : 98);
        }
        float kicks = (7 * special - levels["OL"] - levels["DB"] - levels["WR"]) / 4,
            apart = (Favor(style, "K") - Favor(style, "P")) / 3 + dice.Around(0, 1.5f);
        if (kicks < Sketch.LeastKicker) {
            // Kickers alone cannot be that bad. What is missing, but for a point or two, is missing in those who block and cover for them,
            // and the others of offense and defense make up for it there.
            float shift = Math.Max(0, 4 * (Sketch.LeastKicker - kicks) - 9) / 3;
            foreach (string position in (string[])["OL", "DB", "WR"]) levels[position] -= shift;
            foreach (string position in (string[])["QB", "RB", "TE"]) levels[position] += shift * 0.4f;
            foreach (string position in (string[])["DL", "LB"]) levels[position] += shift * 0.5f;
        }
        levels["K"] = Math.Clamp(kicks + apart, Sketch.LeastKicker, 98);
        levels["P"] = Math.Clamp(kicks - apart, Sketch.LeastKicker, 98);
        levels["FB"] = 73 + ground * 0.15f + Favor(style, "RB") / 3;
        return levels;
    }

    /// <summary>What stars and weak spots do to the level of a position: all of it where one man plays there, a part elsewhere.</summary>
    static float Favor(Row style, string position) {
        float favor = style.Words("stars").Where(star => star.TrimEnd('+') == position).Sum(star => star.EndsWith("++") ? 8 : 4)
            - 6 * style.Words("weak").Count(weak => weak == position);
        return Steps.ContainsKey(position) ? favor / 3 : favor;
    }

    /// <summary>From the best to the last man of a position.</summary>
    public static int[] Overalls(string position, float level, int count, Row style, Dice dice) {
        int[] steps = Steps.GetValueOrDefault(position, [0]);
        float[] starters = [.. steps.Select(step => step + (steps.Length > 1 ? dice.Around(0, 1.5f) : 0))];
        if (steps.Length > 1) {
            string[] stars = [.. style.Words("stars").Where(star => star.TrimEnd('+') == position)];
            for (int i = 0; i < stars.Length; i++) starters[i] += stars[i].EndsWith("++") ? 7 : 3;
            if (style.Words("weak").Contains(position)) starters[^1] -= 2;
        }
        float middle = starters.Average();
        var overalls = starters.Select(starter => Rare(level + starter - middle)).ToList();
        float last = overalls.Min();
        for (int i = 0; overalls.Count < count; i++)
            overalls.Add(Math.Min(last - 1 - i * 0.5f, dice.Around(Backup - 1.8f * i + (level - Usual) * 0.2f, 2.5f)));
        return [.. overalls.OrderDescending().Select(overall => (int)MathF.Round(overall))];
    }

    /// <summary>How good a usual starter and his first backup are. Depth differs less from team to team than starters do.</summary>
    const float Usual = 77, Backup = 74;

    /// <summary>The higher, the harder to reach: a handful in the league is beyond 95. And nobody starts who cannot play.</summary>
    static float Rare(float overall) => overall > 90 ? 90 + (overall - 90) * 0.7f : Math.Max(overall, 58);
}
