using OrvoFootball;
using OrvoFootball.Desktop;
using OrvoFootball.Tools.Fields;

// Paints the grass of all fields that a team can choose, and the end zones of all teams. Takes no arguments.
string content = Content.FindFolder();
string folder = Path.Combine(content, "fieldtextures");
Directory.CreateDirectory(folder);
Parallel.ForEach(Turf.All, turf => Png.Write(Path.Combine(folder, turf.Name + ".png"), turf.Paint()));

using var world = Scenes.Headless(1);
for (int team = 0; team < TeamAssetManager.NUMBER_OF_DEFAULT_TEAMS; team++) {
    var picture = new TeamData(team).GetNamedEndZone();
    Png.Write(Path.Combine(content, "teams", $"team_{team}", "endzone.png"), picture);
}
