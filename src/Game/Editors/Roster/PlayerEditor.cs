namespace OrvoFootball;

/// <summary>Lets the user edit the team's players, or replace all of them at random.</summary>
public sealed partial class PlayerEditor : EditorWindow {
    const string OnlyBuiltIn = "This feature is not available for user-created teams.";
    const string NotInFranchise =
        "This feature is not available for teams that are already a part of a franchise.";
    static readonly (Hint, string)[] listLegend =
        [(Hint.Page, "Position"), BottomBarManager.Player, (Hint.Act, "Edit")];
    static readonly (Hint, string)[] buttonLegend =
        [(Hint.Page, "Position"), (Hint.ChooseAround, "Choose"), BottomBarManager.Select];
    static readonly (Hint, string)[] stepLegend = [(Hint.ChooseUpDown, "Choose"), (Hint.Choose, "Change")];
    static readonly (Hint, string)[] typeLegend = [(Hint.ChooseUpDown, "Choose"), (Hint.Act, "Change")];

    /// <summary>The selected player, whom the buttons and the other pages edit.</summary>
    public PlayerData? activePlayer;

    protected override TeamPart Part => TeamPart.Roster;
    public override int Legend {
        get {
            if (IsPlayerListSectionVisible()) {
                bool isOnButton = World.Current.Focus is { } button && !players.HasRow(button);
                return BottomBarManager.NumberOf(isOnButton ? buttonLegend : listLegend);
            }
            bool isTyped = World.Current.Focus is { } focus && typedItems.Contains(focus);
            return BottomBarManager.NumberOf(isTyped ? typeLegend : stepLegend);
        }
    }
    public override Element? FirstFocus {
        get {
            if (personal_CG.IsOpen) return personalItems[0];
            if (ratings_CG.IsOpen) return ratings[0].Row;
            return players.FirstFocus ?? editPersonal_Btn;
        }
    }

    public bool IsPlayerListSectionVisible() => list_CG.IsOpen;

    public override void ShowWindow(TeamData team) {
        base.ShowWindow(team);
        personal_CG.Close(seconds: 0);
        ratings_CG.Close(seconds: 0);
        list_CG.Open(seconds: 0);
        teamName_Txt.Text = team.GetFullDisplayName();
        personalTeam_Txt.Text = team.GetFullDisplayName();
        ratingsTeam_Txt.Text = team.GetFullDisplayName();
        ShowNewRoster();
        players.ShowFirstPosition();
    }

    /// <summary>
    /// Shows one of the new players first. Otherwise, if nobody plays the listed position, a player of the old roster
    /// would stay on screen.
    /// </summary>
    void ShowNewRoster() {
        ShowTeam();
        ShowActivePlayer(selectedTeamData.MainRoster.GetPlayers().OfType<PlayerData>().FirstOrDefault());
    }

    void ShowTeam() {
        PortraitManager.self.ClearTeamPlayerPortraits();
        OFF_Txt.Text = TeamData.GetAttributeGradeFromNumber(selectedTeamData.GetTeamRating_OFF());
        DEF_Txt.Text = TeamData.GetAttributeGradeFromNumber(selectedTeamData.GetTeamRating_DEF());
        SPC_Txt.Text = TeamData.GetAttributeGradeFromNumber(selectedTeamData.GetTeamRating_SPC());
    }

    IEnumerable<PlayerData> FindPlayersAt(Position position) =>
        selectedTeamData.MainRoster.GetPlayers().OfType<PlayerData>()
            .Where(player => player.PlayerPosition == position);

    /// <summary>
    /// Shows a player. If there is none, because nobody plays the position, the previous one stays on screen.
    /// </summary>
    void ShowActivePlayer(PlayerData? player) {
        if (player is null) return;
        activePlayer = player;
        listCard.Show(player, selectedTeamData);
    }

    protected override void Frame() {
        if (IsPlayerListSectionVisible() && IsInUse) players.Positions.ReadButtons();
    }

    // ---- editing one player

    public void ShowEditPersonalInformationSection() {
        if (activePlayer is not { } player) return;
        identityBefore = player.Identity;
        positionBefore = player.PlayerPosition;
        player.PortraitID %= PortraitManager.NUMBER_OF_PLAYER_PORTRAITS_PER_SKIN_TYPE;
        // His copies need the same number: a franchise finds them by it.
        if (player.Identity != identityBefore) UpdatePersonalInformation();
        else ShowPersonalInformation();
        ShowPage(personal_CG);
    }

    public void ShowEditAttributesSection() {
        if (activePlayer is null) return;
        ShowRatings();
        ShowPage(ratings_CG);
    }

    void ShowPage(Element page) {
        Sounds.PlayTabSwipe();
        SwitchPage(list_CG, page);
    }

    /// <summary>Returns to the list, and sorts it again, because an edit may have changed the order.</summary>
    void ShowPlayerListSection(Element from) {
        Sounds.PlayTabSwipe();
        ShowTeam();
        SwitchPage(from, list_CG);
        // If he was the last at his old position, the list is empty, and he stays on screen.
        ShowActivePlayer(activePlayer);
        players.Refresh();
    }

    public override void ReturnToPreviousMenu() {
        if (IsPlayerListSectionVisible()) {
            base.ReturnToPreviousMenu();
            return;
        }
        if (personal_CG.IsOpen) ArrangeConvert();
        ShowPlayerListSection(personal_CG.IsOpen ? personal_CG : ratings_CG);
    }

    // ---- replacing the whole roster

    public void ShowCreateRandomTeamWindow() => randomRoster_CG.Open();

    public void CreateRandomTeam() {
        if (TeamSuiteManager.loadFranchiseModeTeams) FranchiseManager.self.ReplaceRoster(selectedTeamData);
        else selectedTeamData.CreateNewRoster();
        SaveAndShowNewRoster(randomRoster_CG);
    }

    public void ShowRestoreTeamToDefaultWindow() {
        bool isBuiltIn = selectedTeamData.TeamIndex < TeamAssetManager.NUMBER_OF_DEFAULT_TEAMS;
        if (!isBuiltIn) WarningWindowManager.instance.ShowWindow(OnlyBuiltIn);
        else if (TeamSuiteManager.loadFranchiseModeTeams) WarningWindowManager.instance.ShowWindow(NotInFranchise);
        else defaultRoster_CG.Open();
    }

    public void RestoreTeamToDefault() {
        selectedTeamData.RestoreRosterToDefault();
        SaveAndShowNewRoster(defaultRoster_CG);
    }

    void SaveAndShowNewRoster(Element question) {
        SaveTeamData();
        question.Close();
        ShowNewRoster();
        players.Refresh();
    }
}
