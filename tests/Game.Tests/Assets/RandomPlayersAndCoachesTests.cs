/*
 * Checks generated players and coaches by their statistics, since single results are random. Each
 * test draws a large group, then compares its extremes and shares with the expected ranges, and
 * checks rules that hold for every member. The world gets a fixed seed, and the groups are large
 * enough for rare values to appear.
 */
namespace OrvoFootball.Tests;

public sealed class RandomPlayersAndCoachesTests : IDisposable {
    readonly World game = Scenes.Headless(seed: 11);

    public void Dispose() => game.Dispose();

    static PlayerData[] Players(RosterData roster) =>
        [.. Enumerable.Range(0, roster.GetNumberOfPlayers()).Select(i => roster.GetPlayer(i)!)];

    /// <summary>Each kind of random roster also has its own size and share of superstars.</summary>
    [Fact]
    public void PlayersInARandomDraftClassAreTwentyToTwentyTwoYearsOld() {
        // Calls the generator several times and joins the players in order, so the first 53 of the
        // joined teams are one whole team.
        PlayerData[] Many(Func<RosterData> make, int times) =>
            [.. Enumerable.Range(0, times).SelectMany(_ => Players(make()))];
        PlayerData[] draft = Many(TeamResourcesManager.GenerateDraftClass, 10);
        PlayerData[] free = Many(TeamResourcesManager.GenerateFreeAgentClass, 10);
        PlayerData[] team = Many(TeamResourcesManager.GenerateTeamRoster, 100);
        // One draft class has 555 players, one free agent class 300 and one team 53.
        Assert.Equal((5550, 3000, 5300), (draft.Length, free.Length, team.Length));
        // Both ends have to occur, so this checks that the whole range of ages is used and not
        // only that it is kept.
        Assert.Equal((20, 22), (draft.Min(p => p.Age), draft.Max(p => p.Age)));
        Assert.Equal((22, 31), (free.Min(p => p.Age), free.Max(p => p.Age)));
        Assert.Equal((21, 30), (team.Min(p => p.Age), team.Max(p => p.Age)));

        // All superstars have great potential, and a fifth of the others. On a team 4% are superstars, in a draft 1%.
        Assert.Equal(0.232f, team.Count(p => p.Potential >= 93) / (float)team.Length, 0.02f);
        // One percent superstars plus a fifth of the rest is 0.01 + 0.99 * 0.2 = 0.208. For a team
        // it is 0.04 + 0.96 * 0.2 = 0.232.
        Assert.Equal(0.208f, draft.Count(p => p.Potential >= 93) / (float)draft.Length, 0.02f);
        // Superstars all have a potential of at least 93, so the filter leaves only ordinary
        // players, whose awareness has the narrower range.
        Assert.All(draft.Where(p => p.Potential < 93), p => Assert.InRange(p.Awareness, 42, 94));
        Assert.All(team, p => Assert.InRange(p.Number, 1, 99));
        Assert.All(team, p => Assert.InRange(p.SkinColor, 1, 6));
        Assert.All(team.Where(p => p.PlayerPosition == Position.WR),
            p => Assert.True(p.Number is >= 80 and < 90 or >= 10 and < 19));
        Position[] order = [
            Position.QB, Position.RB, Position.WR, Position.TE, Position.OL,
            Position.DL, Position.LB, Position.DB, Position.P, Position.K,
        ];
        // Distinct keeps the order of first appearance, so this compares the order in which the
        // positions start on a team.
        Assert.Equal(order, team.Take(53).Select(p => p.PlayerPosition).Distinct());
        Assert.Equal(Enumerable.Range(0, 53), team.Take(53).Select(p => p.IndexOnTeam));
    }

    [Fact]
    public void RandomPlayersHaveRatingsAndBodySizesTypicalOfTheirPosition() {
        (Position, Func<PlayerData, int>, int, int)[] ranges = [
            (Position.QB, p => p.ThrowAccuracy, 59, 99),
            (Position.RB, p => p.TackleBreaking, 51, 99),
            (Position.WR, p => p.Catching, 63, 99),
            (Position.OL, p => p.Weight, 280, 329),
            (Position.DL, p => p.Blocking, 4, 56),
            (Position.DB, p => p.Height, 68, 77),
            (Position.K, p => p.KickPower, 59, 99),
        ];
        foreach (var (position, value, low, high) in ranges) {
            int[] drawn = [.. Enumerable.Range(0, 3000)
                .Select(_ => value(PlayerCreator.CreatePlayer(position, RosterType.MainTeamRoster)))];
            // The lowest of 3000 draws must not only respect the limit but also come close to it:
            // for a quarterback's accuracy it has to lie from 59 to 63. The highest is held to its
            // limit in the same way.
            Assert.InRange(drawn.Min(), low, low + 4);
            Assert.InRange(drawn.Max(), high - 4, high);
        }
    }

    /// <summary>Badges are rare: about 15% of the coaches have one.</summary>
    [Fact]
    public void RandomCoachesStartWithCareerStatsThatMatchTheirExperience() {
        var coaches = Enumerable.Range(0, 20)
            .SelectMany(_ => TeamResourcesManager.GenerateCoachClass(TeamAssetManager.COACH_POSITION_DISTRIBUTION))
            .ToArray();
        Assert.Equal(20 * 250, coaches.Length);
        // A value of -1 means that the coach has no badge.
        Assert.InRange(coaches.Count(c => c.Badge1 != -1) / (float)coaches.Length, 0.13f, 0.17f);
        Assert.All(coaches, c => {
            // Each year of experience stands for 16 games, so a coach with 5 years has 80 wins and
            // losses together.
            Assert.Equal(16 * c.Experience, c.CareerWins + c.CareerLosses);
            Assert.InRange(c.Age, 30, 52);
            Assert.InRange(c.Championships, 0, 4);
            // Each playoff appearance ends either in a championship or in one loss.
            Assert.Equal(c.PlayoffAppearances, c.Championships + c.PlayoffLosses);
            // A central scout may lack a badge, but if he has one it can only be this one.
            if (c is { CoachPosition: CoachPositions.Central_Scout, Badge1: not -1 })
                Assert.Equal((int)CoachBadgeName.Central_Roots, c.Badge1);
        });
        var staff = TeamResourcesManager.GenerateCoachClass(TeamAssetManager.SINGLE_COACHING_STAFF);
        // A single staff has one coach for each of 15 positions, sorted so that the index equals
        // the position's number.
        Assert.Equal(Enumerable.Range(0, 15), staff.Select(c => (int)c.CoachPosition));
    }
}
