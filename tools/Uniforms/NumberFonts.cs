using SkiaSharp;

namespace OrvoFootball.Tools.Uniforms;

/// <summary>
/// Paints the digits of all fonts for jersey numbers as masks: red is the number, blue its inner outline, green the
/// outer one. Each font is a file of ten paths in a box of 50 by 104.
/// </summary>
static class NumberFonts {
    const int Wide = 50, High = 104;
    const float InnerOutline = 4, OuterOutline = 8;

    public static void Make(string sources, string content) => Parallel.ForEach(Enum.GetValues<FontType>(), font => {
        string folder = Path.Combine(content, "front_back_number_textures", $"{(int)font}");
        Directory.CreateDirectory(folder);
        var digits = Read(Path.Combine(sources, font + ".txt"));
        // A patterned font is cut out of a plain one: its outlines follow the plain digit, and its cuts show cloth.
        string[] words = font.ToString().Split('_');
        string plainFont = Path.Combine(sources, words[0] + ".txt");
        var plain = words.Length == 2 && File.Exists(plainFont) ? Read(plainFont) : digits;
        for (int digit = 0; digit < 10; digit++)
            Make(Path.Combine(folder, $"{digit}.png"), digits[digit], plain[digit]);
    });

    static bool[][] Read(string path) =>
        [.. File.ReadLines(path).Where(line => !line.StartsWith('#') && line.Contains(':')).Select(line => {
            using var shape = SKPath.ParseSvgPathData(line[(line.IndexOf(':') + 1)..].Trim());
            shape.FillType = SKPathFillType.EvenOdd;
            bool[] pixels = new bool[Wide * High];
            for (int i = 0; i < pixels.Length; i++) pixels[i] = shape.Contains(i % Wide + 0.5f, i / Wide + 0.5f);
            return pixels;
        })];

    static void Make(string path, bool[] digit, bool[] plain) {
        var inner = Grown(plain, InnerOutline);
        FillHoles(inner);
        var outer = Grown(inner, OuterOutline - InnerOutline);
        Pieces.Save(path, Wide, High, (x, y) => {
            int i = y * Wide + x;
            if (digit[i]) return new(255, 0, 0);
            if (plain[i]) return default;
            if (inner[i]) return new(0, 0, 255);
            return outer[i] ? new(0, 255, 0) : default;
        });
    }

    static bool[] Grown(bool[] shape, float by) {
        bool[] grown = new bool[shape.Length];
        int reach = (int)MathF.Ceiling(by);
        for (int i = 0; i < shape.Length; i++) {
            if (!shape[i]) continue;
            for (int y = -reach; y <= reach; y++) {
                for (int x = -reach; x <= reach; x++) {
                    bool isInPicture = (uint)(i % Wide + x) < Wide && (uint)(i / Wide + y) < High;
                    if (x * x + y * y <= by * by && isInPicture) grown[i + y * Wide + x] = true;
                }
            }
        }
        return grown;
    }

    /// <summary>
    /// Fills the holes of 0, 4, 6, 8 and 9. With a light outline inside them, the digits would look gray from far away.
    /// </summary>
    static void FillHoles(bool[] shape) {
        bool[] outside = new bool[shape.Length];
        var open = new Stack<int>(Enumerable.Range(0, shape.Length)
            .Where(i => !shape[i] && (i % Wide is 0 or Wide - 1 || i / Wide is 0 or High - 1)));
        while (open.TryPop(out int i)) {
            if (shape[i] || outside[i]) continue;
            outside[i] = true;
            if (i % Wide > 0) open.Push(i - 1);
            if (i % Wide < Wide - 1) open.Push(i + 1);
            if (i >= Wide) open.Push(i - Wide);
            if (i < shape.Length - Wide) open.Push(i + Wide);
        }
        for (int i = 0; i < shape.Length; i++) shape[i] |= !outside[i];
    }
}
