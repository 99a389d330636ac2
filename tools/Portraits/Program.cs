using OrvoFootball.Tools.Portraits;

// usage: Portraits                     makes the faces of all players and coaches
//        Portraits FOLDER [EVERY]      into another folder, or only every so many of them
string folder = args.Length > 0 ? args[0] : Content.FindFolder();
int every = args.Length > 1 ? int.Parse(args[1]) : 1;
for (int tone = 1; tone <= 6; tone++)
    for (int id = 0; id < 99; id += every) Save(Man.Player(tone, id), $"player_portraits/skin_tone_{tone}", $"{id}");
for (int type = 1; type <= 2; type++)
    for (int id = 0; id < 65; id += every)
        for (int band = 0; band < 4; band++) Save(Man.Coach(type, id, band), $"coach_portraits/skin_tone_{type}", $"{id}_{band}");

void Save(Man man, string bundle, string name) {
    string into = Path.Combine(folder, bundle);
    Directory.CreateDirectory(into);
    Palette.Write(Path.Combine(into, name + ".png"), Portrait.Of(man), Portrait.Size);
}
