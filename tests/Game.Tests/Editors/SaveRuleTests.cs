namespace OrvoFootball.Tests;

/// <summary>Changes to a team are kept however the user leaves the editor, and only in the team that he edited.</summary>
public sealed class SaveRuleTests : ReopenedGame {
    public enum Ending { Left, WindowClosed, DiskFull }

    const int ChangedTeam = 13;

    static TeamSuiteManager Suite => Suites.Suite;
    static FranchiseManager Franchise => FranchiseManager.self;
    string FreeTeam => Path.Combine(saves, "Team_Data", $"TeamData{ChangedTeam}.dat");
    string Career => Path.Combine(saves, "FranchiseData0.dat");

    /// <summary>Changes one side of the chosen team, and leaves its editor open.</summary>
    void Change(TeamSide side) {
        var team = Suite.selectedTeamData!;
        Open(side);
        game.RunFor(0.5);
        switch (side) {
            case TeamSide.Details:
                game.Do(Suite.teamDetailsEditor.name_Btn);
                game.Enter("comets");
                break;
            case TeamSide.Colors:
                game.Do(Suite.teamColorsEditor.primaryColor_Btn);
                game.Do(OnScreenColorSelector.instance.gray_Btn);
                break;
            case TeamSide.Roster:
                game.Do(Suite.playerEditor.editRatings_Btn);
                game.Tap(0, Keys.Left, 2);
                break;
            case TeamSide.PlayCalling:
                game.Tap(0, Keys.Left, 2);
                game.Tap(0, Keys.Down);
                game.Tap(0, Keys.Right, 2);
                break;
            case TeamSide.Playbook:
                team.SetOffensivePlaybook("PISTOL");
                game.Tap(0, Keys.Right);
                break;
            case TeamSide.Logo:
                game.Do(Suite.logoEditor.customLogoItems[2].GetButton());
                game.Do(Suite.logoEditor.accept_Btn);
                break;
            case TeamSide.Uniforms:
                game.Do(Suite.uniformEditor.editUniform_Btn);
                game.Do(Suite.uniformEditor.saveUniform_Btn);
                game.Enter("night");
                break;
            case TeamSide.Field:
                game.Do(Suite.fieldEditor.endzone_Row);
                break;
        }
    }

    static void Open(TeamSide side) {
        Action open = side switch {
            TeamSide.Details => Suite.Select_EditDetails,
            TeamSide.Colors => Suite.Select_EditColors,
            TeamSide.Logo => Suite.Select_EditLogo,
            TeamSide.Uniforms => Suite.Select_EditUniforms,
            TeamSide.Roster => Suite.Select_EditRoster,
            TeamSide.Field => Suite.Select_EditField,
            TeamSide.PlayCalling => Suite.Select_EditPlaySelection,
            _ => Suite.Select_EditPlaybook,
        };
        open();
    }

    /// <summary>Everything that the editors can change on that side of the team.</summary>
    static string Read(TeamData team, TeamSide side) => side switch {
        TeamSide.Details => team.GetFullDisplayName(),
        TeamSide.Colors => $"{team.GetPrimaryColor()}",
        TeamSide.Logo => team.CustomLogo?.SourceLogoName ?? "",
        TeamSide.Uniforms => string.Join(", ", team.CustomUniforms.Select(uniform => uniform.UniformSetName)),
        TeamSide.Roster => string.Join(", ", team.MainRoster.GetPlayers().Select(player => player!.Speed)),
        TeamSide.Field => team.GetCustomEndzoneName(),
        TeamSide.PlayCalling => $"{team.PlayCalling.LoadValue("1stAndClose_Run")}",
        _ => team.GetOffensivePlaybook(),
    };

    /// <summary>Goes back until the team suite is closed.</summary>
    void Leave() {
        while (!TitleScreenManager.instance.mainMenu.IsOpen && !Franchise.franchiseTabsManager.IsOpen) game.Back();
    }

    public static TheoryData<TeamSide, Ending> Cases =>
        [.. from side in Enum.GetValues<TeamSide>() from ending in Enum.GetValues<Ending>() select (side, ending)];

    [Theory, MemberData(nameof(Cases))]
    public void AFreeTeamIsWrittenToItsOwnFile(TeamSide side, Ending ending) {
        game.OpenSuite();
        game.ChooseTeam(ChangedTeam);
        string before = Read(Suite.selectedTeamData!, side);
        if (ending == Ending.DiskFull) Directory.CreateDirectory(FreeTeam + ".new");
        Change(side);
        string after = Read(Suite.selectedTeamData!, side);
        Assert.NotEqual(before, after);
        if (ending != Ending.WindowClosed) Leave();
        if (ending == Ending.DiskFull) {
            game.RunFor(1);
            Assert.Contains("could not be saved", WarningWindowManager.instance.message_Txt.Text);
            game.Tap(0, Keys.Return);
            Assert.False(File.Exists(FreeTeam));
            Directory.Delete(FreeTeam + ".new");
            game.OpenSuite();
        }
        Restart();
        Assert.Equal(after, Read(SavedGameManager.self.LoadTeamData(ChangedTeam), side));
    }

    [Theory, MemberData(nameof(Cases))]
    public void ATeamOfACareerStaysInIt(TeamSide side, Ending ending) {
        // An exhibition team with the same number must stay as it is.
        Assert.True(SavedGameManager.self.SaveTeamData(new TeamData(ChangedTeam)));
        byte[] free = File.ReadAllBytes(FreeTeam);
        game.OpenSuiteOfCareer();
        game.ChooseTeam(ChangedTeam);
        string before = Read(Suite.selectedTeamData!, side);
        if (ending == Ending.DiskFull) Directory.CreateDirectory(Career + ".new");
        Change(side);
        string after = Read(Suite.selectedTeamData!, side);
        Assert.NotEqual(before, after);
        if (ending != Ending.WindowClosed) {
            while (!Suite.IsDashboardVisible()) game.Back();
            // The franchise is saved as soon as the editor closes, so that a power failure loses nothing.
            Assert.Equal(ending == Ending.DiskFull ? before : after, Read(SaveFile.Read<SGD_FranchiseData>(Career)!.GetTeamData(ChangedTeam), side));
            Leave();
        }
        if (ending == Ending.DiskFull) {
            game.RunFor(1);
            Assert.Contains("could not be saved", WarningWindowManager.instance.message_Txt.Text);
            Directory.Delete(Career + ".new");
        }
        Restart();
        Assert.Equal(free, File.ReadAllBytes(FreeTeam));
        Assert.Equal(before, Read(SavedGameManager.self.LoadTeamData(ChangedTeam), side));
        Assert.Equal(after, Read(OfCareer(), side));
    }

    [Theory, InlineData(TeamSide.Details), InlineData(TeamSide.Uniforms), InlineData(TeamSide.Roster)]
    public void ACareerKeepsItsTeamsWhenTheFreeOnesChange(TeamSide side) {
        game.OpenSuiteOfCareer();
        while (!TitleScreenManager.instance.mainMenu.IsOpen) game.Back();
        game.OpenSuite();
        game.ChooseTeam(ChangedTeam);
        string before = Read(Suite.selectedTeamData!, side);
        Change(side);
        Leave();
        Assert.NotEqual(before, Read(SavedGameManager.self.LoadTeamData(ChangedTeam), side));
        Assert.Equal(before, Read(OfCareer(), side));
    }

    static TeamData OfCareer() {
        (PersistentData.gameType, PersistentData.saveSlot) = (GameType.SeasonMode, "0");
        Assert.True(Franchise.LoadSeasonData());
        return Franchise.GetTeamData(ChangedTeam);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void AUniformWithoutANameGetsOneWhenTheGameIsClosed(bool isOfCareer) {
        if (isOfCareer) game.OpenSuiteOfCareer();
        else game.OpenSuite();
        game.ChooseTeam(ChangedTeam);
        Suite.selectedTeamData!.AddUniform(new UniformConfig { UniformSetName = "HOME 2", IsCustomBaseUniform = true });
        Open(TeamSide.Uniforms);
        game.RunFor(0.5);
        game.Do(Suite.uniformEditor.editUniform_Btn);
        game.Do(Suite.uniformEditor.editPants_Btn);
        game.Tap(0, Keys.Left);
        Restart();
        var uniforms = (isOfCareer ? OfCareer() : SavedGameManager.self.LoadTeamData(ChangedTeam)).CustomUniforms;
        Assert.Equal(["HOME 2", "HOME 3"], uniforms.Select(uniform => uniform.UniformSetName));
        Assert.Equal(("HOME", "AWAY"), (uniforms[1].JerseyName, uniforms[1].PantName));
    }
}
