namespace OrvoFootball.Desktop;

/// <summary>How tall and how heavy a man is beside the shaped one, who has 75 inches and 215 pounds.</summary>
readonly record struct Build(float Height, float Girth) {
    internal static readonly Build Shaped = new(1, 0);

    /// <summary>The build of a man of so many inches and pounds.</summary>
    internal static Build Of(float inches, float pounds) {
        float height = PlayerData.BodyHeight(inches);
        return new(height, MathF.Sqrt(Math.Clamp(pounds, 140, 420) / 215 / (height * height)) - 1);
    }
}
