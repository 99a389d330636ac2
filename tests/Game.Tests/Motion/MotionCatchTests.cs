namespace OrvoFootball.Tests;

public class MotionCatchTests {
    const float Yard = 0.48f;

    /// <summary>Where the ball is from the catcher at the catch, as he looks: right, up, ahead.</summary>
    static Vector3 Ball(MotionRow row) {
        float across = -row["right"], along = row["depth"] - row["along"];
        string family = Enum.GetName((CatchAnimation)row.Value)!.Split('_')[0];
        return Yard * family switch {
            "BallRight" => new Vector3(-along, row["height"], across),          // the passer is to his right
            "BallLeft" => new Vector3(along, row["height"], -across),
            "BallFrontRight" or "BallFrontLeft" or "StandingStill" => new Vector3(-across, row["height"], -along),   // he looks at the passer
            _ => new Vector3(across, row["height"], along),                     // he runs away from him
        };
    }

    [Fact]
    public void TheHandsMeetTheBall() {
        using var man = new Man().Running();
        int met = 0, all = 0;
        foreach (var row in man.World.Motions.Table("catches")!.Rows) {
            if (!row.Has("depth") || !row.Has("right")) continue;
            var ball = Ball(row);
            man.Each = () => man.Body.Reach = man.Node.Position + Vector3.Transform(ball, man.Node.Rotation);
            man.Set(Man.Ids.catchAnimationInt, row.Value);
            man.Step((int)row["lead"]);
            man.Each();
            float off = float.MaxValue;
            foreach (string hand in (string[])["rightHandFinger", "leftHandFinger"])
                off = MathF.Min(off, Vector3.Distance(man.Body.Attachment(hand).Position, man.Body.Reach!.Value));
            all++;
            if (off < 0.12f) met++;
            man.Set(Man.Ids.catchAnimationInt, 0);
            man.Until(() => man.IsIn("Locomotion"));
        }
        // The rest are balls that nobody can reach, or only just.
        Assert.True(met > all * 0.9f, $"{met} of {all}");
    }
}
