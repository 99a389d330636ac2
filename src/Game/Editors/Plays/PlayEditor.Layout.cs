namespace OrvoFootball;

public partial class PlayEditor {
    protected override void BuildLayout(Layout ui) {
        ui.Stage();
        ui.Head(out _, "Play editor");
        ui.Text("You cannot draw your own plays.").At(48, 112).Colored(Theme.Soft);
    }
}
