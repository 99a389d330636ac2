namespace OrvoFootball;

public partial class PopupLoadingScreen {
    public Element loadingText, amountLoaded_Txt, gauge;

    protected override void BuildLayout(Layout ui) {
        // Blocks the bottom bar, too, though it stays visible.
        Root.BlocksPointer = true;
        ui.Veil();
        ui.Box(Theme.Dialog, box => {
            box.Text(out loadingText, "", "t28").At(32, 40).Sized(376, 32);
            box.Text(out amountLoaded_Txt, "", "n64").At(408, 24).Sized(144, 60).Aligned(Align.End);
            box.Gauge(out gauge, 0).At(34, 104).Sized(516, 12);
        }).At(348, 272).Sized(584, 160);
    }
}
