using OrvoFootball.Desktop;

namespace OrvoFootball.Tools.Studio;

/// <summary>The footballers of the menus: pictures, most of them without a ground, made once and shipped with the game.</summary>
sealed class MenStills(MenStudio studio) {
    /// <summary>Poses that no play needs.</summary>
    internal const string Poses = """
        pose stillRunner
          Hips 14/-16  Spine 10/4/-3  Chest 6/16/-3  Neck -14/-2  Head -12/-2
          ThighR 4/0/6  ThighL 84/6/8  ShinR -40  ShinL -78  FootR -10  FootL 14
          UpperArmR 8/0/22  ForearmR 98/-38  HandR 0/0/-8  FingersR 0/0/-30
          UpperArmL 40/0/44  ForearmL 112/-34  HandL 0/0/-6  FingersL 0/0/-74
        pose stillPasser : cock
          UpperArmR -8/0/88  ForearmR 88/84  HandR 0/0/-6  FingersR 0/0/-26
          UpperArmL 40/0/66  ForearmL 84/-6  FingersL 0/0/-60
        pose stillCatcher : jump2
          Chest -10/6  Head -18/4
          UpperArmR 150/0/-8  UpperArmL 146/0/-6  Forearm 24  Hand -6/0/8  Fingers 0/0/-14
        pose stillRusher
          Hips 38/4  Spine 12  Chest 4/8  Neck -26/-4  Head -24/-4
          ThighR 96/6/16  ThighL 40/6/14  ShinR -82  ShinL -66  FootR 30  FootL 20
          UpperArmR 62/0/30  ForearmR 74/-30  HandR 14  FingersR 0/0/-26
          UpperArmL 40/0/40  ForearmL 82/-26  HandL 14  FingersL 0/0/-26
        pose stillBlocker
          Hips 30  Spine 14  Chest 8/-6  Neck -24/4  Head -22/6
          Thigh 66/8/18  Shin -66  Foot 30
          UpperArmR 34/0/24  ForearmR 40/-20  UpperArmL 30/0/26  ForearmL 46/-20  Fingers 0/0/-62
        """;

    sealed record Still(string Name, int Team, string Uniform, int Number, string Pose, float Degrees, int Skin, Vector3 Look, float Angle,
        int Width, int Height) {
        /// <summary>The ball in the right hand: its middle and its long axis. Between both hands where no axis is given.</summary>
        internal (Vector3 Middle, Vector3 Axis)? Ball { get; init; }
        internal Vector3 Eye { get; init; } = new(0, 0.12f, 5);
        internal Light Light { get; init; } = Light.Menu;
        internal float Pounds { get; init; } = 225;
    }

    static readonly (Vector3, Vector3) Carried = (new(-0.050f, 0.014f, 0.004f), new(-0.12f, 1, 0.05f)),
        Thrown = (new(-0.056f, -0.050f, -0.002f), new(0.1f, -0.25f, 1)), Caught = (new(0, 0.01f, 0.02f), default);

    static readonly Still[] All = [
        new("hero", 13, "HOME", 12, "stillRunner", 14, 3, new(0, 0.58f, 0), 9.6f, 1200, 1200) { Ball = Carried },
        new("passer", 16, "HOME", 7, "stillPasser", -72, 4, new(0.02f, 0.66f, 0), 10.6f, 1260, 1260) { Ball = Thrown },
        new("catcher", 30, "HOME", 84, "stillCatcher", 24, 3, new(0, 0.92f, 0), 11, 1200, 1200) { Ball = Caught },
        new("rusher", 11, "HOME", 92, "stillRusher", -24, 2, new(0, 0.5f, 0), 9, 1260, 1260) { Pounds = 275 },
        new("splash", 4, "HOME", 12, "stillBlocker", 38, 4, new(0.11f, 0.635f, 0.16f), 4.9f, 1140, 1140) { Light = Light.Tunnel },
        new("home", 13, "HOME", 17, "stand", 10, 4, new(0, 0.51f, 0), 12, 660, 1020),
        new("away", 20, "AWAY", 81, "stand", -12, 5, new(0, 0.51f, 0), 12, 660, 1020) { Pounds = 200 },
        new("runner", 20, "AWAY", 23, "stillRunner", -28, 5, new(0, 0.56f, 0), 9.6f, 1260, 1260) { Ball = Carried },
        // Small, from behind and above, as the camera of a match sees them.
        .. LineUp.All.Select((m, i) => new Still(m.Picture, m.IsHome ? 13 : 20, m.IsHome ? "HOME" : "AWAY", m.Number, m.Pose, m.IsHome ? 0 : 180, i % 5 + 1,
            new(0, LineUp.Middle, 0), LineUp.Angle, 160, 160) { Eye = LineUp.Eye, Light = Light.Day, Pounds = m.Pounds }),
    ];

    internal void Make(string folder, string? only) {
        studio.Detail = _ => Detail.Fine;
        studio.HasGround = false;
        studio.Reach = 2.6f;
        foreach (var still in All) {
            if (only is not null && !still.Name.StartsWith(only, StringComparison.Ordinal)) continue;
            var uniform = studio.Uniform(still.Team, still.Uniform, still.Number);
            uniform.SetSkinTone(still.Skin);
            var man = studio.Man(still.Pose, default, still.Degrees, uniform, 75, still.Pounds);
            studio.Ball = null;
            if (still.Ball is { } ball && ball.Axis != default) studio.Give(man, ball.Middle, ball.Axis);
            else if (still.Ball is { } caught) studio.Catch(man, caught.Middle);
            studio.Light = still.Light;
            MenSheets.Save(Path.Combine(folder, still.Name + ".png"),
                studio.Picture([man], new(still.Look + still.Eye, still.Look, still.Angle), still.Look with { Y = 0.5f }, still.Width, still.Height,
                    Raylib_cs.Color.Blank, 3));
        }
        if (only is null || TrenchStill.Name.StartsWith(only, StringComparison.Ordinal))
            MenSheets.Save(Path.Combine(folder, TrenchStill.Name + ".png"), new TrenchStill(studio).Make());
    }
}
