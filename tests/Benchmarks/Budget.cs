namespace OrvoFootball.Benchmarks;

/// <summary>What something may cost, and how to measure what it does cost.</summary>
sealed record Budget(string What, double Most, string Unit, Func<double> Measure) {
    internal static IReadOnlyList<Budget> All => [
        .. PlaysBudgets.All,
        .. EngineBudgets.All,
        .. MotionBudgets.All,
        .. FranchiseBudgets.All,
        .. WindowBudgets.All,
    ];

    /// <summary>Which of many it was, for who wants to mend it.</summary>
    internal static void Tell(string which) => Console.Error.WriteLine($"    the slowest: {which}");

    /// <summary>The best of several tries: what disturbs a machine only ever makes it slower.</summary>
    internal static double Milliseconds(Action what, int tries = 15) {
        double best = double.MaxValue;
        for (int i = 0; i < tries; i++) {
            var time = System.Diagnostics.Stopwatch.StartNew();
            what();
            best = Math.Min(best, time.Elapsed.TotalMilliseconds);
        }
        return best;
    }
}
