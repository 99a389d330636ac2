/*
 * Plays two equally good gamers against each other on each level, first as players and then with
 * `coaches` set, and prints how often and by how much player one wins. Scores become leads from
 * player one's view, which are printed per level and then pooled.
 */
namespace OrvoFootball.Tools.Balance;

/// <summary>
/// Matches between two simulated users with the same team and the same hands: each should win half of them.
/// </summary>
static class Friends {
    public static void Report(int count, int seed) {
        // Both rounds use the same seed and match numbers, so they differ only in `coaches`.
        foreach (bool coaches in (bool[])[false, true]) {
            string who = coaches ? "Coaches" : "Players";
            var leads = new List<double>();
            // With a count of 100, level 2 plays matches 200 to 299.
            for (int level = 0; level < Levels.All.Length; level++) {
                // The same match would end alike on every level, so each level has its own.
                var matches = ManyGames.Run(Enumerable.Range(level * count, count),
                    number => Play(seed, number, coaches, Levels.All[level].Difficulty));
                var leadsOnLevel = matches.Select(LeadOfPlayerOne).ToList();
                Print($"{who} on {Levels.All[level].Name}", leadsOnLevel);
                // Lists at most eight matches a level, each with its first fault only.
                foreach (var match in matches.Where(match => match.Faults.Count > 0).Take(8))
                    Console.WriteLine($"    {match.Faults[0]} (match {match.Number})");
                leads.AddRange(leadsOnLevel);
            }
            Print($"{who} on all levels", leads);
        }
    }

    static void Print(string what, List<double> leads) {
        // A tie is a lead of 0 and no win: leads of 7, 0, -3 and 10 hold two wins in four.
        var won = Stats.Share(what, leads, lead => lead > 0);
        var by = Stats.Mean(what, leads, lead => lead);
        Console.WriteLine($"{what,-22} player one wins {won.Value,5:0.0} ± {won.Error:0.0} % of {leads.Count} matches, "
            + $"by {by.Value:0.0} ± {by.Error:0.0} points");
    }

    static MatchResult Play(int seed, int number, bool coaches, int difficulty) =>
        MatchRun.Play(seed, number, ratings: [], playClock: MatchRun.UsualSnap, difficulty: difficulty,
            gamer: new(isGood: true, Player.One, device: 1), friend: new(isGood: true, Player.Two, device: 2),
            coaches: coaches);

    /// <summary>
    /// The match number decides who is at home, so a 14 to 20 score is a lead of 6 when player one
    /// is away.
    /// </summary>
    static double LeadOfPlayerOne(MatchResult match) =>
        MatchRun.IsPlayerOneAtHome(match.Number)
            ? match.HomeScore - match.AwayScore
            : match.AwayScore - match.HomeScore;
}
