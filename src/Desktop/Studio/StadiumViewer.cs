using OrvoFootball.Engine;
using Raylib_cs;
using Color = Raylib_cs.Color;

namespace OrvoFootball.Desktop;

/// <summary>For those who work on the stadiums: pictures of one from the places where a match's cameras stand. A player never comes here.</summary>
static class StadiumViewer {
    const string Usage = """
        --stadium FILE ARENA WEATHER HOMETEAM AWAYTEAM CAMERA [HEAT]   one picture
        --stadium time ARENA WEATHER HOMETEAM AWAYTEAM CAMERA          what its parts cost
        """;

    /// <summary>Eye and aim in yards from midfield.</summary>
    static ViewPoint? Camera(string name) => name switch {
        "match" => At(new(0, 6, -19), new(0, 0, -9), 66, 0.145f),
        "south" => At(new(0, 6, 19), new(0, 0, 9), 66, 0.145f),
        "pass" => At(new(6.5f, 20, -43), new(-2.6f, 0, 6), 42),
        "goal" => At(new(-3.4f, 5.4f, 33), new(0.4f, 0.6f, 49.4f), 54),
        "touchdown" => At(new(1.2f, 0.8f, 47.6f), new(-0.4f, 4.3f, 58), 64),
        "sideline" => At(new(29.3f, 2.4f, -18.8f), new(30, 1.4f, 0), 56),
        "horseshoe" => At(new(-34, 36, -92), new(4, 8, 12), 56),
        "dome" => At(new(-43, 27, -64), new(12, 11, 18), 68),
        "fly" => At(new(-132, 134, -186), new(20, 37, 54), 47),
        "side" => At(new(0, 6, 0), new(40, 8, 0), 50),
        _ => null,
    };

    static ViewPoint At(Vector3 eye, Vector3 aim, float degrees, float shift = 0) => new(StadiumShape.ToField(eye), StadiumShape.ToField(aim), degrees, shift);

    internal static int Run(string[] words) {
        if (words is not [var file, var arena, var weather, var home, var away, var camera, .. var heat] || Camera(camera) is not { } view
            || !Enum.TryParse<Arena>(arena, out var where) || !Enum.TryParse<Weather>(weather, out var when) || !int.TryParse(home, out int first) || !int.TryParse(away, out int second)) {
            Console.Error.WriteLine(Usage);
            return 2;
        }
        if (Screen.Missing() is { } missing) {
            Console.Error.WriteLine(missing);
            return 1;
        }
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetConfigFlags(ConfigFlags.HiddenWindow);
        Raylib.InitWindow(1280, 720, "Orvo Football: stadium");
        using var world = new World(new(Path.GetTempPath(), Content.FindFolder(), () => DateTime.UnixEpoch, () => { }) { LogTo = Console.Error.WriteLine }, 1, Scenes.Always, Scenes.All);
        using (var surroundings = new Surroundings()) {
            var day = new MatchDay(where, when, Club.Of(new TeamData(first)), Club.Of(new TeamData(second)),
                new(where == Arena.Horseshoe, when is Weather.Overcast or Weather.Rain or Weather.Snow ? 1 : 0.35f, when == Weather.Night, 0.1f, Vector3.One));
            surroundings.Prepare(day);
            if (heat is [var excited]) surroundings.Heat = float.Parse(excited);
            if (file == "time") Time(surroundings, view);
            else Save(surroundings, view, file);
        }
        Raylib.CloseWindow();
        return 0;
    }

    static void Draw(Surroundings? surroundings, in ViewPoint view, double seconds) {
        Raylib.ClearBackground(new Color(120, 150, 190, 255));
        using var pass = new FieldPass(view, 1280, 720);
        Rlgl.Begin(DrawMode.Quads);
        for (int i = -14; i < 14; i++) {
            Rlgl.Color4ub(i % 2 == 0 ? (byte)62 : (byte)38, i % 2 == 0 ? (byte)120 : (byte)96, 24, 255);
            foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-36, i * 5), (36, i * 5), (36, i * 5 + 5), (-36, i * 5 + 5)]) Rlgl.Vertex3f(x * 0.48f, 0, z * 0.48f + 24);
        }
        Rlgl.End();
        Rlgl.DrawRenderBatchActive();
        surroundings?.Draw(view, seconds);
        surroundings?.DrawAir(view, seconds);
    }

    static void Save(Surroundings surroundings, in ViewPoint view, string file) {
        Raylib.BeginDrawing();
        Draw(surroundings, view, 1);
        Rlgl.DrawRenderBatchActive();
        var picture = Raylib.LoadImageFromScreen();
        Raylib.ExportImage(picture, file);
        Raylib.UnloadImage(picture);
        Raylib.EndDrawing();
    }

    /// <summary>Turn by turn, since others may be working on the machine.</summary>
    static void Time(Surroundings surroundings, in ViewPoint view) {
        var watch = new System.Diagnostics.Stopwatch();
        List<double> bare = [], full = [];
        for (int i = 0; i < 400; i++) {
            watch.Restart();
            Raylib.BeginDrawing();
            Draw(i % 2 == 0 ? null : surroundings, view, i / 60.0);
            Raylib.EndDrawing();
            (i % 2 == 0 ? bare : full).Add(watch.Elapsed.TotalMilliseconds);
        }
        double without = bare.Order().ElementAt(bare.Count / 2), with = full.Order().ElementAt(full.Count / 2);
        Console.WriteLine($"{with - without:0.00} ms, beside {without:0.00} ms for the rest");
    }
}
