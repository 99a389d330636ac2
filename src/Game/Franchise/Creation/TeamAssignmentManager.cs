namespace OrvoFootball;

/// <summary>
/// The last step of a new franchise: the teams of each conference or tier. Any team can be replaced by another.
/// </summary>
public sealed partial class TeamAssignmentManager : MenuWindow {
    static readonly (Hint, string)[] conferenceLegend = LegendOf("Conference"), tierLegend = LegendOf("Tier");
    static (Hint, string)[] LegendOf(string page) => [
        (BottomBarManager.Pages, page),
        BottomBarManager.Choose,
        (BottomBarManager.Third, "Start"),
        (Hint.Act, "Replace"),
    ];

    public int conferenceIndex = 1, replacingTeamIndex;
    IReadOnlyList<int> selectableTeams = [];

    static TitleScreenManager Title => TitleScreenManager.instance;
    static FranchiseManager Franchise => FranchiseManager.self;
    static SGD_FranchiseData League => Franchise.franchiseData;

    public override int Legend => BottomBarManager.NumberOf(League.UsesTierSystem ? tierLegend : conferenceLegend);
    public override bool HasGradientCover => teamSelectionWindow_CG.IsOpen;
    public override Element? FirstFocus => teamAssignmentItems[0].main_GO;

    public override void ShowWindow() {
        SetConferenceIndex(1);
        base.ShowWindow();
    }

    public void SetNextConference() => StepConference(1);
    public void SetPreviousConference() => StepConference(-1);

    void StepConference(int by) {
        if (conferenceIndex + by < 1 || conferenceIndex + by > League.NumberOfConferences) return;
        Sounds.PlayTabSwipe();
        SetConferenceIndex(conferenceIndex + by);
        World.Current.Focus = FirstFocus;
    }

    void SetConferenceIndex(int conference) {
        conferenceIndex = conference;
        conferenceSwitch.Text = League.GetConferenceName(conference);
        conferenceSwitch.ShowEnds(isFirst: conference == 1, isLast: conference == League.NumberOfConferences);
        ShowTeams(League.GetTeamsInConference(conference));
        // The conference or tier of the user's own team. The window may be showing another one.
        int users = League.TeamsInConferences.FindIndex(teams => teams.Contains(League.UserTeamIndex));
        string city = TeamDataCache.GetTeam(League.UserTeamIndex).GetCity();
        usersPlace_Txt.Text = users < 0 ? $"{city} is not in the league" : $"{city}: {League.GetConferenceName(users)}";
    }

    // ---- replacing a team

    public void OpenPopupWindow(int replacingTeam) {
        Sounds.PlayButtonClick();
        replacingTeamIndex = replacingTeam;
        selectableTeams = TeamAssetManager.SelectableTeams();
        totalTeams_Txt.Text = $"{selectableTeams.Count} TEAMS";
        replaces_Txt.Text = $"Replaces {TeamDataCache.GetTeam(replacingTeam).GetCity()}";
        teamSelectionItems.Show(selectableTeams);
        teamSelectionWindow_CG.Open();
        // The focus starts on the team to be replaced, so that one press too many changes nothing.
        int line = selectableTeams.ToList().IndexOf(replacingTeam);
        World.Current.Focus = teamSelectionItems.Reveal(Math.Max(0, line));
        // With the mouse, some other team lies under the pointer.
        teamSelectionWindow_CG.IgnorePresses();
    }

    public void CloseTeamSelectionPopupWindow() {
        Sounds.PlayButtonBack();
        teamSelectionWindow_CG.Close();
    }

    /// <summary>Replaces a team. If the new one is already in the league, the two swap places.</summary>
    public void SelectReplacementTeam(int newTeam) {
        Sounds.PlayButtonClick();
        int[]? ConferenceOf(int team) =>
            League.TeamsInConferences.Skip(1).FirstOrDefault(teams => teams.Contains(team));
        var from = ConferenceOf(newTeam);
        var to = ConferenceOf(replacingTeamIndex)!;
        int place = Array.IndexOf(to, replacingTeamIndex);
        if (from is not null) from[Array.IndexOf(from, newTeam)] = replacingTeamIndex;
        to[place] = newTeam;
        teamSelectionWindow_CG.Close();
        SetConferenceIndex(conferenceIndex);
    }

    protected override void Frame() {
        if (!IsInUse) return;
        conferenceSwitch.ReadButtons();
        if (UserManager.instance.Action3WasPressed((int)Player.One)) StartFranchise();
    }

    /// <summary>
    /// Returns to the options, which forgets the replaced teams. One press too many to close the list of teams doesn't.
    /// </summary>
    public override void ReturnToPreviousMenu() {
        if (!UserManager.instance.IsMeant((int)Player.One, World.Current.Focus ?? Root)) return;
        Sounds.PlayButtonBack();
        HideWindow();
        Title.franchiseSetup.ShowWindow();
    }

    public void StartFranchise() {
        Sounds.PlayButtonClick();
        if (League.TeamsInConferences.Exists(teams => teams.Contains(League.UserTeamIndex))) {
            PopupLoadingScreen.self.ShowWhile("STARTING FRANCHISE", () => {
                Franchise.StartFranchise(Title.franchiseSetup.randomRosters);
                HideWindow();
                Franchise.ShowFranchise();
            }, back: ShowWindow);
            return;
        }
        var team = TeamDataCache.GetTeam(League.UserTeamIndex);
        WarningWindowManager.instance.ShowWindow(
            $"THE TEAM YOU SELECTED ({team.GetCity()} {team.GetName()}) MUST BE INCLUDED IN THE LEAGUE.");
    }
}
