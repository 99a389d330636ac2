namespace OrvoFootball;

public partial class PopupStatsManager {
    Element teamBackground_Img, teamLogo_Img, teamCity_Txt;
    Element driveStats_GO, driveStats_TimeOfPossession_Txt, driveStats_Plays_Txt, driveStats_RushPlays_Txt, driveStats_PassPlays_Txt;
    Element driveStats_Yards_Txt, driveStats_RushYards_Txt, driveStats_PassYards_Txt;
    Element playerStats_GO, playerPortrait_Img, playerNumber_Txt, playerPosition_Txt, playerName_Txt;
    Element qbStatsSection_GO, qbStats_Completions_Txt, qbStats_PassYards_Txt, qbStats_Touchdowns_Txt, qbStats_Interceptions_Txt;
    Element offensiveStatsSection_GO, offStats_Rushes_Txt, offStats_Receptions_Txt, offStats_Touchdowns_Txt;
    Element offStats_RushYards_Txt, offStats_ReceivingYards_Txt, offStats_Targets_Txt;
    Element defensiveStatsSection_GO, defStats_Tackles_Txt, defStats_Interceptions_Txt, defStats_DeflectedPasses_Txt, defStats_Sacks_Txt,
        defStats_FumbleRecoveries_Txt;

    protected override void BuildLayout(Layout ui) => ui.Box(out teamBackground_Img, Theme.Dialog, card => {
        card.Picture(out teamLogo_Img, null).At(16, 12).Sized(64, 64);
        card.Text(out teamCity_Txt, "", "h20").At(96, 8).Wide(240);
        card.Row(out driveStats_GO, row => {
            Figure(row, "Time", out driveStats_TimeOfPossession_Txt);
            Figure(row, "Plays", out driveStats_Plays_Txt);
            Figure(row, "Runs", out driveStats_RushPlays_Txt);
            Figure(row, "Passes", out driveStats_PassPlays_Txt);
            Figure(row, "Yards", out driveStats_Yards_Txt);
            Figure(row, "Rushing", out driveStats_RushYards_Txt);
            Figure(row, "Passing", out driveStats_PassYards_Txt);
        }).At(96, 40);
        card.Place(out playerStats_GO, new(336, 8), new(480, 72), player => {
            player.Picture(out playerPortrait_Img, null).Sized(48, 72);
            player.Text(out playerNumber_Txt, "", "r18").At(56, 0).Wide(40);
            player.Text(out playerPosition_Txt, "", "r18").At(96, 0).Wide(40);
            player.Text(out playerName_Txt, "", "h20").At(144, 0).Wide(336);
            player.Row(out qbStatsSection_GO, row => {
                Figure(row, "Comp", out qbStats_Completions_Txt);
                Figure(row, "Yards", out qbStats_PassYards_Txt);
                Figure(row, "TD", out qbStats_Touchdowns_Txt);
                Figure(row, "Int", out qbStats_Interceptions_Txt);
            }).At(56, 32);
            player.Row(out offensiveStatsSection_GO, row => {
                Figure(row, "Runs", out offStats_Rushes_Txt);
                Figure(row, "Yards", out offStats_RushYards_Txt);
                Figure(row, "Catches", out offStats_Receptions_Txt);
                Figure(row, "Yards", out offStats_ReceivingYards_Txt);
                Figure(row, "Targets", out offStats_Targets_Txt);
                Figure(row, "TD", out offStats_Touchdowns_Txt);
            }).At(56, 32).Hidden();
            player.Row(out defensiveStatsSection_GO, row => {
                Figure(row, "Tackles", out defStats_Tackles_Txt);
                Figure(row, "Sacks", out defStats_Sacks_Txt);
                Figure(row, "Int", out defStats_Interceptions_Txt);
                Figure(row, "Passes", out defStats_DeflectedPasses_Txt);
                Figure(row, "Fumbles", out defStats_FumbleRecoveries_Txt);
            }).At(56, 32).Hidden();
        }).Hidden();
    }).At(224, 560).Sized(832, 88);

    static void Figure(Layout row, string title, out Element figure) {
        var made = row.Make(title).Sized(64, 40);
        var ui = new Layout(made);
        ui.Text(title, "label").Wide(64);
        ui.Text(out figure, "", "r18").At(0, 18).Wide(64);
    }
}
