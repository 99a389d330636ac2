using System.Globalization;

namespace OrvoFootball.Tests;

/// <summary>Feet on the ground must not slide, however fast a man moves and wherever he looks.</summary>
public class MotionGaitTests {
    static readonly Vector3[] Sole = [new(0, -.04f, -.035f), new(0, -.04f, .075f)];

    [Theory]
    [InlineData("PlayActive=1 Speed=0.1", 0.7f)]
    [InlineData("PlayActive=1 Speed=0.3", 2)]
    [InlineData("PlayActive=1 Speed=0.6", 4)]
    [InlineData("PlayActive=1 Speed=1", 7)]
    [InlineData("Speed=0.4", 1.3f)]
    [InlineData("Speed=1.75", 4)]
    [InlineData("PlayActive=1 IsStrafing=1 Forward=1", 4)]
    [InlineData("PlayActive=1 IsStrafing=1 Right=1", 4)]
    [InlineData("PlayActive=1 IsStrafing=1 Right=-0.5 Forward=-0.5", 3)]
    [InlineData("PlayActive=1 PlayType=2 Stance=1 Right=-1", 3.5f)]
    public void FeetOnTheGroundDoNotSlide(string parameters, float leastDistance) {
        using var world = Worlds.New();
        var motions = Motions.Open(Path.Combine(Content.FindFolder(), "motion"));
        var man = new Animator(new Node(), motions, "player");
        foreach (string parameter in parameters.Split(' ')) {
            string[] parts = parameter.Split('=');
            man.SetFloat(Animator.Id(parts[0]), float.Parse(parts[1], CultureInfo.InvariantCulture));
        }
        world.RunFor(1);
        float slid = 0, went = 0;
        Vector3[]? before = null;
        var place = man.Root.Position;
        for (int i = 0; i < 100; i++) {
            world.RunFor(World.StepSeconds);
            var figure = man.Draw(1);
            Vector3 InWorld(string joint, Vector3 at) => man.Root.Position
                + Vector3.Transform(figure.Bones[motions.Skeleton.Find(joint)].At(at), man.Root.Rotation);
            Vector3[] now = [.. Sole.Select(at => InWorld("FootR", at)), .. Sole.Select(at => InWorld("FootL", at))];
            went += Vector3.Distance(man.Root.Position, place);
            place = man.Root.Position;
            for (int foot = 0; before is not null && foot < 4; foot += 2) {
                var moved = new[] { foot, foot + 1 }.Where(k => now[k].Y < .01f && before[k].Y < .01f)
                    .Select(k => Vector3.Distance(now[k], before[k]));
                slid += moved.DefaultIfEmpty().Min();
            }
            before = now;
        }
        Assert.True(went > leastDistance, $"he went {went:0.00}");
        Assert.True(slid < 0.1f + went * 0.05f, $"{slid:0.00} of {went:0.00}");
    }

    /// <summary>
    /// Two men in a block drift and turn. At any rate of drawn frames, standing feet must stay in place, and so must
    /// hands on the other's chest.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 1)]
    [InlineData(0.5f, 0.8f, 0, 1)]
    [InlineData(-0.6f, -0.4f, 60, 1)]
    [InlineData(-0.6f, -0.4f, 60, 2)]
    public void BlockingMenKeepTheirFeetInPlaceAndTheirHandsOnEachOther(float right, float ahead, float degrees,
        int stepsPerDrawnFrame) {
        using var world = Worlds.New();
        var motions = Motions.Open(Path.Combine(Content.FindFolder(), "motion"));
        Animator[] men = [new(new Node(), motions, "player"), new(new Node(), motions, "player")];
        men[0].Partner = men[1];
        men[1].Partner = men[0];
        men[0].SetInteger(Animator.Id("OnOffense"), 1);
        foreach (var man in men) {
            man.SetInteger(Animator.Id("PlayActive"), 1);
            man.SetInteger(Animator.Id("IsBlocking"), 1);
        }
        int Joint(string name) => motions.Skeleton.Find(name);
        var before = new Vector3[6];
        float slid = 0, slipped = 0, off = 0;
        for (int i = 0; i < 200; i++) {
            var middle = new Vector3(right, 0, ahead) * (i * World.StepSeconds);
            for (int side = 0; side < 2; side++) {
                float heading = degrees * i * World.StepSeconds + 180 * side;
                var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, heading * MathF.PI / 180);
                men[side].Root.Rotation = turn;
                men[side].Root.Position = middle - Vector3.Transform(Vector3.UnitZ, turn) * 0.25f;
            }
            foreach (var man in men) man.Step();
            if (i % stepsPerDrawnFrame != 0) continue;
            var now = new Vector3[6];
            for (int side = 0; side < 2; side++) {
                Vector3 At(Animator man, string joint, Vector3 place) =>
                    man.Root.Position + Vector3.Transform(man.Draw(1).Bones[Joint(joint)].At(place), man.Root.Rotation);
                now[side] = At(men[side], "FootR", Sole[1]);
                now[2 + side] = At(men[side], "FootL", Sole[1]);
                var other = men[1 - side];
                var chest = other.Draw(1).Bones[Joint("Chest")];
                var way = At(men[side], "HandR", new(0, -0.05f, 0)) - other.Root.Position;
                var palm = Vector3.Transform(way, Quaternion.Inverse(other.Root.Rotation));
                now[4 + side] = Vector3.Transform(palm - chest.Position, Quaternion.Inverse(chest.Turn));
            }
            for (int k = 0; i > 50 && k < 6; k++) {
                float moved = Vector3.Distance(now[k], before[k]);
                if (k >= 4) {
                    slipped += moved;
                    off = MathF.Max(off, now[k].Length());
                } else if (now[k].Y < 0.005f && before[k].Y < 0.005f) {
                    slid += moved;
                }
            }
            before = now;
        }
        Assert.True(slid < 0.1f && slipped < 0.5f && off < 0.2f,
            $"feet slid {slid:0.00}, hands {slipped:0.00}, and were {off:0.00} off");
    }

    [Theory]
    [InlineData(0, -1)]
    [InlineData(1, 0)]
    [InlineData(-0.7f, -0.7f)]
    public void APassBlockerKeepsHisFeetApart(float right, float ahead) {
        using var world = Worlds.New();
        var motions = Motions.Open(Path.Combine(Content.FindFolder(), "motion"));
        var man = new Animator(new Node(), motions, "player");
        man.SetInteger(Animator.Id("PlayActive"), 1);
        man.SetInteger(Animator.Id("BlockType"), 3);
        float leastApart = 1;
        for (int i = 0; i < 150; i++) {
            man.Root.Position += new Vector3(right, 0, ahead) * World.StepSeconds;
            world.RunFor(World.StepSeconds);
            var bones = man.Draw(1).Bones;
            var rightFoot = bones[motions.Skeleton.Find("FootR")].Position;
            var leftFoot = bones[motions.Skeleton.Find("FootL")].Position;
            if (i > 50) leastApart = MathF.Min(leastApart, Vector3.Distance(rightFoot, leftFoot));
        }
        Assert.True(leastApart > 0.2f, $"{leastApart:0.00}");
    }

    /// <summary>
    /// The rules may move a man in a single step, and nobody draws him while a menu or another shot hides him.
    /// </summary>
    [Theory]
    [InlineData(20, 0)]
    [InlineData(0.4f, 1)]
    public void APlayersLegsStayUnderHimWhenHeIsSuddenlyMoved(float distance, float secondsUndrawn) {
        const float mostDegreesAside = 40;
        using var world = Worlds.New();
        var motions = Motions.Open(Path.Combine(Content.FindFolder(), "motion"));
        var man = new Animator(new Node(), motions, "player");
        float widest = 0;
        for (int i = 0; i < 100; i++) {
            if (i == 50) {
                man.Root.JumpTo(man.Root.Position + new Vector3(distance, 0, 0));
                world.RunFor(secondsUndrawn);
            }
            world.RunFor(World.StepSeconds);
            var figure = man.Draw(1);
            foreach (string foot in (string[])["FootR", "FootL"]) {
                int ankle = motions.Skeleton.Find(foot);
                int knee = motions.Skeleton.Joints[ankle].Parent;
                int hip = motions.Skeleton.Joints[knee].Parent;
                var leg = Vector3.Normalize(figure.Bones[ankle].Position - figure.Bones[hip].Position);
                widest = MathF.Max(widest, float.RadiansToDegrees(MathF.Acos(-leg.Y)));
            }
        }
        Assert.InRange(widest, 0, mostDegreesAside);
    }
}
