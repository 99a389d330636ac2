namespace OrvoFootball;

// Spots, men and defensive calls for kicks and tries.
public partial class PlayManager {
    static bool ComputerDefends => !Sides.Defense.IsCalledByUser;

    /// <summary>Puts the ball where this kind of try starts.</summary>
    static void SpotTry(MatchManager match) {
        const float unitsBesideMiddle = 0.1f;
        match.SpotTry(isKick: Game.IsFG);
        if (Game.IsFG) match.ballHashPosition = 0;
        float x = Game.IsFG ? Game.OffensiveFieldDirection * unitsBesideMiddle : match.ballHashPosition;
        BallManager.instance.SetPosition(new(x, BallManager.BALL_ON_GROUND_HEIGHT, match.ballOn));
    }

    /// <summary>The play that the defense will run: it may have called one that doesn't fit the offense's.</summary>
    static PlayDataDef FitDefense(PlayDataDef called, bool isAudible) {
        var plays = Plays.self;
        if (Game.IsKickoff && MatchManager.instance.onsideKick) return plays.dspc_kickRetOnside;
        if (Game.IsSpecialTeamsPlay) {
            if (!ComputerDefends) return called;
            if (Game.IsFG) return plays.dspc_fgBlock;
            return Game.IsPunt ? plays.dspc_puntBlock : plays.dspc_kickRetMid;
        }

        // An audible lists other plays of the same formation, and counts.
        if (Game.IsRunningPAT && !isAudible) return (PlayDataDef)plays.fourFourPlays.plays[0];
        bool isForKicks = called.formation == plays.fgBlockForm || called.formation == plays.puntRetForm;
        return isForKicks ? (PlayDataDef)plays.nickelPlays.plays[0] : called;
    }

    /// <summary>Whether a field goal is within range of the offense's kicker.</summary>
    public bool CanKickFieldGoal => new CallSituation(GetYardToGo()).CanKick;

    /// <summary>
    /// The coach's call for a user on defense; against a kick, a block or a return. In a two-player match it answers
    /// what the computer would call, so that it does not give away the other user's call.
    /// </summary>
    public PlayDataDef GetDefensivePlayForUser() {
        var plays = Plays.self;
        var expected = Game.Is2PMatch ? GetOffensivePlayForAI() : savedOffPlay;
        return expected.playType switch {
            PlayType.FG => plays.dspc_fgBlock,
            PlayType.Punt => Chance(50) ? plays.dspc_puntReturnLeft : plays.dspc_puntReturnRight,
            PlayType.Kickoff => plays.dspc_kickRetMid,
            _ => FitToBook(GetDefensivePlayForAI(), Sides.Defense.CallScreen.defPlaybook),
        };
    }

    /// <summary>
    /// Replaces a call whose front is not in the user's playbook: first by one with as many defensive backs, then by
    /// one with the same coverage. The computer borrows such a front if its own playbook lacks a coverage.
    /// </summary>
    static PlayDataDef FitToBook(PlayDataDef call, IReadOnlyList<FormationData> book) {
        if (book.Any(listed => listed.GetFormationPositions() == call.formation)) return call;
        return book
            .Where(listed => listed.formationType == FormationType.Defense)
            .SelectMany(listed => listed.plays)
            .OfType<PlayDataDef>()
            .MinBy(play => (MissingBacks(play), play.playConcept != call.playConcept)) ?? call;

        int MissingBacks(PlayDataDef play) => Math.Abs(
            play.formation.GetDefensiveBacksInFormation() - call.formation.GetDefensiveBacksInFormation());
    }

    static void PrepareKick(MatchManager match) {
        var kicker = Game.Kicker;
        match.cameraScript.SetCameraType(CameraMoveType.Normal);
        if (Game.IsPunt) {
            const float northLimit = FieldManager.NORTH_BACK_OF_ENDZONE - FieldManager.ONE_YARD;
            const float southLimit = FieldManager.SOUTH_BACK_OF_ENDZONE + FieldManager.ONE_YARD;
            float z = Math.Clamp(kicker.playStartPosition.Z, southLimit, northLimit);
            kicker.SetPlayStartingPosition(new(match.ballHashPosition, 0, z));
        } else if (Game.IsKickoff) {
            var field = FieldManager.instance;
            TimeManager.SetRunPlayClock(false);
            field.HideLines();
            field.SetBallOnTee();
            kicker.SetPlayStartingPosition(
                kicker.playStartPosition + new Vector3(-0.22f, 0, -0.5f) * Game.OffensiveFieldDirection);
        }
        if (Sides.Offense.IsSteered) GUIManager.instance.kickMeter.ShowWindow();
    }

    /// <summary>
    /// Puts one man of the computer's punt block deep, to return the punt. If the punt comes from close to his end
    /// zone, he waits in there.
    /// </summary>
    static void PlaceReturner(MatchManager match) {
        const int slot = 9;
        var returner = Game.DefensivePlayers[slot];
        var formation = PlayManager.instance.savedDefPlay.formation;
        float z = SpotOf(formation, slot, PlayerAI.flipVal, FieldManager.DEFENSIVE_SETBACK).Z;
        z = Math.Clamp(z, 5, 43);
        if (Game.OffenseGoingNorth && z <= match.ballOn) z = 52;
        else if (!Game.OffenseGoingNorth && z >= match.ballOn) z = -4;
        returner.SetPlayStartingPosition(new(match.ballHashPosition, 0, z));
    }
}
