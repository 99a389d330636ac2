namespace OrvoFootball;

/// <summary>A player of the game, with the stats that made him one.</summary>
public sealed class PlayerDisplay_StatHighlight {
    const int MostHighlights = 3;
    const float Width = 584;

    readonly Element mainWindow, title_Txt, playerName_Txt, playerPortrait_Img, teamLogo_Img;
    readonly StatTile[] highlights = new StatTile[MostHighlights];

    /// <summary>Whether the card shows what its player did on defense, whatever his position.</summary>
    public bool IsOfDefense { get; init; }

    /// <param name="isLow">A lower card, so that two fit below each other.</param>
    public PlayerDisplay_StatHighlight(Layout ui, bool isLow = false) {
        float height = isLow ? 148 : 216;
        float margin = isLow ? 16 : 20;
        float face = isLow ? 116 : 136;
        float tiles = isLow ? 52 : 84;
        float left = margin + face + 20;
        mainWindow = ui.Make("player of the game").On(Theme.Card).Sized(Width, height).Hidden();
        var card = new Layout(mainWindow);
        card.Picture(out playerPortrait_Img, null).At(margin, height - margin - face).Sized(face, face);
        card.Text(out title_Txt, "", isLow ? "t15" : "caption").At(isLow ? left : margin, 12).Colored(Theme.Sky);
        card.Text(out playerName_Txt, "", isLow ? "t22" : "t28").At(left, isLow ? 36 : 52).Sized(isLow ? 340 : 380, 32);
        card.Picture(out teamLogo_Img, null).At(Width - 60, isLow ? 12 : 8).Sized(44, 44);
        card.Row(row => {
            for (int i = 0; i < MostHighlights; i++) highlights[i] = new(row, "", tiles, isLow ? "h28" : "h32", isLow);
        }).Gap(8).At(left, height - margin - tiles).Sized(Width - left - margin, tiles);
    }

    public void SetTitle(string title) => title_Txt.Text = title;

    public void SetData(TeamData team, PlayerStats stats, PlayerData player, bool showPosition) {
        Show(team, stats, player.FirstInitalAndLastName, player.PlayerPosition, showPosition);
        playerPortrait_Img.Picture = PortraitManager.self.LoadPlayerPortrait(player, team);
    }

    /// <summary>
    /// Shows a player of a finished match with the data from that day, because he may have left the team since.
    /// </summary>
    public void SetData(TeamData team, PlayerStats stats, PlayerData_Basic player, bool showPosition) {
        Show(team, stats, player.FirstInitalAndLastName, player.PlayerPosition, showPosition);
        playerPortrait_Img.Picture = PortraitManager.self.LoadPlayerPortrait(player.SkinColor, player.PortraitID, team);
    }

    void Show(TeamData team, PlayerStats stats, string name, Position position, bool showPosition) {
        playerName_Txt.Text = showPosition ? $"{name}  |  {position}" : name;
        teamLogo_Img.Picture = team.GetSmallLogo();
        playerPortrait_Img.On(TeamColor.InThisScene(team).Background);
        var texts = IsOfDefense
            ? PlayerStats.GetDefenseHighlights(stats, position)
            : PlayerStats.GetStatHighlights(stats, position);
        for (int i = 0; i < MostHighlights; i++) {
            if (2 * i + 1 < texts.Count) highlights[i].Show(texts[2 * i], texts[2 * i + 1]);
            else highlights[i].Hide();
        }
        ShowWindow();
    }

    public void ShowWindow() => mainWindow.IsShown = true;
    public void HideWindow() => mainWindow.IsShown = false;
}
