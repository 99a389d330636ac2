/*
 * Checks the lookup data behind stadiums, coach badges and colors, with the stress on what happens
 * at the ends of a list and on unknown input. The stadium database keeps a current entry that the
 * Set methods move and GetStadiumData reads, so the steps of that test build on each other and
 * their order matters. Tests that expect no trouble finish by looking for problems in the game's
 * log.
 */
namespace OrvoFootball.Tests;

public sealed class StadiumsBadgesAndColorsTests : IDisposable {
    readonly World game = Scenes.Headless();

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheStadiumListEndsWithAnEntryCalledRandomAndThenStartsOver() {
        int count = StadiumSetDatabase.GetTotalStadiums();
        Assert.Equal(TeamAssetManager.NUMBER_OF_DEFAULT_TEAMS + 1, count);
        // The first stadium is current at the start, so one step back wraps round to the last
        // entry, and the next step forward returns to Miami.
        StadiumSetDatabase.SetPrevStadium();
        Assert.True(StadiumSetDatabase.IsRandomized);
        Assert.Equal("Random", StadiumSetDatabase.GetStadiumData().stadiumName);
        StadiumSetDatabase.SetNextStadium();
        Assert.Equal("Miami", StadiumSetDatabase.GetStadiumData().homeTeamStadium);
        StadiumSetDatabase.SetStadiumForHomeCity("DENVER");
        Assert.Equal("Denver", StadiumSetDatabase.GetStadiumData().homeTeamStadium);
        // An unknown city selects the first stadium instead of keeping Denver.
        StadiumSetDatabase.SetStadiumForHomeCity("Nowhere");
        Assert.Equal("Miami", StadiumSetDatabase.GetStadiumData().homeTeamStadium);

        // A team whose city has no stadium gets one of its own, which exists only while that team is at home.
        var own = new TeamData();
        // The first number after the base teams makes this a new team, and its city is one that
        // has no stadium.
        own.CreateNewTeam(TeamAssetManager.NUMBER_OF_DEFAULT_TEAMS);
        own.teamFile.SetCity("SPRINGS");
        StadiumSetDatabase.SetHomeStadium(own);
        Assert.Equal((count + 1, "SPRINGS Stadium"),
            (StadiumSetDatabase.GetTotalStadiums(), StadiumSetDatabase.GetStadiumData().stadiumName));
        Assert.NotNull(StadiumSetDatabase.GetStadiumData().previewImage);
        // Choosing a team with a stadium of its own removes the added entry, so the total drops
        // back to the earlier count.
        StadiumSetDatabase.SetHomeStadium(new TeamData(13));
        Assert.Equal((count, "The Crater"),
            (StadiumSetDatabase.GetTotalStadiums(), StadiumSetDatabase.GetStadiumData().stadiumName));

        // The query is lazy: the thousand draws happen when the next line reads them, before the
        // database is cleared.
        var randomScenes = Enumerable.Range(0, 1000).Select(_ => StadiumSetDatabase.GetRandomStadium().sceneName);
        Assert.DoesNotContain("", randomScenes);
        StadiumSetDatabase.ClearStadiumDatabase();
        // Clearing does not leave the list empty for good; asking for the total gives the full
        // count again.
        Assert.Equal(count, StadiumSetDatabase.GetTotalStadiums());
        // The last entry, Random, is left out of the checks for real stadiums.
        Assert.All(Enumerable.Range(0, count - 1), i => {
            StadiumSetDatabase.SetCurrentStadiumIndex(i);
            var set = StadiumSetDatabase.GetStadiumData();
            Assert.True(set.panPathPoints.Length >= 2);
            // Each point of the camera path needs its own angle, and a path needs at least two
            // points.
            Assert.Equal(set.panPathPoints.Length, set.panPathAngles.Length);
            Assert.NotNull(set.GetFieldTexture());
            Assert.NotNull(set.previewImage);
        });
        Assert.Empty(game.Log.Problems);
    }

    [Fact]
    public void EveryCoachBadgeHasATitleAndADescription() {
        foreach (var name in Cases.Of(Enum.GetValues<CoachBadgeName>())) {
            var badge = BadgeDatabase.GetCoachBadge((int)name)!;
            // The number of the enum value is the key of the lookup, so both have to stay in step.
            Assert.Equal((int)name, badge.badgeID);
            Assert.NotEmpty(badge.title);
            Assert.NotEmpty(badge.description);
        }
        Assert.Equal(CoachBadgeRequiredRole.Receivers_Coach,
            BadgeDatabase.GetCoachBadge((int)CoachBadgeName.Receiving_Expert)!.requiredRole);
        Assert.Null(BadgeDatabase.GetCoachBadge(-1));
        // No badge, -1, is a normal case and must not be logged. This has to be checked before the
        // unknown number 25 adds its one problem.
        Assert.Empty(game.Log.Problems);
        Assert.Null(BadgeDatabase.GetCoachBadge(25));
        Assert.EndsWith("badgeID: 25", Assert.Single(game.Log.Problems));
    }

    /// <summary>
    /// The step from the first color to the second lies between 59 and 60, and 100 must still find
    /// a color.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(41, 0)]
    [InlineData(59, 0)]
    [InlineData(60, 1)]
    [InlineData(75, 2)]
    [InlineData(100, 4)]
    public void RatingBarsAreRedForLowRatingsAndGreenForHighOnes(int rating, int color) =>
        Assert.Equal(OrvoFootballColors.barFillColor[color], OrvoFootballColors.GetBarColor(rating));

    /// <summary>
    /// Spaces and a fourth number are ignored, and the color is written back in one fixed form. Too
    /// few numbers, a word or null give false together with 255, 0, 255, so the out value is set in
    /// either case.
    /// </summary>
    [Theory]
    [InlineData(" 255,128 , 0", true, "255, 128, 0")]
    [InlineData("255, 128, 0, 7", true, "255, 128, 0")]
    [InlineData("255, 128", false, "255, 0, 255")]
    [InlineData("red", false, "255, 0, 255")]
    [InlineData(null, false, "255, 0, 255")]
    public void AColorTextWithoutThreeNumbersIsReadAsMagenta(string? text, bool isColor, string read) {
        Assert.Equal(isColor, AssetManager.TryConvertToColor(text, out var color));
        Assert.Equal(read, AssetManager.ConvertColorToRGB(color));
    }
}
