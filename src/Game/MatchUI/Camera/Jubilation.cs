namespace OrvoFootball;

/// <summary>
/// The picture after a touchdown, and after a victory. In the match everybody is soon on his way to the next play; on the screen the scorer's teammates come
/// running to him, and those whom he has beaten stand behind them. It is played by bodies of their own: the rules never feel it.
/// </summary>
public sealed class Jubilation {
    /// <summary>Whom somebody on the field looks like, and what he does.</summary>
    sealed class Actor {
        public required Animator Body;
        public required PlayerAI Man;
        public required Vector3 Goal;
        /// <summary>What he does in turn once he is there, and how long he stands between it.</summary>
        public required int[] Gestures;
        public float Rest;
        public int Done;
    }

    // Units beside the scorer, and beyond him as the camera looks.
    static readonly (Vector2 From, Vector2 To)[] mates = [(new(-2.6f, -1.7f), new(-0.95f, 0.1f)), (new(2.9f, -1.3f), new(0.95f, 0.2f)),
        (new(-3.9f, 0.6f), new(-1.75f, 0.75f)), (new(4.2f, -0.2f), new(1.9f, 0.6f))];
    static readonly Vector2[] beaten = [new(-3.2f, 1.6f), new(3.5f, 1.9f)];
    /// <summary>Numbers of celebrations.</summary>
    static readonly int[][] joys = [[22, 27, 23], [23, 28, 24], [29, 33, 22], [23, 34, 27], [28, 29, 23]], sorrows = [[16, 20, 18], [19, 17, 21]];

    readonly Actor[] actors = new Actor[1 + mates.Length + beaten.Length];

    /// <summary>The scorer, as he is seen.</summary>
    public Node Scorer => actors[0].Body.Root;

    /// <summary>From where one looks at him to the posts.</summary>
    public Vector3 Ahead { get; private set; }
    public bool IsHome => actors[0].Man.onUserTeam == PersistentData.userIsHome;

    /// <summary>Who is seen as whose body; nobody else is in the picture.</summary>
    public Animator? BodyOf(PlayerAI man) => Array.Find(actors, actor => actor.Man == man)?.Body;

    /// <param name="end">Where he has scored: 1 is north.</param>
    public Jubilation(PlayerAI scorer, int end) {
        var men = PlayersManager.instance;
        var (his, others) = scorer.onUserTeam ? (men.curUserScriptRef, men.curCompScriptRef) : (men.curCompScriptRef, men.curUserScriptRef);
        var spot = SpotOf(scorer, end);
        Ahead = TowardsPosts(spot, end);
        var across = Vector3.Cross(Vector3.UnitY, Ahead);
        Place(0, scorer, spot, spot, 180, joys[0]);
        var near = Nearest(his.Where(man => man != scorer));
        for (int i = 0; i < mates.Length; i++) Place(1 + i, near[i], At(mates[i].From), At(mates[i].To), 0, joys[1 + i]);
        near = Nearest(others);
        for (int i = 0; i < beaten.Length; i++) Place(1 + mates.Length + i, near[i], At(beaten[i]), At(beaten[i]), 150 + 60 * i, sorrows[i]);

        PlayerAI[] Nearest(IEnumerable<PlayerAI> side) => [.. side.OrderBy(man => Vector3.DistanceSquared(man.trans.Position, scorer.trans.Position))];
        Vector3 At(Vector2 beside) => spot + beside.X * across + beside.Y * Ahead;
    }

    /// <summary>As far as it can without showing the seats beside the field in place of those behind its end.</summary>
    static Vector3 TowardsPosts(Vector3 spot, int end) {
        const float farthest = 0.6f;
        float line = end > 0 ? FieldManager.NORTH_BACK_OF_ENDZONE : FieldManager.SOUTH_BACK_OF_ENDZONE;
        return Vector3.Normalize(new(Math.Clamp(-spot.X / MathF.Abs(line - spot.Z), -farthest, farthest), 0, end));
    }

    /// <summary>In the end zone, with room for those who come, and before the posts.</summary>
    static Vector3 SpotOf(PlayerAI scorer, int end) {
        const float side = FieldManager.OUT_OF_BOUNDS - 4, first = 0.9f, last = 2.6f;
        float line = end > 0 ? FieldManager.NORTH_GOAL_LINE : FieldManager.SOUTH_GOAL_LINE;
        var place = scorer.trans.Position;
        return new(Math.Clamp(place.X, -side, side), 0, line + Math.Clamp((place.Z - line) * end, first, last) * end);
    }

    /// <param name="heading">In degrees from where the camera looks.</param>
    void Place(int number, PlayerAI man, Vector3 from, Vector3 to, float heading, int[] gestures) {
        var root = new Node { Parent = PlayersManager.instance.Node };
        root.JumpTo(from);
        var way = to - from;
        float yaw = way == default ? float.DegreesToRadians(heading) + MathF.Atan2(Ahead.X, Ahead.Z) : MathF.Atan2(way.X, way.Z);
        root.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, yaw);
        var body = new Animator(root, World.Current.Motions, "player") { Height = man.anim.Height };
        body.SetFloat(HashIDs.self.speedFloat, way == default ? 0 : 2);
        actors[number] = new() { Body = body, Man = man, Goal = to, Gestures = gestures, Rest = 0.25f * (number % 3) };
    }

    /// <summary>In each step in which it is seen.</summary>
    public void GoOn(float seconds) {
        const float there = 0.35f, turn = 5;
        var ids = HashIDs.self;
        foreach (var actor in actors) {
            var (body, root) = (actor.Body, actor.Body.Root);
            var way = actor.Goal - root.Position;
            bool runs = body.GetFloat(ids.speedFloat) > 0;
            if (runs && way.Length() < there) body.SetFloat(ids.speedFloat, 0);
            if (runs || !body.IsIn(ids.idleState)) continue;
            // Who has come turns to him whom he came for.
            if (actor.Done == 0 && actor != actors[0] && Array.IndexOf(actors, actor) <= mates.Length) {
                var to = Scorer.Position - root.Position;
                root.Rotation = Quaternion.Slerp(root.Rotation, Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(to.X, to.Z)), turn * seconds);
            }
            if ((actor.Rest -= seconds) > 0) continue;
            body.SetInteger(ids.celebrationTypeInt, actor.Gestures[actor.Done++ % actor.Gestures.Length]);
            actor.Rest = 0.2f;
        }
    }

    public void End() {
        foreach (var actor in actors) actor.Body.Root.Destroy();
    }
}
