namespace OrvoFootball;

/// <summary>
/// A preview of what the match's camera sees before the snap, with the chosen zoom and height: a small picture of the
/// field, and the men placed on it.
/// </summary>
public sealed class SnapPreview {
    const int Width = 552, Height = 310;
    const float YardsPerUnit = 1 / 0.48f, VerticalShift = 0.145f;
    static readonly float tanOfHalfView = MathF.Tan(33 * MathF.PI / 180);

    readonly Picture field;
    readonly Element view;
    readonly (LineUp Man, Element Element)[] men;
    Element[] posts = [];
    (float, float) shownZoom = (-1, -1);
    (Vector3 Eye, Vector3 Ahead, Vector3 Up) camera;
    /// <summary>
    /// Whether the picture has ever been drawn. Before that, nothing is painted: in most matches nobody looks at it.
    /// </summary>
    bool wasDrawn;

    static readonly Color PostColor = Color.FromBytes(240, 200, 44);
    /// <summary>The goal post behind the end zone: its foot, its crossbar and its two uprights, in yards.</summary>
    static readonly (Vector2 From, Vector2 To)[] PostLines = [
        (default, new(0, 3.3f)),
        (new(-3.1f, 3.3f), new(3.1f, 3.3f)),
        (new(-3.1f, 3.3f), new(-3.1f, 13.5f)),
        (new(3.1f, 3.3f), new(3.1f, 13.5f)),
    ];

    public SnapPreview(Layout ui, Vector2 size) {
        field = new(Width, Height, () => {
            wasDrawn = true;
            return Paint(new Pixel[Width * Height]);
        }) { Name = "before the snap" };
        Element view = null!;
        var players = new List<(LineUp, Element)>();
        ui.Place(out view, default, size, all => {
            all.Picture(field).Sized(size.X, size.Y);
            posts = [.. PostLines.Select(_ => all.Box(PostColor))];
            foreach (var man in LineUp.All) players.Add((man, all.Picture(MenuPlayers.LoadPicture(man.PictureName))));
        }).ClipsChildren = true;
        this.view = view;
        men = [.. players];
    }

    /// <summary>Shows the view with a zoom and a height, both from 0 to 1, as in the options.</summary>
    public void Show(float depthZoom, float heightZoom) {
        if (shownZoom == (depthZoom, heightZoom)) return;
        shownZoom = (depthZoom, heightZoom);
        var eye = new Vector3(0, 3 * (0.4f + 1.4f * heightZoom), -5 * (0.4f + 1.4f * depthZoom)) * YardsPerUnit;
        Vector3 ahead = Vector3.Normalize(new Vector3(0, 0.1f, 0) - eye);
        Vector3 up = Vector3.Cross(ahead, Vector3.UnitX);
        camera = (eye, ahead, up);
        if (wasDrawn) {
            Paint(field.Pixels);
            field.Changed();
        }

        foreach (var (man, element) in men) {
            var (feet, yard) = Project(man.X, 0, man.Z);
            float side = LineUp.PictureHeight * YardsPerUnit * yard;
            element.At(feet.X - side / 2, feet.Y - side * LineUp.FeetFromTop).Sized(side, side);
        }
        for (int i = 0; i < posts.Length; i++) {
            var from = Project(PostLines[i].From.X, PostLines[i].From.Y, SampleField.End).At;
            var to = Project(PostLines[i].To.X, PostLines[i].To.Y, SampleField.End).At;
            bool isBar = PostLines[i].From.Y == PostLines[i].To.Y;
            posts[i].At(from.X - 0.5f, to.Y).Sized(isBar ? to.X - from.X + 1 : 1, isBar ? 1 : from.Y - to.Y);
        }

        // Converts a point of the field to its place in the preview. Also returns the size of a yard there.
        (Vector2 At, float Yard) Project(float x, float y, float z) {
            var size = view.Size;
            var way = new Vector3(x, y, z) - eye;
            float yard = size.Y / 2 / tanOfHalfView / Math.Max(0.1f, Vector3.Dot(way, ahead));
            float left = size.X / 2 + way.X * yard;
            float top = size.Y * (0.5f + VerticalShift) - Vector3.Dot(way, up) * yard;
            return (new(left, top), yard);
        }
    }

    Pixel[] Paint(Pixel[] pixels) {
        var (eye, ahead, up) = camera;
        float step = 2 * tanOfHalfView / Height;
        for (int row = 0; row < Height; row++) {
            // Row 0 of a picture is at the bottom.
            var middle = ahead + up * ((row + 0.5f - Height * (0.5f - VerticalShift)) * step);
            for (int column = 0; column < Width; column++) {
                var ray = middle with { X = (column + 0.5f - Width / 2f) * step };
                pixels[row * Width + column] = SampleField.Color(eye, ray, step);
            }
        }
        return pixels;
    }
}
