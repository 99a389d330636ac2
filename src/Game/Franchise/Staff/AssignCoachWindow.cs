namespace OrvoFootball;

/// <summary>Lets one of the user's coaches take a place that is vacant.</summary>
public sealed partial class AssignCoachWindow : HubWindow {
    static readonly (Hint, string)[] legend = [(Hint.ChooseAround, "Choose"), (Hint.Act, "Promote")];

    CoachPositions vacant;

    protected override HubTab Home => HubTab.FrontOffice;
    public override int Legend => BottomBarManager.NumberOf(legend);
    public override Element? FirstFocus => coachBoxes.Find(box => box.Box.IsInteractable)?.Box;

    internal void ShowWindow(CoachPositions slot) {
        vacant = slot;
        tint.On(TeamColor.Of(UserTeam).Glow(0.4f));
        instructions_Txt.Text = $"SELECT ONE OF YOUR EXISTING COACHES TO PROMOTE TO {CoachingStaffManager.NameOf(slot)}";
        foreach (var box in coachBoxes) box.SetCoachData(UserTeam, slot);
        ShowWindow();
        StartRoutine(ShowFaces());
    }

    /// <summary>Fifteen faces take longer than a picture's time: they come while the window fades in.</summary>
    IEnumerator<Wait> ShowFaces() {
        for (int i = 0; i < coachBoxes.Count; i++) {
            coachBoxes[i].ShowFace(UserTeam);
            if (i % 2 == 1) yield return Wait.Frame;
        }
    }

    void SwapCoachAssignments(CoachPositions from) {
        if (UserTeam.GetCoach((int)from) is null) return;
        if (CoachingStaffManager.IsSwapADemotion(from, vacant)) {
            WarningWindowManager.instance.ShowWindow(
                $"YOU CANNOT DEMOTE YOUR {CoachingStaffManager.NameOf(from)} TO {CoachingStaffManager.NameOf(vacant)}");
            return;
        }
        CoachingStaffManager.Promote(from, vacant);
        HideWindow();
        Franchise.coachingStaffManager.TellChange("");
    }

    public override void ReturnToPreviousMenu() {
        HideWindow();
        Franchise.coachingStaffManager.ShowContractSection();
    }
}
