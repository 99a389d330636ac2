using OrvoFootball.Engine;
using Raylib_cs;
using Color = OrvoFootball.Engine.Color;

namespace OrvoFootball.Desktop;

/// <summary>
/// Keeps large slanted plates as textures, together with the still things on them, such as a light and a large logo. To
/// draw these each time would cost more than everything else on the plate.
/// </summary>
sealed class StillPlates : IDisposable {
    /// <summary>Drawn frames that a plate is kept after it was last seen.</summary>
    const int FramesKept = 120;

    /// <summary>Everything that changes how a plate looks. While it stays the same, the kept texture is used.</summary>
    internal readonly record struct Looks(
        Color Upper, Color Lower, Matrix3x2 Placed, Vector2 Size, Edges Edges, bool IsOff);

    /// <summary>Everything that changes how a thing on the plate looks.</summary>
    readonly record struct Thing(Picture? Picture, int Version, Plate? Plate, Vector2 Position, Vector2 Size,
        Color Color, float Alpha, PictureFit Fit, bool IsOff);

    sealed class Kept {
        internal Looks Looks;
        internal readonly List<Thing> Things = [];
        internal readonly OffscreenTexture Picture = new();
        internal bool IsDrawn;
        internal long LastSeen = -1;
    }

    readonly Dictionary<Element, Kept> keptPlates = [];
    long frame;

    /// <summary>How many things on a plate, from the lowest up, are plain enough to be kept with it.</summary>
    internal static int Count(Element plate) {
        int count = 0;
        while (count < plate.Children.Count && IsStill(plate.Children[count])) count++;
        return count;
    }

    static bool IsStill(Element thing) => thing is {
        Children.Count: 0, LiveContent: null, Look: null, LitPlate: null, Icon: null, Drawing: null, Text: "",
        IsFrosted: false, ShowsOnlyWhenLit: false, KeepsToEdge: false, IsSymbol: false,
        Drift: 0, Glow: 0, Rotation: 0, Fill: 1,
    } && thing.Scale == Vector2.One;

    /// <summary>Whether a plate and the lowest things on it look as they did in the frame before.</summary>
    internal bool IsSame(Element plate, int things, in Looks now) {
        if (!keptPlates.TryGetValue(plate, out var kept)) keptPlates[plate] = kept = new();
        bool isSame = kept.LastSeen == frame - 1 && kept.Looks == now && kept.Things.Count == things;
        for (int i = 0; i < things; i++) {
            var on = plate.Children[i];
            var thing = new Thing(on.Picture, on.Picture?.Version ?? 0, on.Plate, on.Position, on.Size, on.Color,
                on.IsShown ? on.Alpha : 0, on.Fit, !on.IsInteractable);
            if (i == kept.Things.Count) kept.Things.Add(thing);
            else if (kept.Things[i] != thing) {
                kept.Things[i] = thing;
                isSame = false;
            }
        }
        if (kept.Things.Count > things) kept.Things.RemoveRange(things, kept.Things.Count - things);
        kept.Looks = now;
        kept.LastSeen = frame;
        kept.IsDrawn &= isSame;
        return isSame;
    }

    /// <summary>The plate's texture at this size. If none is kept, <paramref name="draw"/> fills it.</summary>
    internal Texture2D Get(Element plate, int width, int height, Action<OffscreenTexture> draw) {
        var kept = keptPlates[plate];
        if (!kept.IsDrawn) {
            kept.Picture.Fit(width, height);
            draw(kept.Picture);
            kept.IsDrawn = true;
        }
        return kept.Picture.Texture;
    }

    internal void EndFrame() {
        if (++frame % FramesKept != 0) return;
        foreach (var (plate, kept) in keptPlates.ToArray()) {
            if (kept.LastSeen > frame - FramesKept) continue;
            kept.Picture.Dispose();
            keptPlates.Remove(plate);
        }
    }

    public void Dispose() {
        foreach (var kept in keptPlates.Values) kept.Picture.Dispose();
        keptPlates.Clear();
    }
}
