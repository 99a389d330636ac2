using Bexa;

namespace OrvoFootball;

// From two called plays to 22 men who know theirs.
public partial class PlayManager {
    /// <param name="playerCallingAudible">1 or 2, and 0 without an audible.</param>
    public void SetupPlay(PlayDataOff offensivePlay, PlayDataDef defensivePlay, bool isPlayFlipped, bool isAudible, int playerCallingAudible) {
        NotificationCenter.Broadcast(OrvoFootballNotificationIDs.setupPlayBegin);
        TimeoutManager.EndTimeOut();
        var (match, men, windows, field) = (MatchManager.instance, PlayersManager.instance, GUIManager.instance, FieldManager.instance);
        bool userAttacks = Game.IsPlayerOneOnOffense, isOffensesAudible = isAudible && playerCallingAudible == (userAttacks ? 1 : 2);
        if (isAudible) {
            windows.UnpauseGame();
            if (playerCallingAudible == 0) World.Current.Log.Info("Player calling audible is 0 -> should be 1 or 2");
        }
        // Who has the ball now attacks, and the set-up asks for the play as soon as it is known.
        match.turnover = false;
        (savedOffPlay, playType, playTypeSpecific) = (offensivePlay, offensivePlay.playType, offensivePlay.playTypeSpecific);
        savedDefPlay = defensivePlay = PrepareSpot(match, offensivePlay, defensivePlay);
        field.ToggleUprights(match.cameraScript.GetCameraType() != CameraMoveType.Normal || !FieldManager.FurtherDownfield(FieldManager.OWN_TEN_YARD_LINE, match.ballOn));
        if (!isAudible) match.cameraScript.RestoreCameraType();
        field.SetRefereePositions();
        field.SetChainGangPositions();
        field.ToggleFieldGoalColliders(false);
        if (!isAudible) match.playTimer = 0;
        if (isOffensesAudible && match.soundOn) AudioManager.self.qbAudio.PlayAudible();
        PlayerAI.numberOfPlayersSet = 0;

        int ahead = Game.OffensiveFieldDirection, flip = isPlayFlipped ? -ahead : ahead;
        if (!isAudible) {
            Dress(men.curUserScriptRef, PersistentData.GetUserTeam(), userAttacks ? offensivePlay.formation : defensivePlay.formation, isUserTeam: true);
            Dress(men.curCompScriptRef, PersistentData.GetCompTeam(), userAttacks ? defensivePlay.formation : offensivePlay.formation, isUserTeam: false);
        }
        var (offense, defense) = (Game.OffensivePlayers, Game.DefensivePlayers);
        for (int i = 0; i < offense.Count; i++) {
            offense[i].SetPlayStance(offensivePlay.formation.stances[i]);
            offense[i].SetBeforePlayActions(SpotOf(offensivePlay.formation, i, flip, -FieldManager.OFFENSIVE_SETBACK), playType, playTypeSpecific, isAudible);
            defense[i].SetPlayStartingPosition(SpotOf(defensivePlay.formation, i, flip, FieldManager.DEFENSIVE_SETBACK));
        }
        runnerHoleOffset = offensivePlay.runnerHoleOffset;
        match.allowThrowAt = -1;
        if (Game.IsRun || Game.IsPlayAction) PrepareHandoff(offensivePlay, isPlayFlipped);
        if (Game.IsSpecialTeamsPlay) PrepareKick(match);
        for (int i = 0; i < offense.Count; i++) offense[i].SetupOffPlay(offensivePlay.routes[i], flip, offensivePlay.formation.positions[i]);
        for (int i = 0; i < defense.Count; i++) defense[i].SetupDefPlay(defensivePlay.routes[i], flip, defensivePlay.formation.positions[i]);
        SetManDefenseAssignments();
        for (int i = 0; i < defense.Count; i++) defense[i].SetPlayStance(defensivePlay.formation.stances[i]);
        SetDefensivePreplayPositions(defensivePlay.GetFormation());
        if (Game.IsPunt && ComputerDefends) PlaceReturner(match);
        foreach (var man in defense) man.SetBeforePlayActions(man.playStartPosition, playType, playTypeSpecific, isAudible);

        ClearPlay(match, men);
        ChooseWhoSteersAndSnaps(men, userAttacks, isAudible);
        if (Game.IsKickoff || Game.IsFG) {
            if (userAttacks) MatchUIManager.instance.ShowActivePlayerNameAndStatus(offense[6]);
            else MatchUIManager.instance.ShowActivePlayerNameAndStatusP2(offense[6]);
        }
        if (isOffensesAudible) {
            offense[5].anim.SetInteger(PlayerAI.hash.audibleInt, World.Current.Dice.Int(1, 7));
            men.ResetAudible(offense[5].anim);
        }
        field.SetDownMarkerTexture();
        DownAndDistanceMarker.instance.SetDownMarker();
        match.SaveMatchStateBeforePlay();
        windows.playbookP1.audible = windows.playbookP2.audible = false;
    }

    static bool ComputerDefends => Game.UserDoesNotCallPlays || Game.IsNot2PMatch && Game.IsPlayerOneOnOffense;

    /// <summary>In the frame of the offence, so that both sides are mirrored together.</summary>
    static Vector3 SpotOf(FormationPositions formation, int slot, int flip, float setback) {
        var match = MatchManager.instance;
        int ahead = Game.OffensiveFieldDirection;
        float z = match.ballOn + (formation.zLocations[slot] * FieldManager.ONE_YARD + setback) * ahead;
        if (formation is FormationPositionsDef) z = Math.Clamp(z, FieldManager.SOUTH_BACK_OF_ENDZONE, FieldManager.NORTH_BACK_OF_ENDZONE);
        return new(match.ballHashPosition + formation.xLocations[slot] * FieldManager.ONE_YARD * flip, 0, z);
    }

    /// <summary>Kicks and tries have their own spots, and their own defence where the computer defends.</summary>
    static PlayDataDef PrepareSpot(MatchManager match, PlayDataOff offense, PlayDataDef defense) {
        var plays = Plays.self;
        bool computerDefends = ComputerDefends;
        match.onsideKick = offense == plays.spc_onsideKick;
        switch (offense.playType) {
            case PlayType.FG:
                if (match.runningPat) {
                    match.ballOn = match.savedLineOfScrim = FieldManager.FromOwnGoal(PersistentData.GetHomeTeamData().GetTeamPATLocation());
                    match.ballHashPosition = 0;
                    BallManager.instance.SetPosition(new(Game.OffensiveFieldDirection * 0.1f, BallManager.BALL_ON_GROUND_HEIGHT, match.ballOn));
                }
                return computerDefends ? plays.dspc_fgBlock : defense;
            case PlayType.Punt:
                return computerDefends ? plays.dspc_puntBlock : defense;
            case PlayType.Kickoff:
                TimeManager.SetRunPlayClock(false);
                return match.onsideKick ? plays.dspc_kickRetOnside : computerDefends ? plays.dspc_kickRetMid : defense;
        }
        if (match.runningPat) {
            match.ballOn = match.savedLineOfScrim = FieldManager.TWO_POINT_ATTEMPT_LINE;
            BallManager.instance.SetPosition(new(match.ballHashPosition, BallManager.BALL_ON_GROUND_HEIGHT, match.ballOn));
            return (PlayDataDef)plays.fourFourPlays.plays[0];
        }
        bool isForKicks = defense == plays.dspc_fgBlock || defense == plays.dspc_puntBlock || defense == plays.dspc_puntReturnLeft || defense == plays.dspc_puntReturnRight;
        return isForKicks ? (PlayDataDef)plays.nickelPlays.plays[0] : defense;
    }

    /// <summary>Puts the men of a formation on the field.</summary>
    static void Dress(List<PlayerAI> lineUp, TeamData team, FormationPositions formation, bool isUserTeam) {
        int[] slots = FindLineUp(team, formation);
        var config = (isUserTeam ? PersistentData.GetUserUniformConfig() : PersistentData.GetCompUniformConfig()) ?? new UniformConfig();
        var jersey = (isUserTeam ? PersistentData.GetUserJerseyTexture() : PersistentData.GetCompJerseyTexture())!;
        for (int i = 0; i < lineUp.Count; i++)
            team.MainRoster.TransferAttributes(slots[i], lineUp[i], jersey, config, isUserTeam ? UniformAssetType.USER : UniformAssetType.COMP);
    }

    /// <summary>A formation that nobody is ordered for takes the men of its side's base formation, and somebody stands in where a place in the roster is empty.</summary>
    static int[] FindLineUp(TeamData team, FormationPositions formation) {
        var (chart, plays) = (team.TeamDepthChart, Plays.self);
        int[] slots = chart.GetPlayersInFormation(formation) ?? chart.GetPlayersInFormation(formation is FormationPositionsDef ? plays.fourThreeForm : plays.singleBack_Slot)!;
        if (Array.TrueForAll(slots, slot => team.GetPlayer(slot) is not null)) return slots;
        slots = [.. slots];
        for (int i = 0; i < slots.Length; i++) if (team.GetPlayer(slots[i]) is null) slots[i] = FindStandIn(team, slots, formation.positions[i]);
        return slots;
    }

    /// <summary>The best of those who are not in the line-up, of his position where there is one.</summary>
    static int FindStandIn(TeamData team, int[] lineUp, Position position) {
        var standIn = team.MainRoster.GetPlayers().OfType<PlayerData>().Where(player => !lineUp.Contains(player.IndexOnTeam))
            .MaxBy(player => (player.PlayerPosition == position, player.GetOverall()))!;
        World.Current.Log.Warning($"{team.GetAbbreviation()} has an empty place in its line-up: {standIn.LastName} stands in as {position}.");
        return standIn.IndexOnTeam;
    }

    /// <summary>Also for one that is only pretended.</summary>
    void PrepareHandoff(PlayDataOff play, bool isPlayFlipped) {
        var offense = Game.OffensivePlayers;
        handOffTargetIndex = play.GetHandoffTarget();
        handOffTarget = offense[handOffTargetIndex];
        offense[5].anim.SetInteger(PlayerAI.hash.handoffDirection, isPlayFlipped ? -(int)play.handoffType : (int)play.handoffType);
    }

    static void PrepareKick(MatchManager match) {
        var (field, kicker) = (FieldManager.instance, Game.Kicker);
        match.cameraScript.SetCameraType(CameraMoveType.Normal);
        if (Game.IsFG) field.ToggleFieldGoalColliders(true);
        else if (Game.IsPunt) {
            const float room = FieldManager.ONE_YARD;
            kicker.SetPlayStartingPosition(new(match.ballHashPosition, 0, Math.Clamp(kicker.playStartPosition.Z, FieldManager.SOUTH_BACK_OF_ENDZONE + room, FieldManager.NORTH_BACK_OF_ENDZONE - room)));
        } else {
            field.firstDownLine.IsActive = field.lineOfScrimmage.IsActive = false;
            field.SetBallOnTee();
            kicker.SetPlayStartingPosition(kicker.playStartPosition + new Vector3(-0.22f, 0, -0.5f) * Game.OffensiveFieldDirection);
        }
        if (!Game.UserControlsPlayers || Game.IsPlayerOneOnDefense && Game.IsNot2PMatch) return;
        var meter = GUIManager.instance.kickMeter;
        meter.SetAimSpeed(kicker.kickingAccuracy);
        meter.ShowWindow();
    }

    /// <summary>One man of the computer's block waits for the punt, and behind the end zone's line when it is kicked from close by.</summary>
    static void PlaceReturner(MatchManager match) {
        var returner = Game.DefensivePlayers[9];
        float z = Math.Clamp(SpotOf(PlayManager.instance.savedDefPlay.formation, 9, PlayerAI.flipVal, FieldManager.DEFENSIVE_SETBACK).Z, 5, 43);
        if (Game.OffenseGoingNorth && z <= match.ballOn) z = 52;
        else if (!Game.OffenseGoingNorth && z >= match.ballOn) z = -4;
        returner.SetPlayStartingPosition(new(match.ballHashPosition, 0, z));
    }

    void ClearPlay(MatchManager match, PlayersManager men) {
        DefensiveShiftsManager.self.SetAllowShifts();
        men.AllowPlayerCycle();
        match.AllowSnap(50);
        foreach (var side in (ReadOnlySpan<List<PlayerAI>>)[men.curUserScriptRef, men.curCompScriptRef]) side[5].anim.SetInteger(PlayerAI.hash.playersInHuddleInt, 0);
        PlayArtManager.instance.allowShowPlayArt = true;
        men.mouseDown = men.hasStartedHandoffFailsafe = men.throwStarted = men.convergeOnBall = false;
        ballWasThrownOrKicked = playOver = false;
        droppedPassTimer = deflectedPassTimer = match.playTimer = 0;
        playEndType = PlayEndType.None;
        men.passCircleTrans.IsActive = false;
        men.passCircleTrans.Position = new(0, men.passCircleTrans.Position.Y, match.ballOn + 5 * FieldManager.ONE_YARD_FORWARD);
        MatchUIManager.instance.HideRecieverButtons();
    }

    static void ChooseWhoSteersAndSnaps(PlayersManager men, bool userAttacks, bool isAudible) {
        bool usersSteer = Game.UserControlsPlayers, isTwo = Game.Is2PMatch;
        if (usersSteer) {
            if (userAttacks && isTwo) {
                if (Game.IsKickoff) men.SetUserPlayerP2(-1);
                else if (!isAudible) men.SetUserPlayerP2(men.savedDefPlayerP2);
            } else if (!userAttacks) {
                if (Game.IsKickoff) men.SetUserPlayer(-1);
                else if (!isAudible) men.SetUserPlayer(men.savedDefPlayer);
            }
        } else if (!userAttacks) men.SetUserPlayer(-1);
        if (!isAudible && (!usersSteer || !userAttacks && !isTwo)) men.AISnapBall();
    }

    /// <summary>Installs both plays again.</summary>
    public void ResetPlay() => SetupPlay(savedOffPlay, savedDefPlay, savedFlip, false, 1);

    /// <param name="yardLine">Counted from the offence's own goal line, or from the one that it attacks.</param>
    public void LoadPlay(PlayDataOff offensivePlay, PlayDataDef defensivePlay, int yardLine, bool onOffensiveTeamSideOfField, bool isPlayFlipped) {
        var ball = BallManager.instance;
        float spot = FieldManager.GetFieldLocationByYardline(yardLine, onOffensiveTeamSideOfField);
        ball.SetPosition(ball.GetPosition() with { Z = spot });
        MatchManager.instance.ballOn = spot;
        PlayersManager.instance.PutAllPlayersInHuddle();
        World.Current.Log.Info($"Play Type: {offensivePlay.playType}");
        World.Current.Log.Info($"Play Type Specific: {offensivePlay.playTypeSpecific}");
        SetupPlay(offensivePlay, defensivePlay, isPlayFlipped, false, 1);
    }

    public void PutBallInCentersHands() {
        var (ball, center) = (BallManager.instance, Game.OffensiveCenter);
        if (Game.IsKickoff || !center.reachedGoal || Vector3.Distance(ball.GetPosition(), center.trans.Position) > 2 * FieldManager.ONE_YARD) return;
        ball.SetBallState(BallState.InCentersHandsBeforeSnap);
        ball.SetParent(center.rightHandFinger);
    }
}
