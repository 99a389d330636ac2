namespace OrvoFootball;

// The picks of four experts, and one team's chance of winning by simulated games.
public sealed partial class GameSetupManager {
    const int SimulatedGames = 1000;
    static readonly (string Name, int Skin,
        int Portrait)[] experts = [("OSWIN", 2, 34), ("BEAU", 1, 98), ("CLIVE", 2, 5), ("HUGO", 3, 83)];

    /// <summary>Shows the picks, which were made when the game setup opened.</summary>
    public void ShowExpertPicksWindow() {
        SlideToSection(expertPicks_Trans);
        World.Current.Focus = null;
    }

    /// <summary>Makes each expert's pick from a simulated game of its own.</summary>
    public void FillExpertPicks() {
        // Simulated games overwrite stats of teams and players that a season still needs, so copies play them.
        TeamData home = Graph.Read<TeamData>(Graph.Write(homeTeamData));
        TeamData away = Graph.Read<TeamData>(Graph.Write(awayTeamData));
        foreach (var (i, expert) in experts.Index())
            expertPicks[i].FillPick(SimulationManager.SimulateGame(home, away), expert.Name, expert.Skin,
                expert.Portrait);
        int homeWins = home.TeamIndex == away.TeamIndex ? SimulatedGames / 2
            : Enumerable.Range(0, SimulatedGames)
                .Count(_ => SimulationManager.SimulateGame(home, away).WinningTeam == home.TeamIndex);
        bool isUsers = PersistentData.gameType == GameType.SeasonMode
            ? !PersistentData.watchingNonUserMatch
            : PersistentData.UserCallsPlays;
        bool isHome = !isUsers || PersistentData.userIsHome;
        int share = (int)MathF.Round(100f * (isHome ? homeWins : SimulatedGames - homeWins) / SimulatedGames);
        string article = share is 8 or 11 or 18 or >= 80 and < 90 ? "an" : "a";
        verdict_Txt.Text = $"{(isHome
            ? home
            : away).GetAbbreviation()} has {article} {share}% chance of winning based on 1,000 simulations";
    }
}
