namespace OrvoFootball;

/// <summary>
/// Lets the user design uniforms from pieces, colors and fonts, and shows them on a man. To keep a uniform, the user
/// saves it under a name.
/// </summary>
public sealed partial class UniformEditor : EditorWindow, IColorUser, IKeyboardUser {
    static readonly (Hint, string) turnHint = (BottomBarManager.Teams, "Turn");
    static readonly (Hint, string)[] steppingLegend = [BottomBarManager.ChooseRow, (Hint.Choose, "Change"), turnHint];
    static readonly (Hint, string)[] choosingLegend =
        [(Hint.ChooseAround, "Choose"), turnHint, BottomBarManager.Select];

    UniformSet teamUniformSet = null!;
    int currentUniformIndex;
    /// <summary>The uniform as it was loaded, written as text to compare it. Null while the editor is closed.</summary>
    string? loadedText;
    /// <summary>
    /// Whether the edited uniform differs from the saved one. A change that was taken back doesn't count.
    /// </summary>
    bool HasChanged => loadedText is not null && CreateUniformConfigFromCurrentSettings().ToText() != loadedText;

    protected override TeamPart Part => TeamPart.Uniforms;
    public override int Legend =>
        BottomBarManager.NumberOf(World.Current.Focus is { Control: Stepper } ? steppingLegend : choosingLegend);
    public override Element? FirstFocus => VisiblePage?.Children.FirstOrDefault(child => child.Pressed is not null);

    /// <summary>The chosen uniform as the team has it, without unsaved changes.</summary>
    UniformConfig CurrentUniform => teamUniformSet.GetUniformConfig(currentUniformIndex);
    string CurrentName => teamUniformSet.GetUniformNameByIndex(currentUniformIndex);

    // ---- opening and closing

    /// <summary>Outlines are white until a uniform or the user gives them another color.</summary>
    public override void Init() {
        this[ColorEditingType.NumberOuterOutline] = Color.White;
        this[ColorEditingType.NumberInnerOutline] = Color.White;
        this[ColorEditingType.LetterOutline] = Color.White;
    }

    public override void ShowWindow(TeamData team) {
        selectedTeamData = team;
        PopupLoadingScreen.self.ShowWhile("LOADING TEAM UNIFORMS", Open, back: Suite.ShowDashboard);
    }

    void Open() {
        LoadCustomUniformTextures();
        LoadUniformSet();
        Man.SetSkinTone(Dice.Int(1, 7));
        PaintBackground();
        SwitchPage(uniformSelect_CG);
        ShowWindow();
    }

    public override void HideWindow() {
        base.HideWindow();
        loadedText = null;
        foreach (var pieces in allPieces) pieces.Unload();
        for (int font = 0; font < totalNumberFonts; font++)
            PersistentData.instance.UnloadAssetBundle($"front_back_number_textures/{font}", unloadAllObjects: true);
    }

    /// <summary>The open page, to the left of the man. Null before the first one opens.</summary>
    Element? VisiblePage => Array.Find(Pages, window => window.IsOpen);

    void SwitchPage(Element window) => SwitchPage(VisiblePage ?? window, window);

    /// <summary>
    /// Goes back from a piece to the list of pieces, from there to the uniforms, and then to the team.
    /// </summary>
    public override void ReturnToPreviousMenu() {
        if (VisiblePage == uniformSelect_CG) {
            base.ReturnToPreviousMenu();
            return;
        }
        Sounds.PlayButtonBack();
        if (VisiblePage != pieceSelect_CG) {
            var buttonOfPiece = ButtonOf(VisiblePage);
            SwitchPage(pieceSelect_CG);
            MoveFocus(buttonOfPiece);
            return;
        }
        if (HasChanged) discard_CG.Open();
        else SwitchPage(uniformSelect_CG);
    }

    /// <summary>The button that opens a piece's page.</summary>
    Element ButtonOf(Element? page) {
        if (page == jersey_CG) return editJersey_Btn;
        if (page == pants_CG) return editPants_Btn;
        return page == font_CG ? editFont_Btn : editHelmet_Btn;
    }

    public void DiscardChanges() {
        Sounds.PlayButtonClick();
        discard_CG.Close();
        SetSelectedUniformIndex(currentUniformIndex);
        SwitchPage(uniformSelect_CG);
    }

    // ---- choosing a uniform

    /// <summary>Loads the team's uniforms and shows the one with that name, or the first if there is none.</summary>
    public void LoadUniformSet(string shownUniform = "HOME") {
        teamUniformSet = UniformAssetManager.GetUniformSet(selectedTeamData);
        foreach (var pieces in allPieces) pieces.SetTeam(teamUniformSet);
        SetSelectedUniformIndex(teamUniformSet.GetUniformIndexByName(shownUniform));
    }

    public void SetSelectedUniformIndex(int uniformIndex) {
        currentUniformIndex = uniformIndex;
        int count = teamUniformSet.GetNumberOfUniforms();
        uniform_Txt.Text = $"{CurrentName} ({uniformIndex + 1}/{count})";
        uniform_Txt.ShowEnds(isFirst: count == 1, isLast: count == 1);
        LoadUniform(CurrentUniform);
        loadedText = CreateUniformConfigFromCurrentSettings().ToText();
    }

    /// <summary>Reloads the pictures of the team's pieces, for users who paint them while the game runs.</summary>
    public void RefreshTextures() {
        int shown = currentUniformIndex;
        teamUniformSet.ClearAllTextures();
        LoadUniformSet();
        SetSelectedUniformIndex(shown);
    }

    void StepUniform(int by) {
        Sounds.PlayButtonToggle();
        int count = teamUniformSet.GetNumberOfUniforms();
        SetSelectedUniformIndex((currentUniformIndex + by + count) % count);
    }

    public void Select_EditUniform() {
        foreach (var heading in uniformNames) WriteHeading(heading, CurrentName, "");
        editing_Txt.Text = $"Editing {CurrentName}";
        Open(pieceSelect_CG);
    }

    public void ShowHelmetEditorWindow() => Open(helmet_CG);
    public void ShowJerseyEditorWindow() => Open(jersey_CG);
    public void ShowPantsEditorWindow() => Open(pants_CG);
    public void ShowFontEditorWindow() => Open(font_CG);

    void Open(Element window) {
        Sounds.PlayButtonClick();
        SwitchPage(window);
    }

    protected override void Frame() {
        ShowPreview(MenuStack.self.Uppermost == this);
        if (!IsInUse) return;
        TurnMan();
        // R reloads the pictures. With unsaved changes it does nothing, because they would be lost.
        if (UserManager.instance.KeyWentDown((int)Player.One, 'r') && !HasChanged) RefreshTextures();
    }
}
