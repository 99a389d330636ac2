using Raylib_cs;
using Color = Raylib_cs.Color;

namespace OrvoFootball.Desktop;

/// <summary>
/// People beside the field as flat pictures, painted once from eight sides in the match's light: that is much faster
/// than drawing bodies. Colors are multiplied by alpha, or mipmaps would have dark rims.
/// </summary>
sealed class FlatPeople : IDisposable {
    internal const int Sides = 8;
    const int PixelsWide = 84, PixelsHigh = 156, Columns = 36, Rows = 13;
    /// <summary>Height and width of a person's flat picture on the field, in units.</summary>
    const float UnitsHigh = 1.16f, UnitsWide = UnitsHigh * PixelsWide / PixelsHigh;

    RenderTexture2D atlas = new() {
        Id = Rlgl.LoadFramebuffer(),
        Texture = PictureUpload.MakeEmpty(Columns * PixelsWide, Rows * PixelsHigh)
    };
    int personCount;

    internal FlatPeople() {
        Rlgl.FramebufferAttach(atlas.Id, atlas.Texture.Id, FramebufferAttachType.ColorChannel0,
            FramebufferAttachTextureType.Texture2D, 0);
        uint depths = Rlgl.LoadTextureDepth(Columns * PixelsWide, Rows * PixelsHigh, true);
        Rlgl.FramebufferAttach(atlas.Id, depths, FramebufferAttachType.Depth,
            FramebufferAttachTextureType.Renderbuffer, 0);
        Raylib.BeginTextureMode(atlas);
        Raylib.ClearBackground(Color.Blank);
        Raylib.EndTextureMode();
    }

    /// <summary>Paints flat pictures of a 3D body, and returns the person's number.</summary>
    internal int Add(PlayersView players, in Man man, Air air, Detail detail = Detail.High) {
        Raylib.BeginTextureMode(atlas);
        var eye = new Vector3(0, 1.6f, -6);
        float degrees = 2 * MathF.Atan(UnitsHigh / 2 / eye.Length()) * 180 / MathF.PI;
        var view = new ViewPoint(eye, new(0, UnitsHigh * 0.47f, 0), degrees);
        for (int side = 0; side < Sides; side++) {
            int cell = personCount * Sides + side;
            Rlgl.Viewport(cell % Columns * PixelsWide, cell / Columns * PixelsHigh, PixelsWide, PixelsHigh);
            Man[] turned = [man with { Position = default, Rotation = Turn(side) }];
            players.Pose(turned);
            using var pass = new FieldPass(view, PixelsWide, PixelsHigh);
            players.Draw(turned, view, air.Men, [detail]);
        }
        Raylib.EndTextureMode();
        return personCount++;
    }

    internal static Quaternion Turn(int side) =>
        Quaternion.CreateFromAxisAngle(Vector3.UnitY, side * MathF.Tau / Sides);

    /// <summary>Makes the mipmaps, once everybody is painted.</summary>
    internal void Finish() {
        var texture = atlas.Texture;
        Raylib.GenTextureMipmaps(ref texture);
        Raylib.SetTextureFilter(texture, TextureFilter.Trilinear);
        // Frees the depth buffer, which takes as much memory as the colors.
        Rlgl.UnloadFramebuffer(atlas.Id);
        atlas.Id = 0;
    }

    /// <summary>Begins to draw: all flat pictures until <see cref="End"/> go to the graphics card together.</summary>
    internal void Begin() {
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
        Raylib.BeginBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.SetTexture(atlas.Texture.Id);
        Rlgl.Begin(DrawMode.Quads);
    }

    internal static void End() {
        Rlgl.End();
        Rlgl.SetTexture(0);
        Rlgl.DrawRenderBatchActive();
        Raylib.EndBlendMode();
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthMask();
    }

    /// <summary>
    /// Draws a person's flat picture. <paramref name="facing"/> is his angle around the vertical axis, in radians.
    /// </summary>
    internal static void Draw(int person, Vector3 place, float facing, in Vector3 eye, float sunlit) =>
        DrawPicture(person, place, facing, eye, Vector3.UnitY * UnitsHigh, (byte)(125 + 130 * sunlit));

    /// <summary>Draws a person's outline on the grass, as his shadow.</summary>
    internal static void DrawShadow(int person, Vector3 place, float facing, Vector3 sun) =>
        DrawPicture(person, place + new Vector3(0, 0.004f, 0), facing, place + sun with { Y = 0 },
            new Vector3(-sun.X, 0, -sun.Z) * (UnitsHigh / sun.Y), 0);

    static void DrawPicture(int person, Vector3 place, float facing, in Vector3 eye, Vector3 up, byte light) {
        var way = place - eye;
        float seenAngle = facing - MathF.Atan2(way.X, way.Z);
        int seenSide = ((int)MathF.Round(seenAngle / MathF.Tau * Sides) % Sides + Sides) % Sides;
        int cell = person * Sides + seenSide;
        var right = Vector3.Normalize(new Vector3(way.Z, 0, -way.X)) * (UnitsWide / 2);
        float u = cell % Columns / (float)Columns;
        float v = cell / Columns / (float)Rows;
        Rlgl.Color4ub(light, light, light, light == 0 ? (byte)130 : (byte)255);
        Corner(place - right, u, v);
        Corner(place + right, u + 1f / Columns, v);
        Corner(place + right + up, u + 1f / Columns, v + 1f / Rows);
        Corner(place - right + up, u, v + 1f / Rows);
    }

    static void Corner(Vector3 at, float u, float v) {
        Rlgl.TexCoord2f(u, v);
        Rlgl.Vertex3f(at.X, at.Y, at.Z);
    }

    public void Dispose() {
        if (atlas.Id == 0) Raylib.UnloadTexture(atlas.Texture);
        else Raylib.UnloadRenderTexture(atlas);
    }
}
