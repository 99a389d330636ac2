/*
 * Runs one situation in a headless game and writes what the players do to the console. Print and
 * Follow start alike: they begin the situation, run until the play is active, and count the times
 * they show from that moment. Print then samples both teams at fixed intervals through Describe,
 * while Follow goes frame by frame and measures how fast one man's joints move. Name makes the
 * labels in Print's rows, and Follow finds its man by the same labels.
 */
namespace OrvoFootball.Tools.Balance;

/// <summary>Prints what each man does at some moments of a play, to find out why he stands where he does.</summary>
static class Tracer {
    const double LongestWait = 90, SecondsBetween = 0.2;

    public static void Print(Situation situation, double from, double until) {
        using var game = Scenes.Headless(situation.Seed);
        situation.Begin(game);
        // If the play does not become active within LongestWait, nothing is printed.
        if (!game.RunUntil(() => PlayManager.instance.playActive, LongestWait)) return;
        double snap = game.Clock.GameTime;
        game.RunFor(from);
        // The loop variable only decides when to stop. The printed time is read from the game's
        // clock.
        for (double now = from; now <= until; now += SecondsBetween) {
            Console.WriteLine($"{game.Clock.GameTime - snap:0.00} s: ball {BallManager.instance.ballState}"
                + (Game.IsTurnover ? ", turnover" : "")
                + (Game.IsPlayActive ? "" : ", over"));
            foreach (var man in Game.OffensivePlayers.Concat(Game.DefensivePlayers)) Console.WriteLine(Describe(man));
            game.RunFor(SecondsBetween);
        }
    }

    /// <summary>
    /// Prints how one man moves from frame to frame, as the window shows him, to find out why he jerks.
    /// </summary>
    public static void Follow(Situation situation, string name, double from, double until) {
        using var game = Scenes.Headless(situation.Seed);
        situation.Begin(game);
        if (!game.RunUntil(() => PlayManager.instance.playActive, LongestWait)) return;
        double snap = game.Clock.GameTime;
        var skeleton = game.Motions.Skeleton;
        // The order matters: Speed and the printed columns use the index in this array, from 0 for
        // the hips to 5 for the left foot.
        int[] joints = [0, skeleton.Find("Head"), skeleton.Find("HandR"), skeleton.Find("HandL"),
            skeleton.Find("FootR"), skeleton.Find("FootL")];
        var before = new Vector3[joints.Length];
        Console.WriteLine("time  state                      apart  faces  rules   hips  height   "
            + "head  right hand  left hand  right foot (height)  left foot (height)");
        var node = default(Vector3);
        int steps = 0;
        while (game.Clock.GameTime - snap < until) {
            game.Frame();
            // The name must be what Name returns, such as d4 for the defender with index 4.
            // Without a match the trace ends silently.
            if (Game.OffensivePlayers.Concat(Game.DefensivePlayers)
                .FirstOrDefault(man => Name(man) == name) is not { } man) {
                return;
            }
            var figure = man.anim.Figure();
            var (place, turn) = man.trans.Drawn(game.Clock);
            // Bones are relative to the figure, so they are scaled by his height, turned, and only
            // then moved to where he is drawn.
            Vector3[] now = [.. joints.Select(joint => place
                + Vector3.Transform(figure.Bones[joint].Position * man.anim.Height, turn))];
            // Movement since the last frame without its vertical part, times 60 for units per
            // second at 60 frames a second: 0.1 units in a frame show as 6.
            float Speed(int i) => ((now[i] - before[i]) with { Y = 0 }).Length() * 60;
            double time = game.Clock.GameTime - snap;
            // In the first frame the earlier places are still zero, so a speed would measure the
            // distance from the origin. Frames earlier than the requested start are measured but
            // not printed, which gives the first row a real predecessor.
            if (time >= from && steps > 0)
                Console.WriteLine($"{time:0.000} {man.anim.State,-26} "
                    + $"{PartnerDistance(man),5:0.00}  {Heading(man),5:0}  "
                    + $"{(place - node).Length() * 60,5:0.0}  {Speed(0),5:0.0}  {now[0].Y,5:0.00}  "
                    + $"{Speed(1),5:0.0}  {Speed(2),5:0.0}  {Speed(3),5:0.0}  "
                    + $"{Speed(4),5:0.0} ({now[4].Y:0.00})  {Speed(5),5:0.0} ({now[5].Y:0.00})");
            before = now;
            node = place;
            steps++;
        }
    }

    /// <summary>Direction in which the game has him face, whatever his body shows, in degrees.</summary>
    static float Heading(PlayerAI man) => float.RadiansToDegrees(MathF.Atan2(man.trans.Forward.X, man.trans.Forward.Z));

    /// <summary>Distance to the man whom he tackles, blocks or hands the ball to, in units.</summary>
    static float PartnerDistance(PlayerAI man) =>
        man.anim.Partner is { } other ? Vector3.Distance(man.trans.Position, other.Root.Position) : 0;

    static string Describe(PlayerAI man) {
        var place = man.trans.Position;
        // What is left of his way, not the place of the target itself.
        var way = man.target - man.trans.Position;
        string order = man.onOffense ? $"{man.offensiveAssignment}" : $"{man.defensiveAssignment}";
        return $"{Name(man),3} {man.formationPosition,3} at {place.X,6:0.0} {place.Z,5:0.0}  "
            + $"goes {way.X,6:0.0} {way.Z,5:0.0}  {man.capCollider.Velocity.Length():0.0} a second  "
            + $"{man.anim.State,-26} {order,-20} blocks {Name(man.inBlockWith),3} after {Name(man.blockTarget),3}"
            + (man == PlayersManager.instance.ballHolderScript ? "  has the ball" : "");
    }

    /// <summary>
    /// Null gives a dash, which Describe prints for a man without a block or a target.
    /// </summary>
    internal static string Name(PlayerAI? man) =>
        man is null ? "-" : $"{(man.onOffense ? 'o' : 'd')}{man.indexInFormation}";
}
