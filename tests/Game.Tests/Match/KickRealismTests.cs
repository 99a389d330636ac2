namespace OrvoFootball.Tests;

/// <summary>Faults in a kick that a fan would see at once.</summary>
public class KickRealismTests {
    /// <summary>Nobody can catch a ball behind his back, and one that drops behind him is lost to the others.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void AReturnerCatchesAKickInFrontOfHisBody(bool isPunt) {
        int caught = ManyGames.Run(Enumerable.Range(1, 16), seed => {
            using var scenario = new Scenario((ulong)seed, isKickoff: !isPunt, isNorth: seed % 2 == 0,
                spot: 20 + seed % 3 * 5, down: isPunt ? 4 : 1);
            if (isPunt) scenario.Call(Plays.self.spc_puntProtect);
            scenario.RunToSnap();
            PlayerAI? FindWaitingReturner() => Game.DefensivePlayers.Find(man =>
                man.currentCatchAnimation == CatchAnimation.StandingStill_KickPunt);
            scenario.World.RunUntil(() => FindWaitingReturner() is not null || !Game.IsPlayActive, 12);
            if (!Game.IsPlayActive || FindWaitingReturner() is not { } returner) return 0;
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
    /// All kickers are right-footed, so the play is not mirrored. Left is as seen from behind the line.
    /// </summary>
    [Theory]
    [InlineData(true, true), InlineData(true, false), InlineData(false, true), InlineData(false, false)]
    public void FieldGoalKickersAlwaysStartToTheLeftOfTheHolder(bool isFlipped, bool isNorth) {
        using var scenario = new Scenario(spot: 80, down: 4, isNorth: isNorth);
        scenario.Call(Plays.self.spc_fieldGoal, isFlipped: isFlipped);
        float aside = Game.Kicker.playStartPosition.X - Game.Holder.playStartPosition.X;
        Assert.True(aside * Game.OffensiveFieldDirection < 0);
    }

    /// <summary>Kicker and holder face halfway between each other and the posts.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void BeforeTheSnapKickerAndHolderAreHalfTurnedToEachOther(bool isNorth) {
        using var scenario = new Scenario(spot: 80, down: 4, isNorth: isNorth);
        scenario.Call(Plays.self.spc_fieldGoal);
        scenario.RunToSnap();
        int ahead = Game.OffensiveFieldDirection;
        foreach (var (man, right) in ((PlayerAI, int)[])[(Game.Kicker, 1), (Game.Holder, -1)]) {
            var facing = man.trans.Forward * ahead;
            Assert.True(facing.Z > 0.5f && facing.X * right > 0.5f, $"{man.trans.Forward:0.00}");
        }
    }
}
