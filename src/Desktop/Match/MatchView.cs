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
    MenView? men;

    internal void Draw(World world, int width, int height) {
        if (CameraMovement.instance is { } camera) Draw(world, new(camera.Lens), width, height);
        // Whoever leaves a match before it could be drawn must not wait for it behind the next loader.
        else world.Display.IsPreparing = false;
    }

    /// <inheritdoc cref="Surroundings.ShownHeat"/>
    internal float? ShownHeat { get; set; }

    /// <summary>The match as it is seen from somewhere.</summary>
    internal void Draw(World world, in ViewPoint view, int width, int height) {
        surroundings ??= new() { ShownHeat = ShownHeat };
        men ??= new(world);
        world.Display.IsPreparing = !Follow(surroundings, men);
        if (InterfaceView.CoversAll(world)) return;
        quality.Follow(world.Display);
        men.Pose(view, surroundings.Air, world.Clock);
        using var pass = new FieldPass(view, width, height);
        field.Draw(view, width, height);
        surroundings.DrawWet(view);
        men.DrawShadows(surroundings.Air);
        marks.Draw(width, height);
        surroundings.Draw(view, world.Clock.RealTime);
        posts.Draw(view, height);
        sideline.Draw(view);
        men.Draw(view, surroundings.Air);
        surroundings.DrawAir(view, world.Clock.RealTime);
    }

    /// <summary>Goes with the running match. False while something is still being made.</summary>
    bool Follow(Surroundings surroundings, MenView men) {
        bool isReady = surroundings.Follow();
        if (surroundings.Day != default) {
            field.Prepare(surroundings.Day);
            posts.Prepare(surroundings.Day);
        }
        return men.Follow() && isReady && field.IsReady;
    }

    public void Dispose() {
        surroundings?.Dispose();
        field.Dispose();
        marks.Dispose();
        posts.Dispose();
        men?.Dispose();
    }
}
