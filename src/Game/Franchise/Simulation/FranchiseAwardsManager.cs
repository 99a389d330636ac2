namespace OrvoFootball;

/// <summary>The players of each week, and the ten awards of the year.</summary>
public sealed partial class FranchiseAwardsManager : HubWindow {
    static readonly (Hint, string)[] weeklyLegend = [BottomBarManager.Page, (BottomBarManager.Teams, "Week")];

    /// <summary>The week that is shown, from 0.</summary>
    int showingWeekIndex;

    protected override HubTab Home => HubTab.Dashboard;
    bool IsWeeklyAwardsVisible => tabs.Active == 0;
    public override int Legend =>
        IsWeeklyAwardsVisible ? BottomBarManager.NumberOf(weeklyLegend) : BottomBarManager.PagesLegend;
    public override bool HasGradientCover => !IsWeeklyAwardsVisible;
    public override Element? FirstFocus => null;

    /// <summary>
    /// Opens on the last week that was played, and after the regular season on the awards of the year.
    /// </summary>
    public override void ShowWindow() {
        year_Txt.Text = $"{Franchise.GetCurrentYear()}";
        showingWeekIndex = Math.Clamp(League.currentWeek - 2, 0, League.NumberOfWeeksInSeason - 1);
        SetWeeklyAwards();
        SetYearlyAwards();
        Select(Franchise.InRegularSeason() ? 0 : 1);
        base.ShowWindow();
    }

    void SetWeeklyAwards() {
        week.Text = $"WEEK {showingWeekIndex + 1}";
        week.ShowEnds(isFirst: showingWeekIndex == 0, isLast: showingWeekIndex == League.NumberOfWeeksInSeason - 1);
        bool isPlayed = showingWeekIndex + 1 < League.currentWeek;
        offensivePlayerOfWeek.SetData(isPlayed ? League.offPlayersOfTheWeek[showingWeekIndex] : null,
            AwardType.Offensive_Player_Of_The_Week);
        defensivePlayerOfWeek.SetData(isPlayed ? League.defPlayersOfTheWeek[showingWeekIndex] : null,
            AwardType.Defensive_Player_Of_The_Week);
    }

    /// <summary>Fills the cards in the order of the award types, from the MVP on.</summary>
    void SetYearlyAwards() {
        Award?[] awards = [
            League.mvp, League.offPlayerOfTheYear, League.defPlayerOfTheYear, League.rookieOfTheYear,
            League.quarterbackOfTheYear, League.runningBackOfTheYear, League.receiverOfTheYear,
            League.defensiveLinemanOfTheYear, League.linebackerOfTheYear, League.defensiveBackOfTheYear,
        ];
        bool areAwarded = !Franchise.InRegularSeason();
        for (int i = 0; i < yearlyAwards.Length; i++)
            yearlyAwards[i].SetData(areAwarded ? awards[i] : null, AwardType.League_MVP + i);
    }

    void ShowWeeklyAwards() => SwitchTo(0);
    void ShowYearlyAwards() => SwitchTo(1);

    void SwitchTo(int tab) {
        Sounds.PlayTabSwipe();
        Select(tab);
    }

    void Select(int tab) {
        tabs.Select(tab, atOnce: !IsOpen);
        week.Element.IsShown = IsWeeklyAwardsVisible;
    }

    void ChangeToPrevWeeks() => StepShownWeek(-1);
    void ChangeToNextWeeks() => StepShownWeek(1);

    void StepShownWeek(int by) {
        if ((uint)(showingWeekIndex + by) >= (uint)League.NumberOfWeeksInSeason) return;
        Sounds.PlayButtonToggle();
        showingWeekIndex += by;
        SetWeeklyAwards();
    }

    protected override void Frame() {
        if (!IsInUse) return;
        var users = UserManager.instance;
        const int playerOne = (int)Player.One;
        if (IsWeeklyAwardsVisible && users.RightBumperWasPressed(playerOne)) ShowYearlyAwards();
        else if (!IsWeeklyAwardsVisible && users.LeftBumperWasPressed(playerOne)) ShowWeeklyAwards();
        if (IsWeeklyAwardsVisible) week.ReadButtons();
    }
}
