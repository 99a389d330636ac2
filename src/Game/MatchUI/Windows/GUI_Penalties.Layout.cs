namespace OrvoFootball;

public partial class GUI_Penalties {
    // What the foul was, and whose.
    Element penaltyCommitted_Txt, playerName_Txt, playerNumber_Txt, playerPosition_Txt, playerPortrait_Img, infoLogoBackground_Img, infoLogo_Img, waiting_Txt;
    // What the other side can choose.
    Element penaltySummary_Txt, acceptDownAndDistance_Txt, declineDownAndDistance_Txt, decideLogoBackground_Img, decideLogo_Img, choose_Txt;
    public Element accept_Btn, decline_Btn;

    protected override void BuildLayout(Layout ui) {
        ui.Box(Theme.Dialog, info => {
            info.Box(out infoLogoBackground_Img, Theme.Card, logo => logo.Picture(out infoLogo_Img, null).At(16, 16).Sized(96, 96)).At(24, 24).Sized(128, 128);
            info.Text(out waiting_Txt, "", "h20").At(24, 160).Wide(128).Aligned(Align.Middle);
            info.Text(out penaltyCommitted_Txt, "", "h20").At(176, 24).Wrapped(320).High(72);
            info.Picture(out playerPortrait_Img, null).At(176, 104).Sized(72, 108);
            info.Text(out playerName_Txt, "", "h20").At(264, 112).Wide(232);
            info.Text(out playerNumber_Txt, "", "r18").At(264, 144).Wide(48);
            info.Text(out playerPosition_Txt, "", "r18").At(320, 144).Wide(64);
        }).At(96, 176).Sized(520, 232);
        ui.Box(Theme.Dialog, choice => {
            choice.Box(out decideLogoBackground_Img, Theme.Card, logo => logo.Picture(out decideLogo_Img, null).At(16, 16).Sized(96, 96))
                .At(24, 24).Sized(128, 128);
            choice.Text(out choose_Txt, "", "h20").At(24, 160).Wide(128).Aligned(Align.Middle);
            choice.Text(out penaltySummary_Txt, "", "r16").At(176, 16).Wrapped(320).High(48);
            choice.Button(out accept_Btn, "ACCEPT", AcceptPenalty).At(176, 72).Wide(160);
            choice.Text(out acceptDownAndDistance_Txt, "", "r18").At(352, 80).Wide(152);
            choice.Button(out decline_Btn, "DECLINE", DeclinePenalty).At(176, 136).Wide(160);
            choice.Text(out declineDownAndDistance_Txt, "", "r18").At(352, 144).Wide(152);
        }).At(664, 176).Sized(520, 232);
    }
}
