namespace OrvoFootball;

// Contacts between the ball and the men in its path. Each man is an upright capsule, and so are hands that catch.
public partial class BallManager {
    const float ManHeight = 1;
    /// <summary>Maximum reach of a man, in units. If the ball is farther away, his hands are not checked.</summary>
    const float ArmsReach = 1.2f;

    /// <summary>
    /// The moment in this step, from 0 to 1, when the ball meets each man; 2 for never. The offense's men come first.
    /// </summary>
    readonly float[] meetingTimes = new float[22];
    /// <summary>
    /// One bit for each man who was in contact with the ball in the last step. Only a new contact counts as a touch.
    /// </summary>
    int menInContact;

    /// <summary>
    /// Lets the men whom the ball has met on its way from <paramref name="from"/> touch it in turn, until one of them
    /// holds or deflects it.
    /// </summary>
    void MeetMen(Vector3 from) {
        var offense = Game.OffensivePlayers;
        var defense = Game.DefensivePlayers;
        var way = Node.Position - from;
        int before = menInContact;
        menInContact = 0;
        for (int i = 0; i < meetingTimes.Length; i++) {
            meetingTimes[i] = MeetingTime(i < 11 ? offense[i] : defense[i - 11], from, way);
            if (meetingTimes[i] > 1) continue;
            menInContact |= 1 << i;
            if ((before & 1 << i) != 0) meetingTimes[i] = 2;
        }

        while (isTouchable && Node.Parent is null) {
            int first = 0;
            for (int i = 1; i < meetingTimes.Length; i++)
                if (meetingTimes[i] < meetingTimes[first]) first = i;
            if (meetingTimes[first] > 1) return;
            meetingTimes[first] = 2;
            var course = velocity;
            OnTouched(first < 11 ? offense[first] : defense[first - 11]);
            // This man has deflected the ball, so it doesn't reach the men behind him.
            if (velocity != course) return;
        }
    }

    /// <summary>
    /// The moment in this step, from 0 to 1, when the ball meets a man; 2 for never. The path is relative to him,
    /// because he moves, too.
    /// </summary>
    float MeetingTime(PlayerAI man, Vector3 from, Vector3 way) {
        var body = man.capCollider;
        var place = man.trans.Position;
        var to = from - place;
        if (to.X * to.X + to.Z * to.Z > ArmsReach * ArmsReach) return 2;

        // A man who waits under a kick lets it come down into his hands.
        const float heightAboveHand = 0.12f;
        if (man.currentCatchAnimation == CatchAnimation.StandingStill_KickPunt
            && Node.Position.Y > man.rightHandFinger.Position.Y + heightAboveHand) {
            return 2;
        }

        way -= body.Velocity * World.StepSeconds;
        float first = 2;
        if (body.IsOn) {
            float top = ManHeight - body.Radius;
            first = CatchCollider.ShareUntilNearest(to, way, body.Radius, top, body.Radius + TouchDistance);
        }
        // Hands catch the ball where it comes nearest to them, not where it first comes within reach.
        foreach (var hand in man.catchableColliders) {
            float moment = hand.ShareUntilNearest(from, way, TouchDistance);
            if (moment < 1) first = MathF.Min(first, moment);
        }
        return first;
    }
}
