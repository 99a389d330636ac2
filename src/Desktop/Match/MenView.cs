using System.Runtime.InteropServices;
using OrvoFootball.Engine;
using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>The players and the ball of the running match.</summary>
sealed class MenView : IDisposable {
    readonly PlayersView players;
    readonly Wardrobe wardrobe = new();
    readonly MenOnField men;
    /// <summary>The light of a kick, and that from which it was made.</summary>
    Light? lit, litFrom;
    readonly FootSpots spots = new();
    readonly ShadowSheet shadows;
    readonly WetMen mirrored;
    readonly BallView ball = new();
    readonly BallWay flight = new();
    /// <summary>The sides of the square in which men shade each other: one that followed them would let the edges swim.</summary>
    static readonly float[] Sides = [5, 8, 12, 18, 26];
    float side;
    readonly Action<Shader> show;

    internal MenView(World world) {
        players = new(world.Motions.Skeleton, isInStadium: true);
        men = new(world, wardrobe);
        shadows = new(world.Motions.Skeleton);
        mirrored = new(world.Motions.Skeleton);
        show = ShowToLamps;
    }

    PlayersManager? match;
    Detail[] details = [];
    (float Near, float FineFrom) chosenFor;
    /// <summary>From where the last picture was seen, and which way.</summary>
    Vector3 eye, ahead;
    /// <summary>How much of the sun each man has.</summary>
    float[] sunlit = [];
    /// <summary>All who are drawn as bodies: first those on the field, then those beside it.</summary>
    readonly List<Man> all = [];
    readonly List<Detail> allDetails = [];
    readonly List<float> allSunlit = [];
    StandShade? shade;
    /// <summary>Where the ball is in this picture.</summary>
    Bone? thrown;

    /// <summary>Goes with the running match, also while a window hides it. False while bodies or kits are still being made.</summary>
    internal bool Follow() {
        if (match != PlayersManager.instance) {
            match = PlayersManager.instance;
            wardrobe.Clear();
            // Those beside the field are painted in full light.
            players.Shadows?.Clear();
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
    /// <param name="isFirst">Whether it is the first one in its quality. All men are drawn finely then: the graphics card must have seen their shaders.</param>
    internal void Pose(in ViewPoint from, Air air, Clock clock, Quality quality, SidelineView sideline, bool isFirst) {
        Choose(from, quality.Near, isFirst && quality.HasShadows ? 0 : quality.FineFrom);
        thrown = BallManager.instance is { Node.IsActive: true } shown ? flight.Follow(shown.Node, clock) : null;
        sideline.Follow(from, Ball, clock.GameTime, quality);
        Join(sideline);
        players.Pose(Posed);
        if (quality.HasShadows) Cast(players.Shadows ??= new(), from, air.Men);
        else if (players.Shadows is { } map) {
            map.Dispose();
            players.Shadows = null;
        }
        shadows.Cast(quality.HasShadows ? Posed : men.Gathered, thrown, air, from, quality.HasShadows);
    }

    /// <summary>Those beside the field who are near have bodies, too.</summary>
    void Join(SidelineView sideline) {
        all.Clear();
        allDetails.Clear();
        allSunlit.Clear();
        all.AddRange(men.Gathered);
        allDetails.AddRange(details);
        allSunlit.AddRange(sunlit);
        all.AddRange(sideline.Bodies);
        allDetails.AddRange(sideline.Details);
        allSunlit.AddRange(sideline.Sunlit);
    }

    ReadOnlySpan<Man> Posed => CollectionsMarshal.AsSpan(all);

    /// <summary>Those who are near cast shadows with all fingers; for the others strokes will do.</summary>
    void Cast(SunMap map, in ViewPoint from, Light light) {
        var gathered = Posed;
        float nearest = float.MaxValue;
        foreach (ref readonly var man in gathered) if (IsSeen(man, from)) nearest = MathF.Min(nearest, Vector3.Distance(man.Position, from.Eye));
        Vector3 least = new(float.MaxValue), most = new(float.MinValue);
        foreach (ref readonly var man in gathered) {
            if (!IsSeen(man, from) || Vector3.Distance(man.Position, from.Eye) > 2 * nearest + 2) continue;
            (least, most) = (Vector3.Min(least, man.Position), Vector3.Max(most, man.Position));
        }
        if (nearest == float.MaxValue) {
            map.Clear();
            return;
        }
        const float body = 1.3f;
        var around = (least + most) / 2 + new Vector3(0, 0.5f, 0);
        float wanted = body + MathF.Max(SunMap.SideFor(least, around, light), SunMap.SideFor(new(least.X, 0, most.Z), around, light));
        // Back to a smaller one only when there is room.
        if (wanted > side || wanted < side * 0.5f) {
            side = Sides[^1];
            foreach (float each in Sides) if (each >= wanted) side = MathF.Min(side, each);
        }
        map.Cast(around, side, light, show);
    }

    void ShowToLamps(Shader with) {
        players.DrawPlain(with, CollectionsMarshal.AsSpan(allDetails));
        if (thrown is { } ball) this.ball.Draw(with, ball.Position, ball.Turn);
    }

    static bool IsSeen(in Man man, in ViewPoint from) => from.Lens.ToScreen(man.Position, out var at) && at.X > -60 && at.X < Theme.Screen.X + 60
        && at.Y > 0 && at.Y < Theme.Screen.Y + 160;

    /// <summary>
    /// A man is drawn finely when he is near. One would see him change, so he does it outside the picture or between plays; and a face he gets or loses only
    /// where one shot ends and another begins.
    /// </summary>
    void Choose(in ViewPoint from, float near, float fineFrom) {
        var gathered = men.Gathered;
        if (details.Length != gathered.Length) (details, sunlit) = (new Detail[gathered.Length], new float[gathered.Length]);
        bool isNewShot = (near, fineFrom) != chosenFor || Vector3.Distance(from.Eye, eye) > 1 || Vector3.Dot(from.Lens.Ahead, ahead) < 0.95f;
        (eye, ahead) = (from.Eye, from.Lens.Ahead);
        for (int i = 0; i < gathered.Length; i++) {
            sunlit[i] = shade?.On(gathered[i].Position) ?? 1;
            bool isSeen = IsSeen(gathered[i], from);
            if (isSeen && Game.IsPlayActive && (near, fineFrom) == chosenFor) continue;
            float distance = Vector3.Distance(gathered[i].Position, from.Eye);
            var wanted = gathered[i].Build.Height / (2 * MathF.Tan(from.Lens.Degrees * MathF.PI / 360) * distance) >= fineFrom ? Detail.FineSmall
                : distance < near ? Detail.High : Detail.Low;
            if (!isSeen || isNewShot || wanted != Detail.FineSmall && details[i] != Detail.FineSmall) details[i] = wanted;
        }
        chosenFor = (near, fineFrom);
    }

    /// <summary>How far off the man is who stands nearest to the middle of the picture.</summary>
    internal float? InTheMiddle(in ViewPoint from) {
        float least = float.MaxValue;
        float? found = null;
        foreach (ref readonly var man in men.Gathered) {
            var chest = man.Position + new Vector3(0, 0.6f, 0);
            if (!from.Lens.ToScreen(chest, out var at) || Vector2.Distance(at, Theme.Screen / 2) is var aside && aside >= least) continue;
            (least, found) = (aside, Vector3.Dot(chest - from.Eye, from.Lens.Ahead));
        }
        return found;
    }

    internal void DrawMirrored(in ViewPoint from, Air air) => mirrored.Draw(men.Gathered, from, air);

    /// <summary>Between the grass and all that stands on it.</summary>
    internal void DrawShadows(Air air) {
        shadows.Draw(air, shade, players.Shadows);
        spots.Draw(men.Gathered);
    }

    internal void Draw(in ViewPoint from, Air air) {
        players.Draw(Posed, from, air.Men, CollectionsMarshal.AsSpan(allDetails), CollectionsMarshal.AsSpan(allSunlit));
        // Who comes to the scorer has left the ball where it was.
        if (thrown is not { } seen || CameraMovement.instance?.Jubilation is not null) return;
        if (Game.IsFG && Game.BallIsThrownOrKicked) {
            // From below one would see nothing but its dark side, before a dark sky.
            if (litFrom != air.Men) (litFrom, lit) = (air.Men, air.Men with { Ground = air.Men.Sky + 0.4f * air.Men.SunColor });
            ball.Draw(players, seen.Position, seen.Turn, from, lit!, BallView.SizeToFollow(seen.Position, from));
        } else ball.Draw(players, seen.Position, seen.Turn, from, air.Men);
    }

    public void Dispose() {
        players.Shadows?.Dispose();
        players.Dispose();
        wardrobe.Dispose();
        spots.Dispose();
        shadows.Dispose();
        mirrored.Dispose();
        ball.Dispose();
    }
}
