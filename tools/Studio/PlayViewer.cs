/*
 * Plays one situation of a match and turns a stretch of it into a sheet of pictures and a printed
 * line of moments. Run sets the situation, loads the match, calls the play and waits for the snap.
 * From there, a loop poses the men, aims the camera with Follow, takes a picture if one is due,
 * moves the world on and lets Note look for events. Save then joins the pictures. The helpers read
 * the game through its global instances, so they work only while Run has a match loaded.
 */
using OrvoFootball.Desktop;
using Raylib_cs;

namespace OrvoFootball.Tools.Studio;

/// <summary>
/// Shows a play from the Balance tool as a sheet of pictures, close enough to judge a tackle or a catch. A tool for
/// improving the men's movement, not part of the game.
/// </summary>
static class PlayViewer {
    const string Usage = """
        play FILE SEED PLAY FROM UNTIL [RATE [VIEW [KIND]]]
          a sheet of pictures from one second after the snap to another, RATE a second
          VIEW: NORMAL, or the ball from SIDE, BACK, FRONT or ABOVE
                SIDE:d3 shows a man (o0 to o10, d0 to d10), SIDE:d3:2 from that far away
        """;
    /// <summary>
    /// The window is created in this size and Save copies rectangles of the same size, so both must
    /// use these values. A full row is 4 x 640 = 2560 pixels wide.
    /// </summary>
    const int Wide = 640, High = 360, InRow = 4;

    internal static int Run(string[] words) {
        if (words is not [var file, var seed, var play, var from, var until, .. var rest]
            || !int.TryParse(seed, out int run)
            || !int.TryParse(play, out int number)
            || !double.TryParse(from, out double begin)
            || !double.TryParse(until, out double end)) {
            Console.Error.WriteLine(Usage);
            return 2;
        }
        if (Screen.Missing() is { } missing) {
            Console.Error.WriteLine(missing);
            return 1;
        }
        // The optional words are matched by place, so VIEW can be given only after RATE, and KIND
        // only after VIEW.
        double rate = rest is [var every, ..] ? double.Parse(every) : 5;
        // "SIDE:d3:2" becomes "SIDE", "d3" and "2", the parts that Follow reads.
        string[] view = (rest is [_, var seen, ..] ? seen : "NORMAL").Split(':');
        var situation = new Situation(run, number, rest is [_, _, var kind, ..] ? Enum.Parse<Kind>(kind) : null);
        string saves = Directory.CreateTempSubdirectory("orvo-play").FullName;
        var options = new Options {
            SaveFolder = saves,
            Seed = situation.Seed,
            Size = (Wide, High),
            Scene = Scenes.Transition
        };
        // Both are disposed at the end of this block, the window before the log, so the folder is
        // deleted only after they are done with it.
        using (var log = new LogFile(saves))
        using (var window = new GameWindow(options, log)) {
            var world = window.World;
            situation.Set();
            world.Load(Scenes.MatchScene);
            window.RunAndDraw(1);
            world.Display.Quality = 1;
            situation.Call();
            // The loading screen comes first.
            world.RunFor(0.5);
            do {
                window.RunAndDraw(0);
            } while (world.Display.IsPreparing);
            // If the play has not begun within the limit of 40, there is nothing to show and the
            // result is 1.
            if (!world.RunUntil(() => PlayManager.instance.playActive, 40)) return 1;

            double snap = world.Clock.GameTime;
            var camera = CameraMovement.instance;
            camera.userPrefersCoachView = false;
            camera.SetCameraType(CameraMoveType.Normal);
            var pictures = new List<Image>();
            var moments = new List<string>();
            // The holder at the snap is the starting point, so Note writes down changes from him
            // and not the man himself.
            var holder = PlayersManager.instance.ballHolderScript;
            Vector3? look = null;
            // Runs from the snap and not from FROM, so earlier frames are posed and their moments
            // noted too, though no picture is taken.
            while (world.Clock.GameTime < snap + end) {
                // Feet and turns depend on the frame before, so each frame must be posed.
                foreach (var man in Men()) man.anim.Figure();
                if (view[0] != "NORMAL") look = Follow(camera, view, look);
                // The due time comes from the count of pictures, so errors do not add up: from 1
                // at a rate of 5 they are due at 1.0, 1.2, 1.4. The small slack accepts a frame
                // that rounding puts just short of its time. One frame gives at most one picture.
                if (world.Clock.GameTime >= snap + begin + pictures.Count / rate - 1e-3)
                    pictures.Add(window.TakeScreenshot());
                world.Frame();
                Note(moments, world.Clock.GameTime - snap, ref holder);
            }
            Save(file, pictures);
            string name = PlayManager.instance.savedOffPlay.GetPlayName();
            Console.WriteLine($"{file}  {name}: {string.Join(", ", moments)}");
        }
        Directory.Delete(saves, recursive: true);
        return 0;
    }

    /// <summary>
    /// Notes when the ball changes hands, a man is tackled or the whistle blows: the moments worth a closer look.
    /// </summary>
    static void Note(List<string> moments, double time, ref PlayerAI? holder) {
        if (PlayersManager.instance.ballHolderScript != holder) {
            holder = PlayersManager.instance.ballHolderScript;
            moments.Add($"{time:0.00} {(holder is null ? "away" : Name(holder))}");
        }
        foreach (var man in Men()) {
            bool tacklesOrCatches = man.anim.IsIn(Animator.Id("Base Layer.Tackle"))
                || man.anim.IsIn(Animator.Id("Base Layer.Catch"));
            // A state counts as new for its first 0.03 seconds, which can span more than one
            // frame. The search by ending ignores the time in front and drops the repeats, so a
            // man who enters the same state again is not noted twice.
            if (man.anim.StateTime >= 0.03f || !tacklesOrCatches) continue;
            string what = $"{Name(man)} {man.anim.State}";
            if (!moments.Exists(moment => moment.EndsWith(what))) moments.Add($"{time:0.00} {what}");
        }
        if (!Game.IsPlayActive && !moments.Exists(moment => moment.EndsWith("whistle")))
            moments.Add($"{time:0.00} whistle");
    }

    static string Name(PlayerAI man) => $"{(man.onOffense ? 'o' : 'd')}{man.indexInFormation}";

    static IEnumerable<PlayerAI> Men() =>
        PlayersManager.instance.curUserScriptRef.Concat(PlayersManager.instance.curCompScriptRef);

    /// <summary>
    /// Follows the ball or a man with a short delay, so that the picture does not jump with fast men.
    /// </summary>
    static Vector3 Follow(CameraMovement camera, string[] view, Vector3? before) {
        var followed = BallManager.instance.Node;
        // Splits "d3" into the letter for the side and the index in that side's list. Without a
        // second part, the ball is followed.
        if (view is [_, [var side, .. var slot], ..])
            followed = (side == 'o' ? Game.OffensivePlayers : Game.DefensivePlayers)[int.Parse(slot)].trans;
        // The height is fixed, so a ball in the air does not lift the camera.
        var to = followed.Drawn(World.Current.Clock).Position with { Y = 0.62f };
        // Covers 30 percent of the way in each frame: 1 unit behind a still target becomes 0.7,
        // then 0.49, then 0.34. The first call has no earlier point and starts right on the
        // target.
        var look = before is { } last ? Vector3.Lerp(last, to, 0.3f) : to;
        // The match would wait until the camera has turned around, and nothing turns it here.
        if (camera.GetCameraType() == CameraMoveType.Flip) camera.ForceUnflip();
        float ahead = Game.OffensiveFieldDirection;
        // A factor for the offsets below, which are a little longer than 1: SIDE at 2.2 stands
        // about 2.3 away if the direction is 1 or -1.
        float far = view is [_, _, var distance] ? float.Parse(distance) : 2.2f;
        camera.isFollowing = false;
        camera.freeDegrees = 40;
        // The switch binds tighter than the product, so the chosen offset is scaled as a whole.
        // Multiplying by the direction keeps BACK behind the offense whichever way it plays. ABOVE
        // takes the last case.
        camera.SetPosition(look + far * view[0] switch {
            "SIDE" => new Vector3(ahead, 0.3f, -0.2f * ahead),
            "BACK" => new Vector3(0.25f, 0.4f, -ahead),
            "FRONT" => new Vector3(0.25f, 0.4f, ahead),
            _ => new Vector3(0.02f, 1.2f, -0.3f * ahead),
        });
        camera.target = look;
        camera.FaceTarget();
        return look;
    }

    static void Save(string file, List<Image> pictures) {
        // Rounds up, so 5 pictures need (5 + 3) / 4 = 2 rows.
        int rows = (pictures.Count + InRow - 1) / InRow;
        var sheet = Raylib.GenImageColor(Wide * Math.Min(InRow, pictures.Count), High * rows, Raylib_cs.Color.Black);
        for (int i = 0; i < pictures.Count; i++) {
            // Places fill from left to right, then downward: picture 5 goes to column 1 of row 1,
            // at 640, 360. Places left over stay black.
            Raylib.ImageDraw(ref sheet, pictures[i], new(0, 0, Wide, High),
                new(i % InRow * Wide, i / InRow * High, Wide, High), Raylib_cs.Color.White);
            // The sheet has its own copy by now. The list holds freed images afterwards and must
            // not be used again.
            Raylib.UnloadImage(pictures[i]);
        }
        Raylib.ExportImage(sheet, file);
        Raylib.UnloadImage(sheet);
    }
}
