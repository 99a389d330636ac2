namespace OrvoFootball;

public partial class GUI_MatchupWindow {
    const float SideWidth = 564;

    Element awayLogo_Img, awayBackground_Img, awayRecord_Txt, awayName_Txt;
    Element homeLogo_Img, homeBackground_Img, homeRecord_Txt, homeName_Txt;
    Element week_Txt;
    internal Element stadium_Txt, city_Txt;

    protected override void BuildLayout(Layout ui) {
        ui.Box(new Plate(Theme.Bar.WithAlpha(0)) { FillTo = Theme.Bar.WithAlpha(0.8f) })
            .At(0, 260).Sized(Theme.Screen.X, 460);
        awayBackground_Img = BuildSide(ui, 74, isHome: false, out awayLogo_Img, out awayName_Txt, out awayRecord_Txt);
        homeBackground_Img = BuildSide(ui, 642, isHome: true, out homeLogo_Img, out homeName_Txt, out homeRecord_Txt);
        ui.Text("AT", "t40").Aligned(Align.Middle).On(TeamColor.Neither).At(576, 480).Sized(128, 64);
        ui.Text(out week_Txt, "", "t22").Aligned(Align.Middle).On(TeamColor.Neither).At(530, 376).Sized(268, 48);
        ui.Row(center => center.Row(place => {
            place.Text(out stadium_Txt, "", "t22");
            place.Text(out city_Txt, "", "t18").Colored(Theme.Soft);
        }).Gap(16).Padded(32, 0).High(48).On(TeamColor.Neither))
            .Items(Align.Middle, Align.Middle).At(0, 600).Sized(1256, 48);
    }

    /// <summary>The home team's half is the other's mirror image.</summary>
    static Element BuildSide(Layout ui, float left, bool isHome, out Element logo, out Element name,
        out Element record) {
        float From(float outer, float width) => isHome ? SideWidth - outer - width : outer;
        var align = isHome ? Align.End : Align.Start;
        var background = ui.Make("side").At(left, 408).Sized(SideWidth, 208);
        var side = new Layout(background);
        side.Picture(out logo, null, "logo").At(From(56, 200), 4).Sized(200, 200).WithShadow();
        side.Text(out name, "", "n96", "name").At(From(284, 220), 40).Sized(220, 88).Aligned(align);
        side.Text(out record, "", "t28", "record").At(From(286, 220), 132).Sized(220, 32).Aligned(align);
        return background;
    }

    void ShowTeamColors() {
        homeBackground_Img.On(TeamColor.SetLogoAndInk(isHome: true, homeLogo_Img, homeName_Txt, homeRecord_Txt).Bar);
        awayBackground_Img.On(TeamColor.SetLogoAndInk(isHome: false, awayLogo_Img, awayName_Txt, awayRecord_Txt).Bar);
    }
}
