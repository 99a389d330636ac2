namespace OrvoFootball;

// The diagrams of the assignments, by the names that the tables give them.
public partial class Plays {
    // Defense: zones, gaps, return blocks, rushes
    public readonly RouteGraphicData
        empty, rgd_deep1of1, rgd_deep1of2, rgd_deep2of2, rgd_deep1of3, rgd_deep2of3, rgd_deep3of3, rgd_deep1of4,
        rgd_deep2of4, rgd_deep3of4, rgd_deep4of4, rgd_mid1of2, rgd_mid2of2, rgd_mid1of3, rgd_mid2of3, rgd_mid3of3,
        rgd_mid1of4, rgd_mid2of4, rgd_mid3of4, rgd_mid4of4, rgd_flatLeft, rgd_flatRight, rgd_blitz9, rgd_blitz7,
        rgd_blitz5, rgd_blitz3, rgd_blitz1, rgd_blitz0, rgd_blitz2, rgd_blitz4, rgd_blitz6, rgd_blitz8, rgd_blitz10,
        rgd_kickRetBlockIn, rgd_kickRetBlockOut, rgd_kickRetBlockBack, rgd_lineman, rgd_stuntOut, rgd_stuntIn;

    // Kicks, blocks and runs
    public readonly RouteGraphicData
        rgd_kickoffMid, rgd_kickoffIn, rgd_kickoffLeft, rgd_runBlock, rgd_passBlock, rgd_passBlockRB, rgd_pullBlockIn,
        rgd_pullBlockOut, rgd_diveBlockIn, rgd_diveBlockOut, rgd_isoBlockIn, rgd_isoBlockOut, rgd_sweepBlockIn,
        rgd_sweepBlockOut, rgd_rbScreenBlockIn, rgd_rbScreenBlockOut, rgd_olScreenBlockIn, rgd_olScreenBlockOut,
        rgd_counterOut, rgd_counterIn, rgd_diveIn, rgd_diveOut, rgd_isoIn, rgd_isoOut, rgd_offTackleIn,
        rgd_offTackleOut, rgd_tossIn, rgd_tossOut, rgd_gunAcross, rgd_gunToss, rgd_splitDive, rgd_splitAcross,
        rgd_reverse, rgd_slotReverse, rgd_fbDiveIn, rgd_fbDiveOut;

    // Pass routes
    public readonly RouteGraphicData
        rgd_out5, rgd_out10, rgd_out15, rgd_in5, rgd_in10, rgd_in15, rgd_quickSlant, rgd_quickFlat,
        rgd_quickSlantHitch, rgd_post5, rgd_post10, rgd_postHeavy5, rgd_postHeavy10, rgd_postSkinny5, rgd_postSkinny10,
        rgd_corner5, rgd_corner10, rgd_cornerHeavy5, rgd_cornerHeavy10, rgd_cornerSkinny5, rgd_cornerSkinny10, rgd_fly,
        rgd_rbFlatIn, rgd_rbFlatOut, rgd_rbFlatOut_Fly, rgd_rbFlatIn_Fly, rgd_rbOffTackleOut_In, rgd_rbDiveIn_In,
        rgd_rbDiveIn_Out, rgd_rbGunOffTackleIn_Post, rgd_rbOffTackleIn_In, rgd_rbScreenIn, rgd_rbScreenOut,
        rgd_fbDiveIn_In, rgd_fbDiveIn_Out, rgd_wrFlankerScreen, rgd_underIn, rgd_underOut, rgd_curl8, rgd_curl10,
        rgd_comeback8, rgd_curl15, rgd_hitchFly10, rgd_comeback15, rgd_quickSlantUpHitchOut, rgd_quickSlantUpCorner,
        rgd_quickSlantUpPost, rgd_cornerFly5, rgd_wheel, rgd_wheelCorner, rgd_wheelPost, rgd_postHitch5, rgd_upPostIn,
        rgd_upPostOut, rgd_upOutFly, rgd_upCornerHitch, rgd_quickSlantFly, rgd_flatFly, rgd_upInPost, rgd_postCorner5,
        rgd_postOut5, rgd_rbIsoIn_HitchIn, rgd_drag, rgd_dragOffset, rgd_flat, rgd_flatOffset,
        rgd_quickSlantLowPostHeavy, rgd_quickSlantLowPostSkinny, rgd_quickSlantPostHeavy, rgd_quickSlantPostSkinny,
        rgd_quickSlantHighPost, rgd_quickSlantHighPostHeavy, rgd_slant, rgd_sluggo, rgd_whip, rgd_spot, rgd_crookedSpot,
        rgd_crookedOut10, rgd_crookedOut15, rgd_crookedIn10, rgd_crookedIn15, rgd_post8, rgd_post15, rgd_corner8,
        rgd_corner15, rgd_crookedPost8, rgd_crookedPost15, rgd_crookedPostSkinny8, rgd_crookedPostSkinny15,
        rgd_crookedPostHeavy15, rgd_crookedCorner8, rgd_crookedCorner15, rgd_crookedHitch8, rgd_crookedCrossDeep,
        rgd_postHeavy15, rgd_postSkinny8, rgd_postSkinny15, rgd_postHitch8, rgd_postHitch15, rgd_cornerPost8,
        rgd_cornerPost15, rgd_cornerHitch8, rgd_cornerHitch15, rgd_cornerHeavy8, rgd_cornerHeavy15, rgd_cornerSkinny15,
        rgd_postCorner8, rgd_postCorner15, rgd_crossDeep, rgd_crossExtraDeep, rgd_seam, rgd_fade, rgd_stopAndGo,
        rgd_chairInside8, rgd_chairInside15, rgd_chairOutside8, rgd_chairOutside15, rgd_hitch4, rgd_hitch8, rgd_hitch10,
        rgd_inPost8, rgd_inPost15, rgd_wrBubbleScreen, rgd_gunBackfieldHitch, rgd_gunBackfieldIn, rgd_gunBackfieldOut,
        rgd_gunBackfieldTable, rgd_gunBackfieldSeam, rgd_gunBackfieldAngle, rgd_gunBackfieldSwing,
        rgd_gunBackfieldWheel, rgd_gunBackfieldSeamPost, rgd_gunBackfieldSeamCorner, rgd_gunBackfieldHBScreen,
        rgd_singleBackHitch, rgd_singleBackIn, rgd_singleBackOut, rgd_singleBackTable, rgd_singleBackSeam,
        rgd_singleBackAngle, rgd_singleBackSwing, rgd_singleBackWheel, rgd_singleBackSeamPost, rgd_singleBackSeamCorner,
        rgd_singleBackHBScreen, rgd_PAIsoOut_Out, rgd_PAIsoOut_In, rgd_PAIsoIn_In, rgd_PAIsoIn_Out,
        rgd_rbGunOffTackleIn_Out, rgd_rbGunOffTackleIn_In;
}
