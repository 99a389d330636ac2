namespace OrvoFootball;

public partial class PlaybookEditor {
    protected override void BuildLayout(Layout ui) {
        ui.Stage();
        ui.Head(out _, "Playbook");
    }
}
