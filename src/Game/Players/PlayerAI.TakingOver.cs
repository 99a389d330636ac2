namespace OrvoFootball;

// When a cornerback blitzes, a man from a zone takes over his receiver.
public partial class PlayerAI {
    /// <summary>For a man in a zone: the receiver he takes over at the snap from a cornerback who blitzes.</summary>
    PlayerAI? takenOverReceiver;

    /// <summary>Called at the snap: if a cornerback blitzes, gives his receiver to a man in a zone.</summary>
    public static void TakeOverFromBlitzers() {
        // Ten yards downfield, where a man from the middle can meet the receiver.
        var ahead = new Vector3(0, 0, 10 * FieldManager.ONE_YARD_FORWARD);
        foreach (var blitzer in Game.DefensivePlayers) {
            if (blitzer is not { defensiveAssignment: DefensiveAssignment.Blitz, formationPosition: Position.CB })
                continue;
            if (blitzer.FindWideReceiverNearby() is not { } receiver) continue;
            if (Nearest(Game.DefensivePlayers, receiver.trans.Position + ahead, IsFreeInZone) is { } next)
                next.takenOverReceiver = receiver;
        }
    }

    static bool IsFreeInZone(PlayerAI man) =>
        man.defensiveAssignment == DefensiveAssignment.ZoneCoverage
        && man.takenOverReceiver is null
        && man.FindWideReceiverNearby() is null;

    /// <summary>The nearest receiver among those who line up wide, if he is close.</summary>
    PlayerAI? FindWideReceiverNearby() {
        const float leastDistanceAside = 7 * FieldManager.ONE_YARD;
        const float mostDistance = 8 * FieldManager.ONE_YARD;
        PlayerAI? found = null;
        float best = mostDistance;
        foreach (var man in Receivers) {
            float aside = MathF.Abs(man.trans.Position.X - MatchManager.instance.ballHashPosition);
            float distance = DistanceTo(man);
            if (aside < leastDistanceAside || distance >= best) continue;
            found = man;
            best = distance;
        }
        return found;
    }
}
