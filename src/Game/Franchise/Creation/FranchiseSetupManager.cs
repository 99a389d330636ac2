namespace OrvoFootball;

/// <summary>The second step of a new franchise: what kind of league it plays in.</summary>
public sealed partial class FranchiseSetupManager : MenuWindow {
    static readonly (Hint, string)[] legend =
        [BottomBarManager.ChooseRow, (Hint.Choose, "Change"), BottomBarManager.Select];

    /// <summary>
    /// The chosen options. They are kept until a match begins, so that going back a step does not lose them.
    /// </summary>
    public bool usesTierSystem, randomRosters, unlimitedFunds, randomTierPlacement;

    /// <summary>The teams that the preview shows. The league is created with them, even if they were drawn.</summary>
    List<int[]> teamsInConferences = [];

    static TitleScreenManager Title => TitleScreenManager.instance;

    public override int Legend =>
        World.Current.Focus == create_Btn ? BottomBarManager.AnswerLegend : BottomBarManager.NumberOf(legend);
    public override Element? FirstFocus => leagueConfiguration_Btn;

    public override void ShowWindow() {
        team_Txt.Text = TeamDataCache.GetTeam(Title.franchiseTeamSelect.TeamIndex).GetCity();
        SetOptionDisplayValues();
        base.ShowWindow();
    }

    public void ToggleLeagueConfiguration() => Toggle(ref usesTierSystem);
    public void ToggleRandomTeamRosters() => Toggle(ref randomRosters);
    public void ToggleUnlimitedFunds() => Toggle(ref unlimitedFunds);
    public void ToggleRandomTierPlacement() => Toggle(ref randomTierPlacement);

    void Toggle(ref bool option) {
        Sounds.PlayButtonToggle();
        option = !option;
        SetOptionDisplayValues();
    }

    public void SetOptionDisplayValues() {
        static string Text(bool isOn) => isOn ? "ON" : "OFF";
        leagueConfiguration_Txt.Text = usesTierSystem ? "TIER SYSTEM" : "AMERICAN";
        randomRosters_Txt.Text = Text(randomRosters);
        unlimitedFunds_Txt.Text = Text(unlimitedFunds);
        randomTierPlacement_Txt.Text = Text(randomTierPlacement);
        ShowLeague();
    }

    /// <summary>
    /// Previews the league's teams. If they will be placed at random, the preview shows no tiers or conferences.
    /// </summary>
    void ShowLeague() {
        var league = new SGD_FranchiseData("");
        league.SetupLeague(Title.franchiseTeamSelect.TeamIndex, usesTierSystem, unlimitedFunds);
        league.AssignTeamsToConferences(randomTierPlacement);
        teamsInConferences = league.TeamsInConferences;
        int[][] groups = [.. teamsInConferences.Skip(1)];
        if (randomTierPlacement) groups = [[.. groups.SelectMany(teams => teams).Order()]];
        ShowLeague(groups, i => randomTierPlacement ? "Drawn at random" : league.GetConferenceName(i + 1));
    }

    public void CreateFranchise() {
        Sounds.PlayButtonClick();
        PopupLoadingScreen.self.ShowWhile("CREATING FRANCHISE", () => {
            FranchiseManager.self.CreateFranchise(Title.franchiseTeamSelect.TeamIndex, usesTierSystem, unlimitedFunds,
                randomTierPlacement);
            FranchiseManager.self.franchiseData.TeamsInConferences = teamsInConferences;
            HideWindow();
            Title.franchiseTeamAssignment.ShowWindow();
        }, back: ShowWindow);
    }

    public override void ReturnToPreviousMenu() {
        Sounds.PlayButtonBack();
        HideWindow();
        Title.franchiseTeamSelect.ShowWindow();
    }
}
