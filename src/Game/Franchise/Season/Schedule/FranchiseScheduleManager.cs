/*
 * Fills and switches the four sections of one window. ShowWindow picks the conference and week,
 * fills the sections and then selects one, so that switching tabs later needs no new data.
 * Changing the week or the conference refills only the sections that depend on it. Both numbers
 * count from 1, while the schedule and score arrays count weeks from 0. Opening a box score hides
 * the window and keeps the focused element in chosenGame, and ReturnFromGameStatsWindow shows the
 * window again without filling it anew.
 */
namespace OrvoFootball;

/// <summary>The schedule window: the user's season, a week of the league, the playoffs and the standings.</summary>
public sealed partial class FranchiseScheduleManager : HubWindow {
    const int TeamSection = 0, LeagueSection = 1, PlayoffSection = 2, StandingsSection = 3;

    /// <summary>
    /// With the tier system, showingConference holds the number of a tier instead of a conference.
    /// </summary>
    public int tabSectionIndex, showingWeek = 1, showingConference = 1;

    protected override HubTab Home => HubTab.Dashboard;
    public override bool HasGradientCover => tabSectionIndex == StandingsSection;

    public override Element? FirstFocus {
        get {
            if (chosenGame is { IsWithinReach: true }) return chosenGame;
            return tabSectionIndex switch {
                // The last game that was played.
                TeamSection => teamScheduleList[Math.Clamp(League.currentWeek - 2, 0, Weeks - 1)].Element,
                LeagueSection => UsersGame(LeagueSlots),
                PlayoffSection => UsersGame(Bracket),
                _ => null,
            };
        }
    }

    /// <summary>The last game of the user's team, or the first in the list if it has none.</summary>
    static Element UsersGame(GameSlot?[] games) =>
        (Array.FindLast(games, game => game?.Element.Mark == Mark.Own) ?? games[0])!.Element;

    /// <summary>The slots of the league schedule, for tiers or conferences.</summary>
    internal LeagueScheduleSlot[] LeagueSlots =>
        League.UsesTierSystem ? leagueScheduleList_Tier : leagueScheduleList_NFL;
    /// <summary>The playoff bracket that is shown. The small one has null in place of games it lacks.</summary>
    PlayoffSlot?[] Bracket {
        // With tiers the result depends on showingConference, so read it again after that changes.
        get {
            if (!League.UsesTierSystem) return playoffSlots_NFL;
            return showingConference == 1 ? eightSeeds : fourSeeds;
        }
    }

    /// <summary>Opens on the user's schedule, or on the playoffs once they begin.</summary>
    public override void ShowWindow() {
        showingConference = Franchise.InRegularSeason() ? League.UsersConference : Franchise.TierOfUsersBracket(3);
        // Playoff rounds count as weeks after the season, which the league schedule has no rows
        // for. The clamp then stays on the last regular week.
        showingWeek = Math.Clamp(League.currentWeek, 1, League.NumberOfWeeksInSeason);
        SetDisplayType();
        SetTeamScheduleWindowData();
        SetLeagueScheduleWindowData();
        SetStandingsWindowData();
        ShowPlayoffBracket();
        // Comes after the filling, because FirstFocus looks for the slot marked as the user's, and
        // SetScores sets that mark.
        ShowSection(Franchise.InRegularSeason() ? TeamSection : PlayoffSection, atOnce: true);
        base.ShowWindow();
    }

    public void ShowStandings() {
        // Has to come first, since ShowWindow selects a section of its own that the next call
        // replaces.
        ShowWindow();
        ShowSection(StandingsSection, atOnce: true);
    }

    protected override void Frame() {
        if (!IsInUse) return;
        var users = UserManager.instance;
        int turn = users.PageTurn(0);
        // A turn past either end is dropped and does not wrap: from section 3, a turn of 1 gives 4
        // and fails the test.
        if (turn != 0 && tabSectionIndex + turn is >= TeamSection and <= StandingsSection)
            ShowSection(tabSectionIndex + turn);
        if (tabSectionIndex == LeagueSection) shownWeek.ReadButtons();
        // Reads the press directly, because the button takes none while windows fade in or out.
        if (users.Action4WasPressed(0) && change_Btn.IsShown) ChangeTierOrConference();
    }

    // ---- switching sections

    public void ShowTeamScheduleWindow() => ShowSection(TeamSection);
    public void ShowLeagueScheduleWindow() => ShowSection(LeagueSection);
    public void ShowPlayoffScheduleWindow() => ShowSection(PlayoffSection);
    public void ShowStandingsWindow() => ShowSection(StandingsSection);

    void ShowSection(int section, bool atOnce = false) {
        if (!atOnce) Sounds.PlayTabSwipe();
        tabSectionIndex = section;
        // Cleared before FirstFocus is read below, or the focus could return to a game of the
        // section being left.
        chosenGame = null;
        tabs.Select(section, atOnce);
        ShowHead();
        World.Current.Focus = FirstFocus;
    }

    /// <summary>Goes from tier 1 to 3, then to 2, and back to 1.</summary>
    public void ChangeTier() {
        Sounds.PlayButtonToggle();
        // From 1 this jumps to the highest tier, and 2 and 3 step down by one. It relies on there
        // being three tiers: a tier 4 would lead back to itself.
        showingConference = showingConference is 2 or 3 ? showingConference - 1 : League.NumberOfConferences;
        ShowConference();
        // The user's game may now be in another slot or bracket, or in none, so the focus is
        // chosen again.
        World.Current.Focus = FirstFocus;
    }

    public void ChangeConference() {
        Sounds.PlayButtonToggle();
        showingConference = showingConference < League.NumberOfConferences ? showingConference + 1 : 1;
        ShowConference();
    }

    /// <summary>
    /// Updates all sections, so that schedule, playoffs and standings show the same conference or tier.
    /// </summary>
    void ShowConference() {
        // The user's own schedule is left out, because it follows League.UsersConference and not
        // the conference shown.
        SetLeagueScheduleWindowData();
        ShowPlayoffBracket();
        SetStandingsWindowData();
        ShowHead();
    }

    public void ChangeToPrevWeek() => StepShownWeek(-1);
    public void ChangeToNextWeek() => StepShownWeek(1);

    void StepShownWeek(int by) {
        // Leaves before the sound, so a step before week 1 or past the last week is silent and
        // changes nothing.
        if (showingWeek + by < 1 || showingWeek + by > League.NumberOfWeeksInSeason) return;
        Sounds.PlayButtonToggle();
        showingWeek += by;
        SetLeagueScheduleWindowData();
        ShowHead();
    }

    // ---- contents of the sections

    void SetTeamScheduleWindowData() {
        var schedule = League.GetScheduleByTier(League.UsersConference);
        var scores = League.GetScoresByWeek(League.UsersConference);
        for (int week = 1; week <= League.NumberOfWeeksInSeason; week++) {
            var line = teamScheduleList[week - 1];
            line.SetWeekText(week);
            int user = Franchise.FindUserInWeek(week);
            // Opponents sit side by side in a week's row, with the home team at the even index.
            // Flipping the lowest bit finds the other one: 4 gives 5, and 5 gives 4.
            int opponent = user ^ 1;
            line.SetOpponent(Franchise.GetTeamData(schedule[week - 1, opponent]), userIsHome: user % 2 == 0);
            // A score shows only for a week before the current one, and only if both summaries
            // exist. Otherwise the line counts as not played.
            if (week < League.currentWeek
                && scores[week - 1, user] is { } own
                && scores[week - 1, opponent] is { } other) {
                line.SetScore(own.TeamGameStats.score, other.TeamGameStats.score);
            } else line.SetGameNotPlayed();
        }
    }

    void SetLeagueScheduleWindowData() {
        var schedule = League.GetScheduleByTier(showingConference);
        var scores = League.GetScoresByWeek(showingConference);
        int week = showingWeek - 1;
        foreach (var (game, slot) in LeagueSlots.Index()) {
            int home = 2 * game;
            int away = home + 1;
            // Teams go first, because SetScores compares their indices with the user's team to set
            // the mark and the icons.
            slot.SetTeams(schedule[week, home], schedule[week, away], showingConference);
            slot.SetScores(ScoreOf(scores[week, home]), ScoreOf(scores[week, away]), showingWeek);
        }
    }

    /// <summary>
    /// A missing summary becomes 0, and SetScores reads 0-0 as a game not played.
    /// </summary>
    static int ScoreOf(GameSummary? summary) => summary?.TeamGameStats.score ?? 0;

    void ShowPlayoffBracket() {
        bool isTier = League.UsesTierSystem;
        eightSeedBracket.IsShown = isTier && showingConference == 1;
        fourSeedBracket.IsShown = isTier && showingConference != 1;
        leagueBracket.IsShown = !isTier;
        if (fourSeedBracket.IsShown) ShowFourSeedTexts();
        // Resets the slots first, so games of rounds without teams yet keep their default display.
        foreach (var (slotIndex, slot) in Bracket.Index()) {
            if (isTier) slot?.SetDefaultPlayoffDisplay_Tier(slotIndex, showingConference);
            else slot?.SetDefaultPlayoffDisplay_NFL(slotIndex);
        }
        if (Franchise.InRegularSeason()) return;
        // The index of each round's first slot. With tiers, round 1 fills slots 0 to 3, round 2
        // slots 4 and 5, and round 3 slot 6. The small bracket keeps the same numbering.
        int[] firstSlots = isTier ? [0, 4, 6] : [0, 6, 10, 12];
        for (int round = 1; round <= firstSlots.Length; round++) FillRound(round, firstSlots[round - 1]);
    }

    void FillRound(int round, int slotIndex) {
        var teams = League.GetPlayoffSchedule(round, showingConference);
        var scores = League.GetPlayoffScores(round, showingConference);
        for (int home = 0; home + 1 < teams.Length; home += 2) {
            // The index moves on even when the slot is null, which keeps later games in line with
            // their teams.
            if (Bracket[slotIndex++] is not { } slot) continue;
            slot.SetTeams(teams[home], teams[home + 1], showingConference);
            // Rounds continue the count of weeks: after a season of 10 weeks, round 2 is week 12.
            // SetScores compares this with the current week to offer watching.
            slot.SetScores(ScoreOf(scores[home]), ScoreOf(scores[home + 1]), League.NumberOfWeeksInSeason + round);
        }
    }

    // ---- the box score of a game

    public void ShowUserGameSummary(int opponentIndex, int week) =>
        ShowGame(League.GetScoresByWeek(League.UsersConference), week, Franchise.FindUserInWeek(week),
            Franchise.FindTeamIndexInSchedule(week, League.UsersConference, opponentIndex));

    public void ShowGameSummary_RegularSeason(int homeIndex, int awayIndex) =>
        ShowGame(League.GetScoresByWeek(showingConference), showingWeek,
            Franchise.FindTeamIndexInSchedule(showingWeek, showingConference, homeIndex),
            Franchise.FindTeamIndexInSchedule(showingWeek, showingConference, awayIndex));

    /// <summary>
    /// Puts the home team first whichever way the two are passed, as it has the lower index of the
    /// pair: 5 and 4 become home 4 and away 5.
    /// </summary>
    void ShowGame(GameSummary?[,] scores, int week, int one, int other) =>
        ShowGame(scores[week - 1, Math.Min(one, other)], scores[week - 1, Math.Max(one, other)]);

    /// <summary>
    /// Keeps the order of its arguments, unlike the regular season path, so the caller must name
    /// the home team first.
    /// </summary>
    public void ShowGameSummary_Playoff(int playoffRound, int homeIndex, int awayIndex) {
        var scores = League.GetPlayoffScores(playoffRound, showingConference);
        ShowGame(scores[Franchise.FindTeamIndexInPlayoffSchedule(playoffRound, showingConference, homeIndex)],
            scores[Franchise.FindTeamIndexInPlayoffSchedule(playoffRound, showingConference, awayIndex)]);
    }

    void ShowGame(GameSummary? home, GameSummary? away) {
        // Without both summaries nothing happens and the window stays open.
        if (home is null || away is null) return;
        chosenGame = World.Current.Focus;
        HideWindow();
        Franchise.gameStatsWindow.SetGameData(Franchise.GetTeamData(home.TeamIndex),
            Franchise.GetTeamData(away.TeamIndex), home, away);
        Franchise.gameStatsWindow.ShowWindow();
    }

    Element? chosenGame;

    /// <summary>Returns to the window as it was, with the focus on the game that was opened.</summary>
    public void ReturnFromGameStatsWindow() {
        // Calls the base method, because this class's own ShowWindow would reset section, week and
        // conference.
        base.ShowWindow();
        MoveFocus();
    }
}
