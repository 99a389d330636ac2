namespace OrvoFootball;

/// <summary>Reads the built-in teams, and generates rosters, draft classes, free agents and coaches.</summary>
public static class TeamResourcesManager {
    static Bundle? BundleOf(int teamIndex) => PersistentData.instance.LoadBundle($"teams/team_{teamIndex}");

    public static Picture? LoadGraphic(int teamIndex, string filename) => BundleOf(teamIndex)?.Load<Picture>(filename);

    public static Picture? LoadTeamGraphic(int teamIndex, TeamGraphicType type) => type switch {
        TeamGraphicType.ENDZONE => LoadGraphic(teamIndex, "endzone"),
        TeamGraphicType.SMALL_LOGO => LoadGraphic(teamIndex, "small_logo"),
        TeamGraphicType.LARGE_LOGO => LoadGraphic(teamIndex, "large_logo"),
        _ => null,
    };

    public static Picture? LoadLogoSprite(int teamIndex, TeamGraphicType type) => type switch {
        TeamGraphicType.SMALL_LOGO => LoadGraphic(teamIndex, "small_logo"),
        TeamGraphicType.LARGE_LOGO => LoadGraphic(teamIndex, "large_logo_no_word_art"),
        TeamGraphicType.TINY_LOGO => LoadGraphic(teamIndex, "tiny_logo"),
        TeamGraphicType.MEDIUM_LOGO => LoadGraphic(teamIndex, "medium_logo"),
        _ => null,
    };

    /// <summary>A text from the team's bundle. Empty if it is missing, which the log says.</summary>
    public static string LoadTeamTextFile(int teamIndex, string textFileName) =>
        BundleOf(teamIndex)?.Load<string>(textFileName) ?? "";

    public static TeamFile LoadTeamFile(int teamIndex) => ReadTeamFile(LoadTeamTextFile(teamIndex, "TEAM"));
    public static TeamPlayCalling LoadTeamPlayCalling(int teamIndex) =>
        ReadPlayCalling(LoadTeamTextFile(teamIndex, "PLAYCALLING"));
    public static RosterData LoadTeamRoster(int teamIndex) {
        string table = LoadTeamTextFile(teamIndex, "ROSTER.CSV");
        return TeamAssetManager.ParseTeamRoster(table, isMods: false, RosterType.MainTeamRoster);
    }
    public static CoachData?[] LoadCoachingStaff(int teamIndex) {
        string table = LoadTeamTextFile(teamIndex, "COACHINGSTAFF.CSV");
        return TeamAssetManager.ParseCoachingStaffCSVFile(table, isMods: false);
    }

    public static TeamFile ReadTeamFile(string text) {
        var file = new TeamFile();
        foreach (var (key, value) in AssetManager.ReadPairs(text.Split('\n'))) file.AddNameValuePair(key, value);
        return file;
    }

    /// <summary>
    /// How the computer calls plays for a team. A value that is no whole number is skipped and logged.
    /// </summary>
    public static TeamPlayCalling ReadPlayCalling(string text) {
        var playCalling = new TeamPlayCalling();
        foreach (var (key, value) in AssetManager.ReadPairs(text.Split('\n'))) {
            if (AssetManager.TryParseInt(value, out int percentage)) playCalling.AddNameValuePair(key, percentage);
            else World.Current.Log.Warning($"The play-calling value of {key} is no number: {value}");
        }
        return playCalling;
    }

    public static string[] LoadPlayerFirstNamesBank() => LoadNames("playerFirstNames");
    public static string[] LoadPlayerLastNameBank() => LoadNames("playerLastNames");
    static string[] LoadNames(string bank) =>
        AssetManager.SplitAndTrimTextFile(PersistentData.instance.LoadBundle("players")?.Load<string>(bank) ?? "");

    public static RosterData GenerateDraftClass() =>
        GenerateRoster(TeamAssetManager.DRAFT_POSITION_DISTRIBUTION, RosterType.Draft);
    public static RosterData GenerateFreeAgentClass() =>
        GenerateRoster(TeamAssetManager.FREE_AGENT_POSITION_DISTRIBUTION, RosterType.FreeAgency);
    public static RosterData GenerateTeamRoster() =>
        GenerateRoster(TeamAssetManager.TEAM_POSITION_DISTRIBUTION, RosterType.MainTeamRoster);

    static RosterData GenerateRoster(IReadOnlyList<(Position Position, int Count)> distribution, RosterType type) {
        var players = new List<PlayerData>();
        foreach (var (position, count) in distribution) {
            for (int i = 0; i < count; i++) {
                var player = PlayerCreator.CreatePlayer(position, type);
                player.IndexOnTeam = players.Count;
                players.Add(player);
            }
        }
        return new RosterData([.. players], type);
    }

    public static CoachData[] GenerateCoachClass(IReadOnlyList<(CoachPositions Position, int Count)> distribution) =>
        [.. distribution.SelectMany(entry =>
            Enumerable.Range(0, entry.Count).Select(_ => CoachCreator.CreateCoach(entry.Position)))];
}
