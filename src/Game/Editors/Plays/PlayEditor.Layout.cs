namespace OrvoFootball;

public partial class PlayEditor {
    protected override void BuildLayout(Layout ui) {
        ui.Stage();
        ui.Head(out _, "Play editor");
        ui.Text("Plays of your own cannot be drawn.").At(48, 112).Colored(Theme.Soft);
    }
}
