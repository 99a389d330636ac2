namespace OrvoFootball;

// Hail Marys, and the last play of a match when only a touchdown helps.
public partial class PlayerAI {
    /// <summary>How far a receiver can run to get under a high ball, in units.</summary>
    const float LongestRunUnderBall = 12 * FieldManager.ONE_YARD;

    /// <summary>How many yards he can throw.</summary>
    float LongestThrowYards => MathF.Max(40, 50 + 0.75f * (throwingPower - 60));

    /// <summary>
    /// Makes the computer's passer throw for the end zone. He waits until a receiver can catch the ball there, or as
    /// far away as he can throw it. If he is about to be hit, or after six seconds, he throws anyway, if need be to the
    /// deepest man.
    /// </summary>
    void ThrowForTheGoal() {
        const int mostStepsToWait = 300;
        var men = PlayersManager.instance;
        int waited = MatchManager.instance.playTimer;
        SetTarget(trans.Position);
        if (men.throwStarted) return;

        PlayerAI? best = null;
        float bestScore = float.MinValue;
        foreach (var receiver in Game.OffensivePlayers) {
            if (receiver.offensiveAssignment != OffensiveAssignment.PassRoute) continue;
            var landing = GetPassLocation(receiver, bulletPass: false, hasError: false);
            int distance = FieldManager.ConvertDistanceToYards(Vector3.Distance(landing, trans.Position));
            bool isFarEnough = FieldManager.FurtherDownfield(landing.Z, FieldManager.OFFENSIVE_GOAL_LINE)
                || distance >= LongestThrowYards - 2;
            float score = isFarEnough
                ? ScoreSeparation(receiver, distance) + ScoreLandingSpot(receiver, landing, distance)
                : -1000 - MathF.Abs(FieldManager.OFFENSIVE_GOAL_LINE - landing.Z);
            if (score > bestScore) {
                best = receiver;
                bestScore = score;
            }
        }

        var rusher = FindPassRushers();
        bool isPressed = rusher != default && Vector3.Distance(rusher, trans.Position) < 3 * FieldManager.ONE_YARD;
        // The longer he waits, the less open a receiver has to be.
        bool mayWait = !isPressed && waited < mostStepsToWait;
        if (best is null || mayWait && bestScore < 150 - waited / 2) return;
        men.isThrowingBallAway = false;
        men.intendedReceiver = best;
        men.compReceiver = best.indexInFormation;
        men.BeginQBThrow();
    }

    /// <summary>Moves a landing spot into the end zone if it is up to 11 yards short of the goal line.</summary>
    static float MoveIntoEndZone(float landing) {
        float goal = FieldManager.OFFENSIVE_GOAL_LINE + FieldManager.ONE_YARD_FORWARD;
        return FieldManager.FurtherDownfield(goal, landing) && MathF.Abs(goal - landing) < LongestRunUnderBall
            ? goal
            : landing;
    }
}
