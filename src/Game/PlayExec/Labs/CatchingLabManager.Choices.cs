namespace OrvoFootball;

// The user's choices: the receiver's spot and route, and the defender's spot and coverage.
public partial class CatchingLabManager {
    public void SetReceiverPosition(float xPos, float zPos) {
        receiverPosition_X = Match.ballHashPosition + xPos * Game.OffensiveFieldDirection;
        receiverPosition_Z = zPos * Game.OffensiveFieldDirection;
        if (useDefender && defenderAssignment == Plays.self.manCoverage) SetDefenderAssignment_Man();
        ResetIfIdle();
    }

    public void SetRoute(RouteData route) {
        currentRoute = route;
        ResetIfIdle();
    }

    /// <summary>
    /// Places the defender: x yards from the middle of the field, z yards beyond the line of scrimmage.
    /// </summary>
    public void SetDefenderPosition(float xPos, float zPos) {
        defenderPosition_X = xPos * FieldManager.ONE_YARD_FORWARD;
        defenderPosition_Z = zPos * FieldManager.ONE_YARD_FORWARD;
        ResetIfIdle();
    }

    public void SetDefenderAssignment(RouteData route) => defenderAssignment = route;

    void ResetIfIdle() {
        if (Game.IsPlayInactive && currentRoute is not null) ResetPlay();
    }

    void PutReceiver(float xYards, float zYards, bool isLeftOfBall) {
        receiver.anim.SetInteger(PlayerAI.hash.leftSideOfBallBool, isLeftOfBall ? 1 : 0);
        SetReceiverPosition(xYards * FieldManager.ONE_YARD, zYards * FieldManager.ONE_YARD);
    }

    void Cover(RouteData zone) {
        SetDefenderAssignment(zone);
        SetDefenderPosition(zone.GetHomePosition_X(), zone.GetHomePosition_Z());
    }

    /// <summary>The receiver's spots, from left to right.</summary>
    static readonly IReadOnlyList<(string Name, Action<CatchingLabManager> Choose)> spots = [
        ("Wide left", lab => lab.SetReceiverPosition_WideLeft()),
        ("Slot left", lab => lab.SetReceiverPosition_SlotLeft()),
        ("End left", lab => lab.SetReceiverPosition_EndLeft()),
        ("Back left", lab => lab.SetReceiverPosition_RBLeft()),
        ("Center", lab => lab.SetReceiverPosition_Center()),
        ("Back right", lab => lab.SetReceiverPosition_RBRight()),
        ("End right", lab => lab.SetReceiverPosition_EndRight()),
        ("Slot right", lab => lab.SetReceiverPosition_SlotRight()),
        ("Wide right", lab => lab.SetReceiverPosition_WideRight()),
    ];

    static readonly IReadOnlyList<(string Name, Action<CatchingLabManager> Choose)> routes = [
        ("Out 5", lab => lab.SetRoute_Out5()),
        ("Out 10", lab => lab.SetRoute_Out10()),
        ("Out 15", lab => lab.SetRoute_Out15()),
        ("Post 5", lab => lab.SetRoute_Post5()),
        ("Post 10", lab => lab.SetRoute_Post10()),
        ("Post 15", lab => lab.SetRoute_Post15()),
        ("Corner 5", lab => lab.SetRoute_Corner5()),
        ("Corner 10", lab => lab.SetRoute_Corner10()),
        ("Corner 15", lab => lab.SetRoute_Corner15()),
        ("In 5", lab => lab.SetRoute_In5()),
        ("In 10", lab => lab.SetRoute_In10()),
        ("In 15", lab => lab.SetRoute_In15()),
        ("Hitch 4", lab => lab.SetRoute_Hitch4()),
        ("Hitch 10", lab => lab.SetRoute_Hitch10()),
        ("Comeback 15", lab => lab.SetRoute_Combeback15()),
        ("Fly", lab => lab.SetRoute_Fly()),
        ("Slant", lab => lab.SetRoute_Slant()),
        ("Seam", lab => lab.SetRoute_Seam()),
        ("RB flat", lab => lab.SetRoute_RBFlat()),
    ];

    static readonly IReadOnlyList<(string Name, Action<CatchingLabManager> Choose)> coverages = [
        ("Man", lab => lab.SetDefenderAssignment_Man()),
        ("Deep left", lab => lab.SetDefenderAssignment_Deep1()),
        ("Deep middle", lab => lab.SetDefenderAssignment_Deep2()),
        ("Deep right", lab => lab.SetDefenderAssignment_Deep3()),
        ("Middle left", lab => lab.SetDefenderAssignment_Mid1()),
        ("Middle", lab => lab.SetDefenderAssignment_Mid2()),
        ("Middle right", lab => lab.SetDefenderAssignment_Mid3()),
    ];

    public void SetReceiverPosition_WideLeft() => PutReceiver(-18, 0, true);
    public void SetReceiverPosition_SlotLeft() => PutReceiver(-12, 0, true);
    public void SetReceiverPosition_EndLeft() => PutReceiver(-6, 0, true);
    public void SetReceiverPosition_RBLeft() => PutReceiver(-2, -4, true);
    public void SetReceiverPosition_Center() => PutReceiver(0, 0, true);
    public void SetReceiverPosition_RBRight() => PutReceiver(2, -4, false);
    public void SetReceiverPosition_EndRight() => PutReceiver(6, 0, false);
    public void SetReceiverPosition_SlotRight() => PutReceiver(12, 0, false);
    public void SetReceiverPosition_WideRight() => PutReceiver(18, 0, false);

    public void SetRoute_Out5() => SetRoute(Plays.self.out5);
    public void SetRoute_Out10() => SetRoute(Plays.self.out10);
    public void SetRoute_Out15() => SetRoute(Plays.self.out15);
    public void SetRoute_Post5() => SetRoute(Plays.self.postHeavy5);
    public void SetRoute_Post10() => SetRoute(Plays.self.postHeavy10);
    public void SetRoute_Post15() => SetRoute(Plays.self.postHeavy15);
    public void SetRoute_Corner5() => SetRoute(Plays.self.corner5);
    public void SetRoute_Corner10() => SetRoute(Plays.self.corner10);
    public void SetRoute_Corner15() => SetRoute(Plays.self.corner15);
    public void SetRoute_In5() => SetRoute(Plays.self.in5);
    public void SetRoute_In10() => SetRoute(Plays.self.in10);
    public void SetRoute_In15() => SetRoute(Plays.self.in15);
    public void SetRoute_Hitch4() => SetRoute(Plays.self.hitch4);
    public void SetRoute_Hitch10() => SetRoute(Plays.self.hitch10);
    public void SetRoute_Combeback15() => SetRoute(Plays.self.comeback15);
    public void SetRoute_Fly() => SetRoute(Plays.self.fly);
    public void SetRoute_Slant() => SetRoute(Plays.self.slant);
    public void SetRoute_Seam() => SetRoute(Plays.self.seam);
    public void SetRoute_RBFlat() => SetRoute(Plays.self.rbFlatOut);

    public void SetDefenderAssignment_Man() {
        SetDefenderAssignment(Plays.self.manCoverage);
        SetDefenderPosition(receiverPosition_X / FieldManager.ONE_YARD_FORWARD, 5);
    }
    public void SetDefenderAssignment_Deep1() => Cover(Plays.self.deepZone1of3);
    public void SetDefenderAssignment_Deep2() => Cover(Plays.self.deepZone2of3);
    public void SetDefenderAssignment_Deep3() => Cover(Plays.self.deepZone3of3);
    public void SetDefenderAssignment_Mid1() => Cover(Plays.self.midZone1of3);
    public void SetDefenderAssignment_Mid2() => Cover(Plays.self.midZone2of3);
    public void SetDefenderAssignment_Mid3() => Cover(Plays.self.midZone3of3);
}
