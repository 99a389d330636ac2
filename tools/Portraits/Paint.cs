using System.Runtime.CompilerServices;

namespace OrvoFootball.Tools.Portraits;

/// <summary>Colors skin, lips, eyes and cloth in the light.</summary>
sealed class Paint(Man man, Vector3 eye) {
    readonly float scalp = ScalpColorOf(man.Cut);

    /// <summary>Share of the hair's color in the skin under it.</summary>
    static float ScalpColorOf(Cut cut) {
        if (cut.Dense == 0) return 0;
        if (cut.Run == Run.Ropes) return 0.7f;
        return Math.Clamp(cut.Dense / 130 * (cut.Top < 1 ? 0.75f : 0.85f), 0.25f, 0.85f);
    }

    internal Vector3 Of(Stuff stuff, Vector3 rest, Vector3 place, Vector3 normal, Vector3 light, Vector4 seen,
        float bright) => stuff switch {
            Stuff.Cloth or Stuff.Band =>
                new Vector3(0.87f * bright) * (0.05f + Vector3.Dot(light, new(0.3f, 0.55f, 0.15f))),
            Stuff.Rim => new Vector3(0.02f, 0.018f, 0.02f) * light + Gloss(place, normal, seen, 0.3f, 1.5f),
            _ => Skin(stuff == Stuff.Ear, rest, place, normal, light * bright, seen * bright),
        };

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    Vector3 Skin(bool isEar, Vector3 p, Vector3 place, Vector3 normal, Vector3 light, Vector4 seen) {
        float x = p.X;
        float a = MathF.Abs(x);
        float y = p.Y;
        float side = MathF.Sign(x);
        float middle = Grain(2.6f * p);
        float fine = Grain(5.5f * p + new Vector3(40));
        var leant = new Vector3(
            0.05f * middle + 0.075f * fine,
            0.05f * Grain(2.6f * p + new Vector3(9)) + 0.075f * Grain(5.5f * p + new Vector3(77)),
            0);
        normal = Unit(normal + leant);
        light *= 1 + 1.1f * (0.05f * middle + 0.075f * fine);
        float red = man.Red * (0.4f * Grain(0.8f * p) + 0.4f * middle);
        bool isFront = p.Z > 4 && !isEar;
        if (isEar) {
            red += man.Red * 0.7f;
            // Ears let light shine through.
            light += new Vector3(0.17f, 0.075f, 0.05f);
        }
        if (isFront) {
            float onCheek = B(new Vector2((a - 4.6f) / 1.9f, (y + 2.8f) / 1.7f).Length());
            float onNose = B(new Vector2(x / 1.3f, (y + 3.6f) / 1.1f).Length());
            red += man.Red * (0.7f * onCheek + 0.9f * onNose);
        }
        var skin = man.Skin * new Vector3(1 + 0.04f * red, 1 - 0.13f * red, 1 - 0.1f * red);
        if (man.Freckles > 0 && isFront) {
            float freckle = MathF.Min(1, man.Freckles) * S(0.2f, 0.6f, Grain(6.5f * p + new Vector3(5)))
                * S(5.5f, 1.5f, MathF.Abs(y + 1.8f));
            skin *= Vector3.One - new Vector3(0.14f, 0.27f, 0.33f) * freckle;
        }
        if (man.Age > 50) {
            float ageSpot = S(50, 67, man.Age) * S(0.5f, 0.8f, Grain(1.9f * p + new Vector3(man.Id)));
            skin *= Vector3.One - new Vector3(0.1f, 0.15f, 0.17f) * ageSpot;
        }

        float rough = 0.56f, gloss = 0.75f;
        if (!isEar) {
            float under = Hair.Covers(man, p) * scalp;
            skin = Vector3.Lerp(skin, Vector3.Lerp(man.HairAt(p, 0.5f), skin, 0.12f), under);
            float beard = Hair.BeardAt(man, p);
            // Light stubble on dark skin shows its own color and casts no shadow.
            if (man.HairAt(p, 0.5f).Y > man.Skin.Y) beard *= 0.25f;
            float strength = man.Whiskers switch {
                Whiskers.Shaven => 0.42f * man.Shadow,
                Whiskers.Stubble => 0.4f,
                _ => 0.7f,
            };
            if (beard > 0) skin = Vector3.Lerp(skin, Vector3.Lerp(man.HairAt(p, 0.5f), skin, 0.3f), beard * strength);
            gloss *= 1 - 0.8f * MathF.Max(under, beard * 0.8f);
        }
        if (!isFront) return skin * light + Gloss(place, normal, seen, rough, gloss);

        // Lips, and the dark gap between them.
        var lips = Face.Lips(man, x);
        if (a < man.MouthWide && y is < -5.2f and > -9.2f) {
            float d = Face.FromLips(lips, y);
            bool isUpper = d >= 0;
            float inside = isUpper
                ? S(lips.Up + 0.05f, lips.Up - 0.09f, d)
                : S(-lips.Low - 0.07f, -lips.Low + 0.12f, d);
            inside *= S(1, 0.86f, a / man.MouthWide);
            var tint = Vector3.Lerp(new(0.85f, 0.56f, 0.56f), new(1.1f, 0.87f, 0.93f), (man.Tone - 1) / 5f);
            if (isUpper) tint *= 0.8f;
            skin = Vector3.Lerp(skin, skin * tint, 0.8f * inside);
            rough = float.Lerp(rough, 0.47f, inside);
            if (d == 0 && lips.Gap > 0.05f) return Teeth(x, y, lips, light);
            float between = B(d / 0.085f) * S(1.02f, 0.9f, a / man.MouthWide);
            skin *= 1 - 0.82f * between;
            gloss *= 1 - between;
        }

        float nostril = S(1.25f, 0.6f, new Vector2((a - 0.68f) / 0.36f, (y + 4.38f) / 0.16f).Length());
        skin *= 1 - 0.8f * nostril;
        gloss *= 1 - 0.8f * nostril;
        if (man.Scar is { } scar) {
            var at = scar.Y < 0.5f
                ? new Vector2(MathF.Sign(scar.X) * 3.9f, 1.6f)
                : new Vector2(MathF.Sign(scar.X) * 4.7f, -3.6f);
            var off = new Vector2(x, y) - at;
            float along = off.X * 0.35f + off.Y * 0.94f;
            float across = off.X * 0.94f - off.Y * 0.35f;
            skin = Vector3.Lerp(skin, skin * new Vector3(1.3f, 1.12f, 1.1f) + new Vector3(0.02f),
                0.7f * B(across / 0.11f) * S(1, 0.7f, MathF.Abs(along)));
        }
        if (man.HasEyeBlack) {
            float black = S(1.05f, 0.95f, MathF.Abs(a - 3.7f) / (1.15f + 0.1f * middle))
                * S(1.15f, 0.85f, MathF.Abs(y + 2.15f + 0.06f * (a - 3.7f)) / (0.36f + 0.08f * fine));
            skin = Vector3.Lerp(skin, new(0.012f, 0.011f, 0.011f), 0.94f * black);
            gloss *= 1 - 0.6f * black;
        }
        return Eyes(x, y - man.EyeTilt * x, side, skin, light, place, normal, seen, rough, gloss);
    }

    Vector3 Teeth(float x, float y, in (float Line, float Up, float Low, float Gap) lips, Vector3 light) {
        float from = lips.Line + 0.3f * lips.Gap - y;
        float dark = S(man.MouthWide * 0.92f, man.MouthWide * 0.5f, MathF.Abs(x));
        if (man.Open < 0.3f || lips.Gap < 0.2f || from > 0.62f) return new Vector3(0.03f, 0.009f, 0.008f) * light;
        // Small gaps between the teeth.
        float wide = 0.42f + 0.05f * MathF.Abs(x);
        float gap = B((x / wide - MathF.Round(x / wide + 0.5f) + 0.5f) * wide / 0.035f);
        return new Vector3(0.74f, 0.7f, 0.62f) * (1 - 0.16f * gap) * (0.12f + 0.88f * dark)
            * (0.5f * light + new Vector3(0.46f)) * S(-0.05f, 0.16f, from);
    }

    /// <summary>Draws an eye with its lids, lashes and reflections. Returns the skin's own color elsewhere.</summary>
    Vector3 Eyes(float x, float y, float side, Vector3 skin, Vector3 light, Vector3 place, Vector3 normal, Vector4 seen,
        float rough, float gloss) {
        float e = man.EyeSize;
        float X = (MathF.Abs(x) - 3.2f) / e;
        float Y = y / e;
        float w = (X + 1.44f) / 2.9f;
        if (w is < -0.12f or > 1.15f || MathF.Abs(Y) > 1.8f)
            return skin * light + Gloss(place, normal, seen, rough, gloss);
        float t = Math.Clamp(w, 0, 1);
        float bow = 4 * t * (1 - t);
        float middle = -0.13f + man.EyeSlant * w;
        float upper = middle + man.UpperLid * MathF.Pow(bow, 0.6f) * (1.05f - 0.14f * w);
        float lower = middle - man.LowerLid * MathF.Pow(bow, 0.7f) * (0.85f + 0.25f * w);
        float ends = S(-0.08f, 0.05f, w) * S(1.1f, 0.95f, w);
        if (Y < upper && Y > lower && w is > 0 and < 1) return Eyeball(X, Y, w, upper, side, light);
        float above = Y - upper;
        float below = lower - Y;
        float lash = 0.06f + 0.045f * w;
        float dark = Y >= upper ? S(lash * 1.5f, lash * 0.5f, above) : 0.45f * S(lash * 0.9f, lash * 0.2f, below);
        float fold = man.LidFold * B((above - 0.32f - 0.12f * w) / 0.09f) * ends;
        float socket = S(1.5f, 0.4f, new Vector2(X / 1.35f, (Y - 0.1f) / 0.85f).Length());
        skin *= Vector3.Lerp(Vector3.One, new(0.9f, 0.8f, 0.8f), 0.8f * socket) * (1 - fold);
        // The rim of the lower lid is wet and bright.
        if (below > 0) {
            float wet = 0.6f * B((below - 0.05f) / 0.05f) * ends;
            skin = Vector3.Lerp(skin, skin * new Vector3(1.25f, 1.05f, 1.05f), wet);
        }
        var c = skin * light + Gloss(place, normal, seen, rough, gloss * (1 - 0.9f * socket));
        return Vector3.Lerp(c, c * 0.06f, 0.95f * dark * ends);
    }

    Vector3 Eyeball(float X, float Y, float w, float upper, float side, Vector3 light) {
        var c = new Vector3(0.44f, 0.4f, 0.375f) * (1 - 0.33f * (S(0.25f, 0, w) + S(0.75f, 1, w)));
        c = Vector3.Lerp(c, new(0.5f, 0.22f, 0.18f), 0.75f * S(0.12f, 0.02f, w));
        // The eyes look at the camera, wherever the head is turned.
        var at = new Vector2(X - 0.03f + 1.15f * side * MathF.Sin(man.Yaw * MathF.PI / 180), Y);
        float r = at.Length();
        if (r < 0.66f) {
            float lamp = side * -0.7f * at.X + 0.7f * at.Y;
            float streak = 0.14f * Grain(new(MathF.Atan2(at.Y, at.X) * 9, r * 3, side));
            var iris = man.Iris * (1.2f - 0.45f * Math.Clamp(at.Y / 0.6f, -1, 1) - 0.25f * lamp / 0.6f) * (1 + streak)
                * (1 - 0.65f * S(0.44f, 0.6f, r));
            c = Vector3.Lerp(iris, c, S(0.57f, 0.65f, r));
            c *= S(0.2f, 0.26f, r);
        }
        c *= (0.8f * light + new Vector3(0.17f)) * (0.3f + 0.7f * S(0, 0.36f, upper - Y));
        return c + new Vector3(1.2f) * S(0.13f, 0.07f, Vector2.Distance(at, new(-0.2f * side, 0.2f)));
    }

    /// <summary>Light of the lamps that skin reflects at a place.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal Vector3 Gloss(Vector3 place, Vector3 normal, Vector4 seen, float rough, float strength) {
        var view = Vector3.Normalize(eye - place);
        float nv = MathF.Max(0.05f, Vector3.Dot(normal, view));
        float alpha = rough * rough;
        float k = (rough + 1) * (rough + 1) / 8;
        Vector3 sum = default;
        for (int i = 0; i < 4; i++) {
            var (toLamp, color) = Lamps.Glossy[i];
            float nl = Vector3.Dot(normal, toLamp);
            float free = seen[i];
            if (nl <= 0 || free <= 0) continue;
            var half = Vector3.Normalize(toLamp + view);
            float nh = MathF.Max(0, Vector3.Dot(normal, half));
            float d = nh * nh * (alpha * alpha - 1) + 1;
            float vh = Vector3.Dot(view, half);
            float spread = alpha * alpha / (MathF.PI * d * d);
            float edge = 0.03f + 0.97f * MathF.Pow(1 - vh, 5);
            float hidden = 1 / ((nv * (1 - k) + k) * (nl * (1 - k) + k));
            sum += color * (free * nl * spread * edge * hidden / 4 * strength * MathF.PI * (i is 1 or 2 ? 0.3f : 1));
        }
        return sum;
    }
}
