namespace OrvoFootball;

/// <summary>The starters of both teams at one position, side by side: who they are and what they are best at.</summary>
public sealed partial class PlayerComparisonSlot {
    const int AttributeCount = 4;

    public void SetPlayerComparison(TeamData awayTeamData, TeamData homeTeamData, Position p) {
        int[] order = TeamData.GetAttributeOrder(p)!;
        var awayStarter = StarterOf(awayTeamData, p);
        var homeStarter = StarterOf(homeTeamData, p);
        Show(away, awayTeamData, awayStarter);
        Show(home, homeTeamData, homeStarter);
        for (int i = 0; i < AttributeCount; i++) {
            attributeTitles_Txt[i].Text = TeamData.attributeAbbreviations[order[i]];
            int awayValue = awayStarter?.GetAttributeByIndex(order[i]) ?? 0;
            int homeValue = homeStarter?.GetAttributeByIndex(order[i]) ?? 0;
            ShowGrade(away.Values[i], awayValue, homeValue);
            ShowGrade(home.Values[i], homeValue, awayValue);
        }
    }

    static PlayerData? StarterOf(TeamData team, Position p) => p switch {
        Position.QB => team.TeamDepthChart.GetStartingQB(),
        Position.RB => team.TeamDepthChart.GetStartingRB(),
        _ => team.TeamDepthChart.GetStartingWRX(),
    };

    static void Show(PlayerView side, TeamData team, PlayerData? player) {
        side.Background.Filled(TeamColor.BehindWhiteText(team));
        side.Portrait.Picture = player is null
            ? null
            : PortraitManager.self.GetPlayerPortrait(player, onUserTeam: team == PersistentData.GetUserTeam());
        side.Logo.Picture = team.GetSmallLogo();
        side.Name.Text = player is null ? "" : $"{player.FirstName}\n{player.LastName}";
        side.Number.Text = $"{player?.Number}";
    }

    /// <summary>The better of the two stands out, unless both have the same grade.</summary>
    static void ShowGrade(Element text, int value, int other) {
        string grade = TeamData.GetAttributeGradeFromNumber(value);
        text.Text = grade;
        text.Color = value > other && grade != TeamData.GetAttributeGradeFromNumber(other) ? Theme.Good : Theme.White;
    }
}
