namespace OrvoFootball;

public partial class FinancialReportsManager {
    const int YearsShown = 3;
    const float TableWidth = 584, RowHeight = 56, YearWidth = 108;
    static readonly IReadOnlyList<(string Name, FinancialCategory Category)> revenues = [
        ("Ticket sales", FinancialCategory.TicketSales),
        ("Merchandise", FinancialCategory.Merchandise),
        ("Food and beverage", FinancialCategory.FoodAndBeverage),
        ("Playoffs", FinancialCategory.PlayoffBonus),
        ("League share", FinancialCategory.LeagueShare),
    ];
    static readonly IReadOnlyList<(string Name, FinancialCategory Category)> costs = [
        ("Player salaries", FinancialCategory.PlayerSalaries),
        ("Coach salaries", FinancialCategory.CoachSalaries),
        ("Facilities", FinancialCategory.Facilities),
        ("Scouting", FinancialCategory.Scouting),
    ];

    Element title_Txt = null!, funds = null!, teamLogo_Img = null!, availableFunds_Txt = null!, revenue_Txt = null!,
        expenses_Txt = null!, profit_Txt = null!;
    readonly List<(Element Text, int YearsAgo)> years_Txt = [];
    readonly List<(Element Text, FinancialCategory Category, int YearsAgo)> amounts_Txt = [];

    protected override void BuildLayout(Layout ui) {
        ui.Head(out title_Txt, "Financial report");
        ui.Place(out funds, new(48, 104), new(384, 176), card => {
            card.Picture(out teamLogo_Img, null).At(188, -28).Sized(232, 232).Alpha = 0.3f;
            card.Text("Available funds", "t15").At(24, 24);
            card.Text(out availableFunds_Txt, "", "h52").At(24, 88).Wide(336);
        }).ClipsChildren = true;
        BuildTotal(ui, "Revenue", 0, out revenue_Txt);
        BuildTotal(ui, "Expenses", 1, out expenses_Txt);
        BuildTotal(ui, "Profit", 2, out profit_Txt);
        BuildTable(ui, "Revenue", 48, revenues);
        BuildTable(ui, "Expenses", 648, costs);
        ui.Text("Salaries are paid before a season. The league share comes after it.", "b14").Colored(Theme.Soft)
            .At(664, 596);
    }

    static void BuildTotal(Layout ui, string caption, int place, out Element value) {
        Element valueText = null!;
        ui.Card(caption, card => card.Text(out valueText, "", "h48", caption).At(20, 76).Wide(211))
            .At(448 + 267 * place, 104).Sized(251, 176);
        value = valueText;
    }

    /// <summary>Builds a table of revenue or expenses, with a line for each category, and three years.</summary>
    void BuildTable(Layout ui, string title, float x, IReadOnlyList<(string Name, FinancialCategory Category)> lines) {
        ui.Text(title, "t22").Colored(Theme.Sky).At(x, 304);
        static float ColumnLeft(int year) => TableWidth - 16 - (YearsShown - year) * YearWidth;
        for (int year = 0; year < YearsShown; year++) {
            ui.Text(out var heading, "", "label", $"year{year}").Colored(Theme.Dim).At(x + ColumnLeft(year), 330)
                .Wide(YearWidth).Aligned(Align.End);
            years_Txt.Add((heading, year));
        }
        for (int line = 0; line < lines.Count; line++) {
            var (name, category) = lines[line];
            ui.Box(new Plate(line % 2 == 0 ? Theme.Raised : Theme.Panel), row => {
                row.Text(name, "c20").At(16, 0).High(RowHeight);
                for (int year = 0; year < YearsShown; year++) {
                    row.Text(out var amount, "", "c20", $"{category}{year}").Colored(Theme.Soft)
                        .At(ColumnLeft(year), 0).Sized(YearWidth, RowHeight).Aligned(Align.End);
                    amounts_Txt.Add((amount, category, year));
                }
            }).At(x, 356 + line * RowHeight).Sized(TableWidth, RowHeight);
        }
    }
}
