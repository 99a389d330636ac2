namespace OrvoFootball;

/// <summary>A window that shows one team after the other: both of a match, or all of a franchise by their names.</summary>
public abstract class TeamWindow : SharedMenuWindow {
    public TeamData teamData = null!;
    /// <summary>The place of the team in a franchise, among all its teams by name.</summary>
    public int teamIndexInList;

    public abstract void SelectTeam(TeamData team);

    /// <summary>Opens on the user's own team. A match stands still meanwhile.</summary>
    public override void ShowWindow() {
        if (inTitleScreen) {
            var franchise = FranchiseManager.self;
            teamIndexInList = Array.IndexOf(franchise.franchiseData.TeamIndexMasterListAZ, franchise.userTeamData.TeamIndex);
            SelectTeam(franchise.userTeamData);
            franchise.franchiseTabsManager.HideWindow();
        } else {
            GUIManager.instance.ShowParentPauseWindow();
            SelectTeam(Sides.Of(GUIManager.instance.menuPlayer).Team);
        }
        base.ShowWindow();
    }

    /// <summary>From one team of a match to the other.</summary>
    public void SwitchTeams() => SelectTeam(teamData == PersistentData.GetUserTeam() ? PersistentData.GetCompTeam() : PersistentData.GetUserTeam());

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
