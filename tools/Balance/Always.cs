namespace OrvoFootball.Tools.Balance;

/// <summary>Whole matches between equal teams, of which one calls the same on every ordinary down.</summary>
static class Always {
    /// <param name="name">A call as the computer's log names it, or a part of it. Where several are meant, each is called as often.</param>
    public static int Tell(string name, int count, int seed) {
        List<PlayData> calls;
        using (Scenes.Headless(1)) {
            var all = Calls.All(offense: true).Concat(Calls.All(offense: false)).ToList();
            string[] words = name.ToUpperInvariant().Split(' ');
            calls = all.FindAll(call => Calls.NameOf(call) == name.ToUpperInvariant());
            if (calls.Count == 0) calls = all.FindAll(call => $"{call.formation.GetBaseFormationString()} {call.playName}" == string.Join(' ', words));
            if (calls.Count == 0) calls = all.FindAll(call => call.playName == string.Join(' ', words));
        }
        if (calls.Count == 0 || calls.Exists(call => call is PlayDataOff != calls[0] is PlayDataOff)) {
            Console.WriteLine($"No call, or one of either side, is named {name}. Calls are named like {(calls.Count > 0 ? Calls.NameOf(calls[0]) : "PISTOL PA ALL GO")}");
            return 2;
        }
        var matches = Many.Run(Enumerable.Range(0, count), number => {
            // Every other time it is the team at home.
            bool isHomes = number % 2 == 0;
            var caller = new Caller(calls, isHomes);
            var match = MatchRun.Play(seed, number, ratings: [], caller: caller);
            var (own, other) = isHomes ? (match.HomeScore, match.AwayScore) : (match.AwayScore, match.HomeScore);
            return (Own: own, Other: other, caller.Plays, caller.Yards, match.Faults);
        });
        double wins = matches.Average(match => match.Own > match.Other ? 1.0 : 0), error = Math.Sqrt(Math.Max(wins * (1 - wins), 1.0 / count) / count);
        Console.WriteLine($"{string.Join(", ", calls.Select(Calls.NameOf))}\nwins {100 * wins:0} ± {100 * error:0} % of {count} matches, by "
            + $"{matches.Average(match => match.Own):0.0} to {matches.Average(match => match.Other):0.0}; "
            + $"{matches.Sum(match => match.Yards) / matches.Sum(match => match.Plays):0.0} yards a call, {matches.Average(match => match.Plays):0} calls a match");
        foreach (string fault in matches.SelectMany(match => match.Faults).Take(10)) Console.WriteLine(fault);
        return 0;
    }
}
