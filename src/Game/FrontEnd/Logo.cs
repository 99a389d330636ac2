namespace OrvoFootball;

/// <summary>The game's name as a logo, the same wherever it is shown.</summary>
public static class Logo {
    public const string Claim = "36 teams, one champion";

    /// <summary>A symbol of the game, for places that are too small for its name.</summary>
    public static Icon Ball => MenuArt.Ball;

    /// <summary>
    /// The game's name on two slanted bars of this height, the second in a color that suits the background.
    /// </summary>
    public static Element Mark(this Layout ui, float height, Color second) => ui.Row(logo => {
        Word(logo, "ORVO", Theme.Blue);
        Word(logo, "FOOTBALL", second);

        void Word(Layout ui, string word, Color color) {
            var text = ui.Text(word).Inside(0.375f * height).High(height).On(new Plate(color) { IsSlanted = true });
            text.Style = new TextStyle(FontFace.Heavy, 0.92f * height, height);
        }
    }).Gap(MathF.Round(0.045f * height));
}
