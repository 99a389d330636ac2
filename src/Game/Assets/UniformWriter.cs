namespace OrvoFootball;

/// <summary>
/// Writes a player's number on a picture of a jersey, in the uniform's font and colors. On the field, the window writes
/// the numbers itself, so that not every man needs his own picture.
/// </summary>
public static class UniformWriter {
    /// <summary>Width and height of a jersey's picture, in pixels, as all numbers here.</summary>
    const int JerseySize = 512;
    /// <summary>The distance from one digit to the next.</summary>
    const int DigitStep = 50;
    // The places of the numbers, from the picture's lower left corner.
    const int BackMiddleX = 156, BackBottomY = 82;
    const int FrontMiddleX = 71, FrontBottomY = 300;

    /// <summary>
    /// The jersey with the number on back and chest, painted when it is first read. A jersey of another size is scaled.
    /// </summary>
    public static Picture CreateJersey(Picture baseTexture, UniformConfig config, string name, int number) {
        return new(JerseySize, JerseySize, Paint) { Name = name + number };

        Pixel[] Paint() {
            Pixel[] pixels = [.. TextureUtility.ScaleTexture(baseTexture, JerseySize, JerseySize).Pixels];
            Color? outer = config.JerseyHasNumberOuterOutline() ? config.GetNumberOuterOutlineColor() : null;
            Color? inner = config.JerseyHasNumberInnerOutline() ? config.GetNumberInnerOutlineColor() : null;
            WriteNumbers(pixels, number, config.GetNumberFontType(), config.GetNumberFillColor(), outer, inner);
            return pixels;
        }
    }

    /// <summary>
    /// Writes the number on the back, and upside down on the chest, as that part of the picture is. If the font is
    /// missing, the jersey stays plain.
    /// </summary>
    public static void WriteNumbers(Pixel[] jersey, int number, int numberFontIndex, Color fill, Color? outer = null,
        Color? inner = null) {
        var digits = LoadTextures(numberFontIndex);
        if (digits.Count < 10) return;
        number = Math.Clamp(number, 0, 99);
        Pixel ink = TextureUtility.ToPixel(fill);
        // A missing outline gets the number's color. If only the outer one is missing, the jersey shows in its place.
        Pixel within = inner is { } line ? TextureUtility.ToPixel(line) : ink;
        Pixel? around = null;
        if (outer is { } edge) around = TextureUtility.ToPixel(edge);
        else if (inner is null) around = ink;

        Picture[] written = number < 10 ? [digits[number]] : [digits[number / 10], digits[number % 10]];
        for (int i = 0; i < written.Length; i++) {
            int left = i * DigitStep - written.Length * DigitStep / 2;
            WriteDigit(jersey, written[i], ink, within, around, BackMiddleX + left, BackBottomY);
            WriteDigit(jersey, TextureUtility.RotateTexture(written[^(i + 1)], 180), ink, within, around,
                FrontMiddleX + left, FrontBottomY);
        }
    }

    /// <summary>The masks of a font's ten digits.</summary>
    public static IReadOnlyList<Picture> LoadTextures(int numberFontIndex) =>
        World.Current.Content.Open($"front_back_number_textures/{numberFontIndex}")?.LoadAll<Picture>() ?? [];

    static void WriteDigit(Pixel[] jersey, Picture digit, Pixel ink, Pixel within, Pixel? around, int left,
        int bottom) {
        for (int i = 0; i < digit.Pixels.Length; i++) {
            var mask = digit.Pixels[i];
            Pixel? painted = mask switch {
                { G: > 0 } => around,
                { B: > 0 } => within,
                { R: > 0 } => ink,
                _ => null,
            };
            int x = left + i % digit.Width;
            int y = bottom + i / digit.Width;
            if (painted is { } color && (uint)x < JerseySize && (uint)y < JerseySize)
                jersey[y * JerseySize + x] = color;
        }
    }
}
