namespace OrvoFootball;

public partial class GUI_InjuryPopup {
    Element injuredPlayerPopup_GO, injuredPlayerLogo_Img, injuredPlayerPosAndNumber_Txt, injuredPlayerName_Txt, injuredPlayerInjury_Txt,
        injuredExpectedReturn_Txt;
    Element returningPlayerPopup_GO, returningPlayerLogo_Img, returningPlayerPosAndNumber_Txt, returningPlayerName_Txt;

    protected override void BuildLayout(Layout ui) {
        ui.Box(out injuredPlayerPopup_GO, Theme.Dialog, notice => {
            notice.Picture(out injuredPlayerLogo_Img, null).At(16, 16).Sized(64, 64);
            notice.Text(out injuredPlayerPosAndNumber_Txt, "", "r18").At(96, 8).Wide(248);
            notice.Text(out injuredPlayerName_Txt, "", "h20").At(96, 32).Wide(248);
            notice.Text(out injuredPlayerInjury_Txt, "", "r18").At(96, 56).Wide(248);
            notice.Text(out injuredExpectedReturn_Txt, "", "r16").At(96, 80).Wide(248);
        }).At(48, 96).Sized(360, 112).Hidden();
        ui.Box(out returningPlayerPopup_GO, Theme.Dialog, notice => {
            notice.Picture(out returningPlayerLogo_Img, null).At(16, 8).Sized(64, 64);
            notice.Text(out returningPlayerPosAndNumber_Txt, "", "r18").At(96, 8).Wide(248);
            notice.Text(out returningPlayerName_Txt, "", "h20").At(96, 32).Wide(248);
        }).At(48, 224).Sized(360, 80).Hidden();
    }
}
