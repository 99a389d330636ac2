namespace OrvoFootball;

// The value of players and picks to a computer team.
public partial class TradesManager {
    /// <summary>Trade value by overall rating, from 99 down to 50.</summary>
    static readonly IReadOnlyList<int> playerRatingTradeValueChart = [
        3500, 3400, 3300, 3200, 3100, 2600, 2200, 1800, 1500, 1300,
        1100, 900, 700, 600, 500, 450, 400, 350, 320, 290,
        260, 240, 220, 200, 180, 170, 160, 150, 140, 130,
        120, 110, 100, 90, 80, 70, 65, 60, 55, 50,
        47, 44, 41, 38, 36, 34, 32, 30, 28, 27,
    ];
    /// <summary>Trade value of the picks in the first two rounds of a draft, from the first pick on.</summary>
    static readonly IReadOnlyList<int> draftPickTradeValueChart = [
        3000, 2600, 2200, 1900, 1800, 1700, 1600, 1500, 1450, 1400,
        1350, 1300, 1250, 1200, 1150, 1100, 1050, 1000, 950, 900,
        875, 850, 825, 800, 780, 760, 740, 720, 700, 680,
        670, 660, 650, 640, 630, 620, 600, 580, 560, 550,
        540, 530, 520, 510, 500, 490, 480, 470, 460, 450,
        440, 430, 420, 410, 400, 390, 380, 370, 360, 350,
        340, 330, 320, 310, 300, 292, 284, 276, 268, 260,
        252, 245,
    ];
    /// <summary>
    /// Trade value of one rating point at a position, and of one player more or less than the team needs there.
    /// </summary>
    const int ValuePerRatingPoint = 10;
    const int TeamsInTier = 12;

    static int Round(float value) => (int)MathF.Round(value);

    public static int GetTradeValueForPlayer(PlayerData player) {
        int overall = player.GetOverall();
        int last = playerRatingTradeValueChart.Count - 1;
        int value = overall >= 50
            ? playerRatingTradeValueChart[99 - overall]
            : playerRatingTradeValueChart[last] + overall - 50;
        float factor = player.Age switch {
            < 25 => 1,
            < 28 => 0.95f,
            < 31 => 0.9f,
            < 33 => 0.85f,
            < 35 => 0.8f,
            35 => 0.75f,
            36 => 0.65f,
            _ => 0.6f - 0.05f * (player.Age - 35),
        };
        return Round(factor * value);
    }

    /// <summary>
    /// Picks are worth more from a team that ranks low, whoever owned them first. Each further year takes off 5%.
    /// </summary>
    public static int GetTradeValueForDraftPick(int roundIndex, int yearIndex, TeamData team) {
        int teams = League.NumberOfTeamsInFranchise;
        int last = draftPickTradeValueChart[^1];
        int pick = TeamsInTier * (3 - Franchise.GetConferenceOfTeam(team.TeamIndex)) + TeamsInTier - 1
            - Franchise.GetTeamRankInConference(team.TeamIndex);
        int value = roundIndex switch {
            0 => draftPickTradeValueChart[pick],
            1 => draftPickTradeValueChart[pick + teams],
            2 => last - 2 * teams - pick + 2,
            _ => last - pick - roundIndex * teams,
        };
        return Round((1 - 0.05f * yearIndex) * value);
    }

    /// <summary>
    /// Whether a computer team gets more value than it gives. Its objections are added to <paramref name="reasons"/>.
    /// </summary>
    internal static bool IsWorthIt(TradeSide user, TradeSide comp, List<string> reasons) {
        List<PlayerData> incoming = user.Players;
        List<PlayerData> outgoing = comp.Players;
        List<int> leaving = [.. outgoing.Select(player => player.IndexOnTeam)];
        int received = incoming.Sum(GetTradeValueForPlayer);
        int given = outgoing.Sum(GetTradeValueForPlayer);

        foreach (var player in incoming) {
            int better = player.GetOverall() - comp.Team.FindAverageRatingOfStarters(player.PlayerPosition, leaving);
            received += ValuePerRatingPoint * better;
            if (better < 0) reasons.Add($"\"WE HAVE LITTLE NEED FOR {player.FirstInitalAndLastName}\".");
        }
        var chart = comp.Team.TeamDepthChart;
        foreach (var player in outgoing) {
            var starts = chart.GetStartingPosition_Generic(player.IndexOnTeam);
            if (starts == Position.None) continue;
            int worse = player.GetOverall() - comp.Team.GetOverall(chart.GetBestBenchPlayerAtPosition(starts));
            received -= ValuePerRatingPoint * worse;
            if (worse > 10) reasons.Add($"\"{player.FirstInitalAndLastName} IS TOO VALUABLE TO US\".");
        }
        foreach (var position in outgoing.Select(player => player.PlayerPosition)) {
            int spare = comp.Team.MainRoster.FindNumberOfPlayersAtPosition(position)
                - RosterData.GetTargetNumberOfPlayersForPosition(position)
                + incoming.Count(player => player.PlayerPosition == position);
            received += ValuePerRatingPoint * spare;
            if (spare < 0) reasons.Add($"\"OUR {position}s ARE AN IMPORTANT PART OF OUR TEAM.\"");
        }
        // If the user offers no player, only his picks count.
        if (incoming.Count == 0) received = 0;
        received += user.Picks.Sum(pick => GetTradeValueForDraftPick(pick.Round, pick.Year, user.Team));
        given += comp.Picks.Sum(pick => GetTradeValueForDraftPick(pick.Round, pick.Year, comp.Team));
        return given < received;
    }
}
