using System.Globalization;

namespace OrvoFootball;

/// <summary>
/// The toss before the match and before overtime: the away team calls, the winner kicks off or receives.
/// </summary>
public sealed partial class CoinTossManager : MenuWindow {
    const float ChoiceFadeSeconds = 0.15f;
    /// <summary>The coin's speed in degrees per second, and its angle at the start.</summary>
    const float CoinDegreesPerSecond = 500, CoinStartAngle = 90;

    /// <summary>Whether the away team calls heads.</summary>
    public bool selectedHeads;
    public bool awayTeamWonToss;
    /// <summary>Whether the coin has been tossed: then no further call counts.</summary>
    public bool coinTossStarted;
    /// <summary>The coin's angle in degrees, end over end: edge-on at 0, tails at 90, heads at 270.</summary>
    public float CoinAngle { get; private set; }

    Element? firstChoice;

    public override bool HasBottomBar => false;
    public override CornerButton? Corner => CornerButton.None;
    public override Element? FirstFocus => firstChoice;
    /// <summary>With two users, only the one whose team has the choice can use this window.</summary>
    public override Player? OnlyUser {
        get {
            if (Game.IsNot2PMatch || firstChoice is null) return null;
            return isHomeChoosing ? Sides.Home.Player : Sides.Away.Player;
        }
    }

    /// <summary>Opens the pause menu, because before a kickoff there is nothing to go back to.</summary>
    public override void ReturnToPreviousMenu() => GUIManager.instance.pauseWindow.ShowWindow();

    bool isHomeChoosing;

    public void Init() => ShowTeams();

    public override void ShowWindow() {
        base.ShowWindow();
        if (TimeManager.IsInOvertime()) overtimeRules_CG.Open(ChoiceFadeSeconds);
        else overtimeRules_CG.Close(0);
        GUIManager.instance.matchupWindow.HideWindow();
        GUIManager.instance.scoreClock.HideWindow();
        FieldManager.instance.HideLines();
        OfferCall();
    }

    void OfferCall() {
        coinTossStarted = false;
        CoinAngle = CoinStartAngle;
        TurnCoin(0);
        coin_Trans.Open(ChoiceFadeSeconds);
        awayCoinTossChoices_CG.Open(0);
        awayKickChoices_CG.Close(0);
        homeKickChoices_CG.Close(0);
        awayCenterStatus_Txt.Text = "";
        homeCenterStatus_Txt.Text = WaitingFor(PersistentData.GetAwayTeamCity());
        ShowWhoChooses(homeChooses: false);
        if (Sides.Away.IsCalledByUser) LetUserChoose(awayHeads_Btn);
        else StartRoutine(CallForAI());
    }

    /// <summary>Lets a user choose, starting at this button.</summary>
    void LetUserChoose(Element first) {
        firstChoice = first;
        GUIManager.instance.SelectUIItem(first);
        // A user who taps to get past the toss must not choose before he sees the question.
        first.Parent!.IgnorePresses();
    }

    /// <summary>Writes the city in title case, as a sentence needs it.</summary>
    static string WaitingFor(string city) =>
        $"Waiting for {CultureInfo.InvariantCulture.TextInfo.ToTitleCase(city.ToLowerInvariant())} to choose.";

    void ShowWhoChooses(bool homeChooses) {
        isHomeChoosing = homeChooses;
        firstChoice = null;
        ShowStatus(awayFooterStatus_Txt, PersistentData.GetAwayTeamAbbreviation(), !homeChooses);
        ShowStatus(homeFooterStatus_Txt, PersistentData.GetHomeTeamAbbreviation(), homeChooses);

        static void ShowStatus(Element footer, string team, bool chooses) {
            footer.Color = chooses ? Theme.White : Theme.Soft;
            footer.Text = $"{team} {(chooses ? "CHOOSE" : "WAITING")}";
        }
    }

    IEnumerator<Wait> CallForAI() {
        awayCoinTossChoices_CG.TakesInput = false;
        yield return Wait.Seconds(2);
        bool isTails = World.Current.Dice.Int(0, 2) == 1;
        MarkCall(heads: !isTails);
        Sounds.PlayButtonToggle();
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

    /// <summary>Keeps the called button pressed, so that the call can be read while the coin is in the air.</summary>
    void MarkCall(bool? heads) {
        awayHeads_Btn.IsHeldDown = heads == true;
        awayTails_Btn.IsHeldDown = heads == false;
    }

    IEnumerator<Wait> Spin() {
        coinTossStarted = true;
        awayCoinTossChoices_CG.TakesInput = false;
        MarkCall(selectedHeads);
        World.Current.Focus = firstChoice = null;
        int halfTurns = World.Current.Dice.Int(8, 10);
        CoinAngle = CoinStartAngle;
        while ((int)MathF.Round(CoinAngle / 180) < halfTurns) {
            TurnCoin((CoinAngle - CoinStartAngle) / (180 * halfTurns - 180));
            yield return Wait.Frame;
            CoinAngle += CoinDegreesPerSecond * World.Current.Clock.Delta;
        }
        CoinAngle = 180 * halfTurns - CoinStartAngle;
        TurnCoin(1);
        awayTeamWonToss = selectedHeads == (halfTurns % 2 == 0);
        OfferKick();
    }

    void OfferKick() {
        MarkCall(null);
        awayCoinTossChoices_CG.Close(ChoiceFadeSeconds);
        var choices = awayTeamWonToss ? awayKickChoices_CG : homeKickChoices_CG;
        choices.Open(ChoiceFadeSeconds);
        if (!awayTeamWonToss) {
            awayCenterStatus_Txt.Text = WaitingFor(PersistentData.GetHomeTeamCity());
            homeCenterStatus_Txt.Text = "";
            ShowWhoChooses(homeChooses: true);
        }
        bool isComputerChoosing = !(awayTeamWonToss ? Sides.Away : Sides.Home).IsCalledByUser;
        choices.TakesInput = !isComputerChoosing;
        if (isComputerChoosing) StartRoutine(ChooseForAI());
        else LetUserChoose(awayTeamWonToss ? awayKickoff_Btn : homeKickoff_Btn);
    }

    /// <summary>The computer always receives.</summary>
    IEnumerator<Wait> ChooseForAI() {
        var button = awayTeamWonToss ? awayReceive_Btn : homeReceive_Btn;
        yield return Wait.Seconds(1);
        button.IsHeldDown = true;
        Sounds.PlayButtonToggle();
        yield return Wait.Seconds(1);
        button.IsHeldDown = false;
        if (awayTeamWonToss) SelectKickReturn_AwayTeam();
        else SelectKickReturn_HomeTeam();
    }

    public void SelectKickoff_AwayTeam() => PrepareKickoff(homeKicks: false);
    public void SelectKickReturn_AwayTeam() => PrepareKickoff(homeKicks: true);
    public void SelectKickoff_HomeTeam() => PrepareKickoff(homeKicks: true);
    public void SelectKickReturn_HomeTeam() => PrepareKickoff(homeKicks: false);

    /// <summary>The team that kicks off now receives after halftime.</summary>
    void PrepareKickoff(bool homeKicks) {
        var match = MatchManager.instance;
        match.homeTeamGetsBallAtHalf = homeKicks;
        match.homeTeamGotBallFirstInOT = !homeKicks;
        PlayManager.ShowPlaysForKickoff(homeKicks ? Sides.Home : Sides.Away);
        // The toss can swap the huddles. The camera cuts here, so nobody sees the men change places.
        PlayersManager.instance.PutAllPlayersInHuddle();
        World.Current.Focus = null;
        coin_Trans.Close(0);
        GUIManager.instance.scoreClock.ShowWindow();
        FieldManager.instance.SetBallOnTee();
        match.SetCameraForMode();
        HideWindow();
        match.RestartPlayCalling();
    }
}
