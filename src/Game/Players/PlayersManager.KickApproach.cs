namespace OrvoFootball;

// Brings a kicker's foot and the ball together.
public partial class PlayersManager {
    // From the kicker's center to the ball when his right foot meets it, and from the holder to where he sets it down:
    // x to the right, z forward, in units.
    static readonly Vector3 kickerToBall = new(0.1f, 0, 0.17f), holderToBall = new(-0.32f, 0, 0.26f);

    /// <summary>
    /// Distance from the kicker to the ball, as a multiple of the distance that his run-up clip covers.
    /// </summary>
    float kickerStrideFactor;

    /// <summary>
    /// Makes the kicker's strides longer or shorter, so that his run-up ends at the ball. Called in each step before
    /// the kick.
    /// </summary>
    void LeadKickerToBall() {
        var kicker = Game.Kicker;
        float direction = KickDirection;
        var ball = Game.IsFG
            ? Game.Holder.trans.Position + holderToBall * direction
            : ballManager.GetPosition() with { Y = 0 };
        var spot = ball - kickerToBall * direction;
        kicker.SetTarget(spot);
        if (matchManager.playTimer <= 2) {
            float runUp = World.Current.Motions.Table("kicks")!.Row((int)playManager.playType)!["run"];
            kickerStrideFactor = Vector3.Distance(spot, kicker.trans.Position) / runUp;
        } else kicker.SetPositionAdditive(kicker.anim.Velocity * (kickerStrideFactor - 1) * World.StepSeconds);
    }

    /// <summary>Drops the ball from the punter's hand to his foot.</summary>
    public Routine DropPunt() {
        return StartRoutine(Steps());
        static IEnumerator<Wait> Steps() {
            const float fallSeconds = 0.25f;
            var man = Game.Punter.trans;
            var body = Game.Punter.anim;
            // The falling ball moves with the punter, but no longer with his hand.
            var hand = body.Attachment("leftHandFinger").Position - man.Position;
            var toe = body.Attachment("rightToe");
            float from = body.StateTime;
            while (Game.BS_IsPlayersHands && Game.BallIsNotThrownOrKicked && body.StateTime >= from) {
                float share = MathF.Min(1, (body.StateTime - from) / fallSeconds);
                ballManager.SetPosition(Vector3.Lerp(man.Position + hand, toe.Position, share * share));
                yield return Wait.Frame;
            }
        }
    }
}
