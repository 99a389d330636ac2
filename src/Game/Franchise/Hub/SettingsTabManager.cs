namespace OrvoFootball;

/// <summary>The hub's page for editing the teams of the league.</summary>
public sealed partial class SettingsTabManager : HubPage {
    public override Element? FirstFocus => editTeams_Btn;

    public override void SetAllCards() {
        int[] teams = League.TeamIndexMasterListAZ;
        for (int i = 0; i < logos.Length; i++)
            logos[i].Picture = i < teams.Length ? Franchise.GetTeamData(teams[i]).GetMediumLogo() : null;
    }

    /// <summary>Opens the team editors with the franchise's own teams.</summary>
    public void Select_EditTeams() {
        TeamSuiteManager.loadFranchiseModeTeams = true;
        Franchise.franchiseTabsManager.HideWindow();
        TitleScreenManager.instance.teamSuiteManager.ShowSelectTeamToEditWindow();
    }
}
