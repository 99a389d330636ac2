namespace OrvoFootball.Tests;

/// <summary>New leagues, their seasons and their schedules.</summary>
public class LeagueSetupTests {
    static FranchiseManager Franchise => FranchiseManager.self;
    static SGD_FranchiseData League => Franchise.franchiseData;

    static Dictionary<(int, int), int> MeetingsOf(int[,] schedule, int[] teams) {
        var meetings = new Dictionary<(int, int), int>();
        var atHome = teams.ToDictionary(team => team, _ => 0);
        for (int week = 0; week < 16; week++) {
            Assert.Equal(teams.Order(), Enumerable.Range(0, teams.Length).Select(slot => schedule[week, slot]).Order());
            for (int slot = 0; slot < teams.Length; slot += 2) {
                int home = schedule[week, slot];
                int away = schedule[week, slot + 1];
                atHome[home]++;
                var pair = (Math.Min(home, away), Math.Max(home, away));
                meetings[pair] = meetings.GetValueOrDefault(pair) + 1;
            }
        }
        // In a league with conferences, exactly half of the games are at home.
        int fewestAtHome = League.UsesTierSystem ? 6 : 8;
        int mostAtHome = League.UsesTierSystem ? 10 : 8;
        Assert.All(atHome.Values, games => Assert.InRange(games, fewestAtHome, mostAtHome));
        Assert.All(meetings.Values, times => Assert.InRange(times, 1, 2));
        return meetings;
    }

    [Fact]
    public void EachTeamPlaysEveryOtherTeamOfItsTier() {
        using var game = FranchiseWorld.Start(tiers: true);
        int[] first = [];
        for (int season = 0; season < 2; season++) {
            for (int tier = 1; tier <= 3; tier++)
                Assert.Equal(66, MeetingsOf(League.GetScheduleByTier(tier), League.GetTeamsInConference(tier)).Count);
            Assert.NotEqual(first, first = [.. League.schedule_tier3.Cast<int>()]);
            League.seasonNumber++;
            League.seasonWins = 9;
            League.seasonLosses = 7;
            Franchise.CreateNewSeason();
            Assert.Equal((0, 0), (League.seasonWins, League.seasonLosses));
        }
        Assert.Equal((0, 0, 3), (League.seasonsInTier1, League.seasonsInTier2, League.seasonsInTier3));
        Assert.Equal(2024, Franchise.userTeamData.GetPlayer(0)!.CurrentSeasonStats!.StatYear);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void OnlyHomeGamesSellTickets(bool tiers) {
        using var game = FranchiseWorld.Start(tiers);
        for (int week = 1; week < 8; week++) {
            int sold = League.financialData_TicketSales[0];
            Franchise.SimulateWeek(true);
            Assert.Equal(Franchise.FindUserInWeek(week) % 2 == 0, League.financialData_TicketSales[0] > sold);
        }
    }

    /// <summary>All 32 teams have met each other after three seasons. Then the schedule repeats.</summary>
    [Fact]
    public void InALeagueWithoutTiersDivisionRivalsMeetTwiceASeason() {
        using var game = FranchiseWorld.Start(tiers: false);
        var ever = new HashSet<(int, int)>();
        int[] first = [.. League.leagueSchedule.Cast<int>()];
        for (int season = 0; season < 3; season++) {
            var meetings = MeetingsOf(League.leagueSchedule, League.TeamIndexMasterList);
            foreach (var (pair, times) in meetings) {
                bool rivals = Franchise.GetTeamIndexInLeague(pair.Item1) / 4
                    == Franchise.GetTeamIndexInLeague(pair.Item2) / 4;
                Assert.Equal(rivals ? 2 : 1, times);
            }
            ever.UnionWith(meetings.Keys);
            League.seasonNumber++;
            Franchise.CreateNewSeason();
        }
        Assert.Equal(32 * 31 / 2, ever.Count);
        Assert.Equal(first, League.leagueSchedule.Cast<int>());
    }

    [Theory]
    [InlineData(true, false, 23)]
    [InlineData(true, true, 35)]
    [InlineData(false, false, 9)]
    [InlineData(false, false, 33)]
    [InlineData(false, true, 34)]
    public void NoTeamIsInALeagueTwiceAndTheUsersTeamIsAlwaysIncluded(bool tiers, bool random, int user) {
        using var game = FranchiseWorld.Start(tiers, 4, user);
        League.SetupLeague(user, tiers, false);
        League.AssignTeamsToConferences(random);
        int[] placed = [.. League.TeamsInConferences.SelectMany(teams => teams)];
        Assert.Equal(tiers ? 36 : 32, placed.Distinct().Count());
        Assert.Equal(placed.Length, placed.Distinct().Count());
        Assert.Contains(user, placed);
        if (tiers) Assert.Equal(user, League.GetTeamsInConference(3)[0]);
        if (tiers && !random) {
            int Strength(int team) => TeamDataCache.GetTeam(team).GetTeamRating_OVR();
            Assert.True(League.GetTeamsInConference(1).Min(Strength) >= League.GetTeamsInConference(2).Max(Strength));
            Assert.True(League.GetTeamsInConference(2).Min(Strength)
                >= League.GetTeamsInConference(3)[1..].Max(Strength));
        }
        if (!tiers && !random) Assert.Equal(user == 33 ? 33 : 2, placed[0]);
    }

    [Fact]
    public void AChampionWhoWinsThePromotionGameSwapsTiersWithTheLoser() {
        using var game = FranchiseWorld.Start(tiers: true);
        int first = League.GetTeamsInConference(1)[5];
        int second = League.GetTeamsInConference(2)[2];
        int last = League.GetTeamsInConference(2)[8];
        int user = League.UserTeamIndex;
        League.playoffR3_tier2 = [first, second];
        League.winner_tier12Game = first;
        League.playoffR3_tier3 = [last, user];
        League.winner_tier23Game = user;
        int[] masterList = [.. League.TeamIndexMasterList];
        Franchise.SwapTeamsThatWerePromoted();
        Assert.Equal((first, second), (League.GetTeamsInConference(1)[5], League.GetTeamsInConference(2)[2]));
        Assert.Equal((user, last, 2),
            (League.GetTeamsInConference(2)[8], League.GetTeamsInConference(3)[0], League.UsersConference));
        League.winner_tier12Game = second;
        League.winner_tier23Game = last;
        Franchise.SwapTeamsThatWerePromoted();
        Assert.Equal((second, first), (League.GetTeamsInConference(1)[5], League.GetTeamsInConference(2)[2]));
        Assert.Equal(masterList, League.TeamIndexMasterList);
    }

    [Fact]
    public void ANewLeagueStartsWithFundsAndEachYearStartsANewFinancialReport() {
        using var game = FranchiseWorld.Start(tiers: false);
        Assert.InRange(League.availableFunds, 42_000_000, 59_999_999);
        League.financialData_Scouting = [10, 20, 30];
        League.CycleFinancialReportsYear();
        Assert.Equal([0, 10, 20], League.financialData_Scouting);
        Assert.Empty(game.Log.Problems);
    }
}
