namespace OrvoFootball;

/// <summary>Ratings of the user's players compared with last year, position by position.</summary>
public sealed partial class PlayerProgressionWindow : HubWindow {
    static readonly (Hint, string)[] legend = [(BottomBarManager.Pages, "Position"), BottomBarManager.Player];

    internal readonly List<PlayerData> playersInList = [];

    protected override HubTab Home => HubTab.Dashboard;
    public override int Legend => BottomBarManager.NumberOf(legend);
    public override Element? FirstFocus => playersInList.Count > 0 ? lines.Rows[0] : null;

    public override void ShowWindow() {
        base.ShowWindow();
        var color = TeamColor.BehindWhiteText(UserTeam);
        details.On(new Plate(Color.Lerp(Theme.Panel, color, 0.4f)) { FillTo = color, IsSideways = true });
        teamLogo_Img.Picture = UserTeam.GetMediumLogo();
        positions.Select(0);
    }

    protected override void Frame() {
        if (IsInUse) positions.ReadButtons();
    }

    /// <summary>
    /// Lists players at the selected position, but not this year's draftees: they have no ratings from last year.
    /// </summary>
    void FilterByPosition() {
        playersInList.Clear();
        playersInList.AddRange(UserTeam.GetAllPlayers()
            .Where(player => player.YearsPro != 0 && player.PlayerPosition == positions.Position));
        lines.Show([.. playersInList.Select(player => (player, League.FindInPreviousYear(player)))]);
        foreach (var part in details.Children) part.IsShown = playersInList.Count > 0;
        MoveFocus();
    }

    /// <summary>The attribute in a column. The most important ones for the position come first.</summary>
    int AttributeIn(int column) => TeamData.GetAttributeOrder(positions.Position)![column];

    /// <summary>
    /// The grade of a rating, followed by its change since last year, if there is any. A player who is new to the team
    /// has only the grade.
    /// </summary>
    internal static string GetAttributeText(int newValue, int? oldValue) {
        string grade = TeamData.GetAttributeGradeFromNumber(newValue);
        int change = newValue - (oldValue ?? newValue);
        if (change == 0) return grade;
        var color = change > 0 ? Theme.Good : Theme.Bad;
        return $"{grade} {color.MarkUp($"({change:+0;-0})")}";
    }

    void ShowPlayer(int line) {
        var player = playersInList[line];
        playerFace.Show(player, UserTeam);
        playerName_Txt.Text = player.FullName;
        playerDescription_Txt.Text = PlayerPanel.Describe(player);
    }
}
