using OrvoFootball.Tools.Motion;

if (args is not ["sheets", var folder, ..]) {
    Console.Error.WriteLine("usage: Motion sheets FOLDER [CLIP ...]   draws each clip, or those whose names begin so, into PNG files");
    return 1;
}
Directory.CreateDirectory(folder);
var host = new Host(folder, Content.FindFolder(), () => DateTime.UnixEpoch, () => { }) { FailuresEndTheRun = true };
using var world = new World(host, 1, _ => { }, new Dictionary<string, Action<Scene>>());
var sheets = new Sheets(world, folder);
sheets.DrawPoses();
sheets.Draw(args[2..]);
return 0;
