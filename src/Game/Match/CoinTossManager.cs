namespace OrvoFootball;

/// <summary>The toss before the match and before overtime: the guests call, the winner kicks off or receives.</summary>
public sealed partial class CoinTossManager : Window {
    const float fade = 0.15f;
    /// <summary>Degrees a second, from the coin's edge.</summary>
    const float coinSpeed = 500, coinStart = 90;

    /// <summary>Whether the guests call heads.</summary>
    public bool selectedHeads;
    public bool awayTeamWonToss;
    /// <summary>Whether the coin spins: then no further call counts.</summary>
    public bool coinTossStarted;
    /// <summary>The coin's angle, in degrees: it turns over its side.</summary>
    public float CoinAngle { get; private set; }

    public void Init() =>
        (awayTeamBackground_Img.Color, homeTeamBackground_Img.Color) = (PersistentData.GetAwayBackgroundColor(), PersistentData.GetHomeBackgroundColor());

    public override void ShowWindow() {
        base.ShowWindow();
        if (TimeManager.IsInOvertime()) overtimeRules_CG.Open(fade);
        else overtimeRules_CG.Close(0);
        GUIManager.instance.matchupWindow.HideWindow();
        OfferCall();
    }

    void OfferCall() {
        coinTossStarted = false;
        awayCoinTossChoices_CG.Open(0);
        awayKickChoices_CG.Close(0);
        homeKickChoices_CG.Close(0);
        (awayCenterStatus_Txt.Text, homeCenterStatus_Txt.Text) = ("", $"Waiting for {PersistentData.GetAwayTeamCity()} to choose.");
        ShowWhoChooses(homeChooses: false);
        if (Game.Is2PMatch || !PersistentData.userIsHome && Game.UserCallsPlays) GUIManager.instance.SelectUIItem(awayHeads_Btn);
        else StartRoutine(CallForAI());
    }

    void ShowWhoChooses(bool homeChooses) {
        string Told(string team, bool chooses) => $"{team} {(chooses ? "CHOOSE" : "WAITING")}";
        awayFooterStatus_Txt.Text = Told(PersistentData.GetAwayTeamAbbreviation(), !homeChooses);
        homeFooterStatus_Txt.Text = Told(PersistentData.GetHomeTeamAbbreviation(), homeChooses);
    }

    IEnumerator<Wait> CallForAI() {
        awayHeads_Btn.IsInteractable = awayTails_Btn.IsInteractable = false;
        yield return Wait.Seconds(2);
        bool isTails = World.Current.Dice.Int(0, 2) == 1;
        (isTails ? awayTails_Btn : awayHeads_Btn).IsHeldDown = true;
        yield return Wait.Seconds(1);
        if (isTails) SelectTails();
        else SelectHeads();
    }

    public void SelectHeads() => Call(heads: true);
    public void SelectTails() => Call(heads: false);

    void Call(bool heads) {
        if (coinTossStarted) return;
        selectedHeads = heads;
        StartCoinToss();
    }

    public void StartCoinToss() => StartRoutine(Spin());

    IEnumerator<Wait> Spin() {
        coinTossStarted = true;
        awayHeads_Btn.IsInteractable = awayTails_Btn.IsInteractable = false;
        coin_Trans.Open(0);
        int halfTurns = World.Current.Dice.Int(8, 10);
        for (CoinAngle = coinStart; (int)MathF.Round(CoinAngle / 180) < halfTurns; CoinAngle += coinSpeed * World.Current.Clock.Delta) yield return Wait.Frame;
        awayTeamWonToss = selectedHeads == (halfTurns % 2 == 0);
        OfferKick();
    }

    void OfferKick() {
        awayHeads_Btn.IsHeldDown = awayTails_Btn.IsHeldDown = false;
        awayHeads_Btn.IsInteractable = awayTails_Btn.IsInteractable = true;
        awayCoinTossChoices_CG.Close(fade);
        (awayTeamWonToss ? awayKickChoices_CG : homeKickChoices_CG).Open(fade);
        if (!awayTeamWonToss) {
            (awayCenterStatus_Txt.Text, homeCenterStatus_Txt.Text) = ($"Waiting for {PersistentData.GetHomeTeamCity()} to choose.", "");
            ShowWhoChooses(homeChooses: true);
        }
        bool isComputers = Game.UserDoesNotCallPlays || Game.IsNot2PMatch && PersistentData.userIsHome == awayTeamWonToss;
        if (isComputers) StartRoutine(ChooseForAI());
        else GUIManager.instance.SelectUIItem(awayTeamWonToss ? awayKickoff_Btn : homeKickoff_Btn);
    }

    /// <summary>The computer always receives.</summary>
    IEnumerator<Wait> ChooseForAI() {
        var button = awayTeamWonToss ? awayReceive_Btn : homeReceive_Btn;
        yield return Wait.Seconds(1);
        button.IsHeldDown = true;
        yield return Wait.Seconds(1);
        button.IsHeldDown = false;
        if (awayTeamWonToss) SelectKickReturn_AwayTeam();
        else SelectKickReturn_HomeTeam();
    }

    public void SelectKickoff_AwayTeam() => PrepareKickoff(homeKicks: false);
    public void SelectKickReturn_AwayTeam() => PrepareKickoff(homeKicks: true);
    public void SelectKickoff_HomeTeam() => PrepareKickoff(homeKicks: true);
    public void SelectKickReturn_HomeTeam() => PrepareKickoff(homeKicks: false);

    /// <summary>Who kicks now receives after halftime.</summary>
    void PrepareKickoff(bool homeKicks) {
        var (match, plays) = (MatchManager.instance, PlayManager.instance);
        (match.homeTeamGetsBallAtHalf, match.homeTeamGotBallFirstInOT) = (homeKicks, !homeKicks);
        if (homeKicks == PersistentData.userIsHome) plays.ShowKickoffPlays();
        else plays.ShowKickReturnPlays();
        World.Current.Focus = null;
        coin_Trans.Close(0);
        GUIManager.instance.scoreClock.ShowWindow();
        FieldManager.instance.SetBallOnTee();
        match.SetCameraForMode();
        HideWindow();
        match.ChoosePlays();
    }
}
