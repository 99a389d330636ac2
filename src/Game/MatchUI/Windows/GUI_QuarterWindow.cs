namespace OrvoFootball;

/// <summary>The banner between two quarters. When it goes, the next one begins.</summary>
public sealed partial class GUI_QuarterWindow : Window {
    const float secondsShown = 3;

    public void Init() { }

    public void ShowWindow(string announcement, int quarter) {
        announcementText.Text = announcement;
        ShowWindow();
        ShowWindowBriefly(quarter);
    }

    public Routine ShowWindowBriefly(int quarter) => StartRoutine(ShowBriefly(quarter));

    IEnumerator<Wait> ShowBriefly(int quarter) {
        yield return Wait.Seconds(secondsShown);
        HideWindow();
        if (quarter is 1 or 3 or 5) MatchManager.instance.HandleEndOfQuarter(quarter);
        else if (quarter == 4) MatchManager.instance.StartOvertime();
    }
}
