namespace OrvoFootball;

/// <summary>The first step of a new franchise: choosing a team.</summary>
public sealed partial class FranchiseTeamSelectManager : MenuWindow {
    const int StarsShown = 3;
    static readonly (Hint, string)[] legend =
        [(Hint.ChooseUpDown, "Team"), (BottomBarManager.Third, "Random"), BottomBarManager.Select];

    readonly StarPlayerSlot[] starPlayers = new StarPlayerSlot[StarsShown];
    readonly TeamSummary summary = new();
    readonly StickSteps stickSteps = new();

    static TitleScreenManager Title => TitleScreenManager.instance;

    /// <summary>Index of the team that is shown. The next steps create the franchise with it.</summary>
    public int TeamIndex { get; private set; }

    /// <summary>Up and down change the team, while the focus stays on the only button.</summary>
    protected override bool SteersItself => true;
    public override int Legend => BottomBarManager.NumberOf(legend);
    public override Element? FirstFocus => select_Btn;

    public override void ShowWindow() {
        TeamDataCache.ClearTeamDataCache();
        ShowTeam(TeamAssetManager.SelectableTeams()[0]);
        base.ShowWindow();
        select_Btn.IgnorePresses();
    }

    void ShowTeam(int teamIndex) {
        TeamIndex = teamIndex;
        var team = TeamDataCache.GetTeam(teamIndex);
        teamLogo_Img.Picture = ghost_Img.Picture = team.GetLargeLogo();
        gradientBackground_Img.Filled(TeamColor.BehindWhiteText(team));
        summary.Show(team);
        // The same contracts as at the start of the franchise: it pays what is shown here, unless rosters are random.
        team.SetYearsProFromAge();
        team.SetInitialContracts();
        int[] shown = [.. Enumerable.Repeat(-1, StarsShown)];
        for (int i = 0; i < StarsShown; i++) {
            shown[i] = team.MainRoster.FindBestPlayer(shown);
            if (team.GetPlayer(shown[i]) is { } star) starPlayers[i].ShowPlayer(star, team);
        }
        totalSalaries.Value = ContractCalculator.GetCurrencyDisplay_Short(team.GetTotalPlayerSalariesForTeam());
        averageAgeOfStarters.Value = $"{team.GetAverageAgeOfStarters():F2}";
    }

    public void SelectPreviousTeam() => StepTeam(-1);
    public void SelectNextTeam() => StepTeam(1);

    void StepTeam(int by) {
        var teams = TeamAssetManager.SelectableTeams().ToList();
        Choose(teams[(teams.IndexOf(TeamIndex) + by + teams.Count) % teams.Count]);
    }

    public void SelectRandomTeam() {
        var teams = TeamAssetManager.SelectableTeams();
        Choose(teams[World.Current.Dice.Int(0, teams.Count)]);
    }

    void Choose(int teamIndex) {
        Sounds.PlayButtonToggle();
        ShowTeam(teamIndex);
    }

    public void SelectTeam() {
        Sounds.PlayButtonClick();
        HideWindow();
        Title.franchiseSetup.ShowWindow();
    }

    protected override void Frame() {
        if (!IsInUse || !ControllerManagerTitle.self.usingController) return;
        if (UserManager.instance.Action3WasPressed((int)Player.One)) SelectRandomTeam();
        int up = stickSteps.ReadStep((int)Player.One).Y;
        if (up != 0) StepTeam(-up);
    }

    public override void ReturnToPreviousMenu() {
        Sounds.PlayButtonBack();
        HideWindow();
        Title.franchiseFileSelect.ShowWindow();
    }
}
