namespace OrvoFootball;

/// <summary>Zone coverage: of the receivers in his part of the field he picks one, anew in each step.</summary>
public partial class PlayerAI {
    /// <summary>Where he waits while nobody is in his zone.</summary>
    public Vector3 homePos;
    /// <summary>The corners of his zone; the top ones are the deep ones.</summary>
    public Vector3 topLeft, topRight, botLeft, botRight;
    public ZoneCoveragePrecedence primaryZoneCoveragePrecedence, secondaryZoneCoveragePrecedence;
    readonly List<PlayerAI> receiversInZone = [];

    public void RunZoneDefense() { }
    public PlayerAI? FindReceiverInZone() => null;
    public bool IsReceiverInDefendersZone(Vector3 receiverPosition) => false;
    public PlayerAI FindDeepestReceiverInZone(List<PlayerAI> receiversInZone) => receiversInZone[0];
    public PlayerAI FindLowestReceiverInZone(List<PlayerAI> receiversInZone) => receiversInZone[0];
    public PlayerAI FindInsideReceiverInZone(List<PlayerAI> receiversInZone) => receiversInZone[0];
    public PlayerAI FindOutsideReceiverInZone(List<PlayerAI> receiversInZone) => receiversInZone[0];
    public PlayerAI FindClosestReceiverInZone(List<PlayerAI> receiversInZone) => receiversInZone[0];
    /// <summary>Drops those who are not level with the reference, down the field.</summary>
    public void EliminateReceivers_ZPosition(List<PlayerAI> receiversInZone, PlayerAI referenceReceiver) { }
    /// <summary>The same across the field.</summary>
    public void EliminateReceivers_XPosition(List<PlayerAI> receiversInZone, PlayerAI referenceReceiver) { }
    /// <summary>The same by their distance to him.</summary>
    public void EliminateReceivers_Distance(List<PlayerAI> receiversInZone, PlayerAI referenceReceiver) { }
}
