namespace OrvoFootball;

/// <summary>What the two sides have seen of each other while one of them has the ball. The computer leans against what keeps coming.</summary>
sealed class CallMemory {
    /// <summary>How much a play counts beside all before it.</summary>
    const float weight = 0.08f;
    /// <summary>Nobody leans against what comes in fewer than so many plays in a hundred; from so many on he does it all he can.</summary>
    const float usual = 42, constant = 65;
    /// <summary>So that nobody can count on it.</summary>
    const int most = 85;
    const float deep = 15 * FieldManager.ONE_YARD;
    /// <summary>With fewer rushers nobody blitzes.</summary>
    const int blitzers = 5;

    /// <summary>The parts of the plays with a deep throw, and with a blitz.</summary>
    float deepThrows, blitzes;

    static readonly PlayConcept[] AgainstDeepThrows = [PlayConcept.Cover_Three, PlayConcept.Cover_Four];
    /// <summary>Runs meet the rushers, and a fake takes too long.</summary>
    static readonly PlayConcept[] AgainstBlitzes = [PlayConcept.Screen_Pass, PlayConcept.Short_Pass, PlayConcept.Mid_Pass, PlayConcept.Deep_Pass];

    /// <summary>After a run or a pass.</summary>
    public void Note() {
        bool isThrown = Game.IsPass && Game.BallIsThrownOrKicked && !PlayersManager.instance.isThrowingBallAway;
        float depth = (BallManager.instance.passDestination.Z - MatchManager.instance.savedLineOfScrim) * Game.OffensiveFieldDirection;
        // Who is hit before he can throw, or throws the ball away, has shown nothing.
        if (isThrown || Game.IsRun) Add(ref deepThrows, isThrown && depth > deep);
        Add(ref blitzes, PlayManager.instance.savedDefPlay.routes.Count(route => route.GetAssignmentType() == (int)DefensiveAssignment.Blitz) >= blitzers);
    }

    static void Add(ref float part, bool isSeen) => part += weight * ((isSeen ? 1 : 0) - part);

    /// <summary>What is called instead, if anything.</summary>
    public PlayConcept? AnswerOfDefense() => Answer(deepThrows, AgainstDeepThrows);
    public PlayConcept? AnswerOfOffense() => Answer(blitzes, AgainstBlitzes);

    static PlayConcept? Answer(float part, PlayConcept[] answers) {
        float lean = Math.Clamp((100 * part - usual) / (constant - usual), 0, 1);
        var dice = World.Current.Dice;
        return lean > 0 && dice.Int(0, 100) < most * lean ? answers[dice.Int(0, answers.Length)] : null;
    }
}
