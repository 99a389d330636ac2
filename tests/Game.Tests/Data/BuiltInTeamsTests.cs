namespace OrvoFootball.Tests;

/// <summary>The league as a user first finds it.</summary>
public sealed class BuiltInTeamsTests : IDisposable {
    readonly World game = Scenes.Headless();
    readonly TeamData[] teams;

    public BuiltInTeamsTests() =>
        teams = [.. Enumerable.Range(0, TeamAssetManager.NUMBER_OF_DEFAULT_TEAMS).Select(i => new TeamData(i))];

    public void Dispose() => game.Dispose();

    static IEnumerable<PlayerData> PlayersOf(TeamData team) =>
        Enumerable.Range(0, team.GetNumberOfPlayersOnRoster()).Select(team.GetPlayer).OfType<PlayerData>();

    static IEnumerable<StartingPosition> Places =>
        Enum.GetValues<StartingPosition>().Where(place => place < StartingPosition.KR);

    /// <summary>All starters play their own positions.</summary>
    [Fact]
    public void EveryTeamHas53PlayersAnd15Coaches() {
        foreach (var team in teams) {
            Assert.Equal(53, PlayersOf(team).Count());
            Assert.Equal(15, team.CoachingStaff.Count(coach => coach is not null));
            Assert.Equal(53, PlayersOf(team).Select(player => player.Number).Distinct().Count());
            Assert.Matches("^[A-Z]{2,3}$", team.GetAbbreviation());

            var chart = team.TeamDepthChart;
            void AssertStartersPlayTheirPositions() {
                foreach (var place in Places)
                    Assert.Equal(chart.GetStartingPosition_Generic(chart.GetPlayerIndexOfStarter(place)),
                        chart.GetStarter(place)!.PlayerPosition);
            }
            AssertStartersPlayTheirPositions();
            int[] starters = [.. Places.Select(chart.GetPlayerIndexOfStarter)];
            chart.SetBestStartersForAllPositions();
            AssertStartersPlayTheirPositions();
            Assert.InRange(starters.Except(Places.Select(chart.GetPlayerIndexOfStarter)).Count(), 0, 2);
        }
        Assert.Empty(game.Log.Problems);
    }

    /// <summary>
    /// One unit that is five points better brings more than one extra win a season. If a few teams were good at
    /// everything, they would win all titles, year after year.
    /// </summary>
    [Fact]
    public void NoTeamIsEquallyGoodAtPassingRunningAndDefending() => Assert.All(teams, team => {
        int[] steps = [.. SimulationManager.GetTeamRating(team).Take(4)
            .Select(rating => (int)MathF.Round((rating - 72) / 5f))];
        Assert.True(steps.Sum() is >= 5 and <= 9 && steps.Min() is 0 or 1 && steps.Max() is 2 or 3,
            $"{team.GetAbbreviation()}: {string.Join(' ', steps)}");
    });

    [Fact]
    public void EveryPositionHasAFewStarsAndManyAveragePlayers() {
        var players = teams.SelectMany(PlayersOf).ToLookup(player => player.PlayerPosition);
        foreach (var position in Cases.Of(TeamData.ALL_GENERIC_POSITIONS)) {
            int[] overalls = [.. players[position].Select(player => player.GetOverall()).OrderDescending()];
            Assert.True(overalls[0] >= 92, $"The best {position} has {overalls[0]}.");
            Assert.InRange(overalls.Count(overall => overall >= 97), 0, 6);
            Assert.InRange(overalls[overalls.Length / 2], 60, 80);
        }
        Assert.Equal(36 * 53, teams.SelectMany(PlayersOf).Select(player => player.FullName).Distinct().Count());
    }

    [Fact]
    public void NoTwoTeamsHaveTheSamePlayCallingHabits() {
        string[] keys = [.. TeamPlayCalling.AllKeys()
            .SelectMany(key => TeamPlayCalling.Groups.SelectMany(group => group).Select(item => key + item.Name))];
        Assert.Equal(256, keys.Length);
        foreach (var team in teams) {
            foreach (string key in TeamPlayCalling.AllKeys())
                Assert.All(TeamPlayCalling.Groups,
                    group => Assert.Equal(100, group.Sum(item => team.PlayCalling.LoadValue(key + item.Name))));
        }
        for (int a = 0; a < teams.Length; a++) {
            for (int b = 0; b < a; b++) {
                double apart = keys.Average(key =>
                    Math.Abs(teams[a].PlayCalling.LoadValue(key) - teams[b].PlayCalling.LoadValue(key)));
                Assert.True(apart > 3,
                    $"{teams[a].GetName()} and {teams[b].GetName()} differ by {apart:0.0} of a hundred only.");
            }
        }
        Assert.Empty(game.Log.Problems);
    }

    [Fact]
    public void ThereAreHundredsOfFirstAndLastNamesForNewPlayers() {
        string[] first = TeamResourcesManager.LoadPlayerFirstNamesBank();
        string[] last = TeamResourcesManager.LoadPlayerLastNameBank();
        Assert.True(first.Distinct().Count() >= 600 && last.Distinct().Count() >= 900);
        Assert.All(first.Concat(last), name => Assert.Matches("^[A-Z][A-Z'-]+$", name));
    }
}
