namespace OrvoFootball;

// Who of the user's men has a contract, who gets one, and who has to go.
public partial class PlayerContractsManager {
    /// <summary>The share of his demand that a player does without to stay.</summary>
    const float Tolerance = 0.1f;

    /// <summary>A man of the user's: the roster that holds him, and his place there.</summary>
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

    /// <summary>Whom the user has drafted, and neither signed nor released.</summary>
    static IEnumerable<Member> OpenDraftPicks() =>
        League.userDraftPicks.Where(slot => slot >= 0).Select(slot => new Member(RosterType.Draft, slot)).Where(pick => pick.YearsLeft == 0);

    /// <summary>All who play a position, those with the fewest years left first.</summary>
    internal static List<Member> FindPlayersAt(Position position) {
        List<Member> found = [
            .. MembersOf(RosterType.MainTeamRoster).Concat(OpenDraftPicks()).Concat(MembersOf(RosterType.PracticeSquad))
                .Where(member => member.Player.PlayerPosition == position),
        ];
        Common.SortBySwapping(found, (a, b) => a.YearsLeft < b.YearsLeft);
        return found;
    }

    internal static List<Member> FindUnsignedPlayers() => [
        .. MembersOf(RosterType.MainTeamRoster).Concat(MembersOf(RosterType.PracticeSquad)).Where(member => member.YearsLeft == 0), .. OpenDraftPicks(),
    ];

    /// <summary>Whether nobody in the user's team, and no draftee, is left without a contract.</summary>
    public bool IsContractSigningComplete() =>
        UserTeam.MainRoster.FindNumberOfUnsignedPlayers() + UserTeam.PracticeSquad.FindNumberOfUnsignedPlayers() == 0 && !OpenDraftPicks().Any();

    // ---- signing

    /// <summary>Signs him, and pays the first year. False when a draftee finds no place in the team.</summary>
    internal static bool Sign(Member member, ContractTerms contract) {
        if (member.RosterType == RosterType.Draft && UserTeam.GetNumberOfOpenPlaces() == 0) return false;
        GiveContract(member, contract);
        Franchise.ChangeFunds(-contract.Salary, FinancialCategory.PlayerSalaries, false);
        return true;
    }

    static void GiveContract(Member member, ContractTerms contract) {
        var player = member.Player;
        player.Sign(contract);
        if (member.RosterType == RosterType.Draft) Franchise.SignNewPlayerForUser(player);
    }

    /// <summary>All unsigned men, with what each of them asks for.</summary>
    internal static List<(Member Member, ContractTerms Contract)> SimulateContracts() =>
        [.. FindUnsignedPlayers().Select(member => (member, ContractTerms.Demand(member.Player, false)))];

    internal static int TotalOf(List<(Member Member, ContractTerms Contract)> contracts) =>
        (int)Math.Min(int.MaxValue, contracts.Sum(proposed => (long)proposed.Contract.Salary));

    /// <summary>Signs all of them or nobody, and tells what stood in the way.</summary>
    internal static string? SignAll(List<(Member Member, ContractTerms Contract)> contracts) {
        int total = TotalOf(contracts);
        if (League.GetAvailableFunds() < total) return "Insufficient Funds. Return to the previous menu and release players to recover funds.";
        if (UserTeam.GetNumberOfOpenPlaces() < contracts.Count(proposed => proposed.Member.RosterType == RosterType.Draft))
            return "There are not enough roster spots to sign your new draft picks. You can clear roster spots by releasing players.";
        // A draftee whom the line-up cannot do without comes first: the others may find room only in the practice squad.
        var missing = UserTeam.MainRoster.FindAnyMissingPositionsOnRoster();
        bool isMissed(Member member) => member.RosterType == RosterType.Draft && member.Player.PlayerPosition == missing;
        foreach (var (member, contract) in contracts.OrderByDescending(proposed => isMissed(proposed.Member))) GiveContract(member, contract);
        Franchise.ChangeFunds(-total, FinancialCategory.PlayerSalaries, false);
        return null;
    }

    // ---- releases

    /// <summary>False when the team cannot pay for the rest of his contract.</summary>
    internal static bool Release(Member member) {
        var buyout = Buyout.Of(member.Player);
        if (!buyout.IsCoveredBy(League.GetAvailableFunds())) return false;
        Franchise.ChangeFunds(buyout.Net, FinancialCategory.PlayerSalaries, false);
        LetGo(member);
        return true;
    }

    internal static void ReleaseAllUnsigned() {
        foreach (var member in FindUnsignedPlayers()) LetGo(member);
    }

    static void LetGo(Member member) {
        var player = member.Player;
        if (member.RosterType == RosterType.MainTeamRoster) UserTeam.TeamDepthChart.SubInNextPlayerOnDepthChartForThisStarter(member.Slot);
        // The draft class keeps all its men.
        if (member.RosterType == RosterType.Draft) player.YearsRemainingOnContract = -1;
        else GetRosterFromType(member.RosterType).RemovePlayerFromRoster(member.Slot);
        FreeAgencyManager.AddPlayerToFreeAgency(player);
    }
}
