namespace OrvoFootball;

// The list of formations, three at a time, and the one that is shown.
public partial class PlaybookManager {
    public void SetFormationNames() { }
    public void ShowFormation(int slot) { }
    public void ShowOffFormation(int entry) { }
    public void ShowDefFormation(int entry) { }
    public void ShowNextFormation() { }
    public void ShowPreviousFormation() { }
    public void ShowNextOffFormation() { }
    public void ShowNextDefFormation() { }
    public void ShowPrevOffFormation() { }
    public void ShowPrevDefFormation() { }
    public void ScrollFormationListUp() { }
    public void ScrollFormationListDown() { }
    public void SelectNextSubFormation() { }
    public void SelectPrevSubFormation() { }
    public void ResetFormationItemTriggers(int excludeIndex) { }
    public void SetPlayersInForm(FormationData shown) { }

    public void SelectFormation() {
        if (onOffense) SelectOffFormation(formationDisplayIndex);
        else SelectDefFormation(formationDisplayIndex);
    }

    public void SelectOffFormation(int index) { }
    public void SelectDefFormation(int index) { }
    public float GetFormationSelectScrollbarSize() => 1;
    public float GetFormationScrollAmount() => 1;
    public int GetNumberOfFormationsOnSide() => onOffense ? numOfBaseFormations_Off : numOfBaseFormations_Def;
}
