namespace OrvoFootball;

/// <summary>
/// The banner with the score after each quarter. When it disappears, the next quarter begins, if there is one.
/// </summary>
public sealed partial class GUI_QuarterWindow : Window {
    const float SecondsShown = 3;

    protected override bool FadesInRealTime => false;

    public void Init() {
        ShowTeamColors();
        homeTeam_Txt.Text = PersistentData.GetHomeTeamCity();
        awayTeam_Txt.Text = PersistentData.GetAwayTeamCity();
    }

    public void ShowWindow(string announcement, int quarter) {
        var windows = GUIManager.instance;
        windows.kickMeter.HideWindow();
        windows.playerFocusDisplay.Hide();
        homeScore.Text = $"{Sides.Home.Stats.score}";
        awayScore.Text = $"{Sides.Away.Stats.score}";
        announcementText.Text = announcement;
        ShowWindow();
        windows.scoreClock.SetQuarter();
        ShowWindowBriefly(quarter);
    }

    public Routine ShowWindowBriefly(int quarter) => StartRoutine(ShowBriefly(quarter));

    IEnumerator<Wait> ShowBriefly(int quarter) {
        GUIManager.instance.scoreClock.HideNextPlay();
        yield return Wait.Seconds(SecondsShown);
        HideWindow();
        if (quarter is 1 or 3 or 5) MatchManager.instance.HandleEndOfQuarter(quarter);
        else if (quarter == 4) MatchManager.instance.StartOvertime();
    }
}
