/*
 * Turns lists of played plays into stats, many with a range that the value should fall in. OfCalls
 * first narrows the passes to attempts and measures them by kind, by distance and by what follows
 * the catch. It then goes back to the whole list of passes to compare rushes, and ends with runs
 * and punt returns. It is an iterator, so nothing is counted until a caller enumerates it.
 */
namespace OrvoFootball.Tools.Balance;

// Stats for each kind of call.
static partial class Stats {
    /// <summary>For each kind of pass: the range of its completions in percent, and of its yards an attempt.</summary>
    static readonly (string Name, PlayConcept Concept, (double Least, double Most) Complete,
        (double Least, double Most) Yards)[] kinds = [
        ("Screens", PlayConcept.Screen_Pass, (75, 85), (5, 6.5)),
        ("Short passes", PlayConcept.Short_Pass, (66, 72), (5.5, 7)),
        ("Middle passes", PlayConcept.Mid_Pass, (58, 66), (7, 8.5)),
        ("Deep passes", PlayConcept.Deep_Pass, (40, 52), (8, 11)),
        ("Play action", PlayConcept.Play_Action, (58, 66), (7.5, 9)),
    ];

    static IEnumerable<Stat> OfCalls(IReadOnlyList<PlayResult> passes, IReadOnlyList<PlayResult> runs,
        IReadOnlyList<PlayResult> returns) {
        var thrown = passes.Where(p => p.IsAttempt).ToList();
        // The labels below spell out 30 and 5 yards, so they must change together with these
        // constants.
        const int deepYards = 30, sidelineYards = 5;
        foreach (var (name, concept, complete, yards) in kinds) {
            var all = thrown.Where(p => p.Kind == concept).ToList();
            yield return Share($"{name}: completed, %", all, p => p.IsCaught, complete.Least, complete.Most);
            // An attempt that isn't caught counts as 0 yards, so gains of 12 and 0 average 6.
            yield return Mean($"{name}: yards an attempt", all, p => p.IsCaught ? p.Yards : 0, yards.Least, yards.Most);
        }

        var bombs = thrown.Where(p => p.Aim >= deepYards).ToList();
        yield return Share("Throws of 30 yards and more: completed, %", bombs, p => p.IsCaught, 0, 35);
        yield return Share("Throws of 30 yards and more: intercepted, %", bombs, p => p.IsIntercepted, 2, 4);
        var caught = thrown.Where(p => p.IsCaught).ToList();
        yield return Share("Catches within 5 yards of the sideline, %", caught,
            p => p.Aside > FieldManager.OUT_OF_BOUNDS / FieldManager.ONE_YARD - sidelineYards, 0, 20);
        // A catch at a depth of 6 that gains 10 yards contributes 400 and 10, which is 40%.
        yield return Ratio("After the catch, % of passing yards", caught, p => 100 * (p.Yards - p.Depth),
            p => p.Yards, 35, 50);

        // Sacks and runs by the passer count too: they are what a blitz is for.
        var four = Mean("Yards a pass against four rushers", passes.Where(p => p.Rushers == 4), p => p.Gain);
        // Passes against five rushers are in neither group.
        var six = Mean("Yards a pass against six and more", passes.Where(p => p.Rushers >= 6), p => p.Gain);
        yield return four;
        yield return six;
        // The smaller group gives the number of cases, and the errors add as squares: 0.3 and 0.4
        // make 0.5.
        yield return new("  more than against four", six.Value - four.Value, 0, 10, Math.Min(four.Cases, six.Cases),
            Math.Sqrt(four.Error * four.Error + six.Error * six.Error));

        // Rounding leaves no gap between the two ranges: 9.4 counts as 9, and 9.5 as 10.
        yield return Share("Runs of 4 to 9 yards, %", runs, p => MathF.Round(p.Yards) is >= 4 and <= 9);
        yield return Share("Runs of 10 to 19 yards, %", runs, p => MathF.Round(p.Yards) is >= 10 and <= 19);
        yield return Share("Runs with pulling linemen for a loss, %",
            runs.Where(p => p.Concept.Contains("PULLING", StringComparison.OrdinalIgnoreCase)), p => p.Yards < -0.5f);
        yield return Mean("Punt return, yards", returns, p => p.Return, 7, 11);
    }
}
