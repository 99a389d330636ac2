namespace OrvoFootball;

// The current play: its kind, its progress, how it ended, and the ball.
public partial class Game {
    static PlayManager Play => PlayManager.instance;
    static BallState Ball => BallManager.instance.ballState;

    public static bool IsRun => Play.playType == PlayType.Run;
    public static bool IsNotRun => !IsRun;
    public static bool IsPass => Play.playType == PlayType.Pass;
    public static bool IsNotPass => !IsPass;
    public static bool IsRunOrPass => Play.playType is PlayType.Run or PlayType.Pass;
    /// <summary>Whether the play is a field goal or a kicked try.</summary>
    public static bool IsFG => Play.playType == PlayType.FG;
    public static bool IsNotFG => !IsFG;
    public static bool IsPunt => Play.playType == PlayType.Punt;
    public static bool IsNotPunt => !IsPunt;
    public static bool IsKickoff => Play.playType == PlayType.Kickoff;
    public static bool IsNotKickoff => !IsKickoff;
    public static bool IsSpecialTeamsPlay => Play.playType is PlayType.Punt or PlayType.FG or PlayType.Kickoff;

    public static bool IsDesignedQBRun => Play.playTypeSpecific == PlayTypeSpecific.QB_Run;
    public static bool IsNotDesignedQBRun => !IsDesignedQBRun;
    public static bool IsPlayAction => Play.playTypeSpecific == PlayTypeSpecific.PlayAction;
    public static bool IsDrawPlay => Play.playTypeSpecific == PlayTypeSpecific.Draw;
    public static bool IsQBKneel => Play.playTypeSpecific == PlayTypeSpecific.QB_Kneel;
    public static bool IsQBSpike => Play.playTypeSpecific == PlayTypeSpecific.QB_Spike;

    public static bool IsPitchPlay =>
        IsPitchPlayUnderCenter || Play.savedOffPlay.handoffType is HandoffType.GunTossLeft or HandoffType.GunTossRight;
    public static bool IsPitchPlayUnderCenter =>
        Play.savedOffPlay.handoffType is HandoffType.UnderCenterTossLeft or HandoffType.UnderCenterTossRight;
    public static bool IsOneHandedHandoff =>
        Play.savedOffPlay.handoffType is HandoffType.OneHandedLeftHand or HandoffType.OneHandedRightHand;
    public static BaseFormation BaseFormation_Offense => Play.savedOffPlay.formation.baseFormation;

    public static bool IsPuntDefense {
        get {
            var defense = Play.savedDefPlay;
            var plays = Plays.self;
            return defense == plays.dspc_puntReturnLeft
                || defense == plays.dspc_puntReturnRight
                || defense == plays.dspc_puntBlock;
        }
    }

    /// <summary>True after a handoff, too.</summary>
    public static bool BallIsThrownOrKicked => Play.ballWasThrownOrKicked;
    public static bool BallIsNotThrownOrKicked => !BallIsThrownOrKicked;

    /// <summary>True from the snap to the play's end.</summary>
    public static bool IsPlayActive => Play.playActive;
    public static bool IsPlayInactive => !IsPlayActive;
    /// <summary>True from the play's end to the next set-up, and after a play was called off before its snap.</summary>
    public static bool IsPlayOver => Play.playOver;
    public static bool PlayIsNotOver => !IsPlayOver;
    public static bool IsPlayCleanedUp => Play.playIsCleanedUp;

    public static bool PET_IsOOB => Play.playEndType == PlayEndType.OOB;
    public static bool PET_IsOOB_In_Endzone => Play.playEndType == PlayEndType.OOB_In_Endzone;
    public static bool PET_IsTackle => Play.playEndType == PlayEndType.Tackle;
    public static bool PET_IsTouchdown => Play.playEndType == PlayEndType.Touchdown;
    public static bool PET_IsNotTouchdown => !PET_IsTouchdown;
    public static bool PET_IsIncomplete => Play.playEndType == PlayEndType.Incomplete;
    public static bool PET_IsNotIncomplete => !PET_IsIncomplete;
    public static bool PET_IsMadeFG => Play.playEndType == PlayEndType.MadeFG;
    public static bool PET_IsMissedFG => Play.playEndType == PlayEndType.MissedFG;
    public static bool PET_IsSafety => Play.playEndType == PlayEndType.Safety;
    public static bool PET_IsNotSafety => !PET_IsSafety;
    public static bool PET_IsQBSlide => Play.playEndType == PlayEndType.QBSlide;

    public static bool BS_InCentersHandsBeforeSnap => Ball == BallState.InCentersHandsBeforeSnap;
    public static bool BS_IsPlayersHands => Ball == BallState.PlayersHands;
    public static bool BS_IsInAirPass => Ball == BallState.InAirPass;
    /// <summary>Whether a pitch is in the air.</summary>
    public static bool BS_IsInAirToss => Ball == BallState.InAirToss;
    public static bool BS_IsOnGround => Ball == BallState.OnGround;
    public static bool BS_IsKick => Ball == BallState.Kick;
    public static bool BS_IsFumble => Ball == BallState.Fumble;
    public static bool BS_IsPlayOver => Ball == BallState.PlayOver;
    public static bool BS_IsInAirSnap => Ball == BallState.InAirSnap;
    public static bool BS_IsInAirDeflected => Ball == BallState.InAirDeflected;
    public static bool BS_OnTee => Ball == BallState.OnTee;
}
