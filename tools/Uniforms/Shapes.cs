/*
 * Answers by arithmetic alone whether a point belongs to a band. Covers reduces the position to a
 * fraction of the band's width and a fraction of its repeat, then one case of the switch tests it.
 * Ragged outlines take their offsets from Noise and Peak, which both rest on RandomAt, a hash of a
 * whole number. No state is kept, so a point gets the same answer in any order of calls and on any
 * thread.
 */
namespace OrvoFootball.Tools.Uniforms;

/// <summary>
/// Shapes of bands: whether a point lies in one. <c>along</c> runs with the band, <c>across</c> from edge to edge.
/// </summary>
static class Shapes {
    public static bool Covers(Band band, float along, float across) {
        float from = band.From;
        float to = band.To;
        float size = band.Size;
        float length = band.Length;
        float share = (across - from) / (to - from);
        // Floor keeps the fraction from turning negative left of zero: with length 20, along -5
        // gives -0.25 + 1 = 0.75.
        float cell = length > 0 ? along / length - MathF.Floor(along / length) : 0;
        bool Between(float a, float b) => across >= a && across < b;
        // Moving the point shifts both edges alike and keeps the width: a slant of size 0.5 lies 5
        // higher at along 10.
        bool IsInside(float at) => at >= from && at < to;
        return band.Shape switch {
            "" => Between(from, to),
            "slant" => IsInside(across - along * size),
            "wave" => IsInside(across + size * MathF.Cos(along / length * MathF.Tau)),
            "teeth" => Between(from, to - size * MathF.Abs(2 * cell - 1)),
            "peaks" => Between(from - size * Peak(along, length) + size / 2, to),
            "scallop" => Between(from, to - size + size * MathF.Sin(cell * MathF.PI)),
            "torn" =>
                Between(from - size * 0.3f * Noise(along / length + 7), to + size * (Noise(along / length) - 0.5f)),
            "dash" => Between(from, to) && cell < 0.62f,
            "diamonds" => Between(from, to) && 2 * MathF.Abs(cell - 0.5f) + 2 * MathF.Abs(share - 0.5f) < 1,
            "check" =>
                Between(from, to) && (int)(MathF.Floor(along / length) + MathF.Floor((across - from) / size)) % 2 == 0,
            "dots" => new Vector2((cell - 0.5f) * length, across - (from + to) / 2).Length() < size,
            "fangs" =>
                Between(from, to) && MathF.Abs(MathF.Abs(along) - size) < 11 * MathF.Sqrt(MathF.Max(0, 1 - share)),
            "plates" => Between(from, to) && Plate(along, across - from, length, size),
            "sails" => Between(from, to) && cell > 0.08f && cell < 0.08f + 0.84f * share,
            "lava" =>
                Between(from, to)
                && MathF.Abs(along + 9 * (Noise(across / 22) - 0.5f)) < size * (0.7f + 0.6f * Noise(across / 13 + 40)),
            "middle" => Between(from, to) && MathF.Abs(along) < size,
            "pins" => Between(from, to) && MathF.Abs(along / size - MathF.Round(along / size)) * size < 0.9f,
            "half" => Between(from, to) && along < 0,
            "chevron" => IsInside(across + size * MathF.Abs(along)),
            "zigzag" => IsInside(across + size * MathF.Abs(2 * cell - 1)),
            "taper" => Between(from, to) && MathF.Abs(2 * share - 1) < Math.Clamp((length - along) / size, 0, 1),
            "flank" => Between(from, to) && MathF.Abs(along) >= size,
            _ => throw new InvalidDataException($"'{band.Shape}' is no shape of a band"),
        };
    }

    /// <summary>Joints between the plates of a shell. Each row is shifted by half a plate.</summary>
    static bool Plate(float along, float down, float length, float thick) {
        float row = MathF.Floor(down / (length * 0.72f));
        float below = down - row * length * 0.72f;
        float cell = along / length + (row % 2 == 0 ? 0 : 0.5f);
        // An upright joint takes thick / 2 on both sides of a whole number, so it gets as wide as
        // a level one.
        return below < thick || MathF.Abs(cell - MathF.Round(cell)) * length < thick / 2;
    }

    /// <summary>Mountain peaks of different heights.</summary>
    static float Peak(float along, float length) {
        // The 50 keeps cell positive for along above -50 * length; there the casts to int agree
        // with Floor.
        float cell = along / length + 50;
        float at = cell - MathF.Floor(cell);
        float shifted = at > 0.5f ? at - 0.5f : at + 0.5f;
        // Large peaks stand in the middle of a cell, 0.7 to 1.2 high, small ones on its borders,
        // up to 0.75.
        float large = (1 - MathF.Abs(2 * at - 1)) * (0.7f + 0.5f * RandomAt((int)cell));
        float small = 0.75f * (1 - MathF.Abs(2 * shifted - 1)) * RandomAt((int)cell + 9);
        return MathF.Max(large, small);
    }

    /// <summary>
    /// Blends the random values of the two nearest whole numbers, so edges bend without jumps: 2.25
    /// takes three quarters of value 2 and one of value 3.
    /// </summary>
    static float Noise(float x) {
        float cell = MathF.Floor(x);
        return float.Lerp(RandomAt((int)cell), RandomAt((int)cell + 1), x - cell);
    }

    /// <summary>
    /// Maps a whole number to a fixed value from 0 to 1, both included. The products must wrap
    /// around at 32 bits.
    /// </summary>
    static float RandomAt(int i) {
        uint hash = (uint)i * 2654435761;
        hash = (hash ^ hash >> 15) * 2246822519;
        return ((hash ^ hash >> 13) & 0xffff) / 65535f;
    }
}
