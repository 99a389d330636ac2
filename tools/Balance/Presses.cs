namespace OrvoFootball.Tools.Balance;

/// <summary>
/// Measures what each button press is worth: the same plays with and without it, steered by the same simulated user.
/// Both are identical until the press, so the first frame that differs is the one in which it can be seen.
/// </summary>
static class Presses {
    /// <summary>
    /// Yards from the tackler at which the runner answers, and from the runner at which a defender dives.
    /// </summary>
    const float NearTackler = 2.5f, NearRunner = 1.5f;
    /// <summary>Seconds between two presses of a patient user, and of one who hammers the button.</summary>
    public const float PatientSeconds = 0.8f;
    const float HammeringSeconds = 0.2f;
    /// <summary>Two inches in units: a difference that can be seen from above.</summary>
    const float LeastVisible = 0.03f;

    /// <summary>
    /// One play by the simulated user, who always steers alike, with the press under test or without it.
    /// </summary>
    sealed class Try(Action<Steered.Moment, Try> act) {
        readonly List<(string State, Vector3 Place)> seen = [];
        float last = -100;
        /// <summary>Time of the last attempt to get out of a block.</summary>
        public float TriedAt = -100;
        /// <summary>Time at which the user saw the ball leave the passer's hand.</summary>
        public float? ThrownAt;
        int? pressedAt;

        public void Act(Steered.Moment moment) {
            if (moment.Man is { } man) seen.Add((man.anim.State, man.trans.Position));
            else seen.Add(default);
            act(moment, this);
        }

        /// <summary>
        /// True when the last press was at least this many seconds ago. Also notes the frame of the first press.
        /// </summary>
        public bool TryPress(Steered.Moment moment, float every) {
            if (moment.Time - last < every) return false;
            last = moment.Time;
            pressedAt ??= seen.Count;
            return true;
        }

        public int? FramesUntilSeen(Try without) {
            // When both plays have the press, there is nothing to compare.
            if (pressedAt is not { } from || without.pressedAt is not null) return null;
            for (int i = from; i < Math.Min(seen.Count, without.seen.Count); i++) {
                float apart = Vector3.Distance(seen[i].Place, without.seen[i].Place);
                if (seen[i].State != without.seen[i].State || apart > LeastVisible) return i - from + 1;
            }
            return null;
        }
    }

    delegate void Press(Steered.Moment moment, Try one);
    /// <summary>Steers a man in every play, and says when to press.</summary>
    delegate void Habit(Steered.Moment moment, Try one, Press? press);

    /// <param name="words">Measures only presses with these words in their name.</param>
    public static IEnumerable<Stat> Measure(int count, int seed, string words) {
        const double no = double.NaN;
        const double any = -100;
        var run = new Series(count, seed, Kind.Run, attacks: true, Run);
        var chase = new Series(count, seed, Kind.Run, attacks: false, Chase);
        var pass = new Series(count, seed, Kind.Pass, attacks: true, Pass);
        var cover = new Series(count, seed, Kind.Pass, attacks: false, Cover);
        Func<PlayResult, double> gain = play => play.Gain;
        Func<PlayResult, double> lost = play => play switch {
            { IsFumbled: false } => no,
            { IsFumbleLost: true } => 100,
            _ => 0,
        };
        Func<PlayResult, double> complete = play => play switch {
            not { IsAttempt: true, Aim: <= 20 } => no,
            { IsCaught: true } => 100,
            _ => 0,
        };
        (string, Series, Press, Func<PlayResult, double> Of, double Least, double Most)[] presses = [
            ("Sprint, yards a run", run, Sprint, gain, 0.4, 1),
            ("Side step away from the tackler, yards", run, (m, t) => Answer(m, t, side => Step(m, -side)), gain,
                0.8, 2),
            ("Side step into the tackler, yards", run, (m, t) => Answer(m, t, side => Step(m, side)), gain, any, 0),
            ("Side steps hammered, yards", run, (m, t) => Hammer(m, t, m.Hand.JukeRight), gain, any, 0),
            ("Spins hammered, yards", run, (m, t) => Hammer(m, t, m.Hand.Spin), gain, any, 0),
            ("Spin before the tackler, yards", run, (m, t) => Answer(m, t, _ => m.Hand.Spin()), gain, no, no),
            ("Dive before the tackler, yards", run, (m, t) => Answer(m, t, _ => m.Hand.Dive()), gain, no, no),
            // The user's own man starts near the runner, and half of the run is over by then: it may gain nothing.
            ("Nearest man to a run, yards allowed", chase, TakeNearest, gain, any, 0),
            ("Nearest man to a pass, yards allowed", cover, TakeNearestToBall, gain, any, -0.8),
            ("Dive at the runner, yards allowed", chase, DiveAtRunner, gain, no, no),
            ("Going for a fumble, % more recovered", chase, GoForFumble, lost, no, no),
            ("Hard pass up to 20 yards, % more complete", pass, (_, _) => { }, complete, 3, 100),
        ];
        foreach (var (what, plays, press, of, least, most) in presses) {
            if (!what.Contains(words, StringComparison.OrdinalIgnoreCase)) continue;
            var pairs = plays.With(press)
                .Zip(plays.Without.Value, (with, without) => (With: with, Without: without)).ToList();
            yield return Stats.Mean(what,
                pairs.Select(pair => of(pair.With.Result) - of(pair.Without.Result)).Where(double.IsFinite),
                difference => difference, least, most);
            if (plays == pass) {
                yield return Stats.Mean("  soft passes, yards a play", pairs, pair => pair.Without.Result.Gain);
                yield return Stats.Mean("  hard passes, yards a play", pairs, pair => pair.With.Result.Gain);
                yield return Stats.Share("  sacked, %", pairs, pair => pair.Without.Result.IsSacked);
            }
            int[] frames = [.. pairs.Select(pair => pair.With.Hand.FramesUntilSeen(pair.Without.Hand))
                .OfType<int>().Order()];
            if (frames.Length == 0) continue;
            int median = frames[frames.Length / 2];
            yield return new("  frames until half of them are seen", median, no, no, frames.Length);
        }
    }

    /// <summary>The same plays with each of the presses, and once without any.</summary>
    sealed class Series(int count, int seed, Kind kind, bool attacks, Habit habit) {
        public readonly Lazy<(Try Hand, PlayResult Result)[]> Without =
            new(() => All(count, seed, kind, attacks, habit, null));

        public (Try Hand, PlayResult Result)[] With(Press press) => All(count, seed, kind, attacks, habit, press);

        static (Try, PlayResult)[] All(int count, int seed, Kind kind, bool attacks, Habit habit, Press? press) =>
            ManyGames.Run(Enumerable.Range(0, count), number => {
                var hand = new Try((moment, one) => habit(moment, one, press));
                var type = kind == Kind.Run ? PlayType.Run : PlayType.Pass;
                var script = new Steered.Script("", attacks, plays => Steered.Some(plays, type, number), hand.Act);
                return (hand, Steered.Play(new(seed, number, kind), script).Result);
            });
    }

    // ---- how the user steers, with and without the press under test

    static void Run(Steered.Moment m, Try t, Press? press) {
        m.Hand.Push(Steered.Up);
        if (m.HasBall && m.Man!.indexInFormation != Slots.Passer) press?.Invoke(m, t);
    }

    /// <summary>
    /// Runs to where the runner will be. The closer he is, the more he aims at the runner himself, or he would run
    /// along beside him.
    /// </summary>
    public static void Chase(Hand hand, PlayerAI man, PlayerAI carrier) {
        const float mostSecondsAhead = 1, secondsAheadPerYard = 0.125f;
        float far = Vector3.Distance(man.trans.Position, carrier.trans.Position) / FieldManager.ONE_YARD;
        float ahead = MathF.Min(MathF.Min(mostSecondsAhead, far * secondsAheadPerYard), man.SecondsToMeet(carrier));
        hand.PushTo(man.trans.Position, carrier.trans.Position + carrier.capCollider.Velocity * ahead);
    }

    static void Chase(Steered.Moment m, Try t, Press? press) {
        press?.Invoke(m, t);
        if (m.Man is not { } man || m.Carrier is not { } carrier) return;
        Chase(m.Hand, man, carrier);
        if (carrier.indexInFormation == Slots.Passer) return;
        m.Hand.Sprint();
        // A blocked defender keeps trying to get out of the block.
        if (man.isEngagedInBlock && m.Time - t.TriedAt > PatientSeconds) {
            t.TriedAt = m.Time;
            m.Hand.Finesse();
        }
    }

    /// <summary>
    /// Waits while the passer has the ball, then runs to where it comes down, and after the man who caught it.
    /// </summary>
    static void Cover(Steered.Moment m, Try t, Press? press) {
        const float reaction = 0.25f;
        bool isThrown = Game.BS_IsInAirPass;
        if (isThrown) t.ThrownAt ??= m.Time;
        if (t.ThrownAt is not { } thrownAt || m.Time - thrownAt < reaction) return;
        press?.Invoke(m, t);
        if (m.Man is not { } man) return;
        m.Hand.Sprint();
        if (isThrown) m.Hand.PushTo(man.trans.Position, BallManager.instance.passDestination);
        else if (m.Carrier is { } carrier) Chase(m.Hand, man, carrier);
    }

    /// <summary>Throws with a tap, which is soft. A held button throws hard.</summary>
    static void Pass(Steered.Moment m, Try t, Press? press) {
        const float earliestThrow = 1.4f;
        if (m.Carrier is not { indexInFormation: Slots.Passer }
            || m.Time < earliestThrow
            || Steered.OpenMan() is not (>= 0 and var open)
            || !t.TryPress(m, 100)) {
            return;
        }
        if (press is null) m.Hand.Throw(open);
        else m.Hand.HoldThrow(open, true);
    }

    // ---- the presses

    static void Sprint(Steered.Moment m, Try t) {
        t.TryPress(m, 100);
        m.Hand.Sprint();
    }

    static void Hammer(Steered.Moment m, Try t, Action press) {
        if (t.TryPress(m, HammeringSeconds)) press();
    }

    static void Step(Steered.Moment m, int side) {
        if (side > 0) m.Hand.JukeRight();
        else m.Hand.JukeLeft();
    }

    /// <param name="press">Gets the side from which the tackler comes: 1 is the runner's right, -1 his left.</param>
    static void Answer(Steered.Moment m, Try t, Action<int> press) {
        if (FindTackler(m.Man!) is { } side && t.TryPress(m, PatientSeconds)) press(side);
    }

    /// <summary>
    /// Side from which somebody ahead is about to tackle the runner: 1 is his right, -1 his left; null for nobody.
    /// </summary>
    public static int? FindTackler(PlayerAI runner) {
        var place = runner.trans.Position;
        int ahead = FieldManager.BallGoesNorth ? 1 : -1;
        var tackler = (runner.onOffense ? Game.DefensivePlayers : Game.OffensivePlayers)
            .Where(man => !man.isEngagedInBlock && (man.trans.Position.Z - place.Z) * ahead > 0)
            .MinBy(man => Vector3.Distance(man.trans.Position, place));
        if (tackler is null || Vector3.Distance(tackler.trans.Position, place) > NearTackler * FieldManager.ONE_YARD)
            return null;
        return (tackler.trans.Position.X - place.X) * ahead > 0 ? 1 : -1;
    }

    static void TakeNearest(Steered.Moment m, Try t) {
        if (m.Carrier is not { } carrier || carrier.indexInFormation == Slots.Passer) return;
        bool isNear = m.Man is { } own && IsNear(own, carrier);
        if (!isNear && t.TryPress(m, PatientSeconds)) m.Hand.TakeClosestMan();
    }

    static void TakeNearestToBall(Steered.Moment m, Try t) {
        if (!Game.BS_IsInAirPass) TakeNearest(m, t);
        else if (t.TryPress(m, 100)) m.Hand.TakeClosestMan();
    }

    /// <summary>
    /// Whether the user's own man is almost as close to the carrier as the closest teammate: no need to switch.
    /// </summary>
    public static bool IsNear(PlayerAI own, PlayerAI carrier) {
        float Far(PlayerAI man) => Vector3.Distance(man.trans.Position, carrier.trans.Position);
        var team = own.onOffense ? Game.OffensivePlayers : Game.DefensivePlayers;
        return Far(own) <= team.Min(Far) + NearTackler * FieldManager.ONE_YARD;
    }

    static void DiveAtRunner(Steered.Moment m, Try t) {
        if (m.Man is not { } man || m.Carrier is not { indexInFormation: not Slots.Passer } carrier) return;
        bool isNear = Vector3.Distance(man.trans.Position, carrier.trans.Position) < NearRunner * FieldManager.ONE_YARD;
        if (isNear && t.TryPress(m, PatientSeconds)) m.Hand.DiveAtCarrier();
    }

    /// <summary>Switches to the man nearest to a loose ball, who runs to it.</summary>
    static void GoForFumble(Steered.Moment m, Try t) {
        if (m.Carrier is not null || !Game.BS_IsOnGround && !Game.BS_IsFumble) return;
        if (t.TryPress(m, 100)) m.Hand.TakeClosestMan();
        if (m.Man is { } man) m.Hand.PushTo(man.trans.Position, BallManager.instance.GetPosition());
    }
}
