/*
 * Builds a man from limbs and balls that hang on the joints of a posed figure. Draw finds each
 * joint's bone by name, offsets a point within that bone so that it moves and turns with it, and
 * passes the result through the caller's view to the canvas. Because the canvas compares depths,
 * the parts need no sorting from back to front.
 */
namespace OrvoFootball.Tools.Motion;

/// <summary>
/// A simple figure of a man: jersey, pads, and a helmet with a face. His right side is lighter than his left.
/// </summary>
sealed class Doll(Skeleton skeleton, Vector3 jersey, Vector3 pants) {
    static readonly Vector3 Skin = new(0.78f, 0.56f, 0.42f);
    static readonly Vector3 Shoe = new(0.15f, 0.15f, 0.18f);
    static readonly Vector3 Guard = new(0.92f, 0.92f, 0.95f);
    public static readonly Vector3 Leather = new(0.5f, 0.25f, 0.12f);

    /// <summary>Draws the doll. <paramref name="see"/> turns a point of the field into one of the canvas.</summary>
    public void Draw(Canvas canvas, Figure figure, Func<Vector3, Vector3> see, float scale, bool hasBall) {
        // Offsets are in the figure's units. The view scales positions, while radii are multiplied
        // by scale here, so both must use the same factor or the limbs get too fat or too thin.
        Vector3 At(string joint, float x = 0, float y = 0, float z = 0) =>
            see(figure.Bones[skeleton.Find(joint)].At(new(x, y, z)));
        void Limb(Vector3 from, Vector3 to, float thick, float thin, Vector3 color) =>
            canvas.Limb(from, to, thick * scale, thin * scale, color);

        Limb(At("Hips", -.03f), At("Hips", .03f), .078f, .078f, pants);
        Limb(At("Hips", 0, .02f), At("Chest"), .082f, .09f, jersey);
        Limb(At("Chest", -.045f, .05f), At("Chest", .045f, .05f), .092f, .092f, jersey);
        Limb(At("Neck"), At("Head", 0, .03f), .045f, .045f, Skin);
        Limb(At("Head", 0, .062f, -.01f), At("Head", 0, .062f, .012f), .083f, .08f, jersey * 0.7f);
        Limb(At("Head", -.03f, .02f, .085f), At("Head", .03f, .02f, .085f), .014f, .014f, Guard);
        Limb(At("Head", -.035f, .045f, .082f), At("Head", .035f, .045f, .082f), .014f, .014f, Guard);
        foreach (string side in (string[])["R", "L"]) {
            float light = side == "R" ? 1.25f : 0.8f;
            canvas.Ball(At("UpperArm" + side, 0, .01f), .07f * scale, jersey * light);
            Limb(At("UpperArm" + side), At("Forearm" + side), .046f, .038f, jersey * light);
            Limb(At("Forearm" + side), At("Hand" + side), .036f, .026f, Skin * light);
            Limb(At("Hand" + side), At("Fingers" + side), .026f, .024f, Guard * light * 0.8f);
            Limb(At("Fingers" + side), At("Fingers" + side, 0, -.035f), .022f, .014f, Guard * light * 0.8f);
            Limb(At("Thigh" + side), At("Shin" + side), .07f, .05f, pants * light);
            Limb(At("Shin" + side), At("Foot" + side), .046f, .028f, Guard * light * 0.7f);
            Limb(At("Foot" + side, 0, -.012f, -.02f), At("Foot" + side, 0, -.02f, .09f), .028f, .02f, Shoe * light);
        }
        if (!hasBall) return;
        // Nine balls along the hand's z axis form the football. The radius shrinks with the square
        // of i, from 0.045 in the middle to 0.0098 at the ends, which gives pointed tips.
        for (int i = -4; i <= 4; i++)
            canvas.Ball(At("HandR", -.035f, -.045f, i * .014f), (.045f - .0022f * i * i) * scale, Leather);
    }
}
