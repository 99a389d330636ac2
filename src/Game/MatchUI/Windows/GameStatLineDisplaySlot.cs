namespace OrvoFootball;

/// <summary>One stat of both teams, with a bar that shows which team has more.</summary>
public sealed class GameStatLineDisplaySlot {
    const float Width = 1184, lineFillPadding = 0.005f, minLineFill = 0.005f, maxLineFill = 0.99f;
    static readonly Color largerColor = Theme.White, smallerColor = Theme.White.WithAlpha(0.5f);

    readonly Element homeValue_Txt, awayValue_Txt, homeLine_Img, awayLine_Img;

    public GameStatLineDisplaySlot(Layout ui, string title) {
        var line = new Layout(ui.Make(title).Sized(Width, 58));
        line.Text(out awayValue_Txt, "", "h32#").At(0, 2).Sized(160, 36);
        line.Text(out homeValue_Txt, "", "h32#").At(Width - 160, 2).Sized(160, 36).Aligned(Align.End);
        line.Text(title, "t18").At(392, 8).Sized(400, 24).Aligned(Align.Middle).Colored(Theme.Soft);
        awayLine_Img = line.Make("away line").At(0, 40).Sized(0, 8);
        homeLine_Img = line.Make("home line").At(0, 40).Sized(0, 8);
    }

    /// <param name="reversed">Whether less is better, as with turnovers.</param>
    public void SetData(int home, int away, bool reversed = false) {
        homeValue_Txt.Text = $"{home}";
        awayValue_Txt.Text = $"{away}";
        var (homeFill, awayFill) = Fills(home, away);
        var homeColor = home < away ? smallerColor : largerColor;
        var awayColor = away < home ? smallerColor : largerColor;
        if (reversed) (homeFill, awayFill, homeColor, awayColor) = (awayFill, homeFill, awayColor, homeColor);
        awayLine_Img.On(new Plate(awayColor) { IsSlanted = true }).Sized(awayFill * Width, 8);
        homeLine_Img.On(new Plate(homeColor) { IsSlanted = true })
            .At((1 - homeFill) * Width, 40).Sized(homeFill * Width, 8);
    }

    /// <summary>The lengths of both bars, as shares of the line. A team that lost yards has almost no bar.</summary>
    internal static (float Home, float Away) Fills(int home, int away) {
        float sum = home + away;
        if (sum == 0) return (0.5f - lineFillPadding, 0.5f - lineFillPadding);
        if (home < 0 && away < 0) return (minLineFill, minLineFill);
        if (home < 0) return (minLineFill, maxLineFill);
        if (away < 0) return (maxLineFill, minLineFill);
        return (ShareOf(home), ShareOf(away));

        float ShareOf(int value) => Math.Clamp(value / sum - lineFillPadding, minLineFill, maxLineFill);
    }
}
