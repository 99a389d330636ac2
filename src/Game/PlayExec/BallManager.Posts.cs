namespace OrvoFootball;

// Kicks that bounce off the posts or drop into the net, once it is decided whether they count.
public partial class BallManager {
    /// <summary>Distance from the center of a post or the crossbar at which the ball hits it, in units.</summary>
    const float PostHitDistance = 0.1f;

    /// <summary>
    /// Bounces a kick that hits a post or the bar: onward if it is good, back toward the field if not.
    /// </summary>
    /// <param name="crossing">The point at which the ball crosses the plane of the posts.</param>
    public void MeetPosts(Vector3 crossing, bool isGood) {
        const float barHeight = FieldManager.FG_CROSSBAR_HEIGHT;
        const float postX = FieldManager.FG_POST_OFFSET;
        float aside = MathF.Abs(crossing.X);
        bool isPost = crossing.Y is > barHeight - PostHitDistance and < FieldManager.FG_POST_TOP
            && MathF.Abs(aside - postX) < PostHitDistance;
        bool isBar = MathF.Abs(crossing.Y - barHeight) < PostHitDistance && aside < postX;
        if (!isPost && !isBar) return;

        const float bounceSpeed = 1.5f, speedKeptThrough = 0.5f, speedKeptBack = -0.35f;
        SetPosition(crossing);
        velocity *= new Vector3(1, 0.5f, isGood ? speedKeptThrough : speedKeptBack);
        if (isPost) velocity.X = MathF.CopySign(bounceSpeed, isGood ? -crossing.X : crossing.X);
        else velocity.Y = isGood ? bounceSpeed : -bounceSpeed;
        PlayBallSound(PostSound);
    }

    /// <summary>Drops the ball if there is a net on its way to this place.</summary>
    void MeetNet(Vector3 place) {
        const float netFromMidfield =
            FieldManager.NORTH_BACK_OF_ENDZONE + FieldManager.NET_BEHIND_POSTS - FieldManager.MIDFIELD;
        bool isThere = MathF.Abs(Node.Position.Z - FieldManager.MIDFIELD) < netFromMidfield
            && MathF.Abs(place.Z - FieldManager.MIDFIELD) >= netFromMidfield
            && MathF.Abs(place.X) < FieldManager.NET_OFFSET
            && place.Y is > FieldManager.NET_BOTTOM and < FieldManager.NET_TOP;
        if (isThere) velocity *= new Vector3(0.15f, 0.2f, -0.06f);
    }
}
