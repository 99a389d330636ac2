/*
 * Checks single play, route, zone and formation records of the loaded play library against known
 * values. A test reads its records through the Plays shortcut and compares fields and getters,
 * often as one tuple so that a failure shows all of its values together. Where the game answers a
 * question by writing to its log, the test wraps the call in LogOf, which returns only the lines
 * added during that call. The tests change no record, and they depend on the numbers in the play
 * tables, so an edit to a table can require new expected values here.
 */
namespace OrvoFootball.Tests;

public sealed class PlayRecordTests : IDisposable {
    /// <summary>
    /// xUnit builds a new instance of this class for each test, so each test starts its own
    /// headless game and Dispose ends it. The game must be running before Plays is read, because
    /// the library takes its plays from the static Plays.self.
    /// </summary>
    readonly PlaysLibrary library = new();
    Plays Plays => library.Plays;
    public void Dispose() => library.Dispose();

    /// <summary>
    /// The game's own check of its plays doesn't know runs with a pulling lineman, and reports them as mistakes. Most
    /// of the reports expected here are such false alarms.
    /// </summary>
    [Fact]
    public void TheGamesCheckForMistakesInOffensivePlaysReportsOnlyTheKnownOnes() {
        // The check returns nothing. Its results exist only as log lines, framed by a start line
        // and an end line.
        string[] log = library.LogOf(Plays.RunPlayValidation_Off);
        Assert.Contains("Running Offensive Play", log[0]);
        Assert.Contains("Finished Running Offensive Play", log[^1]);
        // Without the two framing lines, each entry is a play and a reason, separated by a line
        // break and five spaces. The reason becomes the key, and the text after the last ": "
        // becomes the value. An entry ending in ": HAIL MARY   NORMAL  -  HAIL MARY" before the
        // break is therefore filed under the reason that follows it. An entry without that break
        // would make l[1] throw.
        var findings = log[1..^1].Select(l => l.Split("\n     ")).ToLookup(l => l[1], l => l[0].Split(": ")[^1]);
        var counts = new Dictionary<string, int> {
            ["INVALID PLAY CONCEPT - SHOULD BE OUTSIDE RUN"] = 79,
            ["INVALID RUN POSITION - SHOULD BE runPos_offTackleRight"] = 44,
            ["INVALID PLAY CONCEPT - SHOULD BE MISDIRECTION"] = 40,
            ["INVALID PLAY CONCEPT - SHOULD BE INSIDE RUN"] = 17,
            ["INVALID RUN POSITION - SHOULD BE runPos_offTackleLeft"] = 12,
            ["NO HANDOFF TYPE SET FOR THIS RUN PLAY"] = 5,
            ["PLAY SHOULD BE FULL HANDOFF LEFT"] = 3,
            ["INVALID PLAY CONCEPT"] = 2,
            ["HANDOFF TYPE SHOULD BE GunTossRight"] = 1,
            ["PASS PLAY DOES NOT HAVE A VALID DROPBACK TYPE"] = 1,
            ["RUN PLAYS SHOULD HAVE DROPBACKTYPE.NONE"] = 1,
        };
        // Dictionaries are compared by content, not by order. A new reason, a vanished one or a
        // changed count fails the test; the counts add up to 205 findings.
        Assert.Equal(counts, findings.ToDictionary(f => f.Key, f => f.Count()));
        // A lookup keeps its values in the order they were added, so the order in which the game
        // logs these two plays matters too.
        Assert.Equal(["HAIL MARY   NORMAL  -  HAIL MARY", "CLOCK CONTROL   BIG  -  QB SPIKE"],
            findings["INVALID PLAY CONCEPT"]);
    }

    /// <summary>A play-action pass names the man who fakes the run.</summary>
    [Fact]
    public void EachRunPlaySpecifiesTheGapThatTheRunnerHeadsFor() {
        var run = (PlayDataOff)Plays.goallinePlays_Heavy.GetPlay(0)!;
        // In a run the handoff target, 6, is found although playActionTargetIndex is 0, so that
        // field alone doesn't tell who gets the ball.
        Assert.Equal((-15, 0, 6), (run.runnerHoleOffset, run.playActionTargetIndex, run.GetHandoffTarget()));
        var fake = (PlayDataOff)Plays.goallinePlays_Heavy.GetPlay(22)!;
        Assert.Equal("PA FB SLIDE", fake.playName);
        // In the fake, the handoff target equals playActionTargetIndex, 10, while the play's real
        // target is another player, 7.
        Assert.Equal((0, 10, 10, 7),
            (fake.runnerHoleOffset, fake.playActionTargetIndex, fake.GetHandoffTarget(), fake.GetPlayTarget()));
    }

    [Fact]
    public void RoutesZonesAndBlitzesAreLoadedWithTheirFieldPositionsAndAssignments() {
        Assert.Equal([new RoutePoint(-1, -3, 3), new RoutePoint(-6, -2, 1)], Plays.pullBlockOut.Points.ToArray());
        // GetRoutePoints flattens a zone into one array: a leading number, then five pairs of x
        // and z. Here the pairs are the corners (-27, 99), (0, 99), (-27, 14) and (0, 14), and a
        // point (-12, 22) between them.
        Assert.Equal([2, -27, 99, 0, 99, -27, 14, 0, 14, -12, 22], Plays.deepZone1of2.GetRoutePoints());
        Assert.Equal((ZoneCoveragePrecedence.Low, ZoneCoveragePrecedence.Closest),
            (Plays.flatZoneLeft.primaryZoneCoveragePrecedence, Plays.flatZoneLeft.secondaryZoneCoveragePrecedence));
        Assert.Equal((int)DefensiveAssignment.Blitz, Plays.stuntLeftOut.GetAssignmentType());
        Assert.Equal((-16, 4), (Plays.flatZoneLeft.GetHomePosition_X(), Plays.flatZoneLeft.GetHomePosition_Z()));
        // Asking a route that is no zone for its home position doesn't throw. It returns 0 and
        // logs the mistake, so both are checked in one call.
        string[] log = library.LogOf(() => Assert.Equal(0, Plays.spyQB.GetHomePosition_X()));
        Assert.Single(log, l => l.EndsWith("Attempting to get home zone position of a non-zone route data object"));

        var stunt = Plays.rgd_stuntIn;
        Assert.Equal((15, -45, 5, -45, 0),
            (stunt.lineLength_1, stunt.lineAngle_1, stunt.lineLength_2, stunt.lineAngle_2, stunt.lineLength_3));
        Assert.Equal((LineEndType.Arrow, ZoneType.None, BlitzType.Lineman),
            (stunt.lineEndType, stunt.zoneType, stunt.blitzType));
        Assert.Equal((ZoneType.Deep2of3, BlitzType.None), (Plays.rgd_deep1of1.zoneType, Plays.rgd_deep1of1.blitzType));
        Assert.Equal((ZoneType.None, BlitzType.Hole9), (Plays.rgd_blitz9.zoneType, Plays.rgd_blitz9.blitzType));
    }

    [Fact]
    public void EachFormationHasANameAndListsItsPlayersByPosition() {
        Assert.Equal("I FORM - SLOT FLEX", Plays.iForm_SlotFlex.ToString());
        Assert.Equal("SIX TWO", Plays.sixTwoForm.ToString());
        Assert.Equal(("SINGLE BACK", "BIG"),
            (Plays.singleBackPlays_Big.GetName(), Plays.singleBackPlays_Big.GetSubFormationName()));
        Assert.Equal("2 WR | 1 RB | 2 TE", Plays.singleBack_Big.personnel);
        Assert.Equal("INSIDE RUN WITH PULLING OL", Plays.iFormPlays_Normal.GetPlay(9)!.GetPlayConceptString());

        var spread = Plays.singleBack_Spread;
        var big = Plays.singleBack_Big;
        var nickel = Plays.nickleForm;
        // Receivers, tight ends and backs add up to 5 here, and the three defensive groups below
        // to 11.
        Assert.Equal((4, 0, 1),
            (spread.GetReceiversInFormation(), spread.GetTEsInFormation(), spread.GetBacksInFormation()));
        Assert.Equal((4, 2, 5),
            (nickel.GetDefensiveLinemenInFormation(), nickel.GetLinebackersInFormation(),
                nickel.GetDefensiveBacksInFormation()));
        // Split backs are two halfbacks side by side, without a fullback.
        Assert.Equal((Position.RB, Position.RB),
            (Plays.splitBack_Normal.GetPositionInFormation(Slots.Back),
                Plays.splitBack_Normal.GetPositionInFormation(Slots.LastReceiver)));
        Assert.True(big.IsTELeft() && big.IsTERight() && !Plays.iForm_Normal.IsTELeft());
        Assert.Equal([true, false, false],
            new[] { big, Plays.pistol_Ace, Plays.shotgun_Normal }.Select(f => f.IsQBUnderCenter()));
        // An index without a play gives null instead of an exception, so callers must check the
        // result.
        Assert.Null(Plays.iFormPlays_Normal.GetPlay(53));
        Assert.Same(nickel, Plays.nickelPlays.GetFormationPositionsDef());
        // An offensive list has no defensive formation: the getter returns null and logs one line.
        Assert.Single(library.LogOf(() => Assert.Null(Plays.iFormPlays_Normal.GetFormationPositionsDef())));
    }

    /// <summary>
    /// The zones on the right must mirror those on the left. Otherwise some yards would belong to nobody, and a
    /// receiver there would be open.
    /// </summary>
    [Fact]
    public void DefensiveZonesOnTheRightMirrorThoseOnTheLeft() {
        foreach (var (left, right) in new[] {
            (Plays.flatZoneLeft, Plays.flatZoneRight),
            (Plays.deepZone1of4, Plays.deepZone4of4),
            (Plays.deepZone2of4, Plays.deepZone3of4),
            (Plays.deepZone1of3, Plays.deepZone3of3),
            (Plays.deepZone1of2, Plays.deepZone2of2),
            (Plays.midZone1of4, Plays.midZone4of4),
            (Plays.midZone2of4, Plays.midZone3of4),
            (Plays.midZone1of3, Plays.midZone3of3),
            (Plays.midZone1of2, Plays.midZone2of2),
        }) {
            var z = left.GetRoutePoints();
            // Mirroring negates x and also swaps the left corner of each pair with the right one,
            // so pairs 1 and 2 trade places, as do 3 and 4. The leading number stays, and the
            // fifth pair only changes its sign. For deepZone1of2 this expects 2, then (0, 99),
            // (27, 99), (0, 14), (27, 14) and (12, 22).
            Assert.Equal([z[0], -z[3], z[4], -z[1], z[2], -z[7], z[8], -z[5], z[6], -z[9], z[10]],
                right.GetRoutePoints());
        }
    }
}
