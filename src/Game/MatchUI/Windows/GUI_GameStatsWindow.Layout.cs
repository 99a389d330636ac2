namespace OrvoFootball;

public partial class GUI_GameStatsWindow {
    const float SectionWidth = 1184, SectionHeight = 496;

    Tabs tabs;
    Element sectionContainer_GO;
    BoxScore boxScore;
    Element homeMVPSectionTitle_Txt, awayMVPSectionTitle_Txt;
    PlayerDisplay_StatHighlight homeOffensiveMVP, homeDefensiveMVP, awayOffensiveMVP, awayDefensiveMVP;
    GameStatsCategory homePassing, homeRushing, homeReceiving, homeDefense, awayPassing, awayRushing, awayReceiving, awayDefense;
    GameStatLineDisplaySlot statLine_TotalPlays, statline_RushPlays, statline_PassPlays, statline_TotalYards;
    GameStatLineDisplaySlot statline_RushYards, statline_PassYards, statline_Sacks, statline_Turnovers;

    protected override void BuildLayout(Layout ui) {
        ui.Tabs(out tabs, tabs => {
            tabs.Tab(out _, "Box score", ShowBoxScoreSection, "boxScore_Btn");
            tabs.Tab(out _, "Player stats", ShowPlayerStatsSection, "playerStats_Btn");
            tabs.Tab(out _, "Team stats", ShowTeamStatsSection, "teamStats_Btn");
        }).At(48, 40);
        var view = ui.Place(new(48, 104), new(SectionWidth, SectionHeight), view =>
            view.Place(out sectionContainer_GO, default, new(3 * SectionWidth, SectionHeight), strip => {
                strip.Place(default, new(SectionWidth, SectionHeight), BuildBoxScore);
                strip.Place(new(SectionWidth, 0), new(SectionWidth, SectionHeight), BuildPlayers);
                strip.Place(new(2 * SectionWidth, 0), new(SectionWidth, SectionHeight), BuildTeams);
            }));
        view.Clips = true;
        tabs.Strip = sectionContainer_GO;
        tabs.Select(BoxScoreSection, atOnce: true);
    }

    void BuildBoxScore(Layout ui) {
        boxScore = new(ui, 64);
        ui.Text(out homeMVPSectionTitle_Txt, "", "heading").At(0, 136).Wide(560);
        ui.Row(row => {
            homeOffensiveMVP = new(row);
            homeDefensiveMVP = new(row);
        }).At(0, 172);
        ui.Text(out awayMVPSectionTitle_Txt, "", "heading").At(624, 136).Wide(560);
        ui.Row(row => {
            awayOffensiveMVP = new(row);
            awayDefensiveMVP = new(row);
        }).At(624, 172);
    }

    void BuildPlayers(Layout ui) {
        ui.Column(home => {
            homePassing = new(home, 1);
            homeRushing = new(home, 2);
            homeReceiving = new(home, 3);
            homeDefense = new(home, 5);
        }).Gap(8);
        ui.Column(away => {
            awayPassing = new(away, 1);
            awayRushing = new(away, 2);
            awayReceiving = new(away, 3);
            awayDefense = new(away, 5);
        }).Gap(8).At(SectionWidth / 2, 0);
    }

    void BuildTeams(Layout ui) => ui.Column(rows => {
        statLine_TotalPlays = new(rows, "TOTAL PLAYS");
        statline_RushPlays = new(rows, "RUSH PLAYS");
        statline_PassPlays = new(rows, "PASS PLAYS");
        statline_TotalYards = new(rows, "TOTAL YARDS");
        statline_RushYards = new(rows, "RUSH YARDS");
        statline_PassYards = new(rows, "PASS YARDS");
        statline_Sacks = new(rows, "SACKS");
        statline_Turnovers = new(rows, "TURNOVERS");
    }).Gap(8);
}
