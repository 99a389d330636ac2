namespace OrvoFootball;

public enum AwardType {
    Offensive_Player_Of_The_Game, Defensive_Player_Of_The_Game, Offensive_Player_Of_The_Week,
    Defensive_Player_Of_The_Week, League_MVP, Offensive_Player_Of_The_Year, Defensive_Player_Of_The_Year,
    Rookie_Of_The_Year, Quarterback_Of_The_Year, Running_Back_Of_The_Year, Receiver_Of_The_Year,
    Defensive_Lineman_Of_The_Year, Linebacker_Of_The_Year, Defensive_Back_Of_The_Year, Stat_Summary,
}

/// <summary>An award, with the player who won it.</summary>
public sealed partial class Award(AwardType awardType) {
    public int teamIndex;
    public string teamAbbreviation = "", playerName = "", playerFullName = "";
    public int playerIndex, playerPortrait, skinValue, playerNumber;
    public AwardType awardType = awardType;
    public Position position;
    /// <summary>Up to three stats. Each label is followed by its value.</summary>
    public string[] statHighlights = [];
    public float statScore;

    /// <summary>Used when a file is read: fields that an older file lacks keep their defaults.</summary>
    Award() : this(default(AwardType)) { }

    /// <summary>Gives the award to the player in that roster slot.</summary>
    public void SetAwardData(TeamData team, PlayerStats stats, int playerIndex, float statScore, AwardType type) {
        if (team.GetPlayer(playerIndex) is not { } player) return;
        teamIndex = team.TeamIndex;
        teamAbbreviation = team.GetAbbreviation();
        this.playerIndex = playerIndex;
        TakeLookOf(player);
        position = player.PlayerPosition;
        this.statScore = statScore;
        awardType = type;
        bool isForDefense = type is AwardType.Defensive_Player_Of_The_Game or AwardType.Defensive_Player_Of_The_Week
            or AwardType.Defensive_Player_Of_The_Year;
        statHighlights = [.. isForDefense
            ? PlayerStats.GetDefenseHighlights(stats, position)
            : PlayerStats.GetStatHighlights(stats, position)];
    }

    internal bool IsOf(PlayerIdentity player) =>
        playerFullName == $"{player.FirstName} {player.LastName}" && playerPortrait == player.PortraitID;

    internal void TakeLookOf(PlayerData player) {
        playerName = player.FirstInitalAndLastName;
        playerFullName = player.FullName;
        playerPortrait = player.PortraitID;
        skinValue = player.SkinColor;
        playerNumber = player.Number;
    }

    /// <summary>Gives this award to the player who won <paramref name="source"/>.</summary>
    public void CopyAwardData(Award source, AwardType newType) {
        teamIndex = source.teamIndex;
        teamAbbreviation = source.teamAbbreviation;
        playerName = source.playerName;
        playerFullName = source.playerFullName;
        playerIndex = source.playerIndex;
        playerPortrait = source.playerPortrait;
        skinValue = source.skinValue;
        playerNumber = source.playerNumber;
        position = source.position;
        statHighlights = source.statHighlights;
        statScore = source.statScore;
        awardType = newType;
    }

    /// <summary>Fullbacks and kickers don't count as offense here.</summary>
    public bool IsOffensivePlayer() =>
        position is Position.QB or Position.RB or Position.WR or Position.TE or Position.OL;
}
