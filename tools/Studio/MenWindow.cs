/*
 * Shows one man in a window and redraws him in each turn of a loop, from fields that the keys
 * change. A turn reads the keys, dresses the uniform, hands the settings to the shared studio,
 * prepares pose and shadows, draws into a target off the screen, and then shows that target with
 * text on top. The man either holds a key pose or moves by an Animator, which is replaced when it
 * has stayed too long in one state or another motion is chosen.
 */
using OrvoFootball.Desktop;
using Raylib_cs;
using Color = Raylib_cs.Color;

namespace OrvoFootball.Tools.Studio;

/// <summary>A window with one man to turn around, dress, resize and set in motion.</summary>
sealed class MenWindow(MenStudio studio) {
    const string Help = "Left Right: turn   Up Down: nearer   Tab: team   H: home, away   N: number   T: skin   "
        + "V S B: visor, sleeves, bands   W: weight   L: light   D: detail   Space: pose, motion   , .: which";

    /// <summary>Motions to choose from, with the parameters that the game sets for them.</summary>
    static readonly (string Name, (string Parameter, float Value)[] Orders)[] Motions = [
        ("runs", [("PlayActive", 1), ("Speed", 1)]),
        ("carries the ball", [("PlayActive", 1), ("Speed", 1), ("HasBall", 1)]),
        ("jogs", [("Speed", 1)]),
        ("stands", []),
        ("waits in a stance", [("AtPlayPosition", 1), ("Stance", 0)]),
        ("drops and looks", [("PlayActive", 1), ("PlayType", 2), ("Stance", 1)]),
        ("backpedals", [("PlayActive", 1), ("IsStrafing", 1), ("Forward", 1)]),
        ("throws", [("PlayActive", 1), ("ThrowAnimation", 102)]),
        ("jukes", [("PlayActive", 1), ("Speed", 1), ("HasBall", 1), ("RunnerAction", 1)]),
        ("spins", [("PlayActive", 1), ("Speed", 1), ("HasBall", 1), ("RunnerAction", 3)]),
        ("dives", [("PlayActive", 1), ("Speed", 1), ("HasBall", 1), ("RunnerAction", 4)]),
        ("is tackled", [("PlayActive", 1), ("Speed", 1), ("HasBall", 1), ("TackleAnimation", -1000)]),
        ("celebrates", [("CelebrationType", 3)]),
    ];
    /// <summary>
    /// Run relies on this order: index 0 gets the bright background, and indexes below 2 get the
    /// ground, so the light of the menus shows no grass.
    /// </summary>
    static readonly (string Name, Light Light)[] Lights =
        [("day", Light.Day), ("night", Light.Night), ("menu", Light.Menu)];

    readonly Pose[] poses = [.. studio.Motions.Poses];
    int team = 13, number = 12, skin = 3, light, pose, motion, pounds = 215;
    bool isAway, moves = true, hasVisor, hasSleeves, hasBands;
    Detail detail = Detail.Fine;
    float turn = 200, angle = 16;
    Animator? body;

    internal void Run() {
        Raylib.SetTargetFPS(60);
        FieldTarget? target = null;
        while (!Raylib.WindowShouldClose()) {
            ReadKeys();
            // The studio keeps one uniform for each team, name and number, so this may be an
            // object that still wears earlier choices, or a new one with the defaults. Dress
            // therefore sets everything again in each frame.
            var uniform = studio.Uniform(team, isAway ? "AWAY" : "HOME", number);
            Dress(uniform);
            studio.Light = Lights[light].Light;
            studio.HasGround = light < 2;
            studio.Reach = 3;
            studio.Detail = _ => detail;
            Man[] men = [moves
                ? studio.Man(Moving(), turn, uniform, pounds)
                : studio.Man(poses[pose].Name, default, turn, uniform, 75, pounds)];
            // The camera stands at z -5, behind a man turned by 0, who faces larger z. The
            // starting turn of 200 shows his front, 20 degrees off. A smaller angle makes him look
            // nearer, as the camera itself does not move.
            var view = new ViewPoint(new(0, 0.9f, -5), new(0, 0.5f, 0), angle);
            // Shadows are drawn into a texture of their own, so this must come before
            // target.Begin.
            studio.Prepare(men, default);

            int width = Raylib.GetScreenWidth();
            int height = Raylib.GetScreenHeight();
            // A target fits one window size. The first frame makes it, and a change of size
            // replaces it.
            if (target is null || target.Texture.Width != width || target.Texture.Height != height) {
                target?.Dispose();
                target = new(width, height, isSmooth: true);
            }
            target.Begin(light is 0 ? new Color(120, 140, 160, 255) : new Color(20, 30, 44, 255));
            studio.Draw(men, view, width, height);
            target.End();

            string shown = moves ? $"{Motions[motion].Name} ({body?.State})" : poses[pose].Name;
            Raylib.BeginDrawing();
            target.Show(width, height);
            Raylib.DrawText($"{shown}   team {team}   {pounds} pounds   {Lights[light].Name}   {detail}   "
                + $"{Raylib.GetFPS()} pictures a second", 12, 12, 20, Color.White);
            Raylib.DrawText(Help, 12, height - 22, 10, Color.White);
            Raylib.EndDrawing();
        }
        // Released here, while the window that MenViewer closes later is still open.
        target?.Dispose();
    }

    void Dress(UniformManager uniform) {
        var config = uniform.numberConfig!;
        uniform.SetSkinTone(skin);
        if (hasVisor) uniform.ShowHelmetVisor(config.GetHelmetVisorColor());
        else uniform.HideHelmetVisor();
        if (hasSleeves) uniform.ShowArmSleeves(config.GetArmSleevesColor());
        else uniform.HideArmSleeves();
        if (hasBands) uniform.ShowArmBands(config.GetArmBandColor());
        else uniform.HideArmBands();
    }

    /// <summary>
    /// The pose of the moving man. He stays in the middle of the window, and starts again when he has been in one state
    /// for three seconds.
    /// </summary>
    Figure Moving() {
        // Each body has a node of its own, so the old one is destroyed before another is made.
        if (body is null || body.StateTime > 3) {
            body?.Root.Destroy();
            body = studio.Animate(Motions[motion].Orders);
        }
        // Moves the world on by one frame, and the body with it, before its figure is read. While
        // a key pose is shown nothing calls this, so a motion goes on later from where it stopped.
        studio.Pass();
        return body.Figure();
    }

    void ReadKeys() {
        static bool Hit(KeyboardKey key) => Raylib.IsKeyPressed(key);
        // Adding the count keeps the remainder from going negative on a step back: from team 0 by
        // -1 it gives (0 - 1 + 36) % 36 = 35. It holds for steps no lower than -count.
        static int Next(int value, int count, int by = 1) => (value + by + count) % count;

        // Held keys act in each frame, so at 60 frames a second he turns 120 degrees a second.
        // Keys read through Hit act once for each press.
        if (Raylib.IsKeyDown(KeyboardKey.Left)) turn += 2;
        if (Raylib.IsKeyDown(KeyboardKey.Right)) turn -= 2;
        if (Raylib.IsKeyDown(KeyboardKey.Up)) angle = MathF.Max(2, angle * 0.98f);
        if (Raylib.IsKeyDown(KeyboardKey.Down)) angle = MathF.Min(40, angle * 1.02f);
        if (Hit(KeyboardKey.Tab)) team = Next(team, 36, Raylib.IsKeyDown(KeyboardKey.LeftShift) ? -1 : 1);
        if (Hit(KeyboardKey.H)) isAway = !isAway;
        // 11 and 100 share no factor, so a hundred presses pass through all numbers from 0 to 99:
        // 12, 23, and so on to 89, then 0.
        if (Hit(KeyboardKey.N)) number = Next(number, 100, 11);
        if (Hit(KeyboardKey.T)) skin = Next(skin, 7);
        if (Hit(KeyboardKey.V)) hasVisor = !hasVisor;
        if (Hit(KeyboardKey.S)) hasSleeves = !hasSleeves;
        if (Hit(KeyboardKey.B)) hasBands = !hasBands;
        // From 215 it climbs to 335, which is above 320, and falls to 175. From then on it runs
        // from 175 to 325, so 215 does not come back.
        if (Hit(KeyboardKey.W)) pounds = pounds > 320 ? 175 : pounds + 30;
        if (Hit(KeyboardKey.L)) light = Next(light, Lights.Length);
        if (Hit(KeyboardKey.D)) detail = (Detail)Next((int)detail, 3);
        if (Hit(KeyboardKey.Space)) moves = !moves;
        int by = (Hit(KeyboardKey.Period) ? 1 : 0) - (Hit(KeyboardKey.Comma) ? 1 : 0);
        if (by == 0) return;
        if (moves) {
            motion = Next(motion, Motions.Length, by);
            // Without a body, Moving builds one from the new motion in this same frame, because
            // the keys are read first.
            body?.Root.Destroy();
            body = null;
        } else {
            pose = Next(pose, poses.Length, by);
        }
    }
}
