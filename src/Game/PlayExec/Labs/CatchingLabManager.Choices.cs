namespace OrvoFootball;

// Where the receiver starts, what he runs, and who covers him.
public partial class CatchingLabManager {
    public void SetReceiverPosition(float xPos, float zPos) { }
    public void SetRoute(RouteData route) => currentRoute = route;
    /// <summary>Places the defender, in yards.</summary>
    public void SetDefenderPosition(float xPos, float zPos) { }
    public void SetDefenderAssignment(RouteData route) => defenderAssignment = route;

    void PutReceiver(float xYards, float zYards, bool isLeftOfBall) { }
    void Cover(RouteData zone) { }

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

    public void SetDefenderAssignment_Man() { }
    public void SetDefenderAssignment_Deep1() => Cover(Plays.self.deepZone1of3);
    public void SetDefenderAssignment_Deep2() => Cover(Plays.self.deepZone2of3);
    public void SetDefenderAssignment_Deep3() => Cover(Plays.self.deepZone3of3);
    public void SetDefenderAssignment_Mid1() => Cover(Plays.self.midZone1of3);
    public void SetDefenderAssignment_Mid2() => Cover(Plays.self.midZone2of3);
    public void SetDefenderAssignment_Mid3() => Cover(Plays.self.midZone3of3);
}
