namespace OrvoFootball;

/// <summary>A contract as it is offered or asked for: dollars a year, and years.</summary>
public readonly record struct ContractTerms(int Salary, int Years) {
    /// <summary>Nobody minds less than this.</summary>
    const int LeastTolerance = 100_000;
    /// <summary>How many years more or less than he wants a player accepts for a salary that is not quite what he asks for.</summary>
    const int YearsApart = 2;

    /// <summary>Whether the salary alone is a reason to refuse.</summary>
    /// <param name="tolerance">The share of his demand that he may do without.</param>
    public bool PaysTooLittle(ContractTerms demand, float tolerance) =>
        Salary - demand.Salary < -Math.Max((int)MathF.Round(demand.Salary * tolerance), LeastTolerance);

    /// <summary>What a player wants instead: more money, and perhaps other years. Nothing when he signs.</summary>
    public string? Objection(ContractTerms demand, float tolerance) {
        if (PaysTooLittle(demand, tolerance)) return "";
        if (Salary >= demand.Salary || Math.Abs(Years - demand.Years) <= YearsApart) return null;
        return Years < demand.Years ? " or a longer contract" : " or a shorter contract";
    }

    /// <summary>With what a player opens the talks; his own demand is another draw.</summary>
    public static ContractTerms FirstOffer(PlayerData player) {
        int years = ContractCalculator.GetDesiredYearsOnContract(player.Age, true);
        return new(ContractCalculator.GetDesiredYearlySalary(player, true), years);
    }

    public static ContractTerms Demand(PlayerData player, bool addVariance) =>
        new(ContractCalculator.GetDesiredYearlySalary(player, addVariance), ContractCalculator.GetDesiredYearsOnContract(player.Age, false));
}
