using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>A window to look at men.</summary>
static class MenViewer {
    internal static int Run(string[] words) {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        if (words.Length > 0) Raylib.SetConfigFlags(ConfigFlags.HiddenWindow);
        Raylib.InitWindow(1280, 720, "Orvo Football: men");
        using (var studio = new MenStudio()) {
            var sheets = new MenSheets(studio);
            switch (words) {
                case ["turn", var file, var pose, var team, var uniform, var detail]: sheets.Turn(file, pose, int.Parse(team), uniform, Enum.Parse<Detail>(detail)); break;
                case ["poses", var file, var detail, .. var poses]: sheets.Poses(file, poses, 13, "HOME", Enum.Parse<Detail>(detail)); break;
                case ["teams", var file, var from, var count, var uniform]: sheets.Teams(file, int.Parse(from), int.Parse(count), uniform); break;
            }
        }
        Raylib.CloseWindow();
        return 0;
    }
}
