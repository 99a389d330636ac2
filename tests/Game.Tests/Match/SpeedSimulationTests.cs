namespace OrvoFootball.Tests;

public sealed class SpeedSimulationTests {
    /// <summary>The log of this fast simulation tells how often the offense converts.</summary>
    [Fact]
    public void TheComputerPlaysSecondAndSevenThirtyTimesInARowAndLogsTheResults() {
        using var scenario = new Scenario(down: 2, toGo: 7,
            set: () => PersistentData.instance.scenarioSpeedSimulation = true);
        // The simulation puts the ball back after each play, which the audit would report as a fault.
        scenario.Audit.Node.IsActive = false;
        var simulation = SpeedSimulationManager.instance;
        simulation.numberOfPlaysToRun = 30;
        for (int i = 0; i < 30; i++) {
            Assert.True(scenario.World.RunUntil(() => Scenario.Play.playActive, 30));
            Assert.Equal((true, 30, 2, (0, 0)),
                (Game.IsPlayerOneOnOffense, Scenario.Spot, Scenario.Match.down, Scenario.Score));
            Assert.True(scenario.World.RunUntil(() => simulation.TotalPlaysRun == i + 1, 30));
        }
        Assert.True(GUIManager.instance.IsGamePaused());
        Assert.Single(scenario.World.Log.Lines, text => text.Contains("Successful Conversions: "));
    }

    [Fact]
    public void RStartsTheSituationAgain() {
        using var scenario = new Scenario(down: 2, toGo: 7,
            set: () => PersistentData.instance.scenarioSpeedSimulation = true);
        scenario.Audit.Node.IsActive = false;
        Assert.True(scenario.World.RunUntil(() => Scenario.Play.playActive, 30));
        scenario.World.RunFor(0.2);
        scenario.World.Input.Press(0, 'r');
        scenario.World.Frame();
        Assert.False(Scenario.Play.playActive);
        Assert.True(scenario.World.RunUntil(() => Scenario.Play.playActive, 30));
    }
}
