using OrvoFootball;

namespace Orvo;

// The codes for formations in a playbook's file.
public partial class CustomPlaybook {
    public static FormationData ParseOffensiveSubFormation(string code) {
        var plays = Plays.self;
        return code switch {
            "EM01" => plays.emptyPlays_TreyOpen,
            "EM02" => plays.emptyPlays_FlexTrips,
            "IF00" => plays.iFormPlays_Normal,
            "IF01" => plays.iFormPlays_Tight,
            "IF02" => plays.iFormPlays_SlotFlex,
            "IF03" => plays.iFormPlays_TwinTE,
            "IF04" => plays.iFormPlays_Twins,
            "IF05" => plays.iFormPlays_YTrips,
            "IW00" => plays.weakIPlays_CloseTwins,
            "IW01" => plays.weakIPlays_Normal,
            "IW02" => plays.weakIPlays_Twins,
            "IW03" => plays.weakIPlays_TwinsFlex,
            "IW04" => plays.weakIPlays_TwinTE,
            "PI00" => plays.pistolPlays_Ace,
            "PI01" => plays.pistolPlays_Bunch,
            "PI02" => plays.pistolPlays_Slot,
            "PI03" => plays.pistolPlays_SpreadFlex,
            "PI04" => plays.pistolPlays_TreyOpen,
            "PI05" => plays.pistolPlays_Trio,
            "PI06" => plays.pistolPlays_YTrips,
            "SH00" => plays.shotgunPlays_Normal,
            "SH01" => plays.shotgunPlays_NormalYFlex,
            "SH02" => plays.shotgunPlays_QuadsTrio,
            "SH03" => plays.shotgunPlays_SlotOffset,
            "SH04" => plays.shotgunPlays_SplitOffset,
            "SH05" => plays.shotgunPlays_Spread,
            "SH06" => plays.shotgunPlays_Tight,
            "SH07" => plays.shotgunPlays_Trey,
            "SH08" => plays.shotgunPlays_Trips,
            "SH09" => plays.shotgunPlays_Spread5WR,
            "SH10" => plays.shotgunPlays_Bunch5WR,
            "SI00" => plays.singleBackPlays_Big,
            "SI01" => plays.singleBackPlays_BigTwins,
            "SI02" => plays.singleBackPlays_Bunch,
            "SI03" => plays.singleBackPlays_Slot,
            "SI04" => plays.singleBackPlays_Spread,
            "SI05" => plays.singleBackPlays_TreyOpen,
            "SI06" => plays.singleBackPlays_Trio,
            "SI07" => plays.singleBackPlays_Trio4WR,
            "ST00" => plays.strongIPlays_Close,
            "ST01" => plays.strongIPlays_Normal,
            "ST02" => plays.strongIPlays_Tight,
            "ST03" => plays.strongIPlays_TwinTE,
            "ST04" => plays.strongIPlays_Twins,
            "ST05" => plays.strongIPlays_TwinsFlex,
            _ => throw new FormatException("Did not find a matching offensive sub-formation"),
        };
    }

    public static FormationData ParseDefensiveSubFormation(string code) {
        var plays = Plays.self;
        return code switch {
            "VT00" => plays.fiveThreePlays,
            "FF00" => plays.fourFourPlays,
            "FT00" => plays.fourThreePlays,
            "TF00" => plays.threeFourPlays,
            "NC00" => plays.nickelPlays,
            _ => throw new FormatException("Did not find a matching defensive sub-formation"),
        };
    }
}
