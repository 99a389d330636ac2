namespace OrvoFootball;

public partial class WarningWindowManager {
    public Element message_Txt, ok_Btn;

    protected override void BuildLayout(Layout ui) {
        ui.Box(Theme.Veil).Sized(1280, 664).BlocksPointer = true;
        ui.Box(Theme.Dialog, box => {
            box.Text("!", "n64").At(42, 36).Sized(64, 80).Aligned(Align.Middle).Colored(Theme.Night).On(new Plate(Theme.Warn) { IsSlanted = true });
            box.Text(out message_Txt, "").At(144, 28).Wrapped(408).High(120).Aligned(Align.Start, Align.Middle);
            box.Button(out ok_Btn, "OK", ReturnToPreviousMenu).At(304, 168).Sized(248, 56).Aligned(Align.Middle).Styled("h24").Hinted(Hint.Press, onlyWhenLit: true);
        }).At(348, 232).Sized(584, 256);
    }
}
