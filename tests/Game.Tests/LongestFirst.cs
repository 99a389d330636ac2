using OrvoFootball.Tests;
using Xunit.Sdk;
using Xunit.v3;

[assembly: TestCollectionOrderer(typeof(LongestFirst))]

namespace OrvoFootball.Tests;

/// <summary>
/// Test classes run in parallel. The longest ones start first, so that no core waits for a last one at the end.
/// </summary>
public sealed class LongestFirst : ITestCollectionOrderer {
    static readonly string[] longest = [.. new[] {
        typeof(EveryWindowTests),
        typeof(FranchiseRepeatedPressTests),
        typeof(FranchiseRandomPressTests),
        typeof(EveryButtonTests),
        typeof(EveryFranchiseWindowTests),
        typeof(UnusualMatchTests),
        typeof(RandomPressesTests),
        typeof(TwoPlayerMatchTests),
        typeof(TeamEditorSavingTests),
        typeof(SideEffectTests),
        typeof(MirroredPlayTests),
        typeof(RandomInputInMenusTests),
        typeof(RandomPressesInMenusTests),
        typeof(SimulatedFranchiseTests),
        typeof(LongestNamesTests),
        typeof(HubTests),
        typeof(LogoEditorTests),
        typeof(PlayerEditorTests),
        typeof(ScenarioTests),
        typeof(CameraTests),
        typeof(WholeMatchTests),
        typeof(SteeringTests),
    }.Select(type => type.FullName + " ")];

    public IReadOnlyCollection<T> OrderTestCollections<T>(IReadOnlyCollection<T> collections)
        where T : ITestCollection => [.. collections.OrderBy(Place)];

    static int Place<T>(T collection) where T : ITestCollection {
        int place = Array.FindIndex(longest,
            name => $"{collection.TestCollectionDisplayName} ".Contains(name, StringComparison.Ordinal));
        return place < 0 ? longest.Length : place;
    }
}
