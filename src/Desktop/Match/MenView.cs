using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>The players and the ball of the running match.</summary>
sealed class MenView : IDisposable {
    readonly PlayersView players;
    readonly Wardrobe wardrobe = new();
    readonly MenOnField men;
    readonly FootSpots spots = new();
    readonly ShadowSheet shadows;
    readonly BallView ball = new();

    internal MenView(World world) {
        players = new(world.Motions.Skeleton);
        men = new(world, wardrobe);
        shadows = new(world.Motions.Skeleton);
    }

    PlayersManager? match;
    /// <summary>Where the ball is in this picture.</summary>
    Bone? thrown;

    /// <summary>Goes with the running match, also while a window hides it. False while bodies or kits are still being made.</summary>
    internal bool Follow() {
        if (match != PlayersManager.instance) {
            match = PlayersManager.instance;
            wardrobe.Clear();
        }
        men.Gather();
        return players.IsReady && wardrobe.IsReady;
    }

    /// <summary>Poses all men for this picture and casts their shadows, before anything of it is drawn.</summary>
    internal void Pose(in ViewPoint from, Air air, Clock clock) {
        players.Pose(men.Gathered);
        thrown = BallManager.instance is { Node.IsActive: true } shown && shown.Node.Drawn(clock) is var (place, turn) ? new Bone(place, turn) : null;
        shadows.Cast(men.Gathered, thrown, air, from);
    }

    /// <summary>Between the grass and all that stands on it.</summary>
    internal void DrawShadows(Air air) {
        shadows.Draw(air);
        spots.Draw(men.Gathered);
    }

    internal void Draw(in ViewPoint from, Air air) {
        players.Draw(men.Gathered, from, air.Men, static _ => Detail.Low);
        if (thrown is { } seen) ball.Draw(players, seen.Position, seen.Turn, from, air.Men);
    }

    public void Dispose() {
        players.Dispose();
        wardrobe.Dispose();
        spots.Dispose();
        shadows.Dispose();
        ball.Dispose();
    }
}
