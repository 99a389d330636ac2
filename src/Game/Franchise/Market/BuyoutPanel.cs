namespace OrvoFootball;

/// <summary>Asks whether to release a player or coach, and shows what that brings and costs.</summary>
sealed class BuyoutPanel {
    const float Inset = 32, ButtonHeight = 56;

    readonly Element title_Txt, text_Txt, result_Txt, costs;
    readonly StatTile refund, payout, net;

    /// <summary>The "Cancel" button. It has the focus first, so that one press too many releases nobody.</summary>
    internal Element CancelButton { get; }
    internal Element Release { get; }

    internal BuyoutPanel(Layout card, Action release, Action cancel) {
        var size = card.Into.Size;
        float width = size.X - 2 * Inset;
        card.Text(out title_Txt, "", "t40").At(Inset, Inset).Wide(width);
        card.Text(out text_Txt, "", "b16").Colored(Theme.Soft).At(Inset, 92).Wrapped(width);
        StatTile refund = null!;
        StatTile payout = null!;
        StatTile net = null!;
        costs = card.Row(tiles => {
            StatTile Tile(string title) => new(tiles, title, 132, "t40");
            refund = Tile("Salary refund");
            payout = Tile("Contract payout");
            net = Tile("Net amount");
        }).At(Inset, 196).Sized(width, 132);
        this.refund = refund;
        this.payout = payout;
        this.net = net;
        float below = size.Y - Inset - ButtonHeight;
        card.Text(out result_Txt, "", "t18").Colored(Theme.Bad).At(Inset, below - 48).Wide(width);
        var answers = card.Row(row => {
            row.Button("Release", release);
            row.Button("Cancel", cancel);
        }).At(Inset, below).Sized(width, ButtonHeight);
        Release = answers[0];
        CancelButton = answers[1];
        foreach (var answer in answers.Children)
            answer.Share().High(ButtonHeight).Aligned(Align.Middle).Styled("h24").Hinted(Hint.Press, onlyWhenLit: true);
    }

    /// <param name="buyout">Null for a player or coach without a contract.</param>
    internal void Show(string title, string text, Buyout? buyout) {
        title_Txt.Text = title;
        text_Txt.Text = text;
        result_Txt.Text = "";
        // It may lie where the mouse has just clicked to ask this.
        Release.IgnorePresses();
        costs.IsShown = buyout is not null;
        if (buyout is not { } b) return;
        refund.Value = ContractCalculator.GetCurrencyDisplay_Short(b.Refund);
        payout.Value = ContractCalculator.GetCurrencyDisplay_Short(b.Payout);
        net.Value = ContractCalculator.GetCurrencyDisplay_Short(b.Net);
        net.Color = b.Net > 0 ? Theme.Good : Theme.Bad;
    }

    internal void Refuse(string reason) => result_Txt.Text = reason;
}
