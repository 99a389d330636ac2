namespace OrvoFootball;

/// <summary>
/// A fair user with a device: he sees what the screen shows, and presses what a person would. Called once a frame.
/// </summary>
public sealed class Footballer(Hand hand, Player player) {
    /// <summary>Whether he throws to a receiver with no defender near him, or simply to the first one.</summary>
    public bool LooksForOpenMan { get; init; } = true;
    /// <summary>Whether he runs around men in his way, or straight ahead.</summary>
    public bool Evades { get; init; } = true;
    /// <summary>Percent of the power bar at which the user kicks.</summary>
    const float KickPower = 85;

    int frames;

    static MatchManager Match => MatchManager.instance;
    bool Attacks => player == Player.One ? Game.IsPlayerOneOnOffense : Game.IsPlayerTwoOnOffense;
    PlayerAI? Man =>
        player == Player.One ? PlayersManager.instance.userPlayerScript : PlayersManager.instance.userPlayerScriptP2;

    public void Act() {
        frames++;
        if (!ControllerManagerGame.IsOnField) {
            // The match asks the user something, such as whether to accept a penalty.
            hand.LetGo();
            if (frames % 60 == 0) hand.TakeClosestMan();
        } else if (!Game.IsPlayActive) BeforeSnap();
        else if (PlayersManager.instance.ballHolderScript is { } carrier) Play(carrier);
        else if (!Attacks && frames % 20 == 0 && (Man is null || Game.BS_IsOnGround)) hand.TakeClosestMan();
    }

    void BeforeSnap() {
        hand.LetGo();
        hand.Sprint(false);
        for (int i = 0; i < 5; i++) hand.HoldThrow(i, false);
        if (!Attacks || !Match.IsSnapAllowed || frames % 15 != 0) return;
        var meter = GUIManager.instance.kickMeter;
        if (!meter.IsVisible()) hand.Snap();
    }

    /// <summary>Kicks when the bar is full enough, so this must be called in each frame.</summary>
    public void WatchMeter() {
        var meter = GUIManager.instance.kickMeter;
        if (Attacks
            && !Game.IsPlayActive
            && Match.IsSnapAllowed
            && meter.IsVisible()
            && meter.GetKickPower() is >= KickPower and < KickPower + 4) {
            hand.Snap();
        }
    }

    void Play(PlayerAI carrier) {
        if (Man == carrier) {
            if (carrier.IsQBInPocket() && FieldManager.IsBehindLineOfScrimmage(carrier.trans.Position.Z)) Pass();
            else Run(carrier);
        } else if (Attacks == Game.IsTurnover) {
            if (frames % 40 == 0 || Man is null) hand.TakeClosestMan();
            if (Man is { } man) hand.PushTo(man.trans.Position, carrier.trans.Position + carrier.trans.Forward * 0.5f);
        } else hand.LetGo();
    }

    void Pass() {
        hand.LetGo();
        float time = Match.playTimer * World.StepSeconds;
        if (PlayersManager.instance.throwStarted || time < 1.6f || frames % 6 != 0) return;
        int open = LooksForOpenMan ? OpenMan(time > 3 ? 1 : 2.5f) : FirstMan();
        if (open >= 0) hand.Throw(open);
        else if (time > 4.5f) hand.ThrowAway();
    }

    /// <summary>Button of the first receiver; -1 if no button is visible.</summary>
    public static int FirstMan() =>
        Array.FindIndex(MatchUIManager.instance.receiverButtons, button => button.IsVisible());

    /// <summary>
    /// Button of the receiver who is farthest from any defender, if that is at least this many yards; else -1.
    /// </summary>
    public static int OpenMan(float yards) {
        var buttons = MatchUIManager.instance.receiverButtons;
        int open = -1;
        float most = yards * FieldManager.ONE_YARD;
        for (int i = 0; i < buttons.Length; i++) {
            if (!buttons[i].IsVisible() || buttons[i].assignedRec is not { } man) continue;
            float nearest = Game.DefensivePlayers
                .Min(defender => Vector3.Distance(defender.trans.Position, man.trans.Position));
            if (nearest > most) {
                open = i;
                most = nearest;
            }
        }
        return open;
    }

    /// <summary>Runs upfield, and sidesteps whoever is in the way.</summary>
    void Run(PlayerAI carrier) {
        const float jukeRadius = 2;
        hand.Sprint();
        var place = carrier.GetPosition_XZ();
        int ahead = FieldManager.BallGoesNorth ? 1 : -1;
        var direction = new Vector2(0, ahead);
        if (Evades) {
            float nearest = 3.5f;
            foreach (var man in carrier.Side.Opponent.Men) {
                var off = man.GetPosition_XZ() - place;
                if (man.isEngagedInBlock || off.Y * ahead < 0.3f || off.Length() >= nearest) continue;
                nearest = off.Length();
                // Runs past the man on the open side, or toward the middle of the field if he is straight ahead.
                float side = MathF.Abs(off.X) < 0.1f ? -MathF.Sign(place.X) : -MathF.Sign(off.X);
                direction = new(side == 0 ? 1 : side, 1.5f * ahead);
            }
            if (nearest < jukeRadius && frames % 10 == 0) {
                if (direction.X * ahead > 0) hand.JukeRight();
                else hand.JukeLeft();
            }
        }
        // The sideline ends a run as a tackle does: turn away from it.
        if (MathF.Abs(place.X) > 11 && place.X * direction.X > 0) direction = new(0, ahead);
        hand.PushTo(direction);
    }
}
