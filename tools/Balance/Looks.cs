namespace OrvoFootball.Tools.Balance;

/// <summary>
/// Flaws that an eye would notice in a play, frame by frame: heads and hands that twitch, heads on backward, elbows
/// that jump, feet that slide, men who spin on the ground, men inside each other, or men faster than legs allow.
/// Grouped by the animation in which they happen.
/// </summary>
sealed class Looks {
    /// <summary>Largest changes of movement that stay unnoticed, in units a frame.</summary>
    const float MostJerk = 0.04f, MostHeadTwitch = 0.07f, MostHandTwitch = 0.15f, MostFootTwitch = 0.1f;
    /// <summary>Farthest that a standing foot may slide in a frame, in units.</summary>
    const float MostSlide = 0.025f;
    /// <summary>Height up to which a foot counts as standing, in units.</summary>
    const float StandingFootHeight = 0.05f;
    /// <summary>Width of a trunk in units: nobody else's chest or foot may be nearer.</summary>
    const float TrunkWidth = 0.13f;
    /// <summary>Height of the chest of a man who stands, and of one who lies, in units.</summary>
    const float Upright = 0.5f, Lying = 0.25f;
    /// <summary>
    /// Least distance that men in a block must move within a second, in units. With less, they look like statues.
    /// </summary>
    const float LeastMoveInBlock = 0.1f;
    /// <summary>Top speed of a man, in units a second.</summary>
    const float TopSpeed = 6;
    /// <summary>Slowest speed of a carrier in the open once he is running, in units a second.</summary>
    const float SlowestCarrier = 3;
    /// <summary>Farthest that a hand may be from the ball it takes, in units.</summary>
    const float MostBallJump = 0.08f;
    /// <summary>Maximum angle between face and chest, in degrees. During a catch it may be larger.</summary>
    const float MostHeadTurn = 95;
    const int FramesOfCatch = 24;
    /// <summary>Maximum turn of a man who lies on the grass, in degrees a second.</summary>
    const float MostTurnLying = 150;
    /// <summary>Farthest that an elbow may move around its shoulder in a frame: a foot, in units.</summary>
    const float MostElbowMove = 0.16f;
    /// <summary>Maximum turn of a sleeve on the chest, in degrees a frame. It follows the arm halfway.</summary>
    const float MostSleeveTurn = 45;

    /// <summary>A flaw: its worst value, the number of frames with it, and the play to look at.</summary>
    internal readonly record struct Fault(string What, float Worst, int Count, string Where);

    struct Seen {
        public Vector3 Place, Way, Hips, Head, HeadWay, Hand, HandWay, Right, Left, RightWay, LeftWay,
            RightElbow, LeftElbow;
        /// <summary>Direction from his hips to his chest, while both are on the grass.</summary>
        public Vector3 Lies;
        public Quaternion RightSleeve, LeftSleeve;
        /// <summary>Frames in a row with his face turned backward.</summary>
        public int Backwards;
        public string State, Before;
        public int Frames;
        /// <summary>Place at which the current second of a block began, and the frames since then.</summary>
        public Vector3 Held;
        public int HeldFor;
    }

    readonly Dictionary<string, Fault> faults = [];
    readonly Dictionary<PlayerAI, Seen> seen = [];
    readonly int number, head, chest, hand, right, left, rightElbow, leftElbow;
    double snap;
    PlayerAI? carrier;
    int framesCarried;
    (Node? Carrier, Vector3 Place, Vector3 Way) ball;

    Looks(int number) {
        this.number = number;
        var body = World.Current.Motions.Skeleton;
        head = body.Find("Head");
        chest = body.Find("Chest");
        hand = body.Find("HandR");
        right = body.Find("FootR");
        left = body.Find("FootL");
        rightElbow = body.Find("ForearmR");
        leftElbow = body.Find("ForearmL");
    }

    /// <summary>Watches one play, and the men on their way back.</summary>
    public static IEnumerable<Fault> Watch(Situation situation) {
        using var game = Scenes.Headless(situation.Seed);
        situation.Begin(game);
        if (!game.RunUntil(() => PlayManager.instance.playActive, 40)) return [];
        var looks = new Looks(situation.Number) { snap = game.Clock.GameTime };
        for (double over = 0; over < 15 && game.Clock.GameTime < looks.snap + 35;) {
            double before = game.Clock.GameTime;
            game.Frame();
            // The match stands still while the camera turns around after a kick.
            if (game.Clock.GameTime > before) looks.Look(game.Clock);
            if (!Game.IsPlayActive) over += World.FrameSeconds;
        }
        return looks.faults.Values;
    }

    void Look(Clock clock) {
        Span<Vector3> chests = stackalloc Vector3[22];
        int count = 0;
        LookAtBall(clock);
        foreach (var man in Game.OffensivePlayers.Concat(Game.DefensivePlayers)) chests[count++] = Look(man, clock);
        PlayerAI[] men = [.. Game.OffensivePlayers, .. Game.DefensivePlayers];
        for (int i = 0; i < count; i++) {
            for (int j = 0; j < count; j++) {
                float apart = Vector3.Distance(chests[i], chests[j]);
                if (j > i && apart < TrunkWidth) {
                    string states = string.Join(" and ", new[] { men[i].anim.State, men[j].anim.State }.Order());
                    Note("in each other", TrunkWidth - apart, states, men[i], clock);
                }
                if (chests[i].Y <= Upright || chests[j].Y >= Lying) continue;
                float deep = StepDepth(men[i], men[j], chests[j]);
                if (deep > 0) Note("stands on a man", deep, men[i].anim.State, men[i], clock);
            }
        }
    }

    /// <summary>How deep a man's foot is in the trunk of another who lies on the ground.</summary>
    float StepDepth(PlayerAI man, PlayerAI under, Vector3 chest) {
        var hips = seen[under].Hips;
        float deepest = 0;
        foreach (var foot in (ReadOnlySpan<Vector3>)[seen[man].Right, seen[man].Left]) {
            var way = (hips - chest) with { Y = 0 };
            float along = Math.Clamp(Vector3.Dot(foot - chest, way) / MathF.Max(way.LengthSquared(), 1e-4f), 0, 1);
            if (foot.Y < TrunkWidth)
                deepest = MathF.Max(deepest, TrunkWidth - ((foot - chest - along * way) with { Y = 0 }).Length());
        }
        return deepest;
    }

    Vector3 Look(PlayerAI man, Clock clock) {
        var figure = man.anim.Figure();
        var (place, turn) = man.trans.Drawn(clock);
        Vector3 At(int joint) => place + Vector3.Transform(figure.Bones[joint].Position * man.anim.Height, turn);
        Vector3 Elbow(int joint) => At(joint) - At(figure.Skeleton.Joints[joint].Parent);
        var was = seen.GetValueOrDefault(man);
        bool isKnown = seen.ContainsKey(man);
        var now = was with {
            Place = At(0) with { Y = 0 },
            Hips = At(0),
            Head = At(head),
            Hand = At(hand),
            Right = At(right),
            Left = At(left),
            RightElbow = Elbow(rightElbow),
            LeftElbow = Elbow(leftElbow),
            State = man.anim.State
        };
        now.Frames++;
        if (was.State != now.State) {
            now.Before = was.State;
            now.Frames = 0;
        }
        WatchBlock(man, ref now, clock);
        WatchHead(man, ref now, figure, clock);
        WatchSleeves(man, ref now, was, figure, clock);
        WatchTurn(man, ref now, was, At(chest), clock);
        now.Way = now.Place - was.Place;
        now.HeadWay = now.Head - was.Head;
        now.HandWay = now.Hand - was.Hand;
        now.RightWay = now.Right - was.Right;
        now.LeftWay = now.Left - was.Left;
        seen[man] = now;

        float swing = MathF.Max(Vector3.Distance(was.RightElbow, now.RightElbow),
            Vector3.Distance(was.LeftElbow, now.LeftElbow));
        if (isKnown && swing > MostElbowMove) Note("elbow jumps", swing, now.State, man, clock);
        float moved = now.Way.Length();
        if (isKnown && moved > 0.5f) Note("pops up elsewhere", moved, $"{now.Before} > {now.State}", man, clock);
        float lacking = SpeedLacking(man, now);
        if (lacking > 0) Note("runs without haste", lacking, now.State, man, clock);
        if (!isKnown || now.HeadWay.Length() > 0.5f || was.HeadWay.Length() > 0.5f || was.HeadWay == default)
            return At(chest);

        string state = now.Frames < 12 ? $"{now.Before} > {now.State}" : now.State;
        float speed = moved / (float)World.FrameSeconds;
        if (speed > TopSpeed) Note("too fast", speed - TopSpeed, now.State, man, clock);
        float jerk = (now.Way - was.Way).Length();
        float headTwitch = (now.HeadWay - was.HeadWay).Length();
        if (jerk > MostJerk) Note("whole man jerks", jerk, state, man, clock);
        else if (headTwitch > MostHeadTwitch) Note("head twitches", headTwitch, state, man, clock);
        float handTwitch = (now.HandWay - was.HandWay).Length();
        if (handTwitch > MostHandTwitch) Note("hand twitches", handTwitch, state, man, clock);
        float footTwitch = MathF.Max((now.Right - was.Right - was.RightWay).Length(),
            (now.Left - was.Left - was.LeftWay).Length());
        if (footTwitch > MostFootTwitch) Note("foot twitches", footTwitch, state, man, clock);
        float slide = MathF.Max(SlideOf(was.Right, now.Right), SlideOf(was.Left, now.Left));
        // A falling man does not stand on his feet, so they may slide.
        if (slide > MostSlide && now.Hips.Y > Lying) Note("foot slides", slide, state, man, clock);
        return At(chest);
    }

    /// <summary>How much too slow a carrier is, in units a second, while nobody tackles him.</summary>
    float SpeedLacking(PlayerAI man, in Seen now) {
        const int framesToStart = 18;
        bool runs = man == PlayersManager.instance.ballHolderScript
            && !man.IsQB()
            && !man.isTackled
            && Game.IsPlayActive
            && (Game.IsTurnover || !Game.IsPunt);
        if (runs) {
            framesCarried = man == carrier ? framesCarried + 1 : 0;
            carrier = man;
        } else if (man == carrier) {
            framesCarried = 0;
        }
        return man == carrier && framesCarried > framesToStart
            ? SlowestCarrier - now.Way.Length() / (float)World.FrameSeconds
            : 0;
    }

    /// <summary>Reports a ball that jumps to the hand of the man who takes it.</summary>
    void LookAtBall(Clock clock) {
        var node = BallManager.instance.Node;
        var place = node.Drawn(clock).Position;
        bool isTaken = node.Parent != ball.Carrier && ball.Way != default && Game.IsPlayActive;
        float jump = Vector3.Distance(place, ball.Place + ball.Way);
        if (isTaken && jump > MostBallJump && PlayersManager.instance.ballHolderScript is { } holder)
            Note("ball jumps", jump, holder.anim.State, holder, clock);
        ball = (node.Parent, place, ball.Place == default ? default : place - ball.Place);
    }

    void WatchBlock(PlayerAI man, ref Seen now, Clock clock) {
        const int framesInSecond = 60;
        if (!man.isEngagedInBlock || !Game.IsPlayActive || now.HeldFor == 0) now.Held = now.Place;
        now.HeldFor = man.isEngagedInBlock && Game.IsPlayActive ? now.HeldFor + 1 : 0;
        if (now.HeldFor < framesInSecond) return;
        now.HeldFor = 0;
        float moved = Vector3.Distance(now.Held, now.Place);
        if (moved < LeastMoveInBlock) Note("stands like a statue", LeastMoveInBlock - moved, now.State, man, clock);
    }

    void WatchHead(PlayerAI man, ref Seen now, Figure figure, Clock clock) {
        Vector3 Ahead(int joint) => Vector3.Transform(Vector3.UnitZ, figure.Bones[joint].Turn);
        float angle = float.RadiansToDegrees(MathF.Acos(Math.Clamp(Vector3.Dot(Ahead(head), Ahead(chest)), -1, 1)));
        now.Backwards = angle > MostHeadTurn ? now.Backwards + 1 : 0;
        if (now.Backwards > 0) Note("face behind the chest", angle, now.State, man, clock);
        if (now.Backwards > FramesOfCatch) Note("face stays behind the chest", angle, now.State, man, clock);
    }

    void WatchSleeves(PlayerAI man, ref Seen now, in Seen was, Figure figure, Clock clock) {
        Quaternion Sleeve(int elbow) {
            int arm = figure.Skeleton.Joints[elbow].Parent;
            // The model of the body has its arms half raised.
            var rest = figure.Skeleton.Joints[arm].Turn(new(0, 0, 45));
            return Quaternion.Slerp(rest, Quaternion.Inverse(figure.Bones[chest].Turn) * figure.Bones[arm].Turn, 0.5f);
        }
        static float Angle(Quaternion a, Quaternion b) =>
            float.RadiansToDegrees(2 * MathF.Acos(Math.Clamp(MathF.Abs(Quaternion.Dot(a, b)), 0, 1)));

        now.RightSleeve = Sleeve(rightElbow);
        now.LeftSleeve = Sleeve(leftElbow);
        if (was.RightSleeve == default) return;
        float turns = MathF.Max(Angle(now.RightSleeve, was.RightSleeve), Angle(now.LeftSleeve, was.LeftSleeve));
        if (turns > MostSleeveTurn) Note("sleeve twists", turns, now.State, man, clock);
    }

    void WatchTurn(PlayerAI man, ref Seen now, in Seen was, Vector3 chest, Clock clock) {
        bool lies = MathF.Max(now.Hips.Y, chest.Y) < Lying - 0.05f;
        now.Lies = lies ? (chest - now.Hips) with { Y = 0 } : default;
        if (now.Lies == default || was.Lies == default) return;
        float angle = MathF.Atan2(now.Lies.X, now.Lies.Z) - MathF.Atan2(was.Lies.X, was.Lies.Z);
        float turns = MathF.Abs(float.RadiansToDegrees(MathF.IEEERemainder(angle, 2 * MathF.PI)))
            / (float)World.FrameSeconds;
        if (turns > MostTurnLying) Note("spins on the grass", turns, now.State, man, clock);
    }

    static float SlideOf(Vector3 before, Vector3 now) =>
        before.Y > StandingFootHeight || now.Y > StandingFootHeight ? 0 : ((now - before) with { Y = 0 }).Length();

    void Note(string what, float much, string state, PlayerAI man, Clock clock) {
        string key = $"{what}: {state}";
        string where = $"{number} at {clock.GameTime - snap:0.00} {Tracer.Name(man)}";
        var now = faults.GetValueOrDefault(key);
        faults[key] = new(key, MathF.Max(now.Worst, much), now.Count + 1, much > now.Worst ? where : now.Where);
    }
}
