namespace OrvoFootball;

/// <summary>Up to three figures side by side, each over its name.</summary>
sealed class StatHighlights {
    static readonly float[] steps = [0, 56, 122];

    readonly Element[] values_Txt = new Element[3], titles_Txt = new Element[3];

    /// <param name="spread">How far they stand apart, where the card is wider.</param>
    internal StatHighlights(Layout ui, Vector2 at, float spread = 1) {
        for (int i = 0; i < steps.Length; i++) {
            float x = at.X + MathF.Round(steps[i] * spread);
            values_Txt[i] = ui.Text("", "t22").At(x, at.Y);
            titles_Txt[i] = ui.Text("", "t15").Colored(Theme.Dim).At(x, at.Y + 26);
        }
    }

    /// <summary>Names and values in turn, as the players' statistics tell them.</summary>
    internal void Show(IReadOnlyList<string> pairs) {
        for (int i = 0; i < steps.Length; i++) {
            bool isThere = 2 * i + 1 < pairs.Count;
            (titles_Txt[i].Text, values_Txt[i].Text) = isThere ? (pairs[2 * i], pairs[2 * i + 1]) : ("", "");
        }
    }
}
