namespace OrvoFootball;

public partial class TeamSuiteManager {
    public Element createEditSelect_CG, selectTeamToEdit_CG, dashboard_CG, confirmDeleteTeam_CG;
    public Element createNewTeam_Btn, editExistingTeam_Btn, page_Txt, teamName_Txt, teamLogo_Img, editDetails_Btn, deleteTeam_Btn, yes_Btn, no_Btn;
    public readonly TeamSuiteTeamSelectItem[] teamSelectItems = new TeamSuiteTeamSelectItem[TeamsOnPage];

    protected override void BuildLayout(Layout ui) {
        ui.Stage();
        createEditSelect_CG = Panel(ui, panel => {
            panel.Head(out _, "Teams");
            panel.Button(out createNewTeam_Btn, "Create a new team", Select_CreateNewTeam).At(48, 160).Sized(480, 56);
            panel.Button(out editExistingTeam_Btn, "Edit an existing team", Select_EditExistingTeam).At(48, 232).Sized(480, 56);
        });
        selectTeamToEdit_CG = Panel(ui, panel => {
            panel.Head(out _, "Choose a team");
            panel.Text(out page_Txt, "", "t18").At(1000, 60);
            for (int i = 0; i < TeamsOnPage; i++) teamSelectItems[i] = new(panel, this, i);
        });
        dashboard_CG = Panel(ui, panel => {
            panel.Picture(out teamLogo_Img, null).At(120, 160).Sized(280, 280);
            panel.Text(out teamName_Txt, "", "t28").At(120, 460);
            (string Name, Action Opens)[] entries = [
                ("Details", Select_EditDetails), ("Colors", Select_EditColors), ("Logo", Select_EditLogo), ("Uniforms", Select_EditUniforms),
                ("Roster", Select_EditRoster), ("Field", Select_EditField), ("Play calling", Select_EditPlaySelection), ("Playbook", Select_EditPlaybook),
            ];
            for (int i = 0; i < entries.Length; i++) {
                panel.Button(out var entry, entries[i].Name, entries[i].Opens).At(640 + i % 2 * 300, 160 + i / 2 * 80).Sized(280, 56);
                if (i == 0) editDetails_Btn = entry;
            }
            panel.Button(out deleteTeam_Btn, "Delete team", Select_DeleteTeam).At(640, 500).Sized(280, 56).Hidden();
        });
        ui.Popup(out confirmDeleteTeam_CG, "Delete this team?", new(480, 200), box =>
            box.YesNo(out yes_Btn, out no_Btn, ConfirmDeleteTeam, HideConfirmDeleteTeamWindow));
        AddPopup(confirmDeleteTeam_CG, no_Btn, HideConfirmDeleteTeamWindow);
    }

    static Element Panel(Layout ui, Action<Layout> build) {
        var panel = ui.Place(Vector2.Zero, new(1280, 720), build);
        panel.Close(0);
        return panel;
    }
}
