using Utility.Logging;

namespace OrvoFootball;

/// <summary>
/// Reads and writes the teams of the mods folder. Here, a team's index is that of its folder among the complete ones.
/// </summary>
public static class TeamModManager {
    sealed class Statics { public string teamPath = ""; public Logger? log; }

    /// <summary>The log for what is wrong with a mod team. Null until the mods have started.</summary>
    public static Logger? TeamModsLogger => Shared<Statics>.Value.log;

    public static void Path(string p) => Shared<Statics>.Value.teamPath = p;
    public static string GetTeamPath() => Shared<Statics>.Value.teamPath;
    public static void Init() {
        string folder = ModManager.appPath + ModManager.modPath + "/Logs/";
        Shared<Statics>.Value.log = new Logger(folder, "LoadTeam", "txt", addTimeStamp: true);
    }

    static string FolderOf(int teamIndex) => GetTeamPath() + ModManager.self.GetTeamFolderAt(teamIndex);

    static readonly IReadOnlyDictionary<TeamGraphicType, (string File, int SpriteSide)> Graphics =
        new Dictionary<TeamGraphicType, (string, int)> {
            [TeamGraphicType.ENDZONE] = ("endzone.png", 0),
            [TeamGraphicType.SMALL_LOGO] = ("small_logo.png", 128),
            [TeamGraphicType.LARGE_LOGO] = ("large_logo.png", 1024),
            [TeamGraphicType.TINY_LOGO] = ("tiny_logo.png", 64),
            [TeamGraphicType.MEDIUM_LOGO] = ("medium_logo.png", 256),
        };

    public static Picture? LoadTeamGraphic(int teamIndex, TeamGraphicType type) {
        string? file = ModManager.FindFile(FolderOf(teamIndex), Graphics[type].File);
        return file is null ? null : ModManager.CreateTexture(file);
    }

    /// <summary>A team's logo: the lower left square of its picture, or null if the picture is smaller.</summary>
    public static Picture? LoadLogoSprite(int teamIndex, TeamGraphicType type) {
        int side = Graphics[type].SpriteSide;
        if (LoadTeamGraphic(teamIndex, type) is not { } picture) return null;
        if (side == 0 || picture.Width < side || picture.Height < side) return null;
        return new Picture(side, side, () => [.. Enumerable.Range(0, side).SelectMany(RowOfLogo)]);

        IEnumerable<Pixel> RowOfLogo(int row) => picture.Pixels.Skip(row * picture.Width).Take(side);
    }

    /// <summary>
    /// A text file from the team's folder. If it cannot be read, the text is empty, and the mod log says why.
    /// </summary>
    public static string LoadTextFile(int teamIndex, string filename) {
        string folder = FolderOf(teamIndex);
        try {
            return File.ReadAllText(
                ModManager.FindFile(folder, filename) ?? throw new FileNotFoundException("it is missing"));
        } catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) {
            TeamModsLogger?.Log(LogType.ERROR, $"Cannot read {folder}/{filename}: {failure.Message}");
            return "";
        }
    }

    public static TeamFile LoadTeamFile(int teamIndex) =>
        TeamResourcesManager.ReadTeamFile(LoadTextFile(teamIndex, "TEAM.TXT"));

    public static TeamPlayCalling LoadTeamPlayCalling(int teamIndex) {
        var playCalling = TeamResourcesManager.ReadPlayCalling(LoadTextFile(teamIndex, "PLAYCALLING.TXT"));
        playCalling.ValidateDefaultValues();
        return playCalling;
    }

    public static RosterData LoadTeamRoster(int teamIndex) =>
        TeamAssetManager.ParseTeamRoster(LoadTable(teamIndex, "ROSTER.CSV"), isMods: true, RosterType.MainTeamRoster);
    public static CoachData?[] LoadCoachingStaff(int teamIndex) =>
        TeamAssetManager.ParseCoachingStaffCSVFile(LoadTable(teamIndex, "COACHINGSTAFF.CSV"), isMods: true);

    static string LoadTable(int teamIndex, string filename) {
        TeamModsLogger?.Log(LogType.INFO, $"Loading file - {FolderOf(teamIndex)} / {filename}");
        return LoadTextFile(teamIndex, filename);
    }

    /// <summary>Writes what the team editors change. All other keys of the file stay as they are.</summary>
    public static void SaveTeamData_WriteToFile(TeamData teamData) {
        int teamIndex = teamData.TeamIndex - TeamAssetManager.GetNumberOfBaseTeams();
        (string Key, string Value)[] pairs = [
            ("TeamCity", teamData.GetCity()),
            ("TeamName", teamData.GetName()),
            ("TeamAbbrev", teamData.GetAbbreviation()),
            ("PrimaryColor", AssetManager.ConvertColorToRGB(teamData.GetPrimaryColor())),
            ("SecondaryColor", AssetManager.ConvertColorToRGB(teamData.GetSecondaryColor())),
            ("AlternateColor", AssetManager.ConvertColorToRGB(teamData.GetAlternateColor())),
            ("OffPlaybook", teamData.GetOffensivePlaybook()),
            ("DefPlaybook", teamData.GetDefensivePlaybook()),
        ];
        var kept = AssetManager.ReadPairs(LoadTextFile(teamIndex, "TEAM.TXT").Split('\n'))
            .Where(old => !pairs.Any(pair => pair.Key == old.Key));
        Write(teamIndex, "TEAM.TXT", pairs.Concat(kept).Select(pair => $"{pair.Key}={pair.Value}"));
    }

    public static void SavePlaycalling_WriteToFile(TeamData teamData) =>
        Write(teamData.TeamIndex - TeamAssetManager.GetNumberOfBaseTeams(), "PLAYCALLING.TXT",
            teamData.PlayCalling.ToLines());

    /// <summary>
    /// Writes one of the team's files, over the old one even if its name differs in case. Does nothing if the team's
    /// folder is gone.
    /// </summary>
    static void Write(int teamIndex, string filename, IEnumerable<string> lines) {
        string folder = FolderOf(teamIndex);
        if (ModManager.self.GetTeamFolderAt(teamIndex) == "") {
            World.Current.Log.Warning($"There is no mod team {teamIndex} to write {filename} to.");
            return;
        }
        File.WriteAllText(ModManager.FindFile(folder, filename) ?? $"{folder}/{filename}",
            string.Join(Environment.NewLine, lines));
    }
}
