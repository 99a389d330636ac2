namespace OrvoFootball;

/// <summary>The four save slots. One with a franchise opens it; an empty one starts a new franchise.</summary>
public sealed partial class FranchiseFileSelectManager : MenuWindow {
    const string CannotBeRead = "This franchise cannot be loaded. Its file has not been changed.";
    internal const string IsNewer =
        "This franchise comes from a newer version of the game, and can only be opened there.";
    static readonly (Hint, string)[] emptyLegend = [BottomBarManager.Choose, BottomBarManager.Open];
    static readonly (Hint, string)[] usedLegend =
        [BottomBarManager.Choose, (BottomBarManager.Fourth, "Delete"), BottomBarManager.Open];

    /// <summary>Least push on both axes of a stick; a thumb that slips a little stays below it.</summary>
    const float DiagonalPush = 0.4f;

    public readonly FranchiseFileSlot[] franchiseFileSlots;
    public int deletingSlot;
    /// <summary>The slot that had the focus in the last frame, or -1.</summary>
    int litSlot = -1;

    static SavedGameManager Saves => SavedGameManager.self;

    public override int Legend => BottomBarManager.NumberOf(Chosen is null ? emptyLegend : usedLegend);
    /// <summary>
    /// The slot from which the user comes back; at first the one that he played last. A look at a franchise doesn't
    /// write its file.
    /// </summary>
    public override Element? FirstFocus => franchiseFileSlots[
        int.TryParse(PersistentData.saveSlot, out int chosen) ? chosen : Saves.LastFranchiseSlot].slot_Btn;

    public override void ShowWindow() {
        TeamDataCache.ClearTeamDataCache();
        foreach (var slot in franchiseFileSlots) slot.Init();
        base.ShowWindow();
    }

    protected override void Frame() {
        if (IsInUse) FollowDiagonalPush();
        if (!IsInUse || !UserManager.instance.Action4WasPressed((int)Player.One)) return;
        if (Chosen is { } chosen && !World.Current.Interface.HasOnlyLitFocus) ShowConfirmDeleteWindow(chosen.slot);
    }

    /// <summary>
    /// The slots lie two by two. A stick that is pushed diagonally takes one step along its stronger axis; here it also
    /// takes the other, to the slot across the corner.
    /// </summary>
    void FollowDiagonalPush() {
        int before = litSlot;
        litSlot = Array.FindIndex(franchiseFileSlots, slot => slot.slot_Btn == World.Current.Focus);
        if (litSlot < 0 || before < 0 || litSlot == before) return;
        float x = UserManager.instance.LeftStickX((int)Player.One);
        float y = UserManager.instance.LeftStickY((int)Player.One);
        if (MathF.Min(MathF.Abs(x), MathF.Abs(y)) < DiagonalPush) return;
        litSlot = (y > 0 ? 0 : 2) + (x > 0 ? 1 : 0);
        World.Current.Focus = franchiseFileSlots[litSlot].slot_Btn;
    }

    /// <summary>The selected slot, or null if it is empty.</summary>
    FranchiseFileSlot? Chosen => Array.Find(franchiseFileSlots,
        slot => slot.slot_Btn == World.Current.Focus && slot.Content != SlotContent.Nothing);

    /// <summary>Opens the slot, or starts a new franchise in it. A file that can't be loaded is left alone.</summary>
    public void SelectSlot(int slot) {
        Sounds.PlayButtonClick();
        var content = franchiseFileSlots[slot].Content;
        if (content is not (SlotContent.Nothing or SlotContent.Franchise)) {
            WarningWindowManager.instance.ShowWindow(content == SlotContent.Newer ? IsNewer : CannotBeRead);
            return;
        }
        PersistentData.saveSlot = $"{slot}";
        HideWindow();
        if (content == SlotContent.Franchise) FranchiseManager.self.ShowFranchise();
        else TitleScreenManager.instance.franchiseTeamSelect.ShowWindow();
    }

    // ---- deleting a franchise

    public void ShowConfirmDeleteWindow(int slot) {
        deletingSlot = slot;
        var chosen = franchiseFileSlots[slot];
        deletingLogo_Img.Picture = chosen.teamLogo_Img.Picture;
        deletingCity_Txt.Text = chosen.teamCity_Txt.Text;
        deletingStatus_Txt.Text = chosen.franchiseStatus_Txt.Text;
        confirmDeleteWindow_CG.Open();
    }

    public void HideConfirmDeleteWindow() {
        Sounds.PlayButtonBack();
        confirmDeleteWindow_CG.Close();
        // A question that was asked with the mouse has left no slot lit.
        MoveFocus(franchiseFileSlots[deletingSlot].slot_Btn);
    }

    public void DeleteSlot() {
        Saves.DeleteFranchiseData(deletingSlot);
        franchiseFileSlots[deletingSlot].Init();
        HideConfirmDeleteWindow();
    }

    public override void ReturnToPreviousMenu() {
        Sounds.PlayButtonBack();
        HideWindow();
        TitleScreenManager.instance.mainMenu.ShowWindow();
    }
}
