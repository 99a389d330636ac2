namespace OrvoFootball.Tools.Motion;

/// <summary>Draws every variant of every clip.</summary>
sealed class Sheets(World world, string folder) {
    const float UnitsPerYard = 0.48f;
    static readonly Vector3 Blue = new(0.16f, 0.32f, 0.62f);
    static readonly Vector3 Red = new(0.66f, 0.16f, 0.16f);
    static readonly Vector3 White = new(0.85f, 0.85f, 0.88f);
    static readonly Vector3 Gray = new(0.62f, 0.64f, 0.68f);

    readonly Motions motions = world.Motions;
    readonly Doll home = new(world.Motions.Skeleton, Blue, White);
    readonly Doll guest = new(world.Motions.Skeleton, Red, Gray);

    public void Draw(string[] names) {
        var clips = motions.Clips.Where(c => !c.IsMirrored && !c.Name.StartsWith("Legs."));
        foreach (var clip in clips.DistinctBy(c => c.Name)) {
            if (names.Length > 0 && !names.Any(n => clip.Name.StartsWith(n, StringComparison.OrdinalIgnoreCase)))
                continue;
            for (int look = 0; look < clip.Looks.Length; look++)
                Draw(clip, look, clip.Looks.Length > 1 ? $"{clip.Name}.{look}" : clip.Name);
        }
        // A number chooses a row in a family of clips.
        foreach (var clip in motions.Clips) {
            if (clip.Row is not { } row || !names.Contains($"{row.Value}") || clip.Name.EndsWith("Tackler")) continue;
            Draw(clip, 0, $"{row.Value} {clip.Name}");
        }
    }

    /// <summary>All key poses, ten on a sheet, in the order of their names in the library.</summary>
    public void DrawPoses() {
        foreach (var (number, poses) in motions.Poses.Chunk(Sheet.Count).Index()) {
            var sheet = new Sheet();
            foreach (var (moment, pose) in poses.Index()) {
                var figure = new Figure(motions.Skeleton);
                figure.SetPose(pose);
                sheet.Add(moment, default, [(home, figure, default, Quaternion.Identity, false)]);
            }
            sheet.Save(Path.Combine(folder, $"Poses {number + 1:00} from {poses[0].Name}.png"));
        }
    }

    void Draw(Clip clip, int look, string name) {
        var one = new Animator(new Node(), motions, "player");
        one.SetFloat(Animator.Id("Speed"), 1);
        one.SetFloat(Animator.Id("PlayActive"), 1);
        one.SetFloat(Animator.Id("Forward"), 1);
        one.SetFloat(Animator.Id("HasBall"), clip.Name is "Move.Juke" or "Move.Spin" or "Move.Dive" ? 1 : 0);
        if (clip.Name.EndsWith(" Runner")) one.SetFloat(Animator.Id("TackleAnimation"), -1);
        // A variant plays when its conditions hold and those of the variants before it do not.
        foreach (var before in clip.Looks[..look]) SetCondition(one, before.If[0], false);
        foreach (var condition in clip.Looks[look].If) SetCondition(one, condition, true);
        Action? partner = null;
        if (clip.Name.EndsWith(" Runner")) partner = AddTackler(clip, one);
        else if (clip.Name.StartsWith("Blocking")) partner = AddRusher(one);
        else if (clip.Name.StartsWith("QB.Hand")) partner = AddBack(one);

        // The man starts at a run, because some clips keep his speed.
        one.Enter(motions.Clips.First(c => c.Name == "Locomotion"));
        for (int i = 0; i < 60; i++) one.Advance();
        one.Root.Position = default;
        if (clip.Row is { } row && row.Has("depth")) {
            // The catcher keeps running until he reaches the ball. Kicks come down on him, whatever the row says.
            float seconds = row["lead"] * World.StepSeconds;
            var ballAt = clip.Name == "Catch.Kick" ? new(0, 1.05f, 0.1f) : BallAt(row);
            one.Reach = ballAt + one.Velocity * (row.Has("keep") ? row["keep"] * seconds : 0);
        }
        one.Enter(clip);
        one.EndFade();

        // Some clips continue the steps of the run, so their phase does not start at 0.
        float first = one.Phase;
        var sheet = new Sheet();
        for (int moment = 0; moment < Sheet.Count; moment++) {
            float until = first + clip.Length * moment / (Sheet.Count - (clip.Loops ? 0 : 1));
            for (int i = 0; i < 200 && one.Phase < until - 0.001f; i++) {
                one.Advance();
                partner?.Invoke();
                one.Draw(1);
            }
            var bodies = new List<(Doll, Figure, Vector3, Quaternion, bool)> {
                (home, one.Draw(1), one.Root.Position, one.Root.Rotation, HasBall(clip, one.StateTime))
            };
            if (one.Reach is { } ball && one.StateTime < clip.Row!["lead"] * World.StepSeconds + 0.03f)
                sheet.Ball = ball;
            if (one.Partner is { } other)
                bodies.Add((guest, other.Draw(1), other.Root.Position, other.Root.Rotation, false));
            sheet.Add(moment, one.Root.Position, bodies);
        }
        sheet.Save(Path.Combine(folder, name + ".png"));
        one.Root.Destroy();
    }

    /// <summary>
    /// Place of the ball at the catch, seen from the catcher. The hundreds of the row's number tell its side.
    /// </summary>
    static Vector3 BallAt(MotionRow row) {
        float across = -row["right"];
        float along = row["depth"] - row["along"];
        float height = row["height"];
        return UnitsPerYard * (row.Value / 100) switch {
            1 => new Vector3(-along, height, across),
            2 => new Vector3(along, height, -across),
            7 or 8 or 9 => new Vector3(-across, height, -along),
            _ => new Vector3(across, height, along),
        };
    }

    static bool HasBall(Clip clip, float time) {
        bool startsWithBall = clip.Name.StartsWith("QB")
            || clip.Name.EndsWith(" Runner")
            || clip.Name is "Move.Juke" or "Move.Spin" or "Move.Dive";
        if (!startsWithBall) return false;
        var gone = clip.Events.FirstOrDefault(e => e.Name is "ExecuteThrow" or "ExecuteHandoff" or "SpikeBall");
        return gone.Name is null || time < gone.At + 0.01f;
    }

    /// <summary>Sets a parameter so that the condition holds, or so that it does not.</summary>
    static void SetCondition(Animator body, Condition condition, bool holds) {
        if (condition.Parameter < 0) return;
        float end = float.IsFinite(condition.From) ? condition.From : condition.To;
        float[] values = [end, end * 0.9f, end + 1, end - 1];
        body.Set(condition.Parameter, values.First(value => condition.Holds(value) == holds));
    }

    /// <summary>Adds a rusher half a unit away, whom the man blocks.</summary>
    Action AddRusher(Animator blocker) {
        var rusher = AddOther(blocker, "Blocking.Engaged");
        rusher.Root.Position = new(0, 0, 0.5f);
        rusher.Root.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI);
        rusher.Partner = blocker;
        return rusher.Advance;
    }

    /// <summary>Adds a back who runs past the quarterback's right side and takes the ball.</summary>
    Action AddBack(Animator passer) {
        var back = AddOther(passer, "Locomotion");
        back.SetFloat(Animator.Id("Speed"), 1);
        back.SetFloat(Animator.Id("PlayActive"), 1);
        back.Root.Position = new(0.5f, 0, -0.9f);
        return () => {
            back.SetFloat(Animator.Id("TakeHandoff"), passer.StateTime < 0.24f ? 1 : 0);
            back.SetFloat(Animator.Id("HasBall"), passer.StateTime < 0.24f ? 0 : 1);
            back.Advance();
        };
    }

    Animator AddOther(Animator one, string clip) {
        var other = new Animator(new Node(), motions, "player");
        one.Partner = other;
        other.Enter(motions.Clips.First(c => c.Name == clip));
        other.EndFade();
        return other;
    }

    /// <summary>Adds the tackler, who runs to his place and meets the runner there.</summary>
    Action AddTackler(Clip clip, Animator runner) {
        var row = clip.Row!;
        var tackler = new Animator(new Node(), motions, "player") { Partner = runner };
        runner.Partner = tackler;
        string name = clip.Name.Replace("Runner", "Tackler");
        tackler.Enter(motions.Clips.First(c => c.Name == name && (c.Row is null || c.Row == row)));

        void Place() {
            if (tackler.StateTime > 0.25f) return;
            var turn = runner.Root.Rotation
                * Quaternion.CreateFromAxisAngle(Vector3.UnitY, row["yaw"] * MathF.PI / 180);
            var spot = runner.Root.Position
                + Vector3.Transform(new Vector3(row["right"], 0, row["ahead"]) * UnitsPerYard, runner.Root.Rotation);
            tackler.Root.Position = spot
                - Vector3.Transform(Vector3.UnitZ, turn) * MathF.Max(0, 0.24f - tackler.StateTime) * 3;
            tackler.Root.Rotation = turn;
        }
        Place();
        return () => {
            tackler.Advance();
            Place();
        };
    }
}
