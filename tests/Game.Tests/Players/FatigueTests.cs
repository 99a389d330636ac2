namespace OrvoFootball.Tests;

public sealed class FatigueTests {
    /// <summary>Both have the same place on their rosters.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void BreakingATackleTiresTheRunnerAndNotHisOpponent(bool isUsers) {
        using var scenario = new Scenario();
        PersistentData.playerFatigueOn = true;
        var (own, other) = isUsers ? (Sides.User, Sides.Other) : (Sides.Other, Sides.User);
        var man = own.Men[Slots.Back];
        foreach (var side in Sides.All) side.Team.GetPlayer(man.indexOnTeam)!.Fatigue = 100;
        FatigueManager.BreakTackle(man);
        Assert.True(own.Team.GetPlayer(man.indexOnTeam)!.Fatigue < 100);
        Assert.Equal(100, other.Team.GetPlayer(man.indexOnTeam)!.Fatigue);
    }

    [Fact]
    public void EnduranceSlowsFatigueButDoesNotSpeedUpRecovery() {
        using var scenario = new Scenario();
        PersistentData.playerFatigueOn = true;
        var man = Game.OffensiveQB;
        var player = man.Side.Team.GetPlayer(man.indexOnTeam)!;
        player.Endurance = 80;
        player.Fatigue = 100;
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

    [Fact]
    public void ATiredManRunsMoreSlowly() {
        Assert.Equal(TopSpeed(fatigue: 100), TopSpeed(fatigue: 76), 0.01f);
        Assert.InRange(TopSpeed(fatigue: 70) / TopSpeed(fatigue: 100), 0.94f, 0.98f);

        static float TopSpeed(int fatigue) {
            using var scenario = new Scenario();
            // His receivers run straight ahead, and the passer waits for them.
            scenario.Call((PlayDataOff)Plays.self.hailMaryPlays_Normal.plays[0]);
            Assert.True(scenario.RunToSnap());
            var man = Game.OffensivePlayers[Slots.LeftReceiver];
            man.fatigue = fatigue;
            float top = 0;
            scenario.World.RunUntil(() => {
                top = MathF.Max(top, man.anim.Velocity.Length());
                return Game.BS_IsInAirPass || Game.IsPlayOver;
            }, 2.5);
            return top;
        }
    }
}
