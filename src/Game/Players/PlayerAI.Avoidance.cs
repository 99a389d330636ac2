namespace OrvoFootball;

/// <summary>Bodies that meet: the carrier goes around them, a blocker takes hold.</summary>
public partial class PlayerAI {
    /// <summary>The carrier's way was bent in this step.</summary>
    public bool isLocalAvoiding;

    /// <summary>Bends the carrier's way around a man in front of him; true when it did.</summary>
    public bool LocalAvoidance(ref Vector3 lookDir) => false;
    public bool NeedToAvoid(PlayerAI detectedPlayer) => false;

    /// <summary>In each step in which another body touches his.</summary>
    void CheckForValidBlock(Body contact) { }
}
