namespace OrvoFootball;

/// <summary>An injury of one player. Those of a match alone last some plays, the others weeks.</summary>
public sealed class Injury(
    InjuryType injuryType, string injuryCategory, StartingPosition startingPosition, string recoveryTimeframe, int weeksToRecover, int playsToRecover) {
    public InjuryType injuryType = injuryType;
    public string injuryCategory = injuryCategory;
    /// <summary>Where he started when he was hurt.</summary>
    public StartingPosition startingPosition = startingPosition;
    /// <summary>Whether he stood in for a man who was hurt before him: he has the place only until that one is back.</summary>
    public bool isStandIn;
    public string recoveryTimeframe = recoveryTimeframe;
    public int weeksToRecover = weeksToRecover, playsToRecover = playsToRecover;
    public int weeksRemaining = weeksToRecover, playsRemaining = playsToRecover;

    /// <summary>Made when a file is read: what an older one lacks keeps its first value.</summary>
    Injury() : this(default, "", StartingPosition.None, "", 0, 0) { }
}
