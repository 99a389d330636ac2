namespace OrvoFootball;

public partial class CoinTossManager {
    Element awayCoinTossChoices_CG, awayHeads_Btn, awayTails_Btn;
    Element awayKickChoices_CG, awayKickoff_Btn, awayReceive_Btn, homeKickChoices_CG, homeKickoff_Btn, homeReceive_Btn;
    Element awayCenterStatus_Txt, homeCenterStatus_Txt, awayFooterStatus_Txt, homeFooterStatus_Txt;
    Element awayTeamLogo_Img, awayTeamBackground_Img, homeTeamLogo_Img, homeTeamBackground_Img;
    Element coin_Trans, overtimeRules_CG;

    protected override void BuildLayout(Layout ui) {
        Vector2 choicesAt = new(80, 128), choicesSize = new(240, 128);
        ui.Box(out awayTeamBackground_Img, Theme.Card, away => {
            away.Picture(out awayTeamLogo_Img, null).At(160, 24).Sized(80, 80);
            away.Place(out awayCoinTossChoices_CG, choicesAt, choicesSize, calls => {
                calls.Button(out awayHeads_Btn, "HEADS", SelectHeads).Wide(240);
                calls.Button(out awayTails_Btn, "TAILS", SelectTails).At(0, 64).Wide(240);
            });
            away.Place(out awayKickChoices_CG, choicesAt, choicesSize, kicks => {
                kicks.Button(out awayKickoff_Btn, "KICKOFF", SelectKickoff_AwayTeam).Wide(240);
                kicks.Button(out awayReceive_Btn, "RECEIVE", SelectKickReturn_AwayTeam).At(0, 64).Wide(240);
            });
            Status(away, out awayCenterStatus_Txt, out awayFooterStatus_Txt);
        }).At(96, 176).Sized(400, 368);
        ui.Box(out homeTeamBackground_Img, Theme.Card, home => {
            home.Picture(out homeTeamLogo_Img, null).At(160, 24).Sized(80, 80);
            home.Place(out homeKickChoices_CG, choicesAt, choicesSize, kicks => {
                kicks.Button(out homeKickoff_Btn, "KICKOFF", SelectKickoff_HomeTeam).Wide(240);
                kicks.Button(out homeReceive_Btn, "RECEIVE", SelectKickReturn_HomeTeam).At(0, 64).Wide(240);
            });
            Status(home, out homeCenterStatus_Txt, out homeFooterStatus_Txt);
        }).At(784, 176).Sized(400, 368);
        ui.Picture(out coin_Trans, null).At(576, 296).Sized(128, 128);
        ui.Box(out overtimeRules_CG, Theme.Card).At(96, 568).Sized(1088, 96);
        foreach (var part in (Element[])[awayKickChoices_CG, homeKickChoices_CG, coin_Trans, overtimeRules_CG]) part.Close(0);
    }

    static void Status(Layout side, out Element center, out Element footer) {
        side.Text(out center, "", "r18").At(24, 272).Wrapped(352).Aligned(Align.Middle);
        side.Text(out footer, "", "h20").At(24, 328).Wide(352).Aligned(Align.Middle);
    }
}
