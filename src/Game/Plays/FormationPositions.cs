using System.Collections.Immutable;

namespace OrvoFootball;

/// <summary>The family of a formation. The screens show these names, with spaces for their underscores.</summary>
public enum BaseFormation {
    None, I_Form, Split_Back, Single_Back, Shotgun, Pistol, Empty, Goalline, Hail_Mary, Strong_I, Weak_I, Wildcat,
    Special_Teams, Kickoff, Kick_Return, Six_Two, Five_Three, Four_Four, Four_Three, Three_Four, Nickel, Dime,
}

/// <summary>The variant within a family. The screens show these names, too.</summary>
public enum SubFormation {
    None, Normal, Slot_Flex, Tight, Twin_TE, Twins, Y_Trips, Trips, Spread_5WR, Bunch_5WR, Normal_Y_Flex, Quads_Trio,
    Slot_Offset, Split_Offset, Trey, Trey_Open, Flex_Trips, Heavy, Twins_Over, Ace, Bunch, Slot, Spread_Flex, Trio, Big,
    Spread, Big_Twins, Trio_4WR, Wing_Trio_TE, Close, Twins_Flex, Close_Twins,
    Field_Goal, Punt, Kickoff, Onside_Kick, Field_Goal_Block, Punt_Return, Kick_Return, Onside_Kick_Return,
}

/// <summary>How a man waits for the snap.</summary>
public enum Stance {
    None = -1, OL_DL, QB_Cen, WR, LB, Kicker, DB, Holder, QB_Gun, RB, Kick_L, Kick_R, KRet_L, KRet_R, Punter
}

public enum Position {
    QB, RB, FB, WR, SLT, TE, OL, LT, LG, C, RG, RT, K, P, KR, PR, GUN,
    DL, DT, NT, DE, LB, OLB, ILB, MLB, CB, FS, SS, DB, BLK, None, EMPTY,
}

/// <summary>
/// Where the eleven of one side line up, in yards from the ball. Negative x is the offense's left, negative z the
/// offense's side of the line. For a flipped play the men's spots on the field are mirrored, not this record.
/// </summary>
public class FormationPositions(string personnel, BaseFormation baseFormation, SubFormation subFormation) {
    public ImmutableArray<float> xLocations { get; private set; } = [];
    public ImmutableArray<float> zLocations { get; private set; } = [];
    public ImmutableArray<Stance> stances { get; private set; } = [];
    public ImmutableArray<Position> positions { get; private set; } = [];
    /// <summary>The men as the screens show them, "2 WR | 2 RB | 1 TE"; the positions may say otherwise.</summary>
    public readonly string personnel = personnel;
    public readonly BaseFormation baseFormation = baseFormation;
    public readonly SubFormation subFormation = subFormation;

    public void SetXLocations(ImmutableArray<float> x) => xLocations = x;
    public void SetZLocations(ImmutableArray<float> z) => zLocations = z;
    public void SetStances(ImmutableArray<Stance> s) => stances = s;
    public void SetPositions(ImmutableArray<Position> p) => positions = p;

    public ImmutableArray<float> GetXLocations() => xLocations;
    public ImmutableArray<float> GetZLocations() => zLocations;
    public ImmutableArray<Stance> GetStances() => stances;
    public ImmutableArray<Position> GetPositions() => positions;
    public string GetPersonnel() => personnel;
    public BaseFormation GetBaseFormation() => baseFormation;
    public SubFormation GetSubFormation() => subFormation;
    public float GetXLocation(int i) => xLocations[i];
    public float GetZLocation(int i) => zLocations[i];
    public Position GetPositionInFormation(int i) => positions[i];

    public string GetBaseFormationString() => Common.EnumToString(baseFormation.ToString());
    public string GetSubFormationString() =>
        subFormation == SubFormation.None ? "" : Common.EnumToString(subFormation.ToString());
    public override string ToString() =>
        subFormation == SubFormation.None
            ? GetBaseFormationString()
            : $"{GetBaseFormationString()} - {GetSubFormationString()}";

    public int GetReceiversInFormation() => positions.Count(p => p is Position.WR or Position.SLT);
    public int GetTEsInFormation() => positions.Count(p => p is Position.TE);
    public int GetBacksInFormation() => positions.Count(p => p is Position.RB or Position.FB);
    public int GetDefensiveLinemenInFormation() =>
        positions.Count(p => p is Position.DL or Position.DT or Position.NT or Position.DE);
    public int GetLinebackersInFormation() => positions.Count(p => p is Position.OLB or Position.ILB or Position.MLB);
    public int GetDefensiveBacksInFormation() =>
        positions.Count(p => p is Position.CB or Position.FS or Position.SS or Position.DB);

    /// <summary>
    /// Whether the quarterback takes the ball from the center's hands, and does not stand farther back.
    /// </summary>
    public bool IsQBUnderCenter() => zLocations[Slots.Passer] > -3;
    public bool IsTELeft() => HasTE(x => x < 0);
    public bool IsTERight() => HasTE(x => x > 0);

    bool HasTE(Func<float, bool> where) => positions.Where((p, i) => p == Position.TE && where(xLocations[i])).Any();
}

/// <summary>
/// Where a defense or a return team lines up, beyond the line of scrimmage. Left and right are the offense's.
/// </summary>
public sealed class FormationPositionsDef(string personnel, BaseFormation baseFormation, SubFormation subFormation)
    : FormationPositions(personnel, baseFormation, subFormation);
