namespace OrvoFootball;

public partial class PlaybookEditor {
    TeamBackground background;
    PlaybookRow offense, defense;

    protected override void BuildLayout(Layout ui) {
        ui.Stage();
        background = new(ui, logoTop: 160);
        ui.Text("Playbook", "t40").At(648, 104);
        var plays = Plays.self;
        offense = new(ui, top: 184, "Offense", plays.offensivePlaybookNames,
            SelectPreviousOffensivePlaybook, SelectNextOffensivePlaybook, Choose);
        defense = new(ui, top: 368, "Defense", plays.defensivePlaybookNames,
            SelectPreviousDefensivePlaybook, SelectNextDefensivePlaybook, Choose);
    }
}
