namespace OrvoFootball.Tests;

/// <summary>
/// Gives every team the longest names that the keyboard allows, and looks for broken texts in every window.
/// </summary>
public sealed class LongestNamesTests(LongestNamesTests.Teams teams) : IClassFixture<LongestNamesTests.Teams> {
    /// <summary>All teams, with the longest names: in one folder single words, in the other several.</summary>
    public sealed class Teams : IDisposable {
        internal string[] Folders { get; } = [
            Save("WASHINGTON COMMONWEALTHS", "MOUNTAINMOMWOWEMMAWOMBATS", "MAXWELLMOWGLIMM", "WASHINGTONWOMMA"),
            Save("GREAT MASSACHUSETTS CREEK", "MOUNTAIN RATTLESNAKE GANG", "MAXIMILIAN JOSE", "SAINT GERMAIN W"),
        ];

        static string Save(string city, string name, string firstName, string lastName) {
            string folder = Directory.CreateTempSubdirectory("orvo-wide-").FullName;
            using var game = Scenes.Headless(saves: folder);
            for (int i = 0; i < TeamAssetManager.NUMBER_OF_DEFAULT_TEAMS; i++) {
                var team = new TeamData(i);
                team.SetCity(city);
                team.SetName(name);
                team.teamFile.SetAbbreviation("WWW");
                foreach (var player in team.MainRoster.GetPlayers()) {
                    player!.FirstName = firstName;
                    player.LastName = lastName;
                }
                SavedGameManager.self.SaveTeamData(team);
            }
            return folder;
        }

        public void Dispose() {
            foreach (string folder in Folders) Directory.Delete(folder, recursive: true);
        }
    }

    public static TheoryData<string> Names =>
        [.. Scenes.All.Keys, .. Views.All.Keys.Where(view => !view.StartsWith("Edit ", StringComparison.Ordinal))];

    [Theory, MemberData(nameof(Names))]
    public void TheLongestTeamAndPlayerNamesFitInEveryWindow(string scene) {
        foreach (string folder in teams.Folders) {
            using var game = Scenes.Headless(saves: folder);
            game.Show(scene);
            for (int i = 0; i < 3; i++) {
                game.RunFor(1);
                Assert.Empty(TextFaults.FindLasting(game));
            }
        }
    }
}
