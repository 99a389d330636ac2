namespace OrvoFootball;

/// <summary>What the window tells of the match so far.</summary>
public sealed partial class GUI_PauseWindow {
    public void SetDriveStats() {
        var drive = MatchStatsManager.instance;
        int time = drive.driveTimeInSeconds;
        offensiveTeamLogo_Img.Picture = Sides.Offense.Team.GetMediumLogo();
        (plays_Txt.Text, yards_Txt.Text, firstDowns_Txt.Text) = ($"{drive.currentDrivePlays}", $"{drive.driveTotalYards}", $"{drive.driveFirstDowns}");
        (rushPlays_Txt.Text, rushYards_Txt.Text) = ($"{drive.driveRunPlays}", $"{drive.driveRunYards}");
        (passPlays_Txt.Text, passYards_Txt.Text) = ($"{drive.drivePassPlays}", $"{drive.drivePassYards}");
        timeOfPossession_Txt.Text = $"{time / 60 % 60:00}:{time % 60:00}";
    }

    public void SetBoxScore() {
        boxScore.SetData(Sides.Home.Team, Sides.Away.Team, Sides.Home.Stats, Sides.Away.Stats);
        boxScore.SetPossession(Game.IsHomeTeamOnOffense);
        // Between the halves and after the end there is none.
        gameStatusSummary_Txt.Text = pauseWindowState == PauseWindowState.NormalPause ? TellSituation() : "";
    }

    /// <summary>
    /// The clock, down and distance, and where the ball lies: "2:07 4TH QTR  /  HOU 2nd &amp; 7  /  BALL ON MIA 29". At a kickoff there is no down.
    /// </summary>
    static string TellSituation() {
        var clock = GUIManager.instance.scoreClock;
        string offense = PersistentData.GetOffensiveTeamData().GetAbbreviation(), defense = PersistentData.GetDefensiveTeamData().GetAbbreviation();
        string down = clock.GetDownAndDistance();
        return $"{clock.GetGameClockString()} {TimeManager.GetQuarterString()}  /  {(down == "" ? "" : $"{offense} {down}  /  ")}"
            + $"BALL ON {(FieldManager.IsBallInOpponentTerritory() ? defense : offense)} {FieldManager.GetYardlineFromZPos(MatchManager.instance.ballOn)}";
    }

    public void ShowDriveStats() => driveStats_GO.IsShown = true;
    public void HideDriveStats() => driveStats_GO.IsShown = false;
    public void ShowGameMVP() => gameMVPs_GO.IsShown = true;
    public void HideGameMVP() => gameMVPs_GO.IsShown = false;

    public void SetOffensiveMVP(TeamData teamData, PlayerStats playerStats, PlayerData playerData) {
        offensiveMVP.SetTitle("OFFENSIVE");
        offensiveMVP.SetData(teamData, playerStats, playerData, showPosition: true);
    }

    public void SetDefensiveMVP(TeamData teamData, PlayerStats playerStats, PlayerData playerData) {
        defensiveMVP.SetTitle("DEFENSIVE");
        defensiveMVP.SetData(teamData, playerStats, playerData, showPosition: true);
    }
}
