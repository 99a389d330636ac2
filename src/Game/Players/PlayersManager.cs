namespace OrvoFootball;

/// <summary>
/// Owns the 22 men on the field, and knows who has the ball, who is thrown to and whom the users steer. Each topic has
/// its own file.
/// </summary>
public sealed partial class PlayersManager : Component {
    public static PlayersManager instance {
        get => Door<PlayersManager>.Value;
        private set => Door<PlayersManager>.Value = value;
    }

    /// <summary>The two line-ups by slot: the user's, and the computer's or the second user's.</summary>
    public required List<PlayerAI> curUserScriptRef { get => Sides.User.Men; init => Sides.User.Men = value; }
    public required List<PlayerAI> curCompScriptRef { get => Sides.Other.Men; init => Sides.Other.Men = value; }
    public TeamData userTeamData => Sides.User.Team;
    public TeamData compTeamData => Sides.Other.Team;
    /// <summary>The players beside the field; none in a lab.</summary>
    public SidelineManager? homeSideline, awaySideline;
    internal LivePlay live = null!;
    public PlayerAI? tackler { get => live.Tackler; set => live.Tackler = value; }
    /// <summary>Whether the men of both sides hurry to the line.</summary>
    public bool runningToLineOfScrimmage;

    public static MatchManager matchManager => MatchManager.instance;
    public static MatchUIManager matchUIManager => MatchUIManager.instance;
    public static PlayManager playManager => PlayManager.instance;
    public static BallManager ballManager => BallManager.instance;

    protected override void Created() {
        instance = this;
        // Fills the table of catches now, so that a missing one is found at the start and not in a play.
        System.Runtime.CompilerServices.RuntimeHelpers.RunClassConstructor(typeof(CatchTable).TypeHandle);
        live = LivePlay.Current;
        PlayerAI.ResetShared();
    }

    protected override void Started() {
        if (PersistentData.inLabScene) return;
        CreateTeamPlayers(isUserTeam: true);
        CreateTeamPlayers(isUserTeam: false);
        SetPlayersForPregame();
        SetAfterPlayActionsForAllPlayers();
    }

    public void SetAfterPlayActionsForAllPlayers() => ForAll(man => man.SetAfterPlayActions());
    public void ClearCelebrationsForAllPlayers() => ForAll(man => man.ResetCelebration());
    public void PutAllPlayersInPlayStartPosition() => ForAll(man => {
        man.SetPosition(man.playStartPosition);
        man.PutPlayerInPlayStartPosition();
    }, userFirst: true);
    public void FinishPlayForAllPlayers() => ForAll(man => man.FinishPlay());
    public void HideAllPlayers() => ForAll(man => man.Node.IsActive = false);
    public void ShowAllPlayers() => ForAll(man => man.Node.IsActive = true);
    public void SetVolume(float vol) => ForAll(man => man.SetVolume(vol));
    public void ResetAllPlayerIKTargets() => ForAll(man => man.ResetIK());

    public void ResetCatchAnimations() => ForAll(man => {
        man.anim.SetInteger(PlayerAI.hash.catchAnimationInt, 0);
        man.allowRotation = true;
    });

    public void EnableCollidersForAllPlayers() {
        if (!PersistentData.inLabScene) ForAll(man => man.EnableMainCollider());
    }

    /// <summary>Puts all men into the huddle at once.</summary>
    public void PutAllPlayersInHuddle() {
        ClearCelebrationsForAllPlayers();
        var hash = PlayerAI.hash;
        ForAll(man => {
            man.SetPosition(man.GetHuddlePosition());
            man.anim.SetInteger(hash.playOverBool, 1);
            man.anim.SetInteger(hash.atPlayPositionBool, 0);
            man.anim.SetInteger(hash.forceIdleBool, 1);
            man.reachedGoal = true;
        }, userFirst: true);
    }

    public void ResetAllIgnoreCollisions() => World.Current.Bodies.IgnoreNone();

    public void DisableAllReceiverPivoting() {
        foreach (var man in PlayerAI.Receivers) man.SetAllowPivot(false);
    }

    public void ResetSpeedModifier(List<PlayerAI> players) => players.ForEach(man => man.ResetSpeedModifier());
    public void NotifyPlayersOfHandoff(List<PlayerAI> players) => players.ForEach(man => man.NotifyDefenderOfHandoff());
    public void EnableAllBlockers(List<PlayerAI> players) => players.ForEach(man => {
        // In pass protection he could not turn. Now he has to, so that he can run with the others.
        if (man.offensiveAssignment == OffensiveAssignment.PassBlock) man.allowRotation = true;
        // He forgets the rusher he had at the snap, and blocks for the man with the ball.
        man.initialBlockTarget = null;
        man.lookForBlockers = true;
        man.offensiveAssignment = OffensiveAssignment.BlockNearBallHolder;
    });
    public void DisableAllBlockers(List<PlayerAI> players) => players.ForEach(man => {
        man.lookForBlockers = false;
        man.offensiveAssignment = OffensiveAssignment.PassRoute;
    });

    /// <summary>Number of opponents within <paramref name="threshold"/> units who are not in a block.</summary>
    public static int GetNumberOfNearbyOpposingPlayers(PlayerAI playerScript, float threshold) {
        int near = 0;
        var place = playerScript.GetPosition_XZ();
        foreach (var man in playerScript.onOffense ? Game.DefensivePlayers : Game.OffensivePlayers)
            if (!man.isEngagedInBlock && Vector2.DistanceSquared(place, man.GetPosition_XZ()) < threshold * threshold)
                near++;
        return near;
    }

    /// <summary>Tells the commentary if the defense sends more than five men.</summary>
    public void CheckForBlitzers() {
        int blitzers = 0;
        foreach (var man in Game.DefensivePlayers) if (man.defensiveAssignment == DefensiveAssignment.Blitz) blitzers++;
        if (blitzers > 5 && AudioManager.self is { } audio) audio.commentary.defenseBlitzed = true;
    }

    readonly List<PlayerAI> menOnGround = [];
    long groundSearchStep = -1;

    /// <summary>
    /// The men who are on the ground or going down. Their clips move on only after all men have acted, so one search
    /// serves a whole step.
    /// </summary>
    internal List<PlayerAI> FindMenOnGround() {
        if (groundSearchStep == World.Current.Clock.Steps) return menOnGround;
        groundSearchStep = World.Current.Clock.Steps;
        menOnGround.Clear();
        foreach (var side in Sides.All) foreach (var man in side.Men) if (man.IsDownOrFalling()) menOnGround.Add(man);
        return menOnGround;
    }

    /// <summary>Does something with all men, slot by slot, a man of each side in turn.</summary>
    internal void ForAll(Action<PlayerAI> act, bool userFirst = false) {
        var (first, second) = userFirst ? (curUserScriptRef, curCompScriptRef) : (curCompScriptRef, curUserScriptRef);
        for (int i = 0; i < Math.Max(first.Count, second.Count); i++) {
            if (i < first.Count) act(first[i]);
            if (i < second.Count) act(second[i]);
        }
    }
}
