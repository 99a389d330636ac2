/*
 * Turns the words after "men" into one job for a MenStudio and returns the exit code. Find matches
 * the words and gives back a delegate, or null if they fit no pattern. Nothing is drawn or parsed
 * until Run has opened a raylib window, built the studio and called that delegate. Codes are 0 for
 * success, 1 for a missing screen or a failed job, and 2 for words that fit no pattern.
 */
using OrvoFootball.Desktop;
using Raylib_cs;

namespace OrvoFootball.Tools.Studio;

/// <summary>
/// A tool for work on the men, not part of the game: a window with one man or, with more arguments, pictures of many.
/// </summary>
static class MenViewer {
    /// <summary>
    /// Kept by hand beside the patterns in Find: a new command needs a line here and a pattern
    /// there.
    /// </summary>
    const string Usage = """
        men                                                    a window with one man
        men turn FILE POSE TEAM HOME|AWAY Low|High|Fine        one man from four sides
        men poses FILE Low|High|Fine POSE ...                  key poses of the motion library
        men teams FILE FIRST COUNT HOME|AWAY                   uniforms
        men pieces FILE                                        pieces of custom uniforms
        men strangers FILE SEED                                teams made in the editors by chance, among built-in ones
        men sizes FILE                                         light and heavy men, all skin tones
        men match FILE HOMETEAM AWAYTEAM Low|High [night]      both teams before the snap
        men near FILE POSE TEAM HOME|AWAY TURN HEIGHT ANGLE    one man up close, in the light of the menus
        men heads FILE TEAM HOME|AWAY                          heads and arms of many men
        men stills FOLDER                                      the small men in the camera options (tools/stills.sh)
        men time                                               how long it takes to draw 22 men
        """;

    internal static int Run(string[] words) {
        // Wrong words end here, before a window opens. A word in the right place with a bad value
        // gets further: "sizes" without a file returns 2, but "strangers a.png x" matches, fails
        // in int.Parse and returns 1.
        if (Find(words) is not { } wish) return Fail(Usage, 2);
        if (Screen.Missing() is { } missing) return Fail(missing, 1);
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        // Drawing needs a graphics context even when the result goes to a file, so the window
        // exists but stays hidden. The flag takes effect only if it is set before InitWindow.
        if (words.Length > 0) Raylib.SetConfigFlags(ConfigFlags.HiddenWindow);
        Raylib.InitWindow(1280, 720, "Orvo Football: men");
        try {
            // These three commands get the wardrobe for close views. Being declared inside the
            // try, the studio is disposed before the finally block closes the window, and its
            // shader must be unloaded while the context still exists.
            using var studio = new MenStudio(words is ["near" or "heads" or "stills", ..]);
            wish(studio);
            return 0;
        } catch (Exception failure)
            when (failure is ArgumentException or FormatException or OverflowException or IOException) {
            // Bad values, unknown poses or teams, and file errors become a short message and code
            // 1. Other exceptions pass through, after the window is closed.
            return Fail(failure.Message, 1);
        } finally {
            Raylib.CloseWindow();
        }
    }

    /// <summary>
    /// The count of words must fit exactly, except for "poses", which takes one or more poses.
    /// Numbers and details are parsed inside the delegates, so their errors reach the catch in Run.
    /// Enum.Parse minds the case here: "High" works, "high" throws ArgumentException.
    /// </summary>
    static Action<MenStudio>? Find(string[] words) => words switch {
        [] => studio => new MenWindow(studio).Run(),
        ["turn", var file, var pose, var team, var uniform, var detail] =>
            studio => new MenSheets(studio).Turn(file, pose, int.Parse(team), uniform, Enum.Parse<Detail>(detail)),
        ["poses", var file, var detail, .. { Length: > 0 } poses] =>
            studio => new MenSheets(studio).Poses(file, poses, 13, "HOME", Enum.Parse<Detail>(detail)),
        ["teams", var file, var from, var count, var uniform] =>
            studio => new MenSheets(studio).Teams(file, int.Parse(from), int.Parse(count), uniform),
        ["pieces", var file] => studio => new MenSheets(studio).Pieces(file),
        ["strangers", var file, var seed] => studio => new MenSheets(studio).Strangers(file, int.Parse(seed)),
        ["sizes", var file] => studio => new MenSheets(studio).Sizes(file),
        ["match", var file, var home, var away, var detail] =>
            studio => new MenSheets(studio).Match(file, int.Parse(home), int.Parse(away),
                Enum.Parse<Detail>(detail), Light.Day),
        ["match", var file, var home, var away, var detail, "night"] =>
            studio => new MenSheets(studio).Match(file, int.Parse(home), int.Parse(away), Enum.Parse<Detail>(detail),
                Light.Night),
        ["near", var file, var pose, var team, var uniform, var degrees, var height, var angle] =>
            studio => new MenSheets(studio).Near(file, pose, int.Parse(team), uniform, float.Parse(degrees),
                float.Parse(height), float.Parse(angle)),
        ["heads", var file, var team, var uniform] =>
            studio => new MenSheets(studio).Heads(file, int.Parse(team), uniform),
        ["stills", var folder] => studio => new MenStills(studio).Make(folder),
        ["time"] => studio => new MenSheets(studio).Time(),
        _ => null,
    };

    static int Fail(string message, int code) {
        Console.Error.WriteLine(message);
        return code;
    }
}
