namespace OrvoFootball;

/// <summary>Blocks: who takes whom, how long it holds and how a defender gets out of it.</summary>
public partial class PlayerAI {
    /// <summary>He is free to look for a man to block.</summary>
    public bool lookForBlockers;
    /// <summary>Whom he takes at the snap; on a defender, who takes him.</summary>
    public PlayerAI? initialBlockTarget, blockerAssginedToThisDefender;
    /// <summary>Whom he goes for, and with whom he is in a block.</summary>
    public PlayerAI? blockTarget, inBlockWith;
    public bool isEngagedInBlock;
    /// <summary>Fixed steps that the block still holds.</summary>
    public float blockDuration;
    /// <summary>How far both drift in a fixed step, along the blocker's facing.</summary>
    public float blockDirection;
    /// <summary>How far off the blocker is who comes for this defender; 100 is none.</summary>
    public float distanceToBlocker = 100;
    public float passBlockSpeed;
    /// <summary>His spot beside the carrier in the open field; -1 is none.</summary>
    public int posInBlockForm = -1;
    /// <summary>He is near the carrier.</summary>
    public bool inBlockZone = true;

    /// <summary>Pairs the line with those in front of it, at the snap.</summary>
    public static void SetInitialBlockTargets() { }
    public void BeginBlock(PlayerAI defender) { }
    /// <summary>In fixed steps.</summary>
    public float GetBlockDuration(PlayerAI defender) => 80;
    /// <summary>Of a defender whom the carrier may pass.</summary>
    public void CheckForBlockDisengage() { }
    public void DisengageBlock() { }
    public void BreakOutOfBlock() { }
    public Routine ResetBlocking() => StartRoutine(Nothing());
    public bool DetermineFinesseMove() => TryBlockBreak(powerMove: false);
    public bool DeterminePowerMove() => TryBlockBreak(powerMove: true);
    public bool TryBlockBreak(bool powerMove) => false;

    public void EnableNormalBlocking() {
        offensiveAssignment = OffensiveAssignment.BlockNearBallHolder;
        anim.SetInteger(hash.blockTypeInt, (int)BlockType.MoveToBallHolder);
    }

    public void CheckBlockZone(Vector3 ballHolderPosition) { }
    /// <summary>Where the defender is whom he should block; the zero point is none.</summary>
    public Vector3 FindBlockTarget() => default;
    public void RunOpenFieldBlockingLogic() { }
}
