namespace OrvoFootball;

public partial class GUI_InjuryPopup {
    const float Width = 364, LogoWidth = 88;

    Element injuredPlayerPopup_GO, injuredPlayerBackground_Img, injuredPlayerLogo_Img;
    Element injuredPlayerPosAndNumber_Txt, injuredPlayerName_Txt, injuredPlayerInjury_Txt, injuredExpectedReturn_Txt;
    Element returningPlayerPopup_GO, returningPlayerBackground_Img, returningPlayerLogo_Img;
    Element returningPlayerPosAndNumber_Txt, returningPlayerName_Txt;

    /// <summary>Both notices are below the score clock, over the stands. Further down they would hide men.</summary>
    protected override void BuildLayout(Layout ui) {
        injuredPlayerPopup_GO = BuildNotice(ui, Theme.Margin, height: 100,
            out injuredPlayerBackground_Img, out injuredPlayerLogo_Img,
            out injuredPlayerPosAndNumber_Txt, out injuredPlayerName_Txt, notice => {
                notice.Text(out injuredPlayerInjury_Txt, "", "t18").At(108, 56).Sized(244, 22).Colored(Theme.Bad);
                notice.Text(out injuredExpectedReturn_Txt, "", "t15").At(108, 76).Sized(244, 20).Colored(Theme.Soft);
            });
        returningPlayerPopup_GO = BuildNotice(ui, Theme.Screen.X - Theme.Margin - Width, height: 84,
            out returningPlayerBackground_Img, out returningPlayerLogo_Img,
            out returningPlayerPosAndNumber_Txt, out returningPlayerName_Txt, notice => {
                notice.Text("Returns to the game", "t18").At(108, 56).Sized(244, 22).Colored(Theme.Good);
            });
    }

    static Element BuildNotice(Layout ui, float left, float height, out Element background, out Element logo,
        out Element number, out Element name, Action<Layout> more) {
        var notice = ui.Make("notice")
            .On(new Plate(Theme.Night.WithAlpha(0.94f)) { Shadow = Theme.CardShadow })
            .At(left, ScoreclockManager.NoticeTop).Sized(Width, height)
            .Hidden();
        var inside = new Layout(notice);
        background = inside.Make("background").Sized(LogoWidth, height);
        new Layout(background).Picture(out logo, null, "logo").At(8, (height - 72) / 2).Sized(72, 72);
        inside.Text(out number, "", "t15", "number").At(108, 6).Sized(244, 20).Colored(Theme.Soft);
        inside.Text(out name, "", "t28", "name").At(108, 24).Sized(244, 32);
        more(inside);
        return notice;
    }
}
