using System.Text.RegularExpressions;
using OrvoFootball;
using OrvoFootball.Tools.League;

// Makes the league from the tables in this folder: teams with their play calling, players and coaches, the name banks,
// the coaches' badges and the stadiums. The same seed gives the same files, byte for byte.
const ulong seed = 1920;
string content = Content.FindFolder();

void Write(string file, string text) {
    string path = Path.Combine(content, file);
    Directory.CreateDirectory(Path.GetDirectoryName(path)!);
    File.WriteAllText(path, text);
}
string Lines(IEnumerable<string> lines) => string.Join('\n', lines) + "\n";

var names = new NameBook();
Write("players/playerFirstNames.txt", Lines(names.FirstNames));
Write("players/playerLastNames.txt", Lines(names.LastNames));
foreach (var row in Row.Read("badges.tsv"))
    Write($"badges/{row["badge"].ToLowerInvariant()}.json", Records.Write(Records.Badge(row)));
foreach (var row in Row.Read("stadiums.tsv"))
    Write($"stadium_sets/{row["file"]}.json", Records.Write(Records.Stadium(row)));

var styles = Row.Read("styles.tsv").ToDictionary(style => style["team"]);
var rosters = new RosterMaker(names);
var staffs = new StaffMaker(names);
foreach (var team in Row.Read("teams.tsv")) {
    var host = new Host(Path.GetTempPath(), content, () => DateTime.UnixEpoch, () => { }) {
        LogTo = Console.Error.WriteLine
    };
    using var world = new World(host, seed + (ulong)team.Int("index"), scene => scene.Add(new Plays()),
        new Dictionary<string, Action<Scene>>());
    var style = styles[team["abbreviation"]];
    int runShare = int.Parse(Regex.Match(team["character"], "^Run ([0-9]+) of 100").Groups[1].Value);
    names.StartTeam();
    string folder = $"teams/team_{team["index"]}/";
    Write(folder + "TEAM.txt", Lines([
        "TeamCity=" + team["city"],
        "TeamName=" + team["nickname"],
        "TeamAbbrev=" + team["abbreviation"],
        "PrimaryColor=" + team["primary"],
        "SecondaryColor=" + team["secondary"],
        "AlternateColor=" + team["alternate"],
        "OffPlaybook=" + team["offensive_playbook"],
        "DefPlaybook=" + team["defensive_playbook"],
        "League=Orvo League",
    ]));
    var playCalling = PlayCallingMaker.Make(style, runShare, team["defensive_playbook"]);
    Write(folder + "PLAYCALLING.txt", Lines(playCalling.ToLines()));
    Write(folder + "ROSTER.csv", Tables.Roster(rosters.Make(team, style, runShare, world.Dice)));
    Write(folder + "COACHINGSTAFF.csv", Tables.Staff(staffs.Make(team, style, world.Dice)));
}
