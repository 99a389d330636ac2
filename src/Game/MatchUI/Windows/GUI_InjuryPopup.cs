namespace OrvoFootball;

/// <summary>Two notices: a player was hurt, and a player comes back.</summary>
public sealed partial class GUI_InjuryPopup : Window {
    /// <summary>Seconds of game time until the notice appears, and for which it is then shown.</summary>
    const float DelaySeconds = 2, SecondsShown = 6;
    /// <summary>A notice that was shown for this many seconds doesn't come back after the next play.</summary>
    const float SecondsToRead = 2.5f;

    Routine? injuredNoticeRoutine, returningNoticeRoutine;

    /// <summary>Whether one of the notices is shown.</summary>
    public bool IsNoticeOpen => injuredPlayerPopup_GO.IsOpen || returningPlayerPopup_GO.IsOpen;
    /// <summary>Whether one of the notices is shown, or will be as soon as there is room.</summary>
    public bool HasNotice =>
        injuredNoticeRoutine is { IsRunning: true } || returningNoticeRoutine is { IsRunning: true };

    /// <summary>The window is always open; only its notices appear and disappear.</summary>
    protected override void Started() => ShowAtOnce();

    public void ShowInjuredPlayer(PlayerData player, bool isUserTeam) {
        if (player.CurrentInjury is not { } injury) return;
        ShowPlayer(player, injuredPlayerPosAndNumber_Txt, injuredPlayerName_Txt);
        ShowTeam(isUserTeam, injuredPlayerBackground_Img, injuredPlayerLogo_Img);
        injuredPlayerInjury_Txt.Text = injury.injuryCategory;
        injuredExpectedReturn_Txt.Text = injury.weeksRemaining < 1 ? "EXPECTED TO RETURN" : "NOT EXPECTED TO RETURN";
        Show(ref injuredNoticeRoutine, injuredPlayerPopup_GO);
    }

    public void ShowReturningPlayer(PlayerData player, bool isUserTeam) {
        ShowPlayer(player, returningPlayerPosAndNumber_Txt, returningPlayerName_Txt);
        ShowTeam(isUserTeam, returningPlayerBackground_Img, returningPlayerLogo_Img);
        Show(ref returningNoticeRoutine, returningPlayerPopup_GO);
    }

    static void ShowPlayer(PlayerData player, Element number, Element name) {
        number.Text = $"{player.PlayerPosition} #{player.Number}";
        name.Text = player.FirstInitalAndLastName;
    }

    static void ShowTeam(bool isUserTeam, Element background, Element logo) {
        background.On(TeamColor.Of(Sides.Of(isUserTeam).IsHome).Background);
        logo.Picture = Sides.Of(isUserTeam).Team.GetSmallLogo();
    }

    /// <summary>Shows the notice for its full time, even if an older one was about to disappear.</summary>
    void Show(ref Routine? running, Element notice) {
        running?.Stop();
        running = StartRoutine(ShowBriefly(notice));
    }

    /// <summary>
    /// The notice must not cover a play, play calling, a penalty, a coin toss or another notice. It waits for them, and
    /// until the last play is settled, because calls or a penalty may follow at once.
    /// </summary>
    IEnumerator<Wait> ShowBriefly(Element notice) {
        notice.Close(0);
        yield return Wait.Seconds(DelaySeconds);
        for (double left = SecondsShown; left > 0;) {
            var windows = GUIManager.instance;
            bool isFree = !Game.IsPlayActive
                && !MatchManager.instance.IsPlayUnresolved
                && !Game.IsPlaybookVisible
                && !windows.penaltyGUI.IsVisible()
                && !windows.coinTossManager.IsOpen
                && !windows.AreSubstitutionsShown
                && (notice.IsOpen || !IsNoticeOpen);
            if (isFree && !notice.IsOpen) {
                notice.Open();
            } else if (!isFree && notice.IsOpen) {
                notice.Close(0);
                if (SecondsShown - left >= SecondsToRead) yield break;
            }
            yield return Wait.Frame;
            if (isFree) left -= World.Current.Clock.Delta;
        }
        notice.Close();
    }
}
