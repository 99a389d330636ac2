namespace OrvoFootball.Tools.Balance;

/// <summary>
/// How people fare against the computer on each difficulty, from beginners to good players. Worth a comparison before
/// and after each change to blocks, coverage, tackles or throws: the stats of computers alone may not show its effect.
/// </summary>
static class People {
    /// <summary>Seconds for which a passer stands in the pocket.</summary>
    static readonly float[] throwTimes = [1.8f, 2.2f, 2.6f, 3, 3.5f];

    /// <param name="words">Picks some lines, such as "Rookie beginner" or "sacked".</param>
    public static void Report(int count, int seed, string words) {
        Console.WriteLine("                         wins          points     yards a run    yards a pass       sacked, %");
        foreach (var level in Levels.All) {
            foreach (float seconds in (float[])[1.8f, 3])
                Report($"beginner, {seconds:0.0} s", number => new(isGood: false, beginner: new(number, seconds)));
            Report("simple hands", _ => new(isGood: false));
            Report("good hands", _ => new(isGood: true));

            void Report(string person, Func<int, Gamer> gamer) {
                string title = $"{level.Name,-8}{person,-16}";
                if (IsPicked($"{level.Name} {person}")) Print(title, ManyGames.Run(Enumerable.Range(0, count),
                    number => Levels.Play(seed, number, gamer(seed * 7919 + number), level.Difficulty)));
            }
        }
        if (IsPicked("sacked")) ReportPocket(10 * count, seed);

        bool IsPicked(string line) => line.Contains(words);
    }

    /// <summary>The user's stats come first, then those of the computer.</summary>
    static void Print(string title, MatchResult[] matches) {
        var wins = Stats.Share("", matches, match => match.HomeScore > match.AwayScore);
        Console.WriteLine($"{title}{wins.Value,3:0} ± {wins.Error,2:0} %"
            + Both(side => side.Score, _ => 1)
            + Both(side => side.RushYards, side => side.RunAttempts)
            + Both(side => side.PassYards, Passes)
            + Both(side => 100 * side.Sacked, Passes));
        foreach (var match in matches.Where(match => match.Faults.Count > 0).Take(8))
            Console.WriteLine($"    {match.Faults[0]} (match {match.Number})");

        static double Passes(SideResult side) => side.PassAttempts + side.Sacked;
        string Both(Func<SideResult, double> of, Func<SideResult, double> by) {
            var own = matches.Select(match => match.HomeSide);
            var other = matches.Select(match => match.AwaySide);
            return $"{own.Sum(of) / own.Sum(by),8:0.0} to {other.Sum(of) / other.Sum(by),4:0.0}";
        }
    }

    /// <summary>Prints how often a user is sacked who stands still in the pocket, by the time of his throw.</summary>
    static void ReportPocket(int count, int seed) {
        Console.WriteLine("\nSacked in the pocket, %, if he throws after");
        Console.WriteLine($"{"",-8}{string.Concat(throwTimes.Select(seconds => $"{seconds,9:0.0} s"))}");
        foreach (var (name, difficulty) in Levels.All) {
            var shares = throwTimes.Select(seconds => Stats.Share("",
                ManyGames.Run(Enumerable.Range(0, count), number => IsSacked(seed, number, seconds, difficulty)),
                isSacked => isSacked));
            var columns = shares.Select(share => $"{share.Value,5:0} ± {share.Error,-3:0}");
            Console.WriteLine($"{name,-8}{string.Concat(columns)}");
        }
    }

    static bool IsSacked(int seed, int number, float throwAfter, int difficulty) {
        var situation = new Situation(seed, number, Kind.Pass);
        var script = new Steered.Script("", Attacks: true, plays => {
            var passes = Situation.OffenseOf(plays).Where(play => play.playType == PlayType.Pass).ToList();
            return passes[new Dice(situation.Seed).Int(0, passes.Count)];
        }, moment => {
            if (moment.Time >= throwAfter && moment.At(throwAfter, "throws"))
                moment.Hand.Throw(Math.Max(0, Steered.OpenMan(0)));
        });
        return Steered.Play(situation, script, difficulty: difficulty).Result.IsSacked;
    }
}
