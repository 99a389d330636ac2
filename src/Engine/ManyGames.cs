namespace OrvoFootball.Engine;

/// <summary>
/// Runs many games side by side, one for each core. Each has its own thread, because a world belongs to one.
/// </summary>
public static class ManyGames {
    public static void Run(IEnumerable<int> seeds, Action<int> game) => Run(seeds, seed => {
        game(seed);
        return true;
    });

    /// <summary>
    /// Plays one game for each seed, and gives the results in that order. A failure names the seeds of its games.
    /// </summary>
    public static T[] Run<T>(IEnumerable<int> seeds, Func<int, T> game) {
        int[] all = [.. seeds];
        var results = new T[all.Length];
        var failures = new Exception?[all.Length];
        int next = -1;
        void Work() {
            for (int i; (i = Interlocked.Increment(ref next)) < all.Length;) {
                try {
                    results[i] = game(all[i]);
                } catch (Exception failure) {
                    string message = $"The game with seed {all[i]} failed: {failure.Message}";
                    failures[i] = new InvalidOperationException(message, failure);
                }
            }
        }

        var threads = new Thread[Math.Min(Environment.ProcessorCount, all.Length)];
        for (int i = 0; i < threads.Length; i++) (threads[i] = new Thread(Work)).Start();
        foreach (var thread in threads) thread.Join();

        if (failures.Any(f => f is not null)) throw new AggregateException(failures.OfType<Exception>());
        return results;
    }
}
