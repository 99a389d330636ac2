namespace OrvoFootball;

// Whom the computer's passer prefers among equally open receivers: the man whom the call is made for, at its depth.
public partial class PlayerAI {
    /// <summary>Steps after the snap until he has looked at all other receivers, and comes to the back.</summary>
    const int BackReadStep = 170;

    /// <summary>A receiver as the call sees him. Depths are yards beyond the line.</summary>
    /// <param name="IsPrimary">Whether the call is made for him.</param>
    /// <param name="IsOnFly">Whether he is the primary receiver, and runs a long way straight up the field.</param>
    /// <param name="RunsDeep">Whether he is far downfield, or still on his way there.</param>
    /// <param name="CatchDepth">Where he would catch the ball if it were thrown now.</param>
    readonly record struct PassOption(bool IsPrimary, bool IsBack, bool IsOnFly, bool RunsDeep, float Depth,
        float CatchDepth);

    /// <summary>Points off a receiver for his part in the call. Below 0, he is preferred.</summary>
    /// <param name="EarlyBack">More points off a back whom the passer has not come to yet.</param>
    readonly record struct PartPoints(int Primary, int PrimaryOnFly, int Other, int EarlyBack);

    /// <summary>
    /// Points off a receiver who is not where the call wants the ball. To measure a change, run <c>tools/Balance</c>
    /// before and after it: <c>plays 4000</c> compares completions, yards and sacks with real football, and
    /// <c>calls</c> finds a call that has become too strong.
    /// </summary>
    /// <param name="isHot">Whether a free rusher leaves no time to choose.</param>
    static int PointsOffForCall(PlayerAI receiver, bool isHot) {
        // A very long pass takes so long that all defenders get under it.
        const float veryDeepYards = 34;
        const int pointsOffIfVeryDeep = 18;

        var call = PlayManager.instance.savedOffPlay;
        var option = PassOptionOf(receiver, isPrimary: call.targetPlayerIndex == receiver.indexInFormation);
        if (call.playConcept == PlayConcept.Screen_Pass) return PointsOffOnScreen(option);
        if (isHot) return 0;
        int pointsOff = PointsOffForPart(call.playConcept, option) + PointsOffForDepth(call.playConcept, option);
        return option.CatchDepth > veryDeepYards ? pointsOff + pointsOffIfVeryDeep : pointsOff;
    }

    static PassOption PassOptionOf(PlayerAI receiver, bool isPrimary) {
        const float yardsRunUntilBall = 12;
        const float deepYards = 15;
        const float deepYardsIfOnTheWay = 12;
        // Least share of his heading that leads up the field, for a man on his way there and for one straight up it.
        const float leastUpfieldShare = 0.55f;
        const float leastUpfieldShareOnFly = 0.8f;

        float depth = (receiver.trans.Position.Z - MatchManager.instance.ballOn) * Game.OffensiveFieldDirection
            / FieldManager.ONE_YARD;
        // If the primary receiver is on his way back to the passer, the depth at which he will stop counts.
        if (isPrimary && receiver.EndsWithTurnToPasser && !receiver.IsThereAnotherPointInPath())
            depth = MathF.Min(depth, receiver.path[^2]);
        float upfieldShare = receiver.trans.Forward.Z * Game.OffensiveFieldDirection;
        bool isOnFly = isPrimary
            && upfieldShare > leastUpfieldShareOnFly
            && EndsDeep(receiver)
            && !receiver.EndsWithTurnToPasser;
        bool runsDeep = depth > deepYards || depth > deepYardsIfOnTheWay && upfieldShare > leastUpfieldShare;
        return new(isPrimary, receiver.IsRB(), isOnFly, runsDeep, depth,
            CatchDepth: depth + yardsRunUntilBall * upfieldShare);
    }

    /// <summary>
    /// A screen is made to beat a rush, so the passer rarely looks past it. On third and fourth down he may, because he
    /// needs the yards.
    /// </summary>
    static int PointsOffOnScreen(PassOption option) {
        const float screenYards = 3;
        const int pointsOffBeyondScreen = 45, pointsOffBeyondScreenOnLateDown = 10, pointsOffOthers = 10;
        bool isBeyond = option.Depth > screenYards;
        if (MatchManager.instance.down >= 3) return isBeyond ? pointsOffBeyondScreenOnLateDown : 0;
        return (isBeyond ? pointsOffBeyondScreen : 0) + (option.IsPrimary ? 0 : pointsOffOthers);
    }

    static PartPoints PartPointsOf(PlayConcept concept) => concept switch {
        // The ball must leave before the rush arrives, so he looks for the primary receiver. On a fly that man has to
        // be more open than the others, or short calls would go to him, covered or not.
        PlayConcept.Short_Pass => new(Primary: -18, PrimaryOnFly: 6, Other: 3, EarlyBack: 14),
        PlayConcept.Mid_Pass => new(Primary: -5, PrimaryOnFly: -5, Other: 3, EarlyBack: 26),
        // On play action, the back in the flat is part of the play.
        PlayConcept.Play_Action => new(Primary: 0, PrimaryOnFly: 0, Other: 0, EarlyBack: 14),
        _ => new(Primary: 0, PrimaryOnFly: 0, Other: 0, EarlyBack: 26),
    };

    static int PointsOffForPart(PlayConcept concept, PassOption option) {
        // Even late in the play: a throw to a back who is not the primary receiver means that the play has failed.
        const int pointsOffLateBack = 12;
        var points = PartPointsOf(concept);
        if (option.IsOnFly) return points.PrimaryOnFly;
        if (option.IsPrimary) return points.Primary;
        if (!option.IsBack) return points.Other;
        bool isEarly = MatchManager.instance.playTimer < BackReadStep;
        return points.Other + (isEarly ? points.EarlyBack : pointsOffLateBack);
    }

    static int PointsOffForDepth(PlayConcept concept, PassOption option) {
        const float shortYards = 5;
        bool isEarlyDown = MatchManager.instance.down < 3;
        // Somebody is usually open on a short route, but calls other than short ones are meant to gain more.
        bool gainsTooLittle = option.Depth < shortYards && !option.IsPrimary && isEarlyDown;
        switch (concept) {
            case PlayConcept.Short_Pass:
                const float tooDeepYards = 10, tooDeepCatchYards = 14;
                const int pointsOffDeepPrimary = 16, pointsOffDeepOther = 32, pointsOffDeepCatch = 16;
                if (option.IsOnFly) return 0;
                if (option.Depth > tooDeepYards) return option.IsPrimary ? pointsOffDeepPrimary : pointsOffDeepOther;
                return option.CatchDepth > tooDeepCatchYards && !option.IsPrimary ? pointsOffDeepCatch : 0;
            case PlayConcept.Mid_Pass:
                const int pointsOffDeep = 19, pointsOffDeepOnLateDown = 6, pointsOffShort = 8;
                if (option.RunsDeep) return isEarlyDown ? pointsOffDeep : pointsOffDeepOnLateDown;
                return gainsTooLittle ? pointsOffShort : 0;
            case PlayConcept.Play_Action:
                // If all routes are deep, there is nobody short to wait for. Still, a deep receiver has to be more open
                // than others.
                const int pointsOffIfAllAreDeep = 14, pointsOffIfOthersAreShort = 32, pointsOffShortReceiver = 12;
                if (option.RunsDeep) return AllRunDeep() ? pointsOffIfAllAreDeep : pointsOffIfOthersAreShort;
                return gainsTooLittle && !option.IsBack ? pointsOffShortReceiver : 0;
            case PlayConcept.Deep_Pass:
                const float leastDeepCatchYards = 22;
                const int pointsOffNotDeep = 20;
                return option.CatchDepth < leastDeepCatchYards ? pointsOffNotDeep : 0;
            default:
                return 0;
        }
    }

    /// <summary>Whether each route of the call ends far down the field.</summary>
    static bool AllRunDeep() {
        foreach (var man in Receivers)
            if (man.offensiveAssignment == OffensiveAssignment.PassRoute && man.path.Length > 2 && !EndsDeep(man))
                return false;
        return true;
    }

    static bool EndsDeep(PlayerAI receiver) {
        const float deepYards = 15;
        return receiver.path.Length > 2 && receiver.path[^2] >= deepYards;
    }
}
