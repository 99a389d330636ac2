namespace OrvoFootball;

/// <summary>The hub's page for what is changed in the league itself.</summary>
public sealed partial class SettingsTabManager : HubPage {
    public override Element? FirstFocus => editTeams_Btn.IsInteractable ? editTeams_Btn : null;

    public override void SetAllCards() {
        int[] teams = League.TeamIndexMasterListAZ;
        for (int i = 0; i < marks.Length; i++) marks[i].Picture = i < teams.Length ? Franchise.GetTeamData(teams[i]).GetMediumLogo() : null;
        editTeams_Btn.IsInteractable = TitleScreenManager.instance is { teamSuiteManager: not null };
    }

    /// <summary>The editors show the franchise's own teams.</summary>
    public void Select_EditTeams() {
        if (TitleScreenManager.instance.teamSuiteManager is not { } suite) return;
        Franchise.franchiseTabsManager.HideWindow();
        suite.ShowWindow();
    }
}
