namespace OrvoFootball;

// The coaches of the user's team: their records, their contracts, and who takes which place.
public partial class CoachingStaffManager {
    static IEnumerable<CoachData> Staff => UserTeam.CoachingStaff.OfType<CoachData>();

    /// <summary>A season does not begin before each of them has signed again or left.</summary>
    public int GetNumberOfExpiredContracts() => Staff.Count(coach => coach.YearsRemainingOnContract == 0);
    public int GetNumberOfVacantPositions() => UserTeam.CoachingStaff.Count(coach => coach is null);

    /// <summary>"No head coach, QB coach", or nothing when every place is filled. In short, the first and how many more.</summary>
    internal static string VacantPosts(bool inShort) {
        static string Name(CoachPositions post) =>
            string.Join(' ', $"{post}".Split('_').Select(word => word.All(char.IsUpper) ? word : word.ToLowerInvariant()));
        string[] posts = [
            .. Enumerable.Range(0, UserTeam.CoachingStaff.Length).Where(slot => UserTeam.CoachingStaff[slot] is null)
                .Select(slot => Name((CoachPositions)slot)),
        ];
        return posts.Length == 0 ? "" : inShort && posts.Length > 1 ? $"No {posts[0]} and {posts.Length - 1} more" : $"No {string.Join(", ", posts)}";
    }

    public static bool NeedsContract(CoachData coach) => coach.YearsRemainingOnContract < 1;

    // ---- records, which only the user's coaches keep

    static IEnumerable<CoachData> StaffOf(int teamIndex) => teamIndex == League.UserTeamIndex ? Staff : [];

    public static void UpdateStatsFromGame(int homeIndex, int awayIndex, bool homeWon) {
        IncreaseCoachWins(homeWon ? homeIndex : awayIndex);
        IncreaseCoachLosses(homeWon ? awayIndex : homeIndex);
    }

    static void IncreaseCoachWins(int teamIndex) {
        foreach (var coach in StaffOf(teamIndex)) {
            coach.CareerWins++;
            if (!Franchise.InRegularSeason()) coach.PlayoffWins++;
        }
    }

    static void IncreaseCoachLosses(int teamIndex) {
        foreach (var coach in StaffOf(teamIndex)) {
            coach.CareerLosses++;
            if (!Franchise.InRegularSeason()) coach.PlayoffLosses++;
        }
    }

    public static void IncreasePlayoffAppearances(int teamIndex) {
        foreach (var coach in StaffOf(teamIndex)) coach.PlayoffAppearances++;
    }

    public static void IncreaseChampionships(int teamIndex) {
        foreach (var coach in StaffOf(teamIndex)) coach.Championships++;
    }

    // ---- contracts

    /// <summary>The share of his demand that a coach may do without.</summary>
    const float SalaryTolerance = 0.1f;

    /// <summary>What a coach asks for in that place; with variance, what he is offered first.</summary>
    static ContractTerms DrawTerms(CoachData coach, CoachPositions slot, bool addVariance) {
        int years = Dice.Int(4, 7);
        return new(ContractCalculator.GetDesiredCoachSalary(coach, slot, addVariance), years);
    }

    /// <summary>What his agent says to an offer; nothing when he signs.</summary>
    public static string? AnswerToOffer(ContractTerms offer, ContractTerms demand) {
        if (offer.PaysTooLittle(demand, SalaryTolerance)) return "\"MY CLIENT WOULD LIKE A HIGHER SALARY.\"";
        return offer.Salary < demand.Salary && offer.Years < demand.Years ? "\"MY CLIENT WOULD LIKE A HIGHER SALARY OR A LONGER CONTRACT.\"" : null;
    }

    /// <summary>The coach's new contract, and the first year's money.</summary>
    public static void Sign(CoachData coach, ContractTerms contract) {
        (coach.Salary, coach.YearsRemainingOnContract) = (contract.Salary, contract.Years);
        Franchise.ChangeFunds(-contract.Salary, FinancialCategory.CoachSalaries, false);
    }

    /// <summary>All years that are left are paid out in part, this one, too. Without a contract he goes for nothing.</summary>
    public static Buyout CostOfRelease(CoachData? coach) =>
        coach is null || NeedsContract(coach) ? default : Buyout.Of(coach.Salary, coach.YearsRemainingOnContract);

    /// <summary>Sends a coach to those without a team. False when the team cannot pay him out.</summary>
    public static bool Release(CoachPositions slot) {
        if (UserTeam.GetCoach((int)slot) is not { } coach) return false;
        var cost = CostOfRelease(coach);
        if (!cost.IsCoveredBy(League.GetAvailableFunds())) return false;
        UserTeam.ReleaseCoach((int)slot);
        AddCoachToFreeAgency(coach);
        Franchise.ChangeFunds(cost.Net, FinancialCategory.CoachSalaries, false);
        return true;
    }

    // ---- places

    static void Appoint(CoachData coach, CoachPositions slot) {
        UserTeam.SetCoach(coach, (int)slot);
        coach.CoachPosition = slot;
    }

    /// <summary>Nobody goes down the ladder: head coach, coordinators, all others.</summary>
    public static bool IsSwapADemotion(CoachPositions from, CoachPositions to) => Rank(from) < Rank(to);
    static int Rank(CoachPositions slot) => slot == CoachPositions.Head_Coach ? 0 : slot <= CoachPositions.ST_Coordinator ? 1 : 2;

    public static void Promote(CoachPositions from, CoachPositions to) {
        Appoint(UserTeam.GetCoach((int)from)!, to);
        UserTeam.ReleaseCoach((int)from);
    }

    // ---- coaches without a team

    static CoachData?[] FreeAgents => League.GetFreeAgentCoaches();

    /// <summary>Where there is no room left, one of those who wait longest for a call gives up.</summary>
    public static void AddCoachToFreeAgency(CoachData coach) {
        int slot = Array.IndexOf(FreeAgents, null);
        FreeAgents[slot >= 0 ? slot : Dice.Int(0, FreeAgents.Length)] = coach;
    }

    /// <summary>Those who look for that job, the best in one of <see cref="CoachData.GetAttributeByIndex"/> first.</summary>
    public static CoachData[] FindFreeAgents(CoachPositions position, int attributeIndex) {
        CoachData[] found = [.. FreeAgents.OfType<CoachData>().Where(coach => coach.CoachPosition == position)];
        Common.SortBySwapping(found, (a, b) => a.GetAttributeByIndex(attributeIndex) > b.GetAttributeByIndex(attributeIndex));
        return found;
    }

    /// <summary>
    /// Signs a coach without a team for a place in the staff, and sends away whoever holds it. False when the team cannot pay both: the
    /// one's first year and the other's last ones.
    /// </summary>
    public static bool Hire(CoachData coach, CoachPositions slot, ContractTerms contract) {
        var current = UserTeam.GetCoach((int)slot);
        var cost = CostOfRelease(current);
        if ((long)League.GetAvailableFunds() + cost.Net < contract.Salary) return false;
        FreeAgents[Array.IndexOf(FreeAgents, coach)] = null;
        if (current is not null) {
            AddCoachToFreeAgency(current);
            Franchise.ChangeFunds(cost.Net, FinancialCategory.CoachSalaries, false);
        }
        Appoint(coach, slot);
        Sign(coach, contract);
        return true;
    }
}
