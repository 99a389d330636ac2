namespace OrvoFootball.Tests;

/// <summary>What somebody with a device can do in a match, and what comes of it.</summary>
public sealed class SteeringTests {
    /// <summary>A match in which users play, at a spot that is so many yards from the offence's goal line.</summary>
    static World Start(GameMode mode, int seed, int spot, bool userAttacks, params int[] devices) {
        var game = Scenes.Headless((ulong)seed);
        var data = PersistentData.instance;
        data.SetTimeScale(1);
        foreach (int device in devices) {
            game.Input.Attach(device);
            if (device != devices[0]) continue;
            // Player one is who begins the match.
            game.Input.Press(device, device == 0 ? Keys.Return : Pads.South);
            game.Input.Release(device, device == 0 ? Keys.Return : Pads.South);
            game.RunFor(0.1);
        }
        PersistentData.SetGameMode(mode);
        PersistentData.userIsHome = true;
        (data.startFromGameScene_UserTeamIndex, data.startFromGameScene_CompTeamIndex) = (seed % 36, (seed + 7) % 36);
        (data.scenarioUserOnOffense, data.scenarioOffenseGoingNorth, data.scenarioDown) = (userAttacks, seed % 2 == 0, 1);
        (data.scenarioLineOfScrimmageYardline, data.scenarioOwnSideOfField) = spot <= 50 ? (spot, true) : (100 - spot, false);
        data.scenarioFirstDownYardline = data.scenarioOwnSideOfField ? spot + 10 : 90 - spot;
        (data.scenarioSecondsRemaining, data.scenarioRunGameClock) = (900, true);
        game.Load(Scenes.MatchScene);
        game.Frame();
        foreach (int device in devices[1..]) {
            game.Input.Press(device, device == 0 ? Keys.Return : Pads.South);
            game.Input.Release(device, device == 0 ? Keys.Return : Pads.South);
        }
        game.RunFor(0.1);
        foreach (var panel in (GUI_PrePlayWindow[])[GUIManager.instance.prePlayWindow, GUIManager.instance.prePlayWindowP2]) panel.CollapseWindow();
        return game;
    }

    static PlayDataOff Call(PlayType type, PlayConcept concept, int number = 0) {
        PlayDataOff[] plays = [.. Plays.self.playbook_AllOffPlays.Where(form => form.formationType == FormationType.Offense).SelectMany(form => form.plays)
            .Cast<PlayDataOff>().Where(play => play.playType == type && play.playConcept == concept
                && play.playTypeSpecific is PlayTypeSpecific.NormalPass or PlayTypeSpecific.NormalRun)];
        return plays[number * 7 % plays.Length];
    }

    static bool IsCalling => GUIManager.instance.playbookP1.IsOpen || GUIManager.instance.playbookP2.IsOpen;

    /// <summary>Both sides get their plays, each as it would be called.</summary>
    static void CallPlays(int number) {
        var (calls, plays, match) = (PlayManager.instance, Plays.self, MatchManager.instance);
        PlayDataOff offense = GUIManager.instance.playbookP1.IsForKickoff ? plays.spc_kickoffMid
            : Game.IsRunningPAT ? plays.spc_fieldGoal
            : match.down == 4 ? FieldManager.FromOwnGoal(match.ballOn) > 65 * FieldManager.ONE_YARD ? plays.spc_fieldGoal : plays.spc_puntProtect
            : number % 2 == 0 ? Call(PlayType.Run, PlayConcept.Outside_Run, number) : Call(PlayType.Pass, PlayConcept.Short_Pass, number);
        if (Game.Is2PMatch) {
            calls.savedOffPlay = offense;
            calls.SetPlay(calls.GetDefensivePlayForAI(), false, false, offensivePlay: false);
            calls.SetPlay(offense, false, false, offensivePlay: true);
        } else if (Game.IsPlayerOneOnOffense) calls.SetPlay(offense, false, false, offensivePlay: true);
        else {
            calls.savedOffPlay = offense;
            calls.SetPlay(calls.GetDefensivePlayForAI(), false, false, offensivePlay: false);
        }
    }

    /// <summary>A whole drive, from the first play to the kickoff or the other side's first down, with nothing but presses.</summary>
    [Theory]
    [InlineData(GameMode.PlayerVsAI, 0)]
    [InlineData(GameMode.PlayerVsAI, 1)]
    [InlineData(GameMode.PlayerVsPlayer, 0, 1)]
    [InlineData(GameMode.PlayerVsPlayer, 1, 0)]
    [InlineData(GameMode.PlayerVsPlayer, 1, 2)]
    public void ADriveIsPlayedWithEveryKindOfDevice(GameMode mode, params int[] devices) {
        using var game = Start(mode, 4, 30, userAttacks: true, devices);
        var audit = game.ActiveScene.Add(new PlayAudit());
        Footballer[] players = [.. devices.Select((device, i) => new Footballer(new Hand(game, device), (Player)i))];
        int calls = 0, thrown = 0, steered = 0;
        bool wasThrown = false;
        for (int frame = 0, idle = 0; frame < 60 * 600 && (calls < 4 || Game.IsPlayerOneOnOffense); frame++) {
            if (IsCalling) CallPlays(calls++);
            foreach (var player in players) {
                player.Act();
                player.WatchMeter();
            }
            game.Frame();
            idle = Game.IsPlayActive || Game.IsPlaybookVisible ? 0 : idle + 1;
            Assert.True(idle < 60 * 45, $"Nobody snaps play {calls}: {audit.WhyNoSnap()}");
            if (Game.IsPass && Game.BS_IsInAirPass && !wasThrown) thrown++;
            wasThrown = Game.BS_IsInAirPass;
            if (Game.IsPlayActive && PlayersManager.instance.userPlayerScript is { } man && man == PlayersManager.instance.ballHolderScript) steered++;
        }
        Assert.Empty(audit.Faults);
        Assert.True(audit.Plays >= 4 && thrown > 0 && steered > 60, $"{audit.Plays} plays, {thrown} passes, {steered} frames with the ball");
    }
}
