namespace OrvoFootball.Tests;

public sealed class StartersTests : IDisposable {
    readonly World world = Scenes.Headless();
    readonly PlayersManager players;

    public StartersTests() {
        PersistentData.SetGameMode(GameMode.Spectate);
        PersistentData.instance.startFromGameScene_UserTeamIndex = 13;
        PersistentData.instance.startFromGameScene_CompTeamIndex = 20;
        world.Load(Scenes.MatchScene);
        world.Frame();
        players = PlayersManager.instance;
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void BeforeAMatchTheElevenStartersOfEachTeamStandAtTheirSideline() {
        Position[] positions = [
            Position.OL, Position.OL, Position.OL, Position.OL, Position.OL, Position.QB, Position.RB, Position.WR,
            Position.WR, Position.WR, Position.TE,
        ];
        foreach (var (men, team, isUser) in ((List<PlayerAI>, TeamData, bool)[])[
            (players.curUserScriptRef, players.userTeamData, true),
            (players.curCompScriptRef, players.compTeamData, false)]) {
            Assert.Equal(Enumerable.Range(0, 11), men.Select(man => man.indexInFormation));
            Assert.Equal(positions, men.Select(man => man.playerPosition));
            Assert.Equal(11, men.Select(man => man.indexOnTeam).Distinct().Count());
            Assert.Equal(team.TeamDepthChart.GetStartingQBIndex(), men[Slots.Passer].indexOnTeam);
            Assert.All(men, man => {
                Assert.Equal((isUser, isUser, 100f), (man.onUserTeam, man.onOffense, man.fatigue));
                float aside = man.trans.Position.X - (isUser ? -1 : 1) * FieldManager.OUT_OF_BOUNDS;
                Assert.InRange(aside, -0.5f, 1.5f);
                Assert.True(man.trans.Forward.X > 0.9f == isUser && man.trans.Position.Z is > 14 and < 34);
            });
        }
    }
}
