namespace OrvoFootball;

// The formations, the plays of each, and the plays that the game asks for by name.
public partial class Plays {
    // Where the offense and the kicking teams line up
    public readonly FormationPositions
        goalline_Heavy, iForm_Normal, iForm_Tight, iForm_SlotFlex, iForm_TwinTE, iForm_Twins, iForm_YTrips,
        strongI_Close, strongI_Normal, strongI_Tight, strongI_TwinTE, strongI_Twins, strongI_TwinsFlex,
        weakI_CloseTwins, weakI_Normal, weakI_Twins, weakI_TwinsFlex, weakI_TwinTE, splitBack_Normal, singleBack_Big,
        singleBack_BigTwins, singleBack_Bunch, singleBack_Slot, singleBack_Spread, singleBack_TreyOpen, singleBack_Trio,
        singleBack_Trio4WR, empty_TreyOpen, empty_FlexTrips, pistol_Ace, pistol_Bunch, pistol_Slot, pistol_SpreadFlex,
        pistol_TreyOpen, pistol_Trio, pistol_YTrips, shotgun_Normal, shotgun_NormalYFlex, shotgun_QuadsTrio,
        shotgun_SlotOffset, shotgun_SplitOffset, shotgun_Spread, shotgun_Tight, shotgun_Trey, shotgun_Trips,
        shotgun_Spread5WR, shotgun_Bunch5WR, hailMary_Normal, fieldGoalForm, puntForm, kickoffForm, onsideKickForm;

    // Where the defense and the return teams line up
    public readonly FormationPositionsDef
        sixTwoForm, fiveThreeForm, fourFourForm, fourThreeForm, threeFourForm, nickleForm, dimeForm, fgBlockForm,
        puntRetForm, kickRetForm, kickRetOnsideForm;

    // The plays of each offensive formation
    public readonly FormationData
        goallinePlays_Heavy, iFormPlays_Normal, iFormPlays_Tight, iFormPlays_SlotFlex, iFormPlays_TwinTE,
        iFormPlays_Twins, iFormPlays_YTrips, strongIPlays_Close, strongIPlays_Normal, strongIPlays_Tight,
        strongIPlays_TwinTE, strongIPlays_Twins, strongIPlays_TwinsFlex, weakIPlays_CloseTwins, weakIPlays_Normal,
        weakIPlays_Twins, weakIPlays_TwinsFlex, weakIPlays_TwinTE, splitBackPlays_Normal, singleBackPlays_Big,
        singleBackPlays_BigTwins, singleBackPlays_Bunch, singleBackPlays_Slot, singleBackPlays_Spread,
        singleBackPlays_TreyOpen, singleBackPlays_Trio, singleBackPlays_Trio4WR, emptyPlays_TreyOpen,
        emptyPlays_FlexTrips, pistolPlays_Ace, pistolPlays_Bunch, pistolPlays_Slot, pistolPlays_SpreadFlex,
        pistolPlays_TreyOpen, pistolPlays_Trio, pistolPlays_YTrips, shotgunPlays_Normal, shotgunPlays_NormalYFlex,
        shotgunPlays_QuadsTrio, shotgunPlays_SlotOffset, shotgunPlays_SplitOffset, shotgunPlays_Spread,
        shotgunPlays_Tight, shotgunPlays_Trey, shotgunPlays_Trips, shotgunPlays_Spread5WR, shotgunPlays_Bunch5WR,
        hailMaryPlays_Normal;

    // The plays of each defensive front
    public readonly FormationData sixTwoPlays, fiveThreePlays, fourFourPlays, fourThreePlays, threeFourPlays,
        nickelPlays, dimePlays;

    // Kicks, returns and clock control
    public readonly FormationData specialOffPlays, kickoffPlays, clockManagementPlays, specialDefPlays, kickReturnPlays;
    public readonly PlayDataOff
        spc_fieldGoal, spc_puntLeft, spc_puntRight, spc_puntProtect, spc_qbSpike, spc_qbKneel, spc_kickoffMid,
        spc_kickoffRight, spc_kickoffLeft, spc_onsideKick;
    public readonly PlayDataDef
        dspc_fgBlock, dspc_puntBlock, dspc_puntReturnLeft, dspc_puntReturnRight, dspc_kickRetLeft, dspc_kickRetMid,
        dspc_kickRetRight, dspc_kickRetOnside, dspc_kickRetPinch;
}
