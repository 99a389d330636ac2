/*
 * Plays a named call many times against each kind of answer and prints one line per playConcept.
 * Find gives the calls and Calls.All the plays of the other side; ManyGames runs the plays, and
 * only passes and runs enter the averages.
 */
namespace OrvoFootball.Tools.Balance;

/// <summary>
/// Finds out what beats a call, by playing it against each kind of call that the other side can answer with.
/// </summary>
static class Against {
    /// <param name="name">The call, named as for <see cref="Always"/>.</param>
    public static int Report(string name, int count, int seed) {
        var calls = Always.Find(name);
        if (calls.Count == 0) return 2;
        List<PlayData> answers;
        using (Scenes.Headless(1)) {
            // The first call decides the side: a defensive one is answered by the offense, and the
            // other way round.
            answers = Calls.All(offense: calls[0] is PlayDataDef).FindAll(call => Plays.IsForOpenField(call.formation));
        }

        foreach (var kind in answers.GroupBy(answer => answer.playConcept).OrderBy(kind => kind.Key)) {
            var all = kind.ToArray();
            var plays = ManyGames.Run(Enumerable.Range(0, count), number => {
                // The dice depend on seed and play number alone: seed 2 and number 3 give 15841.
                // Each kind thus gets the same series of dice, and the order of running does not
                // matter.
                var dice = new Dice((ulong)seed * 7919 + (ulong)number);
                var call = calls[dice.Int(0, calls.Count)];
                var answer = all[dice.Int(0, all.Length)];
                return Run.Play(new(seed, 7 * number, Kind.Scrimmage) {
                    Offense = (call as PlayDataOff ?? answer as PlayDataOff)!,
                    Defense = (call as PlayDataDef ?? answer as PlayDataDef)!,
                });
            }).Where(play => play.IsPass || play.IsRun).ToList();

            double Percent(Func<PlayResult, bool> isSo) => 100.0 * plays.Count(isSo) / plays.Count;
            Console.WriteLine($"{kind.Key,-36}{plays.Average(play => play.Gain),6:0.0} yards, "
                + $"sacked {Percent(play => play.IsSacked),3:0} %, "
                + $"intercepted {Percent(play => play.IsIntercepted),3:0} %, "
                + $"worth {plays.Average(Worth.Of),5:0.00} points to the offense");
        }
        return 0;
    }
}
