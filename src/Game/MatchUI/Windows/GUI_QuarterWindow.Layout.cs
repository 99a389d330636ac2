namespace OrvoFootball;

public partial class GUI_QuarterWindow {
    const float SideWidth = 428, Height = 128;

    Element awayLogo, awayBackground, awayTeam_Txt, awayScore;
    Element homeLogo, homeBackground, homeTeam_Txt, homeScore;
    Element announcementText;

    protected override void BuildLayout(Layout ui) {
        ui.Box(new Plate(Theme.Bar.WithAlpha(0)) { FillTo = Theme.Bar.WithAlpha(0.8f) })
            .At(0, 340).Sized(Theme.Screen.X, 380);
        awayBackground = BuildSide(ui, 64, isHome: false, out awayLogo, out awayTeam_Txt, out awayScore);
        homeBackground = BuildSide(ui, 788, isHome: true, out homeLogo, out homeTeam_Txt, out homeScore);
        ui.Text(out announcementText, "", "t40")
            .Inside(20).Aligned(Align.Middle).On(TeamColor.Neither)
            .At(496, 504).Sized(288, Height);
    }

    static Element BuildSide(Layout ui, float left, bool isHome, out Element logo, out Element team,
        out Element score) {
        float From(float outer, float width) => isHome ? SideWidth - outer - width : outer;
        var background = ui.Make("side").At(left, 504).Sized(SideWidth, Height);
        var side = new Layout(background);
        side.Picture(out logo, null, "logo").At(From(28, 104), 12).Sized(104, 104);
        side.Text(out team, "", "t22", "team")
            .Wrapped(136).High(84).Aligned(isHome ? Align.End : Align.Start)
            .At(From(152, 136), 22);
        side.Text(out score, "", "n96#", "score")
            .At(From(SideWidth - 24 - 110, 110), 20).Sized(110, 88)
            .Aligned(Align.Middle);
        return background;
    }

    void ShowTeamColors() {
        homeBackground.On(TeamColor.SetLogoAndInk(isHome: true, homeLogo, homeTeam_Txt, homeScore).Bar);
        awayBackground.On(TeamColor.SetLogoAndInk(isHome: false, awayLogo, awayTeam_Txt, awayScore).Bar);
    }
}
