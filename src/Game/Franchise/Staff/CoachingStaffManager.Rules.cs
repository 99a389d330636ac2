namespace OrvoFootball;

// The user's coaches: their records, contracts and positions.
public partial class CoachingStaffManager {
    static IEnumerable<CoachData> Staff => UserTeam.CoachingStaff.OfType<CoachData>();

    /// <summary>Number of coaches who must sign again or leave before the next season can begin.</summary>
    public int GetNumberOfExpiredContracts() => Staff.Count(coach => coach.YearsRemainingOnContract == 0);
    public int GetNumberOfVacantPositions() => UserTeam.CoachingStaff.Count(coach => coach is null);

    /// <summary>
    /// "No head coach, QB coach", or an empty text without vacancies. The short form names only the first of them.
    /// </summary>
    internal static string VacantPosts(bool inShort) {
        string[] posts = [
            .. Enumerable.Range(0, UserTeam.CoachingStaff.Length)
                .Where(slot => UserTeam.CoachingStaff[slot] is null)
                .Select(slot => Name((CoachPositions)slot)),
        ];
        if (posts.Length == 0) return "";
        if (inShort && posts.Length > 1) return $"No {posts[0]} and {posts.Length - 1} more";
        return $"No {string.Join(", ", posts)}";

        static string Name(CoachPositions post) => string.Join(' ', $"{post}".Split('_').Select(LowerUnlessShort));
        static string LowerUnlessShort(string word) => word.All(char.IsUpper) ? word : word.ToLowerInvariant();
    }

    public static bool NeedsContract(CoachData coach) => coach.YearsRemainingOnContract < 1;

    // ---- records: kept only for the user's coaches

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

    /// <summary>Share of a coach's salary demand by which an offer may fall short.</summary>
    const float SalaryTolerance = 0.1f;

    /// <summary>
    /// Terms that a coach asks for in a position. With <paramref name="addVariance"/> they are his opening offer,
    /// otherwise what he really wants.
    /// </summary>
    static ContractTerms RollTerms(CoachData coach, CoachPositions slot, bool addVariance) {
        int years = Dice.Int(4, 7);
        return new(ContractCalculator.GetDesiredCoachSalary(coach, slot, addVariance), years);
    }

    /// <summary>The objection of a coach's agent to an offer, or null if the coach signs.</summary>
    public static string? AnswerToOffer(ContractTerms offer, ContractTerms demand) {
        if (offer.PaysTooLittle(demand, SalaryTolerance)) return "\"MY CLIENT WOULD LIKE A HIGHER SALARY.\"";
        return offer.Salary < demand.Salary && offer.Years < demand.Years
            ? "\"MY CLIENT WOULD LIKE A HIGHER SALARY OR A LONGER CONTRACT.\""
            : null;
    }

    /// <summary>Signs the coach, and pays the first year.</summary>
    public static void Sign(CoachData coach, ContractTerms contract) {
        coach.Salary = contract.Salary;
        coach.YearsRemainingOnContract = contract.Years;
        Franchise.ChangeFunds(-contract.Salary, FinancialCategory.CoachSalaries, autoSave: false);
    }

    /// <summary>
    /// A share of the salary is paid out for each remaining year, this one included. Without a contract it is free.
    /// </summary>
    public static Buyout CostOfRelease(CoachData? coach) =>
        coach is null || NeedsContract(coach) ? default : Buyout.Of(coach.Salary, coach.YearsRemainingOnContract);

    /// <summary>Releases a coach, who becomes a free agent. False if the team can't afford it.</summary>
    public static bool Release(CoachPositions slot) {
        if (UserTeam.GetCoach((int)slot) is not { } coach) return false;
        var cost = CostOfRelease(coach);
        if (!cost.IsCoveredBy(League.GetAvailableFunds())) return false;
        UserTeam.ReleaseCoach((int)slot);
        AddCoachToFreeAgency(coach);
        Franchise.ChangeFunds(cost.Net, FinancialCategory.CoachSalaries, autoSave: false);
        return true;
    }

    // ---- positions

    static void Appoint(CoachData coach, CoachPositions slot) {
        UserTeam.SetCoach(coach, (int)slot);
        coach.CoachPosition = slot;
    }

    /// <summary>Whether a move is a step down. The ranks are head coach, coordinators, and all others.</summary>
    public static bool IsSwapADemotion(CoachPositions from, CoachPositions to) => Rank(from) < Rank(to);
    static int Rank(CoachPositions slot) => slot switch {
        CoachPositions.Head_Coach => 0,
        <= CoachPositions.ST_Coordinator => 1,
        _ => 2,
    };

    public static void Promote(CoachPositions from, CoachPositions to) {
        Appoint(UserTeam.GetCoach((int)from)!, to);
        UserTeam.ReleaseCoach((int)from);
    }

    // ---- coaches without a team

    static CoachData?[] FreeAgents => League.GetFreeAgentCoaches();

    /// <summary>Adds a coach to the free agents. If the list is full, he replaces a random one.</summary>
    public static void AddCoachToFreeAgency(CoachData coach) {
        int slot = Array.IndexOf(FreeAgents, null);
        FreeAgents[slot >= 0 ? slot : Dice.Int(0, FreeAgents.Length)] = coach;
    }

    /// <summary>
    /// Free agents for a position, sorted by one of <see cref="CoachData.GetAttributeByIndex"/>, the best first.
    /// </summary>
    public static CoachData[] FindFreeAgents(CoachPositions position, int attributeIndex) {
        CoachData[] found = [.. FreeAgents.OfType<CoachData>().Where(coach => coach.CoachPosition == position)];
        int ValueOf(CoachData coach) => coach.GetAttributeByIndex(attributeIndex);
        Common.SortBySwapping(found, (a, b) => ValueOf(a) > ValueOf(b));
        return found;
    }

    /// <summary>
    /// Signs a free agent for a position, and releases the coach who holds it. False if the team can't afford both the
    /// new coach's first year and the old one's release.
    /// </summary>
    public static bool Hire(CoachData coach, CoachPositions slot, ContractTerms contract) {
        var current = UserTeam.GetCoach((int)slot);
        var cost = CostOfRelease(current);
        if ((long)League.GetAvailableFunds() + cost.Net < contract.Salary) return false;
        FreeAgents[Array.IndexOf(FreeAgents, coach)] = null;
        if (current is not null) {
            AddCoachToFreeAgency(current);
            Franchise.ChangeFunds(cost.Net, FinancialCategory.CoachSalaries, autoSave: false);
        }
        Appoint(coach, slot);
        Sign(coach, contract);
        return true;
    }
}
