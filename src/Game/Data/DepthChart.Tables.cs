namespace OrvoFootball;

// The line-ups of a new depth chart, and where to find each starter in them.
public sealed partial class DepthChart {
    /// <summary>
    /// The roster slots of each formation, spot by spot. Rows of five leave out the offensive line and the quarterback.
    /// A defensive front marked None has the same men in all its variants.
    /// </summary>
    static readonly (BaseFormation Base, SubFormation Sub, int[] Slots)[] Lineups = [.. ReadLineups(
        "Goalline: Heavy 1 8 3 35 2, Twins_Over 1 8 35 4 2",
        "I_Form: Normal 1 8 3 4 2, Tight 1 8 35 4 2, Slot_Flex 1 5 3 4 2",
        "I_Form: Twin_TE 1 8 3 35 2, Twins 1 5 3 4 2, Y_Trips 1 5 3 4 2",
        "Strong_I: Close 1 8 3 4 2, Normal 1 8 3 4 2, Tight 1 8 35 4 2",
        "Strong_I: Twin_TE 1 8 3 35 2, Twins 1 8 3 4 2, Twins_Flex 1 8 3 4 2",
        "Weak_I: Close_Twins 1 8 3 4 2, Twins_Flex 1 8 3 4 2, Normal 1 8 3 4 2, Twin_TE 1 8 3 35 2, Twins 1 8 3 4 2",
        "Split_Back: Normal 1 8 3 4 2",
        "Single_Back: Big 1 8 3 4 35, Big_Twins 1 8 3 4 35, Bunch 1 8 3 4 5, Slot 1 8 3 4 5",
        "Single_Back: Spread 1 6 3 4 5, Trey_Open 1 8 3 4 5, Trio 1 8 3 4 5, Trio_4WR 1 6 3 4 5",
        "Empty: Trey_Open 8 6 3 4 5, Flex_Trips 7 6 3 4 5",
        "Pistol: Ace 1 8 3 4 35, Bunch 1 8 3 4 5, Slot 1 8 3 4 5, Spread_Flex 1 6 3 4 5",
        "Pistol: Trey_Open 1 8 3 4 5, Trio 1 8 3 4 5, Y_Trips 1 8 3 4 5",
        "Shotgun: Normal 1 8 3 4 5, Normal_Y_Flex 1 8 3 4 5, Quads_Trio 8 6 3 4 5",
        "Shotgun: Slot_Offset 1 2 3 4 5, Split_Offset 1 2 3 4 5, Spread 1 6 3 4 5",
        "Shotgun: Tight 1 6 3 4 5, Trey 1 8 3 4 5, Trips 5 6 3 4 1, Spread_5WR 7 6 3 4 5, Bunch_5WR 7 6 3 4 5",
        "Hail_Mary: Normal 1 8 3 4 5",
        "Special_Teams: Field_Goal 28 8 3 4 2",
        "Special_Teams: Punt 9 10 11 12 13 1 29 8 3 4 2",
        "Special_Teams: Field_Goal_Block 18 14 15 16 17 21 19 20 22 23 25",
        "Special_Teams: Punt_Return 18 14 15 16 17 21 19 20 48 24 49",
        "Special_Teams: Kickoff 27 26 18 19 22 21 28 20 23 24 25",
        "Special_Teams: Kick_Return 9 10 11 12 13 49 35 26 27 3 48",
        "Special_Teams: Onside_Kick_Return 27 26 18 19 22 21 28 20 23 24 25",
        "Three_Four: None 14 15 16 18 19 20 21 22 23 24 25",
        "Four_Three: None 14 15 16 17 18 19 20 22 23 24 25",
        "Nickel: None 14 15 16 17 18 19 26 22 23 24 25",
        "Dime: None 14 15 16 17 19 27 26 22 23 24 25",
        "Four_Four: None 14 15 16 17 18 19 20 21 22 23 25",
        "Five_Three: None 14 15 16 17 21 18 19 20 22 23 25",
        "Six_Two: None 18 14 15 16 17 21 19 20 22 23 25")];

    static IEnumerable<(BaseFormation, SubFormation, int[])> ReadLineups(params string[] rows) {
        foreach (string row in rows) {
            string[] sides = row.Split(": ");
            foreach (string lineup in sides[1].Split(", ")) {
                string[] cells = lineup.Split(' ');
                int[] slots = [.. cells.Skip(1).Select(int.Parse)];
                yield return (Enum.Parse<BaseFormation>(sides[0]), Enum.Parse<SubFormation>(cells[0]),
                    slots.Length == 5 ? [9, 10, 11, 12, 13, 0, .. slots] : slots);
            }
        }
    }

    static int IndexOf(BaseFormation formation, SubFormation variant) =>
        Array.FindIndex(Lineups, lineup =>
            lineup.Base == formation && (lineup.Sub == variant || lineup.Sub == SubFormation.None));

    /// <summary>
    /// For each <see cref="StartingPosition"/>: the line-up and the spot where its starter is found, and what he plays.
    /// </summary>
    static readonly (int Lineup, int Spot, Position Generic)[] StarterSpots = [.. ReadStarters(
        "Single_Back Slot: LT 0 OL, LG 1 OL, C 2 OL, RG 3 OL, RT 4 OL",
        "Single_Back Slot: QB 5 QB, RB 6 RB, TE 7 TE, WRX 8 WR, WRZ 9 WR, WRY 10 WR",
        "Shotgun Spread_5WR: WRB 6 WR, WRA 7 WR",
        "I_Form Tight: TE2 8 TE",
        "I_Form Normal: FB 10 RB",
        "Four_Three None: LDE_43 0 DL, LDT 1 DL, RDT 2 DL, RDE_43 3 DL, WLB 4 LB, MLB 5 LB, SLB 6 LB",
        "Three_Four None: LDE_34 0 DL, NT 1 DL, RDE_34 2 DL, LOLB 3 LB, LILB 4 LB, RILB 5 LB, ROLB 6 LB",
        "Three_Four None: LCB 7 DB, SS 8 DB, FS 9 DB, RCB 10 DB",
        "Nickel None: NB 6 DB",
        "Dime None: DB 5 DB",
        "Special_Teams Field_Goal: K 6 K",
        "Special_Teams Punt: P 6 P",
        "Special_Teams Kick_Return: KR 9 None",
        "Special_Teams Punt_Return: PR 9 None")];

    static IEnumerable<(int, int, Position)> ReadStarters(params string[] rows) =>
        from row in rows
        let sides = row.Split(": ")
        let formation = sides[0].Split(' ')
        let lineup = IndexOf(Enum.Parse<BaseFormation>(formation[0]), Enum.Parse<SubFormation>(formation[1]))
        from cells in sides[1].Split(", ").Select(starter => starter.Split(' '))
        orderby Enum.Parse<StartingPosition>(cells[0])
        select (lineup, int.Parse(cells[1]), Enum.Parse<Position>(cells[2]));

    /// <summary>The positions, in the order in which they are searched for a man's starting place.</summary>
    static readonly Position[] PositionsInSearchOrder = [
        Position.QB, Position.WR, Position.TE, Position.RB, Position.OL,
        Position.DL, Position.LB, Position.DB, Position.K, Position.P,
    ];
}
