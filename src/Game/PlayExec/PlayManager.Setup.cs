using Bexa;

namespace OrvoFootball;

// Sets up a play: from two calls to 22 men who know their parts.
public partial class PlayManager {
    /// <param name="playerCallingAudible">The user who calls the audible, 1 or 2. Ignored if there is none.</param>
    public void SetupPlay(PlayDataOff offensivePlay, PlayDataDef defensivePlay,
        bool isPlayFlipped, bool isAudible, int playerCallingAudible) {
        if (!isAudible) LivePlay.Begin();
        NotificationCenter.Broadcast(OrvoFootballNotificationIDs.setupPlayBegin);
        TimeoutManager.EndTimeOut();
        var match = MatchManager.instance;
        var men = PlayersManager.instance;
        var windows = GUIManager.instance;
        var field = FieldManager.instance;
        bool userAttacks = Sides.Offense.IsUser;
        bool isOffensesAudible = isAudible && playerCallingAudible == (int)Sides.Offense.Player + 1;
        if (isAudible) {
            windows.UnpauseGame();
            if (playerCallingAudible == 0) World.Current.Log.Info("Player calling audible is 0 -> should be 1 or 2");
        }

        savedOffPlay = offensivePlay;
        playType = offensivePlay.playType;
        playTypeSpecific = offensivePlay.playTypeSpecific;
        var called = defensivePlay;
        savedDefPlay = defensivePlay = SpotTryAndFitDefense(match, offensivePlay, defensivePlay);
        // A user who waited for a kick that does not come is told what his men play instead. In a two-player match the
        // other user would read it, too.
        if (called != defensivePlay && Game.IsRunOrPass && Sides.Defense.IsUser && Game.IsNot2PMatch)
            windows.scoreClock.ShowScorePopup(Sides.Defense, $"DEFENSE: {defensivePlay.GetPlayName()}");

        // Close to the offense's own goal, the posts would stand between the men and the camera behind them.
        bool isNearOwnGoal = FieldManager.FurtherDownfield(FieldManager.OWN_TEN_YARD_LINE, match.ballOn);
        field.ToggleUprights(!isNearOwnGoal || match.cameraScript.GetCameraType() != CameraMoveType.Normal);
        if (!isAudible) match.cameraScript.RestoreCameraType();
        field.SetRefereePositions();
        field.SetChainGangPositions();
        field.ToggleFieldGoalColliders(Game.IsFG);
        if (isOffensesAudible && match.soundOn) AudioManager.self.qbAudio.PlayAudible();

        // All kickers use the right foot, and come to a held ball from its left.
        savedFlip = isPlayFlipped &= Game.IsNotFG;
        int ahead = Game.OffensiveFieldDirection;
        int flip = isPlayFlipped ? -ahead : ahead;
        if (!isAudible) {
            foreach (var side in Sides.All)
                PutOnField(side, side.IsOnOffense ? offensivePlay.formation : defensivePlay.formation);
        }

        // An audible changes one side's play. The other side keeps what its user has changed.
        if (!isAudible || isOffensesAudible) SetUpOffense(flip, isAudible);
        if (!isOffensesAudible) foreach (var man in Game.DefensivePlayers) man.ForgetUsersOrders();
        SetUpDefense(flip, isAudible);

        PrepareBeforeSnap(match, men);
        ChooseWhoSteersAndSnaps(men, userAttacks, isAudible);
        if (Game.IsKickoff || Game.IsFG) {
            if (userAttacks) MatchUIManager.instance.ShowActivePlayerNameAndStatus(Game.Kicker);
            else MatchUIManager.instance.ShowActivePlayerNameAndStatusP2(Game.Kicker);
        }
        if (isOffensesAudible) {
            Game.OffensiveQB.anim.SetInteger(PlayerAI.hash.audibleInt, World.Current.Dice.Int(1, 7));
            men.ResetAudible(Game.OffensiveQB.anim);
        }

        field.SetDownMarkerTexture();
        DownAndDistanceMarker.instance.SetDownMarker();
        match.SaveMatchStateBeforePlay();
        if (Game.IsRun || Game.IsPass || Game.IsFG) windows.popupStats.ShowWindow();
    }

    /// <param name="flip">Direction of the play's right side on the field: 1 is +x, -1 is -x.</param>
    void SetUpOffense(int flip, bool isAudible) {
        var match = MatchManager.instance;
        var offense = Game.OffensivePlayers;
        var formation = savedOffPlay.formation;
        PlayerAI.numberOfPlayersSet = 0;
        for (int i = 0; i < offense.Count; i++) {
            var spot = SpotOf(formation, i, flip, -FieldManager.OFFENSIVE_SETBACK);
            offense[i].ForgetUsersOrders();
            offense[i].SetPlayStance(formation.stances[i]);
            offense[i].SetBeforePlayActions(spot, playType, playTypeSpecific, isAudible);
        }

        runnerHoleOffset = savedOffPlay.runnerHoleOffset;
        match.allowThrowAt = -1;
        if (Game.IsRun || Game.IsPlayAction) PrepareHandoff(savedOffPlay, savedFlip);
        if (Game.IsSpecialTeamsPlay) PrepareKick(match);
        for (int i = 0; i < offense.Count; i++)
            offense[i].SetupOffPlay(savedOffPlay.routes[i], flip, formation.positions[i]);
    }

    /// <summary>Men to whom a user has given another assignment or another spot keep it.</summary>
    /// <param name="flip">Direction of the play's right side on the field: 1 is +x, -1 is -x.</param>
    void SetUpDefense(int flip, bool isAudible) {
        var defense = Game.DefensivePlayers;
        var formation = savedDefPlay.formation;
        for (int i = 0; i < defense.Count; i++) {
            defense[i].EndShift();
            defense[i].LineUpAt(SpotOf(formation, i, flip, FieldManager.DEFENSIVE_SETBACK));
            if (!defense[i].hasUsersAssignment)
                defense[i].SetupDefPlay(savedDefPlay.routes[i], flip, formation.positions[i]);
        }

        SetManDefenseAssignments();
        for (int i = 0; i < defense.Count; i++) defense[i].SetPlayStance(formation.stances[i]);
        SetDefensivePreplayPositions(savedDefPlay.GetFormation());
        if (Game.IsPunt && ComputerDefends) PlaceReturner(MatchManager.instance);
        foreach (var man in defense)
            man.SetBeforePlayActions(man.playStartPosition, playType, playTypeSpecific, isAudible);
    }

    /// <summary>
    /// The place of a formation's slot on the field. Left and right are the offense's for both sides, so that a flip
    /// mirrors them together.
    /// </summary>
    static Vector3 SpotOf(FormationPositions formation, int slot, int flip, float setback) {
        var match = MatchManager.instance;
        int ahead = Game.OffensiveFieldDirection;
        float z = match.ballOn + (formation.zLocations[slot] * FieldManager.ONE_YARD + setback) * ahead;
        if (formation is FormationPositionsDef)
            z = System.Math.Clamp(z, FieldManager.SOUTH_BACK_OF_ENDZONE, FieldManager.NORTH_BACK_OF_ENDZONE);
        return new(match.ballHashPosition + formation.xLocations[slot] * FieldManager.ONE_YARD * flip, 0, z);
    }

    /// <summary>Prepares a handoff, or the fake of one.</summary>
    void PrepareHandoff(PlayDataOff play, bool isPlayFlipped) {
        var offense = Game.OffensivePlayers;
        handOffTargetIndex = play.GetHandoffTarget();
        handOffTarget = offense[handOffTargetIndex];
        int side = isPlayFlipped ? -(int)play.handoffType : (int)play.handoffType;
        // Only the passer and the man who takes the handoff get its direction. It chooses the passer's clip, and the
        // other man gets up to speed sooner if he starts from a three-point stance.
        for (int slot = 0; slot < offense.Count; slot++) {
            bool takesPart = slot == Slots.Passer || slot == handOffTargetIndex;
            offense[slot].anim.SetInteger(PlayerAI.hash.handoffDirection, takesPart ? side : 0);
        }
    }

    void PrepareBeforeSnap(MatchManager match, PlayersManager men) {
        DefensiveShiftsManager.self.SetAllowShifts();
        men.AllowPlayerCycle();
        match.AllowSnap(framesToWaitBeforeAllowingSnap: 50);
        foreach (var side in Sides.All) side.Men[Slots.Passer].anim.SetInteger(PlayerAI.hash.playersInHuddleInt, 0);
        PlayArtManager.instance.allowShowPlayArt = true;
        men.passCircleTrans.IsActive = false;
        float circleZ = match.ballOn + 5 * FieldManager.ONE_YARD_FORWARD;
        men.passCircleTrans.Position = new(0, men.passCircleTrans.Position.Y, circleZ);
        MatchUIManager.instance.HideRecieverButtons();
    }

    static void ChooseWhoSteersAndSnaps(PlayersManager men, bool userAttacks, bool isAudible) {
        bool usersSteer = Game.UserControlsPlayers;
        bool isTwo = Game.Is2PMatch;
        if (usersSteer) {
            if (userAttacks && isTwo) {
                if (Game.IsKickoff) men.SetUserPlayerP2(-1);
                else if (!isAudible) men.TakeDefender(Player.Two);
            } else if (!userAttacks) {
                if (Game.IsKickoff) men.SetUserPlayer(-1);
                else if (!isAudible) men.TakeDefender(Player.One);
            }
        } else if (!userAttacks) men.SetUserPlayer(-1);
        if (!isAudible && (!usersSteer || !userAttacks && !isTwo)) men.AISnapBall();
    }

    /// <summary>Sets both plays up again.</summary>
    public void ResetPlay() =>
        SetupPlay(savedOffPlay, savedDefPlay, savedFlip, isAudible: false, playerCallingAudible: 1);

    /// <param name="yardLine">The number painted at the line. The next parameter tells on whose side.</param>
    public void LoadPlay(PlayDataOff offensivePlay, PlayDataDef defensivePlay, int yardLine,
        bool onOffensiveTeamSideOfField, bool isPlayFlipped) {
        var ball = BallManager.instance;
        float spot = FieldManager.GetFieldLocationByYardline(yardLine, onOffensiveTeamSideOfField);
        ball.SetPosition(ball.GetPosition() with { Z = spot });
        MatchManager.instance.ballOn = spot;
        PlayersManager.instance.PutAllPlayersInHuddle();
        World.Current.Log.Info($"Play Type: {offensivePlay.playType}");
        World.Current.Log.Info($"Play Type Specific: {offensivePlay.playTypeSpecific}");
        SetupPlay(offensivePlay, defensivePlay, isPlayFlipped, isAudible: false, playerCallingAudible: 1);
    }

    public void PutBallInCentersHands() {
        var ball = BallManager.instance;
        var center = Game.OffensiveCenter;
        if (Game.IsKickoff
            || !center.reachedGoal
            || Vector3.Distance(ball.GetPosition(), center.trans.Position) > 2 * FieldManager.ONE_YARD) {
            return;
        }
        ball.SetBallState(BallState.InCentersHandsBeforeSnap);
        ball.SetParent(center.rightHandFinger);
    }
}
