/*
 * Opens the windows of a franchise, each under the name of its view. An entry hands a list of
 * steps to Career, which loads the franchise scene, creates a new franchise and then runs the
 * steps one after the other in a coroutine. Steps that change data come before the one that opens
 * the window, so the window shows the change. ChangeStaff, Manage and Browse are the steps that
 * the coach views share, and they build on each other in that order.
 */
using OrvoFootball.Tests;

namespace OrvoFootball;

public static partial class Views {
    /// <summary>Windows of a franchise, most of them in its first week.</summary>
    static Dictionary<string, Action<Scene>> Careers() => new() {
        ["Practice Plan"] = scene => Career(scene, f => f.practiceStrategyManager.ShowWindow()),
        ["Facilities"] = scene => Career(scene, f => f.facilitiesManager.ShowWindow()),
        ["Facilities Repair"] = scene => Career(scene, f => f.facilitiesManager.ShowWindow(),
            f => f.facilitiesManager.repair_Btn.Press()),
        ["Team Morale"] = scene => Career(scene, f => f.teamMoraleManager.ShowWindow()),
        ["Badges Earned"] = scene => Career(scene, f => {
            // Takes the first three coaches without a badge, or fewer if there are not as many.
            // The staff must have no vacancy up to that point.
            foreach (var coach in f.userTeamData.CoachingStaff.Where(coach => coach!.GetNumberOfBadges() == 0).Take(3))
                f.badgeManager.EarnCoachBadge(coach, CoachBadgeName.Film_Studies);
            f.badgeManager.ShowWindow();
        }),
        ["Coaching Staff"] = scene => Career(scene, f => f.coachingStaffManager.ShowWindow()),
        ["Coach Contract"] = scene => Career(scene,
            f => ChangeStaff(f, staff => staff[0]!.YearsRemainingOnContract = 0),
            Manage,
            f => {
                // The cuts and the offer form a single step, so the pause between steps does not
                // come between them.
                for (int i = 0; i < 40; i++) f.coachingStaffManager.offerPanel.DecreaseAnnualSalary();
                f.coachingStaffManager.offerContract_Btn.Press();
            }),
        ["Coach Release"] = scene => Career(scene, f => ChangeStaff(f, _ => { }), Manage,
            f => f.coachingStaffManager.releaseCoach_Btn.Press()),
        ["Coach Vacant"] = scene => Career(scene, f => ChangeStaff(f, staff => staff[0] = null)),
        ["Coach Promotion"] = scene => Career(scene, f => ChangeStaff(f, staff => staff[0] = null), Manage,
            f => f.coachingStaffManager.promoteCoach_Btn.Press()),
        ["Coach Market"] = scene => Career(scene, f => ChangeStaff(f, _ => { }), Manage, Browse),
        ["Financial Report"] = scene => Career(scene, _ => FranchiseWorld.PlaySeason(),
            f => f.financialReportsManager.ShowWindow()),
        ["Injury Report"] = scene => Career(scene, f => {
            foreach (int slot in (int[])[2, 9, 17, 25, 33, 41])
                InjuryManager.CreateAndSetPlayerInjury(f.userTeamData, slot, allowMildGameInjures: false);
            // Two weekly updates run before the window opens, so the report shows the injuries as
            // they stand after them.
            for (int week = 0; week < 2; week++) f.UpdateInjuries(false);
            f.injuryReport.ShowWindow();
        }),
        ["Player Progression"] = scene => Career(scene, _ => FranchiseWorld.PlaySeason(),
            f => f.playerProgressionWindow.ShowWindow(),
            f => f.playerProgressionWindow.positions.ShowNextPosition()),
        ["Retired Players"] = scene => Career(scene, RetireMany, f => f.retiringPlayersManager.ShowWindow()),
        ["Retired Coaches"] = scene => Career(scene, RetireMany, f => f.retiringPlayersManager.ShowWindow(),
            f => f.retiringPlayersManager.ChangeWindowDisplay()),
        ["Coach Offer"] = scene => Career(scene, f => ChangeStaff(f, _ => { }), Manage, Browse,
            f => f.coachFreeAgencyWindow.offer_Btn.Press()),
    };

    /// <summary>
    /// Presses a button of the staff window, so ChangeStaff must have opened that window first.
    /// </summary>
    static readonly Action<FranchiseManager> Manage = f => f.coachingStaffManager.managePosition_Btn.Press();
    /// <summary>
    /// Follows Manage in the lists of steps, since hiring starts from the position that is being
    /// managed.
    /// </summary>
    static readonly Action<FranchiseManager> Browse = f => f.coachingStaffManager.hireNewCoach_Btn.Press();

    /// <summary>Makes the team so old that most men and coaches retire.</summary>
    static void RetireMany(FranchiseManager franchise) {
        // Adds to the real age, so a man of 24 becomes 38 and the players still differ. The
        // coaches below all get the same age instead.
        foreach (var player in franchise.userTeamData.MainRoster.GetPlayers()) player!.Age += 14;
        foreach (var coach in franchise.userTeamData.CoachingStaff.Take(6)) coach!.Age = 66;
        // The season is played after the aging, so that it counts when retirements are decided.
        // The window is left to the next step.
        FranchiseWorld.PlaySeason();
    }

    /// <summary>
    /// Applies the change before the window opens. Callers that only need the window pass a change
    /// that does nothing.
    /// </summary>
    static void ChangeStaff(FranchiseManager franchise, Action<CoachData?[]> change) {
        change(franchise.userTeamData.CoachingStaff);
        franchise.coachingStaffManager.ShowWindow();
    }

    /// <summary>
    /// Returns as soon as the coroutine has been started, so the steps run later, while the scene
    /// is live. Game type and save slot are set before the scene loads.
    /// </summary>
    static void Career(Scene scene, params Action<FranchiseManager>[] steps) {
        PersistentData.gameType = GameType.SeasonMode;
        PersistentData.saveSlot = "0";
        Scenes.All[Scenes.FranchiseScene](scene);
        World.Current.Run(Open());

        IEnumerator<Wait> Open() {
            // The manager belongs to the scene and may not exist yet when the coroutine starts.
            yield return Wait.Until(() => FranchiseManager.self is not null);
            var franchise = FranchiseManager.self;
            franchise.CreateFranchise(13, usesTierSystem: true, unlimitedFunds: false, randomTierPlacement: false);
            franchise.StartFranchise(randomRosters: false);
            foreach (var step in steps) {
                step(franchise);
                // Gives each window half a second of real time before the next step presses
                // something in it, and the last one the same time to settle.
                yield return Wait.RealSeconds(0.5f);
            }
        }
    }
}
