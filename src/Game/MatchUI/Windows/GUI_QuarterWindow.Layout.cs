namespace OrvoFootball;

public partial class GUI_QuarterWindow {
    Element awayLogo, awayBackground, homeLogo, homeBackground, homeTeam_Txt, awayTeam_Txt, homeScore, awayScore, announcementText;

    protected override void BuildLayout(Layout ui) {
        ui.Box(out awayBackground, Theme.Card, team => {
            team.Picture(out awayLogo, null).At(16, 8).Sized(64, 64);
            team.Text(out awayTeam_Txt, "", "h24").At(96, 24).Wide(200);
            team.Text(out awayScore, "", "t28").At(312, 24).Wide(72).Aligned(Align.End);
        }).At(240, 320).Sized(400, 80);
        ui.Box(out homeBackground, Theme.Card, team => {
            team.Picture(out homeLogo, null).At(320, 8).Sized(64, 64);
            team.Text(out homeTeam_Txt, "", "h24").At(104, 24).Wide(200).Aligned(Align.End);
            team.Text(out homeScore, "", "t28").At(16, 24).Wide(72);
        }).At(640, 320).Sized(400, 80);
        ui.Text(out announcementText, "", "title").At(440, 264).Wide(400).Aligned(Align.Middle);
    }
}
