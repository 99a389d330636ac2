namespace OrvoFootball;

public partial class LoadingScreenManager {
    public Element loadingInfo_Txt, tip_Txt, loadingBar_Img, trench_Img;

    protected override void BuildLayout(Layout ui) {
        Root.BlocksPointer = true;
        ui.Box(Theme.Bar).Sized(1280, 720);
        ui.Picture(out trench_Img, MenuPlayers.LoadPicture("trench")).Sized(1280, 560);

        // Darkens the picture toward the texts.
        var bar = Theme.Bar;
        ui.Box(new Plate(bar.WithAlpha(0.10f)) { FillTo = bar.WithAlpha(0.35f) }).Sized(1280, 324);
        ui.Box(new Plate(bar.WithAlpha(0.35f)) { FillTo = bar.WithAlpha(0.94f) }).At(0, 324).Sized(1280, 180);
        ui.Box(new Plate(bar.WithAlpha(0.94f)) { FillTo = bar }).At(0, 504).Sized(1280, 56);

        ui.Mark(40, Theme.Night).At(53, 40);
        ui.Text("Tip", "t18").At(48, 488).Colored(Theme.Sky);
        ui.Text(out tip_Txt, "").At(48, 516).Wrapped(584);
        ui.Text(out loadingInfo_Txt, "", "t40").At(48, 592);
        ui.Box(new Plate(Theme.White.WithAlpha(0.12f)) { IsSlanted = true }).At(50, 656).Sized(1180, 16);
        ui.Box(out loadingBar_Img, new Plate(Theme.Blue) { IsSlanted = true }).At(50, 656).Sized(1180, 16);
    }
}
