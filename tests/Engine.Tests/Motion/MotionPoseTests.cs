namespace OrvoFootball.Tests;

public class MotionPoseTests {
    const string Skeleton = """
        skeleton man
          Hips Root 0 .5 0  -90 90
          Chest Hips 0 .2 0
          UpperArmR Chest .1 .1 0
          ThighR Hips .05 0 0 -45 135
          ShinR ThighR 0 -.25 0 -150 0
        """;

    static Motions Read(string text) => new([("skeleton.txt", Skeleton), ("poses.txt", text)]);

    static Vector3 PointAt(Motions motions, string pose, string joint, Vector3 place) {
        var figure = new Figure(motions.Skeleton);
        figure.SetPose(motions.Pose(pose)!);
        return figure.Bones[motions.Skeleton.Find(joint)].At(place);
    }

    static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 1e-5f, $"expected {expected}, got {actual}");

    [Fact]
    public void PositiveAnglesInAPoseTurnLimbsForwardAndOutward() {
        var motions = Read("""
            pose lean
              Chest 90
            pose knee : lean
              ThighR 90  ShinR -90
            pose aside
              UpperArm 0/0/90  Chest 0/0/90
            pose twist
              Thigh 90/90
            pose high
              Root .1/.2/.3
            """);
        var farEnd = new Vector3(0, -1, 0);
        // A bent trunk leans forward.
        AssertNear(new(0, .7f, 1), PointAt(motions, "lean", "Chest", new(0, 1, 0)));
        // A bent thigh points forward, and the shin hangs from it.
        AssertNear(new(.05f, .5f - 1, .25f), PointAt(motions, "knee", "ShinR", farEnd));
        // A trunk that leans to the side leans to the right, and a limb leans away from the body.
        AssertNear(new(.1f, .6f, 0), PointAt(motions, "aside", "UpperArmR", default));
        AssertNear(new(.1f, -.4f, 0), PointAt(motions, "aside", "UpperArmR", farEnd));
        // Twisted limbs turn outward on both sides.
        AssertNear(new(1.05f, .5f, 0), PointAt(motions, "twist", "ThighR", farEnd));
        AssertNear(new(-1.05f, .5f, 0), PointAt(motions, "twist", "ThighL", farEnd));
        AssertNear(new(.3f, .6f, .2f), PointAt(motions, "high", "Hips", default));
    }

    [Fact]
    public void AMirroredPoseSwapsLeftAndRight() {
        var motions = Read("""
            pose step
              Root .1/.2/.3  Hips 10/20/30  Chest 5/6/7
              UpperArmR 20/30/40  UpperArmL -9/8/7  ThighR 40/10/5  ShinL -60/3
            """);
        foreach (var joint in motions.Skeleton.Joints) {
            var place = new Vector3(.1f, .2f, .3f);
            var mirror = new Vector3(-1, 1, 1);
            var twin = motions.Skeleton.Joints[joint.Twin];
            var expected = PointAt(motions, "step", joint.Name, place) * mirror;
            AssertNear(expected, PointAt(motions, "step~", twin.Name, place * mirror));
        }
    }

    [Theory]
    [InlineData("pose a\n  ShinR 20", "poses.txt:2", "ShinR bends from -150 to 0 degrees, not 20")]
    [InlineData("pose a\n  Shin -20  Tail 3", "poses.txt:2", "Tail")]
    [InlineData("# one\npose a : b", "poses.txt:2", "'b'")]
    [InlineData("pose a\n  ShinR -2x", "poses.txt:2", "-2x")]
    [InlineData("pose a\npose a", "poses.txt:2", "already")]
    [InlineData("dance a", "poses.txt:1", "dance")]
    public void AnErrorInAPoseFileIsReportedWithFileAndLine(string text, string place, string why) {
        var refused = Assert.Throws<MotionException>(() => Read(text));
        Assert.StartsWith(place, refused.Message);
        Assert.Contains(why, refused.Message);
    }

    [Fact]
    public void InEveryPoseAManStandsOrLiesOnTheGround() {
        var motions = Motions.Open(Path.Combine(Content.FindFolder(), "motion"));
        var figure = new Figure(motions.Skeleton);
        foreach (var pose in motions.Poses) {
            figure.SetPose(pose);
            float SoleHeight(string foot) => figure.Bones[motions.Skeleton.Find(foot)].At(new(0, -.04f, .02f)).Y;
            float sole = MathF.Min(SoleHeight("FootR"), SoleHeight("FootL"));
            Assert.True(sole >= pose.Root.Y - .02f, $"{pose.Name}: a sole at {sole}");
            if (pose.Lies < 1) continue;
            // A man on the ground lies on his trunk, and his limbs must not sink into the grass.
            float Bottom(Touch touch) => figure.Bones[touch.Joint].At(touch.Place).Y - touch.Radius;
            Assert.Equal(pose.Root.Y, motions.Skeleton.Touches.Where(t => t.IsTrunk).Min(Bottom), 1e-4f);
            foreach (var touch in motions.Skeleton.Touches)
                Assert.True(Bottom(touch) > -.03f, $"{pose.Name}: {motions.Skeleton.Joints[touch.Joint].Name}");
        }
    }

    [Fact]
    public void PlacingASingleJointGivesTheSameResultAsPosingTheWholeBody() {
        var motions = Motions.Open(Path.Combine(Content.FindFolder(), "motion"));
        Figure whole = new(motions.Skeleton);
        Figure alone = new(motions.Skeleton);
        foreach (var pose in motions.Poses) {
            whole.SetPose(pose);
            for (int joint = 0; joint < whole.Bones.Length; joint++) {
                alone.SetPose(pose, joint);
                Assert.Equal(whole.Bones[joint], alone.Bones[joint]);
            }
        }
    }

    [Fact]
    public void APlayersHandReachesNearbyTargetsAndStretchesTowardDistantOnes() {
        var motions = Motions.Open(Path.Combine(Content.FindFolder(), "motion"));
        var figure = new Figure(motions.Skeleton);
        int hand = motions.Skeleton.Find("HandR");
        (Vector3 Place, bool IsNear)[] targets =
            [(new(.1f, .8f, .25f), true), (new(.3f, .85f, .1f), true), (new(0, 3, 2), false)];
        foreach (var (place, isNear) in targets) {
            figure.SetPose(motions.Pose("ready")!);
            var shoulder = figure.Bones[motions.Skeleton.Find("UpperArmR")].Position;
            float upper = Vector3.Distance(shoulder, figure.Bones[motions.Skeleton.Find("ForearmR")].Position);
            figure.Reach(hand, default, place);
            var now = figure.Bones[hand].Position;
            float aim = Vector3.Dot(Vector3.Normalize(now - shoulder), Vector3.Normalize(place - shoulder));
            if (isNear) AssertNear(place, now);
            else Assert.True(aim > .999f);
            var elbow = figure.Bones[motions.Skeleton.Find("ForearmR")].Position;
            Assert.Equal(upper, Vector3.Distance(shoulder, elbow), 1e-4f);
        }
    }
}
