using System.Text.RegularExpressions;

namespace OrvoFootball.Tests;

/// <summary>Events that men receive from their clips, and numbers that they read from the motion library.</summary>
public sealed partial class ClipEventTests : IDisposable {
    readonly World world = Scenes.Headless();
    readonly PlayerAI player;

    public ClipEventTests() {
        player = world.Always.Add(new PlayerAI());
    }

    public void Dispose() => world.Dispose();

    [GeneratedRegex(@"^\s+event \S+ (\w+)", RegexOptions.Multiline)]
    private static partial Regex Event();

    /// <summary>No handler is left without an event.</summary>
    [Fact]
    public void EveryAnimationEventHasAHandler() {
        var told = Directory.GetFiles(Path.Combine(world.Content.Folder, "motion"), "*.txt")
            .SelectMany(file => Event().Matches(File.ReadAllText(file)));
        Assert.Equal(PlayerAI.ClipEvents.Keys.Order(), told.Select(match => match.Groups[1].Value).Distinct().Order());
    }

    [Fact]
    public void ARunnerCanTurnFreelyAgainAfterACut() {
        player.allowRotation = false;
        Assert.Equal(0, player.anim.GetInteger(HashIDs.self.pivotRequestedBool));
        player.anim.SetInteger(HashIDs.self.pivotRequestedBool, 1);
        player.EnableRotationAfterCut();
        Assert.Equal((true, 0), (player.allowRotation, player.anim.GetInteger(HashIDs.self.pivotRequestedBool)));
    }

    [Fact]
    public void ANewMatchResetsTheStaticStateOfThePlayers() {
        PersistentData.inLabScene = true;
        PlayerAI.numberOfPlayersSet = 11;
        PlayerAI.currentTackler = player;
        PlayerAI.flipVal = -1;
        world.Always.Add(new PlayersManager { curUserScriptRef = [player], curCompScriptRef = [] });
        Assert.Equal((0, null, 1), (PlayerAI.numberOfPlayersSet, PlayerAI.currentTackler, PlayerAI.flipVal));
    }

    [Fact]
    public void ARaycastReturnsThePlayerItHits() {
        player.SetPosition(new(0, 0, 5));
        Assert.Same(player, AssetCache.GetPlayerAI(world.Bodies.Ray(default, Vector3.UnitZ, 10)));
        Assert.Null(AssetCache.GetPlayerAI(world.Bodies.Ray(default, -Vector3.UnitZ, 10)));
    }

    [Theory]
    [InlineData(0, 0, true), InlineData(0, 0.28f, true), InlineData(0.28f, 0, false), InlineData(0, 0.5f, false),
     InlineData(0.2f, -0.05f, true)]
    public void TheBallTouchesAHandOnlyIfItPassesCloseToThatHand(float aside, float above, bool touches) {
        player.onOffense = true;
        player.SetCatchColliderSize();
        var hand = player.catchableColliders[0];
        Assert.Equal(2, hand.ShareUntilNearest(hand.Hand.Position, default, 0.1f));
        player.ActivateCatchColliders();
        var ball = hand.Hand.Position + new Vector3(aside, above, -1);
        Assert.Equal(touches, hand.ShareUntilNearest(ball, new(0, 0, 2), 0.1f) == 0.5f);
        Assert.Same(player, hand.Man);
    }

    [Fact]
    public void TheAnimationDecidesWhenAndWhereACatchOrTackleHappens() {
        Assert.Equal(28, PlayerAI.GetCatchAnimationLeadTime(CatchAnimation.BallRight_Low_Trail_RAC));
        Assert.Equal(23, PlayerAI.GetCatchAnimationLeadTime(CatchAnimation.None));
        Assert.Equal(new Vector2(0.7f, 1.4f) * FieldManager.ONE_YARD,
            PlayerAI.GetReceiverCatchPositionOffset(CatchAnimation.BallRight_Low_Trail_RAC));
        Assert.Equal(default, PlayerAI.GetReceiverCatchPositionOffset(CatchAnimation.None));
        Assert.Equal(187, PlayerAI.GetTackleRotationOffset(TackleAnimation.D1_High_DefenderAdv_Tackle));
        Assert.Equal(180, PlayerAI.GetTackleRotationOffset(TackleAnimation.None));
        foreach (var tackle in Enum.GetValues<TackleAnimation>())
            if (tackle != TackleAnimation.None) Assert.NotEqual(default, PlayerAI.GetTacklePositionOffset(tackle));
    }
}
