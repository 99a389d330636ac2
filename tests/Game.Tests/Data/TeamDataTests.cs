namespace OrvoFootball.Tests;

public sealed class TeamDataTests : IDisposable {
    readonly World game = Scenes.Headless();
    public void Dispose() => game.Dispose();

    /// <summary>Players' ratings also decide which positions the team needs.</summary>
    [Fact]
    public void TeamRatingsAreCalculatedFromThePlayersRatings() {
        // All players of a position get the same rating.
        var team = DataTeam.Make(new Dice(1));
        for (int slot = 0; slot < 53; slot++) {
            var player = team.GetPlayer(slot)!;
            int want = player.PlayerPosition switch {
                Position.QB => 80,
                Position.RB => 70,
                Position.WR => 75,
                Position.OL => 72,
                Position.TE => 65,
                _ => 60,
            };
            int rating = Enumerable.Range(0, 101)
                .First(r => DataTeam.Rated(player.PlayerPosition, r).GetOverall() == want);
            team.SetPlayer(slot, DataTeam.Rated(player.PlayerPosition, rating));
        }
        Assert.Equal([0, 73, 60, 64], team.GetTeamRatings());
        Assert.Equal(66, team.GetTeamRating_OVR());
        Assert.Equal(["A+", "A", "D", "F"], ((int[])[96, 95, 41, 40]).Select(TeamData.GetAttributeGradeFromNumber));

        var starters = Enumerable.Range(0, 30).ToArray();
        foreach (int slot in starters) team.GetPlayer(slot)!.Age = 25;
        Assert.Equal(25f, team.GetAverageAgeOfStarters());
        Assert.Equal(team.TeamDepthChart.GetStartingWRBIndex(), team.FindWorstStarter([.. Enumerable.Range(0, 53)]));
        Assert.Equal("DL", team.FindTeamPositionNeeds());
        team.SetPlayer(12, DataTeam.Rated(Position.OL, 30));
        Assert.Equal((12, 12, "OL, DL"),
            (team.FindWorstStarter(null), team.FindWorstStarterAtPosition(Position.OL), team.FindTeamPositionNeeds()));
        Assert.True(team.IsPlayerBetterThanAnExistingStarter(DataTeam.Rated(Position.OL, 40)));
        foreach (int slot in (int[])[28, 51]) team.MainRoster.RemovePlayerFromRoster(slot);
        Assert.Equal("K", team.FindTeamPositionNeeds());
        // The draft guide names three different men to replace, so the second search leaves out the first man.
        Assert.NotEqual(12, team.FindWorstStarter([12]));
    }

    [Fact]
    public void ARosterKnowsWhichPositionsNeedPlayersMostAndLeast() {
        Assert.Equal(49, TeamData.ALL_GENERIC_POSITIONS.Sum(RosterData.GetTargetNumberOfPlayersForPosition));
        Assert.Equal(31, TeamData.ALL_GENERIC_POSITIONS.Sum(RosterData.GetNumberOfStartersForPosition));
        var roster = new RosterData(53);
        int next = 0;
        foreach (var position in TeamData.ALL_GENERIC_POSITIONS) {
            for (int i = 0; i < RosterData.GetTargetNumberOfPlayersForPosition(position); i++)
                roster.SetPlayer(next++, DataTeam.Rated(position, 50 + i));
        }
        Assert.Equal((49, 4, 49),
            (roster.FindNumberOfFilledRosterSpots(), roster.FindNumberOfOpenRosterSpots(),
                roster.FindNextOpenRosterIndex()));
        Assert.Equal((Position.QB, 0),
            (roster.FindLeastNeededBackupPosition(), roster.FindLeastNeededPlayerOnTeam(0, null)));
        roster.RemovePlayerFromRoster(2);
        Assert.Equal((Position.QB, Position.None),
            (roster.FindMostNeededBackupPosition(), roster.FindAnyMissingPositionsOnRoster()));
        // One quarterback is enough to play, but a team without a kicker isn't.
        foreach (int slot in (int[])[1, 45, 46]) roster.RemovePlayerFromRoster(slot);
        Assert.Equal((Position.QB, Position.K),
            (roster.FindMostNeededBackupPosition(), roster.FindAnyMissingPositionsOnRoster()));
        // With the kickers gone, the punters are the best kickers left.
        foreach (int punter in (int[])[47, 48]) roster.GetPlayer(punter)!.KickAccuracy = 99;
        Assert.Equal(48, roster.FindBestPlayerAtPosition(Position.K, null));
        Assert.Equal(0, roster.FindWorstPlayer(100, null));

        var prospects = new RosterData([
            DataTeam.Rated(Position.K, 90),
            DataTeam.Rated(Position.K, 60),
            DataTeam.Rated(Position.K, 70),
        ], RosterType.Draft);
        prospects.GetPlayer(0)!.RoundDrafted = 1;
        prospects.GetPlayer(0)!.EstimatedOverall = 90;
        prospects.GetPlayer(1)!.EstimatedOverall = 80;
        Assert.Equal(1, prospects.FindBestPlayer(null));
        // There is no punter: another player can fill in, but not one who already has a team.
        Assert.Equal(2, prospects.FindBestPlayerAtPosition(Position.P, null));
        Assert.Equal(-1, new RosterData(0).FindBestPlayerAtPosition(Position.K, null));
    }

    [Fact]
    public void ANewPlayerGetsAFreeJerseyNumberForHisPosition() {
        var team = DataTeam.Make(new Dice(1));
        for (int slot = 0; slot < 53; slot++) team.GetPlayer(slot)!.Number = slot < 10 ? 10 + slot : 0;
        team.GetPlayer(10)!.Number = 80;
        var receiver = DataTeam.Rated(Position.WR, 50);
        receiver.Number = 12;
        team.AddPlayerToPracticeSquad(receiver, 3);
        Assert.Equal((81, 3), (receiver.Number, receiver.IndexOnTeam));
        Assert.True(team.IsJerseyNumberUsedOnTeam(81));
        Assert.Equal(1, team.FindOpenNumberForPosition(Position.KR));
        Assert.Equal(Position.QB, TeamData.GetPositionFromString("qb"));
        Assert.Equal(2, game.Log.Problems.Count());
    }

    [Fact]
    public void MissingValuesInATeamFileAreReplacedWithDefaults() {
        var file = new TeamFile();
        Assert.Equal(("NOT FOUND", "SINGLEBACK", "FOUR THREE", "ORVO LEAGUE"),
            (file.GetCity(), file.GetOffensivePlaybook(), file.GetDefensivePlaybook(), file.GetLeague()));
        Assert.Equal(("", 1.7f, 40.8f),
            (file.GetCustomExternalFieldTextureName(), file.GetCustomFieldHashLocation(),
                file.GetCustomFieldPATLocation()));
        file.AddNameValuePair("TeamCity", "Some City");
        file.AddNameValuePair("TeamCity", "Twice");
        file.AddNameValuePair("PrimaryColor", "255, 0, 0");
        file.AddNameValuePair("AlternateColor", "1, 2");
        file.AddNameValuePair("OffPlaybook", "not found");
        file.AddNameValuePair("TeamFieldHashLocation", "2.5");
        Assert.Equal(("SOME CITY", "SINGLEBACK", 2.5f),
            (file.GetCity(), file.GetOffensivePlaybook(), file.GetCustomFieldHashLocation()));
        Assert.Equal((new Color(1, 0, 0), new Color(1, 0, 1), new Color(1, 0, 1)),
            (file.GetPrimaryColor(), file.GetSecondaryColor(), file.GetAlternateColor()));
        file.SetCity("Some City");
        Assert.Equal("Some City", file.GetCity());
        Assert.Single(game.Log.Problems);

        var team = new TeamData { teamFile = file };
        team.SetCustomColorScheme(new Color(0, 1, 0, 0.5f), Color.White, Color.Black);
        Assert.Equal((new Color(0, 1, 0), true), (team.GetPrimaryColor(), team.DoesTeamUseCustomColors()));
        team.RestoreColorsToDefault();
        Assert.Equal(new Color(1, 0, 0), team.GetPrimaryColor());
    }

    [Fact]
    public void ACreatedTeamHasStartersCoachesAndUniforms() {
        var team = new TeamData();
        team.CreateNewTeam(36);
        Assert.Equal(("CITY", "TEAM", "XYZ", 36, true),
            (team.GetCity(), team.GetName(), team.GetAbbreviation(), team.TeamIndex, team.IsUserCreatedTeam));
        Assert.Matches("^Diagonal Lines ([1-9]|10|11)$", team.GetCustomEndzoneName());
        Assert.Equal(["HOME", "AWAY"], team.CustomUniforms.Select(uniform => uniform.UniformSetName));
        void AssertRosterIsSound() {
            Assert.Distinct(team.GetAllPlayers().Select(player => player.Number));
            for (var place = StartingPosition.QB; place < StartingPosition.KR; place++) {
                var starter = team.TeamDepthChart.GetStarter(place)!;
                Assert.Equal(team.TeamDepthChart.GetStartingPosition_Generic(starter.IndexOnTeam),
                    starter.PlayerPosition);
                Assert.Same(starter, team.GetPlayer(starter.IndexOnTeam));
            }
        }
        AssertRosterIsSound();
        team.CreateNewRoster();
        AssertRosterIsSound();

        team.SetInitialContracts();
        team.SetYearsProFromAge();
        team.SetInitialCoachInformation();
        for (int slot = 0; slot < 53; slot++) {
            var player = team.GetPlayer(slot)!;
            Assert.InRange(player.YearsRemainingOnContract, 1, player.ContractLength);
            Assert.Equal(Math.Max(0, player.Age - 22), player.YearsPro);
        }
        Assert.All(team.CoachingStaff,
            coach => Assert.Equal(coach!.Experience * 16, coach.CareerWins + coach.CareerLosses));
        Assert.Equal(team.CoachingStaff.Sum(coach => coach!.Salary), team.GetTotalCoachSalariesForTeam());
        Assert.Empty(game.Log.Problems);
    }

    [Fact]
    public void EachGameUpdatesATeamsWinLossRecordAndStreak() {
        var franchise = FranchiseManager.self ?? game.Always.Add(new FranchiseManager());
        franchise.franchiseData = new SGD_FranchiseData("") { NumberOfWeeksInSeason = 16, currentWeek = 16 };
        var season = new TeamSeasonStats();
        void Play(int own, int opponent) => season.AddStatsFromGame(
            new() { score = own, turnovers = 1, passYards = 200, rushYards = 50 },
            new() { score = opponent, turnovers = 3 });
        Play(21, 14);
        Play(21, 20);
        Assert.Equal((2, 8, 4, 500),
            (season.streak, season.teamPlusMinus, season.turnoverMargin,
                season.GetCategoryValue(TeamStatCategory.Total_Yards)));
        Play(24, 24);
        Assert.Equal((-1, "(2-1)"), (season.streak, season.GetRegularSeasonRecordString()));
        franchise.franchiseData.currentWeek = 17;
        Play(7, 0);
        Assert.Equal(("(2-1)", "(1-0)", "(3-1)"),
            (season.GetRegularSeasonRecordString(), season.GetPlayoffRecordString(), season.GetTotalRecordString()));

        var tie = new GameResults {
            HomeGameSummary = new() { TeamIndex = 1, TeamGameStats = new() { score = 24 } },
            AwayGameSummary = new() { TeamIndex = 2, TeamGameStats = new() { score = 24 } },
        };
        Assert.Equal(2, tie.WinningTeam);
    }
}
