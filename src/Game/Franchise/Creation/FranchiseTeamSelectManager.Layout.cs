namespace OrvoFootball;

public partial class FranchiseTeamSelectManager {
    const float Height = 664;

    public Element previous_Btn, next_Btn, random_Btn, select_Btn;
    Element gradientBackground_Img, ghost_Img, teamLogo_Img;
    internal StatTile totalSalaries, averageAgeOfStarters;

    protected override void BuildLayout(Layout ui) {
        ui.TeamSide(out gradientBackground_Img, default, new(637, Height), Theme.Panel, Leaning.Right, side => {
            side.Picture(out ghost_Img, null).At(-220, -40).Sized(760, 760).Colored(Color.Black.WithAlpha(0.1f));
            side.Box(new Plate(Theme.Bar.WithAlpha(0)) { FillTo = Theme.Bar.WithAlpha(0.62f) }).At(-90, 380)
                .Sized(820, Height - 380);
            side.Flag("New franchise", Theme.Night, "h24").Inside(22).High(40).At(55, 32);
            side.Picture(out teamLogo_Img, null).At(178, 84).Sized(264, 264).WithShadow();
            previous_Btn = TeamSummary.Arrow(side, Icon.Up, SelectPreviousTeam).At(80, 148);
            next_Btn = TeamSummary.Arrow(side, Icon.Down, SelectNextTeam).At(61, 228);
            side.Place(new(74, 354), new(472, 190), summary.BuildLayout);
        });
        ui.Text("Star players", "t18").At(752, 44).Colored(Theme.Sky);
        for (int i = 0; i < StarsShown; i++) starPlayers[i] = new(ui, new(752, 76 + i * 128));
        ui.Row(tiles => {
            totalSalaries = new(tiles, "Total salaries", 80, "t28");
            averageAgeOfStarters = new(tiles, "Average age of starters", 80, "t28");
        }).At(752, 460).Sized(480, 80);
        ui.Button(out random_Btn, "Random", SelectRandomTeam).Aligned(Align.Middle).Hinted(BottomBarManager.Third)
            .At(752, 564).Sized(184, 56);
        random_Btn.IsPointerOnly = true;
        ui.Button(out select_Btn, "Select", SelectTeam).At(952, 564).Sized(280, 56)
            .WithLook(Theme.MainButton).Aligned(Align.Middle).Styled("h24").Hinted(Hint.Press, onlyWhenLit: true);
    }
}
