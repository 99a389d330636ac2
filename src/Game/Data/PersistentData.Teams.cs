namespace OrvoFootball;

// The two teams of the match, by who plays them, by where they play, and by who has the ball.
public sealed partial class PersistentData {
    public static void SetUserTeam(TeamData team) => Held.userTeamData = team;
    public static void SetCompTeam(TeamData team) => Held.compTeamData = team;
    public static TeamData GetUserTeam() => Held.userTeamData!;
    public static TeamData GetCompTeam() => Held.compTeamData!;
    public static TeamData GetHomeTeamData() => userIsHome ? GetUserTeam() : GetCompTeam();
    public static TeamData GetAwayTeamData() => userIsHome ? GetCompTeam() : GetUserTeam();
    public static TeamData GetOffensiveTeamData() => Game.IsPlayerOneOnOffense ? GetUserTeam() : GetCompTeam();
    public static TeamData GetDefensiveTeamData() => Game.IsPlayerOneOnOffense ? GetCompTeam() : GetUserTeam();

    public static int GetUserTeamIndex() => GetUserTeam().TeamIndex;
    public static int GetCompTeamIndex() => GetCompTeam().TeamIndex;
    public static int GetHomeTeamIndex() => GetHomeTeamData().TeamIndex;
    public static int GetAwayTeamIndex() => GetAwayTeamData().TeamIndex;
    public static int GetOffensiveTeamIndex() => GetOffensiveTeamData().TeamIndex;
    public static int GetDefensiveTeamIndex() => GetDefensiveTeamData().TeamIndex;

    public static Color GetHomeBackgroundColor() => GetHomeTeamData().GetPrimaryColor();
    /// <summary>Beside a home team in almost the same color, the guests take another one.</summary>
    public static Color GetAwayBackgroundColor() =>
        Theme.AwayBeside(GetHomeBackgroundColor(), GetAwayTeamData().GetPrimaryColor(), GetAwayTeamData().GetSecondaryColor());
    public static string GetHomeTeamCity() => GetHomeTeamData().GetCity();
    public static string GetAwayTeamCity() => GetAwayTeamData().GetCity();
    public static string GetHomeTeamName() => GetHomeTeamData().GetName();
    public static string GetAwayTeamName() => GetAwayTeamData().GetName();
    public static string GetHomeTeamAbbreviation() => GetHomeTeamData().GetAbbreviation();
    public static string GetAwayTeamAbbreviation() => GetAwayTeamData().GetAbbreviation();
}
