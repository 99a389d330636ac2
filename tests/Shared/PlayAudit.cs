namespace OrvoFootball;

/// <summary>
/// Watches a match in each step, at each snap and at each whistle, and notes what can't be: men who jump, a ball with
/// two holders, a play that ends twice, points that nobody scored. Tests and balance runs add it to a scene.
/// </summary>
public sealed partial class PlayAudit : Component {
    /// <summary>Most units that a man can move in one step, and most units between two men in a block.</summary>
    const float LongestStep = 0.5f, BlockReach = 1.5f;

    readonly Vector3[] placesBefore = new Vector3[22];
    readonly int[] stepsAstray = new int[22];
    readonly HashSet<string> notedKinds = [];
    bool knowsPlaces, wasActive, hadTurnover;
    int stepsDisputed, ends, turnovers, helpBefore, idleSteps;
    (int Quarter, int Left) clock;

    /// <summary>Each kind of fault is noted once per play.</summary>
    public List<string> Faults { get; } = [];
    public int Plays { get; private set; }
    /// <summary>Checksum of all men's positions at all snaps, to compare two matches to the last digit.</summary>
    public int Checksum { get; private set; }

    /// <summary>Runs after everything that moves.</summary>
    protected override int Order => 1000;

    protected override void FixedStep() {
        var men = PlayersManager.instance;
        var play = PlayManager.instance;
        var ball = BallManager.instance;
        if (play.playActive && !wasActive) LookAtSnap();
        for (int i = 0; i < 22; i++)
            LookAtMan(i < 11 ? men.curUserScriptRef[i] : men.curCompScriptRef[i - 11], i, play);
        knowsPlaces = true;
        LookAtClock();
        if (play.playActive) {
            LookAtBall(men, ball);
            LookAtTackles(men);
            LookAtCarrier(men);
            bool isTurnover = MatchManager.instance.turnover;
            if (isTurnover != hadTurnover && ++turnovers > 1) Note("The ball changed sides twice");
            hadTurnover = isTurnover;
        }
        LookForEnd();
        wasActive = play.playActive;
        LookAtResult();
    }

    /// <summary>
    /// Checks the play between two steps, too: it may end there, or a penalty be answered. If the match is paused right
    /// then, the play is settled before the next step.
    /// </summary>
    protected override void Frame() {
        LookForEnd();
        LookAtResult();
    }

    void LookForEnd() {
        if (PlayManager.instance.playActive || !wasActive) return;
        if (++ends > 1) Note("The play ended twice");
        RecordEnd();
        wasActive = false;
    }

    /// <summary>The clock only runs down, until a new quarter or another overtime starts.</summary>
    void LookAtClock() {
        int quarter = TimeManager.GetQuarter();
        int left = TimeManager.GetTotalSecondsRemaining();
        if (left < 0) Note($"The clock shows {left} seconds");
        if (quarter == clock.Quarter && left > clock.Left && clock.Left > 0 && quarter != 5)
            Note($"The clock runs backwards, from {clock.Left} to {left}");
        clock = (quarter, left);
    }

    void LookAtTackles(PlayersManager men) {
        if (men.ballHolderScript is not { isTackled: true } carrier) return;
        int tacklers = 0;
        foreach (var man in carrier.onUserTeam ? men.curCompScriptRef : men.curUserScriptRef)
            if (man is { isTackling: true, stepsToTacklePosition: > 1 }) tacklers++;
        if (tacklers > 1) Note($"{tacklers} men tackle {Name(carrier)}");
    }

    /// <summary>A man with the ball must run, unless he is the passer, a kicker or controlled by a user.</summary>
    void LookAtCarrier(PlayersManager men) {
        const int mostIdleSteps = 60;
        const float standingSpeed = 0.5f;
        bool stands = men.ballHolderScript is { isTackled: false, isOnGround: false } man
            && (Game.IsTurnover || Game.IsRunOrPass && !man.IsQB())
            && man.anim.GetInteger(PlayerAI.hash.controlledByUser) == 0
            && man.capCollider.Velocity.LengthSquared() < standingSpeed * standingSpeed;
        idleSteps = stands ? idleSteps + 1 : 0;
        if (idleSteps == mostIdleSteps)
            Note($"{Name(men.ballHolderScript!)} stands about with the ball in {men.ballHolderScript!.anim.State}");
    }

    void LookAtSnap() {
        notedKinds.Clear();
        ends = 0;
        stepsDisputed = 0;
        turnovers = 0;
        idleSteps = 0;
        hadTurnover = false;
        Plays++;

        var match = MatchManager.instance;
        var play = PlayManager.instance;
        var men = PlayersManager.instance;
        if (match.down is < 1 or > 4) Note($"Snap on down {match.down}");
        if (match.ballOn is <= FieldManager.SOUTH_GOAL_LINE or >= FieldManager.NORTH_GOAL_LINE)
            Note($"Snap at {match.ballOn}, outside the field");
        if (MathF.Abs(match.ballHashPosition) > FieldManager.POSITIVE_HASH_XPOS + 0.01f)
            Note($"Snap at {match.ballHashPosition}, outside the hash marks");
        if (Game.IsRunOrPass && !match.runningPat && !FieldManager.FurtherDownfield(match.firstDown, match.ballOn))
            Note($"The line to gain at {match.firstDown} is not ahead of {match.ballOn}");

        (string, bool)[] left = [
            ("answer to a penalty", PenaltyManager.instance.isPenaltyAccepted),
            ("penalty window", GUIManager.instance.penaltyGUI.IsVisible()),
            ("banner", GUIManager.instance.quarterWindow.IsOpen),
            ("timeout", !TimeoutManager.NoTimoutCalled()),
        ];
        foreach (var (what, stands) in left) {
            if (stands) Note($"The {what} of before stands at the snap");
        }

        foreach (var side in new[] { men.curUserScriptRef, men.curCompScriptRef }) {
            var team = side == men.curUserScriptRef ? men.userTeamData : men.compTeamData;
            if (side.Select(man => man.indexOnTeam).Distinct().Count() != 11) Note("A man stands twice in a line-up");
            foreach (var man in side) {
                if (man.isTackling || man.isTackled || man.isEngagedInBlock)
                    Note($"{Name(man)} is still busy with the play before at the snap");
                if (team.GetPlayer(man.indexOnTeam) is not { } player || player.LastName != man.lastName)
                    Note($"{Name(man)} is not who his roster slot says");
                else if (player.CurrentInjury is not null && HasHealthyMen(team))
                    Note($"{Name(man)} plays although he is hurt");
                int x = BitConverter.SingleToInt32Bits(man.trans.Position.X);
                int z = BitConverter.SingleToInt32Bits(man.trans.Position.Z);
                Checksum = Checksum * 31 + (x ^ z * 17);
            }
        }
        if (play.playType is not PlayType.Kickoff && PlayerAI.numberOfPlayersSet < 11)
            Note($"Snap with {PlayerAI.numberOfPlayersSet} men set");
        BeginResult(match);
    }

    /// <summary>Whether there are so many healthy men that nobody has to play hurt.</summary>
    static bool HasHealthyMen(TeamData team) =>
        team.MainRoster.GetPlayers().Count(player => player is { CurrentInjury: null }) >= 40;

    void LookAtMan(PlayerAI man, int number, PlayManager play) {
        var at = man.trans.Position;
        if (!float.IsFinite(at.X + at.Y + at.Z)) {
            Note($"{Name(man)} is nowhere");
            return;
        }
        if (play.playActive) {
            if (MathF.Abs(at.Y) > 0.001f) Note($"{Name(man)} is {at.Y:0.00} above the grass");
            if (MathF.Abs(at.X) > 20 || at.Z is < -12 or > 60)
                Note($"{Name(man)} has left the stadium at {at.X:0.0}, {at.Z:0.0}");
            float step = Vector3.Distance(at, placesBefore[number]);
            if (knowsPlaces && wasActive && step > LongestStep)
                Note($"{Name(man)} jumps {step:0.0} units in {man.anim.State}");
            LookWhereHeRuns(man, number, at - placesBefore[number]);
            if (man.isEngagedInBlock) LookAtBlock(man);
        }
        placesBefore[number] = at;
    }

    void LookAtBlock(PlayerAI man) {
        if (man.inBlockWith is not { } other) {
            Note($"{Name(man)} blocks nobody");
            return;
        }
        float apart = Vector3.Distance(man.trans.Position, other.trans.Position);
        if (other.inBlockWith != man) Note($"{Name(man)} blocks {Name(other)}, who does not know of it");
        else if (apart > BlockReach) Note($"{Name(man)} blocks {Name(other)} over {apart:0.0} units");
    }

    /// <summary>Only the man with the ball dodges others. Nobody else may run away from his target for long.</summary>
    void LookWhereHeRuns(PlayerAI man, int number, Vector3 step) {
        const int mostStepsAstray = 75;
        const float leastStep = 2 * World.StepSeconds;
        bool isAstray = !man.reachedGoal
            && !man.isEngagedInBlock
            && !man.HasBall()
            && man != PlayersManager.instance.ballHolderScript
            && step.Length() > leastStep
            && Vector3.Dot(step, man.target - man.trans.Position) < 0;
        stepsAstray[number] = isAstray ? stepsAstray[number] + 1 : 0;
        if (stepsAstray[number] == mostStepsAstray)
            Note($"{Name(man)} runs away from where he wants to go in {man.anim.State}");
    }

    void LookAtBall(PlayersManager men, BallManager ball) {
        var at = ball.GetPosition();
        if (!float.IsFinite(at.X + at.Y + at.Z)) {
            Note("The ball is nowhere");
            return;
        }
        // When the ball changes hands, the ball and the men may name different holders for a few steps.
        bool isHeld = ball.ballState == BallState.PlayersHands;
        bool hasHolder = men.ballHolderScript is not null;
        stepsDisputed = isHeld == hasHolder ? 0 : stepsDisputed + 1;
        if (stepsDisputed == 10)
            Note($"The ball is {ball.ballState} and {(hasHolder ? Name(men.ballHolderScript!) : "nobody")} holds it");
        if (isHeld && hasHolder && Vector3.Distance(at with { Y = 0 }, men.ballHolderScript!.trans.Position) > 1)
            Note($"The ball is far from {Name(men.ballHolderScript!)}, who holds it");
    }

    /// <summary>The current state of everything that can delay the snap.</summary>
    public string WhyNoSnap() {
        var match = MatchManager.instance;
        var play = PlayManager.instance;
        var late = Game.OffensivePlayers.Concat(Game.DefensivePlayers)
            .Where(man => !man.reachedGoal)
            .Select(man => $"{Name(man)} in {man.anim.State}")
            .Take(4);
        return $"allowed {match.allowSnap}, men set {PlayerAI.numberOfPlayersSet}, "
            + $"ball {BallManager.instance.ballState}, over {play.playOver}, "
            + $"quarterback {Game.OffensiveQB.anim.State}, on their way: {string.Join(", ", late)}";
    }

    static string Name(PlayerAI man) =>
        $"{(man.onOffense ? "offense" : "defense")} {man.indexInFormation} {man.formationPosition}";

    void Note(string fault) {
        if (notedKinds.Add(new string([.. fault.Where(c => !char.IsDigit(c))]))) Faults.Add(fault);
    }
}
