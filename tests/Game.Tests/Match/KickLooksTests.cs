namespace OrvoFootball.Tests;

/// <summary>Faults in a kick that a fan would see at once.</summary>
public class KickLooksTests {
    /// <summary>Nobody can catch a ball behind his back, and one that drops behind him is lost to the others.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void AReturnerHasTheBallComeDownInFrontOfHim(bool isPunt) {
        int caught = ManyGames.Run(Enumerable.Range(1, 16), seed => {
            using var scenario = new Scenario((ulong)seed, isKickoff: !isPunt, isNorth: seed % 2 == 0,
                spot: 20 + seed % 3 * 5, down: isPunt ? 4 : 1);
            if (isPunt) scenario.Call(Plays.self.spc_puntProtect);
            scenario.RunToSnap();
            bool IsWaiting() =>
                Game.DefensivePlayers.Find(man => man.currentCatchAnimation
                    == CatchAnimation.StandingStill_KickPunt) is not null;
            if (!scenario.World.RunUntil(() => IsWaiting() || !Game.IsPlayActive, 12) || !Game.IsPlayActive) return 0;
            var returner = Game.DefensivePlayers.Find(man => man.currentCatchAnimation
                == CatchAnimation.StandingStill_KickPunt)!;
            Vector3 ball = default;
            Assert.True(scenario.World.RunUntil(() => {
                if (Game.BS_IsKick) ball = BallManager.instance.GetPosition();
                return !Game.BS_IsKick;
            }, 8));
            if (Scenario.Men.ballHolderScript != returner) return 0;
            var way = ball - returner.trans.Position;
            Assert.True(Vector3.Dot(way, returner.trans.Forward) > 0.1f,
                $"It came down {way:0.00} from him, who looks to {returner.trans.Forward:0.00}");
            return 1;
        }).Sum();
        Assert.InRange(caught, 8, 16);
    }

    /// <summary>
    /// All kickers are right-footed: seen from behind the line, they start to the left of the holder, even in a
    /// mirrored play.
    /// </summary>
    [Theory]
    [InlineData(true, true), InlineData(true, false), InlineData(false, true), InlineData(false, false)]
    public void AFieldGoalIsNeverMirrored(bool isFlipped, bool isNorth) {
        using var scenario = new Scenario(spot: 80, down: 4, isNorth: isNorth);
        scenario.Call(Plays.self.spc_fieldGoal, isFlipped: isFlipped);
        Assert.True((Game.Kicker.playStartPosition.X - Game.Holder.playStartPosition.X)
            * Game.OffensiveFieldDirection < 0);
    }

    /// <summary>Kicker and holder face halfway between each other and the posts.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void KickerAndHolderAwaitTheSnapTurnedToEachOther(bool isNorth) {
        using var scenario = new Scenario(spot: 80, down: 4, isNorth: isNorth);
        scenario.Call(Plays.self.spc_fieldGoal);
        scenario.RunToSnap();
        int ahead = Game.OffensiveFieldDirection;
        foreach (var (man, right) in ((PlayerAI, int)[])[(Game.Kicker, 1), (Game.Holder, -1)]) {
            var way = man.trans.Forward * ahead;
            Assert.True(way.Z > 0.5f && way.X * right > 0.5f, $"{man.trans.Forward:0.00}");
        }
    }
}
