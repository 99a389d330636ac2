namespace OrvoFootball;

/// <summary>The computer's snap, and the men who are in motion before it.</summary>
public partial class PlayersManager {
    /// <summary>The least seconds between the moment in which the last man stands at the line and the computer's snap.</summary>
    const float look = 0.5f;

    Routine? snapBallCoroutine;
    /// <summary>Somebody waits for the computer's snap: its men run to the line.</summary>
    public bool IsHurried { get; private set; }

    /// <summary>Snaps in some seconds, or waits on until nothing stands in the way.</summary>
    public void AISnapBall() {
        StopAISnapBallCoroutine();
        IsHurried = false;
        snapBallCoroutine = AISnapBallCoroutine(4);
    }

    /// <summary>Who defends or looks on has seen enough: the computer snaps as soon as all stand.</summary>
    public void HastenSnap() {
        if (IsHurried || !CanHurry || snapBallCoroutine is not { IsRunning: true }) return;
        StopAISnapBallCoroutine();
        IsHurried = true;
        snapBallCoroutine = AISnapBallCoroutine(0);
    }

    public void StopAISnapBallCoroutine() => snapBallCoroutine?.Stop();

    public Routine AISnapBallCoroutine(float timeToSnapInSeconds) {
        return StartRoutine(Steps());
        IEnumerator<Wait> Steps() {
            bool isAwaited = false;
            for (float wait = timeToSnapInSeconds; ;) {
                var harness = SpeedSimulationManager.instance;
                yield return Wait.Seconds(harness is { IsRunning: true } ? harness.TimeBeforeSnap
                    : IsHastened || IsWaitSkipped || isAwaited ? 0.1f : IsPressed ? 0.5f : wait + World.Current.Dice.Float(0, 1.5f));
                if (!TimeoutManager.NoTimoutCalled() || Game.IsPlayActive) yield break;
                wait = 2;
                var (match, windows, penalties) = (matchManager, GUIManager.instance, PenaltyManager.instance);
                bool isWatched = World.Current.Host.IsWatched && harness is not { IsRunning: true };
                if (!match.IsSnapAllowed || Game.HasScreenOverlay || Game.IsPlaybookVisible
                    || windows.hotRouteManager.IsSelectingReceiver() || penalties.isPenaltyOnPlay || isWatched && IsThereAPlayerInMotion()) {
                    isAwaited = isWatched;
                    continue;
                }
                // Who defends has a moment to look at them as they stand, and nobody waits before somebody is sent in motion.
                if (isAwaited) {
                    (isAwaited, wait) = (!LetsClockRun() && SendsSomebody(), look);
                    if (!IsHastened) continue;
                }
                KeepDefender(Player.One);
                if (penalties.IsPenaltyBeforePlay(PersistentData.GetOffensiveTeamIndex())) {
                    match.DisallowSnap();
                    windows.penaltyGUI.ShowPenalty(1);
                    yield break;
                }
                if (LetsClockRun()) {
                    wait = 3;
                    continue;
                }
                if (SendsSomebody()) {
                    isAwaited = isWatched;
                    continue;
                }
                match.SnapBall(World.Current.Input.Pointer);
                yield break;
            }
        }
    }

    /// <summary>Whether somebody is on his way to another spot, or goes there now: that is decided once a play.</summary>
    bool SendsSomebody() {
        var motion = GUIManager.instance.motionManager;
        return !IsPressed && (motion.HasAIMadeAMotionDecision() ? IsThereAPlayerInMotion() : HasTimeForMotion && motion.ShouldAIMotion());
    }

    static bool HasTimeForMotion => !TimeManager.IsPlayClockRunning() || TimeManager.GetPlayClockTime() >= 8;
    /// <summary>Nobody makes those snap who let the clock run out.</summary>
    bool IsHastened => IsHurried && !LetsClockRun();
    /// <summary>Whether there is anything to hurry: who defends against a leader needs each second that the others let run.</summary>
    public static bool CanHurry => !Sides.Defense.IsUsers || !LetsClockRun();
    /// <summary>But who only waits for them need not look on: the clock runs faster.</summary>
    public bool IsWaitSkipped => IsHurried && LetsClockRun() && CanHurry;
    /// <summary>One of the clocks is about to run out: he snaps as soon as he may.</summary>
    bool IsPressed => IsHastened || TimeManager.IsPlayClockRunning() && TimeManager.GetPlayClockTime() <= 5 || playManager.IsComputerHurrying;

    /// <summary>Who leads at the end is in no hurry.</summary>
    static bool LetsClockRun() => Game.IsOffenseWinning && TimeManager.IsFourthQuarter() && TimeManager.GetDisplayMinutes() <= 1
        && TimeManager.IsGameClockRunning() && PenaltyManager.OptDelayOfGame && TimeManager.GetPlayClockTime() >= 11;

    /// <summary>Ends his gesture after half a second.</summary>
    public Routine ResetAudible(Animator a) {
        return StartRoutine(Steps());
        IEnumerator<Wait> Steps() {
            for (int i = 0; i < 30; i++) yield return Wait.GameFrame;
            a.SetInteger(PlayerAI.hash.audibleInt, 0);
        }
    }

    public bool IsThereAPlayerInMotion() {
        var offense = Game.OffensivePlayers;
        for (int i = 6; i < offense.Count; i++) if (offense[i].isInMotion) return true;
        return false;
    }

    public bool IsThereAPlayerInMotionNearTheQB() {
        var offense = Game.OffensivePlayers;
        for (int i = 6; i < offense.Count; i++)
            if (offense[i].isInMotion && MathF.Abs(offense[i].trans.Position.X - matchManager.ballHashPosition) < 2 * FieldManager.ONE_YARD) return true;
        return false;
    }
}
