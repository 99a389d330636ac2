namespace OrvoFootball.Tools.Balance;

/// <summary>Has the computer coach both teams through close endings, and counts the blunders.</summary>
static class Blunders {
    const double LongestEnding = 3600;

    /// <returns>Whether no blunder was found.</returns>
    public static bool Report(int count, int seed) {
        var all = ManyGames.Run(Enumerable.Range(0, count), number => Play(seed, number).Blunders)
            .SelectMany((blunders, number) => blunders.Select(blunder => (blunder.What, blunder.When, Number: number)))
            .ToList();
        foreach (var kind in all.GroupBy(blunder => blunder.What).OrderByDescending(kind => kind.Count())) {
            Console.WriteLine($"{kind.Count(),4} x {kind.Key}");
            foreach (var (_, when, number) in kind.Take(8)) Console.WriteLine($"       {number,4}: {when}");
        }
        int endings = all.DistinctBy(blunder => blunder.Number).Count();
        Console.WriteLine($"{all.Count} blunders in {endings} of {count} endings, run {seed}");
        return all.Count == 0;
    }

    public static void Tell(int seed, int number) {
        foreach (string line in Play(seed, number).Story) Console.WriteLine(line);
    }

    /// <summary>Plays the last minutes of a match, or every fourth time those of the first half.</summary>
    static Critic Play(int seed, int number) {
        var situation = new Situation(seed, number, Kind.Scrimmage);
        var dice = new Dice((ulong)seed * 7919 + (ulong)number);
        using var game = Scenes.Headless(situation.Seed);
        situation.Set();
        var data = PersistentData.instance;
        int quarter = number % 4 == 3 ? 2 : 4;
        data.scenarioQuarter = quarter;
        data.scenarioSecondsRemaining = dice.Int(130, quarter == 4 ? 300 : 180);
        // Up to two touchdowns with their tries, and often a field goal or one touchdown.
        int[] leads = [0, 1, 2, 3, 3, 4, 6, 7, 7, 8, 9, 10, 11, 14, 16];
        int lead = leads[dice.Int(0, leads.Length)];
        data.scenarioHomeScore = dice.Int(0, 2) == 0 ? 20 : 20 + lead;
        data.scenarioAwayScore = 40 + lead - data.scenarioHomeScore;
        game.Load(Scenes.MatchScene);
        game.Frame();
        TimeoutManager.instance.userTimeouts = dice.Int(0, 4);
        TimeoutManager.instance.compTimeouts = dice.Int(0, 4);
        var critic = game.ActiveScene.Add(new Critic());
        game.RunUntil(() => Game.GameIsOver || quarter == 2 && TimeManager.GetQuarter() == 3, LongestEnding);
        if (Game.GameIsOver) critic.LookAtEnd();
        return critic;
    }
}
