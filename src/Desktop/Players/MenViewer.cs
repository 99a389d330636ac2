using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>
/// For those who work on the men: a window to look at one, or with further words pictures of many. A player never comes here.
/// </summary>
static class MenViewer {
    const string Usage = """
        --men                                                    a window with one man
        --men turn FILE POSE TEAM HOME|AWAY Low|High|Fine        four sides of him
        --men poses FILE Low|High|Fine POSE ...                  key poses of the motion library
        --men teams FILE FIRST COUNT HOME|AWAY                   uniforms
        --men sizes FILE                                         light and heavy men, all tones of skin
        --men match FILE HOMETEAM AWAYTEAM Low|High [night]      both teams before the snap
        --men near FILE POSE TEAM HOME|AWAY TURN HEIGHT ANGLE    close by, in the light of the menus
        --men stills FOLDER UNIFORMS [NAME]                      the footballers of the menus (tools/stills.sh)
        --men time                                               what 22 men cost
        """;

    internal static int Run(string[] words) {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        if (words.Length > 0) Raylib.SetConfigFlags(ConfigFlags.HiddenWindow);
        Raylib.InitWindow(1280, 720, "Orvo Football: men");
        using (var studio = new MenStudio(words is ["near" or "stills", ..], words is ["stills", _, var large, ..] ? large : null)) {
            var sheets = new MenSheets(studio);
            switch (words) {
                case ["turn", var file, var pose, var team, var uniform, var detail]: sheets.Turn(file, pose, int.Parse(team), uniform, Enum.Parse<Detail>(detail)); break;
                case ["poses", var file, var detail, .. var poses]: sheets.Poses(file, poses, 13, "HOME", Enum.Parse<Detail>(detail)); break;
                case ["teams", var file, var from, var count, var uniform]: sheets.Teams(file, int.Parse(from), int.Parse(count), uniform); break;
                case ["match", var file, var home, var away, var detail, .. var night]: sheets.Match(file, int.Parse(home), int.Parse(away), Enum.Parse<Detail>(detail), night is ["night"] ? Light.Night : Light.Day); break;
                case ["near", var file, var pose, var team, var uniform, var degrees, var height, var angle]:
                    sheets.Near(file, pose, int.Parse(team), uniform, float.Parse(degrees), float.Parse(height), float.Parse(angle)); break;
                case ["stills", var folder, _, .. var only]: new MenStills(studio).Make(folder, only.FirstOrDefault()); break;
                case []: new MenWindow(studio).Run(); break;
                case ["sizes", var file]: sheets.Sizes(file); break;
                case ["time"]: sheets.Time(); break;
                default:
                    Console.Error.WriteLine(Usage);
                    return 2;
            }
        }
        Raylib.CloseWindow();
        return 0;
    }
}
