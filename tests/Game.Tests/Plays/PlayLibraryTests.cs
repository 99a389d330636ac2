using System.Security.Cryptography;
using System.Text;

namespace OrvoFootball.Tests;

/// <summary>The tables must hold the whole library of plays.</summary>
public sealed class PlayLibraryTests : IDisposable {
    readonly PlaysLibrary library = new();
    public void Dispose() => library.Dispose();

    [Fact]
    public void PlayDiagramsAssignmentsAndFormationsAreEachLoadedOnce() {
        Assert.Equal(226, Distinct<RouteGraphicData>());
        Assert.Equal(303, Distinct<RouteData>());
        Assert.Equal(52, Distinct<FormationPositions>());
        Assert.Equal(11, Distinct<FormationPositionsDef>());
        Assert.Equal(48 + 7 + 5, Distinct<FormationData>());
        Assert.Equal(10, Distinct<PlayDataOff>());
        Assert.Equal(9, Distinct<PlayDataDef>());

        int Distinct<T>() where T : class {
            var all = library.All<T>().ToList();
            Assert.DoesNotContain(all, r => r.Record is null);
            Assert.Equal(all.Count, all.Select(r => r.Record).Distinct(ReferenceEqualityComparer.Instance).Count());
            return all.Count;
        }
    }

    /// <summary>No offensive formation has two plays with the same name.</summary>
    [Fact]
    public void EveryFormationHasTheExpectedNumberOfPlays() {
        int[] lengths = [
            37, 53, 39, 15, 22, 27, 13, 45, 46, 45, 45, 45, 45, 44, 44, 44, 44, 44, 15,
            36, 24, 26, 28, 27, 27, 28, 28, 13, 13, 35, 35, 37, 35, 35, 35, 35, 33, 32, 25, 30, 32, 32, 32, 31, 12,
            13, 25, 1];
        Assert.Equal(lengths, library.OffensiveLists.Select(l => l.List.plays.Count));
        Assert.Equal(1507, lengths.Sum());
        foreach (var (name, list) in library.OffensiveLists) {
            var spots = library.Named<FormationPositions>(name.Replace("Plays_", "_"));
            Assert.All(list.plays, play => Assert.Same(spots, play.formation));
            Assert.Equal(list.plays.Count, list.GetPlayNames().Distinct().Count());
        }

        var plays = library.Plays;
        FormationData[] fronts = [
            plays.sixTwoPlays, plays.fiveThreePlays, plays.fourFourPlays, plays.fourThreePlays, plays.threeFourPlays,
            plays.nickelPlays, plays.dimePlays,
        ];
        Assert.Equal([16, 16, 17, 18, 18, 17, 15], fronts.Select(f => f.plays.Count));
        Assert.Equal(["6-2", "5-3", "4-4", "4-3", "3-4", "NICKEL", "DIME"], fronts.Select(f => f.GetName()));

        Assert.Equal([plays.spc_fieldGoal, plays.spc_puntProtect, plays.spc_puntRight, plays.spc_puntLeft],
            plays.specialOffPlays.plays);
        Assert.Equal([plays.spc_kickoffMid, plays.spc_kickoffRight, plays.spc_kickoffLeft, plays.spc_onsideKick],
            plays.kickoffPlays.plays);
        Assert.Equal([plays.spc_qbKneel, plays.spc_qbSpike], plays.clockManagementPlays.plays);
        Assert.Equal([plays.dspc_fgBlock, plays.dspc_puntBlock, plays.dspc_puntReturnLeft, plays.dspc_puntReturnRight],
            plays.specialDefPlays.plays);
        PlayDataDef[] kickReturns = [
            plays.dspc_kickRetLeft, plays.dspc_kickRetMid, plays.dspc_kickRetRight, plays.dspc_kickRetPinch,
            plays.dspc_kickRetOnside,
        ];
        Assert.Equal(kickReturns, plays.kickReturnPlays.plays);
    }

    [Fact]
    public void GoalLineSplitBackAndIFormationsHaveTheExpectedNumberOfRunsAndPasses() {
        var plays = Family(goalLineToSplitBack: true).SelectMany(f => f.List.plays).Cast<PlayDataOff>().ToList();
        Assert.Equal(713, plays.Count);
        Assert.Equal(112, plays.SelectMany(p => p.routes).Distinct().Count());
        Assert.Equal(215, plays.Count(p => p.playType == PlayType.Run));
        Assert.Equal(307, plays.Count(p => p.playTypeSpecific == PlayTypeSpecific.NormalPass));
        Assert.Equal(191, plays.Count(p => p.playTypeSpecific == PlayTypeSpecific.PlayAction));
    }

    [Fact]
    public void SpreadFormationsHaveTheExpectedNumberOfRunsAndPasses() {
        var lists = Family(goalLineToSplitBack: false).ToList();
        Assert.Equal(224, CountOfFamily("singleBack"));
        Assert.Equal(26, CountOfFamily("empty"));
        Assert.Equal(247, CountOfFamily("pistol"));
        Assert.Equal(297, CountOfFamily("shotgun"));
        var plays = lists.SelectMany(f => f.List.plays).Cast<PlayDataOff>().ToList();
        Assert.Equal(122, plays.Select(p => p.playName).Distinct().Count());
        Assert.Equal(101, plays.SelectMany(p => p.routes).Distinct().Count());
        Assert.Equal(515, plays.Count(p => p.playTypeSpecific == PlayTypeSpecific.NormalPass));
        Assert.Equal(140, plays.Count(p => p.playTypeSpecific == PlayTypeSpecific.PlayAction));
        Assert.Equal(135, plays.Count(p => p.playTypeSpecific == PlayTypeSpecific.NormalRun));
        Assert.Equal(4, plays.Count(p => p.playTypeSpecific == PlayTypeSpecific.QB_Run));
        Assert.Equal(1201, plays.Sum(p => p.runnerHoleOffset));
        Assert.Equal(858, plays.Sum(p => p.playActionTargetIndex));

        int CountOfFamily(string family) =>
            lists.Where(l => l.Name.StartsWith(family)).Sum(l => l.List.plays.Count);
    }

    /// <summary>
    /// One checksum over all plays from spread formations, so that none changes by accident. Four of them once had no
    /// target, and count without it.
    /// </summary>
    [Fact]
    public void TheSpreadFormationPlaysMatchTheirRecordedChecksum() {
        string[] withoutTarget = ["PA FB HOOK", "PA WEAK FLOOD", "SLOT FLOOD", "X/Z FLY"];
        int[] theirTargets = [10, 8, 10, 8];
        var names = library.All<RouteData>().ToDictionary(r => r.Record, r => r.Name);
        var text = new StringBuilder();
        foreach (var (name, list) in Family(goalLineToSplitBack: false).OrderBy(l => l.Name, StringComparer.Ordinal)) {
            bool hasTwoBacks = name is "shotgunPlays_SlotOffset" or "shotgunPlays_SplitOffset";
            int number = 0;
            foreach (var play in list.plays.Cast<PlayDataOff>()) {
                int open = hasTwoBacks ? Array.IndexOf(withoutTarget, play.playName) : -1;
                if (open >= 0) Assert.Equal(theirTargets[open], play.targetPlayerIndex);
                string target = open >= 0 ? "-" : play.targetPlayerIndex.ToString();
                text.Append($"{name}|{++number}|{play.playName}|{play.playType}/{play.playTypeSpecific}|");
                text.Append($"{play.dropbackType}|{play.handoffType}|{target}|");
                text.Append($"{play.playConcept}|{play.runnerHoleOffset}|{play.playActionTargetIndex}|");
                text.AppendJoin('|', play.routes.Select(r => names[r])).Append('\n');
            }
        }
        Assert.Equal("fba8bcf8547c6b66d411841dc689de18838e7be88da2364008b4b432b9b0821a",
            Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text.ToString()))));
    }

    /// <summary>
    /// Nobody stands closer to another man than the quarterback to his center, in either direction, and in mirrored
    /// plays, too.
    /// </summary>
    [Fact]
    public void InNoFormationDoTwoMenStandOnTheSameSpot() {
        const float yard = 0.48f;
        const float midfield = 24;
        const float sideline = 12.75f;
        const float endLine = 29;
        const float leastDistance = 0.75f * yard - 1e-4f;
        var formations = library.All<FormationData>()
            .SelectMany(l => l.Record.plays)
            .Select(p => p.formation)
            .ToHashSet();
        Assert.Equal(63, formations.Count);
        foreach (var formation in formations) {
            foreach (var (direction, flip) in Cases.Of<(int, int)>([(1, 1), (1, -1), (-1, 1), (-1, -1)])) {
                var spots = Enumerable.Range(0, 11).Select(i => new Vector2(
                    formation.GetXLocation(i) * yard * direction * flip,
                    midfield + formation.GetZLocation(i) * yard * direction)).ToList();
                Assert.All(spots, p => Assert.True(Math.Abs(p.X) < sideline && Math.Abs(p.Y - midfield) < endLine));
                for (int a = 0; a < 11; a++)
                    for (int b = 0; b < a; b++)
                        Assert.True(Vector2.Distance(spots[a], spots[b]) >= leastDistance,
                            $"{formation}: slots {b} and {a} stand on each other");
            }
        }
    }

    /// <summary>The library has two halves: the I, goal-line and split-back formations, and the spread ones.</summary>
    IEnumerable<(string Name, FormationData List)> Family(bool goalLineToSplitBack) {
        string[] spread = ["singleBack", "empty", "pistol", "shotgun"];
        return library.OffensiveLists.Where(l => spread.Any(l.Name.StartsWith) != goalLineToSplitBack);
    }
}
