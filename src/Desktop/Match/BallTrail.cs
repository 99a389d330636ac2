using OrvoFootball.Engine;
using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>
/// A fading streak behind a ball that is thrown or kicked, and a light spot on one that is too far away to be seen.
/// </summary>
sealed class BallTrail {
    const double SecondsVisible = 0.45;
    /// <summary>
    /// Radius of the spot in pixels, and of the ball in units. The spot is drawn only if it is the larger one.
    /// </summary>
    const float SpotPixels = 5.5f, BallRadius = 0.06f;
    const int SpotSides = 10;

    readonly (Vector3 Place, double Time)[] trail = new (Vector3, double)[64];
    int newestIndex;

    /// <summary>
    /// Whether the ball has a trail. A kick at the posts keeps it after the play: the user wants to see where it goes.
    /// </summary>
    static bool IsFollowed(BallManager ball) {
        if (Game.IsPlayActive) return ball.ballState is BallState.InAirPass or BallState.InAirToss or BallState.Kick;
        return Game.IsFG && Game.IsPlayOver && !Game.IsPlayCleanedUp && !ball.IsBallCloseToGround();
    }

    /// <param name="seen">Where the ball is in this drawn frame.</param>
    internal void Draw(in ViewPoint from, Vector3 seen, Clock clock, int height) {
        if (BallManager.instance is not { } ball || !IsFollowed(ball)) {
            newestIndex = -1;
            return;
        }
        // Time of this drawn frame, which lies between two steps of the game.
        double now = clock.GameTime;
        if (newestIndex < 0) Array.Clear(trail);
        if (newestIndex < 0 || trail[newestIndex % trail.Length].Time < now) {
            newestIndex++;
            trail[newestIndex % trail.Length] = (seen, now);
        }

        var eye = from.Eye;
        var lens = from.Lens;
        float pixel = 2 * MathF.Tan(lens.Degrees * MathF.PI / 360) / height;
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
        Rlgl.Begin(DrawMode.Triangles);
        for (int i = newestIndex; i > 0 && i > newestIndex - trail.Length + 1; i--) {
            var a = trail[i % trail.Length];
            var b = trail[(i - 1) % trail.Length];
            if (now - b.Time > SecondsVisible) break;
            var across = Vector3.Cross(b.Place - a.Place, a.Place - eye);
            if (across.LengthSquared() < 1e-8f) continue;
            across = Vector3.Normalize(across);
            AddPiece(a, b, across * HalfWidth(a), across * HalfWidth(b));
        }
        DrawSpot(trail[newestIndex % trail.Length].Place);
        Rlgl.End();
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthMask();

        void DrawSpot(Vector3 place) {
            float radius = SpotPixels * pixel * Vector3.Distance(place, eye);
            if (radius < BallRadius) return;
            Vector3 right = lens.Right * radius;
            Vector3 up = lens.Up * radius;
            for (int i = 0; i < SpotSides; i++) {
                Rlgl.Color4f(1, 1, 1, 1);
                Rlgl.Vertex3f(place.X, place.Y, place.Z);
                Rlgl.Color4f(1, 1, 1, 0);
                for (int side = i; side <= i + 1; side++) {
                    var (sin, cos) = MathF.SinCos(side * MathF.Tau / SpotSides);
                    var edge = place + right * cos + up * sin;
                    Rlgl.Vertex3f(edge.X, edge.Y, edge.Z);
                }
            }
        }

        // Half the streak's width: at least 1.3 pixels at its head, and tapering to a point.
        float HalfWidth((Vector3 Place, double Time) at) =>
            Freshness(at) * MathF.Max(0.045f, 1.3f * pixel * Vector3.Distance(at.Place, eye));
        float Freshness((Vector3 Place, double Time) at) =>
            (float)Math.Clamp(1 - (now - at.Time) / SecondsVisible, 0, 1);
        void AddPiece((Vector3 Place, double Time) a, (Vector3 Place, double Time) b, Vector3 wide, Vector3 narrow) {
            AddCorner(a, wide);
            AddCorner(a, -wide);
            AddCorner(b, narrow);
            AddCorner(b, narrow);
            AddCorner(a, -wide);
            AddCorner(b, -narrow);
        }
        void AddCorner((Vector3 Place, double Time) at, Vector3 off) {
            Rlgl.Color4f(1, 1, 1, 0.55f * Freshness(at));
            Rlgl.Vertex3f(at.Place.X + off.X, at.Place.Y + off.Y, at.Place.Z + off.Z);
        }
    }
}
