namespace OrvoFootball;

// What only kicks and tries need.
public partial class PlayManager {
    static bool ComputerDefends => !Sides.Defense.IsUsers;

    /// <summary>Puts the ball on the spot for a kick or a try, and returns the defense: if the computer defends, one made for it.</summary>
    static PlayDataDef PrepareSpot(MatchManager match, PlayDataOff offense, PlayDataDef defense) {
        var plays = Plays.self;
        bool computerDefends = ComputerDefends;
        match.onsideKick = offense == plays.spc_onsideKick;
        switch (offense.playType) {
            case PlayType.FG:
                if (match.runningPat) {
                    match.SpotTry(isKick: true);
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
            match.SpotTry(isKick: false);
            BallManager.instance.SetPosition(new(match.ballHashPosition, BallManager.BALL_ON_GROUND_HEIGHT, match.ballOn));
            return (PlayDataDef)plays.fourFourPlays.plays[0];
        }
        bool isForKicks = defense.formation == plays.fgBlockForm || defense.formation == plays.puntRetForm;
        return isForKicks ? (PlayDataDef)plays.nickelPlays.plays[0] : defense;
    }

    /// <summary>Whether a field goal is within range of the offense's kicker.</summary>
    public bool CanKickFieldGoal => new CallSituation(GetYardToGo()).CanKick;

    /// <summary>
    /// The coach's call for a user who defends: against a kick, its rush or its return. In a two-player match he must not give away what the other user has
    /// called, so he goes by what the computer would call.
    /// </summary>
    public PlayDataDef GetDefensivePlayForUser() {
        var plays = Plays.self;
        return (Game.Is2PMatch ? GetOffensivePlayForAI() : savedOffPlay).playType switch {
            PlayType.FG => plays.dspc_fgBlock,
            PlayType.Punt => Chance(50) ? plays.dspc_puntReturnLeft : plays.dspc_puntReturnRight,
            PlayType.Kickoff => plays.dspc_kickRetMid,
            _ => GetDefensivePlayForAI(),
        };
    }

    static void PrepareKick(MatchManager match) {
        var (field, kicker) = (FieldManager.instance, Game.Kicker);
        match.cameraScript.SetCameraType(CameraMoveType.Normal);
        if (Game.IsFG) field.ToggleFieldGoalColliders(true);
        else if (Game.IsPunt) {
            const float last = FieldManager.NORTH_BACK_OF_ENDZONE - FieldManager.ONE_YARD, first = FieldManager.SOUTH_BACK_OF_ENDZONE + FieldManager.ONE_YARD;
            kicker.SetPlayStartingPosition(new(match.ballHashPosition, 0, Math.Clamp(kicker.playStartPosition.Z, first, last)));
        } else {
            field.HideLines();
            field.SetBallOnTee();
            kicker.SetPlayStartingPosition(kicker.playStartPosition + new Vector3(-0.22f, 0, -0.5f) * Game.OffensiveFieldDirection);
        }
        if (!Sides.Offense.IsSteered) return;
        var meter = GUIManager.instance.kickMeter;
        meter.ShowWindow();
    }

    /// <summary>Against a computer's punt block, one of its men waits for the punt. If it is kicked from near the end zone, he waits in there.</summary>
    static void PlaceReturner(MatchManager match) {
        var returner = Game.DefensivePlayers[9];
        float z = Math.Clamp(SpotOf(PlayManager.instance.savedDefPlay.formation, 9, PlayerAI.flipVal, FieldManager.DEFENSIVE_SETBACK).Z, 5, 43);
        if (Game.OffenseGoingNorth && z <= match.ballOn) z = 52;
        else if (!Game.OffenseGoingNorth && z >= match.ballOn) z = -4;
        returner.SetPlayStartingPosition(new(match.ballHashPosition, 0, z));
    }
}
