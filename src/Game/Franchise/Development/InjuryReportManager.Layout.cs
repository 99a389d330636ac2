namespace OrvoFootball;

public partial class InjuryReportManager {
    const float RowHeight = 64, TeamWidth = 250, LogoWidth = 48;

    internal Element activePlayer = null!;
    Element title_Txt = null!, glow = null!, injury_Txt = null!, return_Txt = null!, recovery_Img = null!;
    PageSwitch teams = null!;
    internal Table<PlayerData> lines = null!;
    PlayerCard playerCard = null!;

    protected override void BuildLayout(Layout ui) {
        ui.Box(out glow, Theme.None).At(0, 0).Sized(Theme.Screen.X, Theme.Screen.Y - Theme.BottomBar);
        var page = ui.Page(out title_Txt, "Injury report");
        page.Values(values => teams = new(values, TeamWidth, SelectPreviousTeam, SelectNextTeam, logoWidth: LogoWidth));
        page.Table(out lines, RowHeight, [
            new("Player", 0, player => player.FirstInitalAndLastName, Align.Start) {
                Color = Theme.White,
                Style = "c20",
            },
            new("Pos", 48, player => $"{player.PlayerPosition}") { Style = "c20" },
            new("Injury", 240, player => Common.EnumToString($"{player.CurrentInjury!.injuryType}"), Align.Start) {
                Style = "c20",
            },
            new("Back in", 146, player => ReturnText(player.CurrentInjury!), Align.Start) { Style = "c20" },
            new("Recovery", 118, Align: Align.End),
        ], row => {
            var recovery = row.Gauge(0).At(654, 29).Sized(114, 10);
            return player => recovery.Fill = RecoveredShare(player.CurrentInjury!);
        });
        lines.WhenEmpty = "No injuries.";
        page.Side(out activePlayer, "", card => {
            playerCard = new(card);
            card.Text(out injury_Txt, "", "t40").Colored(Theme.Bad).At(20, 322).Wide(328);
            card.Text(out return_Txt, "", "t22").Colored(Theme.Soft).At(20, 372).Wide(328);
            card.Gauge(out recovery_Img, 0).At(22, 416).Sized(324, 16);
        });
    }
}
