namespace OrvoFootball;

public enum PopupWindow { DRIVE, QB, OFF, DEF }

/// <summary>Between two plays: the drive in figures, or the man whom the last play was about.</summary>
public sealed partial class PopupStatsManager : Window {
    public PopupWindow popWindowChoice;
    public TeamData? teamData;
    public PlayerData? playerData;
    public PlayerStats? playerStats;

    public void Init() { }

    public override void ShowWindow() { }
    public override void HideWindow() => HideAtOnce();

    /// <summary>Chooses what there is to tell of the last play, and writes it. Who is not known leaves the place to the drive.</summary>
    public void SetupPopupStatsWindow() {
        var windows = GUIManager.instance;
        popWindowChoice = DetermineWhichWindowToShow();
        switch (popWindowChoice) {
            case PopupWindow.QB: UpdateQBStats(windows.qbIndexReference); break;
            case PopupWindow.OFF: UpdateOffensivePlayerStats(windows.offPlayerReference); break;
            case PopupWindow.DEF: UpdateDefensivePlayerStats(windows.defPlayerReference); break;
        }
        if (popWindowChoice == PopupWindow.DRIVE) UpdateDriveStats();
    }

    public PopupWindow DetermineWhichWindowToShow() {
        var (dice, drive) = (World.Current.Dice, MatchStatsManager.instance);
        if (dice.Int(1, 11) >= 6 && drive.driveRunPlays + drive.drivePassPlays > 0) return PopupWindow.DRIVE;
        if (MatchManager.instance.lastPlayYardsGained < 0) return PopupWindow.DEF;
        if (!Game.IsPass) return PopupWindow.OFF;
        return Game.PET_IsIncomplete || dice.Int(0, 2) == 0 ? PopupWindow.QB : PopupWindow.OFF;
    }

    public void UpdateDriveStats() {
        var drive = MatchStatsManager.instance;
        int time = drive.driveTimeInSeconds;
        driveStats_TimeOfPossession_Txt.Text = $"{time / 60 % 60:00}:{time % 60:00}";
        (driveStats_Plays_Txt.Text, driveStats_RushPlays_Txt.Text, driveStats_PassPlays_Txt.Text) =
            ($"{drive.currentDrivePlays}", $"{drive.driveRunPlays}", $"{drive.drivePassPlays}");
        (driveStats_Yards_Txt.Text, driveStats_RushYards_Txt.Text, driveStats_PassYards_Txt.Text) =
            ($"{drive.driveTotalYards}", $"{drive.driveRunYards}", $"{drive.drivePassYards}");
        ShowTeam(PersistentData.GetOffensiveTeamData());
    }

    public void UpdateQBStats(int playerIndex) {
        if (!SetPlayer(ofOffense: true, playerIndex) || playerStats is not { } his) return;
        (qbStats_Completions_Txt.Text, qbStats_PassYards_Txt.Text) = ($"{his.QBCompletions}/{his.QBAttempts}", $"{his.QBPassYards}");
        (qbStats_Touchdowns_Txt.Text, qbStats_Interceptions_Txt.Text) = ($"{his.QBPassTDs}", $"{his.QBInts}");
    }

    public void UpdateOffensivePlayerStats(int playerIndex) {
        if (!SetPlayer(ofOffense: true, playerIndex) || playerStats is not { } his) return;
        (offStats_Rushes_Txt.Text, offStats_RushYards_Txt.Text) = ($"{his.RushAttempts}", $"{his.RushYards}");
        (offStats_Receptions_Txt.Text, offStats_ReceivingYards_Txt.Text) = ($"{his.Receptions}", $"{his.ReceivingYards}");
        (offStats_Targets_Txt.Text, offStats_Touchdowns_Txt.Text) = ($"{his.Targets}", $"{his.RushTDs + his.ReceivingTDs}");
    }

    public void UpdateDefensivePlayerStats(int playerIndex) {
        if (!SetPlayer(ofOffense: false, playerIndex) || playerStats is not { } his) return;
        (defStats_Tackles_Txt.Text, defStats_Sacks_Txt.Text, defStats_Interceptions_Txt.Text) = ($"{his.Tackles}", $"{his.Sacks}", $"{his.Interceptions}");
        (defStats_DeflectedPasses_Txt.Text, defStats_FumbleRecoveries_Txt.Text) = ($"{his.KnockDowns}", $"{his.FumbleRecoveries}");
    }

    /// <summary>A man of the side that had the ball at the snap, or of the other, whoever has it by now.</summary>
    bool SetPlayer(bool ofOffense, int playerIndex) {
        var (men, play) = (PlayersManager.instance, MatchManager.instance.beforePlay);
        int team = ofOffense ? play.TeamOnOffense : play.TeamOnDefense;
        teamData = team == men.userTeamData.TeamIndex ? men.userTeamData : men.compTeamData;
        playerData = playerIndex < 0 ? null : teamData.GetPlayer(playerIndex);
        playerStats = playerData?.CurrentGameStats;
        if (playerData is null || playerStats is null) {
            popWindowChoice = PopupWindow.DRIVE;
            return false;
        }
        SetPlayerInformation(playerData);
        ShowTeam(teamData);
        return true;
    }

    void SetPlayerInformation(PlayerData player) => (playerNumber_Txt.Text, playerPosition_Txt.Text, playerName_Txt.Text) =
        ($"{player.Number}", $"{player.PlayerPosition}", player.FullName.ToUpperInvariant());

    void ShowTeam(TeamData team) => (teamBackground_Img.Color, teamCity_Txt.Text) = (team.GetPrimaryColor(), team.GetCity().ToUpperInvariant());
}
