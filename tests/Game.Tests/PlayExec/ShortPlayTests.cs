namespace OrvoFootball.Tests;

/// <summary>Plays that are over almost at once: kneel-downs, spikes and onside kicks.</summary>
public class ShortPlayTests {
    [Theory]
    [InlineData("spc_qbKneel", PlayEndType.Tackle, false, -4, 0)]
    [InlineData("spc_qbSpike", PlayEndType.Incomplete, false, 0, 0)]
    [InlineData("spc_onsideKick", PlayEndType.Tackle, true, 5, 25)]
    public void KneelDownsSpikesAndOnsideKicksEndWithinSeconds(string name, PlayEndType end, bool isKickoff,
        float least, float most) {
        foreach (bool goesNorth in Cases.Of([true, false])) {
            using var game = Scenes.Headless(seed: 5);
            PersistentData.SetGameMode(GameMode.Spectate);
            PersistentData.instance.scenarioOffenseGoingNorth = goesNorth;
            PersistentData.instance.scenarioDoKickoff = isKickoff;
            PersistentData.instance.SetTimeScale(1);
            game.Load(Scenes.MatchScene);
            game.Frame();
            // After a foul before the snap, the computer would call another play.
            MatchManager.gameSettings.PenaltyFrequency = -100;
            var play = PlayManager.instance;
            var match = MatchManager.instance;
            play.StopAIPickPlayCoroutine();
            play.savedOffPlay = (PlayDataOff)typeof(Plays).GetField(name)!.GetValue(Plays.self)!;
            play.SetupPlay(play.savedOffPlay, play.GetDefensivePlayForAI(), isPlayFlipped: false, isAudible: false,
                playerCallingAudible: 0);
            Assert.True(game.RunUntil(() => play.playActive, 30));
            float spot = match.ballOn;
            Assert.True(game.RunUntil(() => play.playOver, 6));
            Assert.Equal(end, play.playEndType);
            // As in every incomplete pass, the passer gets an attempt.
            Assert.Equal(end == PlayEndType.Incomplete ? 1 : 0, play.StatsOf(Game.OffensiveQB).QBAttempts);
            float yards = (FieldManager.tempBallPos - spot) * Game.OffensiveFieldDirection / FieldManager.ONE_YARD;
            Assert.InRange(yards, least - 0.01f, most + 0.01f);
        }
    }

    /// <summary>A pass would cost a second or two of the time that the spike is to save.</summary>
    [Theory, InlineData(GameMode.Spectate), InlineData(GameMode.PlayerVsAI)]
    public void APasserSpikesTheBallEvenIfARusherIsNearOrHisUserAsksForAPass(GameMode mode) {
        using var scenario = new Scenario(set: () => PersistentData.SetGameMode(mode));
        bool isUsers = mode == GameMode.PlayerVsAI;
        var hand = new Hand(scenario.World, device: 0);
        SavedGameManager.self.gameSettings.ButtonPassingP1 = false;
        var spike = Plays.self.spc_qbSpike;
        if (isUsers) Scenario.Play.SetPlay(spike, flip: false, audible: false, offensivePlay: true);
        else scenario.Call(spike);
        Assert.True(scenario.World.RunUntil(() => {
            if (isUsers && MatchManager.instance.IsSnapAllowed) hand.Snap();
            return Game.QBHasBall;
        }, 40));
        var (passer, rusher) = (Game.OffensiveQB, Game.DefensivePlayers[0]);
        rusher.SetPosition(passer.trans.Position + passer.trans.Right);
        rusher.blockerAssginedToThisDefender = null;
        Assert.True(scenario.World.RunUntil(() => {
            if (isUsers) hand.Tap(Keys.MouseLeft, Pads.RightBumper);
            Assert.False(Scenario.Men.throwStarted || Scenario.Men.IsPassCircleVisible());
            return Game.IsPlayOver;
        }, 1));
        // The rusher was put there.
        scenario.Audit.Faults.Clear();
    }
}
