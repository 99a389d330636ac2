using OrvoFootball.Engine;
using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>Grass and soil that fly up where a carrier is brought down, or the snow that lies there.</summary>
sealed class TurfBits {
    const int BitCount = 30;
    const float Gravity = 5.1f, MostSecondsInAir = 1.1f, SecondsToFall = 0.35f;

    Vector3 landingPlace;
    PlayerAI? tackler;
    /// <summary>Game time at which the tackled man hits the ground.</summary>
    double landsAt = double.NegativeInfinity;
    int tackleCount;

    /// <param name="isWhite">Whether there is snow on the grass.</param>
    internal void Draw(in ViewPoint from, Clock clock, bool isWhite) {
        NoticeTackle(clock);
        float age = (float)(clock.GameTime - landsAt);
        if (age is < 0 or > MostSecondsInAir) return;
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
        Rlgl.Begin(DrawMode.Quads);
        for (int i = 0; i < BitCount; i++) {
            float Chance(int what) => Noise.At(i + 100 * tackleCount, what);
            var (sin, cos) = MathF.SinCos(Chance(1) * MathF.Tau);
            float away = 0.4f + 1.5f * Chance(2);
            float up = 0.9f + 1.7f * Chance(3);
            float height = up * age - Gravity / 2 * age * age;
            if (height < 0) continue;
            var at = landingPlace + new Vector3(sin * away * age, height, cos * away * age);
            float size = 0.012f + 0.022f * Chance(4);
            var (turnSin, turnCos) = MathF.SinCos(age * (6 + 14 * Chance(5)) + i);
            Vector3 a = (from.Lens.Right * turnCos + from.Lens.Up * turnSin) * size;
            Vector3 b = (from.Lens.Up * turnCos - from.Lens.Right * turnSin) * (size * 0.6f);
            float shade = 0.7f + 0.5f * Chance(6);
            Vector3 color = Chance(7) < 0.6f ? new(0.27f, 0.42f, 0.13f) : new(0.33f, 0.25f, 0.15f);
            if (isWhite) color = new(0.86f, 0.89f, 0.95f);
            color *= shade;
            Rlgl.Color4f(MathF.Min(1, color.X), MathF.Min(1, color.Y), MathF.Min(1, color.Z), 1);
            foreach (var corner in (ReadOnlySpan<Vector3>)[at - a - b, at + a - b, at + a + b, at - a + b])
                Rlgl.Vertex3f(corner.X, corner.Y, corner.Z);
        }
        Rlgl.End();
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthMask();
    }

    /// <summary>Looks for a new tackle. The men hit the ground a moment after they meet.</summary>
    void NoticeTackle(Clock clock) {
        if (PlayersManager.instance is not { } men || BallManager.instance is not { } ball) return;
        if (men.tackler != tackler) {
            tackler = men.tackler;
            if (tackler is not null && Game.IsPlayActive) {
                landsAt = clock.GameTime + SecondsToFall;
                tackleCount++;
            }
        }
        if (clock.GameTime <= landsAt) landingPlace = ball.GetPosition() with { Y = 0 };
    }
}
