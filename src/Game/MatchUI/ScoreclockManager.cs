namespace OrvoFootball;

/// <summary>
/// The strip that stays on the screen during a match. Some of its texts are asked for: the clock by who wants to know whether time is up,
/// down and distance by whoever tells of the play.
/// </summary>
public sealed partial class ScoreclockManager : Window {
    public void Init() {
        UpdateUserTeamScore();
        UpdateCompTeamScore();
        SetQuarter();
    }

    public void DimWindow() { }

    // ---- teams

    public void UpdateUserTeamScore() { }
    public void UpdateCompTeamScore() { }
    /// <summary>Marks who has the ball.</summary>
    public void SetMatchState() { }
    public void SetQuarter() { }

    public void EnableAllTimeouts() { }
    /// <param name="timeoutsUsed">How many are left.</param>
    public void SetUserTimeouts(int timeoutsUsed) { }
    public void SetCompTimeouts(int timeoutsUsed) { }
    public void ShowTimeout(bool userCalledTimeout) { }
    public void HideTimeout() { }

    public void ShowPenalty() { }
    public void HidePenalty() { }
    public void ShowScorePopup(bool showForUserTeam, string message) { }
    public void HideScorePopups() { }

    // ---- clocks

    public void DisplayPlayClock() { }
    public void SetPlayClock(string text) { }
    public string GetPlayClockString() => playClock_Txt.Text;
    public void ShowPlayClock() { }
    public void HidePlayClock() { }

    /// <summary>A clock that has run out reads "0:00".</summary>
    public void SetGameClock(int mins, int secs) => gameClock_Txt.Text = mins < 0 || mins == 0 && secs < 1 ? "0:00" : $"{mins}:{secs:00}";
    public string GetGameClockString() => gameClock_Txt.Text;

    // ---- the situation, beside the team that has the ball

    public void SetYardLine() { }
    public void SetYardLine(string text) { }
    public void ShowForwardArrow() { }
    public void ShowBackwardArrow() { }
    public void SetDownAndDistance(string text) { }
    public void ResetDownAndDistance() { }
    public void HideDownAndDistanceParent() { }
    public string GetDownAndDistance() => downAndDistance_Txt.Text;
    public void SetPersonnel(string text) { }
    public void ResetPersonnel() { }
}
