/*
 * Turns results of plays and of matches into named values, each with a range and a standard error.
 * The two Of methods filter the cases and hand them to Mean, Share or Ratio, which do the
 * arithmetic. Edges compares the better team with the other, and Symmetries checks that
 * differences which should be chance stay small. The methods that yield compute nothing until they
 * are enumerated, and start anew each time that they are.
 */
namespace OrvoFootball.Tools.Balance;

/// <summary>An average or a share over many plays, with its range in real football.</summary>
/// <param name="Least">NaN for a stat that is only shown.</param>
/// <param name="Error">Standard error of the value.</param>
readonly record struct Stat(string What, double Value, double Least, double Most, int Cases, double Error = 0) {
    /// <summary>Whether the value is out of range by more than its standard error.</summary>
    public bool IsOutside => Cases > 0 && (Value + Error < Least || Value - Error > Most || double.IsNaN(Value));
}

static partial class Stats {
    public static IEnumerable<Stat> Of(IReadOnlyList<PlayResult> plays) {
        var runs = plays.Where(p => p.IsRun && p.Situation.IsFromScrimmage).ToList();
        var passes = plays.Where(p => p.IsPass).ToList();
        // Passes also hold the plays that ended without a throw, so sacks are a share of passes,
        // but completions a share of thrown.
        var thrown = passes.Where(p => p.IsAttempt).ToList();
        var caught = thrown.Where(p => p.IsCaught).ToList();
        var scrimmage = plays.Where(p => p.Situation.IsFromScrimmage).ToList();
        // Only kicks with a known landing are kept, because the time in the air below reads
        // CameDown without a check.
        var punts = plays.Where(p => p.Type == PlayType.Punt && p.CameDown is not null).ToList();
        var kickoffs = plays.Where(p => p.Type == PlayType.Kickoff && p.CameDown is not null).ToList();
        var goals = plays.Where(p => p.Type == PlayType.FG).ToList();

        yield return Mean("Yards a run", runs, p => p.Yards, 3.8, 4.8);
        // The margin of half a yard keeps a run that ends just behind the line, say at -0.3, from
        // counting as a loss.
        yield return Share("Runs for a loss, %", runs, p => p.Yards < -0.5f, 9, 16);
        yield return Share("Runs over 20 yards, %", runs, p => p.Yards > 20, 1.2, 3);
        // A run without a Crossed value is left out. It would otherwise count as one outside the
        // tackles.
        yield return Share("Inside runs between the tackles, %",
            runs.Where(p => p.Crossed is not null && p.Concept.StartsWith("INSIDE")),
            p => p.Crossed < 5, 70, 100);
        yield return Mean("Hand-over, s", runs.Where(p => p.HandedOff is not null), p => p.HandedOff!.Value, 0.3, 1.4);
        yield return Share("Completed, %", thrown, p => p.IsCaught, 58, 68);
        yield return Share("Knocked away, %", thrown, p => p.IsKnockedAway, 10, 26);
        yield return Share("Missed by the receiver, %", thrown, p => p.IsMissed, 3, 12);
        yield return Share("Out of everybody's reach, %", thrown, p => p.IsOutOfReach, 3, 20);
        yield return Share("Touched with the hands, %", thrown.Where(p => p.Separation < 100 && !p.IsOutOfReach),
            p => p.Gap < 0.3f, 85, 100);
        // An incomplete pass counts as 0 yards: catches of 10 and 11 yards and one miss give 7 an
        // attempt.
        yield return Mean("Yards an attempt", thrown, p => p.IsCaught ? p.Yards : 0, 6.3, 7.8);
        yield return Share("Intercepted, %", thrown, p => p.IsIntercepted, 2, 3);
        yield return Share("Sacked, %", passes, p => p.IsSacked, 5, 8);
        // An attempt must have its time of throw, or reading the value throws an exception.
        yield return Mean("Throw after, s", thrown, p => p.Thrown!.Value, 2.3, 3.0);
        // In real football, one pass in six goes to a man whom a defender can touch, and one in five to a free man.
        var aimed = thrown.Where(p => p.Separation < 100).ToList();
        // This share contains the next one: a target with 6 yards of room counts in both, one with
        // 2 yards only here.
        yield return Share("Throws with nobody within 1.5 yards, %", aimed, p => p.Separation > 1.5f, 50, 70);
        yield return Share("Throws with nobody within 5 yards, %", aimed, p => p.Separation > 5, 12, 27);
        // No range is given, so this one is shown but can't be out of range.
        yield return Share("Thrown to a covered man, another open, %", thrown, p => p.Cover < 2 && p.Alone > 5);
        yield return Mean("Yards a completion", caught, p => p.Yards, 9.5, 12.5);
        yield return Share("Thrown away, %", thrown, p => p.IsThrownAway, 0, 8);
        yield return Share("Passer ran, %", passes, p => p.PasserRan, 1, 8);
        yield return Share("Fumbles lost, %", scrimmage, p => p.IsFumbleLost, 0, 1);
        yield return Mean("Punt, yards", punts, p => p.Flight, 44, 50);
        yield return Mean("Punt in the air, s", punts, p => p.CameDown!.Value - p.Kicked!.Value, 4.0, 4.8);
        // Punts and kickoffs count together here, whether or not they came down.
        yield return Share("Kicks past a waiting returner, %",
            plays.Where(p => p.Kicked is not null && p.Type != PlayType.FG), p => p.IsMuffed, 0, 2);
        // Kickoffs that end in another way don't count, so they can't pull the average return
        // down.
        yield return Mean("Kickoff return, yards",
            kickoffs.Where(p => p.End is PlayEndType.Tackle or PlayEndType.OOB or PlayEndType.Touchdown),
            p => p.Return, 20, 26);
        yield return Share("Onside kicks recovered, %", plays.Where(p => p.Situation.Kind == Kind.Onside),
            p => p.IsKept, 5, 15);
        yield return Share("Field goals good, %", goals, p => p.IsGood, 78, 92);
        yield return Mean("Play lasts, s", scrimmage, p => p.Lasted, 4, 8);
        yield return Mean("Ready to snap after, s", plays, p => p.Ready, 3, 16);
        // The lists filtered above are passed on, so those stats rest on the same passes and runs.
        foreach (var stat in OfCalls(passes, runs, [.. punts.Where(p => p.IsReturned)])) yield return stat;
    }

    /// <summary>Stats of whole matches, both sides together.</summary>
    public static IEnumerable<Stat> Of(IReadOnlyList<MatchResult> matches) {
        // Each match is one case here, so the error comes from the spread between matches.
        Stat Average(string what, Func<MatchResult, double> of, double least, double most) =>
            Mean(what, matches, of, least, most);
        // Hides the static method of the same name, which is why the call below needs the class
        // name.
        Stat Ratio(string what, Func<MatchResult, double> of, Func<MatchResult, double> by,
            double least, double most) =>
            Stats.Ratio(what, matches, of, by, least, most);
        // Takes each side of a match by the share of runs that was asked of it, and measures the
        // share that it really ran.
        Stat Runs(string what, Func<int, bool> isMeant, double least, double most) {
            var sides = matches.SelectMany(m => m.Habits).Where(side => isMeant(side.Asked)).ToList();
            // Ratio would report the number of plays as cases. Here it is the number of sides: 30
            // runs of 50 and 20 of 50 give 50 % from 2 cases.
            return Stats.Ratio(what, sides, side => 100.0 * side.Runs, side => side.Plays, least, most) with {
                Cases = sides.Count
            };
        }

        yield return Average("Points", m => m.HomeScore + m.AwayScore, 40, 50);
        yield return Average("Points before halftime", m => m.FirstHalfPoints, 18, 27);
        yield return Average("Scrimmage plays", m => m.Runs + m.Passes, 115, 140);
        yield return Average("Yards", m => m.Yards, 640, 760);
        yield return Average("Turnovers", m => m.Turnovers, 2, 3.2);
        yield return Average("Penalties called", m => m.Penalties, 7, 11);
        // Sums are divided, not averages of averages: 5 of 12 and 7 of 18 give 12 of 30, or 40 %,
        // so a match with more third downs weighs more.
        yield return Ratio("Third downs made, %", m => 100.0 * m.ThirdDownsMade, m => m.ThirdDowns, 36, 45);
        yield return Ratio("Yards a run", m => m.Both(s => s.RushYards), m => m.Both(s => s.RunAttempts), 3.8, 4.8);
        yield return Ratio("Completed, %", m => 100 * m.Both(s => s.Completions), m => m.Both(s => s.PassAttempts),
            58, 68);
        yield return Ratio("Yards an attempt", m => m.Both(s => s.PassYards), m => m.Both(s => s.PassAttempts),
            6.3, 7.8);
        yield return Ratio("Intercepted, %", m => 100 * m.Both(s => s.Interceptions),
            m => m.Both(s => s.PassAttempts), 2, 3);
        // A sack is no attempt, so sacks are added to the divisor: 4 sacks beside 60 attempts give
        // 400 / 64 = 6.25 %.
        yield return Ratio("Sacked, %", m => 100 * m.Sacks, m => m.Both(s => s.PassAttempts) + m.Sacks, 5, 8);
        yield return Ratio("Field goals good, %", m => 100 * m.Both(s => s.FieldGoals),
            m => m.Both(s => s.FieldGoalAttempts), 78, 92);
        yield return Average("Touchdowns", m => m.Both(s => s.Touchdowns), 4.2, 6);
        yield return Average("Kicks returned for touchdowns", m => m.Both(s => s.Returned), 0, 0.3);
        yield return Average("Punts", m => m.Both(s => s.Punts), 7, 11);
        // Sides asked for 44 to 63 are in neither this group nor the next.
        yield return Runs("Runs of running teams, %", asked => asked >= 64, 50, 70);
        yield return Runs("Runs of passing teams, %", asked => asked <= 43, 25, 42);

        // Either team may be the better one: -10 means the away team is better by ten.
        var uneven = matches.Where(m => Math.Abs(m.Advantage) is >= 9 and <= 11).ToList();
        // In a small run, too few matches are between teams that are ten points apart.
        if (uneven.Count >= 30) {
            // A hit is when the winner and the better team are on the same side: a home win of 20
            // to 17 at an advantage of -10 is a miss.
            yield return Share("Won by a team ten points better, %", uneven,
                m => m.HomeScore > m.AwayScore == m.Advantage > 0, 80, 90);
            // The sign turns the score to the better team's view: 17 to 24 at an advantage of -10
            // counts as +7.
            yield return Mean("  by how many points", uneven,
                m => (m.HomeScore - m.AwayScore) * Math.Sign(m.Advantage), 7, 14);
            foreach (var (what, edge) in Edges(uneven, m => m.Advantage))
                yield return new($"    in {what}", edge, double.NaN, double.NaN, uneven.Count);
        }

        foreach (var stat in OfMen(matches)) yield return stat;
        // Uses 100 and 0 through Mean, so the error is the plain one, without the correction that
        // Share makes.
        yield return Average("Won by the home team, %", m => m.HomeScore > m.AwayScore ? 100 : 0, 40, 60);
        yield return Average("Seconds on one core", m => m.Seconds, 0, 7);
    }

    /// <summary>Totals of a match with this play clock, to compare with those of another.</summary>
    public static IEnumerable<Stat> Totals(IReadOnlyList<MatchResult> matches, int playClock) {
        // The play clock is part of the name, so that the totals of two clocks can be told apart
        // when shown together.
        yield return Mean($"Points, snapped at {playClock}", matches, m => m.HomeScore + m.AwayScore);
        yield return Mean($"Scrimmage plays, snapped at {playClock}", matches, m => m.Runs + m.Passes);
        yield return Mean($"Yards, snapped at {playClock}", matches, m => m.Yards);
    }

    /// <summary>Stats of the better team, minus those of the other.</summary>
    /// <param name="advantage">Above 0 if the home team is better, below 0 if the away team is.</param>
    public static IEnumerable<(string What, double Value)> Edges(IReadOnlyList<MatchResult> matches,
        Func<MatchResult, int> advantage) {
        (string, double) Edge(string what, Func<SideResult, double> of, Func<SideResult, double>? by = null) {
            double Of(bool better) {
                // Picks one side from each match. At an advantage of 10, better gives the home
                // side and its opposite the away side; at -10 they swap. An advantage of 0 has no
                // better team, so callers should leave such matches out.
                var sides = matches.Select(m => advantage(m) > 0 == better ? m.HomeSide : m.AwaySide).ToList();
                // Without a divisor the result is per match. With one, the sums of the sides are
                // divided, as in Ratio.
                return sides.Sum(of) / (by is null ? sides.Count : sides.Sum(by));
            }
            return (what, Of(true) - Of(false));
        }
        yield return Edge("points", s => s.Score);
        yield return Edge("yards a run", s => s.RushYards, s => s.RunAttempts);
        yield return Edge("completed, %", s => 100 * s.Completions, s => s.PassAttempts);
        yield return Edge("yards an attempt", s => s.PassYards, s => s.PassAttempts);
        yield return Edge("intercepted, %", s => 100 * s.Interceptions, s => s.PassAttempts);
        yield return Edge("sacked, %", s => 100 * s.Sacked, s => s.PassAttempts + s.Sacked);
        yield return Edge("kicks returned for touchdowns", s => s.Returned);
    }

    /// <summary>
    /// Differences that must be chance, in standard errors: direction, mirrored plays, and which side has the ball.
    /// </summary>
    public static IEnumerable<Stat> Symmetries(IReadOnlyList<PlayResult> plays) {
        var scrimmage = plays.Where(p => p.Situation.IsFromScrimmage).ToList();
        (string, Func<PlayResult, bool>)[] sides = [
            ("North against south", p => p.Situation.IsNorth),
            ("Mirrored against not", p => p.Situation.IsMirrored),
            ("Home against away", p => p.Situation.UserAttacks),
        ];
        foreach (var (what, side) in sides) {
            // Every play from scrimmage falls into one of the two groups, so together they hold
            // each play once.
            List<double> Yards(bool isOne) => [.. scrimmage.Where(p => side(p) == isOne).Select(p => (double)p.Yards)];
            var one = Yards(true);
            var other = Yards(false);
            // With fewer plays the standard error itself is too rough to judge by, so the
            // comparison is left out.
            if (one.Count < 30 || other.Count < 30) continue;
            // Error of a difference of two averages: variances of 36 over 100 plays each give the
            // root of 0.72, about 0.85 yards. A difference of 1.7 yards is then 2 standard errors.
            double error = Math.Sqrt(Variance(one) / one.Count + Variance(other) / other.Count);
            // The floor avoids a division by zero when all plays of both groups gained the same.
            double difference = (one.Average() - other.Average()) / Math.Max(error, 1e-9);
            // The value is already in standard errors, so its own error stays 0 and the limits of
            // 3 hold exactly.
            yield return new($"{what}, standard errors", difference, -3, 3, one.Count);
        }
    }

    /// <summary>
    /// Divides by the count, not by one less. Average throws on an empty collection, so callers
    /// check for that first.
    /// </summary>
    static double Variance(IReadOnlyCollection<double> values) {
        double mean = values.Average();
        return values.Average(value => (value - mean) * (value - mean));
    }

    /// <summary>Ratio of two sums, with the standard error from case to case.</summary>
    static Stat Ratio<T>(string what, IReadOnlyCollection<T> all, Func<T, double> of, Func<T, double> by, double least,
        double most) {
        // At least 1, so that a sum of zero can't divide by zero. The stat below then has 0 cases
        // and is not judged.
        double cases = Math.Max(1, all.Sum(by));
        double ratio = all.Sum(of) / cases;
        // Measures how far each case is from what the common ratio predicts. Two matches with 400
        // and 600 yards in 100 plays each have a ratio of 5 and misses of -100 and +100, so the
        // error is the root of 20000, over 200, about 0.71.
        double error = Math.Sqrt(all.Sum(one => Math.Pow(of(one) - ratio * by(one), 2))) / cases;
        return new(what, ratio, least, most, (int)all.Sum(by), error);
    }

    /// <summary>
    /// Limits default to NaN. Comparisons with NaN are false, so such a stat is never outside while
    /// its value is a number.
    /// </summary>
    public static Stat Mean<T>(string what, IEnumerable<T> cases, Func<T, double> of, double least = double.NaN,
        double most = double.NaN) {
        var all = cases.Select(of).ToList();
        // No cases give NaN rather than an exception, and with 0 cases that NaN does not count as
        // outside.
        return all.Count == 0
            ? new(what, double.NaN, least, most, 0)
            : new(what, all.Average(), least, most, all.Count, Math.Sqrt(Variance(all) / all.Count));
    }

    public static Stat Share<T>(string what, IEnumerable<T> cases, Func<T, bool> of, double least = double.NaN,
        double most = double.NaN) {
        // Hits are 100 and misses 0, so the average is the percentage. Only the error of Mean is
        // replaced below.
        var stat = Mean(what, cases, one => of(one) ? 100 : 0, least, most);
        // Ten out of ten does not mean always: one more hit and one more miss keep the error above 0.
        double share = (stat.Value / 100 * stat.Cases + 1) / (stat.Cases + 2);
        // Ten hits of ten give a share of 11 / 12 and an error of about 8.7, where the plain
        // formula would give 0. The shown value stays 100.
        return stat with { Error = 100 * Math.Sqrt(share * (1 - share) / Math.Max(1, stat.Cases)) };
    }
}
