namespace OrvoFootball;

/// <summary>The practice lab for tackles: one runner, one defender.</summary>
public sealed partial class TacklingLabManager : PracticeLab {
    public static TacklingLabManager instance {
        get => Door<TacklingLabManager>.Value;
        private set => Door<TacklingLabManager>.Value = value;
    }

    public PlayerAI runner = null!, defender = null!;
    public bool isRunnerIdle;
    /// <summary>The tackle to practice. With none, it is chosen as in a match.</summary>
    public TackleAnimation forceTackleAnimation;

    /// <summary>Whether the lab's offset and rotation replace the tackle's own.</summary>
    public bool useLabValuesForTackles = true;
    /// <summary>The tackler's place and rotation in a tackle, in yards and degrees, relative to the runner.</summary>
    public Vector2 tacklePositionOffset = new(0.14f, 0.7f);
    public float tackleRotationOffset = 180;

    public int defenderStartX = 3, defenderStartZ = 8;
    /// <summary>Whether the runner is a quarterback in the shotgun.</summary>
    public bool doSackAnimations;
    public bool tackleMadeThisPlay;
    public float runnerPosition_X, runnerPosition_Z, defenderPosition_X, defenderPosition_Z;

    Vector3 redPosition, yellowPosition;

    protected override void Created() {
        instance = this;
        base.Created();
    }

    protected override void Started() {
        base.Started();
        Play.playType = PlayType.Run;
        Play.playTypeSpecific = PlayTypeSpecific.NormalRun;
        Play.savedOffPlay = (PlayDataOff)Plays.self.singleBackPlays_Slot.plays[0];
        Play.savedDefPlay = (PlayDataDef)Plays.self.fourThreePlays.plays[0];
        Match.ballHashPosition = 0;
        // Tackles are practiced without a passer.
        qb.Node.IsActive = false;
        runner = BringOn(Men.curUserScriptRef, Slots.FirstReceiver, number: 22);
        SetSpeedRating(runner, 70);
        runner.awareness = 80;
        // The men of these line-ups are so unequal that he would break every tackle.
        runner.tackleBreaking = 0;
        runner.SetToOffense();
        runnerPosition_Z = FieldManager.ONE_YARD_FORWARD;
        defender = BringOn(Men.curCompScriptRef, slot: 7, number: 32);
        SetSpeedRating(defender, 99);
        defender.coverage = 90;
        defender.savedSpeed = runner.savedSpeed;
        defender.SetToDefense();
        defenderXSlider.Value = defenderStartX;
        defenderZSlider.Value = defenderStartZ;
        runs_Tog.Value = 1;
        SetRunnerAction_Idle();
        ChangeDefenderPosition();
    }

    protected override void HoldMen() {
        Hold(runner);
        Hold(defender);
    }

    public override void StartPlay() {
        int direction = Game.OffensiveFieldDirection;
        runner.SetupOffPlay(Plays.self.rbDiveIn, direction, Position.RB);
        runner.StartPlay();
        if (isRunnerIdle && doSackAnimations)
            runner.anim.SetInteger(PlayerAI.hash.dropbackTypeInt, (int)DropbackType.Shotgun);
        else if (isRunnerIdle) runner.anim.SetInteger(PlayerAI.hash.playOverBool, 1);
        defender.SetupDefPlay(Plays.self.manCoverage, direction, Position.DB);
        defender.coverageOn = runner;
        defender.StartPlay();
        Play.playActive = Play.ballWasThrownOrKicked = true;
        defender.NotifyDefenderOfHandoff();
        Men.SetBallHolder(runner);
        BallManager.instance.SetBallState(BallState.PlayersHands);
        // Men can't tackle earlier in a play.
        Match.playTimer = PlayerAI.FirstTackleStep;
    }

    protected override void RunPlay() {
        var hash = PlayerAI.hash;
        if (!runner.isTackled) {
            float ahead = isRunnerIdle ? 0 : 5 * FieldManager.ONE_YARD_FORWARD;
            runner.SetTarget(runner.trans.Position + new Vector3(0, 0, ahead));
        }
        if (doSackAnimations) runner.anim.SetInteger(hash.hasBallBool, 0);
        runner.MovementManagement();
        if (!tackleMadeThisPlay) defender.RunDefense();
        defender.MovementManagement();
        if (FieldManager.IsObjectOutOfBounds(runner.trans.Position)) ResetPlay();
    }

    public override void ResetPlay() {
        ClearPlay(stepsBeforeStart: 150);
        runnerPosition_Z = doSackAnimations ? -FieldManager.ONE_YARD_FORWARD : FieldManager.ONE_YARD_FORWARD;
        var runnerSpot = new Vector3(runnerPosition_X, 0, Match.ballOn + runnerPosition_Z);
        var defenderSpot = new Vector3(defenderPosition_X, 0, Match.ballOn + defenderPosition_Z);
        PutBack(runner, runnerSpot, doSackAnimations ? Stance.QB_Gun : Stance.RB);
        PutBack(defender, defenderSpot, Stance.LB);
        tackleMadeThisPlay = false;
        redPosition = default;
        yellowPosition = default;
        camera.cameraTarget = runner.Node;
        camera.ForceCameraIntoPosition();
    }

    /// <summary>Called when the defender has hit the runner.</summary>
    public void TackleMade() {
        if (autoReset is not null) return;
        foreach (var man in (PlayerAI[])[runner, defender]) {
            man.reachedGoal = true;
            man.SetTarget(man.trans.Position);
            man.anim.SetFloat(PlayerAI.hash.angleFloat, 0);
            man.anim.SetFloat(PlayerAI.hash.speedFloat, 0);
        }
        tackleMadeThisPlay = true;
        runner.anim.SetInteger(PlayerAI.hash.playOverBool, 0);
        if (pauseOnCollision_Tog.Value > 0) Freeze();
        autoReset = StartRoutine(AutoResetPlay());
    }

    /// <summary>Sets up the next play when both men are on their feet again.</summary>
    IEnumerator<Wait> AutoResetPlay() {
        // The tackle's animations only begin with the next step: until then, both men would count as standing.
        yield return Wait.Seconds(0.5f);
        while (!AreBothStanding()) yield return Wait.GameFrame;
        autoReset = null;
        ResetPlay();

        bool AreBothStanding() =>
            (runner.IsInIdle() || runner.IsInLocomotion() || runner.IsInQBIdle())
            && (defender.IsInIdle() || defender.IsInLocomotion());
    }

    /// <summary>Freezes the practice, so that the user can look at it. The game speed slider continues it.</summary>
    void Freeze() {
        gameSpeedSlider.Value = 0;
        SetGameSpeed();
    }

    /// <summary>Pauses the practice when a tackle begins, if the user has chosen that.</summary>
    public void TackleBegins() {
        if (pauseOnTackle_Tog.Value > 0) Freeze();
    }

    public void ChangeDefenderPosition() {
        defenderX_Txt.Text = $"{defenderXSlider.Value:0}";
        defenderZ_Txt.Text = $"{defenderZSlider.Value:0}";
        SetDefenderPosition(defenderXSlider.Value, defenderZSlider.Value);
    }

    /// <summary>
    /// Places the defender: x yards from the middle of the field, z yards beyond the line of scrimmage.
    /// </summary>
    public void SetDefenderPosition(float xPos, float zPos) {
        defenderPosition_X = xPos * FieldManager.ONE_YARD_FORWARD;
        defenderPosition_Z = zPos * FieldManager.ONE_YARD_FORWARD;
        if (Game.IsPlayInactive) ResetPlay();
    }

    public void SetRunnerAction_Run() => isRunnerIdle = false;
    public void SetRunnerAction_Idle() => isRunnerIdle = true;

    public void UpdateMetric1(string text) => metric1_Txt.Text = text;
    public void UpdateMetric2(string text) => metric2_Txt.Text = text;
    public void UpdateMetric3(string text) => metric3_Txt.Text = text;
    public void UpdateMetric4(string text) => metric4_Txt.Text = text;

    public void SetRedMarkerPosition(float x, float z) => SetRedMarkerPosition(x, 0, z);
    public void SetRedMarkerPosition(float x, float y, float z) => redPosition = new(x, y, z);
    public void SetYellowMarkerPosition(float x, float z) => SetYellowMarkerPosition(x, 0, z);
    public void SetYellowMarkerPosition(float x, float y, float z) => yellowPosition = new(x, y, z);

    protected override void LateFrame() {
        Place(redMarker, redPosition);
        Place(yellowMarker, yellowPosition);
    }
}
