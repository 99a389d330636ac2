namespace OrvoFootball;

public partial class TeamDetailsEditor {
    protected override void BuildLayout(Layout ui) {
        ui.Stage();
        ui.Head(out _, "Team details");
    }
}
