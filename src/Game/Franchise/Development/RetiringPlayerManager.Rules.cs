namespace OrvoFootball;

public partial class RetiringPlayerManager {
    const int LowestPlayerRetirementAge = 26, LowestCoachRetirementAge = 60;

    /// <summary>Decides which of the user's players and coaches retire, and takes them off the team.</summary>
    public void DetermineRetirees() {
        var league = League;
        var team = UserTeam;
        for (int slot = 0; slot < team.GetNumberOfCoachingPositions(); slot++) {
            if (team.GetCoach(slot) is not { } coach) continue;
            if (!WillCoachRetire(coach.Age, coach.GetOverall((CoachPositions)slot))) continue;
            league.retiringCoachList.Add(coach);
            team.ReleaseCoach(slot);
        }
        for (int slot = 0; slot < team.GetNumberOfPlayersOnRoster(); slot++) {
            if (team.GetPlayer(slot) is not { } player) continue;
            if (!WillPlayerRetire(player.Age, player.GetOverall())) continue;
            league.retiringPlayerList.Add(player);
            team.TeamDepthChart.ReplaceForGood(slot);
            team.MainRoster.RemovePlayerFromRoster(slot);
        }
        for (int slot = 0; slot < team.GetNumberOfPlayersOnPracticeSquad(); slot++) {
            if (team.GetPlayerOnPracticeSquad(slot) is not { } player) continue;
            if (!WillPlayerRetire(player.Age, player.GetOverall())) continue;
            league.retiringPlayerList.Add(player);
            team.PracticeSquad.RemovePlayerFromRoster(slot);
        }
    }

    /// <summary>Older players retire more often, and better ones less often.</summary>
    public static bool WillPlayerRetire(int age, int overall) =>
        age >= LowestPlayerRetirementAge && Dice.Int(0, 100) < ChanceToRetire(age, overall);

    /// <summary>Chance in percent. A player at 0 or less never retires.</summary>
    internal static int ChanceToRetire(int age, int overall) {
        int reduction = overall switch {
            <= 75 => 0,
            <= 80 => 40,
            <= 85 => 50,
            <= 90 => 70,
            <= 95 => 85,
            _ => 100,
        };
        return (int)MathF.Round(MathF.Pow(age - 22, 1.4f)) - reduction;
    }

    public static bool WillCoachRetire(int age, int overall) =>
        age >= LowestCoachRetirementAge && Dice.Int(0, 100) < 4 * age - 140 - overall;
}
