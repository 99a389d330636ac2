using System.Xml.Linq;
using SkiaSharp;
using OrvoFootball.Tools.Logos;

// Draws each team's logo in all sizes that the game needs, the logos and end zones for custom teams, and the pictures
// of a career. Takes no arguments.
string content = Content.FindFolder();
string marks = Path.GetFullPath(Path.Combine(content, "..", "tools", "marks"));
string art = Path.GetFullPath(Path.Combine(marks, "..", "art"));
Masks.Make(art, marks, content);
CareerPictures.Make(Path.Combine(art, "career"), content);
var teams = File.ReadLines(Path.Combine(marks, "..", "Uniforms", "kits.txt"))
    .Where(line => line.Length > 0 && char.IsDigit(line[0]))
    .Select(line => line.Split(' '));
Parallel.ForEach(teams, team => {
    string folder = Path.Combine(content, "teams", "team_" + team[0]);
    var mark = XDocument.Load(Path.Combine(marks, team[1] + ".svg"));
    foreach (string name in (ReadOnlySpan<string>)["large_logo", "large_logo_no_word_art"])
        Save(mark, 1024, Path.Combine(folder, name + ".png"));
    Save(mark, 256, Path.Combine(folder, "medium_logo.png"));
    Save(mark, 128, Path.Combine(folder, "small_logo.png"));
    Simplify(mark);
    Save(mark, 64, Path.Combine(folder, "tiny_logo.png"));
});

static void Save(XDocument mark, int size, string path) {
    var rim = mark.Descendants().First(e => e.Name.LocalName == "path");
    Painter.SaveLogo(mark.ToString(), path, size, SKColor.Parse(rim.Attribute("fill")!.Value));
}

// Removes details that would only blur in the smallest logo, and makes the dark outline thicker for a clear shape.
static void Simplify(XDocument mark) {
    foreach (var path in mark.Descendants().Where(e => e.Name.LocalName == "path").ToList()) {
        if (path.Attribute("stroke-width") is { Value: "8" } contour) contour.Value = "10";
        if (path.Attribute("stroke") is not null) continue;
        var shape = SKPath.ParseSvgPathData(path.Attribute("d")!.Value);
        if (shape is not null && Math.Min(shape.Bounds.Width, shape.Bounds.Height) < 10) path.Remove();
    }
}
