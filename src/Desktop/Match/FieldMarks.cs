using OrvoFootball.Engine;
using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>
/// The line of scrimmage and the line to gain, drawn on the grass for the user: over shadows and snow, under the men.
/// </summary>
sealed class FieldMarks : IDisposable {
    readonly Shader shader = Shaders.Load("the marks on the field", FieldLines.Vertex, Fragment);
    readonly int sizeLocation, paintLocation;
    readonly Mesh line = FieldLines.AtMidfield(0.11f).Upload();
    Material material = Raylib.LoadMaterialDefault();

    internal FieldMarks() {
        sizeLocation = Raylib.GetShaderLocation(shader, "size");
        paintLocation = Raylib.GetShaderLocation(shader, "paint");
        material.Shader = shader;
    }

    internal void Draw(int width, int height) {
        if (FieldManager.instance is not { } field) return;
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Raylib.SetShaderValue(shader, sizeLocation, new Vector2(width, height), ShaderUniformDataType.Vec2);
        Draw(field.lineOfScrimmage, new(0.07f, 0.50f, 0.93f, 0.95f));
        Draw(field.firstDownLine, new(0.98f, 0.84f, 0.06f, 0.95f));
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthTest();
    }

    void Draw(Node place, Vector4 color) {
        if (!place.IsActive) return;
        Raylib.SetShaderValue(shader, paintLocation, color, ShaderUniformDataType.Vec4);
        // The mesh was built at midfield, so it is moved from there.
        var moved = Matrix4x4.CreateTranslation(0, 0, place.Position.Z - FieldManager.MIDFIELD);
        Raylib.DrawMesh(line, material, Matrix4x4.Transpose(moved));
    }

    public unsafe void Dispose() {
        Raylib.UnloadMesh(line);
        Raylib.UnloadShader(shader);
        Raylib.MemFree(material.Maps);
    }

    const string Fragment = "#version 330\n" + FieldLines.CoverFunction + """

        uniform vec4 paint; out vec4 color;
        void main() { color = vec4(paint.rgb, paint.a * cover()); }
        """;
}
