namespace OrvoFootball.Tests;

/// <summary>A league of all built-in teams with invented statistics of several seasons: as large as a record gets.</summary>
static class InventedFranchise {
    const int Teams = 36, Weeks = 16, TeamsInTier = 12, Rounds = 7;

    internal static SGD_FranchiseData Make(int seasons, Dice dice) {
        var franchise = new SGD_FranchiseData("/FranchiseData") {
            NumberOfTeamsInFranchise = Teams,
            NumberOfWeeksInSeason = Weeks,
            UsesTierSystem = true,
            NumberOfConferences = 3,
            NumberOfTeamsPerConference = TeamsInTier,
            UserTeamIndex = 7,
            UsersConference = 3,
            currentWeek = 4,
            seasonNumber = seasons,
            TeamIndexMasterList = new int[Teams],
            TeamsInConferences = [[], .. Enumerable.Range(0, 3).Select(tier => Enumerable.Range(tier * TeamsInTier, TeamsInTier).ToArray())],
            draftOrder = new int[Teams, Rounds],
            draftPicks = new int[Teams, Rounds],
            scoutingFocusList = [[Position.QB], [Position.RB], [], [Position.OL]],
        };
        franchise.PopuplateMasterList();
        foreach (int index in franchise.TeamIndexMasterList) {
            var team = new TeamData(index);
            for (int season = 0; season < seasons; season++) {
                team.CreateNewTeamSeasonStats();
                team.CurrentSeasonStats.totalYards = dice.Int(3000, 7000);
                team.AddLastYearsStatsToTotals();
                team.CreateNewSeasonStatsForAllPlayers(2022 + season);
                PlayGame(team, dice);
                foreach (var player in team.MainRoster.GetPlayers()) player!.AddSeasonStatsToCareerStats();
            }
            franchise.SaveTeamData(team, index);
        }
        franchise.CreateAlphabetizedMasterList();
        franchise.SetPreviousYearTeamData(franchise.GetTeamData(franchise.UserTeamIndex));
        franchise.SetDraftClassData(TeamResourcesManager.GenerateDraftClass());
        franchise.SaveFreeAgency(TeamAssetManager.LoadFreeAgentClass(2022));

        GameSummary?[][,] tiers = [new GameSummary[Weeks, TeamsInTier], new GameSummary[Weeks, TeamsInTier], new GameSummary[Weeks, TeamsInTier]];
        for (int week = 0; week < Weeks; week++) {
            for (int place = 0; place < Teams; place++) {
                var team = franchise.GetTeamData(place);
                PlayGame(team, dice);
                var summary = new GameSummary { TeamIndex = place, TeamGameStats = team.CurrentGameStats };
                summary.RecordPlayerStats(team);
                tiers[place / TeamsInTier][week, place % TeamsInTier] = summary;
            }
        }
        (franchise.scoresByWeek_tier1, franchise.scoresByWeek_tier2, franchise.scoresByWeek_tier3) = (tiers[0], tiers[1], tiers[2]);
        franchise.ResetAwards();
        franchise.mvp = franchise.offPlayersOfTheWeek[0] = new Award(AwardType.League_MVP) { statHighlights = ["TDS", "3"] };
        return franchise;
    }

    /// <summary>Everybody does some of what players do, and most nothing of the rest.</summary>
    static void PlayGame(TeamData team, Dice dice) {
        team.CreateNewTeamGameStats();
        team.CurrentGameStats.score = dice.Int(0, 50);
        foreach (var player in team.MainRoster.GetPlayers()) {
            player!.CreateNewPlayerStatsForGame();
            var stats = player.CurrentGameStats!;
            (stats.Tackles, stats.Penalties) = (dice.Int(0, 9), dice.Int(0, 2));
            switch (player.PlayerPosition) {
                case Position.QB:
                    (stats.QBAttempts, stats.QBCompletions, stats.QBPassYards, stats.QBLongestPass) =
                        (dice.Int(10, 50), dice.Int(5, 30), dice.Int(80, 450), dice.Int(9, 80));
                    break;
                case Position.RB or Position.WR or Position.TE:
                    (stats.RushAttempts, stats.RushYards, stats.Receptions, stats.ReceivingYards, stats.Targets) =
                        (dice.Int(0, 20), dice.Int(-5, 120), dice.Int(0, 9), dice.Int(0, 150), dice.Int(0, 14));
                    break;
                default:
                    (stats.Sacks, stats.Interceptions, stats.KnockDowns, stats.TacklesForLoss) =
                        (dice.Int(0, 3), dice.Int(0, 2), dice.Int(0, 4), dice.Int(0, 3));
                    break;
            }
        }
        team.AddPlayerStatsFromGame();
    }
}
