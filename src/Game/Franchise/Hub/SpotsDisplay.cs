namespace OrvoFootball;

/// <summary>Number of filled spots, such as 49/53, with a bar.</summary>
sealed class SpotsDisplay {
    readonly Element filled_Txt, places_Txt, gauge;

    internal SpotsDisplay(Layout card, Vector2 at, float width, bool isInMiddle = false) {
        Element filled = null!;
        Element places = null!;
        card.Row(row => {
            row.Text(out filled, "", "n96");
            row.Text(out places, "", "t40").High(88).Aligned(Align.Start, Align.End).Colored(Theme.Soft);
        }).Gap(4).Items(isInMiddle ? Align.Middle : Align.Start, Align.End).At(at.X, at.Y).Sized(width, 88);
        card.Gauge(out gauge, 0).At(at.X + 3, at.Y + (isInMiddle ? 120 : 100)).Sized(width - 6, 8);
        filled_Txt = filled;
        places_Txt = places;
    }

    /// <param name="needsMore">Whether the open spots must be filled. The number then has the warning color.</param>
    internal void Show(int filled, int places, bool needsMore = false) {
        filled_Txt.Text = $"{filled}";
        filled_Txt.Color = needsMore ? Theme.Warn : Theme.White;
        places_Txt.Text = $"/{places}";
        gauge.Fill = (float)filled / places;
    }
}
