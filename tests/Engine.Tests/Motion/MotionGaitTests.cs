namespace OrvoFootball.Tests;

/// <summary>Feet that stand do not slide, however fast a man goes and wherever he looks.</summary>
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
    public void StandOnTheGrass(string told, float least) {
        using var world = new World(new Host("", "", () => default, () => { }) { FailuresEndTheRun = true }, 1, _ => { },
            new Dictionary<string, Action<Scene>>());
        var motions = Motions.Open(Path.Combine(Content.FindFolder(), "motion"));
        var man = new Animator(new Node(), motions, "player");
        foreach (string word in told.Split(' '))
            man.SetFloat(Animator.Id(word.Split('=')[0]), float.Parse(word.Split('=')[1], System.Globalization.CultureInfo.InvariantCulture));
        world.RunFor(1);
        float slid = 0, went = 0;
        Vector3[]? before = null;
        var place = man.Root.Position;
        for (int i = 0; i < 100; i++) {
            world.RunFor(World.StepSeconds);
            var figure = man.Draw(1);
            Vector3[] now = [.. new[] { "FootR", "FootL" }.SelectMany(foot =>
                Sole.Select(at => man.Root.Position + Vector3.Transform(figure.Bones[motions.Skeleton.Find(foot)].At(at), man.Root.Rotation)))];
            went += Vector3.Distance(man.Root.Position, place);
            place = man.Root.Position;
            for (int foot = 0; before is not null && foot < 4; foot += 2) {
                var moved = new[] { foot, foot + 1 }.Where(k => now[k].Y < .01f && before[k].Y < .01f).Select(k => Vector3.Distance(now[k], before[k]));
                slid += moved.DefaultIfEmpty().Min();
            }
            before = now;
        }
        Assert.True(went > least, $"he went {went:0.00}");
        Assert.True(slid < 0.1f + went * 0.05f, $"{slid:0.00} of {went:0.00}");
    }

    [Theory]
    [InlineData(0, -1)]
    [InlineData(1, 0)]
    [InlineData(-0.7f, -0.7f)]
    public void APassBlockerKeepsHisFeetApart(float right, float ahead) {
        using var world = new World(new Host("", "", () => default, () => { }) { FailuresEndTheRun = true }, 1, _ => { },
            new Dictionary<string, Action<Scene>>());
        var motions = Motions.Open(Path.Combine(Content.FindFolder(), "motion"));
        var man = new Animator(new Node(), motions, "player");
        man.SetInteger(Animator.Id("PlayActive"), 1);
        man.SetInteger(Animator.Id("BlockType"), 3);
        float least = 1;
        for (int i = 0; i < 150; i++) {
            man.Root.Position += new Vector3(right, 0, ahead) * World.StepSeconds;
            world.RunFor(World.StepSeconds);
            var bones = man.Draw(1).Bones;
            if (i > 50)
                least = MathF.Min(least, Vector3.Distance(bones[motions.Skeleton.Find("FootR")].Position, bones[motions.Skeleton.Find("FootL")].Position));
        }
        Assert.True(least > 0.2f, $"{least:0.00}");
    }
}
