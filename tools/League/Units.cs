namespace OrvoFootball.Tools.League;

/// <summary>
/// Adjusts a team's passing, running, coverage and run defense to the values in the teams' table. The game simulates
/// its seasons with these four ratings and that of the special teams. Without this step the same few teams would win
/// everything. No dice are used here, so players keep their names and faces when the table changes.
/// </summary>
sealed class Units(Row team, Sketch[] sketches, Dictionary<string, List<(int Row, string Role)>> places) {
    /// <summary>
    /// Positions that are changed to reach each rating. Others count for it too, but are changed for their own.
    /// </summary>
    static readonly (string Unit, string[] Positions)[] Movers = [
        ("pass", ["QB", "WR", "TE"]),
        ("run", ["RB", "OL"]),
        ("cover", ["DB"]),
        ("stop", ["DL", "LB"]),
    ];

    /// <summary>
    /// Highest rating of a passer or runner. A single man with 97 would be the best player of every season.
    /// </summary>
    const int BestPasserOrRunner = 92;

    /// <summary>More steps than any team needs.</summary>
    const int MostSteps = 300;

    readonly int[] firstOveralls = [.. sketches.Select(sketch => sketch.Overall)];

    public void Fit() {
        var roster = new RosterData([.. sketches.Select(sketch => sketch.Player)], RosterType.MainTeamRoster);
        var data = new TeamData {
            MainRoster = roster,
            TeamDepthChart = new DepthChart(roster, team["defensive_playbook"])
        };
        int special = data.GetTeamRating_SPC();
        int[] moved = new int[Movers.Length];
        int[] missing;
        for (int step = 0; (missing = PointsMissing(data)).Any(points => points != 0); step++) {
            if (step == MostSteps)
                throw new InvalidOperationException($"{team["abbreviation"]} still lacks {string.Join(' ', missing)}");
            foreach (var (unit, (_, positions)) in Movers.Index()) {
                moved[unit] += Math.Sign(missing[unit]);
                // Positions take turns, because changing all at once can skip the rating that is wanted.
                foreach (var (turn, position) in positions.Index())
                    ChangeStarters(position, (int)MathF.Floor((moved[unit] + turn) / (float)positions.Length));
            }
            RosterMaker.KeepFullbackInPlace(sketches, places["RB"]);
        }

        // Special teams count blockers, defensive backs and receivers, too, so kickers make up for the changes above.
        for (int kicks = 0; data.GetTeamRating_SPC() != special && Math.Abs(kicks) < MostSteps;) {
            kicks += Math.Sign(special - data.GetTeamRating_SPC());
            ChangeStarters("K", kicks);
            ChangeStarters("P", kicks);
        }
    }

    int[] PointsMissing(TeamData data) =>
        [.. Movers.Zip(SimulationManager.GetTeamRating(data), (mover, rating) => team.Int(mover.Unit) - rating)];

    /// <summary>
    /// Changes all starters of a position by the same points. Backups change only to stay below them.
    /// </summary>
    void ChangeStarters(string position, int points) {
        int starters = Strengths.StartersOf(position);
        int last = 99;
        foreach (var (i, (row, _)) in places[position].Index()) {
            int overall = i < starters ? firstOveralls[row] + points : Math.Min(firstOveralls[row], last - 1);
            sketches[row].Become(position is "QB" or "RB" ? Math.Min(overall, BestPasserOrRunner) : overall);
            last = Math.Min(last, sketches[row].Overall);
        }
    }
}
