namespace OrvoFootball.Benchmarks;

/// <summary>The most that something may cost, and how to measure it.</summary>
sealed record Budget(string What, double Most, string Unit, Func<double> Measure) {
    internal static IReadOnlyList<Budget> All => [
        .. PlaysBudgets.All,
        .. EngineBudgets.All,
        .. MotionBudgets.All,
        .. FranchiseBudgets.All,
        .. WindowBudgets.All,
    ];

    /// <summary>Prints which of many measured windows or steps took longest, so that it can be made faster.</summary>
    internal static void PrintSlowest(string which) => Console.Error.WriteLine($"    the slowest: {which}");

    /// <summary>The best of several tries, because disturbances only ever add time.</summary>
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
