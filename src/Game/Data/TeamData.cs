namespace OrvoFootball;

/// <summary>
/// A team with all that belongs to it: names, players, coaches, line-ups, character, looks and statistics.
/// </summary>
public sealed partial class TeamData {
    // Some are null in teams that never play: the free agents only have MainRoster and CoachingStaff, and the copy of
    // last year's team only its two rosters.
    public DepthChart TeamDepthChart = null!;
    /// <summary>The coaches by <see cref="CoachPositions"/>; null where the team has nobody in a role.</summary>
    public CoachData?[] CoachingStaff = null!;
    public RosterData MainRoster = null!, PracticeSquad = null!;
    public TeamSeasonStats CurrentSeasonStats = null!;
    /// <summary>Stats of the last game, or of the current one; null before the first.</summary>
    public TeamGameStats CurrentGameStats = null!;
    /// <summary>Finished seasons, oldest first.</summary>
    public List<TeamSeasonStats>? AllSeasonStats;
    public TeamFile teamFile = null!;
    public TeamPlayCalling PlayCalling = null!;
    public List<UniformConfig> CustomUniforms = null!;
    /// <summary>Null if the team has its built-in logo.</summary>
    public CustomLogoData? CustomLogo;
    /// <summary>
    /// Custom team colors, each as red, green and blue from 0 to 1. All are null if the team uses those in its file.
    /// </summary>
    float[]? primaryColor, secondaryColor, alternateColor;
    string customEndzone = "", customField = "";
    /// <summary>-1 for a team that has no place among the teams yet.</summary>
    public int TeamIndex = -1;
    public bool IsUserCreatedTeam;

    /// <summary>An empty team, for the caller to fill.</summary>
    public TeamData() { }

    // ---- names

    public string GetCity() => teamFile.GetCity();
    public string GetName() => teamFile.GetName().ToUpperInvariant();
    public string GetAbbreviation() => teamFile.GetAbbreviation();
    public string GetFullDisplayName() => $"{teamFile.GetCity()} {teamFile.GetName()}";
    public string GetLeague() => teamFile.GetLeague();
    public string GetOffensivePlaybook() => teamFile.GetOffensivePlaybook();
    public string GetDefensivePlaybook() => teamFile.GetDefensivePlaybook();
    public void SetCity(string city) => teamFile.SetCity(city);
    public void SetName(string name) => teamFile.SetName(name);
    public void SetAbbreviation(string abbreviation) => teamFile.SetAbbreviation(abbreviation);
    public void SetOffensivePlaybook(string playbook) => teamFile.SetOffensivePlaybook(playbook);

    /// <summary>Sets the playbook, and with it the defensive front.</summary>
    public void SetDefensivePlaybook(string playbook) {
        teamFile.SetDefensivePlaybook(playbook);
        TeamDepthChart.SetFront(playbook);
    }

    // ---- staff

    public CoachData? GetCoach(int slot) => CoachingStaff[slot];
    public void SetCoach(CoachData coach, int slot) => CoachingStaff[slot] = coach;
    public void ReleaseCoach(int slot) => CoachingStaff[slot] = null;
    public int GetNumberOfCoachingPositions() => CoachingStaff.Length;
    public void SetCoachingStaff(CoachData?[] staff) => CoachingStaff = staff;
}
