namespace OrvoFootball.Tools.Balance;

/// <summary>
/// How well runners run: how often they change direction, how much speed it costs, and what they gain once hit.
/// </summary>
static class Backs {
    public static void Report(int count, int seed, Kind kind) {
        var runs = ManyGames.Run(Enumerable.Range(0, count), number => {
            var (play, probe) = Trenches.Watch(new(seed, number, kind), 0, new BackProbe());
            return (Play: play, probe.Seen);
        }).Where(run => run.Seen.Steps > 0).ToList();
        double steps = runs.Sum(run => run.Seen.Steps);
        double seconds = steps * World.StepSeconds;
        Console.WriteLine($"{runs.Count} runners for {seconds / runs.Count:0.0} s: "
            + $"{runs.Average(run => run.Play.Yards):0.00} yards, "
            + $"{runs.Sum(run => run.Seen.Turns) / seconds:0.00} turns a second, "
            + $"{runs.Sum(run => run.Seen.Bend) / seconds:0} degrees a second, "
            + $"{runs.Sum(run => run.Seen.Speed) / steps:0.00} units a second, "
            + $"slow for {100 * runs.Sum(run => run.Seen.Slow) / steps:0.0} %, "
            + $"back for {100 * runs.Sum(run => run.Seen.Back) / steps:0.0} %");

        var hits = runs.Where(run => run.Seen.IsHit).ToList();
        foreach (var (from, until) in new[] { (-20f, -1f), (-1, 1), (1, 4), (4, 10), (10, 100f) }) {
            var some = hits.Where(run => run.Seen.Depth >= from && run.Seen.Depth < until).ToList();
            if (some.Count == 0) continue;
            var held = some.Where(run => run.Play.BrokenTackles == 0).ToList();
            double After(List<(PlayResult Play, BackProbe.Note Seen)> runs) =>
                runs.Average(run => run.Play.Yards - run.Seen.Depth);
            Console.WriteLine($"  hit {from,3} to {until,3} yards deep {100.0 * some.Count / runs.Count,5:0.0} %: "
                + $"{some.Average(run => run.Seen.Hit),5:0.0} units a second, gains {After(some),4:0.0} more yards, "
                + $"{After(held),4:0.0} when brought down at once ({100.0 * held.Count / some.Count:0} %); "
                + $"{some.Average(run => run.Seen.Near),4:0.0} defenders around him");
        }
    }
}

/// <summary>
/// Follows the ball carrier of the offense, but a quarterback only on a designed run: otherwise he may still throw.
/// </summary>
sealed class BackProbe : Component {
    /// <param name="Turns">How often he turned from one side to the other.</param>
    /// <param name="Bend">Degrees that he turned in all.</param>
    /// <param name="Depth">Yards past the line where he was first hit.</param>
    /// <param name="Hit">His speed at the first hit, in units a second.</param>
    /// <param name="Near">Defenders within reach of him at the end.</param>
    public readonly record struct Note(int Steps, int Turns, float Bend, float Speed, int Slow, int Back, bool IsHit,
        float Depth, float Hit, int Near);

    PlayerAI? runner;
    int lastTurn;
    float lastHeading;
    Note seen;

    public Note Seen => seen;

    protected override int Order => 903;

    protected override void FixedStep() {
        const float slowSpeed = 3, reach = 0.7f;
        if (!Game.IsPlayActive
            || PlayersManager.instance.ballHolderScript is not { onOffense: true } man
            || man.IsQB() && !Game.IsDesignedQBRun) {
            return;
        }
        // The tackle makes contact when the tackler's own animation starts to move him.
        if (man.isTackled && PlayerAI.currentTackler is { isTackling: true, allowRootMotion: true }) {
            var place = man.trans.Position;
            float depth = (place.Z - MatchManager.instance.savedLineOfScrim) * Game.OffensiveFieldDirection
                / FieldManager.ONE_YARD;
            if (!seen.IsHit) seen = seen with { IsHit = true, Depth = depth, Hit = man.capCollider.Velocity.Length() };
            seen = seen with {
                Near = Game.DefensivePlayers.Count(other => Vector3.Distance(other.trans.Position, place) < reach)
            };
        }
        if (man.isTackled || seen.IsHit) return;

        var way = man.target - man.trans.Position;
        float heading = float.RadiansToDegrees(MathF.Atan2(way.X, way.Z * Game.OffensiveFieldDirection));
        if (man != runner) {
            runner = man;
            lastTurn = 0;
            lastHeading = heading;
        }
        float turn = MathF.IEEERemainder(heading - lastHeading, 360);
        float speed = man.capCollider.Velocity.Length();
        int now = MathF.Abs(turn) < 20 ? 0 : MathF.Sign(turn);
        seen = seen with {
            Steps = seen.Steps + 1,
            Speed = seen.Speed + speed,
            Bend = seen.Bend + MathF.Abs(turn),
            Turns = seen.Turns + (now != 0 && now == -lastTurn ? 1 : 0),
            Slow = seen.Slow + (speed < slowSpeed ? 1 : 0),
            Back = seen.Back + (MathF.Abs(heading) > 90 ? 1 : 0),
        };
        lastTurn = now == 0 ? lastTurn : now;
        lastHeading = heading;
    }
}
