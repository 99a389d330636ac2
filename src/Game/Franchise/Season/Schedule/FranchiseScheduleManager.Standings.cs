using System.Globalization;

namespace OrvoFootball;

// The standings, and the teams that reach the playoffs.
public partial class FranchiseScheduleManager {
    const int WildcardsPerConference = 3;
    /// <summary>
    /// Mark of the best team of a conference. <see cref="Theme.Blue"/> would be drawn white on the user's own line, and
    /// would not be found in the key.
    /// </summary>
    internal static readonly Color leaderColor = Theme.Sky;

    void SetStandingsWindowData() {
        Franchise.SortTeams(true);
        if (League.UsesTierSystem) {
            int[] teams = Franchise.GetSortedTeamsInConference(showingConference);
            tierStandings.Show([.. teams.Select((team, rank) =>
                new Standing(rank, Franchise.GetTeamData(team), MarkInTier(rank, teams.Length)))]);
            tierLogo_Img.Picture = Franchise.GetTierLogo(showingConference);
            tierTrophy_Img.Picture = Franchise.GetTierTrophyImage(showingConference);
            tierKey_Txt.Text = League.GetConferenceName(showingConference);
            relegationKey.IsShown = showingConference < League.NumberOfConferences;
            return;
        }
        var wildcards = FindWildcardTeams(showingConference);
        int first = Franchise.GetSortedTeamsInConference(showingConference)[0];
        foreach (var (d, table) in divisionStandings.Index()) {
            int[] teams = Franchise.GetSortedTeamsInDivision(showingConference, d + 1);
            table.Show([.. teams.Select((team, rank) =>
                new Standing(rank, Franchise.GetTeamData(team), MarkInDivision(team, rank)))]);
        }

        Color MarkInDivision(int team, int rank) {
            if (rank == 0) return team == first ? leaderColor : Theme.Good;
            return wildcards.Contains(team) ? Theme.Warn : Color.Clear;
        }
    }

    /// <summary>Green for the playoffs, red for the game against demotion.</summary>
    Color MarkInTier(int rank, int teams) {
        int teamsInPlayoffs = showingConference == 1 ? 8 : 4;
        if (rank < teamsInPlayoffs) return Theme.Good;
        bool mayBeDemoted = rank == teams - 1 && showingConference < League.NumberOfConferences;
        return mayBeDemoted ? Theme.Bad : Color.Clear;
    }

    /// <summary>
    /// A line of the standings. The color of its mark shows whether the team reaches the playoffs or may be demoted.
    /// </summary>
    internal sealed record Standing(int Rank, TeamData Team, Color Mark) {
        internal TeamSeasonStats Season => Team.CurrentSeasonStats;
        internal int Wins => Season.GetRegularSeasonWins();
        internal int Losses => Season.GetRegularSeasonLosses();
    }

    internal static (string Text, Color Color) StreakText(int streak) => streak switch {
        0 => ("-", Theme.White),
        > 0 => ($"W{streak}", Theme.Good),
        _ => ($"L{-streak}", Theme.Bad),
    };

    /// <summary>Share of games won as fans write it: .625, or 1.00 for a team that has won them all.</summary>
    internal static string WinPercentage(int wins, int losses) {
        if (losses == 0) return wins > 0 ? "1.00" : ".000";
        return ((float)wins / (wins + losses)).ToString("0.000", CultureInfo.InvariantCulture)[1..];
    }

    /// <summary>The best teams of a conference that did not win their division.</summary>
    public List<int> FindWildcardTeams(int conference) {
        Franchise.SortTeams(true);
        int[] winners = [.. Enumerable.Range(1, League.NumberOfDivisions)
            .Select(d => Franchise.GetSortedTeamsInDivision(conference, d)[0])];
        return [.. Franchise.GetSortedTeamsInConference(conference).Except(winners).Take(WildcardsPerConference)];
    }
}
