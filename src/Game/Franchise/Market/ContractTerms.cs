namespace OrvoFootball;

/// <summary>A contract as offered or demanded: dollars a year, and the number of years.</summary>
public readonly record struct ContractTerms(int Salary, int Years) {
    /// <summary>Dollars a year by which an offer may always fall short of the demand.</summary>
    const int LeastSalaryTolerance = 100_000;
    /// <summary>
    /// If the salary is a little low, the contract may differ by up to this many years from what the player wants.
    /// </summary>
    const int MostYearsApart = 2;

    /// <summary>Whether the salary alone is a reason to refuse.</summary>
    /// <param name="tolerance">Share of the salary demand by which an offer may fall short.</param>
    public bool PaysTooLittle(ContractTerms demand, float tolerance) =>
        Salary - demand.Salary < -Math.Max((int)MathF.Round(demand.Salary * tolerance), LeastSalaryTolerance);

    /// <summary>
    /// What a player asks for besides more money: " or a longer contract", " or a shorter contract", or an empty text.
    /// Null if he signs.
    /// </summary>
    public string? Objection(ContractTerms demand, float tolerance) {
        if (PaysTooLittle(demand, tolerance)) return "";
        if (Salary >= demand.Salary || Math.Abs(Years - demand.Years) <= MostYearsApart) return null;
        return Years < demand.Years ? " or a longer contract" : " or a shorter contract";
    }

    /// <summary>A player's opening terms in negotiations. What he really asks for is drawn separately.</summary>
    public static ContractTerms FirstOffer(PlayerData player) {
        int years = ContractCalculator.GetDesiredYearsOnContract(player.Age, true);
        return new(ContractCalculator.GetDesiredYearlySalary(player, true), years);
    }

    public static ContractTerms Demand(PlayerData player, bool addVariance) =>
        new(ContractCalculator.GetDesiredYearlySalary(player, addVariance),
            ContractCalculator.GetDesiredYearsOnContract(player.Age, false));
}
