namespace OrvoFootball;

public partial class ScoreclockManager {
    const float SideWidth = 344;

    Element homeLogo_Img, awayLogo_Img, homeBackground_Img, awayBackground_Img, homeTeam_Txt, awayTeam_Txt, homeScore_Txt, awayScore_Txt;
    /// <summary>The time-outs: their value is how many are left.</summary>
    Element homeTimeouts, awayTimeouts;
    Element homePossessionIndicator_GO, awayPossessionIndicator_GO, gameClock_Txt, quarter_Txt;
    // The situation, under the side that has the ball.
    Element downAndDistanceParent, personnel_Txt, arrow_Img, yardline_Txt, downAndDistance_Txt, playClock_Txt;
    // Notices that take the situation's place for a moment.
    Element homeTimeout, awayTimeout, homePenalty, awayPenalty, homeScorePopup, awayScorePopup;

    protected override void BuildLayout(Layout ui) {
        Side(ui, 224, out homeBackground_Img, out homeLogo_Img, out homeTeam_Txt, out homeScore_Txt, out homeTimeouts, out homePossessionIndicator_GO);
        Side(ui, 712, out awayBackground_Img, out awayLogo_Img, out awayTeam_Txt, out awayScore_Txt, out awayTimeouts, out awayPossessionIndicator_GO);
        ui.Box(new Plate(Theme.Night), clock => {
            clock.Text(out gameClock_Txt, "", "h24#").At(0, 4).Wide(144).Aligned(Align.Middle);
            clock.Text(out quarter_Txt, "", "r16").At(0, 32).Wide(144).Aligned(Align.Middle);
        }).At(568, 20).Sized(144, 56);
        ui.Row(out downAndDistanceParent, row => {
            row.Flag(out personnel_Txt, "", Theme.Night);
            row.Icon(out arrow_Img, Icon.Up, 16);
            row.Flag(out yardline_Txt, "", Theme.Night);
            row.Flag(out downAndDistance_Txt, "", Theme.Night);
            row.Flag(out playClock_Txt, "", Theme.Night);
        }).Gap(4).At(224, 80).Hidden();
        Messages(ui, 224, out homeTimeout, out homePenalty, out homeScorePopup);
        Messages(ui, 712, out awayTimeout, out awayPenalty, out awayScorePopup);
    }

    static void Side(Layout ui, float x, out Element background, out Element logo, out Element team, out Element score, out Element timeouts,
        out Element possession) {
        background = ui.Make("side").On(Theme.Card).At(x, 20).Sized(SideWidth, 56);
        var side = new Layout(background);
        side.Picture(out logo, null).At(24, 4).Sized(48, 48);
        side.Text(out team, "", "h24").At(88, 8).Wide(88);
        side.Pips(out timeouts, 3, 20, 4).At(88, 44);
        side.Icon(out possession, Icon.Ball, 20).At(192, 18).Hidden();
        side.Text(out score, "", "h24#").At(248, 16).Wide(72).Aligned(Align.End);
    }

    static void Messages(Layout ui, float x, out Element timeout, out Element penalty, out Element score) {
        ui.Flag(out timeout, "TIMEOUT", Theme.Night).At(x, 80).Wide(SideWidth).Hidden();
        ui.Flag(out penalty, "FLAG", Theme.Night).At(x, 80).Wide(SideWidth).Hidden();
        ui.Flag(out score, "", Theme.Night).At(x, 80).Wide(SideWidth).Hidden();
    }
}
