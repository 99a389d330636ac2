/*
 * Checks every play of type PlayDataOff in playbook_AllOffPlays against fixed rules on which play
 * types, handoffs, routes, concepts and lanes belong together, and logs each mismatch.
 * RunPlayValidation_Off walks the formations and takes message strings from FaultsOf, which
 * chooses the run or pass rules by play type. The rule methods only yield text; the two ShowError
 * methods write it to the log. Routes are compared with the route fields of Plays, so Created must
 * have filled those fields first. One play can break several rules and then gets a line for each.
 */
using static OrvoFootball.HandoffType;

namespace OrvoFootball;

// A developer's check that the offensive plays are consistent. It only writes to the log.
public partial class Plays {
    public void RunPlayValidation_Off() {
        World.Current.Log.Info("Running Offensive Play Vadiation---------------------------------");
        foreach (var formation in playbook_AllOffPlays) {
            foreach (var play in formation.plays.OfType<PlayDataOff>())
                foreach (string fault in FaultsOf(play, formation.GetName())) ShowErrorWithPlay(formation, play, fault);
            // Names are compared within one formation only, so the same name in two formations is
            // not reported.
            ReportDuplicateNames(formation);
        }
        World.Current.Log.Info("Finished Running Offensive Play Vadiation---------------------------------");
    }

    public void ShowErrorWithPlay(FormationData formation, PlayData play, string message) =>
        World.Current.Log.Error($"There is an error with: {formation.GetName()}   {formation.GetSubFormationName()}"
            + $"  -  {play.playName}\n     {message}");

    public void ShowErrorWithFormation(FormationData formation, string message) =>
        World.Current.Log.Error($"There is an error with: {formation.GetName()}   {formation.GetSubFormationName()}"
            + $"\n     {message}");

    /// <summary>Logs a line for each pair of plays that share a name, so three lines for three plays.</summary>
    void ReportDuplicateNames(FormationData formation) {
        string[] names = formation.GetPlayNames();
        // k starts after i, so a name is not compared with itself and a pair is met once. The
        // comparison is exact: names that differ only in case count as different.
        for (int i = 0; i < names.Length; i++)
            for (int k = i + 1; k < names.Length; k++)
                if (names[i] == names[k]) ShowErrorWithFormation(formation, "DUPLICATE PLAY NAME: " + names[i]);
    }

    /// <summary>
    /// Run faults come from three sets of rules, joined in the order type, handoff, runner. A play
    /// type other than Run or Pass gets an empty list, so a new type goes unchecked until it has a
    /// case here.
    /// </summary>
    IEnumerable<string> FaultsOf(PlayDataOff play, string formation) => play.playType switch {
        PlayType.Run => [.. FaultsOfRun(play), .. FaultsOfHandoff(play, formation), .. FaultsOfRunner(play)],
        PlayType.Pass => FaultsOfPass(play),
        _ => [],
    };

    static IEnumerable<string> FaultsOfRun(PlayDataOff play) {
        if (play.playTypeSpecific is PlayTypeSpecific.PlayAction or PlayTypeSpecific.NormalPass)
            yield return "PLAY TYPE / PLAY TYPE SPECIFIC MISMATCH";
        if (play.dropbackType != DropbackType.None) yield return "RUN PLAYS SHOULD HAVE DROPBACKTYPE.NONE";
        // The bare None is HandoffType.None, through the static using. The handoff rules still run
        // for such a play: with rbDiveIn outside SHOTGUN and PISTOL it gets this message and also
        // the one for the left hand.
        if (play.handoffType == None) yield return "NO HANDOFF TYPE SET FOR THIS RUN PLAY";
    }

    IEnumerable<string> FaultsOfHandoff(PlayDataOff play, string formation) {
        var handoff = play.handoffType;
        var runner = play.GetRouteData(play.GetHandoffTarget());
        var quarterback = play.GetRouteData(Slots.Passer);
        bool isShotgun = formation == "SHOTGUN";

        // Tosses have rules of their own and leave at the yield break, so the handoff rules
        // further down see only the other types. Example: rbTossIn with UnderCenterTossLeft,
        // qbToss and a formation that is not SHOTGUN gives one fault, TOSS RIGHT. In SHOTGUN the
        // same play also gets the fault that asks for rbGunToss.
        if (handoff is UnderCenterTossLeft or UnderCenterTossRight or GunTossRight or GunTossLeft) {
            if (runner == rbTossIn && handoff != UnderCenterTossRight) yield return "HANDOFF TYPE SHOULD BE TOSS RIGHT";
            if (runner == rbTossOut && handoff != UnderCenterTossLeft) yield return "HANDOFF TYPE SHOULD BE TOSS LEFT";
            if (runner == rbGunToss && handoff != GunTossRight) yield return "HANDOFF TYPE SHOULD BE GunTossRight";
            if (quarterback != qbToss) yield return "QB ROUTEDATA SHOULD BE qbToss";
            if (isShotgun && runner != rbGunToss) yield return "RUNNER ROUTEDATA SHOULD BE rbGunToss";
            if (!isShotgun && runner != rbTossIn && runner != rbTossOut)
                yield return "RUNNER ROUTEDATA SHOULD BE rbTossIn OR rbTossOut";
            yield break;
        }

        if (isShotgun && handoff != FullHandoffLeft) yield return "PLAY SHOULD BE FULL HANDOFF LEFT";
        // PISTOL is exempt from both the shotgun rule and these one-handed rules, but the fullback
        // and quarterback rules after them still apply to it. The "In" routes go with the left
        // hand, the "Out" routes with the right.
        if (!isShotgun && formation != "PISTOL") {
            if (IsOneOf(runner, rbCounterIn, rbIsoIn, rbOffTackleIn, rbDiveIn) && handoff != OneHandedLeftHand)
                yield return "PLAY SHOULD BE ONE HANDED LEFT HAND HANDOFF";
            if (IsOneOf(runner, rbCounterOut, rbIsoOut, rbOffTackleOut, rbDiveOut) && handoff != OneHandedRightHand)
                yield return "PLAY SHOULD BE ONE HANDED RIGHT HAND HANDOFF";
        }
        if (IsOneOf(runner, fbDiveIn, fbDive_OffsetRight) && handoff != FullHandoffLeft)
            yield return "PLAY SHOULD BE FULL HANDOFF LEFT";
        if (IsOneOf(runner, fbDiveOut, fbDive_OffsetLeft) && handoff != FullHandoffRight)
            yield return "PLAY SHOULD BE FULL HANDOFF RIGHT";
        // An empty array from RunnersWith means no restriction, hence the test of the length
        // before the search. Example: qbRBDiveIn allows only rbDiveIn, so with rbDiveOut it is a
        // mismatch.
        if (RunnersWith(quarterback) is { Length: > 0 } runners && !runners.Contains(runner))
            yield return "QB / RUNNER ROUTEDATA MISMATCH";
    }

    /// <summary>
    /// The routes of the runners to whom a quarterback with this route can hand the ball; empty if any will do.
    /// </summary>
    RouteData[] RunnersWith(RouteData quarterback) {
        // Both offset dives belong to qbFBDiveIn, even fbDive_OffsetLeft, which shares its handoff
        // rule with fbDiveOut. A new quarterback route is accepted with any runner until it is
        // listed here.
        if (quarterback == qbFBDiveIn) return [fbDiveIn, fbDive_OffsetRight, fbDive_OffsetLeft];
        if (quarterback == qbFBDiveOut) return [fbDiveOut];
        if (quarterback == qbRBDiveIn) return [rbDiveIn];
        if (quarterback == qbRBDiveOut) return [rbDiveOut];
        if (quarterback == qbIsoIn) return [rbIsoIn];
        if (quarterback == qbIsoOut) return [rbIsoOut];
        if (quarterback == qbOffTackleIn) return [rbOffTackleIn];
        if (quarterback == qbOffTackleOut) return [rbOffTackleOut];
        return [];
    }

    /// <summary>
    /// Sorts the runner's route into groups, then checks the play's concept and its lane
    /// separately. No route is listed in two concept groups or two lane rules, so a play gets at
    /// most one fault of each kind. A route in no group passes unchecked; rbGunToss and
    /// rbGunHOAcross have a rule for the concept but none for the lane.
    /// </summary>
    IEnumerable<string> FaultsOfRunner(PlayDataOff play) {
        var concept = play.playConcept;
        int hole = play.runnerHoleOffset;
        var runner = play.GetRouteData(play.GetHandoffTarget());
        bool isInside = IsOneOf(runner, rbDiveIn, rbDiveOut, fbDiveIn, fbDiveOut, fbDive_OffsetLeft, fbDive_OffsetRight,
            rbIsoIn, rbIsoOut);
        bool isReverse = IsOneOf(runner, slotAround, teAround, teAroundGun);

        if (isInside && concept != PlayConcept.Inside_Run) yield return "INVALID PLAY CONCEPT - SHOULD BE INSIDE RUN";
        bool isOutside = IsOneOf(runner, rbOffTackleIn, rbOffTackleOut, rbTossIn, rbTossOut, rbGunToss, rbGunHOAcross);
        if (isOutside && concept != PlayConcept.Outside_Run)
            yield return "INVALID PLAY CONCEPT - SHOULD BE OUTSIDE RUN";
        if (IsOneOf(runner, rbCounterIn, rbCounterOut) && concept != PlayConcept.Misdirection)
            yield return "INVALID PLAY CONCEPT - SHOULD BE MISDIRECTION";
        if (isReverse && concept != PlayConcept.Reverse) yield return "INVALID PLAY CONCEPT - SHOULD BE REVERSE";

        const string invalidRunPosition = "INVALID RUN POSITION - SHOULD BE ";
        if (isInside && hole != runPos_actualPosition) yield return invalidRunPosition + nameof(runPos_actualPosition);
        // Counters are held to the off-tackle lanes, not to runPos_counterLeft or
        // runPos_counterRight. "Out" routes go left and "In" routes right, as with the tosses
        // below.
        if (IsOneOf(runner, rbCounterOut, rbOffTackleOut) && hole != runPos_offTackleLeft)
            yield return invalidRunPosition + nameof(runPos_offTackleLeft);
        if (IsOneOf(runner, rbCounterIn, rbOffTackleIn) && hole != runPos_offTackleRight)
            yield return invalidRunPosition + nameof(runPos_offTackleRight);
        if (runner == rbTossOut && hole != runPos_sweepLeft) yield return invalidRunPosition + nameof(runPos_sweepLeft);
        if (runner == rbTossIn && hole != runPos_sweepRight)
            yield return invalidRunPosition + nameof(runPos_sweepRight);
        // A reverse may go either way, so it is a fault only if the hole matches neither lane.
        if (isReverse && hole != runPos_reverseToLeft && hole != runPos_reverseToRight)
            yield return invalidRunPosition + "runPos_reverseLeft/Right";
    }

    /// <summary>
    /// Play action and other passes have opposite dropback rules: None for the first, a real drop
    /// for the rest. The lane rule at the end applies to both.
    /// </summary>
    IEnumerable<string> FaultsOfPass(PlayDataOff play) {
        var concept = play.playConcept;
        var drop = play.dropbackType;
        var target = play.GetRouteData(play.targetPlayerIndex);
        bool isScreen = IsOneOf(target, teScreenRoute, wrFlankerScreen, rbScreenIn, rbScreenOut);
        if (play.playTypeSpecific == PlayTypeSpecific.PlayAction) {
            if (drop != DropbackType.None) yield return "PLAY ACTION PLAYS SHOULD HAVE DROPBACKTYPE.NONE";
            if (concept != PlayConcept.Play_Action) yield return "INVALID PLAY CONCEPT - SHOULD BE PLAY ACTION";
        } else {
            if (play.playTypeSpecific == PlayTypeSpecific.NormalRun)
                yield return "PLAY TYPE / PLAY TYPE SPECIFIC MISMATCH";
            if (drop is not (DropbackType.ThreeStep or DropbackType.FiveStep or DropbackType.Shotgun))
                yield return "PASS PLAY DOES NOT HAVE A VALID DROPBACK TYPE";
            bool isPassConcept = concept is PlayConcept.Short_Pass or PlayConcept.Mid_Pass or PlayConcept.Deep_Pass
                or PlayConcept.Screen_Pass;
            // The else keeps a screen with a wrong concept to one message. The rule works in one
            // direction only: a target outside the screen routes may still have the concept
            // Screen_Pass.
            if (isScreen && concept != PlayConcept.Screen_Pass)
                yield return "INVALID PLAY CONCEPT - SHOULD BE SCREEN PASS";
            else if (!isPassConcept) yield return "INVALID PLAY CONCEPT";
        }
        bool hasScreenHole = play.runnerHoleOffset == runPos_screenLeft || play.runnerHoleOffset == runPos_screenRight;
        // underIn needs a screen lane as well, though it is not counted as a screen for the
        // concept.
        if ((isScreen || target == underIn) && !hasScreenHole)
            yield return "INVALID RUN POSITION - SHOULD BE runPos_screenLeft/Right";
    }

    /// <summary>
    /// RouteData defines no equality of its own, so this compares references: a copy of a route
    /// with the same points does not match.
    /// </summary>
    static bool IsOneOf(RouteData route, params ReadOnlySpan<RouteData> routes) => routes.Contains(route);
}
