namespace OrvoFootball.Tools.Balance;

/// <summary>Whole matches between equal teams, one of which makes the same calls on every ordinary down.</summary>
static class Always {
    /// <param name="name">
    /// A call with its formation (the variant may be left out), or several joined by +, each called as often as the
    /// others. Or "mixed offense" or "mixed defense" for a team that calls by its playbook.
    /// </param>
    public static int Report(string name, int count, int seed) {
        if (name.ToUpperInvariant() is "MIXED OFFENSE" or "MIXED DEFENSE") {
            bool isOffense = name.EndsWith("offense", StringComparison.OrdinalIgnoreCase);
            Console.WriteLine(name);
            Play(isUsers => Caller.Mixed(isOffense, isUsers), count, seed);
            return 0;
        }
        var calls = name.Split('+', StringSplitOptions.TrimEntries).SelectMany(Find).ToList();
        if (calls.Count == 0) {
            Console.WriteLine($"There is no call {name}: "
                + "they are named like PISTOL PA ALL GO, or PISTOL - BUNCH PA ALL GO.");
            return 2;
        }
        Play(calls, count, seed);
        return 0;
    }

    /// <summary>Share of the matches that the team with these calls wins, and its standard error.</summary>
    static (double Wins, double Error) Play(List<PlayData> calls, int count, int seed) {
        Console.WriteLine(string.Join(", ", calls.Select(Calls.NameOf)));
        return Play(isUsers => new Caller(calls, isUsers), count, seed);
    }

    static (double Wins, double Error) Play(Func<bool, Caller> callerOf, int count, int seed) {
        var matches = ManyGames.Run(Enumerable.Range(0, count), number => {
            // In every other match, the home team has these calls.
            bool isHomes = number % 2 == 0;
            var caller = callerOf(isHomes);
            var match = MatchRun.Play(seed, number, ratings: [], caller: caller);
            var (own, other) = isHomes ? (match.HomeScore, match.AwayScore) : (match.AwayScore, match.HomeScore);
            return (Own: own, Other: other, caller.Plays, caller.Yards, match.Faults);
        });
        double wins = matches.Average(match => match.Own > match.Other ? 1.0 : 0);
        double error = Math.Sqrt(wins * (1 - wins) / count);
        float yardsACall = matches.Sum(match => match.Yards) / matches.Sum(match => match.Plays);
        Console.WriteLine($"wins {100 * wins:0} ± {100 * error:0} % of {count} matches, "
            + $"by {matches.Average(match => match.Own):0.0} to {matches.Average(match => match.Other):0.0}; "
            + $"{yardsACall:0.0} yards a call, {matches.Average(match => match.Plays):0} calls a match");
        foreach (string fault in matches.SelectMany(match => match.Faults).Take(10)) Console.WriteLine(fault);
        return (wins, error);
    }

    /// <summary>
    /// Knowing the best calls of one run, and taking them in turn in another, must not be enough to win. Returns
    /// whether that holds.
    /// </summary>
    public static bool ReportTurns(int seed, int count) {
        const double mostWins = 0.62;
        var defenses = Calls.FindBest(offense: false, seed, count: 4);
        var passes = Calls.FindBest(offense: true, seed, count: 6);
        bool isGood = true;
        foreach (var calls in (List<PlayData>[])[defenses, passes]) {
            var (wins, error) = Play(calls, count, seed + 1);
            bool isTooGood = wins > mostWins + error;
            if (isTooGood) Console.WriteLine($"THEY WIN BY THEMSELVES: more than {100 * mostWins:0} %");
            isGood &= !isTooGood;
        }
        return isGood;
    }

    public static List<PlayData> Find(string name) {
        using var game = Scenes.Headless(1);
        foreach (bool offense in (bool[])[true, false]) {
            var all = Calls.All(offense);
            var calls = all.FindAll(call => IsNamed(Calls.NameOf(call)));
            if (calls.Count == 0)
                calls = all.FindAll(call => IsNamed($"{call.formation.GetBaseFormationString()} {call.playName}"));
            if (calls.Count > 0) return calls;
        }
        return [];

        bool IsNamed(string call) => call.Equals(name, StringComparison.OrdinalIgnoreCase);
    }
}
