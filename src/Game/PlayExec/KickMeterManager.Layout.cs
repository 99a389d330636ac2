namespace OrvoFootball;

public partial class KickMeterManager {
    Element logoBackground_Img, logo_Img, kickMeterFill_Img, windDirectionArrow_Trans, windDirection_Txt;

    protected override void BuildLayout(Layout ui) => ui.Box(Theme.Card, card => {
        card.Box(out logoBackground_Img, Theme.Card, logo => logo.Picture(out logo_Img, null).At(8, 8).Sized(48, 48)).At(16, 16).Sized(64, 64);
        card.Box(out kickMeterFill_Img, Theme.Sky).At(96, 16).Sized(24, 160);
        card.Picture(out windDirectionArrow_Trans, null).At(24, 96).Sized(48, 48);
        card.Text(out windDirection_Txt, "", "r18").At(16, 152).Wide(72).Aligned(Align.Middle);
    }).At(1096, 264).Sized(136, 192);
}
