namespace OrvoFootball;

/// <summary>Chooses the team's grass and end zones, and shows the field as it will lie in the stadium.</summary>
public sealed partial class FieldEditor : EditorWindow {
    const string Fields = "fieldtextures", EndZones = "custom_endzones";
    static readonly (Hint, string)[] legend = [(Hint.ChooseUpDown, "Choose"), (Hint.Choose, "Change")];

    StadiumSet teamStadiumSet = null!;
    IReadOnlyList<Picture> allCustomFields = [], allCustomEndzones = [];
    /// <summary>Their places among all; -1 is the field of the stadium, and the end zone that came with the team.</summary>
    int fieldIndex, endzoneIndex;

    protected override TeamSide Side => TeamSide.Field;
    public override int Legend => BottomBarManager.NumberOf(legend);
    public override Element? FirstFocus => field_Row;

    /// <summary>A team that a player made has no end zone of its own.</summary>
    bool HasOwnEndZone => selectedTeamData.TeamIndex < TeamAssetManager.NUMBER_OF_DEFAULT_TEAMS;

    public override void ShowWindow(TeamData team) {
        selectedTeamData = team;
        PopupLoadingScreen.self.Cover("LOADING FIELD OPTIONS", Open, back: Suite.ShowDashboard);
    }

    void Open() {
        (team_Txt.Text, mark_Img.Picture) = (selectedTeamData.GetCity(), selectedTeamData.GetMidfieldLogo());
        allCustomFields = PersistentData.instance.LoadBundle(Fields)?.LoadAll<Picture>() ?? [];
        allCustomEndzones = PersistentData.instance.LoadBundle(EndZones)?.LoadAll<Picture>() ?? [];
        // Read now, each is seen at once when its turn comes.
        Parallel.ForEach(allCustomFields, field => _ = field.Pixels.Length);
        StadiumSetDatabase.SetStadiumForHomeCity(selectedTeamData.GetCity());
        teamStadiumSet = StadiumSetDatabase.GetStadiumData();
        fieldIndex = Find(allCustomFields, selectedTeamData.GetCustomBuiltInFieldTextureName());
        SetEndzoneDisplay(Find(allCustomEndzones, selectedTeamData.GetCustomEndzoneName()));
        ShowWindow();
    }

    static int Find(IReadOnlyList<Picture> all, string name) => all.ToList().FindIndex(picture => picture.Name == name);

    /// <summary>The field is kept whatever the player did.</summary>
    public override void ReturnToPreviousMenu() {
        SaveTeamData();
        base.ReturnToPreviousMenu();
    }

    public override void HideWindow() {
        base.HideWindow();
        (allCustomFields, allCustomEndzones) = ([], []);
        PersistentData.instance.UnloadAssetBundle(Fields, true);
        PersistentData.instance.UnloadAssetBundle(EndZones, true);
    }

    // ---- the two choices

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

    /// <summary>After the last field comes that of the stadium, and back.</summary>
    public void SetFieldDisplay(int index) {
        int count = allCustomFields.Count;
        fieldIndex = index >= count ? -1 : index < -1 ? count - 1 : index;
        // Where the pictures cannot be read the team keeps what it had.
        if (count > 0) selectedTeamData.SetCustomField(fieldIndex < 0 ? "" : allCustomFields[fieldIndex].Name);
        field_Txt.Text = fieldIndex < 0 ? "STADIUM DEFAULT" : Label(allCustomFields, fieldIndex);
        field_Img.Picture = FieldManager.CreateFieldTextureForTeam(selectedTeamData, teamStadiumSet, field_Img.Picture);
    }

    /// <summary>After the last pattern comes the team's own end zone, if it has one, and back.</summary>
    public void SetEndzoneDisplay(int index) {
        int count = allCustomEndzones.Count;
        endzoneIndex = index >= count ? HasOwnEndZone ? -1 : 0 : index < -1 || index < 0 && !HasOwnEndZone ? count - 1 : index;
        if (count > 0) selectedTeamData.SetCustomEndzone(endzoneIndex < 0 ? "" : allCustomEndzones[endzoneIndex].Name);
        endzone_Txt.Text = endzoneIndex < 0 || count == 0 ? "DEFAULT" : Label(allCustomEndzones, endzoneIndex);
        SetFieldDisplay(fieldIndex);
    }

    static string Label(IReadOnlyList<Picture> all, int index) => $"{all[index].Name.ToUpperInvariant()} ({index + 1}/{all.Count})";
}
