namespace OrvoFootball.Tools.Balance;

/// <summary>
/// Whether one call is enough to win: tries each call of all playbooks against the computer's answers, then the best
/// again with other seeds.
/// </summary>
static class Calls {
    const int BestTried = 30, WorstShown = 10;
    /// <summary>Limits in yards a play: no pass or run may gain more, and no defense may allow less.</summary>
    const double MostGained = 10, LeastAllowed = 3;

    /// <summary>
    /// The passes that gain most. On average, they may gain no more than <see cref="MostOfStrongest"/> yards.
    /// </summary>
    static readonly string[] strongest = [
        "SHOTGUN - SPLIT OFFSET X/Z FLY", "SHOTGUN - SLOT OFFSET X/Z FLY", "SHOTGUN - SLOT OFFSET X Corner",
        "PISTOL - Y TRIPS X FLY", "PISTOL - TREY OPEN X FLY", "PISTOL - BUNCH X FLY",
        "PISTOL - SLOT TE SEAM", "PISTOL - BUNCH PA TE POST",
        "SINGLE BACK - BIG TE SEAM", "SINGLE BACK - BIG PA ALL GO", "SINGLE BACK - BUNCH PA VERTICAL",
        "WEAK I - NORMAL PA POWER O",
        "STRONG I - TWIN TE PA POWER O", "STRONG I - TWINS FLEX PA POWER O", "STRONG I - CLOSE PA DBL GO'S",
        "GOALLINE - HEAVY PA SEAM",
    ];
    const double MostOfStrongest = 9;
    const string Columns = "yards a play   sacked, intercepted %   points a play";

    readonly record struct Outcome(double Yards, double Points, bool IsPass, bool IsSacked, bool IsIntercepted);

    /// <param name="Points">Expected points for the side that calls it.</param>
    sealed record Tally(PlayData Call, double Yards, double Error, double Points, double Sacked,
        double Intercepted, int Plays);

    public static string NameOf(PlayData call) => $"{call.formation} {call.playName}";

    /// <summary>Every call that a side can make on an ordinary down.</summary>
    public static List<PlayData> All(bool offense) {
        if (offense) return [.. Situation.OffenseOf(Plays.self).Distinct()];
        return [.. Plays.self.playbook_AllDefPlays
            .Where(formation => formation.formationType == FormationType.Defense)
            .SelectMany(formation => formation.plays)
            .Distinct()];
    }

    /// <param name="first">Plays with each call; the best calls then get <paramref name="then"/> plays each.</param>
    /// <param name="side">offense or defense, to try only the calls of that side.</param>
    /// <returns>Whether no call is enough to win.</returns>
    public static bool Report(int seed, int first, int then, string? side = null) {
        List<PlayData> offense, defense;
        using (Scenes.Headless(1)) {
            offense = All(offense: true);
            defense = All(offense: false);
        }
        bool isOffenseGood = side == "defense"
            || Report("offensive", offense, seed, first, then, tally => tally.Yards - 2 * tally.Error > MostGained);
        bool isDefenseGood = side == "offense"
            || Report("defensive", defense, seed, first, then, tally => tally.Yards + 2 * tally.Error < LeastAllowed);
        return isOffenseGood && isDefenseGood;
    }

    static bool Report(string kind, List<PlayData> calls, int seed, int first, int then, Func<Tally, bool> isTooGood) {
        var all = Play(calls, seed, first).OrderByDescending(tally => tally.Points).ToList();
        var best = Play([.. all.Take(BestTried).Select(tally => tally.Call)], seed + 1, then)
            .OrderByDescending(tally => tally.Points)
            .ToList();
        Console.WriteLine($"\n{$"The best of {calls.Count} {kind} calls",-44}{Columns}");
        foreach (var tally in best) Print(tally, isTooGood(tally));
        Console.WriteLine("The worst");
        foreach (var tally in all.TakeLast(WorstShown)) Print(tally, false);
        return !best.Exists(tally => isTooGood(tally));
    }

    public static bool ReportStrongest(int seed, int count) {
        var all = Play([.. strongest.Select(name => Always.Find(name)[0])], seed, count).ToList();
        Console.WriteLine($"{"",-44}{Columns}");
        foreach (var tally in all) Print(tally, false);
        double mean = all.Average(tally => tally.Yards);
        double error = Math.Sqrt(all.Sum(tally => tally.Error * tally.Error)) / all.Count;
        Console.WriteLine($"{"Together",-44}{mean,6:0.00} ± {error:0.00} yards a play, "
            + $"at most {MostOfStrongest:0.0} are allowed");
        return mean <= MostOfStrongest;
    }

    /// <summary>
    /// The best defenses or passes, no two with the same name. A short run picks the candidates for a long one.
    /// </summary>
    public static List<PlayData> FindBest(bool offense, int seed, int count) {
        const int first = 20, then = 200;
        List<PlayData> calls;
        using (Scenes.Headless(1)) {
            calls = All(offense).FindAll(call => call is PlayDataDef or PlayDataOff { playType: PlayType.Pass });
        }
        var best = Play(calls, seed, first)
            .OrderByDescending(tally => tally.Points)
            .Take(BestTried)
            .Select(tally => tally.Call)
            .ToList();
        var ranked = Play(best, seed + 1, then).OrderByDescending(tally => tally.Points).Select(tally => tally.Call);
        return [.. ranked.DistinctBy(call => call.playName).Take(count)];
    }

    static void Print(Tally tally, bool isTooGood) {
        string verdict = isTooGood ? "   WINS BY ITSELF" : "";
        Console.WriteLine($"{NameOf(tally.Call),-44}{tally.Yards,6:0.0} ± {tally.Error:0.0}{tally.Sacked,14:0.0}"
            + $"{tally.Intercepted,8:0.0}{tally.Points,18:0.00} {tally.Plays,8} plays{verdict}");
    }

    /// <summary>Plays every call in the same situations.</summary>
    static IEnumerable<Tally> Play(List<PlayData> calls, int seed, int count) {
        // Situations this far apart in number cover both directions and both sides with only a few plays.
        const int numbersApart = 7;
        var outcomes = ManyGames.Run(Enumerable.Range(0, calls.Count * count), i =>
            Play(calls[i / count], new(seed, i % count * numbersApart, Kind.Scrimmage)));
        return outcomes.Chunk(count)
            .Zip(calls, (plays, call) => Sum(call, [.. plays.OfType<Outcome>()]))
            .Where(tally => tally.Plays > 0);
    }

    /// <summary>Whether the call was really played: after a foul before the snap, both sides call again.</summary>
    public static bool IsPlayed(PlayData call, PlayResult play) =>
        call is PlayDataOff ? play.Offense.EndsWith(call.playName) : play.Defense == call.playName;

    static Outcome? Play(PlayData call, Situation situation) {
        situation.Offense = call as PlayDataOff;
        situation.Defense = call as PlayDataDef;
        var play = Run.Play(situation);
        if (!IsPlayed(call, play) || play.End == PlayEndType.None || !play.IsPass && !play.IsRun) return null;
        return new(play.Gain, Worth.Of(play) * (call is PlayDataOff ? 1 : -1), play.IsPass, play.IsSacked,
            play.IsIntercepted);
    }

    static Tally Sum(PlayData call, List<Outcome> plays) {
        if (plays.Count == 0) return new(call, 0, 0, 0, 0, 0, 0);
        double mean = plays.Average(p => p.Yards);
        double passes = Math.Max(1, plays.Count(p => p.IsPass));
        return new(call, mean,
            Error: Math.Sqrt(plays.Average(p => (p.Yards - mean) * (p.Yards - mean)) / plays.Count),
            Points: plays.Average(p => p.Points),
            Sacked: 100 * plays.Count(p => p.IsSacked) / passes,
            Intercepted: 100 * plays.Count(p => p.IsIntercepted) / passes,
            plays.Count);
    }
}
