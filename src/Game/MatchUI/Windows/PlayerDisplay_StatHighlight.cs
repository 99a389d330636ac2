namespace OrvoFootball;

/// <summary>A player of the game, with the figures that made him one.</summary>
public sealed class PlayerDisplay_StatHighlight {
    readonly Element mainWindow, title_Txt, playerName_Txt, playerPortrait_Img, teamLogo_Img;
    readonly Element[] highlights_Txt = new Element[3];

    public PlayerDisplay_StatHighlight(Layout ui) {
        mainWindow = ui.Make("player of the game").On(Theme.Card).Sized(264, 320).Hidden();
        var card = new Layout(mainWindow);
        card.Text(out title_Txt, "", "caption").At(16, 12).Wide(232);
        card.Picture(out playerPortrait_Img, null).At(16, 40).Sized(96, 144);
        card.Picture(out teamLogo_Img, null).At(184, 40).Sized(64, 64);
        card.Text(out playerName_Txt, "", "h20").At(16, 192).Wide(232);
        for (int i = 0; i < highlights_Txt.Length; i++) card.Text(out highlights_Txt[i], "", "r18").At(16, 224 + i * 28).Wide(232);
    }

    public void SetTitle(string title) => title_Txt.Text = title;
    public void SetData(TeamData team, PlayerStats stats, PlayerData_Basic player, bool showPosition) { }
    public void HideWindow() => mainWindow.IsShown = false;
}
