namespace OrvoFootball;

// The selected coach's contract, his release, and his replacement.
public partial class CoachingStaffManager {
    ContractTerms demand;

    void ManageCoachPosition() => ShowContractSection();

    /// <summary>
    /// Shows the coach's contract, or opens negotiations if he needs a new one. His demands differ each time.
    /// </summary>
    internal void ShowContractSection() {
        Sounds.PlayTabSwipe();
        result.Clear();
        ShowFunds();
        var coach = ActiveCoach;
        if (coach is null) offerPanel.ShowNothing();
        else if (NeedsContract(coach)) demand = Negotiate(offerPanel, coach, activePosition);
        else offerPanel.Show(new(coach.Salary, coach.YearsRemainingOnContract), canChange: false);
        offerContract_Btn.IsInteractable = releaseCoach_Btn.IsInteractable = coach is not null;
        Show(Section.Contract);
        offerContract_Btn.IgnorePresses();
    }

    void ShowFunds() =>
        availableFunds_Txt.Text = ContractCalculator.GetCurrencyDisplay_Long(League.GetAvailableFunds());

    /// <summary>Shows the coach's opening offer, and returns what he really wants.</summary>
    internal static ContractTerms Negotiate(OfferPanel panel, CoachData coach, CoachPositions slot) {
        panel.Show(RollTerms(coach, slot, addVariance: true));
        return RollTerms(coach, slot, addVariance: false);
    }

    void OfferContract() {
        if (ActiveCoach is not { } coach) return;
        if (!NeedsContract(coach)) {
            offerPanel.Refuse("UNDER CONTRACT",
                "YOU CANNOT OFFER THIS COACH A CONTRACT WHILE HE HAS AN ACTIVE CONTRACT.");
        } else if (IsAccepted(offerPanel, demand)) {
            Sign(coach, offerPanel.Offer);
            ShowChange("CONTRACT ACCEPTED");
        }
    }

    /// <summary>Whether the coach accepts the offer. If not, the panel shows why.</summary>
    internal static bool IsAccepted(OfferPanel panel, ContractTerms demand) {
        panel.ClearAnswer();
        if (League.GetAvailableFunds() < panel.Offer.Salary) {
            panel.Refuse("INSUFFICIENT FUNDS", "YOU CANNOT OFFER THIS COACH MORE MONEY THAN YOU HAVE AVAILABLE.");
            return false;
        }
        if (AnswerToOffer(panel.Offer, demand) is { } reason) {
            panel.Refuse("OFFER REJECTED:", reason);
            return false;
        }
        return true;
    }

    /// <summary>Returns to the coach's page with a message about the change.</summary>
    internal void ShowChange(string what) {
        KeepDeal();
        ShowOverview();
        // A hasty second press would hide the message.
        managePosition_Btn.IgnorePresses();
        result.Show(Theme.Good, what);
    }

    // ---- releasing the coach

    void ShowReleaseConfirmationWindow() {
        AskForRelease(buyoutPanel, ActiveCoach!);
        Show(Section.Release);
    }

    internal static void AskForRelease(BuyoutPanel panel, CoachData coach) {
        bool isFree = NeedsContract(coach);
        string text = isFree
            ? "THIS COACH IS NOT UNDER CONTRACT. HE MAY BE RELEASED WITHOUT A SALARY REFUND OR PAYOUT."
            : "THIS COACH HAS AN ACTIVE CONTRACT. RELEASING HIM WILL REFUND 50% OF HIS SALARY FOR THIS YEAR BUT ALSO "
                + "REQUIRES A 30% PAYOUT FOR EACH YEAR REMAINING ON THE CONTRACT.";
        panel.Show($"Release {coach.FullName}?", text, isFree ? null : CostOfRelease(coach));
    }

    void ReleaseCoach() {
        if (Release(activePosition)) ShowChange("COACH RELEASED");
        else buyoutPanel.Refuse("YOU HAVE INSUFFICIENT FUNDS TO RELEASE THIS COACH AT THIS TIME");
    }

    // ---- replacing the coach

    void ShowAssignCoachWindow() {
        if (ActiveCoach is null) {
            Franchise.assignCoachWindow.ShowWindow(activePosition);
            return;
        }
        WarningWindowManager.instance.ShowWindow(
            "YOU MUST RELEASE THIS COACH BEFORE PROMOTING ANOTHER COACH TO THIS POSITION.");
    }

    void ShowCoachFreeAgencyWindow() => Franchise.coachFreeAgencyWindow.ShowWindow(activePosition);
}
