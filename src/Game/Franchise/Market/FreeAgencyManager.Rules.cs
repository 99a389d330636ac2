namespace OrvoFootball;

// The players without a team. They come anew with each season, and belong to the record.
public partial class FreeAgencyManager {
    /// <summary>The share of his demand that a player does without. He has others to talk to.</summary>
    const float Tolerance = 0.05f;
    /// <summary>How many of the teams that want him a player names, and listens to.</summary>
    internal const int TeamsNamed = 2;

    public static TeamData freeAgents => League.GetFreeAgencyClass()!;

    /// <summary>
    /// Takes in a man whom his team has let go. Where no place is open the worst of his position leaves the game; when nobody
    /// plays it, whoever stands first.
    /// </summary>
    public static void AddPlayerToFreeAgency(PlayerData player) {
        var pool = freeAgents.MainRoster;
        int open = pool.FindNextOpenRosterIndex();
        pool.SetPlayer(open >= 0 ? open : pool.FindWorstPlayerAtPosition(player.PlayerPosition, 0, null), player);
    }

    /// <summary>The place of the best; -1 when there is nobody.</summary>
    public static int FindBestPlayerAtPosition(Position position) => freeAgents.MainRoster.FindBestPlayerAtPosition(position, null);

    /// <summary>A computer team takes him for what he asks.</summary>
    public static void SignFreeAgentForCompTeam(int freeAgentPlayerIndex, int teamIndex) {
        if (freeAgents.GetPlayer(freeAgentPlayerIndex) is not { } player) return;
        int salary = ContractCalculator.GetDesiredYearlySalary(player, false);
        SignFreeAgentForCompTeam(player, new(salary, ContractCalculator.GetDesiredYearsOnContract(player.Age, true)), Franchise.GetTeamData(teamIndex));
    }

    /// <summary>Without an open place he takes that of the man whom he makes superfluous.</summary>
    static void SignFreeAgentForCompTeam(PlayerData player, ContractTerms contract, TeamData team) {
        player.Sign(contract);
        freeAgents.MainRoster.RemovePlayerFromRoster(player.IndexOnTeam);
        var roster = team.MainRoster;
        if (roster.FindNextOpenRosterIndex() < 0) roster.RemovePlayerFromRoster(roster.FindPlayerToReplace(player.PlayerPosition, null));
        Franchise.AddNewPlayerToCompRoster(team, player);
        team.TeamDepthChart.ArrangeNewRoster();
        Franchise.SetFranchiseNeedsToSave();
    }

    // ---- the user's talks with one of them

    /// <summary>Whether the user can sign him. Who was once drafted only goes to other teams.</summary>
    internal static bool CanBeSigned(PlayerData player) => player.RoundDrafted == 0;

    /// <summary>Those whom the user can sign.</summary>
    internal static IEnumerable<PlayerData> FindPlayersAt(Position position) =>
        freeAgents.MainRoster.GetPlayers().OfType<PlayerData>().Where(player => player.PlayerPosition == position && CanBeSigned(player));

    /// <summary>The computer teams in which he would start.</summary>
    internal static List<TeamData> FindInterestedTeams(PlayerData player) => [
        .. Enumerable.Range(1, League.NumberOfConferences).SelectMany(League.GetTeamsInConference).Where(team => team != League.UserTeamIndex)
            .Select(Franchise.GetTeamData).Where(team => team.IsPlayerBetterThanAnExistingStarter(player)),
    ];

    /// <summary>What he asks for today.</summary>
    internal static ContractTerms Demand(PlayerData player) {
        var asked = ContractTerms.Demand(player, true);
        return asked with { Salary = (int)MathF.Round(asked.Salary + Dice.Float(-0.1f * asked.Salary, 0.1f * asked.Salary)) };
    }

    /// <summary>He joins the user's team, which pays the first year. False when it has no place for him.</summary>
    internal static bool Sign(PlayerData player, ContractTerms contract) {
        if (UserTeam.GetNumberOfOpenPlaces() == 0) return false;
        player.Sign(contract);
        freeAgents.MainRoster.RemovePlayerFromRoster(player.IndexOnTeam);
        Franchise.SignNewPlayerForUser(player);
        Franchise.ChangeFunds(-contract.Salary, FinancialCategory.PlayerSalaries, false);
        return true;
    }

    /// <summary>After a poor offer he may go to one of those who want him: the more they are, the more likely.</summary>
    internal static TeamData? SignWithRival(PlayerData player, ContractTerms demand, List<TeamData> interested) {
        if (interested.Count == 0 || Dice.Int(0, 100) >= 5 * interested.Count + 30) return null;
        var team = interested[Dice.Int(0, Math.Min(interested.Count, TeamsNamed))];
        SignFreeAgentForCompTeam(player, demand, team);
        return team;
    }
}
