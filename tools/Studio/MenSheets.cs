using OrvoFootball.Desktop;
using Raylib_cs;
using System.Diagnostics;
using Color = Raylib_cs.Color;

namespace OrvoFootball.Tools.Studio;

/// <summary>Pictures to judge the looks of the men.</summary>
sealed class MenSheets(MenStudio studio) {
    static readonly Color Sky = new(120, 140, 160, 255);

    /// <summary>One man from four sides.</summary>
    internal void Turn(string path, string pose, int team, string name, Detail detail) {
        studio.Detail = _ => detail;
        var uniform = studio.Uniform(team, name, 12);
        float[] sides = [180, 90, 0, 215];
        Man[] men = [.. sides.Select((degrees, i) =>
            studio.Man(pose, new(-1.05f + 0.7f * i, 0, 0), degrees, uniform))];
        Save(path, studio.Render(men, new(new(0, 0.75f, -6), new(0, 0.52f, 0), 11), default, 1600, 690, Sky, 2));
    }

    /// <summary>One man in many poses.</summary>
    internal void Poses(string path, string[] poses, int team, string uniform, Detail detail, float degrees = 130) {
        studio.Detail = _ => detail;
        Grid(path, [.. poses], 4, 400, 430,
            pose => ([studio.Man(pose, default, degrees, studio.Uniform(team, uniform, 28))],
                new(new(0, 0.9f, -4.4f), new(0, 0.46f, 0), 17)));
    }

    /// <summary>Some teams in one of their uniforms, each from the front and from behind.</summary>
    internal void Teams(string path, int from, int count, string name) {
        studio.Detail = _ => Detail.High;
        Grid(path, [.. Enumerable.Range(from, count).Select(t => t.ToString())], 6, 300, 330, team => {
            var uniform = studio.Uniform(int.Parse(team), name, 20 + int.Parse(team));
            return FrontAndBack(uniform, uniform);
        });
    }

    /// <summary>The pieces of custom uniforms, from the front and from behind.</summary>
    internal void Pieces(string path) {
        studio.Detail = _ => Detail.High;
        Grid(path, [.. Enumerable.Range(1, 20).Select(piece => piece.ToString())], 5, 300, 330, piece => {
            var uniform = studio.Pieces(int.Parse(piece));
            return FrontAndBack(uniform, uniform);
        });
    }

    /// <summary>Two men side by side: one seen from the front, the other from behind.</summary>
    (Man[] Men, ViewPoint View) FrontAndBack(UniformManager front, UniformManager back) => (
        [studio.Man("stand", new(-0.24f, 0, 0), 155, front), studio.Man("stand", new(0.26f, 0, 0), 20, back)],
        new(new(0, 0.75f, -5), new(0, 0.52f, 0), 13));

    /// <summary>
    /// Twelve teams made at random in the editors, among as many built-in ones. Nobody should tell them apart.
    /// </summary>
    internal void Strangers(string path, int seed) {
        studio.Detail = _ => Detail.High;
        var chance = new Random(seed);
        // A world of its own needs another thread: the studio's already has one.
        var teams = Task.Run(() => {
            using var game = Scenes.Headless((ulong)seed);
            ChanceTeams.OpenSuite(game);
            return ((string Name, UniformManager Home, UniformManager Away)[])[
                .. Enumerable.Range(1, 12).Select(i => Dressed(ChanceTeams.Make(game, chance), $"own {i}")),
                .. Enumerable.Range(0, TeamAssetManager.NUMBER_OF_DEFAULT_TEAMS).OrderBy(_ => chance.Next()).Take(12)
                    .Select(team => Dressed(TeamDataCache.GetTeam(team), $"built-in {team}")),
            ];
        }).GetAwaiter().GetResult();
        var mixed = teams.OrderBy(_ => chance.Next()).ToArray();
        Console.WriteLine(string.Join(", ", mixed.Select((team, i) => $"{i + 1} {team.Name}")));
        Grid(path, [.. Enumerable.Range(1, mixed.Length).Select(i => $"{i}")], 6, 300, 330, i => {
            var (_, home, away) = mixed[int.Parse(i) - 1];
            return FrontAndBack(home, away);
        });

        (string, UniformManager, UniformManager) Dressed(TeamData team, string name) =>
            (name, Wear(team, "HOME"), Wear(team, "AWAY"));

        UniformManager Wear(TeamData team, string name) {
            var (config, helmet, jersey, pants) = PersistentData.FindUniform(team, name);
            foreach (var piece in (ReadOnlySpan<Engine.Picture?>)[helmet, jersey, pants]) _ = piece!.Pixels;
            var worn = new UniformManager();
            worn.SetSkinTone(3);
            worn.SetHelmet(config!, helmet!);
            worn.SetPants(pants!);
            worn.SetJersey(config!, jersey!, "", chance.Next(1, 100), UniformAssetType.TEMP);
            return worn;
        }
    }

    static readonly ViewPoint MatchCamera = new(new(0, 2.88f, -4.8f), new(0, 0.05f, 0), 66, 0.145f);

    internal Man[] Lineup(int home, int away) =>
        [.. LineUp.All.Select((man, i) => Placed(man, man.IsHome ? home : away, i))];

    Man Placed(LineUp man, int team, int skin) {
        var uniform = studio.Uniform(team, man.IsHome ? "HOME" : "AWAY", man.Number);
        uniform.SetSkinTone(1 + skin * 5 % 6);
        if (skin % 4 == 1) uniform.ShowHelmetVisor(uniform.numberConfig!.GetHelmetVisorColor());
        if (skin % 3 == 1) uniform.ShowArmSleeves(uniform.numberConfig!.GetArmSleevesColor());
        if (skin % 3 == 2) uniform.ShowArmBands(uniform.numberConfig!.GetArmBandColor());
        var place = new Vector3(man.X, 0, man.Z) * 0.48f;
        return studio.Man(man.Pose, place, man.IsHome ? 0 : 180, uniform, inches: 75, man.Pounds);
    }

    /// <summary>Both teams before the snap, as a match shows them.</summary>
    internal void Match(string path, int home, int away, Detail detail, Light light) {
        studio.Detail = _ => detail;
        studio.Light = light;
        studio.IsSmooth = detail != Detail.Low;
        Save(path, studio.Render(Lineup(home, away), MatchCamera, default, 1280, 720, Sky));
    }

    /// <summary>
    /// Prints the time to draw 22 men at 1280 x 720: with round shadows, and with cast shadows by day and by night. The
    /// second number is the time of all processors together, which matters when other programs use them too.
    /// </summary>
    internal void Time() {
        long start = Stopwatch.GetTimestamp();
        while (!studio.Players.IsReady) Thread.Sleep(1);
        Console.WriteLine($"bodies built after {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms more");
        var busy = Environment.CpuUsage.TotalTime;
        start = Stopwatch.GetTimestamp();
        var men = Lineup(13, 20);
        foreach (var man in men) _ = man.Outfit.Texture;
        Console.WriteLine($"22 men dressed in {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms "
            + $"({(Environment.CpuUsage.TotalTime - busy).TotalMilliseconds:0})");

        (string, Light?)[] lights = [("spots", null), ("the sun's shadows", Light.Day), ("four shadows", Light.Night)];
        foreach (var detail in (ReadOnlySpan<Detail>)[Detail.Low, Detail.High]) {
            foreach (var (shadows, light) in lights) {
                studio.Detail = _ => detail;
                studio.CastsShadows = light is not null;
                studio.Light = light ?? Light.Day;
                double with = double.MaxValue;
                double without = with;
                double work = 0;
                const int rounds = 40;
                for (int i = 0; i < rounds; i++) {
                    var (time, all) = MeasureCost(men);
                    var (empty, rest) = MeasureCost([]);
                    with = Math.Min(with, time);
                    without = Math.Min(without, empty);
                    work += (all - rest) / rounds;
                }
                Console.WriteLine($"{detail}, {shadows}: {with - without:0.0} ms ({work:0.0}), "
                    + $"{with:0.0} with the ground");
            }
        }
    }

    (double Time, double Work) MeasureCost(Man[] men) {
        var busy = Environment.CpuUsage.TotalTime;
        long start = Stopwatch.GetTimestamp();
        studio.Prepare(men, default);
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Sky);
        studio.Draw(men, MatchCamera, 1280, 720);
        // Reading a pixel waits until everything is drawn.
        Raylib.UnloadImage(Raylib.LoadImageFromScreen());
        var cost = (Stopwatch.GetElapsedTime(start).TotalMilliseconds,
            (Environment.CpuUsage.TotalTime - busy).TotalMilliseconds);
        Raylib.EndDrawing();
        return cost;
    }

    /// <summary>
    /// Men from the lightest to the heaviest, with all skin tones and different things on their arms.
    /// </summary>
    internal void Sizes(string path) {
        (int Inches, int Pounds)[] sizes =
            [(69, 178), (71, 192), (73, 215), (75, 240), (76, 275), (77, 310), (76, 345)];
        Man[] men = [.. sizes.Select((size, i) => {
            var uniform = studio.Uniform(i % 2 == 0 ? 13 : 20, i % 2 == 0 ? "HOME" : "AWAY", 11 * (i + 1));
            uniform.SetSkinTone(i);
            if (i % 3 == 0) uniform.ShowArmSleeves(uniform.numberConfig!.GetArmSleevesColor());
            if (i % 3 == 1) uniform.ShowArmBands(uniform.numberConfig!.GetArmBandColor());
            if (i % 4 == 2) uniform.ShowHelmetVisor(uniform.numberConfig!.GetHelmetVisorColor());
            return studio.Man("stand", new(-1.8f + 0.6f * i, 0, 0), 180, uniform, size.Inches, size.Pounds);
        })];
        studio.Detail = _ => Detail.Fine;
        Save(path, studio.Render(men, new(new(0, 0.75f, -6), new(0, 0.52f, 0), 14.5f), default, 1600, 560, Sky, 2));
    }

    /// <summary>One man up close, in the light of the menus.</summary>
    internal void Near(string path, string pose, int team, string uniform, float degrees, float height, float angle) {
        SetUpCloseUp();
        Save(path, Near(pose, studio.Uniform(team, uniform, 12), degrees, height, angle, 1000));
    }

    /// <summary>Heads and arms of many men. No two should look alike.</summary>
    internal void Heads(string path, int team, string uniform) {
        SetUpCloseUp();
        var sheet = Raylib.GenImageColor(4 * 460, 2 * 460, Sky);
        for (int i = 0; i < 8; i++) {
            var worn = studio.Uniform(team, uniform, 7 + 11 * i);
            worn.SetSkinTone(i % 7);
            var picture = Near("stand", worn, 14 - 8 * (i % 4), 0.84f, 4.6f, 460);
            Raylib.ImageDraw(ref sheet, picture, new(0, 0, 460, 460), new(i % 4 * 460, i / 4 * 460, 460, 460),
                Color.White);
            Raylib.UnloadImage(picture);
        }
        Save(path, sheet);
    }

    void SetUpCloseUp() {
        studio.Detail = _ => Detail.Fine;
        studio.HasGround = false;
        studio.Light = Light.Menu;
        studio.Reach = 2.4f;
    }

    Image Near(string pose, UniformManager worn, float degrees, float height, float angle, int size) {
        var view = new ViewPoint(new(0, height + 0.1f, 5), new(0, height, 0), angle);
        return studio.Render([studio.Man(pose, default, degrees, worn)], view, default, size, size,
            back: new(24, 36, 52, 255), samples: 2);
    }

    void Grid(string path, string[] names, int columns, int width, int height,
        Func<string, (Man[] Men, ViewPoint View)> scene) {
        int rows = (names.Length + columns - 1) / columns;
        var sheet = Raylib.GenImageColor(columns * width, rows * height, Sky);
        foreach (var (i, name) in names.Index()) {
            var (men, view) = scene(name);
            int x = i % columns * width;
            int y = i / columns * height;
            var picture = studio.Render(men, view, default, width, height, Sky, samples: 2);
            Raylib.ImageDraw(ref sheet, picture, new(0, 0, width, height), new(x, y, width, height), Color.White);
            Raylib.ImageDrawText(ref sheet, name, x + 6, y + 6, 20, Color.White);
            Raylib.UnloadImage(picture);
        }
        Save(path, sheet);
    }

    internal static void Save(string path, Image picture) {
        bool isSaved = Raylib.ExportImage(picture, path);
        Raylib.UnloadImage(picture);
        if (!isSaved) throw new IOException($"'{path}' cannot be written.");
    }
}
