/*
 * Builds the stats that need the results of single men rather than of whole teams. OfMen flattens
 * the men of the matches into one list, counts how many matches each team played, and yields
 * shares by position, then the runners, then the receivers. It runs as the caller enumerates it,
 * and leaves the averages and errors to Ratio and Mean in the other half of the class.
 */
namespace OrvoFootball.Tools.Balance;

/// <summary>One man's stats in a match.</summary>
readonly record struct ManResult(int Team, int Slot, Position Position, int Rating, int Runs, int RunYards, int Targets,
    int Catches, int Sacks);

// Stats for single men: who catches, runs and sacks.
static partial class Stats {
    const int GamesOfSeason = 16, FewestMatches = 4, Star = 90;

    static IEnumerable<Stat> OfMen(IReadOnlyList<MatchResult> matches) {
        var men = matches.SelectMany(match => match.Men).ToList();
        Stat Part(string what, Func<ManResult, int> of, Position whose, double least, double most) =>
            Ratio(what, matches, m => 100.0 * m.Men.Where(man => man.Position == whose).Sum(of), m => m.Men.Sum(of),
                least, most);
        yield return Part("Catches by running backs, %", man => man.Catches, Position.RB, 0, 25);
        yield return Part("Sacks by defensive backs, %", man => man.Sacks, Position.DB, 0, 12);
        yield return Part("Sacks by linebackers, %", man => man.Sacks, Position.LB, 25, 45);

        // Each match counts once for either team, so the counts also cover matches that a given
        // man missed.
        var played = matches.SelectMany(match => (int[])[match.Home, match.Away]).CountBy(team => team).ToDictionary();
        var backs = men.Where(man => man.Position == Position.RB && played[man.Team] >= FewestMatches)
            .GroupBy(man => man.Team)
            .ToList();
        // Over only a few matches, the man with the highest average is just lucky.
        var full = backs.FindAll(team => played[team.Key] > GamesOfSeason);
        if (full.Count > 0) {
            var seasons = full.SelectMany(team => team.GroupBy(man => man.Slot).Select(man => {
                // Scaled up here, so that the average over the team's matches is a season's total:
                // 1250 yards in 20 matches give 1250 * 16 / 20 = 1000.
                var yards = man.Select(match => (double)match.RunYards * GamesOfSeason).ToList();
                // Matches that he missed count, too, as in a season's total.
                yards.AddRange(Enumerable.Repeat(0.0, played[team.Key] - yards.Count));
                return yards;
            }));
            var leader = seasons.MaxBy(yards => yards.Average())!;
            yield return Mean("Leading runner, yards a season", leader, yards => yards, 0, 2200);
        }
        if (backs.Count > 0) {
            yield return Mean("Carries of the first back, %", backs, team => {
                // Runs of 120, 60 and 20 give 60 %. Only running backs are in the total, not other
                // men who ran.
                int most = team.GroupBy(man => man.Slot).Max(man => man.Sum(match => match.Runs));
                return 100.0 * most / team.Sum(man => man.Runs);
            }, 0, 75);
        }
        var receivers = men.Where(man => man is { Position: Position.WR, Targets: > 0 }).ToList();
        yield return Mean("Targets of a star receiver", receivers.Where(man => man.Rating >= Star), man => man.Targets);
        yield return Mean("Targets of another receiver", receivers.Where(man => man.Rating < Star), man => man.Targets);
    }
}
