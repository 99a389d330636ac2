namespace OrvoFootball;

/// <summary>The sides of a team that have an editor.</summary>
public enum TeamSide { Details, Colors, Logo, Uniforms, Roster, Field, PlayCalling, Playbook }

// What becomes of changes: the one rule that all editors follow.
public sealed partial class TeamSuiteManager {
    sealed class Statics {
        public TeamData? selectedTeamData;
        public int lastTeam = -1;
        public bool isTeamOfFranchise, loadFranchiseModeTeams, wereChangesMadeToSelectedTeam;
    }
    static Statics State => Shared<Statics>.Value;

    /// <summary>Whether the suite works on the teams of the franchise that is open. Whoever opens it says so.</summary>
    public static bool loadFranchiseModeTeams { get => State.loadFranchiseModeTeams; set => State.loadFranchiseModeTeams = value; }
    /// <summary>Whether the chosen team has changes that are in no file yet.</summary>
    public static bool wereChangesMadeToSelectedTeam {
        get => State.wereChangesMadeToSelectedTeam;
        set => State.wereChangesMadeToSelectedTeam = value;
    }
    /// <summary>The team that all editors change, in place; none while no team is chosen. What could not be written outlives a match.</summary>
    public TeamData? selectedTeamData { get => State.selectedTeamData; private set => State.selectedTeamData = value; }

    /// <summary>A team that a player made is none, whatever its number.</summary>
    public static bool IsModTeam(TeamData? team) =>
        team is { IsUserCreatedTeam: false } && TeamAssetManager.GetTeamAssetType(team.TeamIndex) == TeamAssetType.MODS;

    /// <summary>
    /// Keeps a change. The teams of a franchise are kept with it, a mod team in its text files, any other team in its own file: when the
    /// player leaves the editor.
    /// </summary>
    public void SaveTeamData(TeamData team, TeamSide side) {
        bool isModTeam = IsModTeam(team);
        if (loadFranchiseModeTeams) {
            if (side == TeamSide.Uniforms && isModTeam) return;
            Franchise.franchiseData.SaveTeamData(team, team.TeamIndex);
            if (side == TeamSide.Details) Franchise.franchiseData.CreateAlphabetizedMasterList();
            Franchise.SetFranchiseNeedsToSave();
        } else if (isModTeam) {
            if (side == TeamSide.PlayCalling) TeamModManager.SavePlaycalling_WriteToFile(team);
            else if (side is TeamSide.Details or TeamSide.Colors or TeamSide.Playbook) TeamModManager.SaveTeamData_WriteToFile(team);
            return;
        }
        wereChangesMadeToSelectedTeam = true;
    }

    /// <summary>
    /// Writes what was changed; false when that fails: the player is told, and the changes stay for the next try. A team of a franchise is never written
    /// to the file of the free team with its number.
    /// </summary>
    internal bool WriteChanges() {
        if (wereChangesMadeToSelectedTeam && !State.isTeamOfFranchise && selectedTeamData is { } team && !Saves.SaveTeamData(team)) return false;
        wereChangesMadeToSelectedTeam = false;
        return true;
    }

    /// <summary>The game may be ended with an editor open.</summary>
    protected override void Destroyed() => WriteChanges();

    // ---- deleting

    public void Select_DeleteTeam() {
        Sounds.PlayButtonClick();
        confirmDeleteTeam_CG.Open();
    }

    public void HideConfirmDeleteTeamWindow() {
        Sounds.PlayButtonBack();
        confirmDeleteTeam_CG.Close();
    }

    /// <summary>Deletes the file of a free team, and forgets the team: the next change to it would write the file again.</summary>
    public void ConfirmDeleteTeam() {
        HideConfirmDeleteTeamWindow();
        if (selectedTeamData is not { } team || State.isTeamOfFranchise) return;
        Saves.DeleteTeamData(team.TeamIndex);
        (selectedTeamData, wereChangesMadeToSelectedTeam) = (null, false);
        ShowSelectTeamToEditWindow();
    }
}
