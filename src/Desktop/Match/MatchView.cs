using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>
/// Draws the match under the interface, one pass after the other from the sky to the snow. Nothing while there is none, or a window hides it.
/// </summary>
sealed class MatchView : IDisposable {
    readonly Quality quality = new();
    readonly SkyView sky = new();
    readonly StadiumView stadium = new();
    readonly FieldView field = new();
    readonly FieldMarks marks = new();
    readonly PostsView posts = new();
    readonly SidelineView sideline = new();
    readonly WeatherView weather = new();

    /// <summary>The camera of the match for which all is made.</summary>
    CameraMovement? prepared;

    internal void Draw(World world, int width, int height) {
        if (CameraMovement.instance is not { } camera || InterfaceView.CoversAll(world)) return;
        quality.Follow(world.Display);
        var view = new ViewPoint(camera.Lens);
        using var pass = new FieldPass(view, width, height);
        if (camera != prepared) {
            prepared = camera;
            var day = MatchDay.Next();
            stadium.Prepare(day);
            sky.Prepare(day);
        }
        stadium.Draw(view, world.Clock.RealTime);
        field.Draw(view);
        marks.Draw(view);
        posts.Draw(view);
        sideline.Draw(view);
        sky.Draw(view);
        stadium.DrawGlow(view, world.Clock.RealTime);
        weather.Draw(view);
    }

    public void Dispose() {
        stadium.Dispose();
        sky.Dispose();
    }
}
