namespace OrvoFootball;

/// <summary>
/// Lets the user choose the team's field and end zones, and shows them as they will look in the stadium.
/// </summary>
public sealed partial class FieldEditor : EditorWindow {
    const string FieldBundle = "fieldtextures", EndZoneBundle = "custom_endzones";
    static readonly (Hint, string)[] legend = [(Hint.ChooseUpDown, "Choose"), (Hint.Choose, "Change")];

    StadiumSet teamStadiumSet = null!;
    IReadOnlyList<Picture> allCustomFields = [], allCustomEndzones = [];
    /// <summary>
    /// Indexes of the chosen pictures. -1 stands for the stadium's own field, or the team's own end zone.
    /// </summary>
    int fieldIndex, endzoneIndex;

    protected override TeamPart Part => TeamPart.Field;
    public override int Legend => BottomBarManager.NumberOf(legend);
    public override Element? FirstFocus => field_Row;

    /// <summary>Teams made by a user have no end zone of their own.</summary>
    bool HasOwnEndZone => selectedTeamData.TeamIndex < TeamAssetManager.NUMBER_OF_DEFAULT_TEAMS;

    public override void ShowWindow(TeamData team) {
        selectedTeamData = team;
        PopupLoadingScreen.self.ShowWhile("LOADING FIELD OPTIONS", Open, back: Suite.ShowDashboard);
    }

    void Open() {
        team_Txt.Text = selectedTeamData.GetCity();
        mark_Img.Picture = selectedTeamData.GetMidfieldLogo();
        allCustomFields = PersistentData.instance.LoadBundle(FieldBundle)?.LoadAll<Picture>() ?? [];
        allCustomEndzones = PersistentData.instance.LoadBundle(EndZoneBundle)?.LoadAll<Picture>() ?? [];
        // Reads the pictures of all fields now, so that each shows at once when it is chosen.
        Parallel.ForEach(allCustomFields, field => _ = field.Pixels.Length);
        StadiumSetDatabase.SetStadiumForHomeCity(selectedTeamData.GetCity());
        teamStadiumSet = StadiumSetDatabase.GetStadiumData();
        fieldIndex = IndexOf(allCustomFields, selectedTeamData.GetCustomBuiltInFieldTextureName());
        SetEndzoneDisplay(IndexOf(allCustomEndzones, selectedTeamData.GetCustomEndzoneName()));
        ShowWindow();
    }

    static int IndexOf(IReadOnlyList<Picture> all, string name) =>
        all.ToList().FindIndex(picture => picture.Name == name);

    /// <summary>Saves the field, even if nothing was changed.</summary>
    public override void ReturnToPreviousMenu() {
        SaveTeamData();
        base.ReturnToPreviousMenu();
    }

    public override void HideWindow() {
        base.HideWindow();
        allCustomFields = [];
        allCustomEndzones = [];
        PersistentData.instance.UnloadAssetBundle(FieldBundle, unloadAllObjects: true);
        PersistentData.instance.UnloadAssetBundle(EndZoneBundle, unloadAllObjects: true);
    }

    // ---- choosing the field and the end zones

    /// <summary>Goes on at the first choice after the last one, and back.</summary>
    static int WrapAround(int index, int first, int count) {
        if (index >= count) return first;
        return index < first ? count - 1 : index;
    }

    void StepField(int by) {
        Sounds.PlayButtonToggle();
        SetFieldDisplay(fieldIndex + by);
        SaveTeamData();
    }

    void StepEndzone(int by) {
        Sounds.PlayButtonToggle();
        SetEndzoneDisplay(endzoneIndex + by);
        SaveTeamData();
    }

    /// <summary>
    /// Shows a field and gives it to the team. The list wraps around, and includes the stadium's own field.
    /// </summary>
    public void SetFieldDisplay(int index) {
        int count = allCustomFields.Count;
        fieldIndex = WrapAround(index, first: -1, count);
        // If the pictures cannot be read, the team keeps its field.
        if (count > 0) selectedTeamData.SetCustomField(fieldIndex < 0 ? "" : allCustomFields[fieldIndex].Name);
        field_Txt.Text = fieldIndex < 0 ? "STADIUM DEFAULT" : Label(allCustomFields, fieldIndex);
        field_Img.Picture = FieldManager.CreateFieldTextureForTeam(selectedTeamData, teamStadiumSet, field_Img.Picture);
    }

    /// <summary>
    /// Shows an end zone and gives it to the team. The list wraps around, and includes the team's own end zone, if any.
    /// </summary>
    public void SetEndzoneDisplay(int index) {
        int count = allCustomEndzones.Count;
        endzoneIndex = WrapAround(index, first: HasOwnEndZone ? -1 : 0, count);
        if (count > 0) selectedTeamData.SetCustomEndzone(endzoneIndex < 0 ? "" : allCustomEndzones[endzoneIndex].Name);
        endzone_Txt.Text = endzoneIndex < 0 || count == 0 ? "DEFAULT" : Label(allCustomEndzones, endzoneIndex);
        SetFieldDisplay(fieldIndex);
    }

    static string Label(IReadOnlyList<Picture> all, int index) =>
        $"{all[index].Name.ToUpperInvariant()} ({index + 1}/{all.Count})";
}
