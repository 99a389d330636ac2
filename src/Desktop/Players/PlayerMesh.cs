using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>
/// A body or a ball on the graphics card. All men share it: each time it is drawn with the bones of one man.
/// </summary>
sealed unsafe class PlayerMesh : IDisposable {
    readonly int triangles, trianglesWithoutVisor;
    Mesh mesh;
    Material material;

    internal PlayerMesh(MeshData body, int bones) {
        int vertices = body.Vertices.Count;
        triangles = body.Indices.Count / 3;
        trianglesWithoutVisor = triangles - body.VisorTriangles;
        mesh = new Mesh(vertices, triangles) {
            Vertices = MeshMemory.Copy<Vector3, float>(body.Vertices),
            Normals = MeshMemory.Copy<Vector3, float>(body.Normals),
            TexCoords = MeshMemory.Copy<Vector2, float>(body.TextureCoordinates),
            Colors = MeshMemory.Copy<(byte, byte, byte, byte), byte>(body.Colors),
            Indices = MeshMemory.Copy<ushort, ushort>(body.Indices),
            BoneIds = MeshMemory.Copy<(byte, byte, byte, byte), byte>(body.Bones),
            BoneWeights = MeshMemory.Copy<Vector4, float>(body.Weights),
            BoneCount = bones,
        };
        Raylib.UploadMesh(ref mesh, false);
        material = Raylib.LoadMaterialDefault();
    }

    internal void Draw(Shader shader, Texture2D texture, Texture2D shadows, Matrix4x4* bones, bool withVisor) {
        material.Shader = shader;
        material.Maps[0].Texture = texture;
        material.Maps[(int)MaterialMapIndex.Metalness].Texture = shadows;
        mesh.BoneMatrices = bones;
        mesh.TriangleCount = withVisor ? triangles : trianglesWithoutVisor;
        Raylib.DrawMesh(mesh, material, Matrix4x4.Identity);
    }

    public void Dispose() {
        // The bones belong to the view, and the shader and textures to others.
        mesh.BoneMatrices = null;
        Raylib.UnloadMesh(mesh);
        Raylib.MemFree(material.Maps);
    }
}
