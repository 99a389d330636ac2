namespace OrvoFootball.Tools.Balance;

/// <summary>What a rating of the quarterback is worth: the same passes, called for worse and for better men.</summary>
static class Passers {
    const int Worst = 45, Best = 95, PointsApart = 10;

    /// <param name="rating">The rating to test, such as ThrowAccuracy. Only quarterbacks have it changed.</param>
    public static void Report(string rating, int count, int seed) {
        Console.WriteLine(
            $"{rating,-15}yards a pass   sacked %   ran %   thrown after, s   completed %   intercepted %");
        for (int points = Worst; points <= Best; points += PointsApart) {
            int his = points;
            var plays = ManyGames.Run(Enumerable.Range(0, count),
                number => Play(new(seed, number, Kind.Pass), rating, his));
            var passes = plays.Where(play => play.IsPass).ToList();
            var thrown = passes.FindAll(play => play.IsAttempt);
            static double Share(List<PlayResult> all, Func<PlayResult, bool> of) => Stats.Share("", all, of).Value;
            var gain = Stats.Mean("", passes, play => play.Gain);
            Console.WriteLine($"{points,-15}{gain.Value,5:0.00} ± {gain.Error:0.00}"
                + $"{Share(passes, play => play.IsSacked),11:0.0}"
                + $"{Share(passes, play => play.PasserRan),8:0.0}"
                + $"{thrown.Average(play => play.Thrown!.Value),18:0.00}"
                + $"{Share(thrown, play => play.IsCaught),14:0.0}"
                + $"{Share(thrown, play => play.IsIntercepted),16:0.0}");
        }
    }

    static PlayResult Play(Situation situation, string rating, int points) =>
        Run.Play(situation, keepsFilm: false, out _, out _, () => {
            var men = PersistentData.GetUserTeam().MainRoster.GetPlayers()
                .Concat(PersistentData.GetCompTeam().MainRoster.GetPlayers());
            foreach (var man in men.OfType<PlayerData>())
                if (man.PlayerPosition == Position.QB) Run.FieldOf(rating).SetValue(man, points);
        });
}
