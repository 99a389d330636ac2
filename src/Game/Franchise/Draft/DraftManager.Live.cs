namespace OrvoFootball;

// The live draft: the team on the clock, and its pick.
public partial class DraftManager {
    const int TicksPerSecond = 50, FastestSpeedIndex = 0, MediumSpeedIndex = 2, PicksShown = 3;
    const float SecondsBeforeReveal = 2, SecondsAfterReveal = 3, TickerSpeed = 62.5f;
    /// <summary>Time for each pick, from the fastest speed to the slowest. A tick is 1/50 s.</summary>
    static readonly (string Name, int Ticks)[] speeds =
        [("very fast", 100), ("fast", 250), ("medium", 500), ("slow", 1000), ("very slow", 1500)];

    public int pickSpeed = MediumSpeedIndex;
    /// <summary>Ticks (1/50 s) left for the team on the clock. Below 0 the clock is stopped.</summary>
    float pickTimer = -1;
    Routine? pickSequence;

    public override void Init() {
        pickSpeed = MediumSpeedIndex;
        draftSummaryRound = 0;
    }

    /// <summary>
    /// Shows the live draft, which exists only between the end of the season and the end of the draft.
    /// </summary>
    public void ShowLiveDraftTab() {
        if (!CanShowLiveDraft) return;
        ShowSection(LiveSection);
        SetPickSpeedText();
        SetTeamDisplay();
        skip_Btn.IgnorePresses();
        if (League.draftStarted) return;
        pickTimer = -1;
        countdown_Txt.Text = "";
        startDraft_CG.Open();
        // A hasty double press on "Draft" would start it, and close the trade of picks.
        startDraft_Btn.IgnorePresses();
    }

    public void StartDraft() {
        if (League.draftStarted) return;
        OpenDraft();
        hasChanged = true;
        startDraft_CG.Close();
        SetTeamDisplay();
        skip_Btn.IgnorePresses();
    }

    void HideStartDraftWindow() {
        Sounds.PlayButtonBack();
        startDraft_CG.Close();
        ShowDraftPlayersTab();
    }

    /// <summary>Puts the next team on the clock. After the last pick, shows what the user's team got.</summary>
    void SetTeamDisplay() {
        SetRoundAndPickText();
        if (League.draftCompleted) {
            live_Tab.IsInteractable = false;
            ShowTeamSummaryTab();
            return;
        }
        skip_Btn.Text = HasUserPickLeft ? "Skip to your pick" : "Skip to end";
        ShowNextPicks();
        SetBottomBarPickOrder();
        var team = Franchise.GetTeamData(TeamOnClock);
        ShowTeam(team);
        SetAreaOfNeed(team);
        SwapPanels(onTheClock, pickIsIn);
        SwapPanels(areaOfNeed, pickPanel);
        pickTimer = IsUsersTurn ? -1 : speeds[pickSpeed].Ticks;
        countdown_Txt.Styled(IsUsersTurn ? "t56" : "n96").Text = IsUsersTurn ? "Your\npick!" : "";
        toPick_Txt.IsShown = !IsUsersTurn;
        if (!IsUsersTurn) ShowTimeLeft();
    }

    static void SwapPanels(Element shown, Element hidden) {
        shown.Open();
        hidden.Close();
    }

    static bool HasUserPickLeft => Enumerable.Range(0, League.numberOfDraftRounds)
        .Any(round => UsersPicksIn(round).Any(place => IsStillToCome(round, place)));

    static bool IsStillToCome(int round, int place) => round > League.draftRound
        || round == League.draftRound && place >= League.currentPickIndexInRound;

    void CountDownForPick() {
        if (pickTimer <= 0) return;
        pickTimer = Math.Max(0, pickTimer - TicksPerSecond * World.Current.Clock.Delta);
        ShowTimeLeft();
        if (pickTimer > 0) return;
        pickTimer = -1;
        pickSequence = StartRoutine(StartPickSequence());
    }

    void ShowTimeLeft() => countdown_Txt.Text = $":{(int)MathF.Ceiling(pickTimer / TicksPerSecond):00}";

    /// <summary>Makes the team's pick at once, and then reveals it step by step.</summary>
    IEnumerator<Wait> StartPickSequence() {
        var team = Franchise.GetTeamData(TeamOnClock);
        Sounds.PlayDraftPick();
        pickTitle_Txt.Text = team.GetFullDisplayName();
        pickedPlayer_Txt.Text = "";
        pickedPosition_Txt.Text = "";
        pickedPortrait_Img.Picture = team.GetLargeLogo();
        pickedGrade.IsShown = false;
        SwapPanels(pickIsIn, onTheClock);
        var player = FindDraftPickForTeam(team.TeamIndex);
        hasChanged = true;
        yield return Wait.Seconds(SecondsBeforeReveal);
        ShowDraftPick(player, team);
        yield return Wait.Seconds(SecondsAfterReveal);
        pickSequence = null;
        SetTeamDisplay();
    }

    void StopPickSequence() {
        pickSequence?.Stop();
        pickSequence = null;
        pickTimer = -1;
    }

    void ShowDraftPick(PlayerData player, TeamData team) {
        pickedPortrait_Img.Picture = PortraitManager.self.LoadPlayerPortrait(player, team);
        pickedPlayer_Txt.Text = $"{player.FirstName}\n{player.LastName}";
        pickedPosition_Txt.Text = $"{player.PlayerPosition}";
        pickedGrade_Txt.Text = TeamData.GetAttributeGradeFromNumber(player.GetOverall());
        pickedGrade.IsShown = true;
        pickNumber_Txt.Text = roundAndPick_Txt.Text;
        nextTeam_Txt.Text = League.draftCompleted ? "" : $"{Franchise.GetTeamData(TeamOnClock).GetCity()} is next";
        SwapPanels(pickPanel, areaOfNeed);
    }

    public void SkipToUserPick() {
        StopPickSequence();
        DraftForTeamsUntilUserPick();
        hasChanged = true;
        if (League.draftCompleted) SetTeamDisplay();
        else ShowDraftPlayersTab();
    }

    /// <summary>
    /// Switches to the next faster speed, or from the fastest back to the slowest. Takes effect with the next team.
    /// </summary>
    public void ChangePickSpeed() {
        Sounds.PlayButtonToggle();
        pickSpeed = pickSpeed == FastestSpeedIndex ? speeds.Length - 1 : pickSpeed - 1;
        SetPickSpeedText();
    }

    void SetPickSpeedText() => speed_Btn.Text = $"Speed: {speeds[pickSpeed].Name}";

    // ---- the team on the clock, its needs, and the next picks

    void ShowTeam(TeamData team) {
        var color = TeamColor.Of(team);
        teamBackground.Filled(color.Background);
        teamLogo_Img.Picture = team.GetLargeLogo();
        teamShade_Img.Picture = team.GetLargeLogo();
        teamCity_Txt.Text = team.GetCity();
        teamName_Txt.Text = team.GetName();
        Element[] textsOnTeamColor = [
            clockTitle_Txt, teamCity_Txt, teamName_Txt,
            pickCaption_Txt, pickTitle_Txt, pickedPlayer_Txt, pickedPosition_Txt,
        ];
        foreach (var text in textsOnTeamColor) text.Color = color.Ink;
    }

    void ShowNextPicks() {
        for (int i = 0; i < PicksShown; i++) {
            int place = League.currentPickIndexInRound + i;
            int round = League.draftRound + place / League.NumberOfTeamsInFranchise;
            place %= League.NumberOfTeamsInFranchise;
            var (line, text, logo) = nextPicks[i];
            line.IsShown = round < League.numberOfDraftRounds;
            if (!line.IsShown) continue;
            var team = Franchise.GetTeamData(League.draftOrder[place, round]);
            text.Text = $"{OverallPick(place, round)}. {team.GetAbbreviation()}";
            logo.Picture = team.GetMediumLogo();
            if (i > 0) continue;
            line.Filled(TeamColor.Of(team).Background);
            text.Color = TeamColor.Of(team).Ink;
        }
    }

    static readonly TeamStatCategory[] needCategories = [
        TeamStatCategory.Pass_Yards, TeamStatCategory.Rush_Yards,
        TeamStatCategory.Pass_Defense, TeamStatCategory.Rush_Defense,
        TeamStatCategory.Sacks, TeamStatCategory.Turnover_Margin,
        TeamStatCategory.Points_Scored, TeamStatCategory.Points_Allowed,
    ];
    /// <summary>
    /// If even the team's third-worst stat ranks in the top 15, the positions that it needs take the place of the stat.
    /// </summary>
    const int FirstRankWithNeed = 15;

    /// <summary>Shows the three stats in which the team ranks worst.</summary>
    void SetAreaOfNeed(TeamData team) {
        int RankIn(TeamStatCategory category) =>
            Franchise.teamStatsManager.GetTeamRankInCategory(team.TeamIndex, category);
        (TeamStatCategory Category, int Rank)[] ranks =
            [.. needCategories.Select(category => (category, RankIn(category)))];
        Common.SortBySwapping(ranks, (a, b) => a.Rank > b.Rank);
        for (int i = 0; i < needTiles.Length; i++) {
            var (category, rank) = ranks[i];
            needTiles[i].Show(Common.EnumToString($"{category}"), Common.GetOrdinalNumberFromInt(rank + 1));
        }
        if (ranks[needTiles.Length - 1].Rank < FirstRankWithNeed)
            needTiles[^1].Show("Position needs", team.FindTeamPositionNeeds());
    }

    /// <summary>Fills the ticker at the bottom with all picks of the round.</summary>
    void SetBottomBarPickOrder() {
        string order = string.Concat(Enumerable.Range(0, League.NumberOfTeamsInFranchise).Select(TextOfPick));
        round_Txt.Text = $"Round {League.draftRound + 1}";
        if (ticker_Txt.Text == order) return;
        ticker_Txt.Text = order;
        ticker_Txt.At(TickerTextStart, 0);

        static string TextOfPick(int place) {
            var team = Franchise.GetTeamData(League.draftOrder[place, League.draftRound]);
            return $"{place + 1}. {team.GetCity()}    ";
        }
    }

    void ScrollBottomBar() {
        float x = ticker_Txt.Position.X - TickerSpeed * World.Current.Clock.Delta;
        ticker_Txt.At(x < -ticker_Txt.TextWidth ? Theme.Screen.X - TickerLeft : x, 0);
    }
}
