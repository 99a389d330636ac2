namespace OrvoFootball;

// How a trade is answered and carried out.
public partial class TradesManager {
    const float PayoutShare = 0.3f;

    /// <summary>The money of a trade: for the men who leave, and for those who come.</summary>
    internal readonly record struct TradeMoney(int Refund, int Payout, int NewSalaries) {
        internal int Net => Refund - Payout - NewSalaries;
    }

    /// <summary>Salaries count for the rest of the season.</summary>
    internal static TradeMoney MoneyOf(TradeSide user, TradeSide comp) {
        float left = 1 - League.currentWeek / (float)League.NumberOfWeeksInSeason;
        int Salaries(TradeSide side) => Math.Max(0, side.Players.Sum(player => Round(left * player.Salary)));
        int payout = user.Players.Sum(player => Round((long)player.Salary * (player.YearsRemainingOnContract - 1) * PayoutShare));
        return new(Salaries(user), payout, Salaries(comp));
    }

    /// <summary>What an offer is refused for before it is looked at; nothing when the other team has to answer.</summary>
    internal static string? WhyNot(TradeSide user, TradeSide comp) =>
        user.IsEmpty ? "YOU MUST OFFER AT LEAST ONE PLAYER OR DRAFT PICK."
        : comp.IsEmpty ? "YOU MUST SELECT AT LEAST ONE PLAYER OR DRAFT PICK FROM ANOTHER TEAM."
        : (long)League.GetAvailableFunds() + MoneyOf(user, comp).Net < 0 ? "YOU HAVE INSUFFICIENT FUNDS TO PERFORM THIS TRADE."
        : comp.Players.Count > user.Players.Count + user.Team.GetNumberOfOpenPlaces() ? "YOU DO NOT HAVE ENOUGH ROSTER SPOTS FOR THIS TRADE."
        : null;

    /// <summary>Men, picks and money change hands. The computer team ends with as many men as it had.</summary>
    internal static void Execute(TradeSide user, TradeSide comp) {
        int net = MoneyOf(user, comp).Net;
        List<PlayerData> incoming = user.Players, outgoing = comp.Players;
        var roster = comp.Team.MainRoster;
        List<int> leaving = [.. outgoing.Select(player => player.IndexOnTeam)];
        for (int i = outgoing.Count; i < incoming.Count; i++)
            roster.RemovePlayerFromRoster(roster.FindPlayerToReplace(roster.FindLeastNeededBackupPosition(), [.. leaving]));

        foreach (var player in incoming) user.Team.MainRoster.RemovePlayerFromRoster(player.IndexOnTeam);
        foreach (int slot in leaving) roster.RemovePlayerFromRoster(slot);
        foreach (var player in outgoing) Franchise.AddNewPlayerToUsersRoster(player);
        foreach (var player in incoming) Franchise.AddNewPlayerToCompRoster(comp.Team, player);
        for (int i = incoming.Count; i < outgoing.Count; i++)
            FreeAgencyManager.SignFreeAgentForCompTeam(FreeAgencyManager.FindBestPlayerAtPosition(roster.FindMostNeededBackupPosition()), comp.Team.TeamIndex);
        FillStartingPlaces(comp.Team, incoming);
        comp.Team.TeamDepthChart.ArrangeNewRoster();
        user.Team.TeamDepthChart.ArrangeNewRoster();

        ExchangePicks(user, comp);
        if (user.Picks.Count + comp.Picks.Count > 0) Franchise.draftManager.SetDraftPickOrder();
        Franchise.ChangeFunds(net, FinancialCategory.PlayerSalaries, true);
    }

    /// <summary>A computer team that has given away its only kicker finds another, and lets somebody go whom it can do without.</summary>
    static void FillStartingPlaces(TeamData team, List<PlayerData> newcomers) {
        var roster = team.MainRoster;
        foreach (var position in TeamData.ALL_GENERIC_POSITIONS) {
            while (roster.FindNumberOfPlayersAtPosition(position) < RosterData.GetNumberOfStartersForPosition(position)) {
                int best = FreeAgencyManager.FindBestPlayerAtPosition(position);
                if (FreeAgencyManager.freeAgents.GetPlayer(best)?.PlayerPosition != position) break;
                if (roster.FindNextOpenRosterIndex() < 0) roster.RemovePlayerFromRoster(
                    roster.FindPlayerToReplace(roster.FindLeastNeededBackupPosition(), [.. newcomers.Select(player => player.IndexOnTeam)]));
                FreeAgencyManager.SignFreeAgentForCompTeam(best, team.TeamIndex);
            }
        }
    }

    // ---- picks: a row of a grid is the team that a pick was issued to, and its entry who holds it now; -1 is that team itself

    static int[,] GridOf(int year) => year switch { 0 => League.tradedDraftPicksYear1, 1 => League.tradedDraftPicksYear2, _ => League.tradedDraftPicksYear3 };

    /// <summary>First all picks leave, then they arrive: else a team could hand back what it has just got.</summary>
    static void ExchangePicks(TradeSide user, TradeSide comp) {
        const int OnTheWay = -2;
        List<(int[,] Grid, int Row, int Round, int Receiver)> given = [];
        foreach (var (from, to) in ((TradeSide, TradeSide)[])[(user, comp), (comp, user)]) {
            int giver = Franchise.GetTeamIndexInLeague(from.Team.TeamIndex), receiver = Franchise.GetTeamIndexInLeague(to.Team.TeamIndex);
            foreach (var pick in from.Picks) {
                var grid = GridOf(pick.Year);
                int row = FindPickToTrade(grid, pick.Round, giver);
                if (row < 0) continue;
                grid[row, pick.Round] = OnTheWay;
                given.Add((grid, row, pick.Round, receiver));
            }
        }
        foreach (var (grid, row, round, receiver) in given) grid[row, round] = receiver;
    }

    /// <summary>Its own pick first, then those that it got from others.</summary>
    public static int FindPickToTrade(int[,] tradedDraftPicks, int round, int teamIndexInLeague) {
        if (tradedDraftPicks[teamIndexInLeague, round] == -1) return teamIndexInLeague;
        for (int row = 0; row < tradedDraftPicks.GetLength(0); row++)
            if (tradedDraftPicks[row, round] == teamIndexInLeague) return row;
        World.Current.Log.Warning(
            $"Unable to find draft pick in FindPickToTrade () of TradesManager.cs. Round: {round} Team Index: {teamIndexInLeague}");
        return -1;
    }

    /// <summary>How many picks of a round a team holds that do not lie in the trade yet.</summary>
    internal static int FindNumberOfDraftPicksInRound(int round, int year, TradeSide side) {
        var grid = GridOf(year);
        int team = Franchise.GetTeamIndexInLeague(side.Team.TeamIndex), held = grid[team, round] == -1 ? 1 : 0;
        for (int row = 0; row < grid.GetLength(0); row++) if (grid[row, round] == team) held++;
        return held - side.Items.Count(item => item == TradeItem.Pick(round, year));
    }

    public static string GetRoundTextFromInt(int round) => round is >= 0 and < 7 ? $"{Common.GetOrdinalNumberFromInt(round + 1)} ROUND PICK" : "";
    public static string GetYearText(int year) => $"{Franchise.GetDraftYear() + year}";
}
