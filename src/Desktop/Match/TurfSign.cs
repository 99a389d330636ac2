using OrvoFootball.Engine;
using Raylib_cs;
using Color = OrvoFootball.Engine.Color;

namespace OrvoFootball.Desktop;

/// <summary>
/// Down and distance on the grass beside the ball, on the offense's color and beside its logo. The sign turns toward
/// the camera.
/// </summary>
sealed class TurfSign : IDisposable {
    const int TextWidth = 384, LogoWidth = 112, Width = LogoWidth + TextWidth, Height = 176, BorderWidth = 9;
    /// <summary>Length and depth of the sign, and its distance beyond the line of scrimmage, in units.</summary>
    const float SignLength = TextLength + LogoLength, SignDepth = 0.95f, DistanceBeyondLine = 0.12f;
    const float TextLength = 2.1f, LogoLength = TextLength * LogoWidth / TextWidth;

    Texture2D picture;
    (string Text, Color Background, Picture? Logo) painted;
    /// <summary>
    /// The next sign, painted on another thread: it changes when the next play is set up, and that must not stutter.
    /// </summary>
    Task<Pixel[]>? painting;

    internal void Draw(in ViewPoint from) {
        if (DownAndDistanceMarker.instance is not { alpha: > 0, text: not "" } sign) return;
        if (!TryPaint(sign.text, sign.background, sign.logo)) return;

        // The text is turned in steps of 90 degrees, to be upright for the camera.
        var look = from.Lens.Ahead;
        var up = sign.isForSidelineView ? new Vector3(MathF.Sign(look.X), 0, 0) : new(0, 0, MathF.Sign(look.Z));
        var right = Vector3.Cross(Vector3.UnitY, up);
        float along = sign.isForSidelineView ? SignLength : SignDepth;
        float ahead = Game.OffensiveFieldDirection * (along / 2 + DistanceBeyondLine);
        // The logo makes the sign longer on the side away from the ball, where fewer linemen hide it.
        float aside = sign.isForSidelineView ? 0 : -LogoLength / 2;
        var middle = sign.Node.Position + new Vector3(aside, 0.003f, ahead);

        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.SetTexture(picture.Id);
        Rlgl.Begin(DrawMode.Quads);
        Rlgl.Color4f(1, 1, 1, 0.94f * sign.alpha);
        foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(0, 0), (0, 1), (1, 1), (1, 0)]) {
            // Slanted, like everything else in the broadcast's graphics.
            float slant = (0.5f - y) * SignDepth * 0.3f;
            var corner = middle + right * ((x - 0.5f) * SignLength + slant) + up * ((0.5f - y) * SignDepth);
            Rlgl.TexCoord2f(x, y);
            Rlgl.Vertex3f(corner.X, corner.Y, corner.Z);
        }
        Rlgl.End();
        Rlgl.SetTexture(0);
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthTest();
    }

    /// <summary>False until the sign has been painted.</summary>
    bool TryPaint(string text, Color color, Picture? logo) {
        if (painted != (text, color, logo)) {
            painted = (text, color, logo);
            painting = Task.Run(() => Paint(text, color, Width, Height, BorderWidth, LogoWidth, logo));
        }
        if (painting is null) return true;
        if (!painting.IsCompleted) return false;
        if (picture.Id != 0) Raylib.UnloadTexture(picture);
        picture = PictureUpload.Make(painting.GetAwaiter().GetResult(), Width, Height);
        // Keeps the sign sharp when it is seen at a flat angle.
        Raylib.SetTextureFilter(picture, TextureFilter.Anisotropic4X);
        Raylib.SetTextureWrap(picture, TextureWrap.Clamp);
        painting = null;
        return true;
    }

    /// <summary>
    /// Paints a text in a color that can be read on its background. A border in the text's color sets the sign apart
    /// from grass or a logo of the same color.
    /// </summary>
    /// <param name="border">Width of the border in pixels.</param>
    /// <param name="logoWidth">Width of the field for the logo, to the left of the text.</param>
    internal static Pixel[] Paint(
        string text, Color color, int width, int height, int border = 0, int logoWidth = 0, Picture? logo = null) {
        var (background, letterColor) = Theme.TextOn(color);
        var pixels = new Pixel[width * height];
        var font = FontFace.Heavy;
        text = text.ToUpperInvariant();
        // At a flat angle letters look lower than they are, so they are drawn high and narrow.
        float size = height * 0.9f;
        float natural = text.Sum(font.Width) * size;
        float stretch = MathF.Min(0.8f, 0.82f * (width - logoWidth) / natural);
        float x = (width + logoWidth - natural * stretch) / 2;
        var ink = new byte[pixels.Length];
        foreach (char letter in text) {
            var place = Matrix3x2.CreateScale(size * stretch, size) * Matrix3x2.CreateTranslation(x, height * 0.82f);
            var mask = new Mask(font.Outline(letter), place);
            for (int i = 0; i < mask.Coverage.Length; i++) {
                int at = (mask.Top + i / mask.Width) * width + mask.Left + i % mask.Width;
                if (at >= 0 && at < ink.Length) ink[at] = Math.Max(ink[at], mask.Coverage[i]);
            }
            x += font.Width(letter) * size * stretch;
        }

        for (int i = 0; i < pixels.Length; i++) {
            int column = i % width;
            int row = i / width;
            int fromEdge = Math.Min(Math.Min(column, width - 1 - column), Math.Min(row, height - 1 - row));
            // Many logos have their team's color, so theirs is the color of the letters.
            if (fromEdge < border || column < logoWidth) ink[i] = 255;
            var mixed = Color.Lerp(background, letterColor, ink[i] / 255f);
            pixels[i] = new((byte)(mixed.R * 255), (byte)(mixed.G * 255), (byte)(mixed.B * 255));
        }
        if (logo is not null) PaintLogo(logo, pixels, width, height, logoWidth, border);
        return PictureUpload.WithMipmaps(pixels, width, height);
    }

    /// <summary>Like the letters, the logo is drawn high and narrow.</summary>
    static void PaintLogo(Picture logo, Pixel[] pixels, int width, int height, int logoWidth, int border) {
        var mark = TextureUtility.ScaleTexture(logo, logoWidth - 2 * border, height - 2 * border);
        for (int row = 0; row < mark.Height; row++) {
            for (int column = 0; column < mark.Width; column++) {
                // Row 0 of a picture is its lowest.
                var ink = mark.Pixels[(mark.Height - 1 - row) * mark.Width + column];
                ref var under = ref pixels[(row + border) * width + column + border];
                float alpha = ink.A / 255f;
                under = new(Mix(under.R, ink.R), Mix(under.G, ink.G), Mix(under.B, ink.B));

                byte Mix(byte from, byte to) => (byte)(from + (to - from) * alpha);
            }
        }
    }

    public void Dispose() {
        if (picture.Id != 0) Raylib.UnloadTexture(picture);
    }
}
