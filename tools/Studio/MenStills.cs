/*
 * Renders a small picture of each man in LineUp.All and saves it as a PNG under his own name. Make
 * sets the shared studio up once, then dresses, poses and draws the men one at a time, so none has
 * a neighbour in his picture. The poses are plain text that MenStudio adds to its motion library
 * when it is constructed, so they are found by name like those from the motion folder.
 */
using OrvoFootball.Desktop;

namespace OrvoFootball.Tools.Studio;

/// <summary>
/// The men in the preview of the camera options: small, from behind and above, as the camera of a match sees them.
/// </summary>
sealed class MenStills(MenStudio studio) {
    /// <summary>Poses for these pictures only. No play uses them.</summary>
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

    internal void Make(string folder) {
        studio.Detail = _ => Detail.Fine;
        studio.HasGround = false;
        studio.Reach = 2.6f;
        foreach (var (i, man) in LineUp.All.Index()) {
            var uniform = studio.Uniform(man.IsHome ? 13 : 20, man.IsHome ? "HOME" : "AWAY", man.Number);
            // Tones go round from 1 to 5: man 0 gets 1, man 4 gets 5, man 5 gets 1 again. This
            // replaces the tone 3 that the studio gives a new uniform.
            uniform.SetSkinTone(i % 5 + 1);
            Man[] alone = [studio.Man(man.Pose, default, man.IsHome ? 0 : 180, uniform, 75, man.Pounds)];
            var look = new Vector3(0, LineUp.LookHeight, 0);
            var view = new ViewPoint(look + LineUp.Eye, look, LineUp.ViewAngle);
            // The blank background has an alpha of 0, so Render keeps the alpha channel. Three
            // samples draw 480 by 480 pixels and scale them down to 160.
            var picture = studio.Render(alone, view, look with { Y = 0.5f }, 160, 160, Raylib_cs.Color.Blank,
                samples: 3);
            MenSheets.Save(Path.Combine(folder, man.PictureName + ".png"), picture);
        }
    }
}
