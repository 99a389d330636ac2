namespace OrvoFootball;

public partial class DraftManager {
    const int Sections = 5, MostPicks = 8, SummaryRows = 18;
    const float TickerLeft = 190, TickerTextStart = 34;

    static readonly (Hint, string)[][] legends = [
        [BottomBarManager.Page, BottomBarManager.ChooseRow, BottomBarManager.Select],
        [
            BottomBarManager.Page, (BottomBarManager.Teams, "Position"), BottomBarManager.Sort,
            BottomBarManager.Player, (Hint.Act, "Draft"),
        ],
        [BottomBarManager.Page],
        [BottomBarManager.Page, (BottomBarManager.Scroll, "Scroll")],
        [BottomBarManager.Page, (BottomBarManager.Teams, "Round")],
    ];
    /// <summary>Legend of the player list while it is not the user's turn.</summary>
    static readonly (Hint, string)[] browsingLegend = legends[PlayersSection][..^1];
    /// <summary>Legend of the player list while nobody is left at the position.</summary>
    static readonly (Hint, string)[] nobodyLegend = legends[PlayersSection][..2];

    Element title_Txt, roundAndPick_Txt, live_Tab, sections_Trans;
    Tabs tabs;
    PageSwitch roundSwitch;
    Layout headerLayout;

    protected override void BuildLayout(Layout ui) {
        var page = ui.Page(out title_Txt, out roundAndPick_Txt, "Draft", " ");
        page.Values(values => {
            headerLayout = values;
            roundSwitch = new(values, 128, DecreaseDraftSummaryRound, IncreaseDraftSummaryRound, byTriggers: true);
        });
        page.Tabs(out tabs, row => {
            row.Tab(out live_Tab, "Live draft", ShowLiveDraftTab);
            row.Tab(out _, "Draft players", ShowDraftPlayersTab, "Draft players");
            row.Tab(out _, "Team guides", ShowTeamGuidesTab, "Team guides");
            row.Tab(out _, "Team summary", ShowTeamSummaryTab, "Team summary");
            row.Tab(out _, "Draft summary", ShowDraftSummaryTab, "Draft summary");
        });
        // The sections lie side by side, each as wide as the screen.
        Action<Layout>[] sections = [BuildLiveDraft, BuildPlayers, BuildGuides, BuildTeamSummary, BuildSummary];
        ui.Place(default, Theme.Screen, view => {
            view.Place(out sections_Trans, default, new(Sections * Theme.Screen.X, Theme.Screen.Y), strip => {
                foreach (var (i, build) in sections.Index())
                    strip.Place(new(i * Theme.Screen.X, 0), Theme.Screen, build);
            });
        });
        tabs.Strip = sections_Trans;
        ui.Popup(out startDraft_CG, "Start the draft?", new(584, 192),
            box => box.YesNo(out startDraft_Btn, out _, StartDraft, HideStartDraftWindow));
        AddPopup(startDraft_CG, startDraft_Btn, HideStartDraftWindow);
        ui.Popup(out confirmDraft_CG, "", new(584, 192), box => {
            box.Text(out confirmDraft_Txt, "", "heading").At(32, 24).Wide(520);
            box.YesNo(out confirmDraft_Btn, out noDraft_Btn, DraftPlayer_User, HideConfirmDraftWindow);
        });
        AddPopup(confirmDraft_CG, noDraft_Btn, HideConfirmDraftWindow);
    }

    // ---- the live draft

    internal Element startDraft_Btn, skip_Btn, speed_Btn;
    Element startDraft_CG, teamBackground, teamShade_Img;
    Element onTheClock, clockTitle_Txt, teamLogo_Img, teamCity_Txt, teamName_Txt, countdown_Txt, toPick_Txt;
    Element pickIsIn, pickCaption_Txt, pickTitle_Txt;
    Element pickedPortrait_Img, pickedPlayer_Txt, pickedPosition_Txt, pickedGrade, pickedGrade_Txt;
    Element areaOfNeed, pickPanel, pickNumber_Txt, nextTeam_Txt;
    Element round_Txt, ticker_Txt;
    readonly StatTile[] needTiles = new StatTile[3];
    readonly (Element Line, Element Text, Element Logo)[] nextPicks = new (Element, Element, Element)[PicksShown];
    static readonly Plate Tile = new(Theme.White.WithAlpha(0.07f));

    void BuildLiveDraft(Layout ui) {
        var stage = new Vector2(784, 280);
        ui.Card("", card => {
            card.TeamSide(out teamBackground, default, new(525, stage.Y), Theme.Blue, Leaning.Right, background => {
                background.Picture(out teamShade_Img, null).Colored(Color.Black.WithAlpha(0.12f))
                    .At(-60, -90).Sized(520, 520).IsSymbol = true;
            });
            card.Place(out onTheClock, default, stage, BuildClock);
            card.Place(out pickIsIn, default, stage, BuildPick);
        }).At(48, 136).Sized(stage.X, stage.Y);
        ui.Card("", card => {
            card.Place(out areaOfNeed, default, new(784, 144), inside => {
                inside.Text("Area of need", "caption").At(20, 12).Colored(Theme.Sky);
                inside.Row(row => {
                    for (int i = 0; i < needTiles.Length; i++) needTiles[i] = new(row, "", 84, "h34");
                }).Gap(18).At(20, 44).Sized(744, 84);
            });
            card.Place(out pickPanel, default, new(784, 144), inside => inside.Column(column => {
                column.Text(out pickNumber_Txt, "", "h34");
                column.Text(out nextTeam_Txt, "", "t15").Colored(Theme.Soft);
            }).Gap(0).Items(Align.Middle, Align.Middle).On(Tile).At(20, 20).Sized(744, 104));
        }).At(48, 432).Sized(784, 144);
        ui.Card("Next picks", card => {
            for (int i = 0; i < PicksShown; i++) {
                Element text = null!;
                Element logo = null!;
                var line = card.Box(Tile, inside => {
                    inside.Text(out text, "", "t28").At(24, 16).Colored(i == 0 ? Theme.White : Theme.Soft);
                    inside.Picture(out logo, null).At(276, 10).Sized(44, 44);
                }).At(20, 52 + i * 72).Sized(344, 64);
                nextPicks[i] = (line, text, logo);
            }
        }).At(848, 136).Sized(384, 280);
        ui.Button(out skip_Btn, "Skip to your pick", SkipToUserPick).At(848, 432).Sized(384, 64)
            .Aligned(Align.Middle).Styled("h24").Hinted(Hint.Press, onlyWhenLit: true);
        ui.Button(out speed_Btn, "Speed", ChangePickSpeed).Aligned(Align.Middle).At(848, 512).Sized(384, 64);
        ui.Place(new(0, 592), new(Theme.Screen.X, 56), strip => {
            strip.Box(BottomBarManager.Background).Sized(Theme.Screen.X, 56);
            strip.Place(new(TickerLeft, 0), new(Theme.Screen.X - TickerLeft, 56), window => {
                window.Text(out ticker_Txt, "", "c22").High(56).Colored(Theme.Soft);
            }).ClipsChildren = true;
            strip.Text(out round_Txt, "", "h24").Inside(68).On(new Plate(Theme.Blue) { IsSlanted = true })
                .At(-20, 0).Sized(216, 56);
        });
    }

    void BuildClock(Layout ui) {
        ui.Picture(out teamLogo_Img, null).At(36, 32).Sized(212, 212).WithShadow().DropsOldPicture = true;
        ui.Text(out clockTitle_Txt, "On the clock", "t18").At(276, 72);
        ui.Text(out teamCity_Txt, "", "t40").At(276, 100).Wide(248);
        ui.Text(out teamName_Txt, "", "t40").At(276, 144).Wide(236);
        ui.Text(out countdown_Txt, "", "n96").At(532, 66).Sized(230, 112).Aligned(Align.Middle);
        ui.Text(out toPick_Txt, "To pick", "t18").At(532, 178).Wide(230).Aligned(Align.Middle).Colored(Theme.Soft);
    }

    void BuildPick(Layout ui) {
        ui.Picture(out pickedPortrait_Img, null).At(24, 16).Sized(264, 264);
        ui.Text(out pickCaption_Txt, "The pick is in", "t18").At(300, 24);
        ui.Text(out pickTitle_Txt, "", "t22").At(300, 48).Wide(240);
        ui.Text(out pickedPlayer_Txt, "", "t40").At(300, 120).Wide(220);
        ui.Text(out pickedPosition_Txt, "", "t28").At(300, 216);
        ui.Column(out pickedGrade, grade => {
            grade.Text(out pickedGrade_Txt, "", "n64");
            grade.Text("Overall", "t15").Colored(Theme.Soft);
        }).Gap(0).Items(Align.Middle, Align.Middle).On(Tile).At(590, 92).Sized(160, 120);
    }

    // ---- the draft class

    internal PlayerTable players;
    PlayerCard activePlayerCard;
    StatTile estimate, scouted;
    internal Element draft_Btn, confirmDraft_Btn;
    Element playerCard, confirmDraft_CG, confirmDraft_Txt, noDraft_Btn;

    void BuildPlayers(Layout ui) {
        players = new(ui, headerLayout, 11, FindPlayersAt, SetPlayer, ShowConfirmDraftWindow, isDraft: true);
        ui.Place(out playerCard, new(864, 128), new(368, 520), card => {
            activePlayerCard = new(card);
            card.Flag("Orvo", Theme.Blue).At(270, 20).High(32);
            card.Row(row => {
                estimate = new(row, "Est overall", 84, "t28");
                scouted = new(row, "Scouted", 84, "t28");
            }).Gap(8).At(20, 312).Sized(328, 84);
            card.Actions(can => can.Button(out draft_Btn, "Draft", ShowConfirmDraftWindow));
        }).On(Theme.Card);
    }

    // ---- the team guide

    /// <summary>Logo, city and name of the user's team.</summary>
    sealed class TeamTitle {
        readonly Element logo_Img, city_Txt, name_Txt;

        internal TeamTitle(Layout ui, Vector2 at, float gap) {
            ui.Picture(out logo_Img, null).At(at.X, at.Y).Sized(80, 80);
            ui.Text(out city_Txt, "", "t18").At(at.X + 80 + gap, at.Y + 10);
            ui.Text(out name_Txt, "", "h38").At(at.X + 80 + gap, at.Y + 32).Wide(244);
        }

        internal void Show(TeamData team) {
            logo_Img.Picture = team.GetLargeLogo();
            city_Txt.Text = team.GetCity();
            name_Txt.Text = team.GetName();
        }

        internal Color Color { set => city_Txt.Color = name_Txt.Color = value; }
    }

    TeamTitle guideTeam, summaryTeam;
    readonly List<(Element Value, Element Rank, Element Bar)> performanceLines = [];
    readonly List<(PlayerDisplay_Draftee Own, PlayerDisplay_Draftee Other)> guides = [];

    void BuildGuides(Layout ui) {
        ui.Card("", card => {
            guideTeam = new(card, new(20, 20), 16);
            for (int i = 0; i < performanceStats.Length; i++) {
                float y = 122 + i * 63;
                card.Text(performanceStats[i].Name, "t18").At(20, y);
                card.Text(out var value, "", "m15").At(170, y + 2).Sized(132, 20)
                    .Aligned(Align.End).Colored(Theme.Soft);
                card.Text(out var rank, "", "t22").At(304, y - 2).Wide(60).Aligned(Align.End);
                card.Gauge(out var bar, 0).At(23, y + 32).Sized(338, 8);
                performanceLines.Add((value, rank, bar));
            }
        }).At(48, 136).Sized(384, 512);
        ui.Text("Worst starters", "t18").At(448, 134).Colored(Theme.Sky);
        ui.Text("Best available", "t18").At(848, 134).Colored(Theme.Sky);
        for (int i = 0; i < 6; i++) {
            var at = new Vector2(448 + i / 3 * 400, 164 + i % 3 * 164);
            guides.Add((new(ui, at), new(ui, at + new Vector2(200, 0))));
            ui.Icon(Icon.Right, 12).At(at.X + 186, at.Y + 68).Colored(Theme.Sky);
        }
    }

    // ---- the user's picks

    Element summaryBackground, picks_Trans;
    readonly DraftPickCard[,] pickCards = new DraftPickCard[MostPicks, 7];
    readonly Element[] pickRows = new Element[MostPicks];

    void BuildTeamSummary(Layout ui) {
        const float roundStep = 170.6f;
        ui.Place(out summaryBackground, new(48, 136), new(1184, 84),
            banner => summaryTeam = new(banner, new(28, 2), 20));
        for (int round = 0; round < pickCards.GetLength(1); round++)
            ui.Text($"Round {round + 1}", "t18").At(48 + round * roundStep, 234).Colored(Theme.Sky);
        ui.Scroll(out picks_Trans, new(1184, 380), list => {
            for (int i = 0; i < MostPicks; i++) {
                int row = i;
                pickRows[i] = list.Place(default, new(1184, DraftPickCard.Size.Y), cards => {
                    for (int round = 0; round < pickCards.GetLength(1); round++)
                        pickCards[row, round] = new(cards, new(round * roundStep, 0));
                });
            }
        }, 8).At(48, 264);
    }

    // ---- every pick

    readonly Table<Pick>[] summaryLines = new Table<Pick>[2];

    void BuildSummary(Layout ui) {
        Column<Pick> Cell(string title, float width, Func<Pick, string> text, Align align = Align.Middle) =>
            new(title, width, text, align) {
                Style = "c17",
                Dress = (cell, pick) => {
                    if (pick.Team == UserTeam) cell.Color = Theme.Sky;
                },
            };
        static string PositionOf(PlayerData? player) => player is null ? "-" : $"{player.PlayerPosition}";
        static string GradeOf(PlayerData? player) =>
            player is null ? "-" : TeamData.GetAttributeGradeFromNumber(player.GetOverall());

        for (int side = 0; side < summaryLines.Length; side++) {
            ui.Table(out summaryLines[side], 584, 27, SummaryRows, [
                Cell("#", 44, pick => $"#{pick.Place + 1}", Align.Start),
                new("", 36),
                Cell("", 56, pick => pick.Team.GetAbbreviation(), Align.Start),
                Cell("Overall", 76, pick => $"#{OverallPick(pick.Place, draftSummaryRound)}", Align.Start),
                Cell("Player", 0, pick => pick.Player?.FullName ?? "-", Align.Start) with { Color = Theme.White },
                Cell("Pos", 48, pick => PositionOf(pick.Player)),
                Cell("OVR", 44, pick => GradeOf(pick.Player)),
            ], row => {
                var logo = row.Picture(null).At(60, 2).Sized(23, 23);
                return pick => logo.Picture = pick.Team.GetTinyLogo();
            }).At(48 + side * 600, 128).TakesInput = false;
        }
        summaryLines[0].WhenEmpty = "The draft order is set when the season ends.";
    }
}
