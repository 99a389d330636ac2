namespace OrvoFootball;

public partial class TeamAssignmentManager {
    const int MostTeams = 16, Columns = 4, RowsShown = 7;
    const float ColumnStep = 300, ItemWidth = 284;

    public Element start_Btn, teamSelectionWindow_CG, totalTeams_Txt;
    public readonly TeamAssignmentItem[] teamAssignmentItems = new TeamAssignmentItem[MostTeams];
    public Table<int> teamSelectionItems;
    Element replaces_Txt, usersPlace_Txt;
    PageSwitch conferenceSwitch;
    readonly Element[] divisionHeaders = new Element[Columns];

    protected override void BuildLayout(Layout ui) {
        ui.Page(out _, out usersPlace_Txt, "Team assignment", "", "title").Values(head => {
            conferenceSwitch = new(head, 150, SetPreviousConference, SetNextConference);
            head.Button(out start_Btn, "Start franchise", StartFranchise).WithLook(Theme.MainButton).Styled("h20")
                .High(48).Hinted(BottomBarManager.Third);
            start_Btn.IsPointerOnly = true;
        });
        for (int i = 0; i < Columns; i++)
            ui.Text(out divisionHeaders[i], "", "t22").At(48 + i * ColumnStep, 128).Colored(Theme.Sky);
        for (int i = 0; i < MostTeams; i++) teamAssignmentItems[i] = new(ui, OpenPopupWindow);
        ui.Popup(out teamSelectionWindow_CG, "", new(520, 576), box => {
            box.Text(out totalTeams_Txt, "", "heading").At(28, 22);
            box.Text(out replaces_Txt, "", "t15").At(228, 28).Sized(264, 20).Aligned(Align.End).Colored(Theme.Dim);
            box.Table(out teamSelectionItems, 452, 70, RowsShown, [], BuildRow).At(28, 68);
        });
        AddPopup(teamSelectionWindow_CG, teamSelectionItems.Rows[0], CloseTeamSelectionPopupWindow,
            BottomBarManager.AnswerLegend);
        teamSelectionItems.RowPressed = i => SelectReplacementTeam(selectableTeams[i]);
    }

    static Action<int> BuildRow(Layout row) {
        var logo = row.Picture(null).At(16, 12).Sized(46, 46);
        var city = row.Text("", "c16").At(76, 9).Wide(360).Colored(Theme.Soft);
        var name = row.Text("", "h22").At(76, 29).Wide(360);
        return index => {
            var team = TeamDataCache.GetTeam(index);
            logo.Picture = team.GetSmallLogo();
            city.Text = team.GetCity();
            name.Text = team.GetName();
        };
    }

    /// <summary>Shows a conference with a column for each division, or a tier with larger buttons.</summary>
    void ShowTeams(int[] teams) {
        bool isTier = League.UsesTierSystem;
        int rows = teams.Length / Columns;
        float top = isTier ? 136 : 164;
        float step = isTier ? 172 : 122;
        float height = isTier ? 156 : 114;
        for (int i = 0; i < Columns; i++) divisionHeaders[i].Text = League.GetDivisionName(i + 1);
        for (int i = 0; i < MostTeams; i++) {
            var item = teamAssignmentItems[i];
            if (i >= teams.Length) {
                item.main_GO.IsShown = false;
                continue;
            }
            var corner = new Vector2(48 + i / rows * ColumnStep, top + i % rows * step);
            item.Show(teams[i], teams[i] == League.UserTeamIndex, corner, new(ItemWidth, height), isTier);
        }
    }
}
