namespace OrvoFootball;

public enum TeamDetailsEditFields { TeamCity, TeamName, Abbreviation, None }

/// <summary>Lets the user change the team's city, name and abbreviation.</summary>
public sealed partial class TeamDetailsEditor : EditorWindow, IKeyboardUser {
    const int LongestName = 25, LongestAbbreviation = 3;
    static readonly (Hint, string)[] legend = [(Hint.ChooseUpDown, "Choose"), (Hint.Act, "Change")];

    public TeamDetailsEditFields editingField = TeamDetailsEditFields.None;

    protected override TeamPart Part => TeamPart.Details;
    public override int Legend =>
        World.Current.Focus == accept_Btn ? BottomBarManager.AnswerLegend : BottomBarManager.NumberOf(legend);
    public override Element? FirstFocus => city_Btn;

    public override void Init() => editingField = TeamDetailsEditFields.None;

    public override void ShowWindow(TeamData team) {
        base.ShowWindow(team);
        background.Filled(TeamColor.Of(team).Background);
        teamLogo_Img.Picture = team.GetLargeLogo();
        SetTeamInformation();
    }

    void SetTeamInformation() {
        city_Txt.Text = selectedTeamData.GetCity();
        name_Txt.Text = selectedTeamData.GetName();
        abbreviation_Txt.Text = selectedTeamData.GetAbbreviation();
    }

    public void SelectEdit_City() => AskForText(TeamDetailsEditFields.TeamCity, LongestName, "Team city");
    public void SelectEdit_Name() => AskForText(TeamDetailsEditFields.TeamName, LongestName, "Team name");
    public void SelectEdit_Abbreviation() =>
        AskForText(TeamDetailsEditFields.Abbreviation, LongestAbbreviation, "Team abbreviation");

    void AskForText(TeamDetailsEditFields field, int maxCharacters, string title) {
        Sounds.PlayButtonClick();
        editingField = field;
        OnScreenKeyboard.instance.ShowWindow(maxCharacters, allowNumberInput: false, allowNonNumberInput: true,
            allowOnlyHexInput: false, startingText: "", this, title,
            isName: field != TeamDetailsEditFields.Abbreviation);
    }

    public void OnScreenKeyboardTextAccepted(string text) {
        var file = selectedTeamData.teamFile;
        string cityBefore = selectedTeamData.GetCity();
        string abbreviationBefore = selectedTeamData.GetAbbreviation();
        if (editingField == TeamDetailsEditFields.TeamCity) file.SetCity(text);
        else if (editingField == TeamDetailsEditFields.TeamName) file.SetName(text);
        else if (editingField == TeamDetailsEditFields.Abbreviation) file.SetTypedAbbreviation(text);
        else return;
        if (TeamSuiteManager.loadFranchiseModeTeams) {
            FranchiseManager.self.franchiseData
                .RenameTeamInSeason(cityBefore, abbreviationBefore, selectedTeamData);
        }
        SaveTeamData();
        SetTeamInformation();
    }

    public void OnScreenKeyboardClosed() { }
}
