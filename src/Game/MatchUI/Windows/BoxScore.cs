namespace OrvoFootball;

/// <summary>Both teams' points by quarters. Overtime has a column only when somebody scored in it.</summary>
public sealed class BoxScore {
    // The columns: four quarters, overtime, total.
    static readonly string[] titles = ["1", "2", "3", "4", "OT", "T"];

    readonly Element homeTeamBoxScore_Img, awayTeamBoxScore_Img, homePossessionIndicator_GO, awayPossessionIndicator_GO;
    readonly Element[] headers = new Element[titles.Length], homeTeamBoxScore_Txt = new Element[titles.Length],
        awayTeamBoxScore_Txt = new Element[titles.Length];

    public BoxScore(Layout ui, float x, float y) {
        var table = new Layout(ui.Make("box score").At(x, y).Sized(528, 136));
        table.Picture(out homeTeamBoxScore_Img, null).At(24, 32).Sized(48, 48);
        table.Picture(out awayTeamBoxScore_Img, null).At(24, 88).Sized(48, 48);
        table.Icon(out homePossessionIndicator_GO, Icon.Right, 16).At(0, 48).Hidden();
        table.Icon(out awayPossessionIndicator_GO, Icon.Right, 16).At(0, 104).Hidden();
        for (int i = 0; i < titles.Length; i++) {
            float left = 96 + i * 72;
            table.Text(out headers[i], titles[i], "label").At(left, 0).Wide(64).Aligned(Align.Middle);
            table.Text(out homeTeamBoxScore_Txt[i], "", "h24").At(left, 40).Wide(64).Aligned(Align.Middle);
            table.Text(out awayTeamBoxScore_Txt[i], "", "h24").At(left, 96).Wide(64).Aligned(Align.Middle);
        }
    }

    public void SetData(TeamData home, TeamData away, TeamGameStats homeStats, TeamGameStats awayStats) { }
    /// <summary>Marks who has the ball; nobody has it when the match is over.</summary>
    public void SetPossession(bool? isHomes) => (homePossessionIndicator_GO.IsShown, awayPossessionIndicator_GO.IsShown) = (isHomes == true, isHomes == false);
}
