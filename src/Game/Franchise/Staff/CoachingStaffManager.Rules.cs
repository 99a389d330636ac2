namespace OrvoFootball;

// The coaches of the user's team: their records, their contracts, and who takes which place.
public partial class CoachingStaffManager {
    static IEnumerable<CoachData> Staff => UserTeam.CoachingStaff.OfType<CoachData>();

    /// <summary>A season does not begin before each of them has signed again or left.</summary>
    public int GetNumberOfExpiredContracts() => Staff.Count(coach => coach.YearsRemainingOnContract == 0);
    public int GetNumberOfVacantPositions() => UserTeam.CoachingStaff.Count(coach => coach is null);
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

    /// <summary>What his agent says to an offer; nothing when he signs.</summary>
    public static string? AnswerToOffer(int salary, int years, int desiredSalary, int desiredYears) {
        int tolerance = Math.Max((int)MathF.Round(0.1f * desiredSalary), 100_000);
        if (salary < desiredSalary - tolerance) return "\"MY CLIENT WOULD LIKE A HIGHER SALARY.\"";
        return salary < desiredSalary && years < desiredYears ? "\"MY CLIENT WOULD LIKE A HIGHER SALARY OR A LONGER CONTRACT.\"" : null;
    }

    /// <summary>The coach's new contract, and the first year's money.</summary>
    public static void Sign(CoachData coach, int salary, int years) {
        (coach.Salary, coach.YearsRemainingOnContract) = (salary, years);
        Franchise.ChangeFunds(-salary, FinancialCategory.CoachSalaries, false);
    }

    /// <summary>What a release brings back of this year's salary, and what the remaining years cost. Without a contract it is free.</summary>
    public static (int Refund, int Payout) CostOfRelease(CoachData? coach) => coach is null || NeedsContract(coach) ? default
        : ((int)MathF.Round(0.5f * coach.Salary), (int)MathF.Round(0.3f * (coach.YearsRemainingOnContract * coach.Salary)));

    /// <summary>Whether the team can pay what is left to pay; a team in debt can still do what costs nothing.</summary>
    static bool CanAfford(int change) => change >= 0 || League.GetAvailableFunds() + change >= 0;

    /// <summary>Sends a coach to those without a team. False when the team cannot pay him out.</summary>
    public static bool Release(CoachPositions slot) {
        if (UserTeam.GetCoach((int)slot) is not { } coach) return false;
        var (refund, payout) = CostOfRelease(coach);
        if (!CanAfford(refund - payout)) return false;
        UserTeam.ReleaseCoach((int)slot);
        AddCoachToFreeAgency(coach);
        Franchise.ChangeFunds(refund - payout, FinancialCategory.CoachSalaries, false);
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

    public void SetFreeAgencyCoaches() { }
    static CoachData?[] FreeAgents => League.GetFreeAgentCoaches();

    /// <summary>Where there is no room left, one of those who wait longest for a call gives up.</summary>
    public static void AddCoachToFreeAgency(CoachData coach) {
        int slot = Array.IndexOf(FreeAgents, null);
        FreeAgents[slot >= 0 ? slot : Dice.Int(0, FreeAgents.Length)] = coach;
    }

    /// <summary>
    /// Signs a coach without a team for a place in the staff, and sends away whoever holds it. False when the team cannot pay both: the
    /// one's first year and the other's last ones.
    /// </summary>
    public static bool Hire(CoachData coach, CoachPositions slot, int salary, int years) {
        var current = UserTeam.GetCoach((int)slot);
        var (refund, payout) = CostOfRelease(current);
        if (!CanAfford(refund - payout - salary)) return false;
        FreeAgents[Array.IndexOf(FreeAgents, coach)] = null;
        if (current is not null) {
            AddCoachToFreeAgency(current);
            Franchise.ChangeFunds(refund - payout, FinancialCategory.CoachSalaries, false);
        }
        Appoint(coach, slot);
        Sign(coach, salary, years);
        return true;
    }
}
