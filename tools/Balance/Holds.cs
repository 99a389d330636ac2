namespace OrvoFootball.Tools.Balance;

/// <summary>
/// How men in a block look in each frame, compared with men who run free: whether standing feet slide, how abruptly
/// feet, heads and hands change direction, and whether hands lie on the other man's chest and stay there.
/// </summary>
sealed class Holds {
    const float Meter = FieldManager.ONE_YARD / 0.9144f, GrassHeight = 0.015f, Seconds = (float)World.FrameSeconds;
    /// <summary>Places in <see cref="joints"/>.</summary>
    const int Hips = 0, Head = 1, RightHand = 2, LeftHand = 3, RightFoot = 4, LeftFoot = 5;
    /// <summary>
    /// Frames at the start of a block that are measured apart from the rest. After a block, twice as many are.
    /// </summary>
    const int EdgeFrames = 20;
    static readonly Vector3[] sole = [new(0, -0.04f, -0.035f), new(0, -0.04f, 0.075f)];

    /// <summary>One man in one frame.</summary>
    /// <param name="Slide">Speed of a standing foot, and <paramref name="Grip"/> of a hand on the other man's chest, in
    /// meters a second.</param>
    /// <param name="Foot">Acceleration of a foot, in meters a second squared. Head and Hand are alike.</param>
    /// <param name="Reach">Distance from the hands to the other man's chest, in meters.</param>
    /// <param name="Stands">Whether one of his feet is on the grass.</param>
    readonly record struct Sample(string Who, float Speed, float Slide, float Foot, float Head, float Hand, float Reach,
        float Grip, bool Stands);

    struct Seen {
        /// <summary>Places of his joints, and their ways since the frame before.</summary>
        public Vector3[] Places, Ways;
        public Vector3[] Soles;
        /// <summary>Places of his hands on the other man's chest.</summary>
        public Vector3[] Grips;
        public string Who;
        public int Since;
    }

    readonly List<Sample> samples = [];
    readonly Dictionary<PlayerAI, Seen> seen = [];
    readonly int[] joints;
    readonly int chest;

    Holds() {
        var body = World.Current.Motions.Skeleton;
        joints = [0, body.Find("Head"), body.Find("HandR"), body.Find("HandL"), body.Find("FootR"), body.Find("FootL")];
        chest = body.Find("Chest");
    }

    public static void Report(int count, int seed, Kind? only) {
        var all = ManyGames.Run(Enumerable.Range(0, count), number => Watch(new(seed, number, only)))
            .SelectMany(samples => samples)
            .ToList();
        Console.WriteLine($"{"",-26}seconds   speed at most | standing feet slide   none stands | "
            + "foot, m/s²   head   hand | hand off chest   slides on it");
        foreach (var group in all.GroupBy(sample => sample.Who).OrderBy(group => group.Key)) {
            var men = group.ToList();
            float Mean(Func<Sample, float> of) => men.Select(of).Where(float.IsFinite).DefaultIfEmpty().Average();
            float Most(Func<Sample, float> of) => men.Select(of).Order().ElementAt((int)(men.Count * 0.98f));
            Console.WriteLine($"{group.Key,-26}{men.Count * Seconds,7:0}"
                + $"{Mean(m => m.Speed),8:0.00}{Most(m => m.Speed),7:0.0} |"
                + $"{100 * Mean(m => m.Slide),11:0.0} cm/s{100 * Mean(m => m.Stands ? 0 : 1),12:0.0} % |"
                + $"{Most(m => m.Foot),11:0}{Most(m => m.Head),7:0}{Most(m => m.Hand),7:0} |"
                + $"{100 * Mean(m => m.Reach),12:0.0} cm{100 * Mean(m => m.Grip),10:0.0} cm/s");
        }
    }

    static List<Sample> Watch(Situation situation) {
        using var game = Scenes.Headless(situation.Seed);
        situation.Begin(game);
        if (!game.RunUntil(() => PlayManager.instance.playActive, 40)) return [];
        var holds = new Holds();
        for (double over = 0; over < 2.5;) {
            double before = game.Clock.GameTime;
            game.Frame();
            if (game.Clock.GameTime > before) {
                foreach (var man in Game.OffensivePlayers.Concat(Game.DefensivePlayers)) holds.Look(man, game.Clock);
            }
            if (!Game.IsPlayActive) over += World.FrameSeconds;
        }
        return holds.samples;
    }

    static string Group(PlayerAI man, in Seen was) {
        if (man.isEngagedInBlock && Game.IsPlayActive) {
            string play = Game.IsPass ? "pass" : "run";
            if (Game.IsTurnover || !Game.IsRunOrPass) play = "kick";
            return $"{play}, {(man.onOffense != Game.IsTurnover ? "blocks" : "is blocked")}";
        }
        bool wasBlocking = was.Who?.Contains("block") ?? false;
        bool wasLettingGo = was.Who == "lets go" && was.Since < EdgeFrames * 2;
        if (wasBlocking || wasLettingGo) return "lets go";
        if (!Game.IsPlayActive) return "";
        bool blocksForPass = man.offensiveAssignment
            is OffensiveAssignment.PassBlock or OffensiveAssignment.PassBlockIdle;
        if (man.onOffense && blocksForPass) return "awaits his man";
        return man.anim.State == "Locomotion" ? "runs free" : "";
    }

    void Look(PlayerAI man, Clock clock) {
        var figure = man.anim.Figure();
        var (place, turn) = man.trans.Drawn(clock);
        Vector3 In(Figure figure, int joint, Vector3 at, PlayerAI of) {
            var (place, turn) = of.trans.Drawn(clock);
            return place + Vector3.Transform(figure.Bones[joint].At(at) * of.anim.Height, turn);
        }
        var now = new Seen {
            Places = [.. joints.Select(joint => place
                + Vector3.Transform(figure.Bones[joint].Position * man.anim.Height, turn))],
            Soles = [.. sole.SelectMany(at => new[] {
                In(figure, joints[RightFoot], at, man),
                In(figure, joints[LeftFoot], at, man)
            })],
            Grips = [new(float.NaN), new(float.NaN)],
        };
        bool isKnown = seen.TryGetValue(man, out var was);
        now.Who = Group(man, was);
        now.Since = now.Who == was.Who ? was.Since + 1 : 0;
        if (man.isEngagedInBlock && man.inBlockWith is { } other) {
            var his = other.anim.Figure();
            var (there, itsTurn) = other.trans.Drawn(clock);
            for (int i = 0; i < 2; i++) {
                var palm = In(figure, joints[RightHand + i], new(0, -0.05f, 0), man);
                var bone = his.Bones[chest];
                var onFigure = Vector3.Transform(palm - there, Quaternion.Inverse(itsTurn)) / other.anim.Height;
                now.Grips[i] = Vector3.Transform(onFigure - bone.Position, Quaternion.Inverse(bone.Turn));
            }
        }
        now.Ways = isKnown ? [.. now.Places.Select((place, i) => place - was.Places[i])] : new Vector3[joints.Length];
        if (isKnown && was.Ways[Hips] != default && now.Who != "" && now.Ways[Hips].Length() < 0.4f) Note(now, was);
        seen[man] = now;
    }

    void Note(in Seen now, in Seen was) {
        var ways = now.Ways;
        var before = was.Ways;
        float Change(int i) => (ways[i] - before[i]).Length() / (Seconds * Seconds * Meter);

        float slide = float.NaN;
        for (int foot = 0; foot < 2; foot++) {
            // A foot that rolls or turns stands on one end of its sole.
            float moved = float.NaN;
            for (int end = foot; end < 4; end += 2) {
                bool stands = now.Soles[end].Y < GrassHeight && was.Soles[end].Y < GrassHeight;
                if (stands) moved = float.MinNumber(moved, ((now.Soles[end] - was.Soles[end]) with { Y = 0 }).Length());
            }
            if (float.IsNaN(moved)) continue;
            moved /= Seconds * Meter;
            slide = float.MaxNumber(slide, moved);
        }

        // The front of a chest is close to a ball around this point.
        var middle = new Vector3(0, 0.06f, 0);
        float reach = (MathF.Abs(Vector3.Distance(now.Grips[0], middle) - 0.1f)
            + MathF.Abs(Vector3.Distance(now.Grips[1], middle) - 0.1f)) / 2 / Meter;
        float grip = (Vector3.Distance(now.Grips[0], was.Grips[0]) + Vector3.Distance(now.Grips[1], was.Grips[1])) / 2
            / (Seconds * Meter);
        samples.Add(new(
            Who: now.Since < EdgeFrames && now.Who.Contains("block") ? "meets" : now.Who,
            Speed: (ways[Hips] with { Y = 0 }).Length() / (Seconds * Meter),
            Slide: slide,
            Foot: MathF.Max(Change(RightFoot), Change(LeftFoot)),
            Head: Change(Head),
            Hand: MathF.Max(Change(RightHand), Change(LeftHand)),
            Reach: reach,
            Grip: grip,
            Stands: !float.IsNaN(slide)));
    }
}
