namespace OrvoFootball.Tests;

public sealed class LineUpTests : IDisposable {
    readonly World world = Scenes.Headless();
    readonly PlayersManager players;

    public LineUpTests() {
        PersistentData.SetGameMode(GameMode.Spectate);
        (PersistentData.instance.startFromGameScene_UserTeamIndex, PersistentData.instance.startFromGameScene_CompTeamIndex) =
            (13, 20);
        world.Load(Scenes.MatchScene);
        world.Frame();
        players = PlayersManager.instance;
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void TheStartersStandBesideTheFieldFreshAndOnTheirSlots() {
        foreach (var (men, team, isUser) in ((List<PlayerAI>, TeamData, bool)[])[(players.curUserScriptRef,
            players.userTeamData, true),
            (players.curCompScriptRef, players.compTeamData, false)]) {
            Assert.Equal(Enumerable.Range(0, 11), men.Select(man => man.indexInFormation));
            Assert.Equal([.. Enumerable.Repeat(Position.OL, 5), Position.QB, Position.RB, Position.WR, Position.WR,
                Position.WR, Position.TE],
                men.Select(man => man.playerPosition));
            Assert.Equal(11, men.Select(man => man.indexOnTeam).Distinct().Count());
            Assert.Equal(team.TeamDepthChart.GetStartingQBIndex(), men[5].indexOnTeam);
            Assert.All(men, man => {
                Assert.Equal((isUser, isUser, 100f), (man.onUserTeam, man.onOffense, man.fatigue));
                float aside = man.trans.Position.X - (isUser ? -1 : 1) * FieldManager.OUT_OF_BOUNDS;
                Assert.InRange(aside, -0.5f, 1.5f);
                Assert.True(man.trans.Forward.X > 0.9f == isUser && man.trans.Position.Z is > 14 and < 34);
            });
        }
    }

    [Fact]
    public void TiredMenPayLessWithEnduranceAndRestAlike() {
        var man = players.curUserScriptRef[5];
        var player = players.userTeamData.MainRoster.GetPlayer(man.indexOnTeam)!;
        player.Endurance = 80;
        FatigueManager.CatchBall(man);
        Assert.Equal(95, player.Fatigue);
        FatigueManager.AddFatigue(player, 20);
        Assert.Equal(79, player.Fatigue);
        FatigueManager.RecoverAllPlayers();
        Assert.Equal(86, player.Fatigue);
        // The setting of this match counts, not the season's.
        PersistentData.playerFatigueOn = false;
        FatigueManager.GetTackled(man);
        Assert.Equal(100, player.Fatigue);
    }
}
