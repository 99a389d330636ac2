namespace OrvoFootball;

public partial class PlaySelectionEditor {
    protected override void BuildLayout(Layout ui) {
        ui.Stage();
        ui.Head(out _, "Play calling");
    }
}
