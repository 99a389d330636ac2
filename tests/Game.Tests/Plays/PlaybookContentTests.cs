/*
 * Selects playbooks by name and checks which formations and plays each player is then offered.
 * Setting a playbook fills that player's category lists, and the tests read them through Lists,
 * which finds the GetPlayCategory_ methods by reflection. The position of a list in that array
 * carries meaning: the defensive tests derive the coverage and the yards to go from it. Custom
 * playbooks are added to the library first and then chosen by name like the others.
 */
using Orvo;

namespace OrvoFootball.Tests;

public sealed class PlaybookContentTests : IDisposable {
    readonly PlaysLibrary library = new();
    Plays Plays => library.Plays;
    public void Dispose() => library.Dispose();

    [Theory]
    [InlineData("AIR RAID", 24, 583)]
    [InlineData("POWER RUN", 30, 961)]
    [InlineData("WEST COAST", 21, 617)]
    [InlineData("PISTOL", 22, 610)]
    [InlineData("SINGLEBACK", 19, 505)]
    [InlineData("ALL", 49, 1498)]
    public void EachOffensivePlaybookHasTheExpectedNumberOfFormationsAndPlays(string name, int formations, int plays) {
        // A known name must log nothing, since an unknown one is reported only in the log.
        Assert.Empty(library.LogOf(() => Plays.SetOffensivePlaybookP1(name)));
        Assert.Equal((formations, plays), (Plays.offPlaybookP1.Count, Plays.offPlaybookP1.Sum(f => f.plays.Count)));
        // The goal-line formation comes first, and Hail Mary, clock management and special plays
        // come last, whatever the playbook.
        Assert.Same(Plays.goallinePlays_Heavy, Plays.offPlaybookP1[0]);
        Assert.Equal([Plays.hailMaryPlays_Normal, Plays.clockManagementPlays, Plays.specialOffPlays],
            Plays.offPlaybookP1.TakeLast(3));
    }

    /// <summary>
    /// Each group of <c>sizes</c> is one kind of defense. Its digits are the numbers of plays for goal line, close,
    /// short, medium and long. Letters go on after 9, up to G for 16. 0 stands for a single stand-in play.
    /// </summary>
    [Theory]
    [InlineData("FOUR THREE", "21112 40113 30334 43112 11115 87778 A5448")]
    [InlineData("THREE FOUR", "21002 40113 30334 43332 11115 87998 A5118")]
    [InlineData("ALL", "21112 40223 30664 43442 11225 87GG8 A5558")]
    public void DefensivePlaysAreGroupedByCoverageAndYardsToGo(string name, string sizes) {
        Plays.SetDefensivePlaybookP2(name);
        var lists = DefensiveLists(isPlayerOne: false);
        // Seven groups of five digits give 35 sizes. '8' becomes 8, 'A' becomes 10 and 'G' becomes
        // 16.
        int[] expected = [.. sizes.Replace(" ", "").Select(c => c <= '9' ? c - '0' : c - 'A' + 10)];
        Assert.Equal(expected.Select(n => Math.Max(n, 1)), lists.Select(l => l.Count));

        PlayConcept concept = PlayConcept.Man_Coverage;
        // i / 5 is the number of the group, so list 12 must hold plays of the concept two after
        // Man_Coverage. This ties the order of the PlayConcept values to the order of the category
        // methods. Lists with an expected size of 0 are skipped, because their substitute may have
        // another concept.
        for (int i = 0; i < lists.Length; i++)
            if (expected[i] > 0) Assert.All(lists[i], play => Assert.Equal(concept + i / 5, play.playConcept));
        // Only player two has chosen a playbook, so player one's lists must still be empty.
        Assert.All(DefensiveLists(isPlayerOne: true), Assert.Empty);
    }

    [Fact]
    public void ADefensivePlaybookWithNoPlayForACoverageGetsASubstitutePlay() {
        // The book is stored as "NOTHING" and chosen as "nothing", so the names of custom
        // playbooks are matched without regard to case.
        Plays.customDefensivePlaybooks.Add(new CustomPlaybook { Name = "NOTHING", Playbook = [] });
        Plays.SetDefensivePlaybookP1("nothing");
        // Assert.Single checks that a list has exactly one play and also returns it.
        string[] names = [.. DefensiveLists(isPlayerOne: true).Select(l => Assert.Single(l).playName)];
        // A row is one coverage, and its columns run from goal line to long.
        string[] expected = [
            "BASE MAN", "BASE MAN", "BASE MAN", "BASE MAN", "BASE MAN",
            "SHORT COVER 3", "COVER 3 STRONG BLITZ", "BASE COVER 2", "MID COVER", "DOUBLE DEEP",
            "SHORT COVER 3", "AVALANCHE", "BASE COVER 2", "BASE MAN", "BASE COVER 2",
            "SHORT COVER 3", "COVER 3 WEAK BLITZ", "WEAK BLITZ", "BASE COVER 3", "BASE COVER 3",
            "SHORT COVER 4", "FLARE", "WEAK BLITZ", "BASE COVER 4", "COVER 4 MAX",
            "CENTER STUFF", "INSIDE STUFF", "INSIDE QB SPY", "INSIDE BLITZ", "STRONG BLITZ",
            "SLIP SWITCH", "ZONE SPIKE", "BASE COVER 2", "COVER 3 INSIDE STUFF", "FOIL"];
        Assert.Equal(expected, names);
    }

    [Fact]
    public void EveryOffensivePlayExceptKicksSpikesAndKneelDownsBelongsToOneCategory() {
        Plays.SetOffensivePlaybookP1("ALL");
        var lists = OffensiveLists(isPlayerOne: true);
        // Six plays of the full book belong to no category, which leaves 1492. A play listed in
        // two categories would raise the sum.
        Assert.Equal(1498 - 4 - 2, lists.Sum(l => l.Count));
        Assert.Contains(Plays.hailMaryPlays_Normal.plays[0], Plays.GetPlayCategory_DeepPass(true));
        Assert.All(Plays.GetPlayCategory_InsideRun(true), p => Assert.Equal(PlayType.Run, p.playType));
        Assert.All(OffensiveLists(isPlayerOne: false), Assert.Empty);
    }

    /// <summary>
    /// Neither goal-line nor Hail Mary formations have screens, and Hail Mary formations have no runs.
    /// </summary>
    [Fact]
    public void APlaybookWithoutScreenPassesOffersOtherPassesInstead() {
        Plays.customOffensivePlaybooks.Add(new CustomPlaybook {
            Name = "Mine",
            IsOffense = true,
            Playbook = [Plays.goallinePlays_Heavy, Plays.hailMaryPlays_Normal]
        });
        string[] log = library.LogOf(() => Plays.SetOffensivePlaybookP2("MINE"));
        // "Player 1: False" stands for player two, whose playbook is being set.
        Assert.Single(log, l => l.EndsWith("No Screen Pass plays for this playbook. Player 1: False"));
        Assert.All(OffensiveLists(isPlayerOne: false), Assert.NotEmpty);
        Assert.All(Plays.GetPlayCategory_ScreenPass(false), p => Assert.Equal(PlayType.Pass, p.playType));
    }

    [Fact]
    public void APlaybookIsFoundByItsNameAndAnUnknownNameGetsAllPlays() {
        var older = new CustomPlaybook { Name = "TWICE", Playbook = [Plays.hailMaryPlays_Normal] };
        var mine = new CustomPlaybook { Name = "Twice", Playbook = [Plays.goallinePlays_Heavy] };
        // Both names match "twice", and the book added later wins.
        Plays.customOffensivePlaybooks.AddRange([older, mine]);
        Plays.SetOffensivePlaybookP1("twice");
        // The player gets the playbook's own list and not a copy, so a change to one shows in the
        // other.
        Assert.Same(mine.Playbook, Plays.offPlaybookP1);

        // In lower case this built-in name isn't found, unlike the custom name above. The player
        // then gets the book of all plays, and the log says so.
        string[] log = library.LogOf(() => Plays.SetOffensivePlaybookP1("air raid"));
        Assert.Contains(log,
            l => l.EndsWith("No Offensive Playbook Found For Player 1 With Name: air raid. Setting default playbook."));
        Assert.Same(Plays.playbook_AllOffPlays, Plays.offPlaybookP1);

        // The index lookup, in contrast, finds "pistol" in lower case. A name it doesn't know
        // gives 0, the same as the first entry, so only the log tells them apart.
        Assert.Empty(library.LogOf(() => Assert.Equal(3, Plays.GetOffensivePlaybookIndex("pistol"))));
        log = library.LogOf(() => Assert.Equal(0, Plays.GetDefensivePlaybookIndex("ALL")));
        Assert.Contains(log, l => l.EndsWith("Defensive playbook: ALL not found in master list. Returning 0"));
    }

    [Fact]
    public void GamesRunningSideBySideSharePlaysButEachChoosesItsOwnPlaybook() {
        Plays.SetOffensivePlaybookP1("PISTOL");
        var record = Plays.iFormPlays_Normal;
        var book = Plays.offPlaybookP1;
        // The second game lives on a thread of its own. It sees the very same play records but
        // starts without a playbook.
        var other = new Thread(() => {
            using var second = new PlaysLibrary();
            Assert.Same(record, second.Plays.iFormPlays_Normal);
            Assert.Empty(second.Plays.offPlaybookP1);
            second.Plays.SetOffensivePlaybookP1("ALL");
        });
        other.Start();
        // The last check means something only after the other game has chosen its book, so the
        // test waits here.
        other.Join();
        Assert.Same(book, Plays.offPlaybookP1);
    }

    [Fact]
    public void ASecondInstanceOfThePlayLibraryDestroysItself() {
        // The second instance marks itself as destroyed while it is being added, and Plays.self
        // keeps pointing to the first.
        var second = World.Current.Always.Add(new Plays());
        Assert.True(second.IsDestroyed);
        Assert.Same(Plays, Plays.self);
    }

    /// <summary>
    /// The type argument selects the side, because Lists keeps only methods that return a list of
    /// that type. A new category method joins by itself and shifts the positions after it.
    /// </summary>
    IReadOnlyList<PlayDataOff>[] OffensiveLists(bool isPlayerOne) => Lists<PlayDataOff>(isPlayerOne);
    IReadOnlyList<PlayDataDef>[] DefensiveLists(bool isPlayerOne) => Lists<PlayDataDef>(isPlayerOne);

    /// <summary>All lists of one side's plays, in the order in which the class declares them.</summary>
    IReadOnlyList<T>[] Lists<T>(bool isPlayerOne) => [.. typeof(Plays).GetMethods()
        .Where(m => m.Name.StartsWith("GetPlayCategory_") && m.ReturnType == typeof(IReadOnlyList<T>))
        .Select(m => (IReadOnlyList<T>)m.Invoke(Plays, [isPlayerOne])!)];
}
