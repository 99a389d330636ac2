namespace OrvoFootball.Tools.Balance;

/// <summary>Matches of a simulated user on each difficulty, against a team as good as his own.</summary>
static class Levels {
    public static readonly (string Name, int Difficulty)[] All =
        [("Rookie", 10), ("Pro", 7), ("All-Pro", 4), ("Legend", 1)];

    /// <summary>
    /// Matches on Legend by a user with simple hands, first without a trick. Returns whether no trick wins more than
    /// half of them.
    /// </summary>
    public static bool ReportTricks(int count, int seed) {
        const double mostWins = 0.5;
        Report("Simple hands", All[^1], count, seed, () => new(isGood: false));
        double hammering = Report("Hammering", All[^1], count, seed, () => new(isGood: false, trick: new(false)));
        double backingOut = Report("Backing out", All[^1], count, seed, () => new(isGood: false, trick: new(true)));
        return Math.Max(hammering, backingOut) <= mostWins;
    }

    /// <summary>Prints how the matches on one level went, and returns the share that the user has won.</summary>
    static double Report(string who, (string Name, int Difficulty) level, int count, int seed, Func<Gamer> gamer) {
        var matches = ManyGames.Run(Enumerable.Range(0, count),
            number => Play(seed, number, gamer(), level.Difficulty));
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
        return won;
    }

    static void PrintSide(string whose, SideResult[] sides) {
        double Sum(Func<SideResult, int> stat) => sides.Sum(stat);
        double passes = Sum(s => s.PassAttempts);
        string passing = passes == 0
            ? "no passes, "
            : $"{100 * Sum(s => s.Completions) / passes:0} % of {passes / sides.Length:0} passes complete "
                + $"for {Sum(s => s.PassYards) / passes:0.0} yards, "
                + $"{100 * Sum(s => s.Interceptions) / passes:0.0} % intercepted, ";
        Console.WriteLine($"    {whose,-5} {Sum(s => s.RushYards) / Sum(s => s.RunAttempts):0.0} yards a run, "
            + passing
            + $"{Sum(s => s.Sacked) / sides.Length:0.0} sacks, "
            + $"{Sum(s => s.FieldGoals):0} of {Sum(s => s.FieldGoalAttempts):0} field goals, "
            + $"{Sum(s => s.Touchdowns) / sides.Length:0.0} touchdowns, "
            + $"{Sum(s => s.Returned) / sides.Length:0.00} of them returned kicks");
    }

    public static MatchResult Play(int seed, int number, Gamer gamer, int difficulty, Action<string>? tell = null) =>
        MatchRun.Play(seed, number, tell, ratings: [], playClock: MatchRun.UsualSnap, gamer: gamer,
            difficulty: difficulty);

    /// <summary>
    /// Plays one match with the good user; "Simple" and "Beginner" are others on the easiest difficulty, "Trick" the
    /// one who hammers a button on the hardest.
    /// </summary>
    public static void Follow(string level, int seed, int number) {
        var beginner = new Beginner(seed * 7919 + number, throwAfter: 3);
        var (gamer, difficulty) = level switch {
            "Simple" => (new Gamer(isGood: false), All[0].Difficulty),
            "Beginner" => (new Gamer(isGood: false, beginner: beginner), All[0].Difficulty),
            "Trick" => (new Gamer(isGood: false, trick: new(backsOut: false)), All[^1].Difficulty),
            _ => (new Gamer(isGood: true), All.First(one => one.Name == level).Difficulty),
        };
        var match = Play(seed, number, gamer, difficulty, Console.WriteLine);
        Console.WriteLine($"{match.HomeScore} to {match.AwayScore}");
        foreach (string fault in match.Faults) Console.WriteLine(fault);
    }
}
