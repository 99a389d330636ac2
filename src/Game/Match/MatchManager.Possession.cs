namespace OrvoFootball;

// From one side to the other, and to the spot that the rules give.
public partial class MatchManager {
    /// <param name="flipField">Whether the direction of play turns round.</param>
    /// <param name="ballLocation">Only <see cref="ChangePosType.Location"/> uses it.</param>
    public void ChangePossession(ChangePosType type, bool flipField, float ballLocation) {
        bool wasTurnover = turnover;
        if (TimeManager.IsInOvertime() && !GoesOnInOvertime()) return;
        // From here on all questions are answered for the side that gets the ball.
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
        if (!isKickoffNext) {
            bool userAttacks = Game.IsPlayerOneOnDefense;
            PlayManager.CallForSides(userAttacks);
            SetCurrentMatchState(userAttacks ? MatchState.UserOnOffense : MatchState.UserOnDefense);
        }
        GUIManager.instance.popupStats.SetupPopupStatsWindow();
        if (!isKickoffNext) {
            FieldManager.instance.SetLineOfScrimmageLine();
            FieldManager.instance.SetFirstDownAndFirstDownLine();
        }
        playersManager.SetAfterPlayActionsForAllPlayers();
    }

    /// <summary>Notes that both sides have had the ball. False when that ends the match.</summary>
    bool GoesOnInOvertime() {
        // The kickoff that opens an overtime is no turn of those who kick.
        if (!(Game.GameIsTied && Game.IsKickoff && !haveBothTeamsHadTheBallInOT) && Game.IsHomeTeamOnOffense != homeTeamGotBallFirstInOT)
            haveBothTeamsHadTheBallInOT = true;
        if (!haveBothTeamsHadTheBallInOT || Game.GameIsTied) return true;
        ForceOvertimeGameToEnd();
        return false;
    }

    void EndDrive() {
        var offense = Game.IsPlayerOneOnOffense ? UserStats : CompStats;
        offense.longestDrive = Math.Max(offense.longestDrive, matchStatsManager.currentDrivePlays);
        matchStatsManager.ResetDriveStats();
        FatigueManager.ResetAllFatigueVales();
        TimeManager.SetRunGameClock(false);
    }

    void SpotForKickoff() {
        ballOn = savedLineOfScrim = Game.PET_IsSafety ? FieldManager.SAFETY_KICKOFF_LOCATION : FieldManager.KICKOFF_LOCATION;
        ballHashPosition = 0.1f * Game.OffensiveFieldDirection;
        var (calls, callsP2) = (GUIManager.instance.playbookP1, GUIManager.instance.playbookP2);
        ForceKick(calls, Game.IsPlayerOneOnOffense);
        if (Game.Is2PMatch) ForceKick(callsP2, Game.IsPlayerOneOnDefense);
        if (!allowPATAfterTimeHasExpired) return;
        calls.HideWindow();
        callsP2.HideWindow();
    }

    static void ForceKick(PlaybookManager calls, bool kicks) {
        if (kicks) calls.ForceKickoffPlays();
        else calls.ForceKickReturnPlays();
    }

    static float InsideTheGoalLines(float z) => Math.Clamp(z, FieldManager.SOUTH_GOAL_LINE + 0.1f, FieldManager.NORTH_GOAL_LINE - 0.1f);

    /// <summary>Where a kick was downed, or the touchback.</summary>
    float SpotOfReturn(ChangePosType type) {
        float end = FieldManager.tempBallPos;
        // Those who received attack now, and defend the goal line behind them.
        bool isDowned = playersManager.ballHolderScript is { onOffense: false } && FieldManager.FurtherDownfield(FieldManager.DEFENSIVE_GOAL_LINE, end);
        if (!isDowned && !Game.PET_IsOOB_In_Endzone) return InsideTheGoalLines(end);
        return type == ChangePosType.KickedOff ? FieldManager.OWN_TWENTY_FIVE_YARD_LINE : FieldManager.OWN_TWENTY_YARD_LINE;
    }

    /// <summary>Where it was lost, or the touchback. The man himself may have walked off meanwhile, while a penalty was answered.</summary>
    static float SpotOfTurnover(bool wasTurnover) {
        float end = FieldManager.tempBallPos;
        return wasTurnover && FieldManager.FurtherDownfield(FieldManager.DEFENSIVE_GOAL_LINE, end) ? FieldManager.OWN_TWENTY_YARD_LINE : end;
    }
}
