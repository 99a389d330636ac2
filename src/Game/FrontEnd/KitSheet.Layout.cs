using System.Numerics;

namespace OrvoFootball;

public partial class KitSheet {
    static readonly string[] States = ["Normal", "Highlighted", "Pressed", "Disabled"];

    protected override void BuildLayout(Layout ui) {
        ui.Text("Buttons", "t15").At(24, 14).Colored(Theme.Sky);
        for (int state = 0; state < States.Length; state++) {
            ui.Text(States[state], "t15").At(88 + state * 144, 14).Colored(Theme.Dim);
            var button = ui.Button("Play", () => { }).At(88 + state * 144, 38).Sized(136, 36);
            if (state == 1) button.Mark = Mark.Forced;
            if (state == 2) button.IsHeldDown = true;
            if (state == 3) button.IsInteractable = false;
        }
        ui.Text("ORVO FOOTBALL ÄÖÜ ąęłż", "t56").At(24, 100);
        ui.Text("Send a receiver in motion before the snap, watch the defense give itself away, and change the play while the clock runs.").At(24, 180).Wrapped(500).Colored(Theme.Soft);
        ui.Box(Theme.Card, card => card.Text("Wins", "t15").At(20, 12).Colored(Theme.Sky)).At(24, 300).Sized(284, 160);
        ui.Box(new Plate(Theme.Blue) { IsSlanted = true }, b => b.Text("TOUCHDOWN!", "t28").Sized(200, 40).Aligned(Align.Middle)).At(340, 300).Sized(200, 40);
    }
}
