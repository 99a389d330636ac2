using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>The players and the ball of the running match.</summary>
sealed class MenView : IDisposable {
    readonly PlayersView players;
    readonly Wardrobe wardrobe = new();
    readonly MenOnField men;
    readonly FootSpots spots = new();
    readonly BallView ball = new();

    internal MenView(World world) {
        players = new(world.Motions.Skeleton);
        men = new(world, wardrobe);
    }

    PlayersManager? match;

    /// <summary>Goes with the running match, also while a window hides it. False while bodies or kits are still being made.</summary>
    internal bool Follow() {
        if (match != PlayersManager.instance) {
            match = PlayersManager.instance;
            wardrobe.Clear();
        }
        men.Gather();
        return players.IsReady && wardrobe.IsReady;
    }

    /// <summary>Poses all men for this picture, before anything of it is drawn.</summary>
    internal void Pose() => players.Pose(men.Gathered);

    internal void DrawShadows() => spots.Draw(men.Gathered);

    internal void Draw(in ViewPoint from, Air air, Clock clock) {
        players.Draw(men.Gathered, from, air.Men, static _ => Detail.Low);
        if (BallManager.instance is not { Node.IsActive: true } shown) return;
        var (place, turn) = shown.Node.Drawn(clock);
        ball.Draw(players, place, turn, from, air.Men);
    }

    public void Dispose() {
        players.Dispose();
        wardrobe.Dispose();
        spots.Dispose();
        ball.Dispose();
    }
}
