using System.Globalization;

namespace OrvoFootball;

/// <summary>A ring that is filled as far as games were won.</summary>
sealed class WinRing {
    readonly Element ring;

    internal WinRing(Layout ui, Vector2 at, float size) => ui.Ring(out ring, 0, "").At(at.X, at.Y).Sized(size, size).Styled($"h{(int)(size * 0.28f)}");

    internal void Show(int wins, int losses) {
        ring.Text = TextOf(wins, losses);
        ring.Fill = (float)wins / Math.Max(wins + losses, 1);
    }

    /// <summary>As fans write it: .625, and 1.00 for those who have lost none.</summary>
    internal static string TextOf(int wins, int losses) => losses == 0 ? wins > 0 ? "1.00" : ".000"
        : ((float)wins / (wins + losses)).ToString("F3", CultureInfo.InvariantCulture)[1..];
}
