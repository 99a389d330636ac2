/*
 * Checks the command line, sets up a world with a fixed clock, and hands it to Films or Sheets
 * together with the remaining arguments as a filter. Wrong arguments print the usage and return 1.
 */
using OrvoFootball.Tools.Motion;

if (args is not [("sheets" or "films") and var what, var folder, ..]) {
    Console.Error.WriteLine("""
        usage: Motion sheets FOLDER [CLIP ...]   draws all clips as PNG files, or those whose names start with CLIP
               Motion films FOLDER [WORD ...]    draws scenes in which one clip follows another, or those with WORD
                                                 in their name
        """);
    return 1;
}
Directory.CreateDirectory(folder);
var host = new Host(folder, Content.FindFolder(), () => DateTime.UnixEpoch, () => { }) { FailuresEndTheRun = true };
using var world = new World(host, 1, _ => { }, new Dictionary<string, Action<Scene>>());
if (what == "films") {
    new Films(world, folder).Draw(args[2..]);
    return 0;
}
var sheets = new Sheets(world, folder);
// The key poses are drawn even when clip names limit the sheets.
sheets.DrawPoses();
sheets.Draw(args[2..]);
return 0;
