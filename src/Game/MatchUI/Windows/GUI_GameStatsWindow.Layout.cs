namespace OrvoFootball;

public partial class GUI_GameStatsWindow {
    const float ContentWidth = 1184, SideWidth = 584, SectionHeight = 568;

    Tabs tabs;
    Element sectionContainer_GO;
    BoxScore boxScore;
    TeamSide home, away;
    GameStatLineDisplaySlot statLine_TotalPlays, statline_RushPlays, statline_PassPlays, statline_TotalYards;
    GameStatLineDisplaySlot statline_RushYards, statline_PassYards, statline_Sacks, statline_Turnovers;

    protected override void BuildLayout(Layout ui) {
        if (inTitleScreen) ui.Stage();
        ui.Tabs(out tabs, tabs => {
            AddTab(tabs, "Box score", ShowBoxScoreSection);
            AddTab(tabs, "Player stats", ShowPlayerStatsSection);
            AddTab(tabs, "Team stats", ShowTeamStatsSection);
        }).Gap(44).At(Theme.Margin, 32);

        home = new();
        away = new();
        // The sections lie side by side, each as wide as the screen.
        Action<Layout>[] sections = [BuildBoxScore, BuildPlayers, BuildTeams];
        ui.Place(out sectionContainer_GO, new(0, 96), new(3 * Theme.Screen.X, SectionHeight), strip => {
            for (int i = 0; i < sections.Length; i++)
                strip.Place(new(i * Theme.Screen.X, 0), new(Theme.Screen.X, SectionHeight), sections[i]);
        });
        tabs.Strip = sectionContainer_GO;
    }

    static void AddTab(Layout tabs, string text, Action pressed) =>
        tabs.Tab(out _, text, pressed, text).Styled("h32").High(48);

    void BuildBoxScore(Layout ui) {
        boxScore = new(ui, 64);
        boxScore.Element.At(Theme.Margin, 0);
        away.BuildMVPs(ui, Theme.Margin);
        home.BuildMVPs(ui, Theme.Margin + ContentWidth - SideWidth);
    }

    void BuildPlayers(Layout ui) {
        away.BuildPlayers(ui, Theme.Margin);
        home.BuildPlayers(ui, Theme.Margin + ContentWidth - SideWidth);
    }

    void BuildTeams(Layout ui) {
        ui.Row(row => away.BuildHead(row, isFirst: true)).Gap(16).At(Theme.Margin, 8);
        ui.Row(row => home.BuildHead(row, isFirst: false))
            .Gap(16).Items(Align.End, Align.Middle)
            .At(Theme.Margin + SideWidth, 8).Sized(600, 56);
        ui.Column(rows => {
            statLine_TotalPlays = new(rows, "TOTAL PLAYS");
            statline_RushPlays = new(rows, "RUSH PLAYS");
            statline_PassPlays = new(rows, "PASS PLAYS");
            statline_TotalYards = new(rows, "TOTAL YARDS");
            statline_RushYards = new(rows, "RUSH YARDS");
            statline_PassYards = new(rows, "PASS YARDS");
            statline_Sacks = new(rows, "SACKS");
            statline_Turnovers = new(rows, "TURNOVERS");
        }).Gap(0).At(Theme.Margin, 72);
    }

    /// <summary>One of the two teams, in all three sections.</summary>
    sealed class TeamSide {
        Element mvpSectionTitle_Txt, playersHead, playersLogo_Img, playersTeam_Txt, teamLogo_Img, team_Txt;
        PlayerDisplay_StatHighlight offensiveMVP, defensiveMVP;
        GameStatsCategory[] categories = [];

        internal void BuildMVPs(Layout ui, float left) {
            ui.Text(out mvpSectionTitle_Txt, "", "t22").At(left, 186).Sized(SideWidth, 32);
            ui.Column(cards => {
                offensiveMVP = new(cards, isLow: true);
                defensiveMVP = new(cards, isForDefense: true, isLow: true);
            }).Gap(14).At(left, 228);
        }

        internal void BuildPlayers(Layout ui, float left) {
            playersHead = ui.Make("head").At(left, 8).Sized(SideWidth, 48);
            var head = new Layout(playersHead);
            head.Picture(out playersLogo_Img, null).At(8, 2).Sized(44, 44);
            head.Text(out playersTeam_Txt, "", "t22").At(64, 0).Sized(500, 48);
            ui.Column(column => categories = [
                new(column, StatCategory.Passing, 1),
                new(column, StatCategory.Rushing, 2),
                new(column, StatCategory.Receiving, 3),
                new(column, StatCategory.Defense, 5),
            ]).Gap(0).At(left, 56);
        }

        /// <summary>The logo is on the outer side.</summary>
        internal void BuildHead(Layout row, bool isFirst) {
            if (isFirst) row.Picture(out teamLogo_Img, null).Sized(56, 56);
            row.Text(out team_Txt, "", "t28");
            if (!isFirst) row.Picture(out teamLogo_Img, null).Sized(56, 56);
        }

        internal void Show(TeamData team, TeamColor color, GameSummary summary) {
            mvpSectionTitle_Txt.Text = $"{team.GetCity()} GAME MVPS";
            int bestOnOffense = PlayerStats.GetOffensiveMVP(summary.PlayerStats, -1);
            int bestOnDefense = PlayerStats.GetDefensiveMVP(summary.PlayerStats, -1);
            ShowBest(offensiveMVP, "OFFENSIVE", team, summary, bestOnOffense, PlayerStats.GetOffensiveStatScore);
            ShowBest(defensiveMVP, "DEFENSIVE", team, summary, bestOnDefense, PlayerStats.GetDefensiveStatScore);

            playersHead.On(color.Lit);
            playersTeam_Txt.Color = color.Ink;
            playersLogo_Img.Picture = teamLogo_Img.Picture = team.GetSmallLogo();
            playersTeam_Txt.Text = team_Txt.Text = team.GetCity();
            foreach (var category in categories) category.Show(summary);
        }

        /// <summary>A player who did nothing is never the MVP, though he has some points for missing no kick.</summary>
        static void ShowBest(PlayerDisplay_StatHighlight card, string title, TeamData team, GameSummary summary,
            int slot, Func<PlayerStats, float> score) {
            card.SetTitle(title);
            if (slot < summary.PlayerStats.Length
                && summary.PlayerStats[slot] is { } stats
                && summary.PlayerData[slot] is { } player
                && score(stats) > score(new())) {
                card.SetData(team, stats, player, showPosition: true);
            } else {
                card.HideWindow();
            }
        }
    }
}
