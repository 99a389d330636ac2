namespace OrvoFootball;

/// <summary>Answers questions about the running match; without one, as before a kickoff.</summary>
public partial class Game : Component {
    public static bool IsPlayerOneOnOffense => false;
    public static bool OffenseGoingNorth => FieldManager.instance?.offenseGoingNorth ?? true;
    public static bool Is2PMatch => PersistentData.Is2PMatch;
}
