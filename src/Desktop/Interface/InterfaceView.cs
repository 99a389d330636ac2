using OrvoFootball.Engine;
using Raylib_cs;
using Color = OrvoFootball.Engine.Color;

namespace OrvoFootball.Desktop;

/// <summary>Draws the interface as the running game holds it, sharp at any size of the window.</summary>
sealed class InterfaceView : IDisposable {
    /// <summary>What an element hands down to those on it.</summary>
    readonly record struct Ground(Matrix3x2 Placed, float Alpha, float White, bool IsOff);

    readonly Atlas atlas = new();
    readonly Pictures pictures = new();
    readonly Stack<Rectangle> clips = [];
    readonly Brush brush;
    readonly PlateView plates;
    readonly TextView texts;
    float scale = 1;

    internal InterfaceView() {
        brush = new(atlas);
        plates = new(atlas, brush);
        texts = new(atlas, brush);
    }

    internal void Draw(World world, int width, int height) {
        atlas.BeginFrame();
        var fit = Fit.Into(width, height);
        scale = fit.Scale;
        Draw(world.Screen, new(Matrix3x2.CreateScale(fit.Scale) * Matrix3x2.CreateTranslation(fit.Offset), 1, 0, false));
        Rlgl.SetTexture(0);
        pictures.EndFrame();
    }

    void Draw(Element element, Ground ground) {
        if (!element.IsShown || element.Alpha <= 0 || ground.Alpha <= 0) return;
        ground = ground with { Placed = Place(element) * ground.Placed, Alpha = ground.Alpha * element.Alpha, IsOff = ground.IsOff || !element.IsInteractable };
        float white = DrawPlate(element, ground);
        ground = ground with { White = Math.Max(ground.White, white) };

        var ink = Ink(element.Color, ground);
        if (element.Picture is { } picture) DrawPicture(element, picture, ink with { R = element.Color.R, G = element.Color.G, B = element.Color.B }, ground.Placed);
        if (element.Icon is { } icon) texts.Draw(icon, element.Size, ground.Placed, scale, ink);
        if (element.Text != "") texts.Draw(element, ground.Placed, scale, ink);

        if (element.Clips) Clip(element, ground.Placed);
        foreach (var child in element.Children) Draw(child, ground);
        if (element.Clips) Unclip();
    }

    static Matrix3x2 Place(Element element) {
        if (element.Scale == Vector2.One && element.Rotation == 0) return Matrix3x2.CreateTranslation(element.Position);
        var middle = element.Size / 2;
        return Matrix3x2.CreateTranslation(-middle) * Matrix3x2.CreateScale(element.Scale)
            * Matrix3x2.CreateRotation(element.Rotation * MathF.PI / 180) * Matrix3x2.CreateTranslation(element.Position + middle);
    }

    static Color Ink(Color color, Ground ground) {
        var ink = ground.IsOff ? Theme.WhenOff(color) : ground.White > 0 ? Color.Lerp(color, Theme.OnWhite(color), ground.White) : color;
        return ink.WithAlpha(color.A * ground.Alpha);
    }

    /// <summary>Returns how far what lies on the plate has to be dark.</summary>
    float DrawPlate(Element element, Ground ground) {
        void Plate(Plate plate, float alpha) => plates.Draw(plate, element.Size, element.Fill, ground.Placed, ground.Alpha * alpha);
        if (element.Look is not { } look) {
            if (element.Plate is { } plate) Plate(plate, 1);
            return 0;
        }
        if (ground.IsOff) Plate(look.Off, 1);
        else if (element.IsHeldDown) Plate(look.Pressed, 1);
        else if (element.Mark == Mark.Picked && element.Glow < 1) Plate(look.Picked, 1);
        else {
            float glow = element.Mark == Mark.Forced ? 1 : element.Glow;
            if (glow < 1) Plate(element.Mark == Mark.Own ? look.Own : look.Normal, 1 - glow);
            if (glow > 0) Plate(look.Lit, glow);
            return look.IsLitWhite ? glow : 0;
        }
        return 0;
    }

    void DrawPicture(Element element, Picture picture, Color color, Matrix3x2 placed) {
        var texture = pictures.Get(picture);
        var size = element.Size with { X = element.Size.X * element.Fill };
        Vector2 At(float x, float y) => Vector2.Transform(new(x, y), placed);
        Brush.Picture(texture, At(0, 0), At(0, size.Y), At(size.X, size.Y), At(size.X, 0), default, new(texture.Width * element.Fill, texture.Height), color);
    }

    /// <summary>The library's own areas do not nest.</summary>
    void Clip(Element element, Matrix3x2 placed) {
        var from = Vector2.Transform(default, placed);
        var to = Vector2.Transform(element.Size, placed);
        if (clips.TryPeek(out var outer)) {
            from = Vector2.Max(from, outer.Position);
            to = Vector2.Min(to, outer.Position + outer.Size);
        }
        var area = new Rectangle(from, Vector2.Max(to - from, Vector2.Zero));
        clips.Push(area);
        Begin(area);
    }

    void Unclip() {
        clips.Pop();
        if (clips.TryPeek(out var outer)) Begin(outer);
        else Raylib.EndScissorMode();
    }

    static void Begin(Rectangle area) {
        int left = (int)MathF.Round(area.X), top = (int)MathF.Round(area.Y);
        Raylib.BeginScissorMode(left, top, (int)MathF.Round(area.X + area.Width) - left, (int)MathF.Round(area.Y + area.Height) - top);
    }

    public void Dispose() {
        pictures.Dispose();
        atlas.Dispose();
    }
}
