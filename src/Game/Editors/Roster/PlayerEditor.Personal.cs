namespace OrvoFootball;

/// <summary>The details of a player that are typed. The others are changed with arrows.</summary>
public enum KeyboardEditFields { FirstName, LastName, Number, Weight }

// The page with a player's personal information.
public partial class PlayerEditor : IKeyboardUser {
    const int LongestName = 15, SkinColors = 6, LastPortrait = 99;
    const int minNumber = 1, maxNumber = 99;
    const int minWeight = 150, maxWeight = 500;
    const int MinAge = 18, MaxAge = 50;
    const int MinHeight = 60, MaxHeight = 96;

    public KeyboardEditFields currentKeyboardEditField;
    /// <summary>The player before the next change. A franchise finds his copies by it.</summary>
    PlayerIdentity identityBefore;
    /// <summary>The player's position when his page was opened.</summary>
    Position positionBefore;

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
        ShowEnds(3, PositionIndex, 0, TeamData.ALL_GENERIC_POSITIONS.Count - 1);
        ShowEnds(4, player.Age, MinAge, MaxAge);
        ShowEnds(5, player.SkinColor, 1, SkinColors);
        ShowEnds(6, player.PortraitID, 0, LastPortrait);
        ShowEnds(7, player.Height, MinHeight, MaxHeight);
        ShowOnCard(personalCard, personalOverall_Txt);

        void ShowEnds(int item, int value, int least, int most) =>
            personalValues[item].ShowEnds(value <= least, value >= most);
    }

    int PositionIndex => Math.Max(0, TeamData.ALL_GENERIC_POSITIONS.ToList().IndexOf(activePlayer!.PlayerPosition));

    void ShowOnCard(PlayerCard card, Element overall) {
        card.Show(activePlayer, selectedTeamData);
        overall.Text = TeamData.GetAttributeGradeFromNumber(activePlayer!.GetOverall());
    }

    /// <summary>
    /// Lets a player of the user's team play at his new position. Other teams pick all their starters after each edit.
    /// </summary>
    void ArrangeConvert() {
        var player = activePlayer!;
        if (!TeamSuiteManager.loadFranchiseModeTeams
            || selectedTeamData != FranchiseManager.self.userTeamData
            || player.PlayerPosition == positionBefore) {
            return;
        }
        selectedTeamData.TeamDepthChart.ArrangeConvert(player.IndexOnTeam, positionBefore);
        SaveTeamData();
    }

    /// <summary>Saves a change, and shows it.</summary>
    void UpdatePersonalInformation() {
        var player = activePlayer!;
        if (TeamSuiteManager.loadFranchiseModeTeams)
            FranchiseManager.self.franchiseData.UpdateCopies(identityBefore, player, selectedTeamData);
        identityBefore = player.Identity;
        SaveTeamData();
        ShowPersonalInformation();
    }

    // ---- values that are changed with arrows

    public void SetNextPosition() => StepPosition(by: 1);
    public void SetPreviousPosition() => StepPosition(by: -1);

    void StepPosition(int by) {
        var positions = TeamData.ALL_GENERIC_POSITIONS;
        int next = PositionIndex + by;
        if (next < 0 || next >= positions.Count) return;
        activePlayer!.PlayerPosition = positions[next];
        PlaySoundAndUpdate();
    }

    public void SetNextAge() => Step(ref activePlayer!.Age, by: 1, MinAge, MaxAge);
    public void SetPreviousAge() => Step(ref activePlayer!.Age, by: -1, MinAge, MaxAge);
    public void SetNextSkinColor() => Step(ref activePlayer!.SkinColor, by: 1, least: 1, SkinColors);
    public void SetPreviousSkinColor() => Step(ref activePlayer!.SkinColor, by: -1, least: 1, SkinColors);
    public void SetNextPortrait() => Step(ref activePlayer!.PortraitID, by: 1, least: 0, LastPortrait);
    public void SetPreviousPortrait() => Step(ref activePlayer!.PortraitID, by: -1, least: 0, LastPortrait);
    public void SetNextHeight() => Step(ref activePlayer!.Height, by: 1, MinHeight, MaxHeight);
    public void SetPreviousHeight() => Step(ref activePlayer!.Height, by: -1, MinHeight, MaxHeight);

    void Step(ref int value, int by, int least, int most) {
        bool isAtEnd = by > 0 ? value >= most : value <= least;
        if (isAtEnd) return;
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
    public void EditNumber() => AskForText(KeyboardEditFields.Number, maxCharacters: 2, "Number");
    public void EditWeight() => AskForText(KeyboardEditFields.Weight, maxCharacters: 3, "Weight in pounds");

    void AskForText(KeyboardEditFields field, int maxCharacters, string title) {
        currentKeyboardEditField = field;
        bool isNumber = field is KeyboardEditFields.Number or KeyboardEditFields.Weight;
        OnScreenKeyboard.instance.ShowWindow(maxCharacters, allowNumberInput: isNumber, allowNonNumberInput: !isNumber,
            allowOnlyHexInput: false, startingText: "", this, title, isName: !isNumber);
    }

    public void OnScreenKeyboardTextAccepted(string text) {
        var player = activePlayer!;
        switch (currentKeyboardEditField) {
            case KeyboardEditFields.FirstName:
                player.FirstName = text;
                break;
            case KeyboardEditFields.LastName:
                player.LastName = text;
                break;
            case KeyboardEditFields.Number when AssetManager.TryParseInt(text, out int number):
                player.Number = Math.Clamp(number, minNumber, maxNumber);
                break;
            case KeyboardEditFields.Weight when AssetManager.TryParseInt(text, out int pounds):
                player.Weight = Math.Clamp(pounds, minWeight, maxWeight);
                break;
        }
        UpdatePersonalInformation();
    }

    /// <summary>Nothing to do: the focus returns to the item by itself.</summary>
    public void OnScreenKeyboardClosed() { }
}
