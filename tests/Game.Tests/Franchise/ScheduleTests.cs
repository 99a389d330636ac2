namespace OrvoFootball.Tests;

/// <summary>The schedule, the playoffs and the standings, as somebody looks through them.</summary>
public sealed class ScheduleTests {
    static FranchiseManager Franchise => FranchiseManager.self;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void EachGameLeadsToItsFiguresAndBack(bool tiers) {
        using var game = FranchiseWorld.Start(tiers);
        while (Franchise.franchiseData.currentWeek < 5) Franchise.SimulateWeek(true);
        var window = Franchise.franchiseScheduleManager;
        window.ShowWindow();
        game.RunFor(0.5);
        Assert.Equal(0, window.tabSectionIndex);
        game.Tap(0, Keys.Return);
        game.RunFor(0.5);
        Assert.True(Franchise.gameStatsWindow.IsOpen && !window.IsOpen);
        MenuStack.self.GoBack();
        game.RunFor(0.5);
        Assert.True(window.IsOpen && !Franchise.gameStatsWindow.IsOpen);

        // Four weeks were played; the fifth can be watched.
        window.ShowLeagueScheduleWindow();
        game.RunFor(0.5);
        window.ChangeToPrevWeek();
        Assert.Equal(4, window.showingWeek);
        for (int i = 0; i < 20; i++) window.ChangeToNextWeek();
        Assert.Equal(16, window.showingWeek);
        if (tiers) window.ChangeTier();
        Assert.Equal(tiers ? 2 : 1, window.showingConference);
        window.ShowStandingsWindow();
        window.ChangeConference();
        game.RunFor(0.5);
        Assert.Empty(TextFaults.Find(game.Screen));
        MenuStack.self.GoBack();
        game.RunFor(0.5);
        Assert.True(!window.IsOpen && Franchise.franchiseTabsManager.IsOpen);
    }

    [Theory]
    [InlineData(10, 6, ".625")]
    [InlineData(9, 0, "1.00")]
    [InlineData(0, 3, ".000")]
    [InlineData(0, 0, ".000")]
    public void SharesAreWrittenAsFansDo(int wins, int losses, string text) => Assert.Equal(text, FranchiseScheduleManager.WinPercentage(wins, losses));

    /// <summary>The user's own points come first, and "AT" stands where he was the guest.</summary>
    [Fact]
    public void TheUsersScheduleTellsWhereHePlayedAndHowItEnded() {
        using var game = FranchiseWorld.At("week 9");
        var (franchise, league) = (FranchiseManager.self, FranchiseManager.self.franchiseData);
        franchise.franchiseScheduleManager.ShowWindow();
        franchise.franchiseScheduleManager.ShowTeamScheduleWindow();
        game.RunFor(0.5);
        Element[] rows = [.. Weeks(game.Screen)];
        var (schedule, scores) = (league.GetScheduleByTier(league.UsersConference), league.GetScoresByWeek(league.UsersConference));
        for (int week = 0; week < 8; week++) {
            int user = Enumerable.Range(0, schedule.GetLength(1)).First(slot => schedule[week, slot] == league.UserTeamIndex), other = user ^ 1;
            int own = scores[week, user]!.TeamGameStats.score, theirs = scores[week, other]!.TeamGameStats.score;
            string[] told = [.. rows[week].Children.Select(part => part.Text)];
            Assert.Equal([$"{week + 1}", user % 2 == 0 ? "VS" : "AT", $"{own}-{theirs}", own > theirs ? "W" : "L"], [told[0], told[2], told[4], told[5]]);
        }

        static IEnumerable<Element> Weeks(Element within) => within.Children
            .SelectMany(part => part.Name == "week" && part.Children.Count() > 5 ? [part] : Weeks(part));
    }

    /// <summary>Its guests stand first, each team with its sign and its points.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void AWeekOfTheLeagueShowsItsGames(bool tiers) {
        using var game = FranchiseWorld.At("week 9", tiers);
        var (league, window) = (Franchise.franchiseData, Franchise.franchiseScheduleManager);
        window.ShowWindow();
        window.ShowLeagueScheduleWindow();
        window.ChangeToPrevWeek();
        game.RunFor(0.5);
        var shown = Games(game.Screen).ToList();
        int[,] schedule = league.GetScheduleByTier(league.UsersConference);
        var scores = league.GetScoresByWeek(league.UsersConference);
        for (int home = 0; home < schedule.GetLength(1); home += 2) {
            TeamData[] teams = [Franchise.GetTeamData(schedule[7, home + 1]), Franchise.GetTeamData(schedule[7, home])];
            var box = shown.Single(box => teams.All(team => box.Children.Any(part => part.Text == team.GetCity() && part.IsShown)));
            Assert.Equal(teams.Select(team => team.GetSmallLogo()), box.Children.Where(part => part.Picture is not null).Take(2).Select(part => part.Picture));
            string[] texts = [.. box.Children.Select(part => part.Text).Where(text => text is not ("" or "AT"))];
            Assert.Equal([teams[0].GetCity(), teams[1].GetCity(), $"{scores[7, home + 1]!.TeamGameStats.score}", $"{scores[7, home]!.TeamGameStats.score}"],
                texts);
        }
    }

    static IEnumerable<Element> Games(Element within) => within.Children.SelectMany(part => part.Name == "game" ? [part] : Games(part));

    [Theory, InlineData(true), InlineData(false)]
    public void ThePlayoffsShowWhoWon(bool tiers) {
        using var game = FranchiseWorld.At("spring", tiers);
        var league = Franchise.franchiseData;
        Franchise.franchiseScheduleManager.ShowWindow();
        game.RunFor(0.5);
        var shown = Games(game.Screen).Select(box => string.Join(' ', box.Children.Where(part => part is { IsShown: true, Text: not "" })
            .Select(part => part.Text + (part.Color == Theme.White ? "!" : "")))).ToList();
        for (int round = 1; round <= (tiers ? 3 : 4); round++) {
            int conference = league.UsersConference;
            var scores = league.GetPlayoffScores(round, conference);
            for (int home = 0; home + 1 < scores.Length; home += 2) {
                if (scores[home] is not { } one || scores[home + 1] is not { } other) continue;
                bool isHomes = one.TeamGameStats.score > other.TeamGameStats.score;
                Assert.Contains($"{Told(one, isHomes)} {Told(other, !isHomes)}", shown);
            }
        }

        static string Told(GameSummary side, bool hasWon) {
            string mark = hasWon ? "!" : "";
            return $"{Franchise.GetTeamData(side.TeamIndex).GetAbbreviation()}{mark} {side.TeamGameStats.score}{mark}";
        }
    }
}
