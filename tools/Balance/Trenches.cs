namespace OrvoFootball.Tools.Balance;

/// <summary>
/// How the line decides runs: who hits the back first, whether he had been blocked, and how far the line moved.
/// </summary>
static class Trenches {
    static readonly string[] ratings = ["Blocking", "BlockBreaking"];

    readonly record struct Seen(PlayResult Play, LineProbe.Note Line);

    /// <summary>Plays the same runs with linemen who are better than those against them, equal, and worse.</summary>
    public static void Report(int count, int seed, int points) {
        foreach (int better in (int[])[points, 0, -points]) {
            // Only the notes are kept: the probe would keep the whole world of its play in memory.
            var runs = ManyGames.Run(Enumerable.Range(0, count), number => {
                var (play, probe) = Watch(new(seed, number, Kind.Run), better, new LineProbe());
                return new Seen(play, probe.Seen);
            }).Where(run => run.Play.IsRun).ToList();
            Console.WriteLine($"Better by {better,3}:{Describe(runs, runs.Count)}, "
                + $"{Share(runs, run => run.Play.Yards > 20),4:0.0} % over 20; "
                + $"defenders in a block {runs.Average(run => run.Line.Held):0.0}, "
                + $"driven {runs.Sum(run => run.Line.Driven) / runs.Sum(run => run.Line.Held):0.0} yards");

            var byConcept = runs.GroupBy(run => run.Play.Concept)
                .Where(plays => plays.Count() >= 0.02f * runs.Count)
                .OrderByDescending(plays => plays.Count());
            foreach (var plays in byConcept)
                Console.WriteLine($"  {plays.Key,-34}{Describe([.. plays], runs.Count)}");

            var byHitter = runs.Where(run => run.Line.Hitter is not null)
                .GroupBy(run => $"hit by a {run.Line.Hitter}{(run.Line.WasHeld ? " who was blocked" : "")}")
                .OrderBy(hits => hits.Key);
            foreach (var hits in byHitter)
                Console.WriteLine($"  {hits.Key,-34}{Describe([.. hits], runs.Count)}, "
                    + $"{hits.Average(run => run.Line.Depth),4:0.0} deep "
                    + $"after {hits.Average(run => run.Line.Time):0.0} s");
        }
    }

    static string Describe(IReadOnlyCollection<Seen> runs, int all) =>
        $"{100.0 * runs.Count / all,6:0.0} % {runs.Average(run => run.Play.Yards),6:0.00} yards, "
        + $"{Share(runs, run => run.Play.Yards < -0.5f),4:0.0} % for a loss";

    static double Share(IReadOnlyCollection<Seen> runs, Func<Seen, bool> isMeant) =>
        100.0 * runs.Count(isMeant) / runs.Count;

    /// <summary>
    /// Plays a play with a probe that watches. The offense's line is better by these points than usual, and the
    /// defense's worse by as many.
    /// </summary>
    public static (PlayResult Play, T Probe) Watch<T>(Situation situation, int better, T probe) where T : Component {
        var play = Run.Play(situation, keepsFilm: false, out _, out _, () => {
            Run.Shift(PersistentData.GetUserTeam(), ratings, situation.UserAttacks ? better : -better);
            Run.Shift(PersistentData.GetCompTeam(), ratings, situation.UserAttacks ? -better : better);
            World.Current.ActiveScene.Add(probe);
        });
        return (play, probe);
    }
}

/// <summary>Notes the blocks when the back reaches the line, and who hits him first.</summary>
sealed class LineProbe : Component {
    /// <param name="Hitter">Position of the man who hit the back first.</param>
    /// <param name="WasHeld">Whether somebody had blocked that man.</param>
    /// <param name="Depth">Yards past the line where the back was hit.</param>
    /// <param name="Time">Seconds from the snap to the hit.</param>
    /// <param name="Held">Number of blocked defenders.</param>
    /// <param name="Driven">Yards that they were driven back, in total.</param>
    public readonly record struct Note(Position? Hitter, bool WasHeld, float Depth, float Time, int Held, float Driven);

    readonly float?[] from = new float?[11];
    readonly bool[] wasHeld = new bool[11];
    bool hasCrossed;
    Note seen;

    public Note Seen => seen;

    protected override int Order => 901;

    protected override void FixedStep() {
        if (!Game.IsPlayActive || seen.Hitter is not null) return;
        var defense = Game.DefensivePlayers;
        for (int i = 0; i < 11; i++) {
            if (defense[i].isEngagedInBlock) {
                from[i] ??= YardsPastLine(defense[i]);
                wasHeld[i] = true;
            } else {
                from[i] = null;
            }
        }
        if (PlayersManager.instance.ballHolderScript is not { onOffense: true } carrier) return;
        if (!hasCrossed && YardsPastLine(carrier) > 0) {
            hasCrossed = true;
            for (int i = 0; i < 11; i++) {
                if (from[i] is not { } began) continue;
                seen = seen with { Held = seen.Held + 1, Driven = seen.Driven + YardsPastLine(defense[i]) - began };
            }
        }
        if (!carrier.isTackled || defense.Find(man => man.isTackling) is not { } hitter) return;
        seen = seen with {
            Hitter = hitter.playerPosition,
            WasHeld = wasHeld[hitter.indexInFormation],
            Depth = YardsPastLine(carrier),
            Time = MatchManager.instance.playTimer * World.StepSeconds,
        };
    }

    static float YardsPastLine(PlayerAI man) =>
        (man.trans.Position.Z - MatchManager.instance.savedLineOfScrim) * Game.OffensiveFieldDirection
        / FieldManager.ONE_YARD;
}
