namespace OrvoFootball;

// The assignments, one field for each row of the tables with the same name.
public partial class Plays {
    // Blocks
    public readonly RouteData
        runBlockT, runBlockG, runBlockC, runBlockTE, runBlockWR, genericBlock, passBlockT, passBlockG, passBlockC,
        passBlockTE, passBlockRB, pullBlockOut, pullBlockIn, isoBlockIn, isoBlockOut, diveBlockIn, diveBlockOut,
        rbSweepBlockOut, rbSweepBlockIn, rbGunPABlock, screenBlockOLOut, screenBlockOLIn, screenBlockRBIn,
        screenBlockRBOut;

    // Quarterback
    public readonly RouteData
        qbPassPlay, qbKneel, qbToss, qbRBDiveOut, qbRBDiveIn, qbIsoOut, qbIsoIn, qbOffTackleIn, qbOffTackleOut,
        qbFBDiveOut, qbFBDiveIn, qbCounterOut, qbCounterIn, qbEndAroundToLeft, qbEndAroundToRight,
        qbSlotAroundToLeft_GL, qbSlotAroundToRight_GL, qbSlotAroundToLeft_SB, qbSlotAroundToRight_SB, qbGunHOAcross,
        qbGunSlotHOIn, qbGunSlotHOOut, qbLHBAcrossIso, qbRHBAcrossIso, qbGunEndAround, qbPistolOffTackleOut,
        qbPistolOffTackleIn, qbPistolPAIn, qbPistolPAOut, qbRHBDive, qbLHBDive, qbSplitDiveOut;

    // Ball carriers and other runners
    public readonly RouteData
        rbDiveOut, rbDiveIn, rbIsoOut, rbIsoIn, rbOffTackleIn, rbOffTackleOut, rbCounterOut, rbCounterIn,
        rbTossOut, rbTossIn, rbGunHOAcross, rbGunToss, rbSplitDive, rhbSplitAcrossIso, lhbSplitAcrossIso, fbDiveIn,
        fbDiveOut, fbDive_OffsetRight, fbDive_OffsetLeft, teAround, teAroundGun, slotAround, wrZInsideRun;

    // Kicking team
    public readonly RouteData kickoffMid, kickoffLeft, kickoffIn, kickoffKicker, puntGunner;

    // Outs, ins and crooked routes
    public readonly RouteData out5, out10, out15, in5, in10, in15, crookedOut10, crookedOut15, crookedIn10, crookedIn15,
        inPost8, inPost15;

    // Slants
    public readonly RouteData
        slant, quickSlant, quickSlantHitch, quickSlantFly, quickSlantUpHitchOut, quickSlantUpCorner, quickSlantUpPost,
        quickSlantLowPostHeavy, quickSlantLowPostSkinny, quickSlantPostHeavy, quickSlantPostSkinny, quickSlantHighPost,
        quickSlantHighPostHeavy;

    // Flats, drags and the whip
    public readonly RouteData quickFlat, flat, flatOffset, flatFly, drag, dragOffset, whip;

    // Posts
    public readonly RouteData
        post5, post8, post10, post15, postSkinny5, postSkinny8, postSkinny10, postSkinny15, postHeavy5, postHeavy10,
        postHeavy15, postDeep15, postHitch5, postHitch8, postHitch15, postCorner5, postCorner8, postCorner15, postOut5,
        crookedPost8, crookedPost15, crookedPostSkinny8, crookedPostSkinny15, crookedPostHeavy15;

    // Corners
    public readonly RouteData
        corner5, corner8, corner10, corner15, cornerSkinny5, cornerSkinny10, cornerSkinny15, cornerHeavy5, cornerHeavy8,
        cornerHeavy10, cornerHeavy15, cornerHitch8, cornerHitch15, cornerPost8, cornerPost15, cornerFly5,
        crookedCorner8, crookedCorner15;

    // Vertical routes and double moves
    public readonly RouteData
        fly, fade, seam, sluggo, stopAndGo, hitchFly10, upPostIn, upPostOut, upOutFly, upCornerHitch, upInPost,
        chairInside8, chairInside15, chairOutside8, chairOutside15, wheel, wheelCorner, wheelPost;

    // Curls, hitches, comebacks and spots
    public readonly RouteData curl8, curl15, hitch4, hitch8, hitch10, crookedHitch8, comeback8, comeback15, spot,
        crookedSpot;

    // Crossing routes
    public readonly RouteData crossDeep, crossExtraDeep, crookedCrossDeep;

    // Screens for receivers and tight ends
    public readonly RouteData teScreenRoute, wrFlankerScreen, wrBubbleScreen, underIn, underOut;

    // Routes of backs out of the backfield
    public readonly RouteData
        rbFlatIn, rbFlatOut, rbFlatIn_Fly, rbFlatOut_Fly, rbScreenIn, rbScreenOut, rbDiveIn_In, rbDiveIn_Out,
        fbDiveIn_In, fbDiveIn_Out, rbOffTackleIn_In, rbOffTackleOut_In, rbIsoIn_In, rbIsoIn_Out, rbIsoOut_In,
        rbIsoOut_Out, rbIsoIn_Fly, rbIsoOut_Fly, rbIsoIn_HitchIn, splitBackIso_In, splitBackIso_Out, rbGunHOAcrossFlat,
        rbGunOffTackleIn_In, rbGunOffTackleIn_Out, rbGunOffTackleIn_Fly, rbGunOffTackleIn_Post;

    // Routes of a back beside the quarterback
    public readonly RouteData
        gunBackfieldHitch, gunBackfieldIn, gunBackfieldOut, gunBackfieldTable, gunBackfieldSeam, gunBackfieldAngle,
        gunBackfieldSwing, gunBackfieldWheel, gunBackfieldSeamPost, gunBackfieldSeamCorner, gunBackfieldHBScreen;

    // Routes of a single back behind the quarterback
    public readonly RouteData
        singleBackHitch, singleBackIn, singleBackOut, singleBackTable, singleBackSeam, singleBackAngle, singleBackSwing,
        singleBackWheel, singleBackSeamPost, singleBackSeamCorner, singleBackHBScreen;

    // Deep zones
    public readonly RouteData
        deepZone1of1, deepZone1of2, deepZone2of2, deepZone1of3, deepZone2of3, deepZone3of3, deepZone1of4, deepZone2of4,
        deepZone3of4, deepZone4of4;

    // Middle and flat zones
    public readonly RouteData
        midZone1of2, midZone2of2, midZone1of3, midZone2of3, midZone3of3, midZone1of4, midZone2of4, midZone3of4,
        midZone4of4, flatZoneLeft, flatZoneRight;

    // Rushes and stunts
    public readonly RouteData
        blitzHole9, blitzHole7, blitzHole5, blitzHole3, blitzHole1, blitzHole0, blitzHole2, blitzHole4, blitzHole6,
        blitzHole8, blitzHole10, linemanHole9, linemanHole7, linemanHole5, linemanHole3, linemanHole1, linemanHole0,
        linemanHole2, linemanHole4, linemanHole6, linemanHole8, linemanHole10, stuntLeftOut, stuntRightOut, stuntLeftIn,
        stuntRightIn;

    // Man coverage and spy
    public readonly RouteData manCoverage, spyQB;

    // Return teams
    public readonly RouteData
        kickReturn, kickRetBlockerIn, kickRetBlockerOut, kickRetBlockerBack, upBlocker1, upBlocker2, upBlocker3,
        upBlocker4, puntReturn, puntRetBlockerOut, puntRetBlockerIn, puntRetBlockerCB;
}
