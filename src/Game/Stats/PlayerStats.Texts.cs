using System.Globalization;
using Orvo;

namespace OrvoFootball;

// How statistics are shown and exported.
public sealed partial class PlayerStats {
    /// <summary>All stats that are shown, by their index: column heading, category and text.</summary>
    static readonly (string Heading, StatCategory? Category, Func<PlayerStats, string> Text)[] ShownStats = [
        ("RAT", StatCategory.Passing, s => $"{s.GetQBRating()}"),
        ("COM", StatCategory.Passing, s => $"{s.QBCompletions}"),
        ("ATT", StatCategory.Passing, s => $"{s.QBAttempts}"),
        ("PER", StatCategory.Passing, s => s.CompletionPercentage()),
        ("YDS", StatCategory.Passing, s => WithCommas(s.QBPassYards)),
        ("TDS", StatCategory.Passing, s => $"{s.QBPassTDs}"),
        ("INT", StatCategory.Passing, s => $"{s.QBInts}"),
        ("AVG", StatCategory.Passing, s => Average(s.QBPassYards, s.QBCompletions)),
        ("LNG", StatCategory.Passing, s => $"{s.QBLongestPass}"),
        ("ATT", StatCategory.Rushing, s => $"{s.RushAttempts}"),
        ("YDS", StatCategory.Rushing, s => WithCommas(s.RushYards)),
        ("TDS", StatCategory.Rushing, s => $"{s.RushTDs}"),
        ("AVG", StatCategory.Rushing, s => Average(s.RushYards, s.RushAttempts)),
        ("LNG", StatCategory.Rushing, s => $"{s.LongestRush}"),
        ("FUM", StatCategory.Rushing, s => $"{s.Fumbles}"),
        ("REC", StatCategory.Receiving, s => $"{s.Receptions}"),
        ("YDS", StatCategory.Receiving, s => WithCommas(s.ReceivingYards)),
        ("TDS", StatCategory.Receiving, s => $"{s.ReceivingTDs}"),
        ("AVG", StatCategory.Receiving, s => Average(s.ReceivingYards, s.Receptions)),
        ("LNG", StatCategory.Receiving, s => $"{s.LongestReception}"),
        ("YAC", StatCategory.Receiving, s => $"{s.YardsAfterCatch}"),
        ("DRP", StatCategory.Receiving, s => $"{s.Drops}"),
        ("TRGT", StatCategory.Receiving, s => $"{s.Targets}"),
        ("TKL", StatCategory.Defense, s => $"{s.Tackles}"),
        ("SAC", StatCategory.Defense, s => $"{s.Sacks}"),
        ("INT", StatCategory.Defense, s => $"{s.Interceptions}"),
        ("TFL", StatCategory.Defense, s => $"{s.TacklesForLoss}"),
        ("TDS", StatCategory.Defense, s => $"{s.DefensiveTDs}"),
        ("DP", StatCategory.Defense, s => $"{s.KnockDowns}"),
        ("FF", StatCategory.Defense, s => $"{s.ForcedFumbles}"),
        ("REC", StatCategory.Defense, s => $"{s.FumbleRecoveries}"),
        ("FGM", StatCategory.Kicking, s => $"{s.FGMade}"),
        ("FGA", StatCategory.Kicking, s => $"{s.FGAttempted}"),
        ("XPM", StatCategory.Kicking, s => $"{s.XPMade}"),
        ("XPA", StatCategory.Kicking, s => $"{s.XPAttempted}"),
        ("PNTS", StatCategory.Kicking, s => $"{s.Punts}"),
        ("P20", StatCategory.Kicking, s => $"{s.PuntsInside20}"),
        ("TBK", StatCategory.Kicking, s => $"{s.PuntTouchbacks}"),
        ("PAVG", StatCategory.Kicking, s => s.Punts == 0 ? "0.0" : Average(s.PuntYards, s.Punts)),
        ("PRET", StatCategory.Returns, s => $"{s.PuntReturns}"),
        ("YDS", StatCategory.Returns, s => $"{s.PuntReturnYards}"),
        ("AVG", StatCategory.Returns, s => Average(s.PuntReturnYards, s.PuntReturns)),
        ("TDS", StatCategory.Returns, s => $"{s.PuntReturnTDs}"),
        ("KRET", StatCategory.Returns, s => $"{s.KickReturns}"),
        ("YDS", StatCategory.Returns, s => $"{s.KickReturnYards}"),
        ("AVG", StatCategory.Returns, s => Average(s.KickReturnYards, s.KickReturns)),
        ("TDS", StatCategory.Returns, s => $"{s.KickReturnTDs}"),
        ("SCKD", null, s => $"{s.QBTimesSacked}"),
    ];

    static string WithCommas(int number) => number.ToString("n0", CultureInfo.InvariantCulture);
    static string Average(int sum, int count) {
        if (count == 0) return "0";
        string average = ((float)sum / count).ToString("0.#", CultureInfo.InvariantCulture);
        // A yard lost in thirty runs rounds to -0.
        return average == "-0" ? "0" : average;
    }
    string CompletionPercentage() =>
        $"{(QBAttempts == 0 ? 0 : (int)MathF.Round((float)QBCompletions / QBAttempts * 100))}%";

    public string GetStatByIndex(int statIndex) => IsShown(statIndex) ? ShownStats[statIndex].Text(this) : "";
    /// <summary>A stat as a number, to sort by.</summary>
    public float GetValueByIndex(int statIndex) =>
        float.Parse(GetStatByIndex(statIndex).TrimEnd('%'), NumberStyles.Number, CultureInfo.InvariantCulture);
    public static string GetStatAbbreviation(int statIndex) => IsShown(statIndex) ? ShownStats[statIndex].Heading : "";

    static bool IsShown(int statIndex) {
        if ((uint)statIndex < (uint)ShownStats.Length) return true;
        World.Current.Log.Warning($"Unknown stat index: {statIndex}");
        return false;
    }

    /// <summary>The indexes of a category's stats, in the order of its columns.</summary>
    public static int[]? GetStatsForCategory(StatCategory category) {
        int[] stats = [.. Enumerable.Range(0, ShownStats.Length).Where(i => ShownStats[i].Category == category)];
        if (stats.Length > 0) return stats;
        World.Current.Log.Warning("Unknown StatCategory specified for PlayerStats.GetStatsForCategory");
        return null;
    }

    public List<CsvCell> GetCsvRow() => [
        Cell(nameof(QBCompletions), QBCompletions),
        Cell(nameof(QBAttempts), QBAttempts),
        Cell(nameof(QBPassYards), QBPassYards),
        Cell(nameof(QBPassTDs), QBPassTDs),
        Cell(nameof(QBInts), QBInts),
        Cell(nameof(QBLongestPass), QBLongestPass),
        Cell(nameof(QBTimesSacked), QBTimesSacked),
        Cell(nameof(RushAttempts), RushAttempts),
        Cell(nameof(RushYards), RushYards),
        Cell(nameof(RushTDs), RushTDs),
        Cell(nameof(LongestRush), LongestRush),
        Cell(nameof(Fumbles), Fumbles),
        Cell(nameof(Receptions), Receptions),
        Cell(nameof(ReceivingYards), ReceivingYards),
        Cell(nameof(ReceivingTDs), ReceivingTDs),
        Cell(nameof(LongestReception), LongestReception),
        Cell(nameof(YardsAfterCatch), YardsAfterCatch),
        Cell(nameof(Drops), Drops),
        Cell(nameof(Targets), Targets),
        Cell(nameof(Tackles), Tackles),
        Cell(nameof(Sacks), Sacks),
        Cell(nameof(Interceptions), Interceptions),
        Cell(nameof(KnockDowns), KnockDowns),
        Cell(nameof(ForcedFumbles), ForcedFumbles),
        Cell(nameof(FumbleRecoveries), FumbleRecoveries),
        Cell(nameof(DefensiveTDs), DefensiveTDs),
        Cell(nameof(TacklesForLoss), TacklesForLoss),
        Cell(nameof(Penalties), Penalties),
        Cell(nameof(PenaltyYards), PenaltyYards),
        Cell(nameof(FGMade), FGMade),
        Cell(nameof(FGAttempted), FGAttempted),
        Cell(nameof(XPMade), XPMade),
        Cell(nameof(XPAttempted), XPAttempted),
        Cell(nameof(Punts), Punts),
        Cell(nameof(PuntsInside20), PuntsInside20),
        Cell(nameof(PuntTouchbacks), PuntTouchbacks),
        Cell(nameof(PuntYards), PuntYards),
        Cell(nameof(PuntReturns), PuntReturns),
        Cell(nameof(PuntReturnYards), PuntReturnYards),
        Cell(nameof(PuntReturnTDs), PuntReturnTDs),
        Cell(nameof(KickReturns), KickReturns),
        Cell(nameof(KickReturnYards), KickReturnYards),
        Cell(nameof(KickReturnTDs), KickReturnTDs),
    ];

    static CsvCell Cell(string name, int value) => new() { Type = CsvCellType.Number, Name = name, Value = value };
}
