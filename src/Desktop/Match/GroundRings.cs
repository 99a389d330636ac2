using OrvoFootball.Engine;
using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>
/// Rings on the grass for the user: under the men whom users control, under an opponent who kicks or carries the ball,
/// where a pass or a kick will land, where an aimed pass may land, and where a man in motion can go. Men cover them.
/// </summary>
sealed class GroundRings : IDisposable {
    static readonly Vector4 White = new(1, 1, 1, 0.95f), Yellow = new(1, 0.87f, 0.12f, 0.95f);
    static readonly Vector4 Blue = new(0.35f, 0.75f, 0.96f, 1), Rim = new(0.05f, 0.08f, 0.13f, 0.7f);

    readonly Shader shader = Shaders.Load("the rings on the field", null, Fragment);
    readonly int lineLocation, fillLocation, shapeLocation, gaugesLocation;
    MotionPositionDisplay[] motionSpots = [];
    MatchUIManager? match;

    internal GroundRings() {
        lineLocation = Raylib.GetShaderLocation(shader, "line");
        fillLocation = Raylib.GetShaderLocation(shader, "fill");
        shapeLocation = Raylib.GetShaderLocation(shader, "shape");
        gaugesLocation = Raylib.GetShaderLocation(shader, "gauges");
    }

    bool isOnSnow;

    internal void Draw(Clock clock, bool isOnSnow) {
        this.isOnSnow = isOnSnow;
        if (MatchUIManager.instance is not { } marks || PlayersManager.instance is not { } men) return;
        if (match != marks) {
            match = marks;
            motionSpots = GUIManager.instance.motionManager.motionPositionDisplays;
        }

        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        foreach (var spot in motionSpots) {
            if (!spot.Node.IsActive) continue;
            bool isWhite = spot.displayColor == Engine.Color.White;
            DrawRing(spot.Node.Position, 0.24f, width: 0.16f, isWhite ? White : Blue, inside: isWhite ? 0.25f : 0.7f);
        }
        if (men.passCircleTrans.IsActive) {
            var circle = men.passCircleTrans;
            float radius = circle.LocalScale.X / 2, width = 0.1f / radius;
            // It moves over lines, logos and end zones of all colors. On snow, every ring has such a rim.
            if (!isOnSnow) DrawRim(circle.Position, radius, width, Yellow.W);
            DrawRing(circle.Position, radius, width, Yellow, inside: 0.3f);
        }
        if (men.ballLandingSpot.trans.IsActive) DrawLanding(men.ballLandingSpot.trans.Position, clock);
        if (CameraMovement.instance.cameraType != CameraMoveType.AfterPlay) {
            Draw(marks.playerStatus, clock);
            Draw(marks.playerStatusP2, clock);
        }
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthTest();
    }

    /// <summary>A target on the grass, and a ring around it that closes while the ball comes.</summary>
    void DrawLanding(Vector3 place, Clock clock) {
        const float landingRadius = 0.42f, widestRadius = 2.4f;
        DrawRing(place, landingRadius, width: 0.14f, Yellow, inside: 0.12f);
        DrawRing(place, 0.11f, width: 1, Yellow, inside: 0.9f);
        if (BallManager.instance is not { ballState: BallState.InAirPass or BallState.Kick } ball) return;
        float away = Vector3.Distance(ball.Node.Drawn(clock).Position, place);
        float share = Math.Clamp(away / 12, 0, 1);
        float closing = float.Lerp(landingRadius, widestRadius, share);
        var color = Yellow with { W = 0.75f * (1 - share * share) };
        DrawRing(place, closing, width: 0.045f / closing, color, inside: 0);
    }

    void Draw(PlayerStatusManager status, Clock clock) {
        if (!status.trans.IsActive || status.player is not { } player) return;
        var color = status.mainCircle;
        var turn = Vector3.Transform(Vector3.UnitZ, CameraMovement.instance.trans.Rotation);
        Vector2 gauges = new(
            status.fatigueGO ? status.fatigueCircle : -1,
            status.sprintGO ? status.sprintCircle : -1);
        DrawRing(player.trans.Drawn(clock).Position, PlayerStatusManager.radius, width: 0.11f,
            new(color.R, color.G, color.B, color.A), inside: 0.34f, gauges, MathF.Atan2(turn.X, turn.Z));
    }

    void DrawRing(Vector3 at, float radius, float width, Vector4 color, float inside) =>
        DrawRing(at, radius, width, color, inside, filled: new(-1), heading: 0);

    /// <param name="width">Width of the line, as a share of the radius.</param>
    /// <param name="inside">Alpha of the area within the line, as a share of the line's.</param>
    /// <param name="filled">
    /// How much of the circle the left and right gauge fill, as the camera sees them: 0.4 if full, below 0 for none.
    /// </param>
    void DrawRing(Vector3 at, float radius, float width, Vector4 color, float inside, Vector2 filled, float heading) {
        // White and yellow would be lost on snow.
        if (isOnSnow) DrawRim(at, radius, width, color.W);
        DrawPlainRing(at, radius, width, color, inside, filled, heading);
    }

    /// <summary>Draws a darker ring, which lies beneath a bright one and is a little wider.</summary>
    void DrawRim(Vector3 at, float radius, float width, float alpha) {
        const float rimWidth = 0.022f;
        float rimShare = (width * radius + 2 * rimWidth) / (radius + rimWidth);
        var rimColor = Rim with { W = Rim.W * alpha };
        DrawPlainRing(at, radius + rimWidth, rimShare, rimColor, inside: 0.25f, filled: new(-1), heading: 0);
    }

    void DrawPlainRing(Vector3 at, float radius, float width, Vector4 color, float inside, Vector2 filled,
        float heading) {
        Raylib.SetShaderValue(shader, lineLocation, color, ShaderUniformDataType.Vec4);
        Raylib.SetShaderValue(shader, fillLocation, color with { W = inside * color.W }, ShaderUniformDataType.Vec4);
        Raylib.SetShaderValue(shader, shapeLocation, new Vector2(1 - width, heading), ShaderUniformDataType.Vec2);
        Raylib.SetShaderValue(shader, gaugesLocation, filled, ShaderUniformDataType.Vec2);
        Raylib.BeginShaderMode(shader);
        Rlgl.Begin(DrawMode.Quads);
        Rlgl.Color4f(1, 1, 1, 1);
        // A little room for the soft edge.
        const float quadSizeFactor = 1.15f;
        foreach (var (x, z) in (ReadOnlySpan<(int, int)>)[(-1, -1), (-1, 1), (1, 1), (1, -1)]) {
            Rlgl.TexCoord2f(x * quadSizeFactor, z * quadSizeFactor);
            Rlgl.Vertex3f(at.X + x * radius * quadSizeFactor, 0.003f, at.Z + z * radius * quadSizeFactor);
        }
        Rlgl.End();
        Raylib.EndShaderMode();
    }

    public void Dispose() => Raylib.UnloadShader(shader);

    const string Fragment = """
        #version 330
        in vec2 fragTexCoord;
        uniform vec4 line, fill; uniform vec2 shape, gauges;
        out vec4 color;
        void main() {
            float far = length(fragTexCoord), soft = fwidth(far) * .75 + 1e-4;
            float within = 1. - smoothstep(1. - soft, 1. + soft, far), edge = smoothstep(shape.x - soft, shape.x + soft, far);
            color = mix(fill, line, edge);
            // Two arcs of 0.4 of the circle each, filled from the side near the camera.
            float turn = atan(fragTexCoord.x, fragTexCoord.y) - shape.y;
            float share = fract(turn / 6.2831853 + .5), left = step(share, .5), along = left > .5 ? share : 1. - share;
            float full = left > .5 ? gauges.x : gauges.y;
            if (full >= 0. && along > .05 && along < .45) {
                float band = smoothstep(.68 - soft, .68 + soft, far) * (1. - smoothstep(.84 - soft, .84 + soft, far));
                vec4 lit = left > .5 ? vec4(.42, .90, .36, .95) : vec4(1., .85, .2, .95);
                color = mix(color, along - .05 < full ? lit : vec4(0., 0., 0., .45), band);
            }
            color.a *= within;
        }
        """;
}
