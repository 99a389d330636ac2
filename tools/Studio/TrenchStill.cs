using OrvoFootball.Desktop;
using OrvoFootball.Engine;
using Raylib_cs;
using Color = Raylib_cs.Color;

namespace OrvoFootball.Tools.Studio;

/// <summary>The picture of the loader: two lines face to face at night, seen from beside the ball, before full stands that are out of focus.</summary>
sealed class TrenchStill(MenStudio studio) {
    internal const string Name = "trench";
    const int Width = 1920, Height = 840, Soft = 6;
    /// <summary>The far edge of the grass, and the wall before the stands.</summary>
    const int Horizon = 404, Wall = 30;

    /// <summary>The men. Their places are in yards from the ball: along the line and behind it, how he waits, number, pounds.</summary>
    static readonly (float X, float Z, string Pose, int Number, int Pounds)[]
        offense = [(-3.3f, -1.05f, "threePoint", 74, 315), (-1.65f, -0.95f, "threePoint", 66, 310), (0, -0.8f, "threePoint", 55, 300),
            (1.65f, -0.95f, "threePoint", 71, 318),
            (3.3f, -1.05f, "threePoint", 78, 322), (5.1f, -1.1f, "threePoint", 87, 255), (0, -4.1f, "gun", 12, 222), (14, -1, "split", 84, 198)],
        defense = [(-4.2f, 1.15f, "threePoint", 93, 275), (-1.3f, 1.05f, "threePoint", 99, 325), (1.7f, 1.05f, "threePoint", 95, 305),
            (4.6f, 1.15f, "threePoint", 91, 260),
            (-2.2f, 4.6f, "ready", 54, 238), (2.4f, 5.2f, "ready", 52, 242), (6.5f, 4.6f, "ready", 58, 235), (14, 6.4f, "corner", 21, 194)];

    internal Image Make() {
        studio.Light = Light.Night;
        studio.HasGround = true;
        studio.Reach = 10;
        studio.Ball = null;
        Man[] men = [.. offense.Select((m, i) => Placed(m, 0, 13, "HOME", i)), .. defense.Select((m, i) => Placed(m, 180, 20, "AWAY", i + 2))];
        var front = studio.Picture(men, new(new(-3.3f, 0.42f, 0.02f), new(0, 0.36f, 0.02f), 36), default, Width, Height, Color.Blank, 2);
        Grow(ref front);
        var picture = Stands();
        Raylib.ImageDraw(ref picture, front, new(0, 0, Width, Height), new(0, 0, Width, Height), Color.White);
        Raylib.UnloadImage(front);
        Raylib.ImageFormat(ref picture, PixelFormat.UncompressedR8G8B8);
        return picture;
    }

    Man Placed((float X, float Z, string Pose, int Number, int Pounds) man, float degrees, int team, string name, int skin) {
        var uniform = studio.Uniform(team, name, man.Number);
        uniform.SetSkinTone(1 + skin * 5 % 6);
        return studio.Man(man.Pose, new Vector3(man.X, 0, man.Z) * 0.48f, degrees, uniform, 75, man.Pounds);
    }

    /// <summary>Gives the grass its blades: what is green gets a grain that runs away with the field.</summary>
    static unsafe void Grow(ref Image picture) {
        var pixels = (Pixel*)picture.Data;
        for (int row = Horizon; row < Height; row++)
            for (int column = 0; column < Width; column++) {
                ref var pixel = ref pixels[row * Width + column];
                if (pixel.G < pixel.R * 1.25f || pixel.G < pixel.B * 1.35f) continue;
                float away = 1f / (row - Horizon + 4), x = (column - Width / 2) * away, near = Math.Min(1, (row - Horizon) / 200f);
                float grain = 0.5f * Noise.Soft(x * 260, away * 22000) + 0.3f * Noise.Soft(x * 90, away * 7000) + 0.2f * Noise.Soft(x * 9, away * 500),
                    light = 0.80f + near * 0.34f * (grain - 0.5f);
                pixel = new((byte)(pixel.R * light), (byte)(pixel.G * light), (byte)(pixel.B * light), pixel.A);
            }
    }

    /// <summary>The stands, painted small and then drawn large, which takes the sharpness away.</summary>
    static Image Stands() {
        var dice = new Dice(12);
        int width = Width / Soft, height = Height / Soft, wall = Horizon / Soft;
        var small = Raylib.GenImageColor(width, height, new(8, 12, 18, 255));
        Color[] clothes = [new(150, 44, 50, 255), new(120, 36, 44, 255), new(168, 172, 178, 255), new(70, 78, 92, 255), new(48, 58, 74, 255),
            new(150, 118, 92, 255)];
        for (int y = 0; y < wall; y++) {
            // Two tiers with the dark front of the upper one between them; light falls on the lower rows.
            float tier = (float)y / wall, light = tier is > 0.52f and < 0.60f ? 0.12f : 0.20f + 0.45f * (tier > 0.6f ? tier : tier * 0.8f);
            for (int x = 0; x < width; x++) {
                bool isAisle = (x + y / 6) % 34 == 0;
                var cloth = clothes[dice.Int(0, clothes.Length)];
                float seen = isAisle ? 0.1f : light * dice.Float(0.35f, 1);
                Raylib.ImageDrawPixel(ref small, x, y, new((byte)(8 + cloth.R * seen), (byte)(12 + cloth.G * seen), (byte)(18 + cloth.B * seen), (byte)255));
            }
        }
        Raylib.ImageDrawRectangle(ref small, 0, wall - Wall / Soft, width, Wall / Soft + 3, new(12, 30, 46, 255));
        Raylib.ImageResize(ref small, Width, Height);
        // Cameras flash in the stands.
        for (int i = 0; i < 70; i++) Glow(ref small, dice.Int(0, Width), dice.Int(0, Horizon - 60), dice.Float(5, 13), dice.Float(0.25f, 0.9f));
        foreach (int mast in (int[])[860, 1590]) {
            Glow(ref small, mast, 36, 620, 0.42f);
            for (int lamp = 0; lamp < 18; lamp++) Glow(ref small, mast - 100 + lamp % 6 * 40, 14 + lamp / 6 * 34, 26, 1);
        }
        return small;
    }

    /// <summary>A soft disc of white light.</summary>
    static void Glow(ref Image on, int x, int y, float radius, float strength) {
        for (int row = Math.Max(0, y - (int)radius); row < Math.Min(Height, y + radius); row++)
            for (int column = Math.Max(0, x - (int)radius); column < Math.Min(Width, x + radius); column++) {
                float near = 1 - new Vector2(column - x, row - y).Length() / radius;
                if (near <= 0) continue;
                float added = strength * near * near * 235;
                var old = Raylib.GetImageColor(on, column, row);
                byte Lit(byte channel, float share) => (byte)Math.Min(255, channel + added * share);
                Raylib.ImageDrawPixel(ref on, column, row, new(Lit(old.R, 0.92f), Lit(old.G, 0.97f), Lit(old.B, 1), (byte)255));
            }
    }
}
