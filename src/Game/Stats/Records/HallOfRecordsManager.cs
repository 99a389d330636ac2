namespace OrvoFootball;

/// <summary>The window that leads to the records of the franchise, of teams and of players.</summary>
public sealed partial class HallOfRecordsManager : HubWindow {
    static readonly (Hint, string)[] legend = [BottomBarManager.Choose, BottomBarManager.Open];

    public required FranchiseRecordsManager franchiseRecords;
    public required TeamRecordsManager teamRecords;
    public required IndividualRecordsManager individualRecords;
    /// <summary>The button that was pressed last.</summary>
    Element? lastOpened;

    protected override HubTab Home => HubTab.Statistics;
    public override int Legend => BottomBarManager.NumberOf(legend);
    public override Element? FirstFocus => lastOpened ?? franchise_Btn;

    /// <summary>Loads the large picture while the franchise loads, so that the window opens at once.</summary>
    public override void Init() => _ = player_Img.Picture?.Pixels;

    public override void ShowWindow() {
        var color = TeamColor.Of(UserTeam);
        teamName_Txt.Text = UserTeam.GetFullDisplayName();
        teamLogo_Img.Picture = UserTeam.GetLargeLogo();
        trophy_Img.Picture = CareerPictures.Trophy(League.UsesTierSystem);
        gradientBackground.On(color.Glow(0.5f));
        franchiseBackground.On(color.Lit);
        base.ShowWindow();
    }

    public override void ReturnToPreviousMenu() {
        lastOpened = null;
        base.ReturnToPreviousMenu();
    }

    void Open(Element button, RecordsWindow records) {
        lastOpened = button;
        HideWindow();
        records.ShowWindow();
    }
}
