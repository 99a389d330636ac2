namespace OrvoFootball;

// The list of formations, three at a time, and the one that is shown.
public partial class PlaybookManager {
    public int GetNumberOfFormationsOnSide() => onOffense ? numOfBaseFormations_Off : numOfBaseFormations_Def;

    public float GetFormationSelectScrollbarSize() =>
        1f / Math.Max(1, GetNumberOfFormationsOnSide() - numberOfFormationSlots + 1);

    public float GetFormationScrollAmount() => 1f / Math.Max(1, GetNumberOfFormationsOnSide() - numberOfFormationSlots);

    public void SetFormationNames() {
        var entries = onOffense ? baseFormationsList : defPlaybook;
        for (int slot = 0; slot < playbookFormationList.Length; slot++) {
            int entry = formationListStartIndex + slot;
            var line = playbookFormationList[slot];
            line.item.IsShown = entry < entries.Count;
            if (line.item.IsShown) line.formationName.Text = entries[entry].GetName();
        }
        MoveScrollbar(formationScrollbar, 1 - formationListStartIndex * GetFormationScrollAmount(),
            GetFormationSelectScrollbarSize());
    }

    public void ShowFormation(int slot) {
        formationSlotIndex = slot;
        ShowListEntry(slot + formationListStartIndex);
    }

    void ShowListEntry(int entry) {
        if (entry < 0 || entry >= GetNumberOfFormationsOnSide()) return;
        if (onOffense) ShowOffFormation(entry);
        else ShowDefFormation(entry);
    }

    /// <summary>Shows the formation again, because other men may stand in it now.</summary>
    public void RefreshFormation() => ShowListEntry(baseFormationIndex);

    public void ShowOffFormation(int entry) {
        int index = baseFormIndexInPlaybook[entry] + subFormationIndex[entry];
        var shown = offPlaybook[index];
        string name = shown.GetSubFormationName();
        string caption = shown.formationType == FormationType.OffSpecial ? "SPECIAL TEAMS" : name;
        int variants = subFormationCount[entry];
        string? variant = variants > 1 ? $"{name} ({subFormationIndex[entry] + 1}/{variants})" : null;
        DisplayFormation(entry, index, shown, caption, variant);
    }

    public void ShowDefFormation(int entry) {
        var shown = defPlaybook[entry];
        string caption = shown.formationType == FormationType.DefSpecial ? "SPECIAL TEAMS" : shown.GetName();
        DisplayFormation(entry, entry, shown, caption, variant: null);
    }

    void DisplayFormation(int entry, int index, FormationData shown, string caption, string? variant) {
        int slot = entry - formationListStartIndex;
        bool hasKicks = shown.formationType is FormationType.OffSpecial or FormationType.DefSpecial;
        // On a try, punts can't be called.
        int plays = (hasKicks ? SortKicks(shown) : shown).GetNumberOfPlaysInFormation();
        formationDisplayIndex = index;
        baseFormationIndex = entry;

        playsInFormation_Txt.Text = $"{caption}  -  {plays}{(plays == 1 ? " PLAY" : " PLAYS")}";
        variantLegend.IsShown = variant is not null;
        ResetFormationItemTriggers(slot);
        if (slot >= 0 && slot < playbookFormationList.Length) {
            playbookFormationList[slot].ShowSubFormations(variant);
            playbookFormationList[slot].Highlight(true);
        }
        SetPlayersInForm(shown);
    }

    /// <summary>
    /// Highlights the first formation for the open field, because the books begin with those for the goal line.
    /// </summary>
    public void BeginInOpenField() {
        var entries = onOffense ? baseFormationsList : defPlaybook;
        int entry = entries.TakeWhile(formation => !Plays.IsForOpenField(formation.GetFormationPositions()!)).Count();
        if (entry == entries.Count) return;
        formationListStartIndex = Math.Clamp(entry - 1, 0, Math.Max(0, entries.Count - numberOfFormationSlots));
        SetFormationNames();
        ShowListEntry(entry);
    }

    public void ResetFormationItemTriggers(int excludeIndex) {
        for (int i = 0; i < playbookFormationList.Length; i++)
            if (i != excludeIndex) playbookFormationList[i].Highlight(false);
    }

    // ---- moving through the list

    public void ShowNextFormation() {
        if (onOffense) ShowNextOffFormation();
        else ShowNextDefFormation();
    }

    public void ShowPreviousFormation() {
        if (onOffense) ShowPrevOffFormation();
        else ShowPrevDefFormation();
    }

    public void ShowNextOffFormation() => ShowNextListEntry(baseFormationIndex);
    public void ShowNextDefFormation() => ShowNextListEntry(formationDisplayIndex);
    public void ShowPrevOffFormation() => ShowPreviousListEntry(baseFormationIndex);
    public void ShowPrevDefFormation() => ShowPreviousListEntry(formationDisplayIndex);

    void ShowNextListEntry(int entry) {
        if (entry + 1 >= GetNumberOfFormationsOnSide()) return;
        if (entry - formationListStartIndex + 1 == numberOfFormationSlots) ScrollFormationListDown();
        ShowListEntry(entry + 1);
    }

    void ShowPreviousListEntry(int entry) {
        if (entry == 0) return;
        if (entry == formationListStartIndex) ScrollFormationListUp();
        ShowListEntry(entry - 1);
    }

    public void ScrollFormationListUp() {
        if (formationListStartIndex == 0) return;
        formationListStartIndex--;
        SetFormationNames();
    }

    public void ScrollFormationListDown() {
        if (formationListStartIndex + numberOfFormationSlots >= GetNumberOfFormationsOnSide()) return;
        formationListStartIndex++;
        SetFormationNames();
    }

    /// <summary>Scrolls the list under the highlight. At the end of the list, the highlight moves instead.</summary>
    void ScrollByWheel(bool isUp) {
        int start = formationListStartIndex;
        int slot = baseFormationIndex - start;
        if (isUp) ScrollFormationListUp();
        else ScrollFormationListDown();
        if (formationListStartIndex != start) ShowFormation(slot);
        else if (isUp) ShowPreviousFormation();
        else ShowNextFormation();
    }

    public void SelectNextSubFormation() => StepSubFormation(1);
    public void SelectPrevSubFormation() => StepSubFormation(-1);

    void StepSubFormation(int by) {
        if (!onOffense || baseFormationIndex >= subFormationIndex.Count) return;
        int next = subFormationIndex[baseFormationIndex] + by;
        if (next < 0 || next >= subFormationCount[baseFormationIndex]) return;
        subFormationIndex[baseFormationIndex] = next;
        ShowOffFormation(baseFormationIndex);
        UISoundManager.instance?.PlayButtonToggle();
    }

    /// <summary>Shows the formation that the mouse points at, and lists its plays after a click.</summary>
    void PointAtFormation(int slot, bool isChosen) {
        if (!IsFormationSelectVisible()) return;
        if (slot + formationListStartIndex != baseFormationIndex) ShowFormation(slot);
        if (isChosen) SelectFormation();
    }

    // ---- the diagram

    /// <summary>
    /// The height of the line of scrimmage in a formation's diagram, and the diagram's scale along the field.
    /// </summary>
    static (float Offset, float Scale) DiagramScaleOf(FormationType type) {
        switch (type) {
            case FormationType.Offense: return (-70, 1.35f);
            case FormationType.Defense: return (-190, 0.9f);
            case FormationType.OffSpecial: return (-60, 0.9f);
            case FormationType.DefSpecial: return (-185, 1.17f);
            default:
                World.Current.Log.Info("Selecting a formation that isn't in the list!");
                return (-30, 0.9f);
        }
    }

    public void SetPlayersInForm(FormationData shown) {
        const float yardsAcross = PlayGraphicManager.YardsAcross, yardsAlong = PlayGraphicManager.YardsAlong;
        const float diagramWidth = 360, diagramHeight = 120;
        const float yardLineGap = 5 / yardsAlong * diagramHeight;
        // Men are drawn farther apart than they stand, so that their numbers don't overlap.
        const float spread = 1.5f, extraSpread = 1.02f;
        var spots = shown.GetFormationPositions()!;
        int[]? playersInForm = teamData.TeamDepthChart.GetPlayersInFormation(spots);
        var (offset, scale) = DiagramScaleOf(shown.formationType);
        var (top, zoom, size) = diagramLayout;

        formationField.Clear();
        for (int i = -4; i <= 4; i++) {
            float y = top - (offset - scale * i * yardLineGap) * zoom;
            if (y <= 4 || y >= playsInFormation_Txt.Position.Y) continue;
            if (i == 0) formationField.Line(new(0, y), new(size.X, y), 5, Theme.Blue);
            else formationField.Line(new(0, y), new(size.X, y), 2, Theme.White.WithAlpha(0.1f));
        }

        for (int i = 0; i < playbookFormationIcons.Length; i++) {
            var icon = playbookFormationIcons[i];
            float yards = spots.zLocations[i];
            bool isPasserNearLine = shown.formationType == FormationType.Offense
                && i == Slots.Passer
                && yards > -2;
            // Drawn where he really stands, he would hide the center.
            if (isPasserNearLine) yards = -1.5f;
            float x = (0.5f + spread * spots.xLocations[i] / yardsAcross) * diagramWidth - diagramWidth / 2;
            float y = offset + scale * yards / yardsAlong * diagramHeight;
            var place = new Vector2(size.X / 2 + x * zoom * extraSpread, top - y * zoom);
            var half = icon.trans.Size / 2;
            // A man far behind the others is drawn at the diagram's edge.
            icon.trans.Position = Vector2.Clamp(place, half + new Vector2(4), size - half - new Vector2(4)) - half;

            if (playersInForm is null || teamData.GetPlayer(playersInForm[i]) is not { } man) continue;
            icon.SetPlayerNumber(man.Number);
            icon.SetIconColor(FatigueManager.GetFatigueColor(man.Fatigue));
        }
    }

    // ---- the formation's plays

    public void SelectFormation() {
        UISoundManager.instance?.PlayButtonClick();
        if (onOffense) SelectOffFormation(formationDisplayIndex);
        else SelectDefFormation(formationDisplayIndex);
    }

    /// <param name="index">The formation's index in the book. The last one has the kicks; the index after it means
    /// kickoffs, which are in no book.</param>
    public void SelectOffFormation(int index) {
        UnFlipPlays();
        int kicks = offPlaybook.Count - 1;
        if (index > kicks) ListPlays(Plays.self.kickoffPlays, canReturn: false);
        else if (index == kicks) ListPlays(SortKicks(Plays.self.specialOffPlays), canReturn: true);
        else ListPlays(offPlaybook[index], canReturn: true);
        flipPlayBtn_GO.IsShown = index < kicks;
    }

    /// <param name="index">The formation's index in the book. The last one has the plays against kicks; the index after
    /// it means kick returns, which are in no book.</param>
    public void SelectDefFormation(int index) {
        int againstKicks = defPlaybook.Count - 1;
        if (index > againstKicks) ListPlays(Plays.self.kickReturnPlays, canReturn: false);
        else if (index == againstKicks) ListPlays(SortKicks(Plays.self.specialDefPlays), canReturn: true);
        else ListPlays(defPlaybook[index], canReturn: true);
    }

    /// <summary>
    /// Sorts the kicks, or the plays against them: first those that suit the ball's spot. Punts are left out on a try.
    /// </summary>
    static FormationData SortKicks(FormationData kicks) {
        var plays = Plays.self;
        bool isTry = Game.IsRunningPAT;
        bool isNear = isTry || PlayManager.instance.CanKickFieldGoal;
        bool IsForGoal(PlayData play) => play == plays.spc_fieldGoal || play == plays.dspc_fgBlock;
        var arranged = new FormationData(isTry ? "EXTRA POINT" : kicks.formationName, kicks.formationType);
        // The punt return comes before the punt block.
        foreach (var play in kicks.plays.OrderBy(play => (IsForGoal(play) != isNear, play == plays.dspc_puntBlock)))
            if (!isTry || IsForGoal(play)) arranged.AddPlay(play);
        return arranged;
    }

    void ListPlays(FormationData listed, bool canReturn) {
        HideFormationSelectWindow();
        ShowPlaySelectWindow();
        formation = listed;

        returnToFormationBtn_GO.IsShown = canReturn;
        returnToFormation_Txt.Text = IsForKicks && onOffense && Game.IsRunningPAT ? "Go for two" : "Formations";
        UpdateCoachButton();
        playGraphicManagers[0].playGraphicSection.IsLit = false;
        foreach (var card in playGraphicManagers) card.ShowSign(IsForKicks);

        page = 1;
        playsInFormation = listed.GetNumberOfPlaysInFormation();
        pagesInFormation = (playsInFormation + playsPerPage - 1) / playsPerPage;
        ShowTitle(listed);
        SetPage();
    }

    /// <summary>Fits the title's width to its text, so that the number of plays follows right after it.</summary>
    void SetTitle(string title) {
        const float mostWidth = 284;
        titleText_Txt.Text = title;
        titleText_Txt.Wide(mostWidth).Wide(MathF.Ceiling(titleText_Txt.TextWidth));
    }

    void ShowTitle(FormationData listed) {
        var spots = listed.GetFormationPositions()!;
        bool isVariant = onOffense && spots.subFormation != SubFormation.None && !IsForKicks;
        SetTitle(isVariant
            ? $"{spots.GetBaseFormationString()}:  {listed.GetSubFormationName()}"
            : listed.GetName());
        titleCount_Txt.Text = playsInFormation == 1 ? "1 PLAY" : $"{playsInFormation} PLAYS";
        titleCount_Txt.IsShown = true;
    }
}
