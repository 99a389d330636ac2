namespace OrvoFootball.Tests;

/// <summary>
/// How an automatic user runs his team: he only fills open spots, or also looks for better men each spring.
/// </summary>
public enum UserKind { Passive, Active }

// What an automatic user does between two seasons, in the simplest way.
public static partial class FranchiseWorld {
    /// <summary>Largest share of his money that an active user spends on new players.</summary>
    const float ShareForNewcomers = 0.5f;
    const int NewcomersInYear = 8;

    static TeamData Team => Franchise.userTeamData;

    /// <summary>Goes through the whole spring, up to the first week of the next season.</summary>
    public static void PassSpring(FranchiseChecks? checks = null, UserKind user = UserKind.Passive) {
        Draft();
        checks?.AfterDraft();
        FinishSpring(checks, user);
    }

    /// <summary>Each team drafts the men it needs most, the user's team included.</summary>
    public static void Draft() {
        DraftManager.OpenDraft();
        foreach (int _ in Tries.Until(() => League.draftCompleted)) {
            DraftManager.DraftForTeamsUntilUserPick();
            if (DraftManager.IsUsersTurn) DraftManager.DraftForUser(FindPick());
        }
    }

    /// <summary>The prospect who, by the scouts' estimate, improves the team most or fills an open spot.</summary>
    static int FindPick() {
        var prospects = DraftManager.draftClass;
        var best = TeamData.ALL_GENERIC_POSITIONS
            .Select(position => prospects.FindBestPlayerAtPosition(position, null));
        return best.MaxBy(slot => {
            var player = prospects.GetPlayer(slot)!;
            int worstStarter = Team.GetOverall(Team.FindWorstStarterAtPosition(player.PlayerPosition));
            return player.EstimatedOverall - worstStarter - 10 * SurplusAt(player.PlayerPosition);
        });
    }

    public static void FinishSpring() => FinishSpring(null, UserKind.Passive);

    static void FinishSpring(FranchiseChecks? checks, UserKind user) {
        SignPlayers();
        SignCoaches();
        checks?.AfterStep();
        Franchise.StartNextSeason();
        // The new season brings new free agents.
        if (user == UserKind.Active) LookForBetterMen();
        FillRoster();
        HireCoaches();
        checks?.AfterNewSeason();
    }

    static int SurplusAt(Position position) =>
        Team.MainRoster.FindNumberOfPlayersAtPosition(position)
        - RosterData.GetTargetNumberOfPlayersForPosition(position);

    /// <summary>
    /// Signs everybody for what he asks. If money or spots run out, releases an unsigned man where most are.
    /// </summary>
    static void SignPlayers() {
        foreach (int _ in Tries.Until(() => PlayerContractsManager.FindUnsignedPlayers().Count == 0)) {
            if (PlayerContractsManager.SignAll(PlayerContractsManager.SimulateContracts()) is null) return;
            var superfluous = PlayerContractsManager.FindUnsignedPlayers()
                .OrderByDescending(member => SurplusAt(member.Player.PlayerPosition))
                .ThenBy(member => member.Player.GetOverall())
                .First();
            PlayerContractsManager.Release(superfluous);
        }
    }

    public static void SignCoaches() {
        for (int slot = 0; slot < Team.GetNumberOfCoachingPositions(); slot++) {
            if (Team.GetCoach(slot) is not { YearsRemainingOnContract: <= 0 } coach) continue;
            int salary = ContractCalculator.GetDesiredCoachSalary(coach, (CoachPositions)slot, false);
            if (League.GetAvailableFunds() >= salary) CoachingStaffManager.Sign(coach, new(salary, 5));
            else CoachingStaffManager.Release((CoachPositions)slot);
        }
    }

    public static void HireCoaches() {
        for (int slot = 0; slot < Team.GetNumberOfCoachingPositions(); slot++) {
            if (Team.GetCoach(slot) is not null) continue;
            var place = (CoachPositions)slot;
            if (CoachingStaffManager.FindFreeAgents(place, 0).FirstOrDefault() is not { } coach) continue;
            int salary = ContractCalculator.GetDesiredCoachSalary(coach, place, false);
            CoachingStaffManager.Hire(coach, place, new(salary, 5));
        }
    }

    /// <summary>
    /// Fills each open spot with a man from the practice squad, or else with the best free agent of the position where
    /// most are missing.
    /// </summary>
    public static void FillRoster() {
        foreach (int _ in Tries.Until(() => Team.MainRoster.FindNextOpenRosterIndex() < 0)) {
            int open = Team.MainRoster.FindNextOpenRosterIndex();
            var position = Team.MainRoster.FindMostNeededBackupPosition();
            int slot = Team.PracticeSquad.FindBestPlayerAtPosition(position, null);
            if (Team.GetPlayerOnPracticeSquad(Math.Max(slot, 0)) is { } reserve) {
                Team.PracticeSquad.RemovePlayerFromRoster(slot);
                Team.AddPlayerToMainRoster(reserve, open);
            } else if (BestFreeAgent(position) is { } man) {
                FreeAgencyManager.Sign(man, ContractTerms.Demand(man, false));
            } else {
                break;
            }
        }
        Team.TeamDepthChart.SetBestStartersForAllPositions();
    }

    static PlayerData? BestFreeAgent(Position position) =>
        FreeAgencyManager.FindPlayersAt(position).MaxBy(man => man.GetOverall());

    /// <summary>Replaces the worst man of a position with a better free agent, while the money lasts.</summary>
    static void LookForBetterMen() {
        long money = (long)(League.GetAvailableFunds() * ShareForNewcomers);
        var better = TeamData.ALL_GENERIC_POSITIONS.SelectMany(FreeAgencyManager.FindPlayersAt)
            .OrderByDescending(man => man.GetOverall()).Take(NewcomersInYear * 4).ToList();
        int signed = 0;
        foreach (var man in better) {
            int worst = Team.MainRoster.FindWorstPlayerAtPosition(man.PlayerPosition, 0, null);
            var terms = ContractTerms.Demand(man, false);
            if (signed == NewcomersInYear
                || Team.GetPlayer(worst) is not { } old
                || old.GetOverall() + 3 > man.GetOverall()
                || terms.Salary > money) {
                continue;
            }
            if (!PlayerContractsManager.Release(new(RosterType.MainTeamRoster, worst))
                || !FreeAgencyManager.Sign(man, terms)) {
                continue;
            }
            money -= terms.Salary;
            signed++;
        }
    }
}
