namespace OrvoFootball.Tests;

/// <summary>
/// A match with a coach, who decides on plays, tosses and penalties: it waits for him, and for nobody else.
/// </summary>
public sealed class CoachedMatchTests {
    [Theory]
    [InlineData(true), InlineData(false)]
    public void AUserWhoOnlyCallsPlaysCanFinishAWholeMatch(bool isHome) {
        using var game = Scenes.Headless(isHome ? 6u : 7u);
        var data = PersistentData.instance;
        data.SetTimeScale(1);
        PersistentData.SetGameMode(GameMode.Coach);
        PersistentData.quarterLength = 0;
        PersistentData.userIsHome = isHome;
        PersistentData.injuriesOn = true;
        data.startFromGameScene_UserTeamIndex = 9;
        data.startFromGameScene_CompTeamIndex = 2;
        data.scenarioDoCoinToss = true;
        game.Load(Scenes.MatchScene);
        game.Frame();
        var audit = game.ActiveScene.Add(new PlayAudit());
        int halves = 0, calls = 0;
        for (int second = 0; !Game.GameIsOver; second++) {
            Assert.True(second < 3600, $"The match hangs in the {TimeManager.GetQuarterString()}: {audit.WhyNoSnap()}");
            game.RunFor(1);
            var windows = GUIManager.instance;
            if (windows.coinTossManager.IsOpen) Press(game.Focus);
            else if (windows.penaltyGUI.IsVisible()) {
                if (windows.penaltyGUI.userDecides)
                    Press(second % 2 == 0 ? windows.penaltyGUI.accept_Btn : windows.penaltyGUI.decline_Btn);
            } else if (windows.pauseWindow is { IsOpen: true, resumeGame_Btn.IsWithinReach: true }
                && !Game.GameIsOver) {
                halves++;
                Press(windows.pauseWindow.resumeGame_Btn);
            } else if (windows.playbookP1.IsOpen && Game.IsPlayInactive) {
                calls++;
                bool attacks = Game.IsPlayerOneOnOffense;
                PlayData play = attacks ? Scenario.Play.GetOffensivePlayForAI() : Scenario.Play.GetDefensivePlayForAI();
                if (windows.playbookP1.IsForKickoff && !attacks) play = Plays.self.dspc_kickRetMid;
                Scenario.Play.SetPlay(play, flip: false, audible: false, attacks);
            }
        }
        Assert.Empty(audit.Faults);
        Assert.Equal(1, halves);
        Assert.InRange(calls, audit.Plays, audit.Plays + 25);

        // The last button leads back to the menu, where nothing of the match must be left.
        game.RunFor(2);
        GUIManager.instance.pauseWindow.resumeGame_Btn.Press();
        Assert.True(game.RunUntil(() => game.LoadedScenes is [{ Name: Scenes.TitleScreen }], 20));
        game.RunFor(3);
        Assert.False(game.Clock.IsPaused || PersistentData.showFranchise);
        Assert.Null(MatchManager.instance);

        static void Press(Element? button) {
            if (button is { IsWithinReach: true }) button.Press();
        }
    }

    /// <summary>
    /// In the last play of a close match, the passer throws for the end zone, whatever the call. With time for another
    /// play, a coach gets the short pass that he calls, also while the clock runs down.
    /// </summary>
    [Theory]
    [InlineData(9, 0, 55, false), InlineData(7, 0, 55, true), InlineData(7, 1, 55, false), InlineData(7, 1, 85, true)]
    [InlineData(4, 1, 55, true)]
    public void APasserIgnoresHisCoachsCallOnlyInTheLastPlay(int seconds, int timeouts, int spot, bool isForTheGoal) {
        using var scenario = new Scenario(quarter: 4, seconds: seconds, spot: spot, home: 10, away: 12, set: () => {
            PersistentData.SetGameMode(GameMode.Coach);
            PersistentData.instance.scenarioRunGameClock = false;
        });
        Sides.Offense.Timeouts = timeouts;
        var pass = Situation.OffenseOf(Plays.self).First(play => play.playConcept == PlayConcept.Short_Pass);
        Scenario.Play.SetPlay(pass, flip: false, audible: false, offensivePlay: true);
        Assert.True(scenario.RunToSnap());
        Assert.True(scenario.World.RunUntil(() => {
            Assert.Equal(isForTheGoal, Game.IsPassForTheGoal);
            return !Game.IsPlayActive || TimeManager.GetTotalSecondsRemaining() <= 2;
        }, 20));
    }

    /// <summary>Otherwise the defense would use his habits against his last pass, as against any other.</summary>
    [Fact]
    public void AUserWhoThrowsHimselfKeepsTheBenefitOfTheLastPlayIfHeHasTimeouts() {
        using var scenario = new Scenario(quarter: 4, seconds: 7, spot: 55, home: 10, away: 12,
            set: () => PersistentData.SetGameMode(GameMode.PlayerVsAI));
        Sides.Offense.Timeouts = 1;
        Assert.True(Game.IsLastChance);
    }
}
