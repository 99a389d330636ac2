/*
 * Lays out the start screen in 1280 by 720 units and keeps in fields the elements that ShowWindow
 * resets, PlaceLogo moves and CyclePlayers recolors and fades, so several start here without a
 * picture, color or position.
 */
namespace OrvoFootball;

public partial class StartScreenManager {
    public Element gradientCover_Img, shade_Img, light_Img;
    public Element coverPlayer_CG, shadow_Img, player_Img, floor_Img;
    public Element titleSection_CG, startText_CG, logo_Trans, line_Trans;

    protected override void BuildLayout(Layout ui) {
        ui.Box(out gradientCover_Img, Color.White).Sized(1280, 720);
        ui.Picture(out shade_Img, MenuLights.Shade).Sized(1280, 720);
        ui.Picture(out light_Img, MenuLights.Spotlight).Sized(1280, 720);
        BuildLightShafts(ui);
        ui.Place(out coverPlayer_CG, default, new(1280, 720), player => {
            // Both pictures stay empty until CyclePlayers hands them to FeaturedPlayers. The floor
            // shares their parent, so it fades with them.
            player.Picture(out shadow_Img, null);
            player.Picture(out player_Img, null);
            player.Box(out floor_Img, Theme.None).At(0, 440).Sized(1280, 280);
        });
        ui.Place(out titleSection_CG, new(48, 176), new(520, 264), title => {
            string[] words = ["EVERY", "YARD", "COUNTS"];
            for (int i = 0; i < words.Length; i++) title.Text(words[i], "n96").At(0, i * 88);
        });
        ui.Text(out startText_CG, "PRESS ANY BUTTON", "h32")
            .At(56, 564).High(64).Inside(32)
            .Colored(Theme.Night)
            .On(new Plate(Theme.White) { IsSlanted = true, Underline = Theme.Blue, UnderlineHeight = 6 });
        // Gets no position here: PlaceLogo centers it by its size, and the line below likewise.
        logo_Trans = ui.Mark(112, Theme.Night);
        ui.Text(out line_Trans, Logo.Claim, "t18");
    }

    static void BuildLightShafts(Layout ui) {
        var plate = new Plate(Color.White.WithAlpha(0.14f)) { FillTo = Color.White.WithAlpha(0), IsSlanted = true };
        foreach (var (left, width) in (ReadOnlySpan<(float, float)>)[(300, 120), (452, 24), (940, 260)])
            ui.Box(plate).At(left, -20).Sized(width, 684).Drift = 20;
    }
}
