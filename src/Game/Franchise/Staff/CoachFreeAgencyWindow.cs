namespace OrvoFootball;

/// <summary>Coaches without a team who could fill one position on the user's staff.</summary>
public sealed partial class CoachFreeAgencyWindow : HubWindow {
    enum Section { List, Contract, Replace }

    static readonly (Hint, string)[] listLegend =
        [(Hint.ChooseUpDown, "Coach"), BottomBarManager.Sort, (Hint.Act, "Offer")];

    Section section;
    CoachPositions position;
    CoachData[] sortedCoaches = [];
    CoachData? activeCoach;
    int selectedAttributeIndex;
    ContractTerms demand;

    protected override HubTab Home => HubTab.FrontOffice;
    public override int Legend => section switch {
        Section.List when sortedCoaches.Length == 0 => BottomBarManager.NoLegend,
        Section.List => BottomBarManager.NumberOf(listLegend),
        Section.Contract when offerPanel.HasFocus => BottomBarManager.NumberOf(OfferPanel.legend),
        Section.Contract => BottomBarManager.AnswerLegend,
        _ => BottomBarManager.QuestionLegend,
    };
    public override Element? FirstFocus => section switch {
        Section.List => coaches.RowToFocus,
        Section.Contract => offerContract_Btn,
        _ => buyoutPanel.CancelButton,
    };

    internal void ShowWindow(CoachPositions slot) {
        position = slot;
        activeCoach = null;
        title_Txt.Text = $"BROWSING FOR A NEW {CoachingStaffManager.NameOf(slot)}";
        availableFunds_Txt.Text = ContractCalculator.GetCurrencyDisplay_Short(League.GetAvailableFunds());
        ShowWindow();
        Show(Section.List);
        SelectAttribute(0);
    }

    void Show(Section shown) {
        section = shown;
        bool isList = shown == Section.List;
        ShowParts(
            (listSection, isList), (badgeList, isList), (offer_Btn, isList), (statTiles, !isList),
            (contractSection, shown == Section.Contract), (replaceSection, shown == Section.Replace));
    }

    protected override void Frame() {
        if (IsInUse) offerPanel.ReadRightStick();
    }

    /// <summary>
    /// Returns to the previous section, or from the list to the window of the current coach, which lies below.
    /// </summary>
    public override void ReturnToPreviousMenu() {
        if (section == Section.Replace) {
            Sounds.PlayTabSwipe();
            // The offer stays as it was.
            Show(Section.Contract);
        } else if (section == Section.Contract) Show(Section.List);
        else {
            Sounds.PlayTabSwipe();
            HideWindow();
        }
    }

    // ---- the list

    void StepSortColumn(int by) {
        int next = selectedAttributeIndex + by;
        if (next < 0 || next > gradeTitles.Length) return;
        Sounds.PlayButtonToggle();
        SelectAttribute(next);
    }

    /// <summary>Sorts by a column. A coach selected with the mouse stays selected.</summary>
    void SelectAttribute(int attributeIndex) {
        var previousCoach = activeCoach;
        selectedAttributeIndex = attributeIndex;
        sortedCoaches = CoachingStaffManager.FindFreeAgents(position, attributeIndex);
        coaches.MarkSorted(attributeIndex);
        activeCoach = null;
        coaches.Show(sortedCoaches);
        about.IsShown = sortedCoaches.Length > 0;
        if (sortedCoaches.Length == 0) return;
        int previousLine = Array.IndexOf(sortedCoaches, previousCoach);
        if (World.Current.Interface.IsByPointer && previousLine >= 0) coaches.Pick(previousLine);
        MoveFocus(coaches.Reveal(0));
    }

    void ShowCoach(int line) {
        var coach = activeCoach = sortedCoaches[line];
        portrait.Show(coach, position, UserTeam);
        coachName_Txt.Text = coach.FullName;
        string experience = CoachingStaffManager.YearsText(coach.Experience);
        string record = CoachingStaffManager.RecordText(coach.CareerWins, coach.CareerLosses);
        coachInfo_Txt.Text = $"AGE: {coach.Age}  /  EXP: {experience}  /  CAREER RECORD: {record}";
        int[] held = [.. coach.GetBadges()];
        for (int i = 0; i < badgeDisplays.Count; i++)
            badgeDisplays[i].ShowCoachBadgeData(i < held.Length ? held[i] : -1);
        overall.Value = TeamData.GetAttributeGradeFromNumber(coach.GetOverall());
        badges.Value = $"{held.Length}";
    }

    // ---- the offer

    void ShowContractSection() {
        if (activeCoach is null) return;
        Sounds.PlayTabSwipe();
        ratings.Show(activeCoach);
        demand = CoachingStaffManager.Negotiate(offerPanel, activeCoach, position);
        Show(Section.Contract);
        offerContract_Btn.IgnorePresses();
    }

    void OfferContract() {
        if (!CoachingStaffManager.IsAccepted(offerPanel, demand)) return;
        var current = UserTeam.GetCoach((int)position);
        if (current is null || CoachingStaffManager.NeedsContract(current)) CompleteContractProcess();
        else {
            CoachingStaffManager.AskForRelease(buyoutPanel, current);
            Show(Section.Replace);
        }
    }

    void ConfirmReplaceCoach() => CompleteContractProcess();

    void CompleteContractProcess() {
        if (!CoachingStaffManager.Hire(activeCoach!, position, offerPanel.Offer)) {
            buyoutPanel.Refuse("YOU DO NOT HAVE ENOUGH MONEY TO RELEASE YOUR CURRENT COACH.");
            return;
        }
        HideWindow();
        Franchise.coachingStaffManager.ShowChange("CONTRACT ACCEPTED");
    }
}
