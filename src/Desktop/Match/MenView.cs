using System.Runtime.InteropServices;
using OrvoFootball.Engine;
using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>The men and the ball of the current match.</summary>
sealed class MenView : IDisposable {
    readonly PlayersView players;
    readonly Wardrobe wardrobe = new();
    readonly MenOnField men;
    /// <summary>Light on a ball that is kicked at the posts, and the match's light that it was made from.</summary>
    Light? kickLight, kickLightFrom;
    readonly FootSpots footSpots = new();
    readonly LimbShadows shadows;
    readonly WetMen reflections;
    readonly BallView ball = new();
    readonly BallPath ballPath = new();
    /// <summary>
    /// Possible sides of the square in which men cast exact shadows, in units. With more of them, edges would shimmer.
    /// </summary>
    static readonly float[] ShadowSquareSides = [5, 8, 12, 18, 26];
    float shadowSquareSide;
    readonly Action<Shader> drawForShadows;

    internal MenView(World world) {
        players = new(world.Motions.Skeleton, isInStadium: true);
        men = new(world, wardrobe);
        shadows = new(world.Motions.Skeleton);
        reflections = new(world.Motions.Skeleton);
        drawForShadows = DrawForShadows;
    }

    PlayersManager? match;
    Detail[] details = [];
    (float Near, float FineFrom) detailsChosenFor;
    /// <summary>Camera position and direction of the last drawn frame.</summary>
    Vector3 lastEye, lastAhead;
    /// <summary>Share of the sun that reaches each man.</summary>
    float[] sunlitShares = [];
    /// <summary>Everyone who is drawn as a 3D body: first the men on the field, then the people beside it.</summary>
    readonly List<Man> bodies = [];
    readonly List<Detail> bodyDetails = [];
    readonly List<float> bodySunlitShares = [];
    StandShade? shade;
    /// <summary>Where the ball is in this drawn frame.</summary>
    Bone? drawnBall;

    /// <summary>
    /// Finds the men of the current match, even behind a window. False while bodies or kits are made.
    /// </summary>
    internal bool Follow() {
        if (match != PlayersManager.instance) {
            match = PlayersManager.instance;
            wardrobe.Clear();
            // The people beside the field are painted without shadows.
            players.Shadows?.Clear();
        }
        men.Gather();
        return players.IsReady && wardrobe.IsReady;
    }

    /// <summary>Prepares the people beside the field. Substitutes get the uniforms of the men on it.</summary>
    internal IEnumerator<int> Prepare(SidelineView sideline, in MatchDay day, Motions motions, StandShade stands) {
        shade = stands;
        return sideline.Prepare(day, players, men.Gathered.ToArray(), motions, stands);
    }

    /// <summary>Position of the ball, which most people beside the field look at.</summary>
    internal Vector3 Ball => drawnBall?.Position ?? new(0, 0, FieldManager.MIDFIELD);

    /// <summary>Poses everyone for this frame and casts their shadows, before anything is drawn.</summary>
    /// <param name="isFirst">
    /// Whether this is the first frame at this quality. With exact shadows, it shows all men in full detail once.
    /// </param>
    internal void Pose(in ViewPoint from, Air air, Clock clock, Quality quality, SidelineView sideline, bool isFirst) {
        ChooseDetails(from, quality.HighDetailDistance, isFirst && quality.HasShadows ? 0 : quality.FineFrom);
        drawnBall = BallManager.instance is { Node.IsActive: true } shown
            ? ballPath.Follow(shown.Node, clock, from.Eye)
            : null;
        sideline.Follow(from, Ball, clock.GameTime, quality);
        AddPeopleBeside(sideline);
        players.Pose(PosedMen);
        if (quality.HasShadows) {
            CastExactShadows(players.Shadows ??= new(), from, air.Men);
        } else if (players.Shadows is { } map) {
            map.Dispose();
            players.Shadows = null;
        }
        shadows.Cast(quality.HasShadows ? PosedMen : men.Gathered, drawnBall, air, from, quality.HasShadows);
    }

    /// <summary>Adds the people beside the field who are near enough to be drawn as 3D bodies.</summary>
    void AddPeopleBeside(SidelineView sideline) {
        bodies.Clear();
        bodyDetails.Clear();
        bodySunlitShares.Clear();
        bodies.AddRange(men.Gathered);
        bodyDetails.AddRange(details);
        bodySunlitShares.AddRange(sunlitShares);
        bodies.AddRange(sideline.Bodies);
        bodyDetails.AddRange(sideline.Details);
        bodySunlitShares.AddRange(sideline.Sunlit);
    }

    ReadOnlySpan<Man> PosedMen => CollectionsMarshal.AsSpan(bodies);

    /// <summary>
    /// Casts exact shadows of the men near the camera. The others have the soft shadows of <see cref="LimbShadows"/>.
    /// </summary>
    void CastExactShadows(SunMap map, in ViewPoint from, Light light) {
        var gathered = PosedMen;
        float nearest = float.MaxValue;
        foreach (ref readonly var man in gathered)
            if (IsSeen(man, from)) nearest = MathF.Min(nearest, Vector3.Distance(man.Position, from.Eye));
        Vector3 least = new(float.MaxValue);
        Vector3 most = new(float.MinValue);
        foreach (ref readonly var man in gathered) {
            if (!IsSeen(man, from) || Vector3.Distance(man.Position, from.Eye) > 2 * nearest + 2) continue;
            least = Vector3.Min(least, man.Position);
            most = Vector3.Max(most, man.Position);
        }
        if (nearest == float.MaxValue) {
            map.Clear();
            return;
        }
        const float bodyMargin = 1.3f;
        var around = (least + most) / 2 + new Vector3(0, 0.5f, 0);
        float firstCorner = SunMap.SideFor(least, around, light);
        float secondCorner = SunMap.SideFor(new(least.X, 0, most.Z), around, light);
        float wanted = bodyMargin + MathF.Max(firstCorner, secondCorner);
        // Shrinks the square only when less than half of it is needed.
        if (wanted > shadowSquareSide || wanted < shadowSquareSide * 0.5f) {
            shadowSquareSide = ShadowSquareSides[^1];
            foreach (float each in ShadowSquareSides)
                if (each >= wanted) shadowSquareSide = MathF.Min(shadowSquareSide, each);
        }
        map.Cast(around, shadowSquareSide, light, drawForShadows);
    }

    void DrawForShadows(Shader with) {
        players.DrawPlain(with, CollectionsMarshal.AsSpan(bodyDetails));
        if (drawnBall is { } ball) this.ball.Draw(with, ball.Position, ball.Turn);
    }

    static bool IsSeen(in Man man, in ViewPoint from) =>
        from.Lens.ToScreen(man.Position, out var at)
        && at.X > -60 && at.X < Theme.Screen.X + 60
        && at.Y > 0 && at.Y < Theme.Screen.Y + 160;

    /// <summary>
    /// Chooses each man's level of detail. It changes only off screen or between plays, where nobody notices; a
    /// detailed face comes and goes only off screen or with a new shot.
    /// </summary>
    void ChooseDetails(in ViewPoint from, float near, float fineFrom) {
        var gathered = men.Gathered;
        if (details.Length != gathered.Length) {
            details = new Detail[gathered.Length];
            sunlitShares = new float[gathered.Length];
        }
        bool isNewShot = (near, fineFrom) != detailsChosenFor
            || Vector3.Distance(from.Eye, lastEye) > 1
            || Vector3.Dot(from.Lens.Ahead, lastAhead) < 0.95f;
        lastEye = from.Eye;
        lastAhead = from.Lens.Ahead;
        for (int i = 0; i < gathered.Length; i++) {
            sunlitShares[i] = shade?.On(gathered[i].Position) ?? 1;
            bool isSeen = IsSeen(gathered[i], from);
            if (isSeen && Game.IsPlayActive && (near, fineFrom) == detailsChosenFor) continue;
            float distance = Vector3.Distance(gathered[i].Position, from.Eye);
            float shownHeight = gathered[i].Build.Height
                / (2 * MathF.Tan(from.Lens.Degrees * MathF.PI / 360) * distance);
            var wanted = distance < near ? Detail.High : Detail.Low;
            if (shownHeight >= fineFrom) wanted = Detail.FineSmall;
            if (!isSeen || isNewShot || wanted != Detail.FineSmall && details[i] != Detail.FineSmall)
                details[i] = wanted;
        }
        detailsChosenFor = (near, fineFrom);
    }

    /// <summary>Distance of the man who is nearest to the center of the screen.</summary>
    internal float? DistanceOfMiddleMan(in ViewPoint from) {
        float least = float.MaxValue;
        float? found = null;
        foreach (ref readonly var man in men.Gathered) {
            var chest = man.Position + new Vector3(0, 0.6f, 0);
            if (!from.Lens.ToScreen(chest, out var at)) continue;
            float aside = Vector2.Distance(at, Theme.Screen / 2);
            if (aside >= least) continue;
            least = aside;
            found = Vector3.Dot(chest - from.Eye, from.Lens.Ahead);
        }
        return found;
    }

    internal void DrawMirrored(in ViewPoint from, Air air) => reflections.Draw(men.Gathered, from, air);

    /// <summary>Draws the shadows on the grass. Must run before anything that stands on it is drawn.</summary>
    internal void DrawShadows(Air air) {
        shadows.Draw(air, shade, players.Shadows);
        footSpots.Draw(men.Gathered);
    }

    internal void Draw(in ViewPoint from, Air air) {
        players.Draw(PosedMen, from, air.Men, CollectionsMarshal.AsSpan(bodyDetails),
            CollectionsMarshal.AsSpan(bodySunlitShares));
        // No ball in a celebration: it was left where the play ended.
        if (drawnBall is not { } seen || CameraMovement.instance?.Jubilation is not null) return;
        if (!Game.IsFG || !Game.BallIsThrownOrKicked) {
            ball.Draw(players, seen.Position, seen.Turn, from, air.Men);
            return;
        }
        // A kick at the posts is seen from below: without extra light, the ball would be dark against a dark sky.
        if (kickLightFrom != air.Men) {
            kickLightFrom = air.Men;
            kickLight = air.Men with { Ground = air.Men.Sky + 0.4f * air.Men.SunColor };
        }
        ball.Draw(players, seen.Position, seen.Turn, from, kickLight!, BallView.SizeToFollow(seen.Position, from));
    }

    public void Dispose() {
        players.Shadows?.Dispose();
        players.Dispose();
        wardrobe.Dispose();
        footSpots.Dispose();
        shadows.Dispose();
        reflections.Dispose();
        ball.Dispose();
    }
}
