namespace OrvoFootball.Tools.Balance;

/// <summary>
/// A user's habit that must not be worth more than his team: he calls a run by the passer on every down, and sends a
/// linebacker through the gap beside the center at each passer.
/// </summary>
/// <param name="backsOut">
/// Whether he pulls the stick back when his linebacker is blocked. Otherwise he hammers the button for a finesse move.
/// </param>
sealed class Trick(bool backsOut) {
    const int FramesBetweenPresses = 6, FramesBackward = 12;
    static readonly string[] runs = ["QB DIVE", "QB OFF TACKLE"];

    int calls, frames, framesBackward;

    /// <summary>Calls his run on the screen of plays. Returns false if it has none, as for a kickoff.</summary>
    public bool Call(Side side) {
        var screen = side.CallScreen;
        if (!side.IsOnOffense || !screen.IsOpen || screen.IsTooEarlyToPress) return false;
        if (screen.IsForKickoff || Game.IsRunningPAT) return false;
        string name = runs[calls++ % runs.Length];
        for (int i = 0; i < screen.offPlaybook.Count; i++) {
            var plays = screen.offPlaybook[i].plays;
            int index = plays.TakeWhile(play => play.playName != name).Count();
            if (index == plays.Count) continue;
            screen.SelectOffFormation(i);
            screen.SelectPlay(index);
            return true;
        }
        return false;
    }

    /// <summary>Before the snap: takes a linebacker, and walks him up to the gap.</summary>
    /// <param name="mayPress">Whether it is time for another press.</param>
    public static void WalkUp(Hand hand, PlayerAI? man, bool mayPress) {
        const float yardsBesideCenter = 0.7f, yardsOffLine = 1.2f, leastYardsToGo = 0.3f;
        if (man is not { playerPosition: Position.LB, savedStance: not Stance.OL_DL }) {
            hand.LetGo();
            if (mayPress) hand.TakeClosestMan();
            return;
        }
        if (PlayerAI.numberOfPlayersSet < 11) return;
        var match = MatchManager.instance;
        float aside = MathF.CopySign(yardsBesideCenter * FieldManager.ONE_YARD,
            man.trans.Position.X - match.ballHashPosition);
        var gap = new Vector3(match.ballHashPosition + aside, 0,
            match.ballOn + yardsOffLine * FieldManager.ONE_YARD_FORWARD);
        if (Vector3.Distance(gap, man.trans.Position) < leastYardsToGo * FieldManager.ONE_YARD) hand.LetGo();
        else hand.PushTo(man.trans.Position, gap);
    }

    /// <summary>Runs straight at the man with the ball, and tries to get out of each block.</summary>
    public void Rush(Hand hand, PlayerAI man, PlayerAI carrier) {
        frames++;
        hand.Sprint();
        var way = carrier.trans.Position - man.trans.Position;
        if (man.isEngagedInBlock && backsOut) framesBackward = FramesBackward;
        else if (man.isEngagedInBlock && frames % FramesBetweenPresses == 0) hand.Finesse();
        hand.PushTo(new Vector2(way.X, way.Z) * (framesBackward-- > 0 ? -1 : 1));
    }
}
