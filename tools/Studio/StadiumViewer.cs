/*
 * Draws a running match in a hidden window to save a picture of it, to measure how long a picture
 * takes, or to make the previews for the list of stadiums. Run turns the words into a Wish, and
 * RunInWindow opens the window around the work. Show copies the wish into the static
 * PersistentData before it loads the match scene, draws until the textures are ready, and then
 * hands match, world and view to a callback that saves or measures. Previews goes through Show
 * once for each stadium, with a new world each time.
 */
using OrvoFootball.Desktop;
using Raylib_cs;

namespace OrvoFootball.Tools.Studio;

/// <summary>
/// A tool for work on the stadiums, not part of the game: a running match, seen from any place for a camera.
/// </summary>
static class StadiumViewer {
    const string Usage = """
        stadium FILE CITY Day|Dusk|Night Clear|Rain|Snow|Overcast HOMETEAM AWAYTEAM CAMERA [HEAT [GRASS]]
                                   a picture
        stadium time CITY ...      how long a picture takes
        stadium previews FOLDER    pictures for the list of stadiums (tools/stadiums.sh)
        """;
    /// <summary>
    /// A word's index is the number that goes into PersistentData, so the order matters: Night is 1
    /// and Dusk is 2, although the usage text names Dusk first.
    /// </summary>
    static readonly string[] Times = ["Day", "Night", "Dusk"], Weathers = ["Clear", "Rain", "Snow", "Overcast"];

    /// <summary>Place and aim of a camera in yards. Some are measured from the ball, others from midfield.</summary>
    static ViewPoint? CameraNamed(string name, Vector3 ball) => name switch {
        "match" => At(ball + new Vector3(0, 6, -10), ball, 66, 0.145f),
        "south" => At(ball + new Vector3(0, 6, 10), ball, 66, 0.145f),
        "pass" => At(ball + new Vector3(6.5f, 20, -29), ball + new Vector3(-2.6f, 0, 20), 42),
        "goal" => At(new(-3.4f, 5.4f, 33), new(0.4f, 0.6f, 49.4f), 54),
        "touchdown" => At(new(1.2f, 0.8f, 47.6f), new(-0.4f, 4.3f, 58), 64),
        "sideline" => At(new(29.3f, 2.4f, -18.8f), new(30, 1.4f, 0), 56),
        "whole" => At(new(-34, 36, -92), new(4, 8, 12), 56),
        "roof" => At(new(-43, 27, -64), new(12, 11, 18), 68),
        // Points of the camera's flight before the kickoff.
        ['p', 'a', 'n', >= '0' and <= '4' and var point] when PersistentData.stadiumSet is { } set =>
            new(new Lens(set.panPathPoints[point - '0'], DirectionOf(set.panPathAngles[point - '0']), 66)),
        _ => null,
    };

    /// <summary>
    /// X is the pitch and Y the yaw: (0, 0, 0) looks along +Z, (0, 90, 0) along +X, and a positive
    /// X tilts the view toward -Y. Z is left out, because a roll about the line of sight doesn't
    /// change its direction.
    /// </summary>
    static Vector3 DirectionOf(Vector3 degrees) =>
        Vector3.Transform(Vector3.UnitZ,
            Quaternion.CreateFromYawPitchRoll(degrees.Y * MathF.PI / 180, degrees.X * MathF.PI / 180, 0));

    /// <summary>
    /// Converts eye and aim from yards to field units. The pan path skips this: its points go into
    /// the Lens as they are stored.
    /// </summary>
    static ViewPoint At(Vector3 eye, Vector3 aim, float degrees, float shift = 0) =>
        new(StadiumShape.ToField(eye), StadiumShape.ToField(aim), degrees, shift);

    /// <summary>The match to show: its stadium, time of day, weather and teams.</summary>
    readonly record struct Wish(string City, int Time, int Weather, int Home, int Away, string Grass = "");

    /// <summary>
    /// Returns 2 for unusable words, 1 without a screen and 0 after the work. Seven words are
    /// required, and the slice at the end takes HEAT and GRASS. The word "time" in the place of
    /// FILE selects measuring.
    /// </summary>
    internal static int Run(string[] words) {
        if (words is ["previews", var folder]) return RunInWindow(() => Previews(folder));
        if (words is not [var file, var city, var time, var weather, var home, var away, var camera, .. var heat]
            || !Times.Contains(time)
            || !Weathers.Contains(weather)
            || !int.TryParse(home, out int first)
            || !int.TryParse(away, out int second)) {
            Console.Error.WriteLine(Usage);
            return 2;
        }
        var wish = new Wish(city, Array.IndexOf(Times, time), Array.IndexOf(Weathers, weather), first, second,
            heat is [_, var grass] ? grass : "");
        float? shownHeat = heat is [var excited, ..] ? float.Parse(excited) : null;
        return RunInWindow(() => Show(wish, camera, shownHeat, (match, world, view) => {
            if (file == "time") PrintTimes(match, world, view);
            else Save(match, world, view, file);
        }));
    }

    static int RunInWindow(Action show) {
        if (Screen.Missing() is { } missing) {
            Console.Error.WriteLine(missing);
            return 1;
        }
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        // Has to come before InitWindow, which reads the flag when it creates the window;
        // otherwise the window would appear on the desktop.
        Raylib.SetConfigFlags(ConfigFlags.HiddenWindow);
        Raylib.InitWindow(1280, 720, "Orvo Football: stadium");
        show();
        Raylib.CloseWindow();
        return 0;
    }

    static void Show(Wish wish, string camera, float? heat, Action<MatchView, World, ViewPoint> use,
        Action<TeamData>? dress = null, int quality = 2) {
        using var world = Scenes.Headless(3);
        world.Display.Quality = quality;
        PersistentData.startedFromGameScene = PersistentData.userIsHome = true;
        PersistentData.SetGameMode(GameMode.Spectate);
        // GetStadiumData takes no city, so the city has to be chosen first. CameraNamed needs the
        // result too: its pan cameras exist only while stadiumSet is not null.
        StadiumSetDatabase.SetStadiumForHomeCity(wish.City);
        PersistentData.stadiumSet = StadiumSetDatabase.GetStadiumData();
        PersistentData.instance.startFromGameScene_UserTeamIndex = wish.Home;
        PersistentData.instance.startFromGameScene_CompTeamIndex = wish.Away;
        PersistentData.timeOfDay = wish.Time;
        PersistentData.weather = wish.Weather;
        world.Load(Scenes.MatchScene);
        world.RunFor(12);
        PersistentData.GetHomeTeamData().SetCustomField(wish.Grass);
        // Comes after the match has loaded but before the first frame, so that no picture shows
        // the home team without these changes.
        dress?.Invoke(PersistentData.GetHomeTeamData());
        // Some cameras start from the ball, so they can be placed only after the match has run. Y
        // is set to 0 so that a ball above the ground doesn't lift the camera. An unknown name
        // gives null and ends in the exception.
        var view = CameraNamed(camera, StadiumShape.ToYards(BallManager.instance.GetPosition()) with { Y = 0 })
            ?? throw new ArgumentException($"There is no camera '{camera}'.");
        // Declared after world and therefore disposed before it, while its world still exists.
        using var match = new MatchView { ShownHeat = heat };
        // The first picture has to wait until all textures are painted.
        var painting = System.Diagnostics.Stopwatch.StartNew();
        do {
            DrawFrame(match, world, view);
        } while (world.Display.IsPreparing);
        Console.WriteLine($"{painting.Elapsed.TotalSeconds:0.0} s until the first picture");
        use(match, world, view);
    }

    /// <summary>The small pictures in the list of stadiums, saved beside the stadiums' records.</summary>
    static void Previews(string folder) {
        foreach (var (set, team) in Homes()) {
            string camera = StadiumDesign.ArenaOf(set.sceneName) switch {
                Arena.Bowl or Arena.Canopy => "pan0",
                Arena.Dome => "roof",
                _ => "whole"
            };
            // Some stadiums at night and some at dusk, so that neighbors in the list look different.
            int time = (team % 5) switch {
                1 => 1,
                3 => 2,
                _ => 0,
            };
            // Seven teams further on, wrapped around to stay below the number of teams: if there
            // were 32, home team 30 would get guest 5.
            int guest = (team + 7) % TeamAssetManager.NUMBER_OF_DEFAULT_TEAMS;
            // The time is an index into Times, so teams 0 to 4 get Day, Night, Day, Dusk and Day,
            // and then the pattern repeats.
            var wish = new Wish(set.homeTeamStadium, time, Weather: 0, team, guest);
            Preview(Path.Combine(folder, set.previewName + ".png"), wish, camera);
        }
        PreviewOfOwn(folder);
    }

    /// <summary>The small picture for custom teams: a stadium that could belong to anybody.</summary>
    static void PreviewOfOwn(string folder) =>
        Preview(Path.Combine(folder, StadiumSetDatabase.OwnPreview + ".png"), new("", 2, 0, 0, 7), "pan0", home => {
            var white = OrvoFootball.Engine.Color.White;
            home.teamFile.SetName("HOME");
            home.SetCustomColorScheme(Theme.Blue, Theme.Night, white);
            home.SetCustomLogo(new("sign_helmet", "custom_logos/generic_logos", white,
                Theme.Night, Theme.Blue, Theme.Night));
            home.SetCustomEndzone("Diagonal Lines 1");
        });

    /// <summary>
    /// Show writes the picture at 1280 by 720, and the rest replaces that file with a small one
    /// without alpha. The new size keeps nearly the same shape: 1280 * 320 / 720 is about 569.
    /// </summary>
    static void Preview(string path, Wish wish, string camera, Action<TeamData>? dress = null) {
        // Pictures this small look the same in medium quality.
        Show(wish, camera, 0.4f, (match, world, view) => Save(match, world, view, path), dress, quality: 1);
        var picture = Raylib.LoadImage(path);
        Raylib.ImageResize(ref picture, 568, 320);
        Raylib.ImageFormat(ref picture, PixelFormat.UncompressedR8G8B8);
        Raylib.ExportImage(picture, path);
        Raylib.UnloadImage(picture);
    }

    /// <summary>Each stadium with its home team.</summary>
    static (StadiumSet, int)[] Homes() {
        using var world = Scenes.Headless();
        var cities = Enumerable.Range(0, TeamAssetManager.NUMBER_OF_DEFAULT_TEAMS)
            .Select(team => new TeamData(team).GetCity())
            .ToList();
        int TeamAt(string home) => cities.FindIndex(city => city.Equals(home, StringComparison.OrdinalIgnoreCase));
        // The spread runs the query to its end while world is still open. A lazy query would load
        // the sets only after world was disposed.
        return [.. world.Content.Open("stadium_sets")!.LoadAll<StadiumSet>()
            .Select(set => (set, TeamAt(set.homeTeamStadium)))];
    }

    static void DrawFrame(MatchView match, World world, in ViewPoint view) {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        match.Draw(world, view, 1280, 720);
        Raylib.EndDrawing();
    }

    static void Save(MatchView match, World world, in ViewPoint view, string file) {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        match.Draw(world, view, 1280, 720);
        // Raylib collects draw calls in a batch; without this flush, those still waiting would be
        // missing from the picture. The pixels are read before EndDrawing, because that call swaps
        // the buffers.
        Rlgl.DrawRenderBatchActive();
        var picture = Raylib.LoadImageFromScreen();
        Raylib.ExportImage(picture, file);
        Raylib.UnloadImage(picture);
        Raylib.EndDrawing();
    }

    static void PrintTimes(MatchView match, World world, in ViewPoint view) {
        var watch = new System.Diagnostics.Stopwatch();
        List<double> taken = [];
        // Counts this thread only, including the growth of the list of times. The difference is
        // taken before the sort, which therefore doesn't count.
        long allocated = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 200; i++) {
            watch.Restart();
            DrawFrame(match, world, view);
            taken.Add(watch.Elapsed.TotalMilliseconds);
        }
        long each = (GC.GetAllocatedBytesForCurrentThread() - allocated) / taken.Count;
        // Of 200 sorted times, this is the one at index 100. Order leaves the list itself
        // unsorted, so Skip(5) below drops the first five frames drawn, not the five fastest.
        double median = taken.Order().ElementAt(taken.Count / 2);
        Console.WriteLine($"{median:0.00} ms a picture, {taken.Skip(5).Max():0.00} ms at most, "
            + $"{each} bytes allocated each");
    }
}
