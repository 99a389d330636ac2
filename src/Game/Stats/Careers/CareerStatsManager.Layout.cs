namespace OrvoFootball;

public partial class CareerStatsManager {
    const int RowsShown = 8;

    Element band, playerPortrait_Img, teamLogo_Img, playerName_Txt, playerDescription_Txt;
    PageSwitch categorySwitch;
    /// <summary>One table per category, because their columns differ.</summary>
    readonly Table<PlayerStats>[] lists = new Table<PlayerStats>[categories.Length];

    protected override void BuildLayout(Layout ui) {
        ui.Stage();
        ui.Box(out band, Theme.None).Sized(Theme.Screen.X, 136);
        ui.Box(new Plate(Color.Black.WithAlpha(0.28f))).At(48, 16).Sized(120, 120);
        ui.Picture(out playerPortrait_Img, null).At(52, 20).Sized(116, 116);
        ui.Picture(out teamLogo_Img, null).At(1124, 14).Sized(108, 108).WithShadow();
        ui.Text(out playerName_Txt, "", "t40").At(192, 32).Wide(800);
        ui.Text(out playerDescription_Txt, "", "c17").At(192, 84);
        categorySwitch = new(ui, 160, () => StepCategory(-1), () => StepCategory(1));
        categorySwitch.Element.At(48, 152);
        ui.Text("With playoffs", "t18").Colored(Theme.Dim).At(1032, 160).Wide(200).Aligned(Align.End);
        for (int i = 0; i < categories.Length; i++) {
            int[] stats = PlayerStats.GetStatsForCategory(categories[i])!;
            ui.Table(out lists[i], 1184, 48, RowsShown, [
                new("Season", 96, season => $"{season.StatYear}", Align.Start) { Color = Theme.White, Style = "c20" },
                new("Team", 108, season => season.StatYearTeam, Align.Start) { Style = "c20" },
                new("Year", 98, season => $"{season.StatYear - allStats.Min(stats => stats.StatYear) + 1}") {
                    Sort = () => SelectColumn(0),
                    Style = "c20",
                },
                .. stats.Select((stat, index) => StatColumn(stat, column: index + 1)),
            ]).At(48, 200).Hidden();
            lists[i].SteeredSideways = StepColumn;
            lists[i].WhenEmpty = "No seasons played yet.";
        }
    }

    Column<PlayerStats> StatColumn(int stat, int column) =>
        new(PlayerStats.GetStatAbbreviation(stat), 0, season => season.GetStatByIndex(stat)) {
            Sort = () => SelectColumn(column),
            Style = "c20",
        };
}
