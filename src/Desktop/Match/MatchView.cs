using System.Diagnostics.CodeAnalysis;
using OrvoFootball.Engine;
using Raylib_cs;
using Color = Raylib_cs.Color;

namespace OrvoFootball.Desktop;

/// <summary>
/// Draws the match under the interface, in the chosen quality. Draws nothing without a match, or if a window hides it.
/// </summary>
sealed class MatchView : IDisposable {
    readonly Quality quality = new();
    /// <summary>Null until the first match is being prepared.</summary>
    MatchRenderer? renderer;
    FieldTarget? smoothTarget;
    LastPass? lastPass;
    /// <summary>Quality of the last drawn frame.</summary>
    int lastQualityLevel;

    /// <summary>Excitement of the crowd in the stadium viewer; null in the game.</summary>
    internal float? ShownHeat { get; set; }

    /// <summary>Mood of the crowd in the current match.</summary>
    internal CrowdHeat? Crowd => renderer?.Crowd;

    internal void Draw(World world, int width, int height) {
        if (CameraMovement.instance is { } camera) {
            Draw(world, new(camera.Lens.In(width / (float)height)), width, height);
        } else {
            // A match that the user left before it was drawn must not hold up the next loading screen.
            world.Display.IsPreparing = false;
            if (TitleScreenManager.instance is { } title) PrepareAhead(world, title);
        }
    }

    /// <summary>
    /// Prepares the next match while the user is still choosing: first the bodies, then the stadium once it is known.
    /// </summary>
    void PrepareAhead(World world, TitleScreenManager title) {
        if (!title.teamSelect.IsOpen && !title.gameSetup.IsOpen || !TryMakeRenderer(world)) return;
        if (!title.gameSetup.IsOpen) return;
        renderer.HasFrontRows = quality.HasFrontRows(world.Display);
        renderer.PrepareAhead();
    }

    /// <summary>The last scene in which the renderer could not be made.</summary>
    Scene? failedIn;

    /// <summary>
    /// Makes the renderer if there is none. It tries once in each scene: what a failed try has made stays in memory.
    /// </summary>
    [MemberNotNullWhen(true, nameof(renderer))]
    bool TryMakeRenderer(World world) {
        if (renderer is not null) return true;
        if (failedIn == world.ActiveScene) return false;
        DryRun.Begin();
        if (!world.Try(this, () => renderer = new(world, ShownHeat))) failedIn = world.ActiveScene;
        return renderer is not null;
    }

    /// <summary>Draws the match from any point of view.</summary>
    internal void Draw(World world, in ViewPoint view, int width, int height) {
        if (!TryMakeRenderer(world)) {
            world.Display.IsPreparing = false;
            return;
        }
        bool isHidden = InterfaceView.CoversAll(world);

        // A visible match isn't measured: its quality alone decides whether spectators in front are drawn one by one.
        renderer.HasFrontRows = isHidden ? quality.HasFrontRows(world.Display) : world.Display.Quality > 0;
        bool isReady = renderer.Follow();
        // Measures only behind the loading screen, so that a visible match never changes its looks.
        bool isLoading = isReady && isHidden && LoadingScreenManager.self.IsVisible();
        bool measures = isLoading && quality.IsMeasuring;
        // Finer qualities have shaders of their own. Drawn once behind the loading screen, they don't delay the match.
        bool rehearses = isLoading
            && !measures
            && world.Display.Quality is > 1 and var chosen
            && chosen != lastQualityLevel;
        world.Display.IsPreparing = !isReady || measures || rehearses;
        if (isHidden && !measures && !rehearses) return;

        quality.Follow(world.Display);
        if (measures) quality.Begin();
        renderer.Pose(view, quality, isFirst: lastQualityLevel != quality.Level);
        if (quality.IsSmooth) {
            FitTarget(width, height).Begin(Color.Black);
            renderer.Draw(view, width, height, quality);
            smoothTarget!.End();
            float? focus = quality.FocusesAfterPlay ? renderer.Focus(view) : null;
            lastPass!.Show(smoothTarget, view, renderer.Air, width, height, focus);
        } else {
            renderer.Draw(view, width, height, quality);
        }
        if (CameraMovement.instance?.FlipShare is { } share) Dim(share, width, height);
        lastQualityLevel = quality.Level;
        if (measures) quality.End(world.Display);
    }

    /// <summary>
    /// Dims the match while the camera swings around. Stands, boards and letters race by, and would flicker more than is
    /// safe for people with epilepsy.
    /// </summary>
    /// <param name="share">How much of the swing is over, from 0 to 1.</param>
    static void Dim(float share, int width, int height) {
        const float mostAlpha = 0.25f, shareOfFade = 0.15f;
        float alpha = mostAlpha * Math.Clamp(Math.Min(share, 1 - share) / shareOfFade, 0, 1);
        Raylib.DrawRectangle(0, 0, width, height, Raylib.Fade(Color.Black, alpha));
    }

    FieldTarget FitTarget(int width, int height) {
        if (smoothTarget?.Texture.Width == width && smoothTarget.Texture.Height == height) return smoothTarget;
        smoothTarget?.Dispose();
        lastPass?.Dispose();
        lastPass = new(width, height);
        return smoothTarget = new(width, height, isSmooth: true, hasDepths: true);
    }

    public void Dispose() {
        renderer?.Dispose();
        smoothTarget?.Dispose();
        lastPass?.Dispose();
    }
}
