namespace OrvoFootball.Tests;

public sealed class FranchiseSaveTests : IDisposable {
    readonly string folder = Directory.CreateTempSubdirectory("orvo-franchise-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    static TeamData Team(World game, int index) {
        var team = DataTeam.Make(game.Dice);
        team.TeamIndex = index;
        return team;
    }

    [Fact]
    public void ALoadedFranchiseIsIdenticalToTheSavedOne() {
        using var game = FranchiseWorld.At("playoffs");
        var franchise = FranchiseManager.self.franchiseData;
        var read = Graph.Read<SGD_FranchiseData>(Graph.Write(franchise));
        int index = read.schedule_tier1[15, 7];
        var team = read.GetTeamData(index);
        team.TeamDepthChart.SubstitutePlayers(0, 40);
        Assert.Same(team.GetPlayer(40), team.TeamDepthChart.GetStartingQB());
        team.TeamDepthChart.SubstitutePlayers(0, 40);
        Assert.Same(team.GetPlayer(5)!.CurrentGameStats, read.scoresByWeek_tier1[15, 7]!.PlayerStats[5]);
        SameGraph.Check(franchise, read);
    }

    /// <summary>The team itself loads as it was saved.</summary>
    [Fact]
    public void APlayerSignedAfterLoadingAFranchiseAppearsInTheDepthChart() {
        using var game = Scenes.Headless(saves: folder);
        PersistentData.saveSlot = "2";
        var manager = SavedGameManager.self;
        for (int i = 0; i < 3; i++) manager.franchiseData.SaveTeamData(Team(game, i), i);
        manager.franchiseData.GetTeamData(1).TeamDepthChart.SubstitutePlayers(0, 30);
        byte[] before = Graph.Write(manager.franchiseData.GetTeamData(1));
        Assert.True(manager.SaveFranchiseData());
        manager.CreateNewFranchiseData();
        manager.LoadFranchiseData();

        var team = manager.franchiseData.GetTeamData(1);
        Assert.Equal(before, Graph.Write(team));
        // The depth chart must use the team's own roster, not a copy.
        var signed = DataTeam.Player(Position.QB, game.Dice);
        team.SetPlayer(30, signed);
        Assert.Same(signed, team.TeamDepthChart.GetStartingQB());
    }

    [Fact]
    public void ASaveSlotsSummaryIsReadWithoutLoadingTheWholeFranchise() {
        using var game = Scenes.Headless(saves: folder);
        PersistentData.saveSlot = "1";
        var manager = SavedGameManager.self;
        var franchise = manager.franchiseData;
        var team = new TeamData();
        team.CreateNewTeam(37);
        team.SetCity("Springs");
        franchise.SaveTeamData(team, 37);
        franchise.UserTeamIndex = 37;
        franchise.UsesTierSystem = true;
        franchise.UsersConference = 2;
        franchise.currentWeek = 8;
        franchise.seasonNumber = 1;
        franchise.NumberOfWeeksInSeason = 16;
        franchise.NumberOfWeeksInPlayoffs = 3;
        Assert.True(manager.SaveFranchiseData());

        var card = manager.FranchiseSlotCard(1)!;
        Assert.Equal((37, "Springs", "2023  |  WEEK 8", "TIER 2  |  0-0", team.GetPrimaryColor()),
            (card.TeamIndex, card.City, card.Season, card.Standing, card.Color));
        Assert.Equal((team.CustomLogo!.SourceLogoName, team.CustomLogo.RedReplacement[2]),
            (card.Logo!.SourceLogoName, card.Logo.RedReplacement[2]));
        Assert.Null(manager.FranchiseSlotCard(2));

        franchise.UsesTierSystem = false;
        franchise.currentWeek = 18;
        Assert.Equal(("2023  |  PLAYOFF R2", "0-0"), (franchise.SlotCard()!.Season, franchise.SlotCard()!.Standing));
        franchise.seasonState = SeasonState.LostInPlayoffs;
        Assert.Equal("2023  |  SEASON OVER", franchise.SlotCard()!.Season);
    }

    /// <summary>A card as players have it in files. If it can't be read anymore, neither can theirs.</summary>
    const string OlderCard = """
        {"TeamIndex":37,"City":"Springs","Season":"2023  |  WEEK 8","Standing":"TIER 2  |  5-2",
        "Color":{"R":0.5,"G":0.25,"B":0.125,"A":1},"Logo":{"SourceLogoName":"LOGO","SourceAssetBundle":"BUNDLE",
        "RedReplacement":[1,0,0],"GreenReplacement":[0,1,0],"BlueReplacement":[0,0,1],"WhiteReplacement":[1,1,0.5]}}
        """;

    [Fact]
    public void SaveSlotSummariesFromOlderGameVersionsCanStillBeRead() {
        using var game = Scenes.Headless(saves: folder);
        var team = new TeamData();
        team.CreateNewTeam(37);
        var logo = team.CustomLogo!;
        string header = OlderCard.Replace("LOGO", logo.SourceLogoName).Replace("BUNDLE", logo.SourceAssetBundle);
        var card = FranchiseCard.Read(header)!;
        Assert.Equal((37, "Springs", "2023  |  WEEK 8", "TIER 2  |  5-2", new Color(0.5f, 0.25f, 0.125f)),
            (card.TeamIndex, card.City, card.Season, card.Standing, card.Color));
        Assert.Equal((1, 1, 1, 0.5f),
            (card.Logo!.RedReplacement[0], card.Logo.GreenReplacement[1],
                card.Logo.BlueReplacement[2], card.Logo.WhiteReplacement[2]));
    }

    [Fact]
    public void ADamagedSaveIsNotReplacedByTheFranchiseThatWasOpenBefore() {
        using var game = Scenes.Headless(saves: folder);
        var manager = SavedGameManager.self;
        manager.franchiseData.SaveTeamData(Team(game, 0), 0);
        PersistentData.saveSlot = "0";
        Assert.True(manager.SaveFranchiseData());

        // A new franchise has no file yet.
        PersistentData.saveSlot = "1";
        var founded = manager.franchiseData;
        Assert.True(manager.LoadFranchiseData());
        Assert.Same(founded, manager.franchiseData);

        string path = Path.Combine(folder, "FranchiseData2.dat");
        File.WriteAllText(path, "no franchise");
        PersistentData.saveSlot = "2";
        Assert.False(manager.LoadFranchiseData());
        Assert.Null(manager.franchiseData.SlotCard());
        Assert.False(manager.SaveFranchiseData());
        Assert.False(File.Exists(path));
    }

    [Fact]
    public void IfATeamFileIsCutShortThePreviousSaveOfThatTeamIsLoaded() {
        using var game = Scenes.Headless(saves: folder);
        var manager = SavedGameManager.self;
        string path = Path.Combine(folder, "Team_Data", "TeamData4.dat");
        var team = Team(game, 4);
        // Fills what the invented team lacks. Otherwise loading would do it, and the bytes would differ.
        team.Mend();
        byte[] before = Graph.Write(team);
        Assert.True(manager.SaveTeamData(team));
        team.SetCity("Elsewhere");
        Assert.True(manager.SaveTeamData(team));
        byte[] whole = File.ReadAllBytes(path);
        byte[] previous = File.ReadAllBytes(path + ".previous");
        for (int cut = 0; cut < 200; cut++) {
            File.WriteAllBytes(path, whole[..(int)((long)whole.Length * cut / 200)]);
            File.WriteAllBytes(path + ".previous", previous);
            Assert.Equal(before, Graph.Write(manager.LoadTeamData(4)));
        }
    }

    [Fact]
    public void SortingTeamsByCityIgnoresUpperAndLowerCase() {
        using var game = Scenes.Headless();
        var franchise = new SGD_FranchiseData("") { TeamIndexMasterList = [0, 1, 2] };
        string[] cities = ["DENVER", "Boise", "BUFFALO"];
        for (int i = 0; i < cities.Length; i++) {
            franchise.SaveTeamData(Team(game, i), i);
            franchise.GetTeamData(i).SetCity(cities[i]);
        }
        franchise.CreateAlphabetizedMasterList();
        Assert.Equal([1, 2, 0], franchise.TeamIndexMasterListAZ);
    }

    /// <summary>The same holds for content bundles.</summary>
    [Fact]
    public void ATeamIsLoadedOnlyOnceUntilTheCacheIsCleared() {
        using var game = Scenes.Headless(saves: folder);
        var team = TeamDataCache.GetTeam(7);
        Assert.Same(team, TeamDataCache.GetTeam(7));
        TeamDataCache.ClearCacheForTeam(7);
        Assert.NotSame(team, TeamDataCache.GetTeam(7));

        string name = new DirectoryInfo(game.Content.Folder).GetDirectories()[0].Name;
        var bundles = PersistentData.instance;
        Assert.Same(bundles.LoadBundle(name.ToUpperInvariant()), bundles.LoadBundle(name));
        Assert.True(bundles.HasBundleBeenLoaded(name) && !bundles.HasBundleBeenLoaded(name.ToUpperInvariant()));
        bundles.UnloadAssetBundle(name, unloadAllObjects: true);
        Assert.False(bundles.HasBundleBeenLoaded(name));
        Assert.Null(bundles.LoadBundle("no such bundle"));
    }
}
