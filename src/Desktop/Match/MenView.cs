using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>The players and the ball of the running match.</summary>
sealed class MenView : IDisposable {
    readonly PlayersView players;
    readonly Wardrobe wardrobe = new();
    readonly MenOnField men;
    readonly FootSpots spots = new();
    readonly ShadowSheet shadows;
    readonly WetMen mirrored;
    readonly BallView ball = new();
    readonly BallWay flight = new();

    internal MenView(World world) {
        players = new(world.Motions.Skeleton);
        men = new(world, wardrobe);
        shadows = new(world.Motions.Skeleton);
        mirrored = new(world.Motions.Skeleton);
    }

    PlayersManager? match;
    Detail[] details = [];
    float chosenFor;
    /// <summary>How much of the sun each man has.</summary>
    float[] sunlit = [];
    StandShade? shade;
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

    /// <summary>Those who stand beside the field are painted from the men on it.</summary>
    internal IEnumerator<int> Prepare(SidelineView sideline, in MatchDay day, Motions motions, StandShade stands) {
        shade = stands;
        return sideline.Prepare(day, players, men.Gathered.ToArray(), motions, stands);
    }

    /// <summary>What all look at.</summary>
    internal Vector3 Ball => thrown?.Position ?? new(0, 0, FieldManager.MIDFIELD);

    /// <summary>Poses all men for this picture and casts their shadows, before anything of it is drawn.</summary>
    internal void Pose(in ViewPoint from, Air air, Clock clock, float near) {
        Choose(from, near);
        players.Pose(men.Gathered);
        thrown = BallManager.instance is { Node.IsActive: true } shown ? flight.Follow(shown.Node, clock) : null;
        shadows.Cast(men.Gathered, thrown, air, from);
    }

    /// <summary>A man is drawn finely when he is near. One would see him change, so he does it outside the picture or between plays.</summary>
    void Choose(in ViewPoint from, float near) {
        var gathered = men.Gathered;
        if (details.Length != gathered.Length) (details, sunlit) = (new Detail[gathered.Length], new float[gathered.Length]);
        for (int i = 0; i < gathered.Length; i++) {
            sunlit[i] = shade?.On(gathered[i].Position) ?? 1;
            bool isSeen = from.Lens.ToScreen(gathered[i].Position, out var at) && at.X > -60 && at.X < Theme.Screen.X + 60 && at.Y > 0
                && at.Y < Theme.Screen.Y + 160;
            if (isSeen && Game.IsPlayActive && near == chosenFor) continue;
            details[i] = Vector3.Distance(gathered[i].Position, from.Eye) < near ? Detail.High : Detail.Low;
        }
        chosenFor = near;
    }

    internal void DrawMirrored(in ViewPoint from, Air air) => mirrored.Draw(men.Gathered, from, air);

    /// <summary>Between the grass and all that stands on it.</summary>
    internal void DrawShadows(Air air) {
        shadows.Draw(air, shade);
        spots.Draw(men.Gathered);
    }

    internal void Draw(in ViewPoint from, Air air) {
        players.Draw(men.Gathered, from, air.Men, details, sunlit);
        // Who comes to the scorer has left the ball where it was.
        if (thrown is not { } seen || CameraMovement.instance?.Jubilation is not null) return;
        ball.Draw(players, seen.Position, seen.Turn, from, air.Men, Game.IsFG && Game.BallIsThrownOrKicked ? BallView.SizeToFollow(seen.Position, from) : 1);
    }

    /// <summary>Players beside the field who are near have bodies, too.</summary>
    internal void Draw(SidelineView sideline, in ViewPoint from, Air air) => sideline.DrawBodies(players, from, air);

    public void Dispose() {
        players.Dispose();
        wardrobe.Dispose();
        spots.Dispose();
        shadows.Dispose();
        mirrored.Dispose();
        ball.Dispose();
    }
}
