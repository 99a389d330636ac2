namespace OrvoFootball;

/// <summary>The first page of the hub: the next game, the season so far, and the buttons for continuing it.</summary>
public sealed partial class DashboardTabManager : HubPage {
    TurningCard? FocusedCard =>
        World.Current.Focus is not { } focus ? null
        : focus == awardsCard_Btn ? awards
        : focus == championsCard_Btn ? champions
        : null;
    public override int Legend => FocusedCard is null ? base.Legend : TurningLegend;
    /// <summary>
    /// The button that the user probably wants next: in spring the next step, during a season last week's choice. A new
    /// season starts on "Play", so that one press too many does not simulate a week.
    /// </summary>
    public override Element? FirstFocus => !Franchise.IsSeasonOver()
        ? League.seasonOverForUser ? simulateGame_Btn
            : League.currentWeek > 1 && lastActionButton is not null ? lastActionButton
            : playGame_Btn
        : !League.draftCompleted ? hasSeenProgression ? draft_Btn : playerProgression_Btn
        : startNextSeason_Btn.IsInteractable ? startNextSeason_Btn : signPlayers_Btn;
    /// <summary>In spring, one step leads to the next.</summary>
    internal override bool ReturnsTo(Element card) => !card.IsWithin(inactiveSeasonActionsCard_CG);
    Element? lastActionButton;
    bool hasSeenProgression;
    /// <summary>The week that the cards show.</summary>
    (int Season, int Week) shownWeek;

    /// <summary>Forgets the user's choices, so that the next franchise starts without them.</summary>
    internal void ForgetActions() => (lastActionButton, hasSeenProgression) = (null, false);

    /// <summary>
    /// Remembers the button that started the last match, so that it has the focus again. The hub was built anew since
    /// then.
    /// </summary>
    internal void RememberAction(GameMode mode) =>
        lastActionButton = mode switch {
            GameMode.Coach => coachGame_Btn,
            GameMode.Spectate => spectateGame_Btn,
            _ => playGame_Btn
        };

    public override void SetAllCards() {
        bool isSeason = Franchise.InRegularSeason();
        bool isOver = Franchise.IsSeasonOver();
        activeSeasonActionsCard_CG.IsShown = !isOver;
        inactiveSeasonActionsCard_CG.IsShown = isOver;
        regularSeasonScheduleCard_Btn.IsShown = standingsCard_Btn.IsShown = isSeason;
        playoffCard_Btn.IsShown = !isSeason && !isOver;
        promotionsCard_Btn.IsShown = retiredPlayersCard_Btn.IsShown = isOver;
        championsCard_Btn.IsShown = isOver && League.UsesTierSystem;

        if (shownWeek != (League.seasonNumber, League.currentWeek)) {
            shownWeek = (League.seasonNumber, League.currentWeek);
            // Ignores presses for a moment: a slow double click would simulate the new week, too.
            simulateGame_Btn.IgnorePresses();
        }
        SetAwardsCard();
        SetMatchupCard();
        hasSeenProgression &= isOver;
        if (isOver) {
            SetInactiveSeasonActionsCard();
            SetPromotionsCard();
            SetRetiredPlayersCard();
            if (League.UsesTierSystem) SetChampionsCard();
            return;
        }
        playGame_Btn.IsInteractable =
            coachGame_Btn.IsInteractable = spectateGame_Btn.IsInteractable = !League.seasonOverForUser;
        if (isSeason) {
            SetStandingsCard();
            SetRegularSeasonScheduleCard();
        } else SetPlayoffBracketCard();
    }

    // ---- cards with pages

    public override void Frame() {
        awards.Frame();
        if (championsCard_Btn.IsShown) champions.Frame();
        FocusedCard?.ReadInput(UserManager.instance);
    }

    // ---- the steps in spring

    /// <summary>Allows one step after the other: first the draft, then the contracts, then the next season.</summary>
    void SetInactiveSeasonActionsCard() {
        signPlayers_Btn.IsInteractable = League.draftCompleted;
        startNextSeason_Btn.IsInteractable = League.draftCompleted
            && Franchise.playerContractsManager.IsContractSigningComplete();
    }

    // ---- the next game

    void SetMatchupCard() {
        var tierLogo = Franchise.GetTierLogo(League.UsersConference);
        string week = Franchise.InRegularSeason()
            ? $"WEEK {League.currentWeek}"
            : $"PLAYOFF R{League.currentWeek - League.NumberOfWeeksInSeason}";
        if (!League.seasonOverForUser && Franchise.SetMatchup()) matchup.ShowNextGame(week, tierLogo);
        else matchup.ShowSummary(UserTeam, $"{Franchise.GetCurrentYear()} SEASON SUMMARY",
            League.waitingOnDemotionGame ? "WAITING ON RELEGATION GAME" : GetSeasonEndSummaryText(),
            DescribeLastPlayoffGame(), tierLogo);
    }

    /// <summary>
    /// Score and opponent of the user's last playoff game, with the user's score first. Empty if his team has not
    /// played in these playoffs.
    /// </summary>
    internal string DescribeLastPlayoffGame() {
        for (int round = League.NumberOfWeeksInPlayoffs; round > 0; round--) {
            if (Franchise.FindUsersPlayoffGame(round) is not var (own, other, isHome)) continue;
            string opponent = Franchise.GetTeamData(other.TeamIndex).GetAbbreviation();
            return $"{own.TeamGameStats.score}-{other.TeamGameStats.score} {(isHome ? "VS" : "AT")} {opponent}";
        }
        return "";
    }

    /// <summary>
    /// Record and result of the season. The result of a game between tiers begins with a separator, which is removed if
    /// nothing stands before it.
    /// </summary>
    public string GetSeasonEndSummaryText() => $"{UserTeam.CurrentSeasonStats!.GetRegularSeasonWins()} - "
        + $"{UserTeam.CurrentSeasonStats.GetRegularSeasonLosses()}\n{League.endOfSeasonText.Trim(' ', '|')}";

    // ---- players of the week and of the year

    void SetAwardsCard() {
        awards.Show(0);
        if (Franchise.InRegularSeason()) {
            // Last week's players of the week.
            int week = Math.Max(0, League.currentWeek - 2);
            leftAwardSlot.SetData(League.offPlayersOfTheWeek[week], AwardType.Offensive_Player_Of_The_Week);
            rightAwardSlot.SetData(League.defPlayersOfTheWeek[week], AwardType.Defensive_Player_Of_The_Week);
        } else {
            leftAwardSlot.SetData(League.mvp, AwardType.League_MVP);
            rightAwardSlot.SetData(League.rookieOfTheYear, AwardType.Rookie_Of_The_Year);
        }
    }

    // ---- the season so far

    void SetStandingsCard() {
        Franchise.SortTeams(true);
        standingsTitle_Txt.Text = League.UsesTierSystem
            ? $"STANDINGS  |  {League.GetConferenceName(League.UsersConference)}"
            : $"STANDINGS  |  {League.GetConferenceName(League.UsersConference)} {League.GetDivisionName(League.UsersDivision)}";
        int[] teams = League.UsesTierSystem ? Franchise.GetSortedTeamsInConference(League.UsersConference)
            : Franchise.GetSortedTeamsInDivision(League.UsersConference, League.UsersDivision);
        int shown = Math.Min(StandingLines, teams.Length);
        int users = Array.IndexOf(teams, League.UserTeamIndex);
        float height = StandingsHeight / shown;
        for (int i = 0; i < StandingLines; i++) {
            teamStandingList[i].Place(StandingsTop + i * height, height);
            // The user's team takes the last line if it ranks lower.
            int place = i == shown - 1 ? Math.Max(i, users) : i;
            if (i < shown) teamStandingList[i].SetData(place, Franchise.GetTeamData(teams[place]), place == users);
            else teamStandingList[i].HideItem();
        }
        spacer.IsShown = users >= shown;
    }

    void SetRegularSeasonScheduleCard() {
        int first = Math.Clamp(League.currentWeek - 2, 1, League.NumberOfWeeksInSeason - ScheduleLines + 1);
        var schedule = League.GetScheduleByTier(League.UsersConference);
        var results = League.GetScoresByWeek(League.UsersConference);
        for (int i = 0; i < ScheduleLines; i++) {
            int week = first + i;
            int slot = Franchise.FindUserInWeek(week);
            int opponent = slot ^ 1;
            teamScheduleSlots[i].Show(week, Franchise.GetTeamData(schedule[week - 1, opponent]), slot % 2 == 0,
                week == League.currentWeek);
            if (week < League.currentWeek
                && (results[week - 1, slot], results[week - 1, opponent]) is ( { } users, { } others))
                teamScheduleSlots[i].SetResult(users.TeamGameStats.score, others.TeamGameStats.score);
        }
    }

    void SetPlayoffBracketCard() {
        if (League.UsesTierSystem) bracket.ShowTier(League,
            League.UsersConference + (League.waitingOnDemotionGame ? 1 : 0),
            Franchise.GetTierTrophyImage(League.UsersConference));
        else bracket.ShowLeague(League);
    }

    // ---- results at the end of the season

    void SetPromotionsCard() {
        promotionsAndDemotionsDisplay_GO.IsShown = League.UsesTierSystem;
        orvoBowlChampionDisplay_GO.IsShown = !League.UsesTierSystem;
        cardTitle_Txt.Text = League.UsesTierSystem ? "PROMOTIONS AND DEMOTIONS" : "LEAGUE CHAMPION";
        if (League.UsesTierSystem) {
            ShowPromotionGame(0, League.champion_tier2, League.playoffR3_tier2[0], League.winner_tier12Game, 1);
            ShowPromotionGame(2, League.champion_tier3, League.playoffR3_tier3[0], League.winner_tier23Game, 2);
            return;
        }
        var champion = Franchise.GetTeamData(League.leagueChampion);
        (orvoBowlChampion_Img.Picture, orvoBowlTeamCity_Txt.Text, orvoBowlTeamName_Txt.Text, orvoBowlTitleName_Txt.Text) =
            (champion.GetLargeLogo(), champion.GetCity(), champion.GetName(),
                $"{Franchise.GetCurrentYear()} ORVO BOWL");
    }

    /// <summary>
    /// Shows the result of a game between tiers: if the champion of the lower one won, the two teams swap places.
    /// </summary>
    void ShowPromotionGame(int line, int champion, int last, int winner, int upperTier) {
        bool isUp = winner == champion;
        promotionSlots[line].Show(Franchise.GetTeamData(champion), isUp ? 1 : 0, isUp ? upperTier : upperTier + 1);
        promotionSlots[line + 1].Show(Franchise.GetTeamData(last), isUp ? -1 : 0, isUp ? upperTier + 1 : upperTier);
    }

    void SetChampionsCard() {
        champions.Show(0);
        int[] winners = [League.champion_tier1, League.champion_tier2, League.champion_tier3];
        for (int i = 0; i < winners.Length; i++)
            championSlots[i].Show(i + 1, Franchise.GetTeamData(winners[i]), Franchise.GetTierTrophyImage(i + 1));
    }

    void SetRetiredPlayersCard() {
        float left = League.UsesTierSystem ? 1048 : 848;
        retiredPlayersCard_Btn.At(left, LowerTop).Sized(1232 - left, LowerHeight);
        numberOfRetiredPlayers_Txt.Wide(
            1232 - left).Text = $"{League.retiringPlayerList.Count + League.retiringCoachList.Count}";
    }
}
