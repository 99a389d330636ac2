namespace OrvoFootball;

/// <summary>A team in the list of teams to edit.</summary>
public sealed class TeamSuiteTeamSelectItem {
    static readonly ButtonLook look = Theme.Button with {
        Normal = new(Color.FromBytes(18, 30, 45, 242)) { Shadow = Theme.CardShadow },
    };

    const string OnlyInNewerGame =
        "This team comes from a newer version of the game, and can only be opened there.";

    readonly TeamSuiteManager suite;
    readonly Element select_Btn, teamLogo_Img, teamName_Txt;
    /// <summary>-1 for a team that only a newer version of the game can open.</summary>
    public int teamIndex;

    internal TeamSuiteTeamSelectItem(Layout ui, TeamSuiteManager suite, int place) {
        this.suite = suite;
        ui.Button(out select_Btn, "", SelectTeam)
            .At(48 + place % 4 * 300, 120 + place / 4 * 264).Sized(284, 248).WithLook(look);
        var card = new Layout(select_Btn);
        card.Picture(out teamLogo_Img, null).At(62, 20).Sized(160, 160);
        card.Text(out teamName_Txt, "", "t22").At(12, 176).Wrapped(260).High(58).Aligned(Align.Middle);
    }

    public void SetTeamData(TeamData team) {
        teamIndex = team.TeamIndex;
        teamName_Txt.Text = team.GetFullDisplayName();
        teamLogo_Img.Picture = team.GetMediumLogo();
        teamLogo_Img.Color = Color.White;
        ShowWindow();
    }

    internal void ShowNewer() {
        teamIndex = -1;
        teamName_Txt.Text = "From a newer version of the game";
        teamLogo_Img.Picture = CareerPictures.Icon("cannot_load");
        teamLogo_Img.Color = Theme.Line;
        ShowWindow();
    }

    public void ShowWindow() => select_Btn.IsShown = true;
    public void HideWindow() => select_Btn.IsShown = false;
    public bool IsShown => select_Btn.IsShown;
    public Element GetButton() => select_Btn;

    public void SelectTeam() {
        if (teamIndex >= 0) suite.SelectTeamForEditing(teamIndex);
        else WarningWindowManager.instance.ShowWindow(OnlyInNewerGame);
    }
}
