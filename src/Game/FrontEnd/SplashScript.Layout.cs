namespace OrvoFootball;

public partial class SplashScript {
    protected override void BuildLayout(Layout ui) {
        ui.Picture(MenuLights.Splash).Sized(1280, 720);
        ui.Picture(MenuPlayers.LoadPicture("splash")).At(580, 0).Sized(720, 720).KeepsToEdge = true;
        var background = Color.FromBytes(5, 8, 12);
        ui.Box(new Plate(background.WithAlpha(0)) { FillTo = background }).At(0, 500).Sized(1280, 220);
        ui.Mark(72, Theme.Panel).At(57, 320);
        ui.Text(Logo.Claim, "t18").At(48, 408).Colored(Theme.Soft);
        // Draws the loader's picture once, too small to be seen: reading it later would hold up the loader.
        ui.Picture(LoadingScreenManager.self.trench_Img.Picture).Sized(1, 1).Colored(Color.White.WithAlpha(0.01f));
    }
}
