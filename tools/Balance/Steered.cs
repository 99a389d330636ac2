namespace OrvoFootball.Tools.Balance;

/// <summary>Plays in which somebody steers with a device: what he does, and the film of what came of it.</summary>
static class Steered {
    sealed record Script(string Name, bool Attacks, Func<Plays, PlayDataOff> Offense, Action<Moment> Act);

    /// <summary>What the player sees in a frame, and his hand.</summary>
    sealed class Moment(World game, Hand hand, Action<string> say) {
        public World Game => game;
        public Hand Hand => hand;
        public float Time => MatchManager.instance.playTimer * World.StepSeconds;
        public PlayerAI? Man => PlayersManager.instance.userPlayerScript;
        public PlayerAI? Carrier => PlayersManager.instance.ballHolderScript;
        public bool HasBall => Man is not null && Man == Carrier;
        float last = -1;

        /// <summary>True in the first frame at or after that time.</summary>
        public bool At(float time, string what) {
            if (last >= time || Time < time) return false;
            say(what);
            return true;
        }
        public void Seen() => last = Time;
        public void Say(string what) => say(what);
    }

    static PlayDataOff Named(Plays plays, PlayType type, PlayConcept concept) =>
        plays.playbook_AllOffPlays.Where(f => f.formationType == FormationType.Offense).SelectMany(f => f.plays).Cast<PlayDataOff>()
            .First(p => p.playType == type && p.playConcept == concept && p.playTypeSpecific is PlayTypeSpecific.NormalRun or PlayTypeSpecific.NormalPass);

    static readonly Vector2 Up = new(0, 1), Down = new(0, -1), Left = new(-1, 0), Right = new(1, 0);

    static readonly Script[] Scripts = [
        new("Outside run, straight up", true, p => Named(p, PlayType.Run, PlayConcept.Outside_Run), m => {
            m.Hand.Push(Up);
            m.Hand.Sprint(m.HasBall);
        }),
        new("Run: up, left, right, back, up", true, p => Named(p, PlayType.Run, PlayConcept.Inside_Run), m => {
            Vector2[] ways = [Up, Left, Right, Down, Up];
            string[] names = ["up", "left", "right", "back", "up"];
            if (!m.HasBall) return;
            int at = (int)((m.Time - 1.2f) / 0.7f);
            for (int i = 0; i < ways.Length; i++) m.At(1.2f + i * 0.7f, names[i]);
            m.Hand.Push(ways[Math.Clamp(at, 0, 4)]);
        }),
    ];

    /// <summary>A runner alone in the field, sent up, right, back, left and aslant: how long until he runs that way.</summary>
    public static int Drill(int device) {
        using var game = Scenes.Headless(5);
        new Situation(1, 1).Set();
        PersistentData.SetGameMode(GameMode.PlayerVsAI);
        (PersistentData.instance.scenarioUserOnOffense, PersistentData.instance.scenarioOffenseGoingNorth) = (true, true);
        if (device > 0) game.Input.Attach(device);
        game.Load(Scenes.MatchScene);
        game.Frame();
        GUIManager.instance.prePlayWindow.CollapseWindow();
        PlayManager.instance.SetPlay(Named(Plays.self, PlayType.Run, PlayConcept.Outside_Run), false, false, true);
        var hand = new Hand(game, device);
        game.RunUntil(() => MatchManager.instance.IsSnapAllowed && MatchUIManager.instance.visibleTimer > 0, 60);
        hand.Snap();
        game.RunUntil(() => PlayManager.instance.playActive, 1);
        var men = PlayersManager.instance;
        game.RunUntil(() => men.userPlayerScript is { } back && back == men.ballHolderScript && back.indexInFormation != 5, 5);
        foreach (var man in Game.DefensivePlayers) man.SetPosition(new(12, 0, 46));
        (Vector2 Way, string Name)[] ways = [(Up, "up"), (Right, "right"), (Down, "down"), (Up, "up"), (Left, "left"), (Up + Right, "up right"),
            (Down + Left, "down left"), (default, "stop"), (Left, "left"), (Right, "right")];
        var runner = men.userPlayerScript!;
        foreach (var (way, name) in ways) {
            hand.Push(way);
            var before = runner.trans.Position;
            string line = "";
            for (int frame = 0; frame < 60; frame++) {
                game.Frame();
                foreach (var man in Game.DefensivePlayers) man.SetPosition(new(12, 0, 46));
                var at = runner.trans.Position;
                var speed = (at - before) * 60;
                before = at;
                if (frame % 4 == 3) line += $" {speed.Length():0.0}@{float.RadiansToDegrees(MathF.Atan2(speed.X, speed.Z)):0}";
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
        var situation = new Situation(1, number * 16 + 1);
        using var game = Scenes.Headless(situation.Seed);
        situation.Set();
        PersistentData.SetGameMode(GameMode.PlayerVsAI);
        PersistentData.instance.scenarioUserOnOffense = script.Attacks;
        if (device > 0) game.Input.Attach(device);
        game.Load(Scenes.MatchScene);
        game.Frame();
        var result = new PlayResult(situation);
        var audit = game.ActiveScene.Add(new PlayAudit());
        var probe = game.ActiveScene.Add(new PlayProbe(result) { KeepsFilm = true });
        var plays = Plays.self;
        GUIManager.instance.prePlayWindow.CollapseWindow();
        if (script.Attacks) PlayManager.instance.SetPlay(script.Offense(plays), false, false, true);
        else {
            PlayManager.instance.savedOffPlay = script.Offense(plays);
            PlayManager.instance.SetPlay(PlayManager.instance.GetDefensivePlayForAI(), false, false, false);
        }
        var hand = new Hand(game, device);
        var moment = new Moment(game, hand, what => probe.Film?.Say(what));
        for (int frame = 0; frame < 60 * 60 && !probe.IsOver; frame++) {
            if (PlayManager.instance.playActive) {
                script.Act(moment);
                moment.Seen();
            } else if (script.Attacks && MatchManager.instance.IsSnapAllowed && frame % 30 == 0) hand.Snap();
            game.Frame();
        }
        probe.Film?.Draw(path, $"{script.Name}: {result.Offense}", $"{result.End}, {result.Yards:0.0} yards in {result.Lasted:0.0} s");
        Console.WriteLine($"{path}  {script.Name}: {(probe.IsOver ? $"{result.End}, {result.Yards:0.0} yards in {result.Lasted:0.0} s" : audit.WhyNoSnap())}");
        foreach (string fault in audit.Faults) Console.WriteLine($"   {fault}");
    }
}
