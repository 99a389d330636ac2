namespace OrvoFootball;

/// <summary>An entry of the suite's list of teams.</summary>
public sealed class TeamSuiteTeamSelectItem {
    readonly TeamSuiteManager suite;
    readonly Element select_Btn, teamLogo_Img, teamName_Txt;
    public int teamIndex;

    internal TeamSuiteTeamSelectItem(Layout ui, TeamSuiteManager suite, int place) {
        this.suite = suite;
        ui.Button(out select_Btn, "", SelectTeam).At(48 + place % 4 * 300, 140 + place / 4 * 250).Sized(284, 234);
        var card = new Layout(select_Btn);
        card.Picture(out teamLogo_Img, null).At(72, 24).Sized(140, 140);
        card.Text(out teamName_Txt, "", "t18").At(12, 190).Wide(260);
    }

    public void SetTeamData(TeamData team) {
        teamIndex = team.TeamIndex;
        (teamName_Txt.Text, teamLogo_Img.Picture) = (team.GetFullDisplayName(), team.GetMediumLogo());
        ShowWindow();
    }

    public void ShowWindow() => select_Btn.IsShown = true;
    public void HideWindow() => select_Btn.IsShown = false;
    public Element GetButton() => select_Btn;
    public void SelectTeam() => suite.SelectTeamForEditing(teamIndex);
}
