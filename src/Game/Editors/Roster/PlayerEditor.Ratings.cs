namespace OrvoFootball;

// The page with a player's ratings.
public partial class PlayerEditor {
    void ShowRatings() {
        foreach (var line in ratings) line.Show(activePlayer!);
        ShowOnCard(ratingsCard, ratingsOverall_Txt);
    }

    void UpdatePlayerAttributes() {
        SaveTeamData();
        ShowOnCard(ratingsCard, ratingsOverall_Txt);
    }
}
