/*
 * Plays single plays with a simulated hand on the device, and films or measures what happens. Play
 * sets up the situation, loads the match, picks the calls and then, frame by frame, lets a Script
 * act on a Moment before the game advances. FilmAll runs the whole list of scripts through it and
 * saves a film of each. Drill goes its own way: it steers one runner without a script and prints
 * his speed and direction. The state lives in the game's managers, so settings have to be made
 * before the match scene is loaded.
 */
namespace OrvoFootball.Tools.Balance;

/// <summary>Plays that a simulated user steers with a device: his scripts, and films of the results.</summary>
static class Steered {
    /// <summary>
    /// Attacks tells whether the user has the ball. Offense picks the offense's play in both cases,
    /// since a defending user needs an opponent's play too. Act runs once a frame while the play is
    /// active.
    /// </summary>
    public sealed record Script(string Name, bool Attacks, Func<Plays, PlayDataOff> Offense, Action<Moment> Act);

    /// <summary>A frame of the match as the user sees it, and his hand on the device.</summary>
    public sealed class Moment(World game, Hand hand, Action<string> say) {
        public World Game => game;
        public Hand Hand => hand;
        public float Time => MatchManager.instance.playTimer * World.StepSeconds;
        /// <summary>
        /// Read anew at each use, because a script can switch men and the ball can change hands
        /// during the play.
        /// </summary>
        public PlayerAI? Man => PlayersManager.instance.userPlayerScript;
        public PlayerAI? Carrier => PlayersManager.instance.ballHolderScript;
        /// <summary>
        /// The check for null matters: with no man and no carrier, the two would be equal.
        /// </summary>
        public bool HasBall => Man is not null && Man == Carrier;
        /// <summary>
        /// Below 0, so that an event at time 0 still fires in the first frame.
        /// </summary>
        float last = -1;

        /// <summary>True in the first frame at or after this time.</summary>
        public bool At(float time, string what) {
            // With the last frame at 0.99 and this one at 1.01, an event at 1 fires now and not in
            // the next frame. A script that doesn't ask in that frame misses the event for good.
            if (last >= time || Time < time) return false;
            say(what);
            return true;
        }
        /// <summary>
        /// To be called once after the script has acted. If At did this itself, a second event in
        /// the same frame would be lost.
        /// </summary>
        public void Seen() => last = Time;
        public void Say(string what) => say(what);
    }

    /// <summary>
    /// Returns a function, because the plays exist only once the match is loaded. First throws if
    /// no normal play has this concept.
    /// </summary>
    static Func<Plays, PlayDataOff> Run(PlayConcept concept) =>
        plays => NormalPlays(plays, PlayType.Run).First(play => play.playConcept == concept);
    static Func<Plays, PlayDataOff> Pass(PlayConcept concept) =>
        plays => NormalPlays(plays, PlayType.Pass).First(play => play.playConcept == concept);

    /// <summary>All runs or passes but play action, draws and quarterback runs.</summary>
    static IEnumerable<PlayDataOff> NormalPlays(Plays plays, PlayType type) =>
        Situation.OffenseOf(plays).Where(play => play.playType == type
            && play.playTypeSpecific is PlayTypeSpecific.NormalRun or PlayTypeSpecific.NormalPass);

    /// <summary>Picks a normal run or pass. The same number always gives the same play.</summary>
    public static PlayDataOff Some(Plays plays, PlayType type, int number) {
        // Steps through the list in big strides, so that neighboring numbers give plays far apart:
        // of 100 plays, numbers 1, 2 and 3 take 37, 74 and 11.
        const int numbersApart = 37;
        var all = NormalPlays(plays, type).ToList();
        return all[number * numbersApart % all.Count];
    }

    public static readonly Vector2 Up = new(0, 1), Down = new(0, -1), Left = new(-1, 0), Right = new(1, 0);

    /// <summary>
    /// The place in this list sets the number of the film and its situation in Film, so inserting a
    /// script changes the films after it.
    /// </summary>
    static readonly Script[] Scripts = [
        new("Outside run, straight up", Attacks: true, Run(PlayConcept.Outside_Run), m => {
            m.Hand.Push(Up);
            m.Hand.Sprint(m.HasBall);
        }),
        new("Run: up, left, right, back, up", Attacks: true, Run(PlayConcept.Inside_Run), m => {
            const float firstSecond = 1.2f, secondsEach = 0.7f;
            Vector2[] directions = [Up, Left, Right, Down, Up];
            string[] names = ["up", "left", "right", "back", "up"];
            if (!m.HasBall) return;
            // Only writes the names on the film. The direction itself comes from the time below.
            for (int i = 0; i < directions.Length; i++) m.At(firstSecond + i * secondsEach, names[i]);
            // At 2.0 s this is 0.8 / 0.7, cut to 1, so left. The clamp keeps the first direction
            // before 1.2 s and the last one after the list ends.
            int now = (int)((m.Time - firstSecond) / secondsEach);
            m.Hand.Push(directions[Math.Clamp(now, 0, 4)]);
        }),
        new("Run with jukes, a spin and a dive", Attacks: true, Run(PlayConcept.Outside_Run), m => {
            m.Hand.Push(Up);
            // A move whose time passes before he has the ball is skipped, not made up for later.
            if (!m.HasBall) return;
            if (m.At(1.7f, "juke left")) m.Hand.JukeLeft();
            if (m.At(2.3f, "juke right")) m.Hand.JukeRight();
            if (m.At(2.9f, "spin")) m.Hand.Spin();
            if (m.At(3.6f, "dive")) m.Hand.Dive();
        }),
        new("Short pass to the open man, then up the sideline", Attacks: true, Pass(PlayConcept.Short_Pass), m => {
            // Also true while nobody carries the ball, so the stick is already up when the catch
            // is made.
            if (m.Carrier is not { indexInFormation: Slots.Passer }) {
                m.Hand.Push(Up);
                m.Hand.Sprint(m.HasBall);
            } else if (!PlayersManager.instance.throwStarted && m.Time > 1.4f && OpenMan() is >= 0 and var open) {
                // Buttons count from 0, the label from 1. The check of throwStarted above keeps
                // the throw from being ordered again in each frame.
                m.Say($"throws to {open + 1}");
                m.Hand.Throw(open);
            }
        }),
        new("Hard pass on the run to the right", Attacks: true, Pass(PlayConcept.Mid_Pass), m => {
            if (m.Carrier is not { indexInFormation: Slots.Passer }) {
                // Lets go of the button once the ball has left the passer. Until then it stays
                // held, which makes this the hard pass.
                m.Hand.HoldThrow(0, false);
                m.Hand.Push(Up);
            } else {
                m.Hand.Push(Right);
                // OpenMan gives -1 when all are covered; the first button is then used, so that a
                // throw comes in any case.
                if (m.At(2.2f, "throws")) m.Hand.HoldThrow(Math.Max(0, OpenMan()), true);
            }
        }),
        new("Passer steps back, moves about and leaves the pocket", Attacks: true, Pass(PlayConcept.Deep_Pass), m => {
            if (!m.HasBall) return;
            (float At, string Name, Vector2 Direction)[] moves = [
                (1, "back", Down),
                (1.5f, "left", Left),
                (2, "right", Right),
                (2.5f, "sprint right", Right),
                (3.3f, "up", Up),
            ];
            foreach (var (at, name, direction) in moves) {
                // Pushed only once for each move, so this relies on the hand keeping a direction
                // until the next one.
                if (m.At(at, name)) m.Hand.Push(direction);
            }
            if (m.Time > 2.5f) m.Hand.Sprint();
            if (m.Time > 4.4f && m.At(4.4f, "slide")) m.Hand.Slide();
        }),
        new("Ball thrown away", Attacks: true, Pass(PlayConcept.Deep_Pass), m => {
            if (m.At(0.8f, "right")) m.Hand.Push(Right);
            if (m.At(1.8f, "away")) m.Hand.ThrowAway();
        }),
        new("A linebacker goes for the runner", Attacks: false, Run(PlayConcept.Inside_Run), m => {
            if (m.At(0.02f, "takes the closest")) m.Hand.TakeClosestMan();
            // Aims a step ahead of the runner, along the way he faces, rather than at the spot
            // that he is leaving.
            if (m.Man is { } man && m.Carrier is { } carrier)
                m.Hand.PushTo(man.trans.Position, carrier.trans.Position + carrier.trans.Forward);
        }),
        new("An end rushes the passer", Attacks: false, Pass(PlayConcept.Deep_Pass), m => {
            // Must come before the man is read below, since it decides who the user's man is.
            if (m.Time < 0.05f) PlayersManager.instance.SetUserPlayer(0);
            if (m.Man is not { } man) return;
            if (m.Carrier is { } passer) m.Hand.PushTo(man.trans.Position, passer.trans.Position);
            // At 60 frames a second, this tries a move twice a second for as long as he is
            // blocked.
            if (man.isEngagedInBlock && m.Game.Clock.Frames % 30 == 0) {
                m.Say("finesse");
                m.Hand.Finesse();
            }
        }),
        new("A safety plays the ball", Attacks: false, Pass(PlayConcept.Mid_Pass), m => {
            if (Game.BS_IsInAirPass) {
                // Once he is going for the ball, further input could take him off it.
                if (m.Man is { isGoingForThrownBall: true }) return;
                m.Hand.TakeClosestMan();
                if (m.Game.Clock.Frames % 8 == 0) {
                    m.Say("goes for it");
                    m.Hand.DiveAtCarrier();
                }
            } else if (m.Man is { } man && m.Carrier is { onOffense: true } carrier && !carrier.IsQB()) {
                // Before the throw the quarterback has the ball, and the safety is left alone; he
                // is steered only after a catch or a run.
                m.Hand.PushTo(man.trans.Position, carrier.trans.Position);
            }
        }),
    ];

    /// <summary>
    /// Button of the most open receiver with no defender within these yards; -1 when all are covered.
    /// </summary>
    public static int OpenMan(float yards = 3) {
        var buttons = MatchUIManager.instance.receiverButtons;
        int open = -1;
        // Starts at the least distance that counts as open and rises with each better man. With 3
        // yards, nearest defenders at 2, 4 and 6 yards give the third button; at 2 and 2.5 yards
        // nobody qualifies.
        float most = yards * FieldManager.ONE_YARD;
        for (int i = 0; i < buttons.Length; i++) {
            if (!buttons[i].IsVisible() || buttons[i].assignedRec is not { } man) continue;
            float nearest = Game.DefensivePlayers.Min(d => Vector3.Distance(d.trans.Position, man.trans.Position));
            if (nearest > most) {
                open = i;
                most = nearest;
            }
        }
        return open;
    }

    /// <summary>
    /// Sends a runner alone on the field up, right, back, left and diagonally, and measures how long he takes to turn.
    /// </summary>
    public static int Drill(int device, bool passer) {
        using var game = Scenes.Headless(5);
        new Situation(1, 1).Set();
        PersistentData.SetGameMode(GameMode.PlayerVsAI);
        PersistentData.instance.scenarioUserOnOffense = true;
        PersistentData.instance.scenarioOffenseGoingNorth = true;
        if (device > 0) game.Input.Attach(device);
        game.Load(Scenes.MatchScene);
        game.Frame();
        GUIManager.instance.prePlayWindow.CollapseWindow();
        var call = passer ? Pass(PlayConcept.Deep_Pass) : Run(PlayConcept.Outside_Run);
        PlayManager.instance.SetPlay(call(Plays.self), flip: false, audible: false, offensivePlay: true);

        var hand = new Hand(game, device);
        game.RunUntil(() => MatchManager.instance.IsSnapAllowed && MatchUIManager.instance.visibleTimer > 0, 60);
        hand.Snap();
        game.RunUntil(() => PlayManager.instance.playActive, 1);
        var men = PlayersManager.instance;
        // For a run this waits for the hand-over, until the user's man is a carrier other than the
        // passer. For a pass it takes the passer himself.
        game.RunUntil(() => men.userPlayerScript is { } man
            && man == men.ballHolderScript
            && passer == (man.indexInFormation == Slots.Passer), 5);
        if (passer) game.RunFor(0.8);
        // Puts the defenders far from the runner. It is repeated after each frame below, or they
        // would run back and disturb the measurement.
        foreach (var man in Game.DefensivePlayers) man.SetPosition(new(12, 0, 46));

        (Vector2 Direction, string Name)[] pushes = [
            (Up, "up"),
            (Right, "right"),
            (Down, "down"),
            (Up, "up"),
            (Left, "left"),
            (Up + Right, "up right"),
            (Down + Left, "down left"),
            (default, "stop"),
            (Left, "left"),
            (Right, "right"),
        ];
        var runner = men.userPlayerScript!;
        foreach (var (direction, name) in pushes) {
            hand.Push(direction);
            var before = runner.trans.Position;
            string line = "";
            for (int frame = 0; frame < 60; frame++) {
                game.Frame();
                foreach (var man in Game.DefensivePlayers) man.SetPosition(new(12, 0, 46));
                var at = runner.trans.Position;
                // The way covered in one frame, times 60 frames, is the speed in field units a
                // second.
                var speed = (at - before) * 60;
                before = at;
                // Every fourth frame gives 15 samples for each push. An angle of 0 is along the
                // field's Z axis, 90 along X.
                if (frame % 4 == 3)
                    line += $" {speed.Length():0.0}@{float.RadiansToDegrees(MathF.Atan2(speed.X, speed.Z)):0}";
            }
            Console.WriteLine($"{name,-10} {line}  {runner.anim.State}");
        }
        return 0;
    }

    public static int FilmAll(string folder, int device) {
        Directory.CreateDirectory(folder);
        for (int i = 0; i < Scripts.Length; i++) Film(Scripts[i], i, Path.Combine(folder, $"{i:00}.png"), device);
        return 0;
    }

    static void Film(Script script, int number, string path, int device) {
        // The number also varies the situation: scripts 0, 1 and 2 get 1, 17 and 33, the same on
        // each run.
        var (result, film, why) = Play(new Situation(1, number * 16 + 1), script, device, keepsFilm: true);
        string end = $"{result.End}, {result.Yards:0.0} yards in {result.Lasted:0.0} s";
        film?.Draw(path, $"{script.Name}: {result.Offense}", end);
        // If the play did not end, the reason takes the place of the result.
        Console.WriteLine($"{path}  {script.Name}: {why ?? end}");
        foreach (string fault in result.Faults) Console.WriteLine($"   {fault}");
    }

    /// <summary>Plays a play steered by a script. When the play does not end, Why says what it waits for.</summary>
    /// <param name="difficulty">From 10, the easiest, to 1, the hardest.</param>
    public static (PlayResult Result, Film? Film, string? Why) Play(Situation situation, Script script,
        int device = 0, bool keepsFilm = false, int difficulty = 1) {
        using var game = Scenes.Headless(situation.Seed);
        situation.Set();
        PersistentData.SetGameMode(GameMode.PlayerVsAI);
        PersistentData.offDifficulty = PersistentData.defDifficulty = difficulty;
        PersistentData.instance.scenarioUserOnOffense = script.Attacks;
        if (device > 0) game.Input.Attach(device);
        game.Load(Scenes.MatchScene);
        game.Frame();
        var result = new PlayResult(situation);
        // The audit and the probe are added after loading, because they belong to the scene of the
        // match.
        var audit = game.ActiveScene.Add(new PlayAudit());
        var probe = game.ActiveScene.Add(new PlayProbe(result) { KeepsFilm = keepsFilm });
        var plays = Plays.self;
        GUIManager.instance.prePlayWindow.CollapseWindow();
        var play = PlayManager.instance;
        if (script.Attacks) {
            play.SetPlay(script.Offense(plays), flip: false, audible: false, offensivePlay: true);
        } else {
            // The offense's play is stored before the defense is asked for its call. Keep this
            // order.
            play.savedOffPlay = script.Offense(plays);
            play.SetPlay(play.GetDefensivePlayForAI(), flip: false, audible: false, offensivePlay: false);
        }

        var hand = new Hand(game, device);
        // Looks up the film at each call, so without a film the scripts' words are dropped.
        var moment = new Moment(game, hand, what => probe.Film?.Say(what));
        // Stops after 3600 frames, a minute of play, so that a play which never starts can't hang
        // the tool.
        for (int frame = 0; frame < 60 * 60 && !probe.IsOver; frame++) {
            if (PlayManager.instance.playActive) {
                script.Act(moment);
                // Marks the frame as seen even if the script returned early, and before the clock
                // moves on.
                moment.Seen();
            } else if (script.Attacks && MatchManager.instance.IsSnapAllowed && frame % 30 == 0) hand.Snap();
            game.Frame();
        }
        result.Faults.AddRange(audit.Faults);
        // The audit is only asked when the time ran out before the play was over.
        return (result, probe.Film, probe.IsOver ? null : audit.WhyNoSnap());
    }
}
