using OrvoFootball.Engine;
using Raylib_cs;
using Color = Raylib_cs.Color;

namespace OrvoFootball.Desktop;

/// <summary>Pictures from which the men are judged.</summary>
sealed class MenSheets(MenStudio studio) {
    static readonly Color Sky = new(120, 140, 160, 255);

    /// <summary>Four sides of one man.</summary>
    internal void Turn(string path, string pose, int team, string uniform, Detail detail) {
        studio.Detail = _ => detail;
        var outfit = studio.Outfit(team, uniform, 12);
        Man[] men = [.. ((float[])[180, 90, 0, 215]).Select((degrees, i) => studio.Man(pose, new(-1.05f + 0.7f * i, 0, 0), degrees, outfit))];
        Save(path, studio.Picture(men, new(new(0, 0.75f, -6), new(0, 0.52f, 0), 11), default, 1600, 690, Sky, 2));
    }

    /// <summary>One man in many poses.</summary>
    internal void Poses(string path, string[] poses, int team, string uniform, Detail detail, float degrees = 130) {
        studio.Detail = _ => detail;
        Grid(path, [.. poses], 4, 400, 430, pose => ([studio.Man(pose, default, degrees, studio.Outfit(team, uniform, 28))], new(new(0, 0.9f, -4.4f), new(0, 0.46f, 0), 17)));
    }

    /// <summary>All teams, home and away, seen from ahead and from behind.</summary>
    internal void Teams(string path, int from, int count, string uniform) {
        studio.Detail = _ => Detail.High;
        Grid(path, [.. Enumerable.Range(from, count).Select(t => t.ToString())], 6, 300, 330, team => {
            var outfit = studio.Outfit(int.Parse(team), uniform, 20 + int.Parse(team));
            return ([studio.Man("stand", new(-0.24f, 0, 0), 155, outfit), studio.Man("stand", new(0.26f, 0, 0), 20, outfit)], new(new(0, 0.75f, -5), new(0, 0.52f, 0), 13));
        });
    }

    void Grid(string path, string[] names, int columns, int width, int height, Func<string, (Man[] Men, ViewPoint View)> scene) {
        int rows = (names.Length + columns - 1) / columns;
        var sheet = Raylib.GenImageColor(columns * width, rows * height, Sky);
        foreach (var (i, name) in names.Index()) {
            var (men, view) = scene(name);
            var picture = studio.Picture(men, view, default, width, height, Sky, 2);
            Raylib.ImageDraw(ref sheet, picture, new(0, 0, width, height), new(i % columns * width, i / columns * height, width, height), Color.White);
            Raylib.ImageDrawText(ref sheet, name, i % columns * width + 6, i / columns * height + 6, 20, Color.White);
            Raylib.UnloadImage(picture);
        }
        Save(path, sheet);
    }

    internal static void Save(string path, Image picture) {
        Raylib.ExportImage(picture, path);
        Raylib.UnloadImage(picture);
    }
}
