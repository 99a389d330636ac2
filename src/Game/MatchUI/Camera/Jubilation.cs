namespace OrvoFootball;

/// <summary>
/// The scene after a touchdown or a victory. In the match, everybody is soon on his way to the next play; on the
/// screen, teammates come running to the scorer, and beaten opponents stand behind them. The scene has bodies of its
/// own, so that it never affects the rules.
/// </summary>
public sealed class Jubilation {
    /// <summary>Somebody in the scene: the man he looks like, and what he does.</summary>
    sealed class Actor {
        public required Animator Body;
        public required PlayerAI Man;
        public required Vector3 Goal;
        /// <summary>Gestures that the man makes in turn where he stops, and the seconds until the next one.</summary>
        public required int[] Gestures;
        public float RestSeconds;
        public int GesturesDone;
    }

    // Positions relative to the scorer, in units: to the side, and away from the camera.
    static readonly (Vector2 From, Vector2 To)[] matePlaces = [
        (new(-2.6f, -1.7f), new(-0.95f, 0.1f)),
        (new(2.9f, -1.3f), new(0.95f, 0.2f)),
        (new(-3.9f, 0.6f), new(-1.75f, 0.75f)),
        (new(4.2f, -0.2f), new(1.9f, 0.6f)),
    ];
    static readonly Vector2[] opponentPlaces = [new(-3.2f, 1.6f), new(3.5f, 1.9f)];
    /// <summary>Animation numbers of the gestures, a list for each man.</summary>
    static readonly int[][] joyGestures = [[22, 27, 23], [23, 28, 24], [29, 33, 22], [23, 34, 27], [28, 29, 23]];
    static readonly int[][] sorrowGestures = [[16, 20, 18], [19, 17, 21]];

    readonly Actor[] actors = new Actor[1 + matePlaces.Length + opponentPlaces.Length];

    /// <summary>The scorer's body in this scene.</summary>
    public Node Scorer => actors[0].Body.Root;

    /// <summary>The direction from the camera past the scorer to the posts.</summary>
    public Vector3 Ahead { get; private set; }
    public bool IsHome => actors[0].Man.Side.IsHome;

    /// <summary>The body that shows this man in the scene; null if he isn't in it, and must not be drawn.</summary>
    public Animator? BodyOf(PlayerAI man) => Array.Find(actors, actor => actor.Man == man)?.Body;

    /// <param name="end">The end zone in which the scene takes place: 1 is north, -1 south.</param>
    public Jubilation(PlayerAI scorer, int end) {
        var spot = SpotOf(scorer, end);
        Ahead = TowardPosts(spot, end);
        var across = Vector3.Cross(Vector3.UnitY, Ahead);
        AddActor(0, scorer, spot, spot, heading: 180, joyGestures[0]);

        var mates = Nearest(scorer.Side.Men.Where(man => man != scorer));
        for (int i = 0; i < matePlaces.Length; i++) {
            var (from, to) = matePlaces[i];
            AddActor(1 + i, mates[i], At(from), At(to), heading: 0, joyGestures[1 + i]);
        }

        var opponents = Nearest(scorer.Side.Opponent.Men);
        for (int i = 0; i < opponentPlaces.Length; i++) {
            var place = At(opponentPlaces[i]);
            AddActor(1 + matePlaces.Length + i, opponents[i], place, place, heading: 150 + 60 * i, sorrowGestures[i]);
        }

        PlayerAI[] Nearest(IEnumerable<PlayerAI> side) =>
            [.. side.OrderBy(man => Vector3.DistanceSquared(man.trans.Position, scorer.trans.Position))];
        Vector3 At(Vector2 beside) => spot + beside.X * across + beside.Y * Ahead;
    }

    /// <summary>
    /// Looks toward the posts, but never so far to the side that the seats along the sideline come into view.
    /// </summary>
    static Vector3 TowardPosts(Vector3 spot, int end) {
        const float mostSidewaysSlope = 0.6f;
        float line = end > 0 ? FieldManager.NORTH_BACK_OF_ENDZONE : FieldManager.SOUTH_BACK_OF_ENDZONE;
        float slope = -spot.X / MathF.Abs(line - spot.Z);
        return Vector3.Normalize(new(Math.Clamp(slope, -mostSidewaysSlope, mostSidewaysSlope), 0, end));
    }

    /// <summary>The scorer's place: in the end zone in front of the posts, with room for those who join him.</summary>
    static Vector3 SpotOf(PlayerAI scorer, int end) {
        const float mostX = FieldManager.OUT_OF_BOUNDS - 4;
        const float leastDepth = 0.9f;
        const float mostDepth = 2.6f;
        float line = end > 0 ? FieldManager.NORTH_GOAL_LINE : FieldManager.SOUTH_GOAL_LINE;
        var place = scorer.trans.Position;
        float depth = Math.Clamp((place.Z - line) * end, leastDepth, mostDepth);
        return new(Math.Clamp(place.X, -mostX, mostX), 0, line + depth * end);
    }

    /// <param name="heading">Direction in which a man faces if he stands still, in degrees from the camera's.</param>
    void AddActor(int number, PlayerAI man, Vector3 from, Vector3 to, float heading, int[] gestures) {
        var root = new Node { Parent = PlayersManager.instance.Node };
        root.JumpTo(from);
        var way = to - from;
        float yaw = way == default
            ? float.DegreesToRadians(heading) + MathF.Atan2(Ahead.X, Ahead.Z)
            : MathF.Atan2(way.X, way.Z);
        root.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, yaw);
        var body = new Animator(root, World.Current.Motions, "player") { Height = man.anim.Height };
        body.SetFloat(HashIDs.self.speedFloat, way == default ? 0 : 2);
        actors[number] = new() {
            Body = body,
            Man = man,
            Goal = to,
            Gestures = gestures,
            RestSeconds = 0.25f * (number % 3)
        };
    }

    bool IsMate(Actor actor) => actor != actors[0] && Array.IndexOf(actors, actor) <= matePlaces.Length;

    /// <summary>
    /// Lets the men run, turn and make their gestures. Called in each step while the scene is on the screen.
    /// </summary>
    public void GoOn(float seconds) {
        const float arrivalDistance = 0.35f, turnSpeed = 5;
        var ids = HashIDs.self;
        foreach (var actor in actors) {
            var body = actor.Body;
            var root = actor.Body.Root;
            var way = actor.Goal - root.Position;
            bool runs = body.GetFloat(ids.speedFloat) > 0;
            if (runs && way.Length() < arrivalDistance) body.SetFloat(ids.speedFloat, 0);
            if (runs || !body.IsIn(ids.idleState)) continue;

            // A teammate who has arrived turns to the scorer.
            if (actor.GesturesDone == 0 && IsMate(actor)) {
                var toScorer = Scorer.Position - root.Position;
                var wanted = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(toScorer.X, toScorer.Z));
                root.Rotation = Quaternion.Slerp(root.Rotation, wanted, turnSpeed * seconds);
            }

            if ((actor.RestSeconds -= seconds) > 0) continue;
            body.SetInteger(ids.celebrationTypeInt, actor.Gestures[actor.GesturesDone++ % actor.Gestures.Length]);
            actor.RestSeconds = 0.2f;
        }
    }

    public void End() {
        foreach (var actor in actors) actor.Body.Root.Destroy();
    }
}
