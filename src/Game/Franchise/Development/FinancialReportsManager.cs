namespace OrvoFootball;

/// <summary>The financial report: revenue and expenses of three years.</summary>
public sealed partial class FinancialReportsManager : HubWindow {
    protected override HubTab Home => HubTab.FrontOffice;
    public override int Legend => BottomBarManager.NoLegend;
    public override Element? FirstFocus => null;

    /// <summary>Year of the current financial books. As soon as a season is over, this is the next year.</summary>
    internal static int BookYear => FranchiseManager.baseYear + League.seasonNumber;

    public override void ShowWindow() {
        base.ShowWindow();
        var color = TeamColor.BehindWhiteText(UserTeam);
        funds.On(new Plate(Color.Lerp(Theme.Panel, color, 0.35f)) { FillTo = color, IsSideways = true });
        teamLogo_Img.Picture = UserTeam.GetLargeLogo();
        SetDataInWindow();
    }

    void SetDataInWindow() {
        int revenue = TotalOfThisYear(revenues);
        int expenses = -TotalOfThisYear(costs);
        int profit = revenue - expenses;
        availableFunds_Txt.Text = ContractCalculator.GetCurrencyDisplay_Long(League.GetAvailableFunds());
        revenue_Txt.Text = ContractCalculator.GetCurrencyDisplay_Short(revenue);
        expenses_Txt.Text = ContractCalculator.GetCurrencyDisplay_Short(expenses);
        profit_Txt.Text = ContractCalculator.GetCurrencyDisplay_Short(profit);
        profit_Txt.Color = profit < 0 ? Theme.Bad : Theme.Good;
        foreach (var (heading, ago) in years_Txt) heading.Text = $"{BookYear - ago}";
        foreach (var (text, category, ago) in amounts_Txt) {
            int amount = League.GetBook(category)![ago];
            text.Text = amount == 0 ? "-" : ContractCalculator.GetCurrencyDisplay_Short(Math.Abs(amount));
        }
    }

    static int TotalOfThisYear(IReadOnlyList<(string, FinancialCategory Category)> lines) =>
        lines.Sum(line => League.GetBook(line.Category)![0]);
}
