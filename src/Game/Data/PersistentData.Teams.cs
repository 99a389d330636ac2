namespace OrvoFootball;

// The two teams of the match, by who plays them, by where they play, and by who has the ball.
public sealed partial class PersistentData {
    public static void SetUserTeam(TeamData team) => Sides.User.Team = team;
    public static void SetCompTeam(TeamData team) => Sides.Other.Team = team;
    public static TeamData GetUserTeam() => Sides.User.Team;
    public static TeamData GetCompTeam() => Sides.Other.Team;
    public static TeamData GetHomeTeamData() => Sides.Home.Team;
    public static TeamData GetAwayTeamData() => Sides.Away.Team;
    public static TeamData GetOffensiveTeamData() => Sides.Offense.Team;
    public static TeamData GetDefensiveTeamData() => Sides.Defense.Team;

    public static int GetUserTeamIndex() => GetUserTeam().TeamIndex;
    public static int GetCompTeamIndex() => GetCompTeam().TeamIndex;
    public static int GetHomeTeamIndex() => GetHomeTeamData().TeamIndex;
    public static int GetAwayTeamIndex() => GetAwayTeamData().TeamIndex;
    public static int GetOffensiveTeamIndex() => GetOffensiveTeamData().TeamIndex;
    public static int GetDefensiveTeamIndex() => GetDefensiveTeamData().TeamIndex;

    public static Color GetHomeBackgroundColor() => GetHomeTeamData().GetPrimaryColor();
    /// <summary>The away team takes another color if its own is almost the home team's.</summary>
    public static Color GetAwayBackgroundColor() =>
        Theme.AwayBeside(
            GetHomeBackgroundColor(),
            GetAwayTeamData().GetPrimaryColor(),
            GetAwayTeamData().GetSecondaryColor());
    public static string GetHomeTeamCity() => GetHomeTeamData().GetCity();
    public static string GetAwayTeamCity() => GetAwayTeamData().GetCity();
    public static string GetHomeTeamName() => GetHomeTeamData().GetName();
    public static string GetAwayTeamName() => GetAwayTeamData().GetName();
    public static string GetHomeTeamAbbreviation() => GetHomeTeamData().GetAbbreviation();
    public static string GetAwayTeamAbbreviation() => GetAwayTeamData().GetAbbreviation();
}
