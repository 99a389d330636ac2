using System.Globalization;

namespace OrvoFootball;

/// <summary>The user's coaching staff: who they are, what they earn, and who is hired or released.</summary>
public sealed partial class CoachingStaffManager : HubWindow {
    enum Section { Overview, Contract, Release }

    static readonly IReadOnlyList<(string Name, CoachPositions First, CoachPositions Last)> categories = [
        ("Coordinators", CoachPositions.Head_Coach, CoachPositions.ST_Coordinator),
        ("Position coaches", CoachPositions.QB_Coach, CoachPositions.DB_Coach),
        ("Scouts", CoachPositions.West_Scout, CoachPositions.NorthEast_Scout),
    ];
    static readonly (Hint, string) positionHint = (BottomBarManager.Teams, "Position");
    static readonly (Hint, string)[] overviewLegend = [BottomBarManager.Page, positionHint, (Hint.Act, "Manage")];
    static readonly (Hint, string)[] badgesLegend =
        [BottomBarManager.Page, positionHint, (BottomBarManager.Scroll, "Scroll"), (Hint.Act, "Manage")];
    static readonly (Hint, string)[] offerLegend = [positionHint, .. OfferPanel.legend];
    static readonly (Hint, string)[] buttonsLegend =
        [positionHint, (Hint.ChooseAround, "Choose"), BottomBarManager.Select];

    Section section;
    CoachPositions activePosition;

    CoachData? ActiveCoach => UserTeam.GetCoach((int)activePosition);

    protected override HubTab Home => HubTab.FrontOffice;
    public override int Legend => section switch {
        Section.Overview when badgeList.Control is ScrollArea { HasMore: true } =>
            BottomBarManager.NumberOf(badgesLegend),
        Section.Overview => BottomBarManager.NumberOf(overviewLegend),
        Section.Contract => BottomBarManager.NumberOf(offerPanel.HasFocus ? offerLegend : buttonsLegend),
        _ => BottomBarManager.QuestionLegend,
    };
    public override Element? FirstFocus => section switch {
        Section.Overview => managePosition_Btn,
        Section.Release => buyoutPanel.CancelButton,
        _ when ActiveCoach is null => promoteCoach_Btn,
        // A coach under contract takes no offer.
        _ => NeedsContract(ActiveCoach) ? offerContract_Btn : releaseCoach_Btn,
    };

    public static string NameOf(CoachPositions position) => Common.EnumToString($"{position}");

    /// <summary>Loads all badges while the franchise opens, rather than when the first coach is shown.</summary>
    public override void Init() => BadgeDatabase.GetCoachBadge(0);

    public override void ShowWindow() {
        base.ShowWindow();
        result.Clear();
        ShowCategory(0, atOnce: true);
    }

    protected override void Frame() {
        if (!IsInUse || section == Section.Release) return;
        positions.ReadButtons();
        offerPanel.ReadRightStick();
        if (section == Section.Overview && UserManager.instance.PageTurn(0) is not 0 and var turn)
            SelectCoachCategoryIndex((tabs.Active + turn + categories.Count) % categories.Count);
    }

    /// <summary>Returns to the previous section, or from the first one closes the window.</summary>
    public override void ReturnToPreviousMenu() {
        if (section == Section.Overview) Leave();
        else if (section == Section.Contract) ShowOverview();
        else {
            Sounds.PlayTabSwipe();
            // The offer stays as it was.
            Show(Section.Contract);
            MoveFocus(releaseCoach_Btn);
        }
    }

    void Show(Section shown) {
        section = shown;
        bool isOverview = shown == Section.Overview;
        // Tabs only work in the overview.
        tabs.Element.TakesInput = isOverview;
        positions.Element.IsShown = isOverview;
        funds.IsShown = !isOverview;
        context_Txt.IsShown = !isOverview;
        marker_Txt.IsShown = markerText_Txt.IsShown = isOverview;
        ShowParts(
            (overviewSection, isOverview), (managePosition_Btn, isOverview), (ratingsBelow, !isOverview),
            (contractSection, shown == Section.Contract), (releaseSection, shown == Section.Release));
    }

    // ---- the selected coach

    void SelectCoachCategoryIndex(int category) {
        Sounds.PlayTabSwipe();
        ShowCategory(category);
    }

    void ShowCategory(int category, bool atOnce = false) {
        tabs.Select(category, atOnce);
        SetActiveCoach(categories[category].First);
    }

    void SelectNextCoach() => StepPosition(1);
    void SelectPreviousCoach() => StepPosition(-1);

    void StepPosition(int by) {
        var (_, first, last) = categories[tabs.Active];
        var next = activePosition + by;
        if (next < first || next > last) return;
        Sounds.PlayButtonToggle();
        SetActiveCoach(next);
    }

    void SetActiveCoach(CoachPositions slot) {
        activePosition = slot;
        ShowOverview();
    }

    void ShowOverview() {
        Show(Section.Overview);
        var coach = ActiveCoach;
        string place = NameOf(activePosition);
        positions.Text = context_Txt.Text = place;
        var (_, first, last) = categories[tabs.Active];
        positions.ShowEnds(isFirst: activePosition == first, isLast: activePosition == last);
        portrait.Show(coach, activePosition, UserTeam);
        coachName_Txt.Text = coach?.FullName ?? "NO COACH ASSIGNED";
        description_Txt.Text = coach is null
            ? place
            : $"{place}  /  YEARS REMAINING ON CONTRACT: {coach.YearsRemainingOnContract}";
        overall_Txt.Text = coach is null ? "" : TeamData.GetAttributeGradeFromNumber(coach.GetOverall());
        overall_Txt.Parent!.IsShown = coach is not null;
        badgeList.Value = 1;
        bool needsContract = coach is not null && NeedsContract(coach);
        marker_Txt.Text = coach is null || needsContract ? "( ! )" : "";
        marker_Txt.Color = coach is null ? Theme.Bad : OrvoFootballColors.orange;
        markerText_Txt.Text = needsContract ? "HIS CONTRACT HAS EXPIRED" : "";
        overviewRatings.Show(coach);
        contractRatings.Show(coach);
        int[] badges = [.. coach?.GetBadges() ?? []];
        for (int i = 0; i < badgeDisplays.Count; i++)
            badgeDisplays[i].ShowCoachBadgeData(i < badges.Length ? badges[i] : -1);
        noBadges_Txt.IsShown = coach is not null && badges.Length == 0;
        ShowInformation(coach);
    }

    void ShowInformation(CoachData? coach) {
        string[] values = coach is null ? [.. Enumerable.Repeat("-", InfoLines)] : [
            ContractCalculator.GetCurrencyDisplay_Short(coach.Salary),
            $"{coach.Age}",
            RecordText(coach.CareerWins, coach.CareerLosses),
            RecordText(coach.PlayoffWins, coach.PlayoffLosses),
            $"{coach.YearsRemainingOnContract} Year(s)",
            $"{coach.Experience} {(coach.Experience == 1 ? "Year" : "Years")}",
            $"{coach.Championships}",
            $"{coach.PlayoffAppearances}",
        ];
        for (int i = 0; i < InfoLines; i++) info_Txt[i].Text = values[i];
    }

    internal static string YearsText(int years) => years == 1 ? "1 YR" : $"{years} YRS";

    /// <summary>"12-4 (.750)", or "-" before the first game.</summary>
    public static string RecordText(int wins, int losses) {
        if (wins + losses < 1) return "-";
        float share = (float)wins / (wins + losses);
        string shareText = share.ToString("0.000", CultureInfo.InvariantCulture).TrimStart('0');
        return $"{wins}-{losses} ({shareText})";
    }
}
