namespace OrvoFootball;

/// <summary>The team morale window.</summary>
public sealed partial class TeamMoraleManager : HubWindow {
    protected override HubTab Home => HubTab.Personnel;
    public override int Legend => BottomBarManager.NoLegend;
    public override Element? FirstFocus => null;

    public override void ShowWindow() {
        base.ShowWindow();
        var color = background.Show(UserTeam);
        teamCity_Txt.Colored(color.Ink).Text = UserTeam.GetCity();
        teamName_Txt.Colored(color.Ink).Text = UserTeam.GetName();
        string word = GetTeamMorale_Word();
        moraleValue_Txt.Text = $"{GetTeamMorale_Int()}";
        moraleWord_Txt.Text = word;
        meter.Fill = League.teamMoraleValue;
        mood.Picture = CareerPictures.Icon($"mood_{word}");
        foreach (var text in words_Txt) text.Color = text.Text == word ? Theme.White : Theme.Dim;
    }
}
