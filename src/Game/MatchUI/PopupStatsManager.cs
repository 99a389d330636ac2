namespace OrvoFootball;

public enum PopupWindow { DRIVE, QB, OFF, DEF }

/// <summary>The card between two plays: stats of the drive, or of a man from the last play.</summary>
public sealed partial class PopupStatsManager : Window {
    /// <summary>Seconds of game time. The snap hides the card in any case.</summary>
    const float SecondsShown = 7;

    public PopupWindow popWindowChoice;
    public TeamData? teamData;
    public PlayerData? playerData;
    public PlayerStats? playerStats;

    Routine? autoHide;

    public void Init() => HideAtOnce();

    /// <summary>
    /// Shows the card while the men line up again. It stays hidden before a drive's first play, when there are no stats
    /// yet, and in two-player matches, where the other user's panel takes its place.
    /// </summary>
    public override void ShowWindow() {
        if (MatchStatsManager.instance.currentDrivePlays == 0 || Game.Is2PMatch || title_Txt.Text == "") return;
        // The clock may have run on since the last play.
        if (popWindowChoice == PopupWindow.DRIVE) UpdateDriveStats();
        autoHide?.Stop();
        autoHide = StartRoutine(ShowBriefly());
    }

    IEnumerator<Wait> ShowBriefly() {
        // A notice that opens in the same frame would hide the card as soon as it has flashed up.
        yield return Wait.Frame;
        PlaceCard();
        if (IsPlaceNeeded) yield break;
        base.ShowWindow();
        yield return Wait.Seconds(SecondsShown);
        base.HideWindow();
    }

    /// <summary>Hides the card as soon as the ball can be snapped, or if something else needs its place.</summary>
    protected override void Frame() {
        if (!IsVisible()) return;
        PlaceCard();
        if (MatchManager.instance.IsSnapAllowed || IsPlaceNeeded) HideWindow();
    }

    bool IsPlaceNeeded {
        get {
            var art = PlayArtManager.instance;
            var windows = GUIManager.instance;
            return art.showingOffense
                || art.showingDefense
                || windows.injuryPopup.HasNotice
                || windows.AreSubstitutionsShown
                || IsAnybodyCovered;
        }
    }

    bool IsAnybodyCovered => Game.OffensivePlayers.Any(IsCovered) || Game.DefensivePlayers.Any(IsCovered);

    /// <summary>Whether the card covers a man who has taken his place.</summary>
    bool IsCovered(PlayerAI man) {
        const float waistHeight = 0.5f, sideMargin = 12;
        if (man.anim.GetInteger(PlayerAI.hash.atPlayPositionBool) == 0) return false;
        var place = man.trans.Drawn(World.Current.Clock).Position;
        return CameraMovement.instance.Lens.ToScreen(place + new Vector3(0, waistHeight, 0), out var at)
            && at.X > card.Position.X - sideMargin
            && at.X < card.Position.X + Width + sideMargin
            && at.Y > card.Position.Y;
    }

    public override void HideWindow() {
        autoHide?.Stop();
        HideAtOnce();
    }

    /// <summary>Fills the card with stats of a man from the last play, or else of the drive.</summary>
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
        var dice = World.Current.Dice;
        var drive = MatchStatsManager.instance;
        if (dice.Int(1, 11) >= 6 && drive.driveRunPlays + drive.drivePassPlays > 0) return PopupWindow.DRIVE;
        if (MatchManager.instance.lastPlayYardsGained < 0) return PopupWindow.DEF;
        if (!Game.IsPass) return PopupWindow.OFF;
        return Game.PET_IsIncomplete || dice.Int(0, 2) == 0 ? PopupWindow.QB : PopupWindow.OFF;
    }

    public void UpdateDriveStats() {
        var drive = MatchStatsManager.instance;
        int time = drive.CurrentDrive.Seconds;
        var team = PersistentData.GetOffensiveTeamData();
        ShowTeam(team, team.GetCity(), $"THIS DRIVE  {time / 60 % 60:00}:{time % 60:00}");
        ShowStats(null,
            ("PLAYS", $"{drive.currentDrivePlays}"),
            ("RUSHES", $"{drive.driveRunPlays}"),
            ("PASSES", $"{drive.drivePassPlays}"),
            ("YARDS", $"{drive.driveTotalYards}"),
            ("RUSHING", $"{drive.driveRunYards}"),
            ("PASSING", $"{drive.drivePassYards}"));
    }

    public void UpdateQBStats(int playerIndex) {
        if (!TrySetPlayer(ofOffense: true, playerIndex) || playerStats is not { } his) return;
        ShowStats(Portrait,
            ("COMP", $"{his.QBCompletions}/{his.QBAttempts}"),
            ("YARDS", $"{his.QBPassYards}"),
            ("TD", $"{his.QBPassTDs}"),
            ("INT", $"{his.QBInts}"));
    }

    public void UpdateOffensivePlayerStats(int playerIndex) {
        if (!TrySetPlayer(ofOffense: true, playerIndex) || playerStats is not { } his) return;
        ShowStats(Portrait,
            ("RUSHES", $"{his.RushAttempts}"),
            ("YARDS", $"{his.RushYards}"),
            ("TD", $"{his.RushTDs + his.ReceivingTDs}"),
            ("CATCHES", $"{his.Receptions}"),
            ("YARDS", $"{his.ReceivingYards}"),
            ("TARGETS", $"{his.Targets}"));
    }

    public void UpdateDefensivePlayerStats(int playerIndex) {
        if (!TrySetPlayer(ofOffense: false, playerIndex) || playerStats is not { } his) return;
        ShowStats(Portrait,
            ("TACKLES", $"{his.Tackles}"),
            ("SACKS", $"{his.Sacks}"),
            ("INT", $"{his.Interceptions}"),
            ("DEFLECTED", $"{his.KnockDowns}"),
            ("RECOVERED", $"{his.FumbleRecoveries}"));
    }

    Picture? Portrait => PortraitManager.self.GetPlayerPortrait(playerData!, teamData == PersistentData.GetUserTeam());

    /// <summary>
    /// Picks the card's man from the side that was on offense, or on defense, at the snap. False if he has no stats.
    /// </summary>
    bool TrySetPlayer(bool ofOffense, int playerIndex) {
        var men = PlayersManager.instance;
        var play = MatchManager.instance.beforePlay;
        int team = ofOffense ? play.TeamOnOffense : play.TeamOnDefense;
        teamData = team == men.userTeamData.TeamIndex ? men.userTeamData : men.compTeamData;
        playerData = playerIndex < 0 ? null : teamData.GetPlayer(playerIndex);
        playerStats = playerData?.CurrentGameStats;
        if (playerData is null || playerStats is null) {
            popWindowChoice = PopupWindow.DRIVE;
            return false;
        }
        string subtitle = $"{teamData.GetCity()}  {playerData.PlayerPosition} #{playerData.Number}";
        ShowTeam(teamData, playerData.FullName, subtitle);
        return true;
    }
}
