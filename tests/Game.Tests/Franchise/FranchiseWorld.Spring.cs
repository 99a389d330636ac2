namespace OrvoFootball.Tests;

// What a user does between two seasons, as simply as can be.
static partial class FranchiseWorld {
    internal static void Draft() { }

    internal static void FinishSpring() => Franchise.StartNextSeason();
}
