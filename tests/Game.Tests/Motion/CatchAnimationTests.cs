namespace OrvoFootball.Tests;

public class CatchAnimationTests {
    const float Yard = 0.48f;

    /// <summary>Offset of the ball from the catcher at the catch, as he sees it: right, up, ahead.</summary>
    static Vector3 Ball(MotionRow row) {
        float across = -row["right"];
        float along = row["depth"] - row["along"];
        float up = row["height"];
        string family = Enum.GetName((CatchAnimation)row.Value)!.Split('_')[0];
        return Yard * family switch {
            // The passer is to the catcher's right, or to his left.
            "BallRight" => new Vector3(-along, up, across),
            "BallLeft" => new Vector3(along, up, -across),
            // The catcher looks at the passer.
            "BallFrontRight" or "BallFrontLeft" or "StandingStill" => new Vector3(-across, up, -along),
            // The catcher runs away from the passer.
            _ => new Vector3(across, up, along),
        };
    }

    [Fact]
    public void TheHandsReachTheBallInNearlyAllCatches() {
        using var man = new Man().Running();
        int met = 0, all = 0;
        foreach (var row in man.World.Motions.Table("catches")!.Rows) {
            if (!row.Has("depth") || !row.Has("right")) continue;
            // The first catch is made without a ball, and shows where the man will be. For the second one, the ball is
            // put there.
            Catch(row.Value, (int)row["lead"]);
            var place = man.Node.Position;
            var turn = man.Node.Rotation;
            Rest();
            var ball = place + Vector3.Transform(Ball(row), turn);
            man.Body.Reach = ball;
            Catch(row.Value, (int)row["lead"]);
            Assert.True(Vector3.Distance(place, man.Node.Position) < 0.01f);
            all++;
            if (OffHands(ball) < 0.12f) met++;
            Rest();
        }
        // A few balls may be missed, because they are out of reach, or nearly so.
        Assert.True(met > all * 0.9f, $"{met} of {all}");

        void Catch(int value, int steps) {
            man.Node.JumpTo(default);
            man.Set(Man.Ids.catchAnimationInt, value);
            man.Step(steps);
        }

        void Rest() {
            man.Set(Man.Ids.catchAnimationInt, 0);
            man.Until(() => man.IsIn("Locomotion"));
            man.Step(20);
        }

        float OffHands(Vector3 ball) =>
            MathF.Min(Vector3.Distance(man.Body.Attachment("rightHandFinger").Position, ball),
                Vector3.Distance(man.Body.Attachment("leftHandFinger").Position, ball));
    }
}
