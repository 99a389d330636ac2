namespace OrvoFootball;

/// <summary>A player on a card of the hub, with his grade.</summary>
public sealed class PlayerDisplay_Rating {
    readonly PlayerFace face;
    readonly Element mainWindow, cardTitle_Txt, playerName_Txt, playerInfo_Txt, overall_Txt;

    internal PlayerDisplay_Rating(Layout ui, Vector2 at, float width) {
        const float faceHeight = 116;
        mainWindow = ui.Make("player").At(at.X, at.Y).Sized(width, faceHeight + 74);
        var inside = new Layout(mainWindow);
        face = new(inside, Vector2.Zero, new(width, faceHeight));
        inside.Badge(out overall_Txt, "", 0).At(width - 48, 12);
        inside.Text(out cardTitle_Txt, "", "t15").Colored(Theme.Dim).At(0, faceHeight + 6);
        inside.Text(out playerName_Txt, "", "t22").At(0, faceHeight + 26).Wide(width);
        inside.Text(out playerInfo_Txt, "", "t15").Colored(Theme.Soft).At(0, faceHeight + 52);
    }

    /// <param name="team">None for a free agent.</param>
    public void SetData(string title, PlayerData player, TeamData? team = null) {
        face.Show(player, team);
        (cardTitle_Txt.Text, playerName_Txt.Text) = (title, player.FirstInitalAndLastName);
        playerInfo_Txt.Text = $"{player.PlayerPosition}  |  #{player.Number}";
        overall_Txt.Grade(player.GetOverall());
        ShowWindow();
    }

    public void ShowWindow() => mainWindow.IsShown = true;
    public void HideWindow() => mainWindow.IsShown = false;
}
