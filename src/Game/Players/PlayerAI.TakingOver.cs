namespace OrvoFootball;

/// <summary>Behind a cornerback who goes for the passer somebody else has his receiver.</summary>
public partial class PlayerAI {
    /// <summary>In a zone: the receiver whom he has from the snap on, in place of who rushes.</summary>
    PlayerAI? takenOver;

    /// <summary>At the snap.</summary>
    public static void TakeOverFromBlitzers() {
        // Who comes from the middle meets him there.
        var ahead = new Vector3(0, 0, 10 * FieldManager.ONE_YARD_FORWARD);
        foreach (var blitzer in Game.DefensivePlayers) {
            if (blitzer is not { defensiveAssignment: DefensiveAssignment.Blitz, formationPosition: Position.CB }) continue;
            if (blitzer.FindReceiverBeforeHim() is not { } receiver) continue;
            if (Nearest(Game.DefensivePlayers, receiver.trans.Position + ahead, IsFreeInZone) is { } next) next.takenOver = receiver;
        }
    }

    static bool IsFreeInZone(PlayerAI man) =>
        man.defensiveAssignment == DefensiveAssignment.ZoneCoverage && man.takenOver is null && man.FindReceiverBeforeHim() is null;

    /// <summary>Of those out wide.</summary>
    PlayerAI? FindReceiverBeforeHim() {
        const float wide = 7 * FieldManager.ONE_YARD, near = 8 * FieldManager.ONE_YARD;
        PlayerAI? found = null;
        for (int slot = 6; slot <= 10; slot++) {
            var man = Game.OffensivePlayers[slot];
            bool isWide = MathF.Abs(man.trans.Position.X - MatchManager.instance.ballHashPosition) >= wide;
            if (isWide && DistanceTo(man) < (found is null ? near : DistanceTo(found))) found = man;
        }
        return found;
    }
}
