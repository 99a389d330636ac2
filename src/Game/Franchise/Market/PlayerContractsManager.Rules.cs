namespace OrvoFootball;

// Signing and releasing the user's players.
public partial class PlayerContractsManager {
    /// <summary>
    /// Share of a player's salary demand by which an offer may fall short. It is larger than for free agents, because
    /// he wants to stay.
    /// </summary>
    const float SalaryTolerance = 0.1f;

    /// <summary>One of the user's players: the roster that holds him, and his slot there.</summary>
    internal readonly record struct Member(RosterType RosterType, int Slot) {
        internal PlayerData Player => GetRosterFromType(RosterType).GetPlayer(Slot)!;
        internal int YearsLeft => Player.YearsRemainingOnContract;
    }

    static RosterData GetRosterFromType(RosterType type) => type switch {
        RosterType.Draft => DraftManager.draftClass,
        RosterType.PracticeSquad => UserTeam.PracticeSquad,
        _ => UserTeam.MainRoster,
    };

    static IEnumerable<Member> MembersOf(RosterType type) {
        var roster = GetRosterFromType(type);
        for (int slot = 0; slot < roster.GetNumberOfPlayers(); slot++)
            if (roster.GetPlayer(slot) is not null) yield return new(type, slot);
    }

    /// <summary>The user's draft picks that are neither signed nor released.</summary>
    static IEnumerable<Member> OpenDraftPicks() =>
        League.userDraftPicks.Where(slot => slot >= 0)
            .Select(slot => new Member(RosterType.Draft, slot))
            .Where(pick => pick.YearsLeft == 0);

    /// <summary>All of the user's players at a position, those with the fewest years left first.</summary>
    internal static List<Member> FindPlayersAt(Position position) {
        List<Member> found = [
            .. MembersOf(RosterType.MainTeamRoster).Concat(OpenDraftPicks()).Concat(MembersOf(RosterType.PracticeSquad))
                .Where(member => member.Player.PlayerPosition == position),
        ];
        Common.SortBySwapping(found, (a, b) => a.YearsLeft < b.YearsLeft);
        return found;
    }

    internal static List<Member> FindUnsignedPlayers() => [
        .. MembersOf(RosterType.MainTeamRoster).Concat(MembersOf(RosterType.PracticeSquad))
            .Where(member => member.YearsLeft == 0),
        .. OpenDraftPicks(),
    ];

    /// <summary>Whether all of the user's players and draft picks have a contract.</summary>
    public bool IsContractSigningComplete() => FindUnsignedPlayers().Count == 0;

    // ---- signing

    /// <summary>
    /// Signs a player, and pays his first year. Returns false if the team has no open spot for a draftee.
    /// </summary>
    internal static bool Sign(Member member, ContractTerms contract) {
        if (member.RosterType == RosterType.Draft && UserTeam.GetNumberOfOpenPlaces() == 0) return false;
        GiveContract(member, contract);
        Franchise.ChangeFunds(-contract.Salary, FinancialCategory.PlayerSalaries, autoSave: false);
        return true;
    }

    static void GiveContract(Member member, ContractTerms contract) {
        var player = member.Player;
        player.Sign(contract);
        if (member.RosterType == RosterType.Draft) Franchise.SignNewPlayerForUser(player);
    }

    /// <summary>All unsigned players, with the contract that each of them asks for.</summary>
    internal static List<(Member Member, ContractTerms Contract)> SimulateContracts() =>
        [.. FindUnsignedPlayers().Select(member => (member, ContractTerms.Demand(member.Player, false)))];

    internal static int TotalOf(List<(Member Member, ContractTerms Contract)> contracts) =>
        (int)Math.Min(int.MaxValue, contracts.Sum(proposed => (long)proposed.Contract.Salary));

    /// <summary>Signs all players, or nobody. Returns the reason if that is not possible, otherwise null.</summary>
    internal static string? SignAll(List<(Member Member, ContractTerms Contract)> contracts) {
        int total = TotalOf(contracts);
        if (League.GetAvailableFunds() < total)
            return "Insufficient Funds. Return to the previous menu and release players to recover funds.";
        int draftees = contracts.Count(proposed => proposed.Member.RosterType == RosterType.Draft);
        if (UserTeam.GetNumberOfOpenPlaces() < draftees) {
            return "There are not enough roster spots to sign your new draft picks. "
                + "You can clear roster spots by releasing players.";
        }
        // Draftees at a position without enough starters sign first: the last ones may go to the practice squad.
        static bool FillsMissingPosition((Member Member, ContractTerms Contract) proposed) =>
            proposed.Member.RosterType == RosterType.Draft
            && UserTeam.MainRoster.LacksStartersAt(proposed.Member.Player.PlayerPosition);
        foreach (var (member, contract) in contracts.OrderByDescending(FillsMissingPosition))
            GiveContract(member, contract);
        Franchise.ChangeFunds(-total, FinancialCategory.PlayerSalaries, autoSave: false);
        return null;
    }

    // ---- releases

    /// <summary>Releases a player. Returns false if the team can't afford the rest of his contract.</summary>
    internal static bool Release(Member member) {
        var buyout = Buyout.Of(member.Player);
        if (!buyout.IsCoveredBy(League.GetAvailableFunds())) return false;
        Franchise.ChangeFunds(buyout.Net, FinancialCategory.PlayerSalaries, autoSave: false);
        LetGo(member);
        return true;
    }

    internal static void ReleaseAllUnsigned() {
        foreach (var member in FindUnsignedPlayers()) LetGo(member);
    }

    static void LetGo(Member member) {
        var player = member.Player;
        if (member.RosterType == RosterType.MainTeamRoster)
            UserTeam.TeamDepthChart.ReplaceForGood(member.Slot);
        // Draftees stay in the draft class, where -1 years mark them as released.
        if (member.RosterType == RosterType.Draft) player.YearsRemainingOnContract = -1;
        else GetRosterFromType(member.RosterType).RemovePlayerFromRoster(member.Slot);
        FreeAgencyManager.AddPlayerToFreeAgency(player);
    }
}
