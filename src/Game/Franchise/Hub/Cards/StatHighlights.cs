namespace OrvoFootball;

/// <summary>Up to three stats side by side, each value above its name.</summary>
sealed class StatHighlights {
    static readonly float[] offsets = [0, 56, 122];
    const float Gap = 10;

    readonly float left, spacingFactor;
    readonly Element[] values_Txt = new Element[3], titles_Txt = new Element[3];

    /// <param name="spacingFactor">Factor for the distance between the stats. Above 1 on wider cards.</param>
    internal StatHighlights(Layout ui, Vector2 at, float spacingFactor = 1) {
        left = at.X;
        this.spacingFactor = spacingFactor;
        for (int i = 0; i < offsets.Length; i++) {
            values_Txt[i] = ui.Text("", "t22").At(left, at.Y);
            titles_Txt[i] = ui.Text("", "t15").Colored(Theme.Dim).At(left, at.Y + 26);
        }
    }

    /// <summary>Shows up to three stats. The list holds each name, followed by its value.</summary>
    internal void Show(IReadOnlyList<string> pairs) {
        float end = left - Gap;
        for (int i = 0; i < offsets.Length; i++) {
            bool hasStat = 2 * i + 1 < pairs.Count;
            titles_Txt[i].Text = hasStat ? pairs[2 * i] : "";
            values_Txt[i].Text = hasStat ? pairs[2 * i + 1] : "";
            // A long value, such as 32/42, moves the next one to the right.
            float x = MathF.Max(left + MathF.Round(offsets[i] * spacingFactor), end + Gap);
            values_Txt[i].At(x, values_Txt[i].Position.Y);
            titles_Txt[i].At(x, titles_Txt[i].Position.Y);
            end = x + MathF.Max(values_Txt[i].TextWidth, titles_Txt[i].TextWidth);
        }
    }
}
