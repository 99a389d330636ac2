namespace OrvoFootball.Tools.League;

/// <summary>
/// Sets a drawn team's passing, running, coverage and run defense to what the teams' table asks for. The game weighs its positions unevenly in
/// these, and simulates its seasons by them alone: teams that were only drawn lie so far apart that the same few win everything.
/// Nothing is left to chance here, so whatever changes in the table, all men keep their names and faces.
/// </summary>
sealed class Units(Row team, Sketch[] sketches, Dictionary<string, List<(int Row, string Role)>> places) {
    /// <summary>Who moves for a unit. Others count for it too, but have one of their own.</summary>
    static readonly (string Unit, string[] Positions)[] Movers =
        [("pass", ["QB", "WR", "TE"]), ("run", ["RB", "OL"]), ("cover", ["DB"]), ("stop", ["DL", "LB"])];

    /// <summary>Nobody who throws or runs is better than that: a single man of 97 is the best of every season.</summary>
    const int BestPasserOrRunner = 92;

    /// <summary>More than any team needs.</summary>
    const int MostSteps = 300;

    readonly int[] drawn = [.. sketches.Select(sketch => sketch.Overall)];

    public void Fit() {
        var roster = new RosterData([.. sketches.Select(sketch => sketch.Player)], RosterType.MainTeamRoster);
        var data = new TeamData { MainRoster = roster, TeamDepthChart = new DepthChart(roster, team["defensive_playbook"]) };
        int special = data.GetTeamRating_SPC();
        int[] moved = new int[Movers.Length], missing;
        for (int step = 0; (missing = Missing(data)).Any(points => points != 0); step++) {
            if (step == MostSteps) throw new InvalidOperationException($"{team["abbreviation"]} still lacks {string.Join(' ', missing)}");
            foreach (var (unit, (_, positions)) in Movers.Index()) {
                moved[unit] += Math.Sign(missing[unit]);
                // One position after the other: all at once can jump over the rating that is wanted.
                foreach (var (turn, position) in positions.Index()) Move(position, (int)MathF.Floor((moved[unit] + turn) / (float)positions.Length));
            }
            RosterMaker.KeepFullbackInPlace(sketches, places["RB"]);
        }
        // Those who block, cover and catch count there as well.
        for (int kicks = 0; data.GetTeamRating_SPC() != special && Math.Abs(kicks) < MostSteps;) {
            kicks += Math.Sign(special - data.GetTeamRating_SPC());
            Move("K", kicks);
            Move("P", kicks);
        }
    }

    int[] Missing(TeamData data) => [.. Movers.Zip(SimulationManager.GetTeamRating(data), (mover, rating) => team.Int(mover.Unit) - rating)];

    /// <summary>The starters move together. Whoever waits behind them stays as he is, as long as he is worse than they are.</summary>
    void Move(string position, int points) {
        int starters = Strengths.StartersOf(position), last = 99;
        foreach (var (i, (row, _)) in places[position].Index()) {
            int overall = i < starters ? drawn[row] + points : Math.Min(drawn[row], last - 1);
            sketches[row].Become(position is "QB" or "RB" ? Math.Min(overall, BestPasserOrRunner) : overall);
            last = Math.Min(last, sketches[row].Overall);
        }
    }
}
