/*
 * Builds an SVG text from letter outlines that ReadLetters loads once for many names. Write fits
 * each line of the name to the same width, collects all outlines in flat coordinates, and adds a
 * bar below. Only when the paths are written does PathOf bend them and move them to the middle, so
 * letters, bar and background follow the same arch.
 */
using System.Globalization;
using System.Numerics;

namespace OrvoFootball.Tools.Logos;

/// <summary>Draws the name of a city as a logo: in one line or two, straight or arched, on a bar.</summary>
static class CityNames {
    const float Left = 22, Right = 234, Gap = 8, BlankWidth = 10, LetterHeight = 60;

    public sealed record Letter(float Width, Vector2[][] Rings);

    /// <summary>
    /// Each line of the file is a letter: the letter itself, its width, then its outlines as points, separated by "/".
    /// </summary>
    public static Dictionary<char, Letter> ReadLetters(string path) =>
        File.ReadLines(path).Where(line => line.Length > 2).ToDictionary(line => line[0], line => {
            // The character after the letter is skipped as a separator, and the width ends at the
            // next space.
            string[] words = line[2..].Split(' ', 2);
            return new Letter(Number(words[0]), [.. words[1].Split('/').Select(ReadRing)]);
        });

    static Vector2[] ReadRing(string text) =>
        [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(point => point.Split(','))
            .Select(point => new Vector2(Number(point[0]), Number(point[1])))];

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>Returns the drawing, 256 by 256, in the colors of a mask.</summary>
    public static string Write(Dictionary<char, Letter> letters, string name, bool isArched) {
        // Only the first space splits a name: "SALT LAKE CITY" becomes "SALT" and "LAKE CITY",
        // while "NEW YORK" is short enough for one line.
        string[] lines = name.Length > 9 && name.Contains(' ') ? name.Split(' ', 2) : [name];
        var rings = new List<Vector2[]>();
        float y = 0;
        foreach (string line in lines) {
            // Gaps and blanks keep their size and only letters are scaled. "NEW YORK" has 10 + 7 *
            // 8 = 66 units of them, which leaves 146 of the 212 for its letters.
            float gaps = line.Sum(c => c == ' ' ? BlankWidth : 0) + Gap * (line.Length - 1);
            float scale = (Right - Left - gaps) / line.Sum(c => c == ' ' ? 0 : letters[c].Width);
            float height = lines.Length == 1 ? Math.Clamp(150 * scale, 84, 110) : Math.Clamp(60 * scale, 58, 82);
            float x = Left;
            // The bar keeps its thickness, however tall the letters are.
            float extra = height / scale - LetterHeight;
            // Changes the height without thickening level strokes: the zones up to 14, from 23 to
            // 37 and from 46 only move, and the two between them take half of the extra each. At a
            // scale of 0.5 a single line is 84 high, so extra is 108, and the foot of a letter at
            // 60 goes to 168, which is 84 when scaled.
            float Stretch(float at) => at switch {
                <= 14 => at,
                < 23 => at + (at - 14) / 9 * extra / 2,
                <= 37 => at + extra / 2,
                < 46 => at + extra / 2 + (at - 37) / 9 * extra / 2,
                _ => at + extra,
            };
            foreach (char c in line) {
                if (c == ' ') {
                    x += BlankWidth + Gap;
                    continue;
                }
                foreach (var ring in letters[c].Rings)
                    rings.Add([.. ring.Select(p => new Vector2(x + p.X * scale, y + Stretch(p.Y) * scale))]);
                x += letters[c].Width * scale + Gap;
            }
            y += height + 8;
        }

        Vector2[] bar = [new(26, y), new(234, y), new(230, y + 16), new(22, y + 16)];
        Vector2[] background = [new(Left, 0), new(Right, 0), new(Right, y + 16), new(Left, y + 16)];
        float high = y + 16;
        // The arch hangs lowest at its sides and not at all at x = 128, so the drawing reaches
        // from 0 to this value. With high at 124 and a bend of 40 that is 164, and moving it by 46
        // centers it on 128.
        float lowest = high + Bend(Left);
        float up = 128 - lowest / 2;
        string behind = PathOf([background]);
        string written = PathOf(rings);
        string underline = PathOf([bar]);
        // Later parts cover earlier ones, so the order matters. Half of a stroke lies outside its
        // shape: widths of 36 and 26 leave a white rim of 5 around the blue. The even-odd rule
        // keeps the holes in letters open.
        return "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 256 256\" "
            + "fill-rule=\"evenodd\" shape-rendering=\"crispEdges\">"
            + Part("#FFFFFF", 36, behind)
            + Part("#0000FF", 26, behind)
            + Part("#FFFFFF", 10, underline)
            + Part("#FFFFFF", 4, written)
            + Part("#FF0000", 0, written)
            + Part("#00FF00", 0, underline)
            + "</svg>";

        // Grows with the square of the distance from the middle, to the full 40 or 24 at Left and
        // Right.
        float Bend(float x) => isArched ? (lines.Length == 1 ? 40 : 24) * MathF.Pow((x - 128) / 106, 2) : 0;

        string PathOf(IEnumerable<Vector2[]> all) => string.Concat(all.Select(ring => {
            var points = Subdivide(ring, isArched)
                .Select(p => string.Create(CultureInfo.InvariantCulture, $"{p.X:0.#} {p.Y + Bend(p.X) + up:0.#}"));
            return "M" + string.Join(' ', points) + "Z";
        }));

        static string Part(string color, int width, string path) {
            string stroke = $"stroke=\"{color}\" stroke-width=\"{width}\" stroke-miterlimit=\"2\" ";
            return $"<path fill=\"{color}\" {(width > 0 ? stroke : "")}d=\"{path}\"/>";
        }
    }

    /// <summary>Cuts long edges into short ones, so that they can bend.</summary>
    static IEnumerable<Vector2> Subdivide(Vector2[] ring, bool bends) {
        for (int i = 0; i < ring.Length; i++) {
            var from = ring[i];
            var to = ring[(i + 1) % ring.Length];
            // Bending depends on x alone, so a steep edge moves almost as a whole and needs no
            // cuts.
            int pieces = bends && MathF.Abs(to.X - from.X) > 30 ? 16 : 1;
            // The end point is left out because the next edge begins with it.
            for (int piece = 0; piece < pieces; piece++) yield return Vector2.Lerp(from, to, piece / (float)pieces);
        }
    }
}
