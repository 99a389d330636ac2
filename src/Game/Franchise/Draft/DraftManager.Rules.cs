namespace OrvoFootball;

// The order of the picks, and how computer teams choose.
public partial class DraftManager {
    /// <summary>Rating points that computer teams add to a draftee for his position.</summary>
    static int GetDraftPositionWeight(Position position) => position switch {
        Position.QB => 13,
        Position.RB or Position.WR => 10,
        Position.DL or Position.LB or Position.DB => 8,
        Position.OL => 6,
        Position.TE => 2,
        _ => 0,
    };

    /// <summary>Rounds at the start of the draft in which computer teams take no kicker or punter.</summary>
    const int RoundsWithoutKickers = 5;
    static readonly Position[] insteadOfKickers = [Position.RB, Position.WR, Position.OL, Position.LB, Position.DB];
    /// <summary>Age in years. Younger starters are given time to develop: no draftee counts as better.</summary>
    const int LeastAgeToReplace = 25;
    /// <summary>
    /// Rating points. A computer team picks the draftee with the largest advantage over one of its starters, if it is
    /// more than this. If there is none, a coin toss decides between the best draftee and the best one at the team's
    /// weakest position.
    /// </summary>
    const int AdvantageToExceed = 4;

    /// <summary>The players of the coming draft. They all stay listed after it, picked or not.</summary>
    public static RosterData draftClass => League.GetDraftClass()!;

    /// <summary>
    /// Sets the draft order, worst team first; with tiers, the worst of the lowest tier. A traded pick keeps its place
    /// under its new owner.
    /// </summary>
    public void SetDraftPickOrder() {
        if (League.draftStarted) return;
        League.draftRound = 0;
        League.currentPickIndexInRound = 0;
        foreach (var player in draftClass.GetPlayers()) player!.RoundDrafted = 0;
        Franchise.SortTeams(false);
        int[] best = League.UsesTierSystem
            ? [.. Enumerable.Range(1, League.NumberOfConferences).SelectMany(Franchise.GetSortedTeamsInConference)]
            : Franchise.GetSortedTeamsInLeague();
        for (int pick = 0; pick < best.Length; pick++) {
            int team = best[^(pick + 1)];
            int row = Franchise.GetTeamIndexInLeague(team);
            for (int round = 0; round < League.numberOfDraftRounds; round++) {
                int newOwner = League.tradedDraftPicksYear1[row, round];
                League.draftOrder[pick, round] = newOwner >= 0 ? League.TeamIndexMasterList[newOwner] : team;
            }
        }
    }

    // ---- the course of the draft

    static bool IsUnderWay => League.draftStarted && !League.draftCompleted;
    static int TeamOnClock => League.draftOrder[League.currentPickIndexInRound, League.draftRound];
    public static bool IsUsersTurn => IsUnderWay && TeamOnClock == League.UserTeamIndex;

    public static void OpenDraft() {
        League.draftStarted = true;
        Franchise.SetFranchiseNeedsToSave();
    }

    /// <summary>
    /// Makes the picks of the computer teams until it is the user's turn, or until the draft is over.
    /// </summary>
    public static void DraftForTeamsUntilUserPick() {
        while (IsUnderWay && !IsUsersTurn) FindDraftPickForTeam(TeamOnClock);
    }

    /// <summary>
    /// Picks a player for the user, by the player's index in the draft class. He signs his contract after the draft.
    /// </summary>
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
        Enumerable.Range(0, League.NumberOfTeamsInFranchise)
            .Where(pick => League.draftOrder[pick, round] == League.UserTeamIndex);

    // ---- picks by computer teams

    /// <summary>
    /// Six pairs of a draftee and a starter whom he could replace: first for the team's three worst starters, then for
    /// the three best draftees. Both are given by index, in the draft class and on the roster.
    /// </summary>
    static (int Draftee, int Starter)[] FindReplacements(TeamData team) {
        int[] worst = [-1, -1, -1];
        int[] best = [-1, -1, -1];
        for (int i = 0; i < worst.Length; i++) {
            worst[i] = team.FindWorstStarter(worst);
            best[i] = draftClass.FindBestPlayer(best);
        }
        return [
            .. worst.Select(starter => (FindDrafteeFor(starter), starter)),
            .. best.Select(draftee => (draftee, FindStarterFor(draftee))),
        ];

        // A user can release so many men that there aren't three starters.
        int FindDrafteeFor(int starter) => team.GetPlayer(starter) is { } man
            ? draftClass.FindBestPlayerAtPosition(man.PlayerPosition, null)
            : draftClass.FindBestPlayer(null);
        int FindStarterFor(int draftee) =>
            team.FindWorstStarterAtPosition(draftClass.GetPlayer(draftee)!.PlayerPosition);
    }

    static int AdvantageOf(PlayerData draftee, PlayerData? starter) {
        if (starter?.Age < LeastAgeToReplace) return 0;
        int value = draftee.GetOverall() + GetDraftPositionWeight(draftee.PlayerPosition);
        return value - (starter?.GetOverall() ?? 0);
    }

    /// <summary>
    /// Makes a computer team's pick. The player joins at once, and on a full roster he replaces somebody.
    /// </summary>
    public static PlayerData FindDraftPickForTeam(int teamIndex) {
        var team = Franchise.GetTeamData(teamIndex);
        var replacements = FindReplacements(team);
        int choice = -1;
        int advantage = AdvantageToExceed;
        foreach (var (draftee, starter) in replacements) {
            int found = AdvantageOf(draftClass.GetPlayer(draftee)!, team.GetPlayer(starter));
            if (found <= advantage) continue;
            choice = draftee;
            advantage = found;
        }
        if (choice < 0) {
            int bestDraftee = replacements[3].Draftee;
            choice = Dice.Int(0, 2) == 1
                ? bestDraftee
                : draftClass.FindBestPlayerAtPosition(team.FindWorstStartingPositionGroup(), null);
        }
        var position = draftClass.GetPlayer(choice)!.PlayerPosition;
        if (position is Position.K or Position.P && League.draftRound < RoundsWithoutKickers) {
            position = insteadOfKickers[Dice.Int(0, insteadOfKickers.Length)];
            choice = draftClass.FindBestPlayerAtPosition(position, null);
        }

        // Sets the round first, because a rookie's salary depends on it.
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
