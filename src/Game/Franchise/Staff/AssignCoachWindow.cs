namespace OrvoFootball;

/// <summary>Lets the user promote one of his coaches to a vacant position.</summary>
public sealed partial class AssignCoachWindow : HubWindow {
    static readonly (Hint, string)[] legend = [(Hint.ChooseAround, "Choose"), (Hint.Act, "Promote")];

    CoachPositions vacancy;

    protected override HubTab Home => HubTab.FrontOffice;
    /// <summary>Without a coach who could be promoted, keys do nothing here.</summary>
    public override int Legend => (World.Current.Focus ?? FirstFocus) is null
        ? BottomBarManager.NoLegend
        : BottomBarManager.NumberOf(legend);
    /// <summary>The first coach for whom the position is no demotion.</summary>
    public override Element? FirstFocus {
        get {
            for (int slot = 0; slot < coachBoxes.Count; slot++) {
                bool isDemotion = CoachingStaffManager.IsSwapADemotion((CoachPositions)slot, vacancy);
                if (coachBoxes[slot].Box.IsInteractable && !isDemotion) return coachBoxes[slot].Box;
            }
            return null;
        }
    }

    internal void ShowWindow(CoachPositions slot) {
        vacancy = slot;
        tint.On(TeamColor.Of(UserTeam).Glow(0.4f));
        instructions_Txt.Text =
            $"SELECT ONE OF YOUR EXISTING COACHES TO PROMOTE TO {CoachingStaffManager.NameOf(slot)}";
        foreach (var box in coachBoxes) box.SetCoachData(UserTeam, slot);
        ShowWindow();
        // A hasty double press on "Promote a coach" would promote one whom the user hasn't chosen.
        Root.IgnorePresses();
        StartRoutine(ShowFaces());
    }

    /// <summary>
    /// Loading all fifteen portraits takes longer than a frame: two appear in each while the window fades in.
    /// </summary>
    IEnumerator<Wait> ShowFaces() {
        for (int i = 0; i < coachBoxes.Count; i++) {
            coachBoxes[i].ShowFace(UserTeam);
            if (i % 2 == 1) yield return Wait.Frame;
        }
    }

    void SwapCoachAssignments(CoachPositions from) {
        if (UserTeam.GetCoach((int)from) is null) return;
        if (CoachingStaffManager.IsSwapADemotion(from, vacancy)) {
            string current = CoachingStaffManager.NameOf(from);
            string lower = CoachingStaffManager.NameOf(vacancy);
            WarningWindowManager.instance.ShowWindow($"YOU CANNOT DEMOTE YOUR {current} TO {lower}");
            return;
        }
        CoachingStaffManager.Promote(from, vacancy);
        HideWindow();
        Franchise.coachingStaffManager.ShowChange("");
    }

    public override void ReturnToPreviousMenu() {
        Sounds.PlayTabSwipe();
        HideWindow();
    }
}
