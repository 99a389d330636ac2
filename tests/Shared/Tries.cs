using System.Runtime.CompilerServices;

namespace OrvoFootball;

/// <summary>Loops that end even if the game never gets there. One that hangs would cost all other results.</summary>
public static class Tries {
    /// <summary>Goes on until the goal is reached. Throws an exception that names it if it never is.</summary>
    public static IEnumerable<int> Until(Func<bool> isReached, int most = 100,
        [CallerArgumentExpression(nameof(isReached))] string goal = "") {
        for (int tries = 0; !isReached(); tries++) {
            if (tries == most) throw new InvalidOperationException($"{most} tries do not lead there: {goal}");
            yield return tries;
        }
    }
}
