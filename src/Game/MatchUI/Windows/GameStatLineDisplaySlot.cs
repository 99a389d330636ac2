namespace OrvoFootball;

/// <summary>One figure of both teams, with a bar that tells who has more of it.</summary>
public sealed class GameStatLineDisplaySlot {
    readonly Element homeValue_Txt, awayValue_Txt, homeLine_Img, awayLine_Img;

    public GameStatLineDisplaySlot(Layout ui, string title) {
        var line = new Layout(ui.Make(title).Sized(1184, 52));
        line.Text(title, "label").At(392, 0).Wide(400).Aligned(Align.Middle);
        line.Text(out homeValue_Txt, "", "h24").At(0, 8).Wide(96);
        line.Text(out awayValue_Txt, "", "h24").At(1088, 8).Wide(96).Aligned(Align.End);
        line.Gauge(out homeLine_Img, 0.5f).At(112, 32).Wide(472);
        line.Gauge(out awayLine_Img, 0.5f).At(600, 32).Wide(472);
    }

    /// <param name="reversed">Who has less of it is the better one.</param>
    public void SetData(int home, int away, bool reversed = false) { }
}
