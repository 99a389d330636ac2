namespace OrvoFootball;

/// <summary>A window that shows one team at a time: both of a match, or all of a franchise, sorted by name.</summary>
public abstract class TeamWindow : SharedMenuWindow {
    public TeamData teamData = null!;
    /// <summary>The team's index among all teams of the franchise, sorted by name.</summary>
    public int teamIndexInList;

    public abstract void SelectTeam(TeamData team);

    /// <summary>Opens on the user's own team, and pauses a match.</summary>
    public override void ShowWindow() {
        if (inTitleScreen) {
            var franchise = FranchiseManager.self;
            int[] teamsByName = franchise.franchiseData.TeamIndexMasterListAZ;
            teamIndexInList = Array.IndexOf(teamsByName, franchise.userTeamData.TeamIndex);
            SelectTeam(franchise.userTeamData);
            franchise.franchiseTabsManager.HideWindow();
        } else {
            GUIManager.instance.ShowParentPauseWindow();
            SelectTeam(Sides.Of(GUIManager.instance.menuPlayer).Team);
        }
        base.ShowWindow();
    }

    /// <summary>Switches to the other team of the match.</summary>
    public void SwitchTeams() {
        bool isUsers = teamData == PersistentData.GetUserTeam();
        SelectTeam(isUsers ? PersistentData.GetCompTeam() : PersistentData.GetUserTeam());
    }

    public void SelectPreviousTeam() => StepTeam(-1);
    public void SelectNextTeam() => StepTeam(1);

    protected void StepTeam(int by) {
        Sounds.PlayTabSwipe();
        if (!inTitleScreen) {
            SwitchTeams();
            return;
        }
        var league = FranchiseManager.self.franchiseData;
        teamIndexInList = (teamIndexInList + by + league.NumberOfTeamsInFranchise) % league.NumberOfTeamsInFranchise;
        SelectTeam(league.GetTeamData(league.TeamIndexMasterListAZ[teamIndexInList]));
    }
}
