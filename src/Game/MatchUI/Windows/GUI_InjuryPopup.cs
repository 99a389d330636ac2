namespace OrvoFootball;

/// <summary>Two notices: a player was hurt, and a player comes back.</summary>
public sealed partial class GUI_InjuryPopup : Window {
    /// <summary>In the match's time: from the news to the notice, and until it goes.</summary>
    const float secondsBefore = 2, secondsShown = 6;

    Routine? injuredNotice, returningNotice;

    /// <summary>The notices come and go one by one.</summary>
    protected override void Started() => ShowAtOnce();

    public void ShowInjuredPlayer(PlayerData player, bool isUserTeam) {
        if (player.CurrentInjury is not { } injury) return;
        Tell(player, injuredPlayerPosAndNumber_Txt, injuredPlayerName_Txt);
        injuredPlayerPopup_GO.Color = ColorOf(isUserTeam);
        injuredPlayerInjury_Txt.Text = injury.injuryCategory;
        injuredExpectedReturn_Txt.Text = injury.weeksRemaining < 1 ? "EXPECTED TO RETURN" : "NOT EXPECTED TO RETURN";
        Show(ref injuredNotice, injuredPlayerPopup_GO);
    }

    public void ShowReturningPlayer(PlayerData player, bool isUserTeam) {
        Tell(player, returningPlayerPosAndNumber_Txt, returningPlayerName_Txt);
        returningPlayerPopup_GO.Color = ColorOf(isUserTeam);
        Show(ref returningNotice, returningPlayerPopup_GO);
    }

    static void Tell(PlayerData player, Element number, Element name) =>
        (number.Text, name.Text) = ($"{player.PlayerPosition} #{player.Number}", player.FirstInitalAndLastName);

    static Color ColorOf(bool isUserTeam) =>
        isUserTeam == PersistentData.userIsHome ? PersistentData.GetHomeBackgroundColor() : PersistentData.GetAwayBackgroundColor();

    /// <summary>Fresh news have their own time, whenever those before them would have gone.</summary>
    void Show(ref Routine? running, Element notice) {
        running?.Stop();
        running = StartRoutine(ShowBriefly(notice));
    }

    static IEnumerator<Wait> ShowBriefly(Element notice) {
        yield return Wait.Seconds(secondsBefore);
        notice.Open(0);
        yield return Wait.Seconds(secondsShown);
        notice.Close(0);
    }
}
