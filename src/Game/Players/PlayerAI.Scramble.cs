namespace OrvoFootball;

// When a passer runs himself: he sees nobody open, and nobody in front of him.
public partial class PlayerAI {
    /// <summary>
    /// Draws whether the passer runs himself, if nobody is open or in front of him. Fast men run more often.
    /// </summary>
    bool DecidesToScramble() {
        const int firstScrambleStep = 105, pointsBelowOpen = 12, leastSpeedRating = 55;
        const float mostXApart = 3.5f * FieldManager.ONE_YARD;
        const float yardsBeyondLine = 5;
        const float chancePerPoint = 0.0017f;
        int time = MatchManager.instance.playTimer;
        if (time < firstScrambleStep) return false;
        foreach (int score in receiverScore) if (score > OpennessNeeded(time) - pointsBelowOpen) return false;

        var place = trans.Position;
        float end = MatchManager.instance.ballOn + yardsBeyondLine * FieldManager.ONE_YARD_FORWARD;
        foreach (var man in Game.DefensivePlayers)
            if (!man.isEngagedInBlock
                && MathF.Abs(man.trans.Position.X - place.X) < mostXApart
                && FieldManager.FurtherDownfield(end, man.trans.Position.Z)
                && FieldManager.FurtherDownfield(man.trans.Position.Z, place.Z)) {
                return false;
            }
        return World.Current.Dice.Float(0, 1) < chancePerPoint * (speedAttribute - leastSpeedRating);
    }
}
