namespace OrvoFootball.Tests;

/// <summary>
/// Gives every team the longest names that the keyboard allows, and looks for broken texts in every window.
/// </summary>
public sealed class LongestNamesTests(LongestNamesTests.Teams teams) : IClassFixture<LongestNamesTests.Teams> {
    /// <summary>All teams, with the longest names.</summary>
    public sealed class Teams : IDisposable {
        internal string Folder { get; } = Directory.CreateTempSubdirectory("orvo-wide-").FullName;

        public Teams() {
            using var game = Scenes.Headless(saves: Folder);
            for (int i = 0; i < TeamAssetManager.NUMBER_OF_DEFAULT_TEAMS; i++) {
                var team = new TeamData(i);
                team.SetCity("WASHINGTON COMMONWEALTHS");
                team.SetName("MOUNTAINMOMWOWEMMAWOMBATS");
                team.teamFile.SetAbbreviation("WWW");
                foreach (var player in team.MainRoster.GetPlayers()) {
                    player!.FirstName = "MAXWELLMOWGLIMM";
                    player.LastName = "WASHINGTONWOMMA";
                }
                SavedGameManager.self.SaveTeamData(team);
            }
        }

        public void Dispose() => Directory.Delete(Folder, recursive: true);
    }

    public static TheoryData<string> Names =>
        [.. Scenes.All.Keys, .. Views.All.Keys.Where(view => !view.StartsWith("Edit ", StringComparison.Ordinal))];

    [Theory, MemberData(nameof(Names))]
    public void TheLongestTeamAndPlayerNamesFitInEveryWindow(string scene) {
        using var game = Scenes.Headless(saves: teams.Folder);
        game.Show(scene);
        for (int i = 0; i < 3; i++) {
            game.RunFor(1);
            Assert.Empty(TextFaults.FindLasting(game));
        }
    }
}
