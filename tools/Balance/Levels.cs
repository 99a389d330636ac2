namespace OrvoFootball.Tools.Balance;

/// <summary>
/// Share of matches that a simulated user wins on each difficulty, against a team as good as his own.
/// </summary>
static class Levels {
    public static readonly (string Name, int Difficulty)[] All =
        [("Rookie", 10), ("Pro", 7), ("All-Pro", 4), ("Legend", 1)];

    public static void Report(int count, int seed) {
        ReportLevel("Simple hands", All[0]);
        foreach (var level in All) ReportLevel("Good hands", level);

        void ReportLevel(string who, (string Name, int Difficulty) level) {
            var matches = ManyGames.Run(Enumerable.Range(0, count),
                number => Play(seed, number, who.StartsWith("Good"), level.Difficulty));
            double won = matches.Average(match => match.HomeScore > match.AwayScore ? 1.0 : 0);
            double error = Math.Sqrt(won * (1 - won) / count);
            double own = matches.Average(match => match.HomeScore);
            double other = matches.Average(match => match.AwayScore);
            Console.WriteLine($"{who} on {level.Name,-8} win {100 * won,3:0} ± {100 * error:0} % of {count} matches, "
                + $"by {own:0.0} to {other:0.0}");
            PrintSide("own", [.. matches.Select(match => match.HomeSide)]);
            PrintSide("other", [.. matches.Select(match => match.AwaySide)]);
            var faults = matches.SelectMany(match => match.Faults.Select(text => (Text: text, match.Number)));
            foreach (var (text, number) in faults.Take(8)) Console.WriteLine($"    {text} (match {number})");
        }

        void PrintSide(string whose, SideResult[] sides) {
            double Sum(Func<SideResult, int> stat) => sides.Sum(stat);
            double passes = Sum(s => s.PassAttempts);
            Console.WriteLine($"    {whose,-5} {Sum(s => s.RushYards) / Sum(s => s.RunAttempts):0.0} yards a run, "
                + $"{100 * Sum(s => s.Completions) / passes:0} % of {passes / count:0} passes complete "
                + $"for {Sum(s => s.PassYards) / passes:0.0} yards, "
                + $"{100 * Sum(s => s.Interceptions) / passes:0.0} % intercepted, "
                + $"{Sum(s => s.Sacked) / count:0.0} sacks, "
                + $"{Sum(s => s.FieldGoals):0} of {Sum(s => s.FieldGoalAttempts):0} field goals, "
                + $"{Sum(s => s.Touchdowns) / count:0.0} touchdowns, "
                + $"{Sum(s => s.Returned) / count:0.00} of them returned kicks");
        }
    }

    static MatchResult Play(int seed, int number, bool isGood, int difficulty, Action<string>? tell = null) =>
        MatchRun.Play(seed, number, tell, ratings: [], playClock: MatchRun.UsualSnap, gamer: new(isGood),
            difficulty: difficulty);

    /// <summary>Plays one match with the good user; "Simple" is the other one on the easiest difficulty.</summary>
    public static void Follow(string level, int seed, int number) {
        bool isGood = level != "Simple";
        int difficulty = isGood ? All.First(one => one.Name == level).Difficulty : All[0].Difficulty;
        var match = Play(seed, number, isGood, difficulty, Console.WriteLine);
        Console.WriteLine($"{match.HomeScore} to {match.AwayScore}");
        foreach (string fault in match.Faults) Console.WriteLine(fault);
    }
}
