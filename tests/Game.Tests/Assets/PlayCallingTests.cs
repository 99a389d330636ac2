/*
 * Checks that a team's settings steer the computer's play calls. One test covers the key that down
 * and distance are turned into, and the other draws many plays and compares how often a concept
 * comes up with the percentage stored under such a key.
 */
namespace OrvoFootball.Tests;

public sealed class PlayCallingTests : IDisposable {
    readonly World game = Scenes.Headless();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Three yards are still close, four are short, eight and ten are medium, and twelve are long.
    /// </summary>
    [Theory]
    [InlineData(3, 3, "3rdAndClose_")]
    [InlineData(3, 4, "3rdAndShort_")]
    [InlineData(3, 8, "3rdAndMedium_")]
    [InlineData(1, 10, "1stAndMedium_")]
    [InlineData(4, 12, "4thAndLong_")]
    public void YardsToGoAreGroupedIntoCloseShortMediumAndLong(int down, int distance, string key) =>
        Assert.Equal(key, TeamPlayCalling.BuildDownAndDistanceKey(down, distance));

    [Fact]
    public void TheComputerCallsEachKindOfPlayAsOftenAsItsTeamSettingsSay() {
        var calls = TeamResourcesManager.LoadTeamPlayCalling(7);
        const int plays = 20_000;
        float Share(Func<PlayConcept> call, PlayConcept concept) =>
            Enumerable.Range(0, plays).Count(_ => call() == concept) * 100f / plays;
        // Offensive concepts are percentages within run or pass, so they are scaled by that share:
        // with 45% runs, an inside run value of 60 means 27% of all plays.
        float run = calls.LoadValue("1stAndMedium_Run") / 100f;
        float pass = 1 - run;
        PlayConcept Offense() => calls.SelectPlayConcept_Offense(down: 1, distance: 10);
        PlayConcept Defense() => calls.SelectPlayConcept_Defense(down: 3, distance: 9);
        // The tolerance is 1.5 percentage points. With 20,000 plays the standard error is at most
        // about 0.35, so chance alone hardly reaches it.
        Assert.Equal(run * calls.LoadValue("1stAndMedium_InsideRun"), Share(Offense, PlayConcept.Inside_Run), 1.5f);
        Assert.Equal(pass * calls.LoadValue("1stAndMedium_ShortPass"), Share(Offense, PlayConcept.Short_Pass), 1.5f);
        Assert.Equal(pass * calls.LoadValue("1stAndMedium_PlayAction"), Share(Offense, PlayConcept.Play_Action), 1.5f);
        // Defensive concepts have no run or pass share above them and are compared directly.
        Assert.Equal(calls.LoadValue("3rdAndMedium_ManBlitz"), Share(Defense, PlayConcept.Man_Blitz), 1.5f);
        Assert.Equal(calls.LoadValue("3rdAndMedium_ZoneBlitz"), Share(Defense, PlayConcept.Zone_Blitz), 1.5f);
        Assert.Empty(game.Log.Problems);
    }
}
