using System.Globalization;

namespace OrvoFootball;

// The standings, and the teams that reach the playoffs.
public partial class FranchiseScheduleManager {
    const int WildcardsPerConference = 3;

    void SetStandingsWindowData() {
        Franchise.SortTeams(true);
        if (League.UsesTierSystem) {
            int[] teams = Franchise.GetSortedTeamsInConference(showingConference);
            tierStandings.Show([.. teams.Select((team,
                i) => new Standing(i, Franchise.GetTeamData(team), MarkInTier(i, teams.Length)))]);
            (tierLogo_Img.Picture, tierTrophy_Img.Picture) = (Franchise.GetTierLogo(showingConference),
                Franchise.GetTierTrophyImage(showingConference));
            tierKey_Txt.Text = League.GetConferenceName(showingConference);
            relegationKey.IsShown = showingConference < League.NumberOfConferences;
            return;
        }
        var wildcards = FindWildcardTeams(showingConference);
        int first = Franchise.GetSortedTeamsInConference(showingConference)[0];
        foreach (var (d, table) in divisionStandings.Index()) {
            int[] teams = Franchise.GetSortedTeamsInDivision(showingConference, d + 1);
            table.Show([.. teams.Select((team, i) => new Standing(i, Franchise.GetTeamData(team),
                i > 0 ? wildcards.Contains(team) ? Theme.Warn : Color.Clear
                    : team == first ? Theme.Blue
                    : Theme.Good))]);
        }
    }

    /// <summary>Green for the playoffs, red for the game against demotion.</summary>
    Color MarkInTier(int rank, int teams) => rank < (showingConference == 1 ? 8 : 4) ? Theme.Good
        : rank == teams - 1 && showingConference < League.NumberOfConferences ? Theme.Bad : Color.Clear;

    /// <summary>
    /// A line of the standings. The color of its mark shows what the team qualifies for, such as the playoffs or the
    /// relegation game.
    /// </summary>
    internal sealed record Standing(int Rank, TeamData Team, Color Mark) {
        internal TeamSeasonStats Season => Team.CurrentSeasonStats;
        internal int Wins => Season.GetRegularSeasonWins();
        internal int Losses => Season.GetRegularSeasonLosses();
    }

    internal static (string Text, Color Color) StreakText(int streak) =>
        streak == 0 ? ("-", Theme.White) : streak > 0 ? ($"W{streak}", Theme.Good) : ($"L{-streak}", Theme.Bad);

    /// <summary>Share of games won as fans write it: .625, or 1.00 for a team that has won them all.</summary>
    internal static string WinPercentage(int wins, int losses) => losses == 0 ? wins > 0 ? "1.00" : ".000"
        : ((float)wins / (wins + losses)).ToString("0.000", CultureInfo.InvariantCulture)[1..];

    /// <summary>The best teams of a conference that did not win their division.</summary>
    public List<int> FindWildcardTeams(int conference) {
        Franchise.SortTeams(true);
        int[] winners = [.. Enumerable.Range(1, League.NumberOfDivisions)
            .Select(d => Franchise.GetSortedTeamsInDivision(conference, d)[0])];
        return [.. Franchise.GetSortedTeamsInConference(conference).Except(winners).Take(WildcardsPerConference)];
    }
}
