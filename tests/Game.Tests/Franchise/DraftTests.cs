namespace OrvoFootball.Tests;

/// <summary>The rules of the draft.</summary>
public class DraftTests {
    static FranchiseManager Franchise => FranchiseManager.self;
    static SGD_FranchiseData League => Franchise.franchiseData;
    static RosterData DraftClass => League.GetDraftClass()!;

    static int[] Picks => [.. Enumerable.Range(0, League.numberOfDraftRounds).SelectMany(round =>
        Enumerable.Range(0, League.NumberOfTeamsInFranchise).Select(pick => League.draftPicks[pick, round]))];

    /// <summary>The user makes his own seven picks, and the computer makes all others.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void NoPlayerIsDraftedTwice(bool tiers) {
        using var game = FranchiseWorld.Start(tiers, 5);
        FranchiseWorld.PlaySeason();
        DraftManager.OpenDraft();
        var users = new List<int>();
        foreach (int _ in Tries.Until(() => League.draftCompleted)) {
            DraftManager.DraftForTeamsUntilUserPick();
            if (!DraftManager.IsUsersTurn) break;
            users.Add(DraftClass.FindBestPlayer(null));
            DraftManager.DraftForUser(users[^1]);
        }
        Assert.Equal(7, users.Count);
        Assert.Equal(users, League.userDraftPicks);
        Assert.Equal(7 * League.NumberOfTeamsInFranchise, Picks.Distinct().Count());
        Assert.All(Picks, pick => Assert.NotEqual(0, DraftClass.GetPlayer(pick)!.RoundDrafted));
        for (int round = 0; round < 7; round++) {
            for (int pick = 0; pick < League.NumberOfTeamsInFranchise; pick++) {
                int team = League.draftOrder[pick, round];
                var player = DraftClass.GetPlayer(League.draftPicks[pick, round])!;
                Assert.Equal(round + 1, player.RoundDrafted);
                if (team == League.UserTeamIndex) continue;
                // A later pick may have taken this one's place on the roster.
                if (Franchise.GetTeamData(team).GetPlayer(player.IndexOnTeam) == player)
                    Assert.True(player.YearsRemainingOnContract > 0);
            }
        }
        Assert.All(League.TeamIndexMasterList.Where(team => team != League.UserTeamIndex),
            team => Assert.Equal(53, Franchise.GetTeamData(team).MainRoster.FindNumberOfFilledRosterSpots()));
        Assert.Empty(game.Log.Problems);
    }

    /// <summary>Before the sixth round, computer teams take no kicker or punter. After that, some do.</summary>
    [Fact]
    public void ComputerTeamsDraftKickersAndPuntersOnlyInTheLastRounds() {
        using var game = FranchiseWorld.Start(tiers: true, 5);
        FranchiseWorld.PlaySeason();
        FranchiseWorld.Draft();
        int[] rounds = [.. from round in Enumerable.Range(0, League.numberOfDraftRounds)
                           from pick in Enumerable.Range(0, League.NumberOfTeamsInFranchise)
                           where League.draftOrder[pick, round] != League.UserTeamIndex
                           let player = DraftClass.GetPlayer(League.draftPicks[pick, round])!
                           where player.PlayerPosition is Position.K or Position.P
                           select round + 1];
        Assert.NotEmpty(rounds);
        Assert.All(rounds, round => Assert.InRange(round, 6, 7));
    }

    /// <summary>A traded pick belongs to its new owner.</summary>
    [Fact]
    public void TheWorstTeamOfTheLowestLeagueTierPicksFirstInTheDraft() {
        using var game = FranchiseWorld.Start(tiers: true, 6);
        FranchiseWorld.PlaySeason();
        Franchise.SortTeams(false);
        int[] lowest = Franchise.GetSortedTeamsInConference(3);
        int[] best = Franchise.GetSortedTeamsInConference(1);
        int[] Holders(int round) => [.. Enumerable.Range(0, 36).Select(pick => League.draftOrder[pick, round])];
        Assert.Equal((lowest[^1], best[0]), (Holders(0)[0], Holders(0)[35]));

        // The first and the last team swap picks, and another one trades its pick away.
        void Trade(int from, int to, int round) =>
            League.tradedDraftPicksYear1[Franchise.GetTeamIndexInLeague(from), round] =
                Franchise.GetTeamIndexInLeague(to);
        Trade(lowest[^1], best[0], 1);
        Trade(best[0], lowest[^1], 1);
        Trade(lowest[^2], best[0], 1);
        Franchise.draftManager.SetDraftPickOrder();
        Assert.Equal((best[0], best[0], lowest[^1]), (Holders(1)[0], Holders(1)[1], Holders(1)[35]));
        Assert.DoesNotContain(lowest[^2], Holders(1));
        Assert.Equal(lowest[^2], Holders(2)[1]);

        // A draft that has begun must not start over.
        DraftManager.OpenDraft();
        DraftManager.DraftForTeamsUntilUserPick();
        int drafted = League.currentPickIndexInRound;
        Franchise.draftManager.SetDraftPickOrder();
        Assert.Equal(drafted, League.currentPickIndexInRound);
    }

    /// <summary>After the draft, all teams pick new starters, because a year has changed the men's ratings.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void AManWhomTheUserPreferredToABetterOneStillStartsAfterTheDraft(bool isReturnerAStarter) {
        using var game = FranchiseWorld.At("playoffs");
        var chart = Franchise.userTeamData.TeamDepthChart;
        var star = chart.GetStartingQB()!;
        var chosen = FindReserve(Position.QB);
        star.ThrowAccuracy = star.ThrowPower = star.Awareness = 99;
        star.Age = chosen.Age = 22;
        chart.SubstitutePlayers(star.IndexOnTeam, chosen.IndexOnTeam);
        // Nor does he want his best receiver to be tackled on kickoffs.
        var receiver = chart.GetStartingWRX()!;
        var returner = isReturnerAStarter ? chart.GetStartingFS()! : FindReserve(Position.DB);
        receiver.Speed = receiver.Agility = 99;
        receiver.Age = returner.Age = 22;
        chart.SubstitutePlayers(chart.GetStartingKickReturnerIndex(), returner.IndexOnTeam,
            subtituteInThisFormationOnly: chart.kickRetPlayers);
        FranchiseWorld.PlaySeason();
        var riser = FindReserve(Position.RB);
        for (int rating = 0; rating < 17; rating++) riser.Rating(rating) = 99;
        FranchiseWorld.Draft();
        Assert.Equal((chosen, riser, returner),
            (chart.GetStartingQB(), chart.GetStartingRB(), chart.GetStartingKickReturner()));

        PlayerData FindReserve(Position position) => Franchise.userTeamData.MainRoster.GetPlayers()
            .First(man => man is { CurrentInjury: null } && man.PlayerPosition == position
                && !chart.IsPlayerAStarter(man.IndexOnTeam))!;
    }
}
