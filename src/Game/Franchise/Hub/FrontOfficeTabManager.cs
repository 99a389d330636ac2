/*
 * Fills the cards of the front office page from the open franchise. SetAllCards runs when the hub
 * shows an outdated page, reads everything anew and keeps nothing between calls. It hands the
 * draft card and the finances to methods of their own, which write into the elements that
 * BuildLayout made. A player is passed on as a slot in the draft class, where -1 stands for
 * nobody.
 */
namespace OrvoFootball;

/// <summary>
/// The hub's page for decisions off the field: coaches, draft, scouting, practice, finances and facilities.
/// </summary>
public sealed partial class FrontOfficeTabManager : HubPage {
    public override Element? FirstFocus => coachingStaff_Btn;

    public override void SetAllCards() {
        var staff = Franchise.coachingStaffManager;
        positionsFilled.Show(TeamAssetManager.NUMBER_OF_COACHES_ON_TEAM - staff.GetNumberOfVacantPositions(),
            TeamAssetManager.NUMBER_OF_COACHES_ON_TEAM);
        int unsigned = staff.GetNumberOfExpiredContracts();
        unsignedCoaches_Txt.Colored(unsigned > 0 ? Theme.Warn : Theme.Soft).Text =
            $"You have {unsigned} unsigned coaching contract{(unsigned == 1 ? "" : "s")}.";
        // The full list has to be set first, because the check below measures the text that the
        // element holds.
        vacantPosts_Txt.Text = CoachingStaffManager.VacantPosts(inShort: false);
        // Shows the short list if the full one is too long, or only fits in smaller print.
        var fullList = vacantPosts_Txt.Block;
        if (fullList.IsTooLong || fullList.Style != vacantPosts_Txt.Style)
            vacantPosts_Txt.Text = CoachingStaffManager.VacantPosts(inShort: true);
        var head = UserTeam.CoachingStaff[(int)CoachPositions.Head_Coach];
        // An empty post hides the whole box, and the picture is cleared with it so that no former
        // coach's portrait is kept.
        headCoach_Img.On(TeamColor.Of(UserTeam).PortraitBackground).IsShown = head is not null;
        headCoach_Img[0].Picture = head is null ? null : CoachPortrait.Load(head);

        // One number sets the dial and picks the word, so it must be a valid index of
        // practiceIntensityWords.
        int intensity = League.practiceStrategy_Index;
        practiceIntensity.Show(intensity);
        intensityValue_Txt.Text = PracticeStrategyManager.practiceIntensityWords[intensity];

        ShowDraftCard(League.GetDraftClass());
        scoutingPoints_Txt.Text = $"{ScoutingManager.CountUsablePoints()}";
        ShowFinances();
        // GetStadiumData takes no team, so the user's stadium must be selected before it is read.
        StadiumSetDatabase.SetHomeStadium(UserTeam);
        stadium_Img.Picture = StadiumSetDatabase.GetStadiumData().previewImage;
    }

    /// <summary>Shows two players whom the user could draft, or after the draft his own first two picks.</summary>
    void ShowDraftCard(RosterData? draftClass) {
        if (League.draftCompleted) {
            // Drops unused slots, then adds two -1 so that picks[0] and picks[1] exist even
            // without a pick: -1, 37 gives 37, -1, -1, and the second display gets -1.
            int[] picks = [.. League.userDraftPicks.Where(slot => slot >= 0), -1, -1];
            bestAvailablePlayer.SetData("YOUR PICK", draftClass, picks[0]);
            bestFitPlayer.SetData("YOUR PICK", draftClass, picks[1]);
            return;
        }
        bestAvailablePlayer.SetData("TOP PICK", draftClass, draftClass?.FindBestPlayer(null) ?? -1);
        bestFitPlayer.SetData("BEST FIT", draftClass,
            draftClass?.FindBestPlayerAtPosition(GetPositionOfNeed(), null) ?? -1);
    }

    static Position GetPositionOfNeed() {
        // A position that the roster lacks altogether goes before the team's general need.
        var missing = UserTeam.MainRoster.FindAnyMissingPositionsOnRoster();
        return missing != Position.None ? missing : UserTeam.FindTeamPositionNeed();
    }

    /// <summary>Shows this year's revenue and expenses so far. Expenses are negative in the books.</summary>
    void ShowFinances() {
        // The cast of the first term makes the whole sum a long, so that large amounts don't
        // overflow.
        long money = (long)League.financialData_TicketSales[0]
            + League.financialData_Merchansie[0]
            + League.financialData_FoodAndBeverage[0]
            + League.financialData_PlayoffBonus[0]
            + League.financialData_LeagueShare[0];
        long costs = Math.Abs((long)League.financialData_PlayerSalaries[0]
            + League.financialData_CoachSalaries[0]
            + League.financialData_Facilities[0]
            + League.financialData_Scouting[0]);
        // All three bars share this scale. With revenue of 120 and costs of 90, they fill to 1,
        // 0.75 and 30 / 120 = 0.25. The minimum of 1 prevents a division by zero while the books
        // are empty.
        float most = Math.Max(1, Math.Max(money, costs));
        bookYear_Txt.Text = $"{FinancialReportsManager.BookYear}";
        revenue.Show(money, money / most, Theme.White);
        expenses.Show(costs, costs / most, Theme.White);
        profit.Show(money - costs, Math.Abs(money - costs) / most, money < costs ? Theme.Bad : Theme.Good);
    }
}
