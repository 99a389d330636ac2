namespace OrvoFootball;

// Who picks when, and whom the computer's teams take.
public partial class DraftManager {
    /// <summary>How much more a good man is worth there than elsewhere.</summary>
    static int GetDraftPositionWeight(Position position) => position switch {
        Position.QB => 13,
        Position.RB or Position.WR => 10,
        Position.DL or Position.LB or Position.DB => 8,
        Position.OL => 6,
        Position.TE => 2,
        _ => 0,
    };

    /// <summary>Nobody takes a kicker or a punter in an early round.</summary>
    const int RoundsWithoutKickers = 5;
    static readonly Position[] insteadOfKickers = [Position.RB, Position.WR, Position.OL, Position.LB, Position.DB];
    /// <summary>A starter younger than that is given time.</summary>
    const int LeastAgeToReplace = 25;
    /// <summary>Unless somebody is better than a starter by more than this, chance decides.</summary>
    const int LeastNeed = 4;

    /// <summary>The players of the coming draft, and after it those whom nobody chose, too.</summary>
    public static RosterData draftClass => League.GetDraftClass()!;

    /// <summary>The worst team picks first, in a league of tiers the worst of the lowest. Who was traded a pick has it in the other's place.</summary>
    public void SetDraftPickOrder() {
        if (League.draftStarted) return;
        (League.draftRound, League.currentPickIndexInRound) = (0, 0);
        foreach (var player in draftClass.GetPlayers()) player!.RoundDrafted = 0;
        Franchise.SortTeams(false);
        int[] best = League.UsesTierSystem ? [.. Enumerable.Range(1, League.NumberOfConferences).SelectMany(Franchise.GetSortedTeamsInConference)]
            : Franchise.GetSortedTeamsInLeague();
        for (int pick = 0; pick < best.Length; pick++) {
            int team = best[^(pick + 1)], row = Franchise.GetTeamIndexInLeague(team);
            for (int round = 0; round < League.numberOfDraftRounds; round++)
                League.draftOrder[pick, round] = League.tradedDraftPicksYear1[row, round] is >= 0 and var owner ? League.TeamIndexMasterList[owner] : team;
        }
    }

    // ---- pick by pick

    static bool IsUnderWay => League.draftStarted && !League.draftCompleted;
    static int TeamOnClock => League.draftOrder[League.currentPickIndexInRound, League.draftRound];
    public static bool IsUsersTurn => IsUnderWay && TeamOnClock == League.UserTeamIndex;

    public static void OpenDraft() {
        League.draftStarted = true;
        Franchise.SetFranchiseNeedsToSave();
    }

    /// <summary>Lets the others pick until it is the user's turn, or to the end when he has no pick left.</summary>
    public static void DraftForTeamsUntilUserPick() {
        while (IsUnderWay && !IsUsersTurn) FindDraftPickForTeam(TeamOnClock);
    }

    /// <summary>The user takes that player of the class, who signs when the draft is over.</summary>
    public static void DraftForUser(int playerIndex) {
        SetPlayerAsDrafted(playerIndex);
        MoveToNextPick();
    }

    static void SetPlayerAsDrafted(int playerIndex) {
        draftClass.GetPlayer(playerIndex)!.RoundDrafted = League.draftRound + 1;
        League.draftPicks[League.currentPickIndexInRound, League.draftRound] = playerIndex;
    }

    static void MoveToNextPick() {
        if (++League.currentPickIndexInRound < League.NumberOfTeamsInFranchise) return;
        League.currentPickIndexInRound = 0;
        if (++League.draftRound == League.numberOfDraftRounds) FinishDraft();
    }

    static void FinishDraft() {
        League.draftCompleted = true;
        Franchise.ReorderAllDepthCharts();
        League.userDraftPicks = [.. Enumerable.Range(0, League.numberOfDraftRounds)
            .SelectMany(round => UsersPicksIn(round).Select(pick => League.draftPicks[pick, round]))];
        Franchise.SetFranchiseNeedsToSave();
    }

    static IEnumerable<int> UsersPicksIn(int round) =>
        Enumerable.Range(0, League.NumberOfTeamsInFranchise).Where(pick => League.draftOrder[pick, round] == League.UserTeamIndex);

    // ---- the computer's choice

    /// <summary>
    /// Whom a team could replace by whom: its three worst starters by the best of the class at their positions, then the worst at theirs by the three
    /// best of the class. Players of the class by their places in it, starters by theirs in the team.
    /// </summary>
    static (int Draftee, int Starter)[] FindReplacements(TeamData team) {
        int[] worst = [-1, -1, -1], best = [-1, -1, -1];
        for (int i = 0; i < worst.Length; i++) {
            worst[i] = team.FindWorstStarter(worst);
            best[i] = draftClass.FindBestPlayer(best);
        }
        return [
            .. worst.Select(starter => (draftClass.FindBestPlayerAtPosition(team.GetPlayer(starter)!.PlayerPosition, null), starter)),
            .. best.Select(draftee => (draftee, team.FindWorstStarterAtPosition(draftClass.GetPlayer(draftee)!.PlayerPosition))),
        ];
    }

    static int NeedOf(PlayerData draftee, PlayerData? starter) =>
        starter?.Age < LeastAgeToReplace ? 0 : draftee.GetOverall() + GetDraftPositionWeight(draftee.PlayerPosition) - (starter?.GetOverall() ?? 0);

    /// <summary>The pick of a computer's team. The player joins it at once, and somebody has to go for him.</summary>
    public static PlayerData FindDraftPickForTeam(int teamIndex) {
        var team = Franchise.GetTeamData(teamIndex);
        var replacements = FindReplacements(team);
        var (choice, need) = (-1, LeastNeed);
        foreach (var (draftee, starter) in replacements)
            if (NeedOf(draftClass.GetPlayer(draftee)!, team.GetPlayer(starter)) is var found && found > need) (choice, need) = (draftee, found);
        if (choice < 0)
            choice = Dice.Int(0, 2) == 1 ? replacements[3].Draftee : draftClass.FindBestPlayerAtPosition(team.FindWorstStartingPositionGroup(), null);
        var position = draftClass.GetPlayer(choice)!.PlayerPosition;
        if (position is Position.K or Position.P && League.draftRound < RoundsWithoutKickers) {
            position = insteadOfKickers[Dice.Int(0, insteadOfKickers.Length)];
            choice = draftClass.FindBestPlayerAtPosition(position, null);
        }

        // The round comes first: a rookie's salary depends on it.
        SetPlayerAsDrafted(choice);
        var player = draftClass.GetPlayer(choice)!;
        player.Sign(ContractTerms.FirstOffer(player));
        int open = team.MainRoster.FindNextOpenRosterIndex();
        team.AddPlayerToMainRoster(player, open >= 0 ? open : team.MainRoster.FindPlayerToReplace(position, null));
        team.TeamDepthChart.SetBestStartersForAllPositions();
        MoveToNextPick();
        return player;
    }
}
