namespace OrvoFootball;

/// <summary>
/// Both teams' points by quarter, the away team above. Overtime has a column only if somebody scored in it.
/// </summary>
public sealed class BoxScore {
    const int Quarters = 4, Periods = 5;
    const float CellWidth = 92, HeadHeight = 28, Gap = 6;
    static readonly string[] titles = ["1st", "2nd", "3rd", "4th", "OT"];

    readonly Line home, away;
    readonly Element headerOT_GO;

    /// <summary>One team's line.</summary>
    sealed class Line {
        internal readonly Element Background, Logo_Img, Name_Txt, PossessionIndicator_GO, Total_Txt;
        internal readonly Element[] BoxScore_Txt = new Element[Periods];
        readonly float mostNameWidth;

        internal Line(Layout ui, float top, float height) {
            float lean = height / 8;
            float totalWidth = height * 1.7f;
            float right = totalWidth + 2 * lean + 2;
            Background = ui.Make("background").At(lean, top).Sized(ui.Into.Size.X - lean - right, height);

            var team = new Layout(ui.Row(_ => { }).Gap(16).At(height / 2, top).High(height));
            team.Picture(out Logo_Img, null, "logo").Sized(height - 4, height - 4);
            team.Text(out Name_Txt, "", height > 70 ? "t40" : "t28", "name");
            team.Icon(out PossessionIndicator_GO, Icon.Ball, 24, "possession");
            mostNameWidth = ui.Into.Size.X - lean - right - Periods * CellWidth - 1.5f * height - 72;

            ui.Row(row => {
                for (int i = 0; i < Periods; i++) {
                    row.Text(out BoxScore_Txt[i], "", height > 70 ? "h34" : "h28", "score")
                        .Sized(CellWidth, height).Aligned(Align.Middle);
                }
            }).Gap(0).Items(Align.End, Align.Middle).At(0, top).Sized(ui.Into.Size.X - right - lean, height);

            ui.Text(out Total_Txt, "", height > 70 ? "h60" : "h48", "total")
                .On(new Plate(Theme.Blue) { IsSlanted = true })
                .At(ui.Into.Size.X - lean - totalWidth, top).Sized(totalWidth, height)
                .Aligned(Align.Middle);
        }

        internal void Show(TeamData team, TeamColor color, TeamGameStats stats) {
            Background.On(new Plate(color.Background) {
                FillTo = Theme.Panel.WithAlpha(0.92f),
                IsSideways = true,
                IsSlanted = true,
                FillStart = 0.52f,
                FillEnd = 0.58f
            });
            Logo_Img.Picture = team.GetMediumLogo();
            Name_Txt.Text = team.GetName();
            Total_Txt.Text = $"{stats.score}";
            // A long name is cut off before the first quarter. The ball follows right after the name.
            Name_Txt.Wide(mostNameWidth).Wide(MathF.Ceiling(Name_Txt.TextWidth));
            Name_Txt.Color = PossessionIndicator_GO.Color = color.Ink;
            for (int i = 0; i < Periods; i++) BoxScore_Txt[i].Text = $"{stats.scoreByQuarter[i]}";
        }
    }

    /// <param name="height">Height of a team's line.</param>
    public BoxScore(Layout ui, float height) {
        var table = new Layout(ui.Make("box score").Sized(1184, HeadHeight + 2 * height + Gap));
        Element overtime = null!;
        float end = height * 1.7f + 3 * (height / 8) + 2;
        table.Row(row => {
            foreach (string title in titles) {
                overtime = row.Text(title, "c17")
                    .Sized(CellWidth, HeadHeight)
                    .Aligned(Align.Middle).Colored(Theme.Soft);
            }
        }).Gap(0).Items(Align.End, Align.Middle).Sized(1184 - end, HeadHeight);
        headerOT_GO = overtime;
        away = new(table, HeadHeight, height);
        home = new(table, HeadHeight + height + Gap, height);
        Element = table.Into;
    }

    public Element Element { get; }

    public void SetData(TeamData homeTeam, TeamData awayTeam, TeamGameStats homeStats, TeamGameStats awayStats) {
        home.Show(homeTeam, TeamColor.Of(homeTeam, awayTeam, isHome: true), homeStats);
        away.Show(awayTeam, TeamColor.Of(homeTeam, awayTeam, isHome: false), awayStats);

        bool isOvertimeShown = homeStats.scoreByQuarter[Quarters] != 0 || awayStats.scoreByQuarter[Quarters] != 0;
        headerOT_GO.IsShown = isOvertimeShown;
        home.BoxScore_Txt[Quarters].IsShown = isOvertimeShown;
        away.BoxScore_Txt[Quarters].IsShown = isOvertimeShown;
    }

    /// <summary>Marks the team that has the ball; null marks neither.</summary>
    public void SetPossession(bool? isHomes) {
        home.PossessionIndicator_GO.IsShown = isHomes == true;
        away.PossessionIndicator_GO.IsShown = isHomes == false;
    }
}
