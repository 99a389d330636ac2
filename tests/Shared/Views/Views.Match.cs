/*
 * Builds the views that stop at some moment of a running match. Each name maps to an action that
 * ends up in Moment, which prepares the sample match, loads the match scene and, one frame later,
 * runs the view's callback between filling in the stats and running the play clock. OverTheField,
 * InThePause, BehindThePause and AtTheLine are layers over Moment that hide the playbook, open the
 * pause menu or line up a play first. The callbacks work on the singletons of the loaded scene.
 */
namespace OrvoFootball;

public static partial class Views {
    /// <summary>The windows of a match, all at the same moment of it.</summary>
    static Dictionary<string, Action<Scene>> Matches() => new() {
        ["Match"] = scene => Moment(scene, GameMode.Spectate, _ => { }),
        ["Match Play Calling"] = scene => Moment(scene, GameMode.PlayerVsAI, hub => hub.playbookP1.ShowWindow()),
        ["Match Plays"] = scene => Moment(scene, GameMode.PlayerVsAI, hub => {
            hub.playbookP1.ShowWindow();
            // The number 4 is a place in baseFormIndexInPlaybook, and the value found there is the
            // index that SelectOffFormation takes.
            hub.playbookP1.SelectOffFormation(hub.playbookP1.baseFormIndexInPlaybook[4]);
        }),
        ["Match Plays Defense"] = scene => Moment(scene, GameMode.PlayerVsAI, hub => {
            MatchManager.instance.SetCurrentMatchState(MatchState.UserOnDefense);
            hub.playbookP1.SetToDefense();
            hub.playbookP1.ShowWindow();
            hub.playbookP1.SelectDefFormation(3);
        }),
        ["Match Plays Kicks"] = scene => Moment(scene, GameMode.PlayerVsAI, hub => {
            hub.playbookP1.ShowWindow();
            hub.playbookP1.ForceOffFormation(FormationType.OffSpecial);
        }),
        ["Match Plays Try"] = scene => Moment(scene, GameMode.PlayerVsAI, hub => {
            // This flag is the one difference from the steps of "Match Plays Kicks", and it is set
            // before the playbook opens.
            MatchManager.instance.runningPat = true;
            hub.playbookP1.ShowWindow();
            hub.playbookP1.ForceOffFormation(FormationType.OffSpecial);
        }),
        ["Match Plays Return"] = scene => Moment(scene, GameMode.PlayerVsAI, hub => {
            hub.playbookP1.SetToDefense();
            hub.playbookP1.ForceKickReturnPlays();
        }),
        ["Match Play Calling 2P"] = scene => Moment(scene, GameMode.PlayerVsPlayer, hub => {
            hub.playbookP1.ShowWindow();
            hub.playbookP2.ShowWindow();
            hub.playbookP2.SelectDefFormation(3);
        }),
        ["Match Timeout"] = scene => Moment(scene, GameMode.PlayerVsPlayer,
            _ => TimeoutManager.CallTimeOut(Team.Player1)),
        ["Match Coverage Coach"] = scene => Moment(scene, GameMode.Coach, hub => {
            // Goes through Moment and hides the playbook itself, because OverTheField would fix
            // the mode to PlayerVsAI.
            hub.playbookP1.HideWindow();
            MatchManager.instance.SetCurrentMatchState(MatchState.UserOnDefense);
            hub.prePlayWindow.ShowHomeWindow();
        }),
        ["Match Before Snap"] = scene => OverTheField(scene, hub => {
            hub.prePlayWindow.ShowWindow();
            hub.prePlayWindow.ShowHomeWindow();
        }),
        ["Match Routes"] = scene => AtTheLine(scene, attacks: true,
            _ => PlayArtManager.instance.EnableOffensiveLines()),
        ["Match Coverage"] = scene => AtTheLine(scene, attacks: false,
            _ => PlayArtManager.instance.EnableDefensiveLines()),
        ["Match Hot Route"] = scene => AtTheLine(scene, attacks: true,
            panel => panel.ShowHotRouteReceiverSelectControls()),
        ["Match Hot Route Choice"] = scene => AtTheLine(scene, attacks: true,
            panel => panel.ShowHotRouteReceiverSelectControls(),
            _ => GUIManager.instance.hotRouteManager.ShowRoutesForReceiver(0)),
        ["Match Motion"] = scene => AtTheLine(scene, attacks: true, panel => panel.ShowMotionReceiverSelectControls(),
            _ => GUIManager.instance.motionManager.SelectReceiverForMotion(0)),
        ["Match Shift"] = scene => AtTheLine(scene, attacks: false, panel => panel.ShowShiftPlayersControls()),
        ["Match Defense Group"] = scene => AtTheLine(scene, attacks: false,
            panel => panel.ShowDefensivePlayerPositionSelect()),
        ["Match Defender"] = scene => AtTheLine(scene, attacks: false, panel => {
            panel.ShowDefensivePlayerPositionSelect();
            panel.SelectDefensiveHotRoutePositionGroup(2);
        }),
        ["Match Defender Choice"] = scene => AtTheLine(scene, attacks: false, panel => {
            panel.ShowDefensivePlayerPositionSelect();
            panel.SelectDefensiveHotRoutePositionGroup(2);
        }, _ => GUIManager.instance.defensiveHotRoutes.SelectPlayer(0)),
        ["Match Audible"] = scene => AtTheLine(scene, attacks: true, panel => panel.ShowAudibleWindow()),
        ["Match Receivers"] = scene => OverTheField(scene, hub => World.Current.Run(ShowReceivers())),
        ["Match Strategy"] = scene => OverTheField(scene, hub => {
            hub.prePlayWindow.ShowHomeWindow();
            hub.prePlayWindow.ShowTeamStrategyWindow();
        }),
        ["Match Kick Meter"] = scene => OverTheField(scene,
            _ => PlayManager.instance.SetPlay(Plays.self.spc_fieldGoal, false, false, offensivePlay: true)),
        ["Match Lost Controller"] = scene => OverTheField(scene, _ => World.Current.Run(LoseController())),
        ["Match Matchup"] = scene => OverTheField(scene, hub => hub.matchupWindow.ShowWindow()),
        ["Match Coin Toss"] = scene => OverTheField(scene, hub => hub.coinTossManager.ShowWindow()),
        ["Match Quarter"] = scene => OverTheField(scene, hub => hub.quarterWindow.ShowWindow("END OF 3RD", 3)),
        ["Match Penalty"] = scene => OverTheField(scene, hub => hub.penaltyGUI.ShowWindow(Foul(), userCanDecide: true)),
        ["Match Injury"] = scene => OverTheField(scene, hub => {
            // ShowInjuredPlayer is given the player but no injury, so the injury is set on him
            // first.
            var runner = User(chart => chart.GetStartingRBIndex());
            runner.CurrentInjury = new(InjuryType.Separated_Shoulder, "Shoulder Injury", StartingPosition.RB, "", 3, 0);
            hub.injuryPopup.ShowInjuredPlayer(runner, isUserTeam: true);
            hub.injuryPopup.ShowReturningPlayer(User(chart => chart.GetStartingWRYIndex()), isUserTeam: true);
        }),
        ["Match Substitution"] = scene => Moment(scene, GameMode.Spectate, hub => {
            PlayManager.instance.playType = PlayType.Run;
            hub.substitutionWindowP1.AddPlayersToLists(User(chart => chart.GetStartingWRYIndex()),
                User(chart => chart.GetStartingWRXIndex()));
            hub.substitutionWindowP1.AddPlayersToLists(User(chart => chart.GetStartingTE2Index()),
                User(chart => chart.GetStartingTEIndex()));
            hub.substitutionWindowP1.CheckForDisplay();
        }),
        ["Match Popup"] = scene => OverTheField(scene, hub => {
            hub.popupStats.UpdateDriveStats();
            hub.popupStats.ShowWindow();
        }),
        ["Match Pause"] = scene => OverTheField(scene, hub => hub.pauseWindow.ShowWindow()),
        ["Match Pause Stats"] = scene => InThePause(scene, pause => pause.ShowStatsSection()),
        ["Match Pause Settings"] = scene => InThePause(scene, pause => pause.ShowSettingsSection()),
        ["Match Pause Controls"] = scene => InThePause(scene, pause => {
            pause.ShowControlsSection();
            // Runs beside the view: TurnPages never ends, so waiting for it here would keep Moment
            // from getting to RunPlayClock.
            World.Current.Run(TurnPages(pause));
        }),
        ["Match Pause Aiming"] = scene => InThePause(scene, pause => {
            SavedGameManager.self.gameSettings.ButtonPassingP1 = false;
            pause.ShowControlsSection();
            pause.ShowControlLayout(2);
        }),
        ["Match Close Game"] = scene => OverTheField(scene, _ => CloseGameWindow.instance.ShowWindow()),
        ["Match Options"] = scene => InThePause(scene, pause => pause.ShowGameOptions()),
        ["Match Controllers"] = scene => Moment(scene, GameMode.PlayerVsPlayer, hub => {
            // OverTheField would hide just the first playbook and force PlayerVsAI, so this view
            // uses Moment directly and hides both.
            hub.playbookP1.HideWindow();
            hub.playbookP2.HideWindow();
            ControllerAssignmentManager.instance.ShowWindow();
        }),
        ["Match Halftime"] = scene => OverTheField(scene, hub => hub.pauseWindow.SetHalftimeDisplay()),
        ["Match End"] = scene => OverTheField(scene, hub => {
            var team = PersistentData.GetUserTeam();
            var passer = User(chart => chart.GetStartingQBIndex());
            var linebacker = User(chart => chart.GetStartingMLBIndex());
            // The non-null marks rely on Moment having called FillInStats before this callback.
            // Both awards go to men of the user's team.
            hub.pauseWindow.SetOffensiveMVP(team, passer.CurrentGameStats!, passer);
            hub.pauseWindow.SetDefensiveMVP(team, linebacker.CurrentGameStats!, linebacker);
            hub.pauseWindow.SetEndOfGameDisplay();
        }),
        ["Match Game Stats"] = scene => BehindThePause(scene, hub => hub.gameStatsWindow),
        ["Match Player Stats"] = scene => BehindThePause(scene, hub => hub.playerStatsWindow),
        ["Match Depth Chart"] = scene => BehindThePause(scene, hub => hub.depthChartWindow),
        ["Match Swap"] = scene => OverTheField(scene, hub => {
            hub.depthChartWindow.ShowDepthChartP1();
            hub.depthChartWindow.FilterByIndex(2);
            hub.depthChartWindow.SelectPlayer(5);
        }),
    };

    /// <summary>Calls a pass, and shows the receivers' buttons once all men are set.</summary>
    static IEnumerator<Wait> ShowReceivers() {
        var calls = PlayManager.instance;
        // Takes the last normal pass of the Offense formations; other formation types and plays
        // that are not PlayDataOff drop out. Last throws if no play fits.
        calls.savedOffPlay = Plays.self.playbook_AllOffPlays.Where(form => form.formationType == FormationType.Offense)
            .SelectMany(form => form.plays)
            .OfType<PlayDataOff>()
            .Last(play => play.playType == PlayType.Pass && play.playTypeSpecific == PlayTypeSpecific.NormalPass);
        calls.SetupPlay(calls.savedOffPlay, calls.GetDefensivePlayForAI(), isPlayFlipped: false, isAudible: false,
            playerCallingAudible: 0);
        // Lets the match run until the count of men in place reaches a full side of 11; buttons
        // assigned sooner would go to men still on the move.
        yield return Wait.Until(() => PlayerAI.numberOfPlayersSet == 11);
        var marks = MatchUIManager.instance;
        var quarterback = Game.OffensiveQB;
        marks.AssignReceiverButtons(onlyAssignPlayersRunningRoutes: false);
        marks.ShowReceiverButtons(showPlayerNameUnderButton: true, showOnScreenTouchButtons: false);
        PlayersManager.instance.userPlayerScript = quarterback;
        marks.ShowActivePlayerNameAndStatus(quarterback);
    }

    /// <summary>
    /// Plugs in pad 9, presses a button and pulls the pad out 0.2 seconds later. The press and the
    /// pause give the game time to notice the pad before it is lost.
    /// </summary>
    static IEnumerator<Wait> LoseController() {
        var input = World.Current.Input;
        input.Attach(9);
        input.Press(9, Pads.West);
        yield return Wait.RealSeconds(0.2f);
        input.Detach(9);
    }

    /// <summary>
    /// Every match view passes through here. Prepare comes before the scene is built, so that the
    /// scene starts from the state and mode it sets up; the rest waits in a coroutine.
    /// </summary>
    static void Moment(Scene scene, GameMode mode, Action<GUIManager> show) {
        SampleMatch.Prepare(mode);
        Scenes.All[Scenes.MatchScene](scene);
        World.Current.Run(Show());

        IEnumerator<Wait> Show() {
            // GUIManager.instance is read after this frame, not while the scene is being built,
            // when its objects may not have started.
            yield return Wait.Frame;
            SampleMatch.FillInStats();
            show(GUIManager.instance);
            // Comes after show, so a callback can still change state and windows before the play
            // clock runs. Coroutines that show has started are not waited for.
            SampleMatch.RunPlayClock();
        }
    }

    /// <summary>Shows a window that opens while no play is being called.</summary>
    static void OverTheField(Scene scene, Action<GUIManager> show) => Moment(scene, GameMode.PlayerVsAI, hub => {
        // The match opens with play calling, so the playbook is put away before another window is
        // shown.
        hub.playbookP1.HideWindow();
        show(hub);
    });

    static void InThePause(Scene scene, Action<GUI_PauseWindow> show) => OverTheField(scene, hub => {
        hub.pauseWindow.ShowWindow();
        show(hub.pauseWindow);
    });

    /// <summary>Turns a page each second.</summary>
    static IEnumerator<Wait> TurnPages(GUI_PauseWindow pause) {
        // Has no end of its own. The wait comes first, so the page opened by the view also stays
        // for a second.
        while (true) {
            yield return Wait.RealSeconds(1);
            pause.ShowNextControlLayout();
        }
    }

    /// <summary>
    /// Calls a pass, waits until the men are ready at the line, and runs the steps that show this view.
    /// </summary>
    static void AtTheLine(Scene scene, bool attacks, Action<GUI_PrePlayWindow> show,
        Action<GUI_PrePlayWindow>? then = null) {
        // Starts a second coroutine and returns at once, so Moment does not wait for the men to
        // line up before it runs the play clock.
        OverTheField(scene, hub => World.Current.Run(Show(hub)));

        IEnumerator<Wait> Show(GUIManager hub) {
            // The value of attacks changes just this state: the pass and the zone are set up
            // either way, and the user gets one side or the other of the same play.
            MatchManager.instance.SetCurrentMatchState(attacks ? MatchState.UserOnOffense : MatchState.UserOnDefense);
            var calls = PlayManager.instance;
            var plays = Plays.self;
            // First takes the earliest fitting Shotgun pass in playbook order, which keeps the
            // view the same for the same playbook, and throws if there is none.
            var pass = plays.playbook_AllOffPlays.SelectMany(form => form.plays)
                .OfType<PlayDataOff>()
                .First(play => play.formation.baseFormation == BaseFormation.Shotgun
                    && play is { playType: PlayType.Pass, playTypeSpecific: PlayTypeSpecific.NormalPass });
            // Finds the defense by a part of its name, with case: a play called "COVER 3 SKY"
            // would match, "Cover 3" would not. Renaming the plays can break the views that use
            // this.
            var zone = plays.playbook_AllDefPlays.SelectMany(form => form.plays)
                .OfType<PlayDataDef>()
                .First(play => play.playName.Contains("COVER 3"));
            PlayersManager.instance.savedDefPlayer = 6;
            calls.SetupPlay(pass, zone, isPlayFlipped: false, isAudible: false, playerCallingAudible: 0);
            hub.ShowPrePlayHomeWindows();
            MatchManager.instance.DisallowSnap();
            // The panel's controls refer to men at the line, so they are opened only when all 11
            // are in place.
            yield return Wait.Until(() => PlayerAI.numberOfPlayersSet == 11);
            show(hub.prePlayWindow);
            // Gives the panel time to open before a second step acts on it. Views without one pass
            // null, and nothing more happens.
            yield return Wait.Seconds(0.2f);
            then?.Invoke(hub.prePlayWindow);
        }
    }

    /// <summary>Shows a window that opens from the pause menu.</summary>
    static void BehindThePause(Scene scene, Func<GUIManager, Window> menu) => OverTheField(scene, hub => {
        // The window is picked by a function because the hub exists only after the match scene is
        // loaded.
        hub.ShowParentPauseWindow();
        menu(hub).ShowWindow();
    });

    /// <summary>
    /// Gets a player of the user's team in two steps: slot reads an index from the depth chart, and
    /// GetPlayer turns the index into the player. The slot must be filled, since the result is
    /// taken as non-null.
    /// </summary>
    static PlayerData User(Func<DepthChart, int> slot) {
        var team = PersistentData.GetUserTeam();
        return team.GetPlayer(slot(team.TeamDepthChart))!;
    }

    /// <summary>
    /// Makes up a foul by the computer's team, so that the user is on the side that was fouled and
    /// has a decision to make.
    /// </summary>
    static Penalty Foul() {
        var team = PersistentData.GetCompTeam();
        var corner = team.GetPlayer(team.TeamDepthChart.GetStartingLCBIndex())!;
        return new("Pass Interference", "Defense", 15, PenaltyTime.DuringPlay, PenaltyType.PassInterference,
            PenaltyDownResult.FirstDown, team.TeamIndex, corner);
    }
}
