namespace OrvoFootball;

public partial class GUI_MatchupWindow {
    Element awayLogo_Img, awayBackground_Img, awayRecord_Txt, awayName_Txt, homeLogo_Img, homeBackground_Img, homeRecord_Txt, homeName_Txt;
    Element stadium_Txt, city_Txt, week_Txt;

    protected override void BuildLayout(Layout ui) {
        ui.Box(out awayBackground_Img, Theme.Card, team => {
            team.Picture(out awayLogo_Img, null).At(24, 16).Sized(160, 160);
            team.Text(out awayName_Txt, "", "t28").At(208, 48).Wide(200);
            team.Text(out awayRecord_Txt, "", "h24").At(208, 96).Wide(200);
        }).At(192, 240).Sized(448, 192);
        ui.Box(out homeBackground_Img, Theme.Card, team => {
            team.Picture(out homeLogo_Img, null).At(264, 16).Sized(160, 160);
            team.Text(out homeName_Txt, "", "t28").At(40, 48).Wide(200).Aligned(Align.End);
            team.Text(out homeRecord_Txt, "", "h24").At(40, 96).Wide(200).Aligned(Align.End);
        }).At(640, 240).Sized(448, 192);
        ui.Text(out week_Txt, "", "h24").At(440, 192).Wide(400).Aligned(Align.Middle);
        ui.Text(out stadium_Txt, "", "h24").At(440, 448).Wide(400).Aligned(Align.Middle);
        ui.Text(out city_Txt, "", "r18").At(440, 480).Wide(400).Aligned(Align.Middle);
    }
}
