namespace OrvoFootball;

/// <summary>A button for a round of a coming draft, with the number of picks the team can trade.</summary>
sealed class TradeDraftPickSlot {
    static readonly Vector2 Size = new(160, 116);

    readonly Element round_Txt, picks_Txt, strike;
    readonly string round;

    internal Element Button { get; }

    internal TradeDraftPickSlot(Layout ui, Vector2 at, int round, Action select) {
        this.round = TradesManager.GetRoundTextFromInt(round);
        Button = ui.Make("pick").At(at.X, at.Y).Sized(Size.X, Size.Y).WithLook(Theme.Button);
        Button.Pressed = select;
        var inside = new Layout(Button);
        inside.Text(out round_Txt, "", "h18").At(4, 30).Sized(Size.X - 8, 24).Aligned(Align.Middle);
        inside.Text(out picks_Txt, "", "t15").At(4, 62).Sized(Size.X - 8, 20).Aligned(Align.Middle);
        strike = inside.Box(Theme.Off).Sized(0, 2);
    }

    internal void Show(int picks) {
        bool isAvailable = picks > 0;
        Button.IsInteractable = isAvailable;
        round_Txt.Text = isAvailable ? $"- {round} -" : round;
        picks_Txt.Text = picks == 1 ? "1 PICK AVAILABLE" : $"{picks} PICKS AVAILABLE";
        picks_Txt.Color = isAvailable ? Theme.Good : Theme.Bad;
        strike.IsShown = !isAvailable;
        strike.At((Size.X - round_Txt.TextWidth) / 2, 42).Wide(round_Txt.TextWidth);
    }
}
