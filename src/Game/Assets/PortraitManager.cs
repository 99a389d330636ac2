namespace OrvoFootball;

/// <summary>Hands out the portraits of players and coaches.</summary>
public partial class PortraitManager : Component {
    public const int NUMBER_OF_COACH_PORTRAITS_PER_SKIN_TYPE = 65;
    public const int NUMBER_OF_PLAYER_PORTRAITS_PER_SKIN_TYPE = 99;
}
