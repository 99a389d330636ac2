namespace OrvoFootball;

/// <summary>The details of a player that are typed. The others are changed with arrows.</summary>
public enum KeyboardEditFields { FirstName, LastName, Number, Weight }

// The page with a player's personal information.
public partial class PlayerEditor : IKeyboardUser {
    const int LongestName = 15, minNumber = 1, maxNumber = 99, minWeight = 150, maxWeight = 500, MinAge = 18,
        MaxAge = 50, SkinColors = 6, LastPortrait = 99,
        MinHeight = 60, MaxHeight = 96;

    public KeyboardEditFields currentKeyboardEditField;

    void ShowPersonalInformation() {
        var player = activePlayer!;
        string[] values = [
            player.FirstName,
            player.LastName,
            $"{player.Number}",
            $"{player.PlayerPosition}",
            $"{player.Age}",
            $"{player.SkinColor}",
            $"{player.PortraitID}",
            player.GetStandardHeight(),
            $"{player.Weight}",
            player.Visor == 1 ? "ON" : "OFF",
            player.Sleeves == 1 ? "ON" : "OFF",
        ];
        for (int i = 0; i < values.Length; i++) personalValues[i].Text = values[i];
        ShowOnCard(personalCard, personalOverall_Txt);
    }

    void ShowOnCard(PlayerCard card, Element overall) {
        card.Show(activePlayer, selectedTeamData);
        overall.Text = TeamData.GetAttributeGradeFromNumber(activePlayer!.GetOverall());
    }

    /// <summary>Saves a change, and shows it.</summary>
    void UpdatePersonalInformation() {
        SaveTeamData();
        ShowPersonalInformation();
    }

    // ---- values that are changed with arrows

    public void SetNextPosition() => StepPosition(1);
    public void SetPreviousPosition() => StepPosition(-1);

    void StepPosition(int way) {
        var positions = TeamData.ALL_GENERIC_POSITIONS;
        int now = 0;
        for (int i = 0; i < positions.Count; i++) if (positions[i] == activePlayer!.PlayerPosition) now = i;
        if ((uint)(now + way) >= (uint)positions.Count) return;
        activePlayer!.PlayerPosition = positions[now + way];
        PlaySoundAndUpdate();
    }

    public void SetNextAge() => Step(ref activePlayer!.Age, 1, MinAge, MaxAge);
    public void SetPreviousAge() => Step(ref activePlayer!.Age, -1, MinAge, MaxAge);
    public void SetNextSkinColor() => Step(ref activePlayer!.SkinColor, 1, 1, SkinColors);
    public void SetPreviousSkinColor() => Step(ref activePlayer!.SkinColor, -1, 1, SkinColors);
    public void SetNextPortrait() => Step(ref activePlayer!.PortraitID, 1, 0, LastPortrait);
    public void SetPreviousPortrait() => Step(ref activePlayer!.PortraitID, -1, 0, LastPortrait);
    public void SetNextHeight() => Step(ref activePlayer!.Height, 1, MinHeight, MaxHeight);
    public void SetPreviousHeight() => Step(ref activePlayer!.Height, -1, MinHeight, MaxHeight);

    void Step(ref int value, int by, int least, int most) {
        if (by > 0 ? value >= most : value <= least) return;
        value += by;
        PlaySoundAndUpdate();
    }

    public void ToggleVisor() => Toggle(ref activePlayer!.Visor);
    public void ToggleSleeves() => Toggle(ref activePlayer!.Sleeves);

    void Toggle(ref int value) {
        value = value == 1 ? 0 : 1;
        PlaySoundAndUpdate();
    }

    void PlaySoundAndUpdate() {
        Sounds.PlayButtonToggle();
        UpdatePersonalInformation();
    }

    // ---- values that are typed

    public void EditFirstName() => AskForText(KeyboardEditFields.FirstName, LongestName, "First name");
    public void EditLastName() => AskForText(KeyboardEditFields.LastName, LongestName, "Last name");
    public void EditNumber() => AskForText(KeyboardEditFields.Number, 2, "Number");
    public void EditWeight() => AskForText(KeyboardEditFields.Weight, 3, "Weight in pounds");

    void AskForText(KeyboardEditFields field, int maxCharacters, string title) {
        currentKeyboardEditField = field;
        bool isNumber = field is KeyboardEditFields.Number or KeyboardEditFields.Weight;
        OnScreenKeyboard.instance.ShowWindow(maxCharacters, isNumber, !isNumber, allowOnlyHexInput: false, "", this,
            title, isName: !isNumber);
    }

    public void OnScreenKeyboardTextAccepted(string text) {
        var player = activePlayer!;
        if (currentKeyboardEditField == KeyboardEditFields.FirstName) player.FirstName = text;
        else if (currentKeyboardEditField == KeyboardEditFields.LastName) player.LastName = text;
        else if (AssetManager.TryParseInt(text, out int number)) {
            if (currentKeyboardEditField == KeyboardEditFields.Number)
                player.Number = Math.Clamp(number, minNumber, maxNumber);
            else player.Weight = Math.Clamp(number, minWeight, maxWeight);
        }
        UpdatePersonalInformation();
    }

    /// <summary>Nothing to do: the focus returns to the item by itself.</summary>
    public void OnScreenKeyboardClosed() { }
}
