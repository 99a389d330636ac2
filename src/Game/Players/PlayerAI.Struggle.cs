namespace OrvoFootball;

/// <summary>The fight within a block of a run or a return: who drives whom, on which side, and when a defender comes off toward the carrier.</summary>
public partial class PlayerAI {
    /// <summary>How much a blocker has the better of his man. Above 0 he drives him away from the runner's way, below he is driven back into it.</summary>
    float leverage;

    /// <summary>Their ratings decide, how they happen to meet, and how well the whole line comes off the ball.</summary>
    float GetLeverage(PlayerAI defender) {
        const float decisive = 20, luck = 0.9f, together = 1.9f;
        return (blocking - defender.blockBreaking) / decisive + luck * Chance() + together * lineSurge;
    }

    /// <summary>Mostly near 0, and never beyond 2 either way.</summary>
    static float Chance() => World.Current.Dice.Float(-1, 1) + World.Current.Dice.Float(-1, 1);

    /// <summary>While a passer is protected, the clips alone tell how a rusher gains on his man, and nobody has the better of the other.</summary>
    static bool IsRunBlocked => Game.IsRun && Game.IsNotTurnover;

    /// <summary>Moves both, for a fixed step.</summary>
    void Struggle(PlayerAI defender) {
        const float drive = 0.012f, retreat = 0.026f, least = 0.004f, most = 0.026f, turn = 0.006f;
        float push = Math.Clamp(blockDirection + (leverage > 0 ? drive : retreat) * leverage, -most, most);
        // Nobody just stands there.
        if (MathF.Abs(push) < least) push = MathF.CopySign(least, leverage);
        var way = trans.Forward * (push - blockDirection);
        SetPositionAdditive(way);
        // A defender who wins works his way round to the ball, and one who loses is turned away from it.
        float side = MathF.Sign(Vector3.Dot(RunnersWay - trans.Position, trans.Right));
        float better = MathF.CopySign(Math.Clamp(MathF.Abs(leverage), 0.5f, 1), leverage);
        var aside = trans.Right * (-side * better * turn);
        defender.SetPositionAdditive(way + aside);
        // On a return he does not follow his man by himself.
        if (Game.IsTurnover) SetPositionAdditive(aside);
    }

    /// <summary>On a run he takes hold of any man who comes within his arms: the better the blocker, the longer they are.</summary>
    void ReachOut() {
        const float arm = 0.78f, better = 0.006f, surge = 0.3f, shortest = 0.4f, longest = 1.1f;
        if (!IsRunBlocked) return;
        var place = trans.Position;
        foreach (var man in Game.DefensivePlayers) {
            float far = Vector3.DistanceSquared(place, man.trans.Position);
            if (far > longest * longest || man.isEngagedInBlock) continue;
            float reach = Math.Clamp(arm + better * (blocking - man.blockBreaking) + surge * lineSurge, shortest, longest);
            if (far < reach * reach) CheckForValidBlock(man.capCollider);
        }
    }

    /// <summary>Where the run is to go.</summary>
    static Vector3 RunnersWay => PlayersManager.instance.ballHolderScript is { } carrier && !carrier.IsQB() ? carrier.trans.Position
        : new(MatchManager.instance.ballHashPosition, 0, MatchManager.instance.ballOn);

    /// <summary>Whether he gets rid of his blocker because the carrier passes within his reach, and the blocker is not in between.</summary>
    bool ComesOff(PlayerAI blocker) {
        const float arm = 0.62f, better = 0.55f, between = 0.6f;
        if (!IsRunBlocked || MatchManager.instance.playTimer < 40 || PlayersManager.instance.ballHolderScript is not { isTackled: false } carrier) return false;
        float reach = arm - better * blocker.leverage;
        if (reach <= 0 || IsFartherThan(carrier, reach)) return false;
        return Vector3.Dot(Unit(carrier.trans.Position - trans.Position), Unit(blocker.trans.Position - trans.Position)) < between;
    }
}
