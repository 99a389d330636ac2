namespace OrvoFootball.Tools.Balance;

/// <summary>A simulated user who plays a whole match. The coach calls his plays.</summary>
/// <param name="isGood">
/// Whether he throws to the open man, sprints, dodges and switches to the defender closest to the carrier. Otherwise he
/// runs straight ahead, throws to the first receiver, and chases the carrier with the man he was given.
/// </param>
/// <param name="device">0 is the keyboard, the others are controllers.</param>
/// <param name="trick">What he does in every play in the hope that it wins by itself.</param>
/// <param name="beginner">Plays in his place, if he has never played before.</param>
sealed class Gamer(bool isGood, Player player = Player.One, int device = 0, Trick? trick = null,
    Beginner? beginner = null) {
    /// <summary>Frames between two presses when there is no hurry.</summary>
    const int FramesBetweenPresses = 20;
    const float FullBar = 92;
    /// <summary>Seconds until he reacts to a pass.</summary>
    const float Reaction = 0.25f;

    Hand? hand;
    int frames;
    float pressedAt = -100, thrownAt = -1;
    bool hasThrown, goesForBall;

    public int Device => device;
    Side Side => Sides.Of(player);

    /// <summary>Runs in each frame of the match.</summary>
    public void Act(World game) {
        hand ??= new(game, device);
        frames++;
        if (Game.IsPlayActive) {
            Play(hand);
            return;
        }
        // Two users never press in the same frame: the game would always take player one's press first.
        bool mayPress = (frames + (int)player * FramesBetweenPresses / 2) % FramesBetweenPresses == 0;
        if (pressedAt > -100 || hasThrown || mayPress) LetGo(hand);
        if (MenuStack.self.Uppermost is GUI_Penalties { userDecides: true } foul && foul.IsVisible()) {
            if (!mayPress || foul.OnlyUser is { } decider && decider != player) return;
            if (PenaltyManager.instance.DecidePenaltyForAI(foul.decidingTeamIndex)) foul.AcceptPenalty();
            else foul.DeclinePenalty();
        } else if (MenuStack.self.Uppermost is not null) {
            if (mayPress) hand.TakeClosestMan();
        } else if (Game.IsPlaybookVisible) {
            if (mayPress && trick?.Call(Side) != true && beginner?.Call(Side) != true) hand.Tap('x', Pads.West);
        } else if (Side.IsOnOffense && Game.IsSpecialTeamsPlay && GUIManager.instance.kickMeter.IsVisible()) {
            Kick(hand);
        } else if (trick is not null && !Side.IsOnOffense && Game.IsRunOrPass) {
            Trick.WalkUp(hand, Side.SteeredMan, mayPress);
        } else if (mayPress && (!Game.IsSpecialTeamsPlay || !Side.IsOnOffense)) {
            hand.TakeClosestMan();
        }
    }

    void LetGo(Hand hand) {
        hand.LetGo();
        hand.Sprint(false);
        for (int i = 0; i < 5; i++) hand.HoldThrow(i, false);
        pressedAt = -100;
        thrownAt = -1;
        hasThrown = false;
        goesForBall = false;
    }

    /// <summary>A good user aims field goals between the posts and allows for the wind.</summary>
    void Kick(Hand hand) {
        if (beginner is not null) {
            beginner.Kick(hand);
            return;
        }
        var match = MatchManager.instance;
        var meter = GUIManager.instance.kickMeter;
        if (isGood && Game.IsFG) {
            // Units that the ball moves sideways on its way from the farthest spot: by a full push of the arrow, and
            // for each unit of wind.
            const float unitsPerPush = 10, farthestSpot = 26, unitsPerWind = 0.8f;
            float share = MathF.Min(1, MathF.Abs(FieldManager.OFFENSIVE_BACK_OF_ENDZONE - match.ballOn) / farthestSpot);
            float wanted = -(match.ballHashPosition + match.windSpeed.X * unitsPerWind * share) / (unitsPerPush * share)
                * Game.OffensiveFieldDirection;
            float off = Math.Clamp(wanted, -1, 1) - meter.GetKickDirection();
            if (MathF.Abs(off) >= 0.06f) {
                hand.Push(off > 0 ? Steered.Right : Steered.Left);
                return;
            }
            hand.Push(default);
        }
        if (MatchManager.instance.IsSnapAllowed && meter.GetKickPower() >= FullBar) hand.Snap();
    }

    void Play(Hand hand) {
        var men = PlayersManager.instance;
        float time = MatchManager.instance.playTimer * World.StepSeconds;
        var man = Side.SteeredMan;
        var carrier = men.ballHolderScript;
        if (carrier is not null && carrier == man) {
            bool isPasser = Game.IsPass && Game.BallIsNotThrownOrKicked && carrier.IsQB() && !men.convergeOnBall;
            if (isPasser) Pass(hand, time);
            else Run(hand, man, time);
        } else if (Side.IsOnOffense == Game.IsTurnover || carrier is null && Game.BS_IsOnGround) {
            Defend(hand, man, carrier, time);
        } else if (beginner is null || Game.IsRun) {
            hand.Push(Steered.Up);
        }
    }

    void Pass(Hand hand, float time) {
        const float earliestThrow = 1.3f, hurriedThrow = 2.8f, throwAwayAfter = 4;
        if (hasThrown || time < earliestThrow) return;
        if (beginner is not null) {
            hasThrown = beginner.Pass(hand, time);
            return;
        }
        if (!isGood) {
            hasThrown = true;
            hand.Throw(0);
            return;
        }
        int open = Steered.OpenMan(time < hurriedThrow ? 3 : 1.5f);
        if (open < 0 && time < throwAwayAfter) return;
        hasThrown = true;
        if (open < 0) hand.ThrowAway();
        else hand.HoldThrow(open, true);
    }

    void Run(Hand hand, PlayerAI man, float time) {
        if (beginner is not null) {
            beginner.Run(hand);
            return;
        }
        hand.Push(Steered.Up);
        if (!isGood) return;
        hand.Sprint();
        if (Presses.FindTackler(man) is { } side && time - pressedAt > Presses.PatientSeconds) {
            pressedAt = time;
            if (side > 0) hand.JukeLeft();
            else hand.JukeRight();
        }
    }

    void Defend(Hand hand, PlayerAI? man, PlayerAI? carrier, float time) {
        bool isLoose = carrier is null && (Game.BS_IsOnGround || Game.BS_IsFumble);
        if (isGood && Game.BS_IsInAirPass) {
            if (thrownAt < 0) thrownAt = time;
            if (time - thrownAt < Reaction) return;
            // He switches to the man closest to the pass, who runs to it by himself.
            if (!goesForBall) hand.TakeClosestMan();
            else if (man is { isGoingForThrownBall: false } && frames % 8 == 0) hand.DiveAtCarrier();
            goesForBall = true;
            return;
        }

        bool isRun = carrier is not null && !(carrier.IsQB() && carrier.IsQBInPocket());
        if (isGood && (isLoose || isRun) && time - pressedAt > Presses.PatientSeconds
            && (man is null || isLoose || !Presses.IsNear(man, carrier!))) {
            pressedAt = time;
            hand.TakeClosestMan();
        }
        if (man is null) {
            hand.Push(Steered.Up);
            return;
        }
        if (trick is not null && carrier is not null) {
            trick.Rush(hand, man, carrier);
            return;
        }
        if (beginner is not null) {
            beginner.Chase(hand, man);
            return;
        }
        var place = carrier?.trans.Position ?? BallManager.instance.GetPosition();
        if (isGood) hand.Sprint();
        if (isGood && carrier is not null) Presses.Chase(hand, man, carrier);
        else hand.PushTo(man.trans.Position, place);
    }
}
