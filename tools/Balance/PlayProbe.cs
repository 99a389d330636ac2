namespace OrvoFootball.Tools.Balance;

/// <summary>Watches a play from the snap to the whistle and notes what happens.</summary>
sealed class PlayProbe(PlayResult result) : Component {
    BallState ball;
    PlayerAI? holder;
    /// <summary>Whether a returner was waiting for the kick as it came down.</summary>
    bool isAwaited;
    Vector3 ballLeftFrom;
    (Vector3 Place, Vector3 Velocity) lastBall;
    float direction;
    double beganAt = -1;

    public Film? Film { get; private set; }
    public bool KeepsFilm { get; init; }
    public bool IsOver { get; private set; }

    protected override int Order => 900;

    protected override void FixedStep() {
        var match = MatchManager.instance;
        var play = PlayManager.instance;
        if (beganAt < 0) beganAt = World.Current.Clock.GameTime;
        if (IsOver || !play.playActive && match.playTimer == 0) return;
        if (direction == 0) Begin(match, play);
        var man = PlayersManager.instance.ballHolderScript;
        Film?.Note(Game.OffensivePlayers, Game.DefensivePlayers, BallManager.instance.GetPosition(), man);
        float now = match.playTimer * 0.02f;
        var state = BallManager.instance.ballState;
        if (state != ball) NoteBallState(state, man, now);
        if (man is { onOffense: true }) NoteCarrier(man, match.ballHashPosition, now);
        ball = state;
        holder = man ?? holder;
        if (state == BallState.Kick && play.playActive)
            isAwaited = Game.DefensivePlayers.Exists(returner => returner.isGoingForThrownBall);
        lastBall = (BallManager.instance.GetPosition(), BallManager.instance.GetVelocity());
        if (!play.playActive) End(match, play, now);
    }

    /// <summary>Notes hand-offs, and who crosses the line.</summary>
    void NoteCarrier(PlayerAI carrier, float ballSpot, float now) {
        var place = carrier.trans.Position;
        bool isPasser = carrier.indexInFormation == Slots.Passer;
        bool isBeyondLine = FieldManager.IsBeyondLineOfScrimmage(place.Z);
        if (result.IsRun && !isPasser && carrier != holder) result.HandedOff ??= now;
        if (result.IsRun && isBeyondLine) result.Crossed ??= MathF.Abs(place.X - ballSpot) / FieldManager.ONE_YARD;
        if (result.IsPass && isPasser && isBeyondLine && result.Thrown is null) result.PasserRan = true;
    }

    void Begin(MatchManager match, PlayManager play) {
        var offense = play.savedOffPlay;
        direction = Game.OffensiveFieldDirection;
        ball = BallManager.instance.ballState;
        result.Ready = (float)(World.Current.Clock.GameTime - beganAt);
        result.Type = play.playType;
        result.Offense = $"{offense.formation.GetBaseFormationString()} {offense.playName}";
        result.Defense = play.savedDefPlay.playName;
        result.Kind = offense.playConcept;
        result.Concept = offense.GetPlayConceptString();
        result.Rushers = Game.DefensivePlayers.Count(man => man.defensiveAssignment == DefensiveAssignment.Blitz);
        if (KeepsFilm)
            Film = new Film { Direction = direction, Scrimmage = match.savedLineOfScrim, LineToGain = match.firstDown };
    }

    void NoteBallState(BallState state, PlayerAI? man, float now) {
        var place = BallManager.instance.GetPosition();
        switch (state) {
            case BallState.InAirPass when result.Thrown is null:
                result.Thrown = now;
                ballLeftFrom = place;
                result.IsThrownAway = PlayersManager.instance.isThrowingBallAway;
                NoteThrow(Game.OffensiveQB.trans.Position);
                break;
            case BallState.Kick when result.Kicked is null:
                result.Kicked = now;
                ballLeftFrom = place;
                break;
        }
        if (result.Kicked is not null
            && result.CameDown is null
            && state is BallState.OnGround or BallState.PlayersHands
            && ball == BallState.Kick) {
            result.CameDown = now;
            result.Flight = (place.Z - MatchManager.instance.savedLineOfScrim) * direction / FieldManager.ONE_YARD;
            ballLeftFrom = place;
        }
        if (state == BallState.PlayersHands
            && ball is BallState.InAirPass or BallState.InAirDeflected
            && man is not null
            && result.Thrown is not null) {
            result.IsCaught = man.onOffense;
            result.IsIntercepted = !man.onOffense;
            result.Flight = Vector3.Distance(place, ballLeftFrom) / FieldManager.ONE_YARD;
        }
        if (ball == BallState.InAirPass) NoteEndOfPass(state, man);
    }

    /// <summary>Notes who touched a pass first, and how free its receiver was then.</summary>
    void NoteEndOfPass(BallState state, PlayerAI? catcher) {
        var deflector = Game.DefensivePlayers.Find(defender => defender.hasDeflectedPass);
        var receiver = PlayersManager.instance.intendedReceiver;
        if (state == BallState.OnGround) result.IsOutOfReach = true;
        if (state == BallState.InAirDeflected) {
            result.IsKnockedAway |= deflector is not null;
            result.IsMissed |= deflector is null;
            if (deflector is not null) result.Hands = deflector.currentCatchAnimation;
        }
        bool isTouched = state is BallState.InAirDeflected or BallState.PlayersHands;
        if (isTouched && (catcher ?? deflector ?? receiver) is { } first) result.Gap = GapTo(first);

        if (receiver is null) return;
        var place = receiver.trans.Position;
        if (!result.IsKnockedAway) result.Hands = receiver.intendedCatchAnimation;
        result.Receiver = receiver.indexInFormation;
        result.Aside = MathF.Abs(place.X) / FieldManager.ONE_YARD;
        result.Depth = (place.Z - MatchManager.instance.savedLineOfScrim) * direction / FieldManager.ONE_YARD;
        foreach (var defender in Game.DefensivePlayers)
            result.Separation = MathF.Min(result.Separation,
                Vector3.Distance(defender.trans.Position, place) / FieldManager.ONE_YARD);
    }

    void NoteThrow(Vector3 passer) {
        result.Aim = (BallManager.instance.passDestination.Z - MatchManager.instance.savedLineOfScrim) * direction
            / FieldManager.ONE_YARD;
        var receiver = PlayersManager.instance.intendedReceiver;
        foreach (var man in Game.DefensivePlayers) {
            var place = man.trans.Position;
            if (!man.isEngagedInBlock)
                result.Rush = MathF.Min(result.Rush, Vector3.Distance(place, passer) / FieldManager.ONE_YARD);
            if (receiver is null) continue;
            result.Cover = MathF.Min(result.Cover,
                Vector3.Distance(place, receiver.trans.Position) / FieldManager.ONE_YARD);
            result.IsMan |= man.defensiveAssignment == DefensiveAssignment.ManCoverage && man.coverageOn == receiver;
        }
        foreach (var other in Game.OffensivePlayers) {
            var place = other.trans.Position;
            if (other == receiver
                || other.offensiveAssignment != OffensiveAssignment.PassRoute
                || !FieldManager.IsBeyondLineOfScrimmage(place.Z)) {
                continue;
            }
            float nearest = Game.DefensivePlayers.Min(man => Vector3.Distance(man.trans.Position, place));
            result.Alone = MathF.Max(result.Alone, nearest / FieldManager.ONE_YARD);
        }
    }

    /// <summary>Yards between the ball's path in the last step and the nearer hand.</summary>
    float GapTo(PlayerAI man) {
        var way = lastBall.Velocity * World.StepSeconds;
        float nearest = 100;
        foreach (var hand in (ReadOnlySpan<Node>)[man.rightHandFinger, man.leftHandFinger]) {
            var to = hand.Position - lastBall.Place;
            float share = Math.Clamp(Vector3.Dot(to, way) / MathF.Max(way.LengthSquared(), 1e-6f), 0, 1);
            nearest = MathF.Min(nearest, (to - way * share).Length());
        }
        return nearest / FieldManager.ONE_YARD;
    }

    void End(MatchManager match, PlayManager play, float now) {
        IsOver = true;
        result.End = play.playEndType;
        result.Lasted = now;
        result.BrokenTackles = PlayerAI.brokenTacklesThisPlay;
        // The game keeps no end spot for a touchdown. After a turnover this is the other goal line.
        float end = result.End == PlayEndType.Touchdown ? FieldManager.OFFENSIVE_GOAL_LINE : FieldManager.tempBallPos;
        result.Yards = (end - match.savedLineOfScrim) * direction / FieldManager.ONE_YARD;
        if (result.Kicked is not null) result.Return = (ballLeftFrom.Z - end) * direction / FieldManager.ONE_YARD;
        result.IsReturned = result.Kicked is not null && holder is { onOffense: false }
            && result.End is PlayEndType.Tackle or PlayEndType.OOB or PlayEndType.Touchdown;
        result.IsFumbled = match.fumbleOccured;
        result.IsFumbleLost = result.IsFumbled && match.turnover;
        result.IsSacked = result.IsPass
            && result.Thrown is null
            && result.End == PlayEndType.Tackle
            && holder is { indexInFormation: Slots.Passer, onOffense: true }
            && result.Yards < 0;
        result.IsKept = result.Kicked is not null && !match.turnover && holder is { onOffense: true };
        result.IsGood = result.End == PlayEndType.MadeFG;
        result.IsMuffed = isAwaited && result.End != PlayEndType.OOB_In_Endzone && holder is not { onOffense: false };
        result.IsDropped = BallManager.instance.passWasDropped;
        foreach (var man in Game.OffensivePlayers.Concat(Game.DefensivePlayers)) {
            int x = BitConverter.SingleToInt32Bits(man.trans.Position.X);
            int z = BitConverter.SingleToInt32Bits(man.trans.Position.Z);
            result.Checksum = result.Checksum * 31 + (x ^ z * 17);
        }
    }
}
