namespace OrvoFootball.Desktop;

/// <summary>
/// A man's height and girth compared with the modeled body, which is 75 inches tall and weighs 215 pounds.
/// </summary>
readonly record struct Build(float Height, float Girth) {
    internal static readonly Build Shaped = new(1, 0);

    internal static Build Of(float inches, float pounds) {
        float height = PlayerData.BodyHeight(inches);
        return new(height, MathF.Sqrt(Math.Clamp(pounds, 140, 420) / 215 / (height * height)) - 1);
    }
}
