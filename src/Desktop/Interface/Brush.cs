using Raylib_cs;
using Color = OrvoFootball.Engine.Color;

namespace OrvoFootball.Desktop;

/// <summary>
/// Draws plain shapes in pixels. Upright edges fall exactly between two pixels, slanted ones are soft.
/// </summary>
sealed partial class Brush(Atlas atlas) : IDisposable {
    const int QuadMode = 7;
    /// <summary>Area in pixels above which a gradient would show bands.</summary>
    const float MostPixelsWithoutGrain = 15_000;

    readonly Grain grain = new();

    /// <summary>
    /// A box with leaning sides. A lean says how many pixels farther right the side is at the top than at the bottom.
    /// </summary>
    internal void Box(float left, float top, float right, float bottom, Color upper, Color lower,
        float leanLeft = 0, float leanRight = 0) {
        float softLeft = leanLeft == 0 ? 0 : 0.5f;
        float softRight = leanRight == 0 ? 0 : 0.5f;
        bool isGrained = BeginGrain(left, top, right, bottom, upper, lower);
        Begin(atlas.Id);
        if (softLeft > 0) SoftEdge(left, top, bottom, leanLeft, upper, lower, toRight: true);
        Quad(new(left + leanLeft / 2 + softLeft, top), new(left - leanLeft / 2 + softLeft, bottom),
            new(right - leanRight / 2 - softRight, bottom), new(right + leanRight / 2 - softRight, top),
            upper, lower, lower, upper);
        if (softRight > 0) SoftEdge(right, top, bottom, leanRight, upper, lower, toRight: false);
        Rlgl.End();
        if (isGrained) grain.End();
    }

    /// <summary>
    /// A box with a gradient from left to right. <paramref name="from"/> and <paramref name="to"/> say where it starts
    /// and ends, as shares of the width.
    /// </summary>
    internal void SidewaysBox(float left, float top, float right, float bottom, Color first, Color second,
        float from, float to, float leanLeft, float leanRight) {
        float softLeft = leanLeft == 0 ? 0 : 0.5f;
        float softRight = leanRight == 0 ? 0 : 0.5f;
        float X(float share) => left + softLeft + (right - softRight - left - softLeft) * share;
        void Part(float start, float end, Color startColor, Color endColor) {
            if (end <= start) return;
            float lean1 = (leanLeft + (leanRight - leanLeft) * start) / 2;
            float lean2 = (leanLeft + (leanRight - leanLeft) * end) / 2;
            Quad(new(X(start) + lean1, top), new(X(start) - lean1, bottom),
                new(X(end) - lean2, bottom), new(X(end) + lean2, top), startColor, startColor, endColor, endColor);
        }

        bool isGrained = BeginGrain(left, top, right, bottom, first, second);
        Begin(atlas.Id);
        if (softLeft > 0) SoftEdge(left, top, bottom, leanLeft, first, first, toRight: true);
        Part(0, from, first, first);
        Part(from, to, first, second);
        Part(to, 1, second, second);
        if (softRight > 0) SoftEdge(right, top, bottom, leanRight, second, second, toRight: false);
        Rlgl.End();
        if (isGrained) grain.End();
    }

    bool BeginGrain(float left, float top, float right, float bottom, Color first, Color second) {
        bool isGrained = first != second && (right - left) * (bottom - top) > MostPixelsWithoutGrain;
        if (isGrained) grain.Begin();
        return isGrained;
    }

    /// <summary>
    /// A strip along a leaning side, one pixel wide, in which the color fades in toward the right or the left.
    /// </summary>
    static void SoftEdge(float x, float top, float bottom, float lean, Color upper, Color lower, bool toRight) {
        Color noUpper = upper.WithAlpha(0);
        Color noLower = lower.WithAlpha(0);
        Vector2 upperLeft = new(x + lean / 2 - 0.5f, top);
        Vector2 lowerLeft = new(x - lean / 2 - 0.5f, bottom);
        Vector2 lowerRight = new(x - lean / 2 + 0.5f, bottom);
        Vector2 upperRight = new(x + lean / 2 + 0.5f, top);
        if (toRight) Quad(upperLeft, lowerLeft, lowerRight, upperRight, noUpper, noLower, lower, upper);
        else Quad(upperLeft, lowerLeft, lowerRight, upperRight, upper, lower, noLower, noUpper);
    }

    /// <summary>Fills the area between a leaning side and an upright line beside it.</summary>
    internal void FillBeside(float side, float top, float bottom, float lean, float until) {
        var full = Color.Black;
        bool isLeft = until < side;
        float soft = isLeft ? -0.5f : 0.5f;
        Vector2 upper = new(side + lean / 2 + soft, top);
        Vector2 lower = new(side - lean / 2 + soft, bottom);
        Vector2 farUpper = new(until, top);
        Vector2 farLower = new(until, bottom);
        Begin(atlas.Id);
        if (isLeft) Quad(farUpper, farLower, lower, upper, full, full, full, full);
        else Quad(upper, lower, farLower, farUpper, full, full, full, full);
        SoftEdge(side, top, bottom, lean, full, full, toRight: !isLeft);
        Rlgl.End();
    }

    /// <summary>An upright box with a color for each corner.</summary>
    internal void Box(float left, float top, float right, float bottom, Color upperLeft, Color lowerLeft,
        Color upperRight, Color lowerRight) {
        Begin(atlas.Id);
        Quad(new(left, top), new(left, bottom), new(right, bottom), new(right, top),
            upperLeft, lowerLeft, lowerRight, upperRight);
        Rlgl.End();
    }

    /// <summary>Fills a shape with four corners, given counterclockwise from the upper left.</summary>
    internal void Shape(Vector2 a, Vector2 b, Vector2 c, Vector2 d, Color color) {
        Begin(atlas.Id);
        Quad(a, b, c, d, color, color, color, color);
        Rlgl.End();
    }

    /// <summary>Part of a ring, clockwise from the top, between two shares of a full turn.</summary>
    internal void Arc(Vector2 middle, float inner, float outer, float from, float to, Color color) {
        const int steps = 64;
        var clear = color.WithAlpha(0);
        Begin(atlas.Id);
        for (float t = from; t < to - 1e-4f;) {
            float next = Math.Min(to, MathF.Floor(t * steps + 1.001f) / steps);
            Vector2 a = DirectionAt(t);
            Vector2 b = DirectionAt(next);
            Part(a, b, inner - 0.5f, inner + 0.5f, clear, color);
            Part(a, b, inner + 0.5f, outer - 0.5f, color, color);
            Part(a, b, outer - 0.5f, outer + 0.5f, color, clear);
            t = next;
        }
        Rlgl.End();

        static Vector2 DirectionAt(float share) => new(MathF.Sin(share * MathF.Tau), -MathF.Cos(share * MathF.Tau));
        void Part(Vector2 a, Vector2 b, float near, float far, Color cNear, Color cFar) =>
            Quad(middle + a * far, middle + a * near, middle + b * near, middle + b * far, cFar, cNear, cNear, cFar);
    }

    /// <summary>Draws a letter or shape from the atlas, or nothing if its color is transparent.</summary>
    internal void Stamp(Spot spot, Vector2 a, Vector2 b, Vector2 c, Vector2 d, Color color) {
        if (color.A <= 0) return;
        Begin(atlas.Id);
        TexturedQuad(a, b, c, d, new(spot.X, spot.Y), new(spot.X + spot.Width, spot.Y + spot.Height),
            Atlas.Side, Atlas.Side, color);
        Rlgl.End();
    }

    /// <param name="isHollow">Whether something hides the shadow's middle, so that it need not be drawn.</param>
    internal void Shadow(float left, float top, float right, float bottom, float blur, Color color, bool isHollow) {
        if (blur <= 0 || color.A <= 0) return;
        float inX = Math.Min(blur, (right - left) / 2);
        float inY = Math.Min(blur, (bottom - top) / 2);
        const int side = Atlas.ShadowSide;
        float reachX = (blur + inX) / (2 * blur) * (side - 1);
        float reachY = (blur + inY) / (2 * blur) * (side - 1);
        ReadOnlySpan<float> xs = [left - blur, left + inX, right - inX, right + blur];
        ReadOnlySpan<float> ys = [top - blur, top + inY, bottom - inY, bottom + blur];
        ReadOnlySpan<float> us = [0.5f, 0.5f + reachX, 0.5f + reachX, 0.5f];
        ReadOnlySpan<float> vs = [0.5f, 0.5f + reachY, 0.5f + reachY, 0.5f];
        Begin(atlas.Shadow.Id);
        for (int i = 0; i < 3; i++) {
            for (int k = 0; k < 3; k++) {
                if (isHollow && i == 1 && k == 1) continue;
                TexturedQuad(new(xs[i], ys[k]), new(xs[i], ys[k + 1]), new(xs[i + 1], ys[k + 1]), new(xs[i + 1], ys[k]),
                    new(us[i], vs[k]), new(us[i + 1], vs[k + 1]), side, side, color);
            }
        }
        Rlgl.End();
    }

    /// <summary>
    /// Draws the part of a picture from <paramref name="from"/> to <paramref name="to"/>, given in its pixels.
    /// </summary>
    internal static void Picture(Texture2D texture, Vector2 a, Vector2 b, Vector2 c, Vector2 d,
        Vector2 from, Vector2 to, Color color) {
        Begin(texture.Id);
        TexturedQuad(a, b, c, d, from, to, texture.Width, texture.Height, color);
        Rlgl.End();
    }

    public void Dispose() => grain.Dispose();

    static void Begin(uint texture) {
        Rlgl.SetTexture(texture);
        Rlgl.Begin(QuadMode);
    }

    static void TexturedQuad(Vector2 a, Vector2 b, Vector2 c, Vector2 d, Vector2 from, Vector2 to,
        float width, float height, Color color) {
        SetColor(color);
        Corner(a, from.X / width, from.Y / height);
        Corner(b, from.X / width, to.Y / height);
        Corner(c, to.X / width, to.Y / height);
        Corner(d, to.X / width, from.Y / height);
    }

    static void Quad(Vector2 a, Vector2 b, Vector2 c, Vector2 d, Color ca, Color cb, Color cc, Color cd) {
        var full = Atlas.Solid;
        SetColor(ca);
        Corner(a, full.X, full.Y);
        SetColor(cb);
        Corner(b, full.X, full.Y);
        SetColor(cc);
        Corner(c, full.X, full.Y);
        SetColor(cd);
        Corner(d, full.X, full.Y);
    }

    static void Corner(Vector2 at, float u, float v) {
        Rlgl.TexCoord2f(u, v);
        Rlgl.Vertex2f(at.X, at.Y);
    }

    static void SetColor(Color color) =>
        Rlgl.Color4ub(ToByte(color.R), ToByte(color.G), ToByte(color.B), ToByte(color.A));
    static byte ToByte(float channel) => (byte)(Math.Clamp(channel, 0, 1) * 255 + 0.5f);
}
