namespace OrvoFootball;

/// <summary>A player's injury. It lasts some plays of one match, or weeks.</summary>
public sealed class Injury(
    InjuryType injuryType, string injuryCategory, StartingPosition startingPosition, string recoveryTimeframe,
    int weeksToRecover, int playsToRecover) {
    public InjuryType injuryType = injuryType;
    public string injuryCategory = injuryCategory;
    /// <summary>The player's place in the line-up when he was hurt.</summary>
    public StartingPosition startingPosition = startingPosition;
    /// <summary>
    /// Whether the player was standing in for a man hurt earlier. He gets the place back only while that man is out.
    /// </summary>
    public bool isStandIn;
    /// <summary>Whether the player joined the team while he was hurt. Once he has healed, he may start.</summary>
    public bool isNewcomer;
    /// <summary>
    /// Roster slot of a new teammate who stands in for the player. Once the player is back, he competes for another
    /// place. -1 for none.
    /// </summary>
    public int newStandIn = -1;
    public string recoveryTimeframe = recoveryTimeframe;
    public int weeksToRecover = weeksToRecover, playsToRecover = playsToRecover;
    public int weeksRemaining = weeksToRecover, playsRemaining = playsToRecover;

    /// <summary>Used when a file is loaded: fields that an older file lacks keep these values.</summary>
    Injury() : this(default, "", StartingPosition.None, "", 0, 0) { }
}
