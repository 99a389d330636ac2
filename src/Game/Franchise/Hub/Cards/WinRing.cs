namespace OrvoFootball;

/// <summary>A ring filled by the share of games won.</summary>
sealed class WinRing {
    readonly Element ring;

    internal WinRing(Layout ui, Vector2 at, float size) =>
        ui.Ring(out ring, 0, "").At(at.X, at.Y).Sized(size, size).Styled($"h{(int)(size * 0.28f)}");

    internal void Show(int wins, int losses) {
        ring.Text = FranchiseScheduleManager.WinPercentage(wins, losses);
        ring.Fill = (float)wins / Math.Max(wins + losses, 1);
    }
}
