using System.Globalization;

namespace OrvoFootball;

/// <summary>
/// Calculates the salaries that players and coaches ask for, in dollars a year, and the years that players ask for.
/// </summary>
public static class ContractCalculator {
    public const int leagueMinimumSalary = 500_000;

    /// <summary>
    /// Percent of the position's maximum salary that a player or coach asks for, by his overall rating from 99 down.
    /// </summary>
    public static readonly IReadOnlyList<int> salaryDistribution = [
        100, 99, 97, 95, 93, 90, 87, 84, 80, 75,
        70, 64, 58, 52, 46, 40, 35, 30, 26, 22,
        18, 15, 12, 10, 9, 8, 7, 6, 5, 4,
        4, 3, 3, 2, 1,
    ];
    /// <summary>Factor for a rookie's first contract, by the round in which he was drafted; 0 is undrafted.</summary>
    public static readonly IReadOnlyList<float> salaryAdjustmentByDraftRound =
        [1, 0.65f, 0.55f, 0.5f, 0.45f, 0.4f, 0.35f, 0.35f];

    static int Round(float value) => (int)MathF.Round(value);

    public static int GetMaxSalaryForPosition(Position position) {
        switch (position) {
            case Position.QB: return 30_000_000;
            case Position.RB or Position.LB: return 15_000_000;
            case Position.WR: return 18_000_000;
            case Position.TE: return 10_000_000;
            case Position.OL: return 12_000_000;
            case Position.DL: return 20_000_000;
            case Position.DB: return 17_000_000;
            case Position.K or Position.P: return 5_000_000;
            default:
                World.Current.Log.Warning($"Unknown position specified for GetMaxSalaryForPosition: {position}");
                return 0;
        }
    }

    public static int GetMaxSalaryForCoach(CoachPositions position) {
        switch (position) {
            case CoachPositions.Head_Coach: return 10_000_000;
            case >= CoachPositions.OFF_Coordinator and <= CoachPositions.ST_Coordinator: return 5_000_000;
            case >= CoachPositions.QB_Coach and <= CoachPositions.NorthEast_Scout: return 2_000_000;
            default:
                World.Current.Log.Warning($"Unknown coach position specified for GetMaxSalaryForCoach: {position}");
                return 0;
        }
    }

    public static int GetDesiredYearlySalary(PlayerData? player, bool addVariance) {
        if (player is null) {
            World.Current.Log.Warning(
                "Attempting to get desired salary from a player that has been removed from team.");
            return 0;
        }
        int amount = SalaryByRating(player.GetOverall(), GetMaxSalaryForPosition(player.PlayerPosition))
            + 50_000 * player.YearsPro;
        if (player.YearsPro > 0) return RoundSalary(amount, addVariance);
        amount = Round(salaryAdjustmentByDraftRound[player.RoundDrafted] * amount);
        return Round(RoundSalary(amount, addVariance) * 0.6f);
    }

    public static int GetDesiredCoachSalary(CoachData coach, CoachPositions position, bool addVariance) {
        int amount = SalaryByRating(coach.GetOverall(position), GetMaxSalaryForCoach(position))
            + 20_000 * coach.Experience;
        return RoundSalary(amount, addVariance);
    }

    static int SalaryByRating(int overall, int maximum) {
        int share = salaryDistribution[Math.Clamp(99 - overall, 0, salaryDistribution.Count - 1)];
        return Math.Max(Round(share * 0.01f * maximum), leagueMinimumSalary);
    }

    static int RoundSalary(int amount, bool addVariance) {
        if (addVariance) {
            int spread = Round(amount * 0.1f);
            amount += World.Current.Dice.Int(-spread, spread);
        }
        return Math.Max(Round(amount / 100_000f) * 100_000, leagueMinimumSalary);
    }

    public static int GetDesiredYearsOnContract(int age, bool addVariance) {
        var (years, from, to) = age switch {
            < 25 => (3, 2, 4),
            < 30 => (4, 3, 5),
            < 35 => (5, 4, 6),
            _ => (5, 1, 7),
        };
        return addVariance ? World.Current.Dice.Int(from, to + 1) : years;
    }

    // ---- amounts as text

    /// <summary>A short form of an amount: $1.5M, $500K or -$2.5M.</summary>
    public static string GetCurrencyDisplay_Short(int amount) {
        long dollars = Math.Abs((long)amount);
        string sign = amount < 0 ? "-" : "";
        if (dollars < 1_000_000) {
            int thousands = Round(dollars / 1000f);
            return thousands == 0 ? "$0K" : $"{sign}${thousands}K";
        }
        string millions = (dollars / 1_000_000f).ToString("0.00", CultureInfo.InvariantCulture);
        if (millions.EndsWith(".00", StringComparison.Ordinal)) millions = millions[..^3];
        else if (millions.EndsWith('0')) millions = millions[..^1];
        return $"{sign}${millions}M";
    }

    public static string GetCurrencyDisplay_Long(int amount) =>
        string.Create(CultureInfo.InvariantCulture, $"{(amount < 0 ? "-" : "")}${Math.Abs((long)amount):n0}");
}
