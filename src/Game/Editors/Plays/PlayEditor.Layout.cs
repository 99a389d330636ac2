namespace OrvoFootball;

public partial class PlayEditor {
    protected override void BuildLayout(Layout ui) {
        ui.Stage();
        ui.Head(out _, "Play editor");
    }
}
