using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>Until it is disposed, everything is drawn in the 3D space of the field, seen from a view point.</summary>
readonly ref struct FieldPass {
    readonly Matrix4x4 view, projection;

    internal FieldPass(in ViewPoint from, int width, int height) {
        Rlgl.DrawRenderBatchActive();
        view = Rlgl.GetMatrixModelview();
        projection = Rlgl.GetMatrixProjection();
        Rlgl.SetMatrixModelView(Matrix4x4.Transpose(from.View));
        Rlgl.SetMatrixProjection(Matrix4x4.Transpose(from.Projection(width / (float)height)));
        Rlgl.EnableDepthTest();
    }

    public void Dispose() {
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableDepthTest();
        Rlgl.SetMatrixModelView(view);
        Rlgl.SetMatrixProjection(projection);
    }
}
