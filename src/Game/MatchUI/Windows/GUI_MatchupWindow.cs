namespace OrvoFootball;

/// <summary>The card before the match: who plays whom, and where. After it comes the coin toss.</summary>
public sealed partial class GUI_MatchupWindow : Window {
    const float SecondsShown = 5;
    const int WeeksOfSeason = 16;

    protected override bool FadesInRealTime => false;

    /// <summary>
    /// Fills the card and shows it. A scenario goes straight to its first play, unless it wants the coin toss.
    /// </summary>
    public void Init() {
        var home = PersistentData.GetHomeTeamData();
        var away = PersistentData.GetAwayTeamData();
        homeName_Txt.Text = home.GetAbbreviation();
        awayName_Txt.Text = away.GetAbbreviation();
        homeRecord_Txt.Text = RecordText(home);
        awayRecord_Txt.Text = RecordText(away);
        ShowTeamColors();
        week_Txt.Text = WeekText();
        if (PersistentData.stadiumSet is { } stadium) {
            stadium_Txt.Text = stadium.stadiumName.ToUpperInvariant();
            city_Txt.Text = stadium.stadiumLocation.ToUpperInvariant();
        }

        if (PersistentData.inLabScene) return;
        if (!PersistentData.startedFromGameScene || PersistentData.instance.scenarioDoCoinToss) ShowWindow();
    }

    static string WeekText() {
        if (Game.IsQuickMatch) return "EXHIBITION";
        return PersistentData.seasonWeek <= WeeksOfSeason ? $"WEEK {PersistentData.seasonWeek}" : "PLAYOFFS";
    }

    /// <summary>The team's wins and losses this season.</summary>
    static string RecordText(TeamData team) {
        if (Game.IsQuickMatch) return "0-0";
        var season = team.CurrentSeasonStats;
        return $"{season.GetRegularSeasonWins()}-{season.GetRegularSeasonLosses()}";
    }

    public override void ShowWindow() {
        base.ShowWindow();
        GUIManager.instance.scoreClock.HideWindow();
        StartGameCoroutine();
    }

    public Routine StartGameCoroutine() => StartRoutine(ShowBriefly());

    /// <summary>Shows the card for some seconds, counted from the end of the loading screen.</summary>
    IEnumerator<Wait> ShowBriefly() {
        yield return Wait.Until(() => !LoadingScreenManager.self.IsVisible());
        yield return Wait.Seconds(SecondsShown);
        StartGame();
    }

    public void StartGame() {
        HideWindow();
        GUIManager.instance.coinTossManager.ShowWindow();
    }
}
