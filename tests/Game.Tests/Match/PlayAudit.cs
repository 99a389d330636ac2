using System.Numerics;
using OrvoFootball.Engine;

namespace OrvoFootball;

/// <summary>
/// Looks at a match in each fixed step, at each snap and at each whistle, and notes what cannot be: men who jump, a ball with two holders,
/// a play that ends twice. Tests and the balance runs put it into a scene.
/// </summary>
public sealed class PlayAudit : Component {
    /// <summary>The widest way of a man in a step, and how near the two of a block must be.</summary>
    const float longestStep = 0.5f, blockReach = 1.5f;

    readonly Vector3[] before = new Vector3[22];
    readonly HashSet<string> kinds = [];
    bool isKnown, wasActive;
    int strayBall, ends;

    /// <summary>Each kind once a play.</summary>
    public List<string> Faults { get; } = [];
    public int Plays { get; private set; }

    /// <summary>After everybody else's step.</summary>
    protected override int Order => 1000;

    protected override void FixedStep() {
        var (men, play, ball) = (PlayersManager.instance, PlayManager.instance, BallManager.instance);
        if (play.playActive && !wasActive) Snapped();
        for (int i = 0; i < 22; i++) Look(i < 11 ? men.curUserScriptRef[i] : men.curCompScriptRef[i - 11], i, play);
        isKnown = true;
        if (play.playActive) LookAtBall(men, ball);
        if (!play.playActive && wasActive) ends++;
        if (ends > 1) Note("The play ended twice");
        wasActive = play.playActive;
    }

    void Snapped() {
        kinds.Clear();
        (ends, strayBall) = (0, 0);
        Plays++;
        var (match, play) = (MatchManager.instance, PlayManager.instance);
        if (match.down is < 1 or > 4) Note($"Snap on down {match.down}");
        if (match.ballOn is <= FieldManager.SOUTH_GOAL_LINE or >= FieldManager.NORTH_GOAL_LINE) Note($"Snap at {match.ballOn}, outside the field");
        if (MathF.Abs(match.ballHashPosition) > FieldManager.POSITIVE_HASH_XPOS + 0.01f) Note($"Snap at {match.ballHashPosition}, outside the hash marks");
        if (match.turnover) Note("The turnover of the play before stands at the snap");
        if (match.fumbleOccured) Note("The fumble of the play before stands at the snap");
        foreach (var side in new[] { PlayersManager.instance.curUserScriptRef, PlayersManager.instance.curCompScriptRef }) {
            if (side.Select(man => man.indexOnTeam).Distinct().Count() != 11) Note("A man stands twice in a line-up");
            foreach (var man in side) if (man.isTackling || man.isTackled || man.isEngagedInBlock)
                Note($"{Name(man)} is still busy with the play before at the snap");
        }
        if (play.playType is not PlayType.Kickoff && PlayerAI.numberOfPlayersSet < 11) Note($"Snap with {PlayerAI.numberOfPlayersSet} men set");
    }

    void Look(PlayerAI man, int number, PlayManager play) {
        var at = man.trans.Position;
        if (!float.IsFinite(at.X + at.Y + at.Z)) { Note($"{Name(man)} is nowhere"); return; }
        if (play.playActive) {
            if (MathF.Abs(at.Y) > 0.001f) Note($"{Name(man)} is {at.Y:0.00} above the grass");
            if (MathF.Abs(at.X) > 20 || at.Z is < -12 or > 60) Note($"{Name(man)} has left the stadium at {at.X:0.0}, {at.Z:0.0}");
            if (isKnown && wasActive && Vector3.Distance(at, before[number]) > longestStep)
                Note($"{Name(man)} jumps {Vector3.Distance(at, before[number]):0.0} units in {man.anim.State}");
            if (man.isEngagedInBlock) {
                if (man.inBlockWith is not { } other) Note($"{Name(man)} blocks nobody");
                else if (other.inBlockWith != man) Note($"{Name(man)} blocks {Name(other)}, who does not know of it");
                else if (Vector3.Distance(at, other.trans.Position) > blockReach)
                    Note($"{Name(man)} blocks {Name(other)} over {Vector3.Distance(at, other.trans.Position):0.0} units");
            }
        }
        before[number] = at;
    }

    void LookAtBall(PlayersManager men, BallManager ball) {
        var at = ball.GetPosition();
        if (!float.IsFinite(at.X + at.Y + at.Z)) { Note("The ball is nowhere"); return; }
        // A change of hands takes a frame or two until all have heard of it.
        bool isHeld = ball.ballState == BallState.PlayersHands, hasHolder = men.ballHolderScript is not null;
        strayBall = isHeld == hasHolder ? 0 : strayBall + 1;
        if (strayBall == 10) Note($"The ball is {ball.ballState} and {(hasHolder ? Name(men.ballHolderScript!) : "nobody")} holds it");
        if (isHeld && hasHolder && Vector3.Distance(at with { Y = 0 }, men.ballHolderScript!.trans.Position) > 1)
            Note($"The ball is far from {Name(men.ballHolderScript!)}, who holds it");
    }

    /// <summary>For a play that did not begin.</summary>
    public string WhyNoSnap() {
        var (match, play) = (MatchManager.instance, PlayManager.instance);
        var late = Game.OffensivePlayers.Concat(Game.DefensivePlayers).Where(man => !man.reachedGoal).Select(man => $"{Name(man)} in {man.anim.State}").Take(4);
        return $"allowed {match.allowSnap}, men set {PlayerAI.numberOfPlayersSet}, ball {BallManager.instance.ballState}, over {play.playOver}, quarterback "
            + $"{Game.OffensiveQB.anim.State}, on their way: {string.Join(", ", late)}";
    }

    static string Name(PlayerAI man) => $"{(man.onOffense ? "offence" : "defence")} {man.indexInFormation} {man.formationPosition}";

    void Note(string fault) {
        if (kinds.Add(new string([.. fault.Where(c => !char.IsDigit(c))]))) Faults.Add(fault);
    }
}
