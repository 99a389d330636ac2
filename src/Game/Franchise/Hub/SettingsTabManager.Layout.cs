/*
 * Builds the settings page as one wide card: team logos on the right, a text and the button that
 * opens the team editors on the left. The logos start without pictures, and SetAllCards fills as
 * many as the league has teams.
 */
namespace OrvoFootball;

public partial class SettingsTabManager {
    const int MostTeams = 36, LogosInRow = 9;

    public Element editTeams_Btn;
    readonly Element[] logos = new Element[MostTeams];

    protected internal override void BuildLayout(Layout ui) => ui.Card("", card => {
        card.Place(new(0, 2), new(1184, 510), view => {
            for (int i = 0; i < logos.Length; i++) {
                int row = i / LogosInRow;
                int column = i % LogosInRow;
                // Each row starts 30 further left than the one above. Logo 13 is in row 1, column
                // 4, at 460 + 328 - 30 = 758 and 40 + 112 = 152. The last of row 0 ends at 1192,
                // so the view clips it at 1184.
                view.Picture(out logos[i], null).At(460 + column * 82 - row * 30, 40 + row * 112).Sized(76, 76);
            }
        }).ClipsChildren = true;
        card.Box(new Plate(Theme.Panel) { FillTo = Theme.Panel.WithAlpha(0), IsSideways = true, FillStart = 0.52f })
            .At(0, 2).Sized(740, 510);
        card.Text("Edit teams", "t40").At(40, 48);
        const string help =
            "Names, colors, logos, uniforms, fields, rosters and playbooks of the teams in this franchise.";
        card.Text(help, "b16").At(40, 104).Wrapped(360).Colored(Theme.Soft);
        card.Button(out editTeams_Btn, "Edit teams", Select_EditTeams).At(40, 216).Sized(284, 64)
            .Styled("h24").Aligned(Align.Middle).Hinted(Hint.Press, onlyWhenLit: true);
    }).At(48, Top).Sized(1184, 512);
}
