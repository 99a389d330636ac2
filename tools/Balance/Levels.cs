namespace OrvoFootball.Tools.Balance;

/// <summary>
/// Share of matches that a simulated user wins on each difficulty, against a team as good as his own.
/// </summary>
static class Levels {
    static readonly (string Name, int Difficulty)[] all = [("Rookie", 10), ("Pro", 7), ("All-Pro", 4), ("Legend", 1)];

    public static void Report(int count, int seed) {
        ReportLevel("Simple hands", all[0]);
        foreach (var level in all) ReportLevel("Good hands", level);

        void ReportLevel(string who, (string Name, int Difficulty) level) {
            var matches = ManyGames.Run(Enumerable.Range(0, count),
                number => Play(seed, number, who.StartsWith("Good"), level.Difficulty));
            double won = matches.Average(match => match.HomeScore > match.AwayScore ? 1.0 : 0);
            double error = Math.Sqrt(won * (1 - won) / count);
            Console.WriteLine($"{who} on {level.Name,-8} win {100
                * won,3:0} ± {100 * error:0} % of {count} matches, by "
                + $"{matches.Average(match =>
                    match.HomeScore):0.0} to {matches.Average(match => match.AwayScore):0.0}");
            (string,
                Func<MatchResult, SideResult>)[] sides = [("own", match => match.HomeSide),
                    ("other", match => match.AwaySide)];
            foreach (var (whose, side) in sides) {
                double Sum(Func<SideResult, int> stat) => matches.Sum(match => stat(side(match)));
                Console.WriteLine($"    {whose,-5} {Sum(s => s.RushYards) / Sum(s => s.RunAttempts):0.0} yards a run, "
                    + $"{100 * Sum(s => s.Completions)
                        / Sum(s => s.PassAttempts):0} % of {Sum(s => s.PassAttempts) / count:0} passes complete for "
                    + $"{Sum(s => s.PassYards)
                        / Sum(s => s.PassAttempts):0.0} yards, {100 * Sum(s => s.Interceptions)
                            / Sum(s => s.PassAttempts):0.0} % "
                    + $"intercepted, {Sum(s => s.Sacked)
                        / count:0.0} sacks, {Sum(s =>
                            s.FieldGoals):0} of {Sum(s => s.FieldGoalAttempts):0} field goals, "
                    + $"{Sum(s => s.Touchdowns)
                        / count:0.0} touchdowns, {Sum(s => s.Returned) / count:0.00} of them returned kicks");
            }
            foreach (var fault in matches.SelectMany(match => match.Faults.Select(text => (match.Number, text)))
                .Take(8))
                Console.WriteLine($"    {fault.text} (match {fault.Number})");
        }
    }

    static MatchResult Play(int seed, int number, bool isGood, int difficulty, Action<string>? tell = null) =>
        MatchRun.Play(seed, number, tell, ratings: [], playClock: MatchRun.UsualSnap, gamer: new(isGood),
            difficulty: difficulty);

    /// <summary>Plays one match with the good user; "Simple" is the other one on the easiest difficulty.</summary>
    public static void Follow(string level, int seed, int number) {
        bool isGood = level != "Simple";
        var match = Play(seed, number, isGood,
            isGood ? all.First(one => one.Name == level).Difficulty : all[0].Difficulty, Console.WriteLine);
        Console.WriteLine($"{match.HomeScore} to {match.AwayScore}");
        foreach (string fault in match.Faults) Console.WriteLine(fault);
    }
}
