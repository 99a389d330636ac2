using OrvoFootball.Engine;
using Color = Raylib_cs.Color;

namespace OrvoFootball.Desktop;

/// <summary>Draws the match under the interface, as finely as the quality says. Nothing while there is none, or a window hides it.</summary>
sealed class MatchView : IDisposable {
    readonly Quality quality = new();
    /// <summary>Nothing of it is needed before the first match.</summary>
    MatchPicture? picture;
    FieldTarget? smooth;
    LastPass? last;
    /// <summary>The quality of the last picture.</summary>
    int drawn;

    /// <inheritdoc cref="Surroundings.ShownHeat"/>
    internal float? ShownHeat { get; set; }

    /// <summary>How the crowd of the running match feels.</summary>
    internal CrowdHeat? Crowd => picture?.Crowd;

    internal void Draw(World world, int width, int height) {
        if (CameraMovement.instance is { } camera) Draw(world, new(camera.Lens.In(width / (float)height)), width, height);
        else {
            // Whoever leaves a match before it could be drawn must not wait for it behind the next loader.
            world.Display.IsPreparing = false;
            if (TitleScreenManager.instance is { } title) PrepareAhead(world, title);
        }
    }

    /// <summary>The next match is made while its player chooses: first the bodies, and the stadium as soon as it is known.</summary>
    void PrepareAhead(World world, TitleScreenManager title) {
        if (title.teamSelect.IsOpen || title.gameSetup.IsOpen) picture ??= Begin(world);
        if (!title.gameSetup.IsOpen) return;
        picture!.HasFrontRows = quality.HasFrontRows(world.Display);
        picture.PrepareAhead();
    }

    MatchPicture Begin(World world) {
        DryRun.Begin();
        return new(world, ShownHeat);
    }

    /// <summary>The match as it is seen from somewhere.</summary>
    internal void Draw(World world, in ViewPoint view, int width, int height) {
        picture ??= Begin(world);
        bool isHidden = InterfaceView.CoversAll(world);
        // What nobody measures is seen whole.
        picture.HasFrontRows = isHidden ? quality.HasFrontRows(world.Display) : world.Display.Quality > 0;
        bool isReady = picture.Follow();
        // Only what the loader hides is measured: a match that is seen does not change its looks.
        bool isLoading = isReady && isHidden && LoadingScreenManager.self.IsVisible(), measures = isLoading && quality.IsMeasuring;
        // The finer qualities have shaders of their own, which the graphics card must have seen once, or the first picture of the match would wait for them.
        bool rehearses = isLoading && !measures && world.Display.Quality is > 1 and var chosen && chosen != drawn;
        world.Display.IsPreparing = !isReady || measures || rehearses;
        if (isHidden && !measures && !rehearses) return;
        quality.Follow(world.Display);
        if (measures) quality.Begin();
        picture.Pose(view, quality, isFirst: drawn != quality.Level);
        if (quality.IsSmooth) {
            Fit(width, height).Begin(Color.Black);
            picture.Draw(view, width, height, quality);
            smooth!.End();
            last!.Show(smooth, view, picture.Air, width, height, quality.HasLens ? picture.Focus(view) : null);
        } else picture.Draw(view, width, height, quality);
        drawn = quality.Level;
        if (measures) quality.End(world.Display);
    }

    FieldTarget Fit(int width, int height) {
        if (smooth?.Texture.Width == width && smooth.Texture.Height == height) return smooth;
        smooth?.Dispose();
        last?.Dispose();
        last = new(width, height);
        return smooth = new(width, height, isSmooth: true, hasDepths: true);
    }

    public void Dispose() {
        picture?.Dispose();
        smooth?.Dispose();
        last?.Dispose();
    }
}
