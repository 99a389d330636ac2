namespace OrvoFootball;

// How the ball changes sides, and where the rules put it.
public partial class MatchManager {
    /// <param name="flipField">Whether the direction of play is reversed.</param>
    /// <param name="ballLocation">The z of the next spot. Only used for <see cref="ChangePosType.Location"/>.</param>
    public void ChangePossession(ChangePosType type, bool flipField, float ballLocation) {
        bool wasTurnover = turnover;
        if (TimeManager.IsInOvertime() && !TryContinueOvertime()) return;

        // From here on, questions about directions are answered for the side that gets the ball.
        turnover = false;
        if (flipField) FieldManager.instance.FlipFieldDirection();
        ChangeDifficultyDynamically();
        EndDrive();

        bool isKickoffNext = type == ChangePosType.TeamScored;
        if (isKickoffNext) SpotForKickoff();
        else {
            ballOn = savedLineOfScrim = type switch {
                ChangePosType.Location => InsideTheGoalLines(ballLocation),
                ChangePosType.AtPos => InsideTheGoalLines(SpotOfTurnover(wasTurnover)),
                _ => SpotOfReturn(type),
            };
            if (type != ChangePosType.Location) ballHashPosition = 0;
        }
        allowPATAfterTimeHasExpired = runningPat = false;
        down = 1;
        cameraScript.RestoreCameraType();
        if (!isKickoffNext) GiveBallTo(Sides.Defense);
        GUIManager.instance.popupStats.SetupPopupStatsWindow();
        if (!isKickoffNext) {
            FieldManager.instance.SetLineOfScrimmageLine();
            FieldManager.instance.SetFirstDownAndFirstDownLine();
        }
        playersManager.SetAfterPlayActionsForAllPlayers();
    }

    /// <summary>
    /// Remembers whether both teams have had the ball. If they have and one leads, ends the match and returns false.
    /// </summary>
    bool TryContinueOvertime() {
        // The team that kicks off to open an overtime has not had the ball yet.
        bool isOpeningKickoff = Game.GameIsTied && Game.IsKickoff && !haveBothTeamsHadTheBallInOT;
        if (!isOpeningKickoff && Game.IsHomeTeamOnOffense != homeTeamGotBallFirstInOT)
            haveBothTeamsHadTheBallInOT = true;
        if (!haveBothTeamsHadTheBallInOT || Game.GameIsTied) return true;
        ForceOvertimeGameToEnd();
        return false;
    }

    /// <summary>Puts this side on offense.</summary>
    public void GiveBallTo(Side side) {
        PlayManager.SwitchCallScreens(side);
        SetCurrentMatchState(side.IsUser ? MatchState.UserOnOffense : MatchState.UserOnDefense);
    }

    void EndDrive() {
        matchStatsManager.ResetDriveStats();
        FatigueManager.ResetAllFatigueVales();
        TimeManager.SetRunGameClock(false);
    }

    void SpotForKickoff() {
        ballOn = savedLineOfScrim = Game.PET_IsSafety
            ? FieldManager.SAFETY_KICKOFF_LOCATION
            : FieldManager.KICKOFF_LOCATION;
        ballHashPosition = 0.1f * Game.OffensiveFieldDirection;
        foreach (var side in Sides.WithCallScreens) {
            side.CallScreen.Init(side.Player);
            if (side.IsOnOffense) side.CallScreen.ForceKickoffPlays();
            else side.CallScreen.ForceKickReturnPlays();
        }
        if (!allowPATAfterTimeHasExpired) return;
        foreach (var side in Sides.All) side.CallScreen.HideWindow();
    }

    static float InsideTheGoalLines(float z) =>
        Math.Clamp(z, FieldManager.SOUTH_GOAL_LINE + 0.1f, FieldManager.NORTH_GOAL_LINE - 0.1f);

    /// <summary>The z where a kick or its return ended, or the touchback's spot.</summary>
    float SpotOfReturn(ChangePosType type) {
        bool isDownedInEndZone = playersManager.ballHolderScript is { onOffense: false } && IsBehindOwnGoal;
        if (!isDownedInEndZone && !Game.PET_IsOOB_In_Endzone) return InsideTheGoalLines(FieldManager.tempBallPos);
        return type == ChangePosType.KickedOff
            ? FieldManager.OWN_TWENTY_FIVE_YARD_LINE
            : FieldManager.OWN_TWENTY_YARD_LINE;
    }

    /// <summary>
    /// The z where the play ended, or the touchback's spot. The carrier may have walked on since then.
    /// </summary>
    static float SpotOfTurnover(bool wasTurnover) =>
        wasTurnover && IsBehindOwnGoal ? FieldManager.OWN_TWENTY_YARD_LINE : FieldManager.tempBallPos;

    /// <summary>
    /// Whether the play ended behind the own goal line of the side with the ball. That is a touchback if the side got
    /// the ball in this play.
    /// </summary>
    static bool IsBehindOwnGoal =>
        FieldManager.FurtherDownfield(FieldManager.DEFENSIVE_GOAL_LINE, FieldManager.tempBallPos);
}
