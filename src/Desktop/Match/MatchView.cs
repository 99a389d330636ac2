using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>
/// Draws the match under the interface, one pass after the other from the grass to the snow. Nothing while there is none, or a window hides it.
/// </summary>
sealed class MatchView : IDisposable {
    readonly Quality quality = new();
    /// <summary>Nothing of it is needed before the first match.</summary>
    Surroundings? surroundings;
    readonly FieldView field = new();
    readonly FieldMarks marks = new();
    readonly PostsView posts = new();
    readonly SidelineView sideline = new();

    internal void Draw(World world, int width, int height) {
        if (CameraMovement.instance is not { } camera) return;
        surroundings ??= new();
        world.Display.IsPreparing = !surroundings.Follow();
        if (InterfaceView.CoversAll(world)) return;
        quality.Follow(world.Display);
        var view = new ViewPoint(camera.Lens);
        using var pass = new FieldPass(view, width, height);
        field.Draw(view);
        marks.Draw(view);
        surroundings.Draw(view, world.Clock.RealTime);
        posts.Draw(view);
        sideline.Draw(view);
        surroundings.DrawAir(view, world.Clock.RealTime);
    }

    public void Dispose() => surroundings?.Dispose();
}
