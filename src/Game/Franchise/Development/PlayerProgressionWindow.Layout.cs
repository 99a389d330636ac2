namespace OrvoFootball;

public partial class PlayerProgressionWindow {
    const float Width = 1184, RowHeight = 44, DetailsHeight = 104;
    const int RowsShown = 9;

    Element title_Txt = null!, details = null!, playerName_Txt = null!, playerDescription_Txt = null!,
        teamLogo_Img = null!;
    internal PositionSwitch positions = null!;
    PlayerFace playerFace = null!;
    Table<(PlayerData Player, PlayerData? Before)> lines = null!;

    protected override void BuildLayout(Layout ui) {
        ui.Page(out title_Txt, "Player progression").Values(values => positions = new(values, FilterByPosition));
        ui.Place(out details, new(48, 96), new(Width, DetailsHeight), inside => {
            playerFace = new(inside, new(0, 0), new(DetailsHeight, DetailsHeight));
            inside.Text(out playerName_Txt, "", "t40").At(124, 18).Wide(860);
            inside.Text(out playerDescription_Txt, "", "c17").At(124, 66).Wide(860);
            inside.Picture(out teamLogo_Img, null).At(Width - 108, 8).Sized(88, 88).WithShadow();
        });
        ui.Table(out lines, Width, RowHeight, RowsShown, [
            new("Player", Align: Align.Start) {
                Color = Theme.White,
                Style = "c16",
                Dress = (cell, man) =>
                    PlayerPanel.WriteName(cell, man.Player.FullName, man.Player.FirstInitalAndLastName),
            },
            new("OVR", 55, man => GetAttributeText(man.Player.GetOverall(), man.Before?.GetOverall())) {
                Color = Theme.White,
                Style = "c16",
            },
            .. Enumerable.Range(0, TeamData.attributeAbbreviations.Count).Select(RatingColumn),
        ]).At(48, 208);
        lines.WhenEmpty = "No players from last year at this position.";
        lines.RowPicked = ShowPlayer;
    }

    Column<(PlayerData Player, PlayerData? Before)> RatingColumn(int column) {
        return new(" ", 55, TextOf) {
            Heading = () => TeamData.attributeAbbreviations[AttributeIn(column)],
            Style = "c16",
        };

        string TextOf((PlayerData Player, PlayerData? Before) man) {
            int attribute = AttributeIn(column);
            return GetAttributeText(man.Player.GetAttributeByIndex(attribute),
                man.Before?.GetAttributeByIndex(attribute));
        }
    }
}
