namespace OrvoFootball.Tests;

// Matches in which the game closes right after the last whistle, as in a power failure.
public sealed partial class HubTests {
    static SGD_FranchiseData League => Franchise.franchiseData;

    void OpenFirstSlot() {
        Press(Title.mainMenu.franchiseMode_Btn);
        Press(Slots.franchiseFileSlots[0].slot_Btn);
        WaitForHub();
    }

    /// <summary>Plays a few plays of the first quarter, and then the last one of the match.</summary>
    void PlayToTheLastWhistle(bool isOvertime) {
        var match = MatchManager.instance;
        var play = PlayManager.instance;
        Assert.True(game.RunUntil(() => play.playActive && match.matchStatsManager.currentDrivePlays > 2, 1200));
        TimeManager.SetQuarter(isOvertime ? 5 : 4);
        match.AddScore(3);
        play.StatsOf(Game.Kicker).FGMade++;
        if (isOvertime) {
            // A score that ends overtime ends the match, without a call of PlayManager.CleanUpPlay.
            match.ForceOvertimeGameToEnd();
            match.EndPlay(PlayEndType.MadeFG);
        } else TimeManager.SetGameClockToZero();
        Assert.True(game.RunUntil(() => match.isDecided, 600));
    }

    /// <summary>Stats of all men of both teams.</summary>
    static int[][] StatsOf(IEnumerable<TeamData> teams, Func<PlayerData, PlayerStats?> of) {
        return [.. teams.SelectMany(team => team.MainRoster.GetPlayers()).Select(StatsOfMan)];

        int[] StatsOfMan(PlayerData? man) {
            if (man is null || of(man) is not { } stats) return [];
            return [stats.RushYards, stats.ReceivingYards, stats.Tackles, stats.FGMade];
        }
    }

    [Theory]
    [InlineData(false, false, false), InlineData(false, true, true), InlineData(true, false, true)]
    public void AFinishedMatchCountsOnceEvenAfterACrash(bool isOfOthers, bool isOvertime, bool isFinalShown) {
        SavedGameManager.self.gameSettings.QuarterLength = 0;
        StartFranchise(0, tiers: true);
        var checks = new FranchiseChecks();
        int tier = League.UsersConference;
        int slot = Franchise.FindUserInWeek(1) & ~1;
        if (isOfOthers) slot = slot < 2 ? 2 : 0;
        int[] pair = [.. Enumerable.Range(slot, 2).Select(place => League.GetScheduleByTier(tier)[0, place])];
        GoIntoMatch(() => {
            if (isOfOthers) Franchise.WatchMatch(pair[0], pair[1], tier, 0);
            else Press(Dashboard.spectateGame_Btn);
        });
        // The notice of another injury would be right.
        PersistentData.injuriesOn = false;
        var home = PersistentData.GetHomeTeamData();
        var away = PersistentData.GetAwayTeamData();
        int back = home.TeamDepthChart.GetStartingRBIndex();
        home.GetPlayer(back)!.CurrentInjury =
            new(InjuryType.Leg_Injury, "LEG INJURY", StartingPosition.RB, "", 0, 10000);
        home.TeamDepthChart.SubInNextPlayerOnDepthChartForThisStarter(back);
        PlayToTheLastWhistle(isOvertime);
        bool isTold = false;
        if (isFinalShown) {
            Assert.True(game.RunUntil(() => {
                isTold |= GUIManager.instance.injuryPopup.IsNoticeOpen;
                return Game.GameIsOver;
            }, 10));
        }
        Assert.False(isTold);
        int[] score = [home.CurrentGameStats.score, away.CurrentGameStats.score];
        int[][] stats = StatsOf([home, away], man => man.CurrentGameStats);
        Assert.Contains(stats, man => man is [.., > 0]);

        // Opened twice, the franchise must count the match only once.
        for (int i = 0; i < 2; i++) {
            Restart();
            var card = SavedGameManager.self.FranchiseSlotCard(0)!;
            string weekOfUser = i == 0 ? "WEEK 1 PLAYED" : "WEEK 2";
            Assert.EndsWith($"|  {(isOfOthers ? "WEEK 1" : weekOfUser)}", card.Season);
            OpenFirstSlot();
            // Before the match is recorded, the card already counts it.
            Assert.Equal(League.SlotCard()!.Standing, card.Standing);
            Assert.Equal(isOfOthers ? 1 : 2, League.currentWeek);
            TeamData[] teams = [.. pair.Select(Franchise.GetTeamData)];
            Assert.Equal(score,
                Enumerable.Range(slot, 2).Select(place => League.GetScoresByWeek(tier)[0, place]!.TeamGameStats.score));
            Assert.Equal(score, teams.Select(team => team.CurrentSeasonStats.pointsScored));
            Assert.Equal(stats, StatsOf(teams, man => man.CurrentSeasonStats));
            Assert.Equal((back, null),
                (teams[0].TeamDepthChart.GetStartingRBIndex(), teams[0].GetPlayer(back)!.CurrentInjury));
            // The week's other games are as short as the match that the user played before the game closed.
            var anotherGame = League.GetScoresByWeek(tier)[0, slot < 2 ? 2 : 0];
            if (!isOfOthers) Assert.InRange(anotherGame!.TeamGameStats.TotalPlays, 0, 30);
        }
        if (isOfOthers) Simulate();
        checks.AfterWeek(1);
        Assert.Empty(checks.Faults);
        Assert.Equal(score,
            Enumerable.Range(slot, 2).Select(place => League.GetScoresByWeek(tier)[0, place]!.TeamGameStats.score));
    }

    /// <summary>He may close the game or go back to his franchise.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void AMatchCountsEvenIfTheUserLeavesWhileTheWinnersCelebrate(bool closesTheGame) {
        StartFranchise(0, tiers: true);
        GoIntoMatch(() => Press(Dashboard.spectateGame_Btn));
        PlayToTheLastWhistle(isOvertime: false);
        game.RunFor(1);
        if (closesTheGame) FranchiseManager.RecordLastMatch();
        else {
            game.Tap(0, Keys.Escape);
            Press(GUIManager.instance.pauseWindow.quitGame_Btn);
            WaitForHub();
        }
        Assert.Equal((2, false), (League.currentWeek, Franchise.saveOnExitNeeded));
        Restart();
        OpenFirstSlot();
        var season = Franchise.userTeamData.CurrentSeasonStats;
        int games = season.GetTotalSeasonWins() + season.GetTotalSeasonLosses();
        Assert.Equal((2, 1), (League.currentWeek, games));
    }

    /// <summary>
    /// A broken result must not keep the user out of his franchise forever. The match can be played again.
    /// </summary>
    [Theory, InlineData(true), InlineData(false)]
    public void AResultThatCannotBeAddedToTheFranchiseIsDiscardedAfterOneAttempt(bool endsTheGame) {
        StartFranchise(0, tiers: true);
        Restart(failuresEndTheRun: false);
        OpenFirstSlot();
        GoIntoMatch(() => Press(Dashboard.spectateGame_Btn));
        PlayToTheLastWhistle(isOvertime: false);
        // Makes the recording fail halfway.
        PersistentData.compGameSummary!.TeamGameStats = null!;
        FranchiseManager.SaveFinishedMatch();
        if (endsTheGame) {
            Restart(failuresEndTheRun: false);
            OpenFirstSlot();
        } else LeaveMatch();
        Assert.Single(game.Log.Lines, line => line.StartsWith("Error"));
        Restart();
        OpenFirstSlot();
        Assert.Equal(1, League.currentWeek);
        Assert.Equal((0, 0, 0),
            (Franchise.userTeamData.CurrentSeasonStats.pointsScored, League.allTimeWins, League.allTimeLosses));
        Simulate();
        Assert.Equal(2, League.currentWeek);
    }
}
