using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>The number of the down on the chain crew's boxes. Like their poles, it always faces the camera.</summary>
sealed class DownNumbers : IDisposable {
    const int PictureSide = 64;
    /// <summary>The box on its pole, in yards: lower edge, upper edge, and half its width.</summary>
    internal const float Low = 2, High = 2.7f, Half = 0.32f;

    readonly Texture2D[] pictures;

    /// <param name="background">Color of the chain crew's box, already lit.</param>
    internal DownNumbers(Vector3 background) {
        var onScreen = Air.ToneOf(background);
        var color = new OrvoFootball.Engine.Color(onScreen.X, onScreen.Y, onScreen.Z);
        pictures = [PictureOf(1), PictureOf(2), PictureOf(3), PictureOf(4)];

        Texture2D PictureOf(int down) {
            var pixels = TurfSign.Paint($"{down}", color, PictureSide, PictureSide);
            return PictureUpload.Make(pixels, PictureSide, PictureSide);
        }
    }

    /// <param name="place">Where the pole stands.</param>
    internal void Draw(Vector3 place, Vector3 eye, int down) {
        const float yard = StadiumShape.Yard;
        var near = Vector3.Normalize((eye - place) with { Y = 0 });
        var right = Vector3.Cross(near, Vector3.UnitY) * Half * yard;
        var foot = place + near * 0.05f * yard;
        Rlgl.SetTexture(pictures[down - 1].Id);
        Rlgl.Begin(DrawMode.Quads);
        Rlgl.Color4f(1, 1, 1, 1);
        foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(0, 0), (0, 1), (1, 1), (1, 0)]) {
            var corner = foot + right * (2 * x - 1) + new Vector3(0, (y == 0 ? High : Low) * yard, 0);
            Rlgl.TexCoord2f(x, y);
            Rlgl.Vertex3f(corner.X, corner.Y, corner.Z);
        }
        Rlgl.End();
        Rlgl.SetTexture(0);
        Rlgl.DrawRenderBatchActive();
    }

    public void Dispose() {
        foreach (var picture in pictures) Raylib.UnloadTexture(picture);
    }
}
