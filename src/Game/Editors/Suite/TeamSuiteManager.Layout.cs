namespace OrvoFootball;

public partial class TeamSuiteManager {
    static readonly Plate NewTeamBackground = new(Theme.Blue) { FillTo = Color.FromBytes(6, 63, 97) };
    static readonly Plate ExistingTeamBackground =
        new(Color.FromBytes(23, 70, 107)) { FillTo = Color.FromBytes(13, 27, 41) };
    /// <summary>Indexes of the teams whose logos decorate the button for editing a team.</summary>
    static readonly int[] shownTeams = [13, 20, 17, 25, 35, 29, 5, 10];

    public Element createEditSelect_CG, selectTeamToEdit_CG, dashboard_CG, confirmDeleteTeam_CG;
    public Element createNewTeam_Btn, editExistingTeam_Btn, teamName_Txt, editDetails_Btn, deleteTeam_Btn,
        yes_Btn, no_Btn;
    public readonly TeamSuiteTeamSelectItem[] teamSelectItems = new TeamSuiteTeamSelectItem[TeamsOnPage];
    PageSwitch pages;
    TeamBackground background;

    protected override void BuildLayout(Layout ui) {
        ui.Stage();
        createEditSelect_CG = BuildPanel(ui, BuildStart);
        selectTeamToEdit_CG = BuildPanel(ui, panel => {
            panel.Page(out _, "Choose a team").Values(values => pages = new(values, 140, SetPreviousPage, SetNextPage));
            for (int i = 0; i < TeamsOnPage; i++) teamSelectItems[i] = new(panel, this, i);
        });
        dashboard_CG = BuildPanel(ui, BuildDashboard);
        ui.Popup(out confirmDeleteTeam_CG, "Delete this team?", new(480, 200), box =>
            box.YesNo(out yes_Btn, out no_Btn, ConfirmDeleteTeam, HideConfirmDeleteTeamWindow));
        AddPopup(confirmDeleteTeam_CG, no_Btn, HideConfirmDeleteTeamWindow);
    }

    static Element BuildPanel(Layout ui, Action<Layout> build) {
        var panel = ui.Place(Vector2.Zero, new(1280, 720), build);
        panel.Close(seconds: 0);
        return panel;
    }

    void BuildStart(Layout panel) {
        panel.Head(out _, "Teams");
        BuildChoice(panel, out createNewTeam_Btn, left: 148, "Create a new team",
            "Pick a city, name, colors and logo. The rest comes with it.",
            NewTeamBackground, Select_CreateNewTeam, BuildPlus);
        BuildChoice(panel, out editExistingTeam_Btn, left: 648, "Edit an existing team",
            "All 36 teams, and the ones you made.",
            ExistingTeamBackground, Select_EditExistingTeam, BuildLogos);

        static void BuildPlus(Layout art) => art.Icon(EditorIcons.Plus, 180).At(152, 36).LitColor = Theme.White;

        static void BuildLogos(Layout art) {
            for (int i = 0; i < shownTeams.Length; i++)
                art.Picture(AssetManager.GetMediumTeamLogo(shownTeams[i]))
                    .At(40 + i % 4 * 104, 28 + i / 4 * 108).Sized(96, 96);
        }
    }

    static void BuildChoice(Layout panel, out Element element, float left, string name, string about, Plate background,
        Action chosen, Action<Layout> art) {
        element = panel.Button(name, chosen).At(left, 176).Sized(484, 400).WithLook(MainMenuManager.CardLook);
        element.Text = "";
        var card = new Layout(element);
        card.Box(background, art).Sized(484, 256).LitPlate = background;
        card.Text(name, "h32").At(24, 280);
        card.Text(about, "b14").At(24, 320).Wrapped(436).Colored(Theme.Soft);
    }

    void BuildDashboard(Layout panel) {
        background = new(panel, logoTop: 116, side =>
            side.Text(out teamName_Txt, "", "t40").At(56, 414).Wrapped(424).High(96).Aligned(Align.Middle));
        panel.Text("Edit the team", "t40").At(648, 76);
        (string Name, Icon Icon, Action Opens)[] entries = [
            ("Details", EditorIcons.Pen, Select_EditDetails),
            ("Colors", EditorIcons.Colors, Select_EditColors),
            ("Logo", EditorIcons.Shield, Select_EditLogo),
            ("Uniforms", EditorIcons.Shirt, Select_EditUniforms),
            ("Roster", EditorIcons.Men, Select_EditRoster),
            ("Field", EditorIcons.Field, Select_EditField),
            ("Play calling", EditorIcons.Calls, Select_EditPlaySelection),
            ("Playbook", EditorIcons.Book, Select_EditPlaybook),
        ];
        for (int i = 0; i < entries.Length; i++) {
            var (name, icon, opens) = entries[i];
            var entry = panel.Button(name, opens).At(648 + i % 2 * 300, 136 + i / 2 * 128).Sized(284, 112);
            entry.Text = "";
            var inside = new Layout(entry);
            inside.Icon(icon, 34).At(24, 39).Colored(Theme.Sky);
            inside.Text(name, "h24").At(76, 0).High(112);
            if (i == 0) editDetails_Btn = entry;
        }
        panel.Button(out deleteTeam_Btn, "Delete team", Select_DeleteTeam).At(948, 72).Sized(284, 48).Hidden();
    }
}
