namespace OrvoFootball;

public partial class PlayerEditor {
    protected override void BuildLayout(Layout ui) {
        ui.Stage();
        ui.Head(out _, "Roster");
    }
}
