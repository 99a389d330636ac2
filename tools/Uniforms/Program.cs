using OrvoFootball.Tools.Uniforms;

// usage: Uniforms                            makes the uniforms of all teams, the pieces of custom uniforms and the
//                                            fonts of the numbers
//        Uniforms FOLDER [SCALE [TEAM ...]]  makes the uniforms of all teams, or of these, in another folder
string content = Content.FindFolder();
string sources = Path.GetFullPath(Path.Combine(content, "..", "tools"));
if (args.Length == 0) {
    Pieces.Make(Path.Combine(sources, "art", "pieces.txt"), content);
    NumberFonts.Make(Path.Combine(sources, "art", "numbers"), content);
}
string folder = args.Length > 0 ? Path.GetFullPath(args[0]) : Path.Combine(content, "teamuniforms");
int scale = args.Length > 1 ? int.Parse(args[1]) : 1;
var kits = Kit.ReadAll(Path.Combine(sources, "Uniforms", "kits.txt"), Path.Combine(content, "teams"));
var wanted = kits.Where(kit => args.Length < 3 || args.Contains(kit.Team.ToString()));
Parallel.ForEach(wanted, kit => {
    var tailor = new Tailor(kit, Path.Combine(sources, "marks"), scale);
    tailor.Make(Path.Combine(folder, $"team_{kit.Team}"));
});
