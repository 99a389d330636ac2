namespace OrvoFootball;

/// <summary>Tells of a foul and asks the other side whether it accepts the penalty. The match waits while it is there.</summary>
public sealed partial class GUI_Penalties : Window {
    const float aiDecideDelay = 2.5f, aiShowDelay = 1;

    public Penalty penalty;
    public bool userDecides;
    public PlayerData? penalizedPlayer;
    /// <summary>The team that was not penalised.</summary>
    public int decidingTeamIndex;

    public void Init() { }

    /// <summary>Shows the penalty of a foul before the snap; the others wait for the play's resolution.</summary>
    public Routine ShowPenalty(float showInBarWaitTime) => StartRoutine(Announce(showInBarWaitTime));

    IEnumerator<Wait> Announce(float showInBarWaitTime) {
        var foul = PenaltyManager.instance.GetPenaltyOnPlay();
        if (foul.type == PenaltyType.None) yield break;
        penalty = foul;
        MatchManager.instance.ResetPlay();
        if (foul.time != PenaltyTime.PrePlay) yield break;
        ShowPenaltyInScoreClock();
        yield return Wait.Seconds(showInBarWaitTime);
        ShowWindow(foul, PersistentData.Is2PMatch || PersistentData.UserCallsPlays && foul.teamIndex != PersistentData.GetUserTeamIndex());
    }

    public void ShowWindow(Penalty penaltyOnPlay, bool userCanDecide) {
        (penalty, userDecides, penalizedPlayer) = (penaltyOnPlay, userCanDecide, penaltyOnPlay.penalizedPlayer);
        SetInformationWindow();
        SetDecisionWindow();
        ShowAtOnce();
    }

    public override void HideWindow() {
        HideAtOnce();
        HidePenaltyInScoreClock();
    }

    public void ShowPenaltyInScoreClock() => GUIManager.instance.scoreClock.ShowPenalty();
    public void HidePenaltyInScoreClock() => GUIManager.instance.scoreClock.HidePenalty();

    public void SetInformationWindow() { }

    public void SetDecisionWindow() {
        int home = PersistentData.GetHomeTeamIndex();
        decidingTeamIndex = penalty.teamIndex == home ? PersistentData.GetAwayTeamIndex() : home;
        if (!userDecides) DecideForAI();
    }

    public Routine DecideForAI() => StartRoutine(Decide());

    IEnumerator<Wait> Decide() {
        yield return Wait.Seconds(aiDecideDelay);
        bool accepts = PenaltyManager.instance.DecidePenaltyForAI(decidingTeamIndex);
        yield return Wait.Seconds(aiShowDelay);
        if (accepts) AcceptPenalty();
        else DeclinePenalty();
    }

    public void AcceptPenalty() => Answer(true);
    public void DeclinePenalty() => Answer(false);

    void Answer(bool isAccepted) {
        PenaltyManager.instance.isPenaltyAccepted = isAccepted;
        HideWindow();
        var match = MatchManager.instance;
        match.checkForEndOfQuarter = false;
        if (penalty.time != PenaltyTime.PrePlay) return;
        // The play never began: it ends here, so that its resolution moves the ball.
        var play = PlayManager.instance;
        (play.playActive, play.playOver, play.playIsCleanedUp) = (false, true, false);
        match.EndPlay(PlayEndType.PrePlayPenalty);
    }

    public void ResetFocusToWindow() { }
}
