namespace OrvoFootball.Tests;

/// <summary>
/// Puts single men on the field, so that a test sees what one of them decides. All places are as the offense sees them.
/// </summary>
static class FieldSetup {
    public const float Yard = FieldManager.ONE_YARD;

    // The offense, as most formations line it up.
    public static PlayerAI LeftTackle => Game.OffensivePlayers[Slots.LeftTackle];
    public static PlayerAI LeftGuard => Game.OffensivePlayers[Slots.LeftGuard];
    public static PlayerAI Center => Game.OffensivePlayers[Slots.Center];
    public static PlayerAI RightTackle => Game.OffensivePlayers[Slots.RightTackle];
    public static PlayerAI Back => Game.OffensivePlayers[Slots.Back];
    public static PlayerAI TightEnd => Game.OffensivePlayers[Slots.TightEnd];
    public static PlayerAI LeftReceiver => Game.OffensivePlayers[Slots.LeftReceiver];
    public static PlayerAI RightReceiver => Game.OffensivePlayers[Slots.RightReceiver];
    public static PlayerAI LastReceiver => Game.OffensivePlayers[Slots.LastReceiver];

    // The defense, as a front of four linemen and three linebackers lines it up.
    public static PlayerAI LeftEnd => Game.DefensivePlayers[0];
    public static PlayerAI LeftDefensiveTackle => Game.DefensivePlayers[1];
    public static PlayerAI RightDefensiveTackle => Game.DefensivePlayers[2];
    public static PlayerAI LeftLinebacker => Game.DefensivePlayers[4];
    public static PlayerAI MiddleLinebacker => Game.DefensivePlayers[5];
    public static PlayerAI RightLinebacker => Game.DefensivePlayers[6];
    public static PlayerAI LeftCorner => Game.DefensivePlayers[7];
    public static PlayerAI StrongSafety => Game.DefensivePlayers[8];
    public static PlayerAI FreeSafety => Game.DefensivePlayers[9];
    public static PlayerAI RightCorner => Game.DefensivePlayers[10];

    public static PlayersManager Men => Scenario.Men;
    public static int Ahead => Game.OffensiveFieldDirection;

    /// <summary>The spot this many yards to the right of the middle of the field, and ahead of the ball.</summary>
    public static Vector3 At(float right, float ahead) =>
        new(right * Yard * Ahead, 0, Scenario.Match.ballOn + ahead * Yard * Ahead);
    public static float RightOf(Vector3 spot) => spot.X * Ahead / Yard;
    public static float AheadOf(Vector3 spot) => (spot.Z - Scenario.Match.ballOn) * Ahead / Yard;

    /// <param name="heading">Degrees: 0 is straight ahead, 90 to the right.</param>
    public static PlayerAI Put(PlayerAI man, float right, float ahead, float heading = 0) {
        man.SetPosition(At(right, ahead));
        man.SetRotation(new Vector3(0, heading + (Ahead > 0 ? 0 : 180), 0));
        return man;
    }

    /// <summary>The first play of the offense with that name.</summary>
    public static PlayDataOff Named(string play) =>
        Plays.self.playbook_AllOffPlays.SelectMany(formation => formation.plays)
            .OfType<PlayDataOff>()
            .First(call => call.playName == play);

    /// <summary>Gives a defender the part of the field between these yards, as <see cref="At"/> counts them.</summary>
    public static void SetZone(PlayerAI man, float left, float right, float from, float to) {
        man.topLeft = At(left, to);
        man.topRight = At(right, to);
        man.botLeft = At(left, from);
        man.botRight = At(right, from);
    }

    /// <summary>
    /// Begins a play against a front of four linemen, sets its timer to this many steps, and moves everybody far behind
    /// the ball.
    /// </summary>
    public static Scenario Begin(bool isNorth, PlayType type, int steps = 80, int down = 1, int toGo = 10,
        int spot = 45) {
        var scenario = new Scenario(isNorth: isNorth, down: down, toGo: toGo, spot: spot);
        var plays = Plays.self;
        var coverThree = plays.playbook_AllDefPlays.SelectMany(formation => formation.plays)
            .OfType<PlayDataDef>()
            .First(play => play.formation.baseFormation == BaseFormation.Four_Three
                && play.playConcept == PlayConcept.Cover_Three);
        scenario.Call((PlayDataOff)(type == PlayType.Run
            ? plays.GetPlayCategory_InsideRun(true)[3]
            : plays.GetPlayCategory_MidPass(true)[2]), coverThree);
        Assert.True(scenario.RunToSnap() && scenario.World.RunUntil(() => Game.QBHasBall, 2));
        scenario.Audit.Node.IsActive = false;
        Scenario.Match.playTimer = steps;
        Scenario.Match.ballHashPosition = 0;
        foreach (var man in Game.OffensivePlayers.Concat(Game.DefensivePlayers)) {
            Put(man, 2 * man.indexInFormation - 10, man.onOffense ? -32 : -36);
            man.isEngagedInBlock = false;
            man.wasBlocked = true;
            man.capCollider.IsOn = true;
        }
        return scenario;
    }
}
