namespace OrvoFootball;

public enum TeamAssetType { RESOURCES, MODS }
public enum TeamGraphicType { ENDZONE, SMALL_LOGO, LARGE_LOGO, TINY_LOGO, MEDIUM_LOGO }

/// <summary>Decides by a team's index where its data comes from, and holds the league's sizes.</summary>
public static partial class TeamAssetManager {
    public const int NUMBER_OF_PLAYERS_ON_ROSTER = 53;
    public const int NUMBER_OF_PLAYERS_ON_PRACTICE_SQUAD = 15;
    public const int NUMBER_OF_PLAYER_ATTRIBUTES = 33;
    public const int NUMBER_OF_PLAYERS_IN_DRAFT = 555;
    public const int NUMBER_OF_PLAYERS_IN_FREE_AGENCY = 300;
    public const int NUMBER_OF_COACHES_ON_TEAM = 15;
    public const int NUMBER_OF_DEFAULT_TEAMS = 36;
}
