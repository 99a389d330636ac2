namespace OrvoFootball;

// Ratings of a team's units, and who may run, catch and tackle in a simulated game.
public static partial class SimulationManager {
    /// <summary>
    /// Pass offense, run offense, pass defense, run defense and special teams, by the overall ratings of the starters.
    /// </summary>
    public static int[] GetTeamRating(TeamData team) {
        var chart = team.TeamDepthChart;
        int Unit(params ReadOnlySpan<(StartingPosition Position, float Weight)> men) {
            float sum = 0;
            foreach (var (position, weight) in men) sum += weight * OverallAt(position, team);
            return Round(sum);
        }
        return [
            Unit((StartingPosition.QB, 0.35f), (StartingPosition.WRX, 0.16f), (StartingPosition.WRZ, 0.16f),
                (StartingPosition.TE, 0.1f),
                (StartingPosition.WRY, 0.08f), (StartingPosition.RB, 0.05f), (StartingPosition.LT, 0.02f),
                (StartingPosition.LG, 0.02f),
                (StartingPosition.C, 0.02f), (StartingPosition.RG, 0.02f), (StartingPosition.RT, 0.02f)),
            Unit((StartingPosition.RB, 0.4f), (StartingPosition.LT, 0.09f), (StartingPosition.LG, 0.09f),
                (StartingPosition.C, 0.09f),
                (StartingPosition.RG, 0.09f), (StartingPosition.RT, 0.09f), (StartingPosition.TE, 0.08f),
                (StartingPosition.FB, 0.07f)),
            Unit([
                (StartingPosition.LCB, 0.19f),
                (StartingPosition.RCB, 0.19f),
                (StartingPosition.FS, 0.17f),
                (StartingPosition.SS, 0.17f),
                (StartingPosition.NB, 0.04f), (StartingPosition.DB, 0.04f),
                .. Linebackers(chart).Select(position => (position, chart.NumberOfLBUsed == 3 ? 0.0667f : 0.05f))]),
            Unit([
                .. Linemen(chart).Select(position => (position, chart.NumberOfDLUsed == 3 ? 0.2f : 0.15f)),
                (StartingPosition.LOLB, 0.1f),
                (StartingPosition.LILB, 0.1f), (StartingPosition.RILB, 0.1f), (StartingPosition.ROLB, 0.1f)]),
            Unit((StartingPosition.K, 0.3f), (StartingPosition.P, 0.3f), (StartingPosition.PR, 0.2f),
                (StartingPosition.KR, 0.2f)),
        ];
    }

    /// <summary>
    /// Overall rating of a starter at the position he plays there, which may not be his own. Returners are rated at
    /// their own.
    /// </summary>
    static int OverallAt(StartingPosition place, TeamData team) {
        const int ratingOfEmptyPlace = 50;
        if (team.GetPlayer(team.TeamDepthChart.SlotOf(place)) is not { } man) return ratingOfEmptyPlace;
        return man.GetOverall(
            DepthChart.PlayedAt(place) is not Position.None and var position ? position : man.PlayerPosition);
    }

    static StartingPosition[] Linemen(DepthChart chart) => chart.NumberOfDLUsed == 3
        ? [StartingPosition.LDE_34, StartingPosition.NT, StartingPosition.RDE_34]
        : [StartingPosition.LDE_43, StartingPosition.LDT, StartingPosition.RDT, StartingPosition.RDE_43];

    static StartingPosition[] Linebackers(DepthChart chart) => chart.NumberOfLBUsed == 3
        ? [StartingPosition.WLB, StartingPosition.MLB, StartingPosition.SLB]
        : [StartingPosition.LOLB, StartingPosition.LILB, StartingPosition.RILB, StartingPosition.ROLB];

    // The more often a man is in a list, the more often the simulation picks him.
    public static List<int> BuildRunnerList(TeamData team) =>
        BuildSlotList(team, (StartingPosition.RB, 25), (StartingPosition.FB, 4), (StartingPosition.WRZ, 1),
            (StartingPosition.QB, 1));
    public static List<int> BuildReceiverList(TeamData team) =>
        BuildSlotList(team, (StartingPosition.WRX, 8), (StartingPosition.WRZ, 6), (StartingPosition.WRY, 4),
            (StartingPosition.TE, 5), (StartingPosition.RB, 3),
            (StartingPosition.WRA, 1), (StartingPosition.WRB, 1), (StartingPosition.FB, 1), (StartingPosition.TE2, 1));
    public static List<int> BuildRushDefList(TeamData team) =>
        BuildSlotList(team,
            [.. Linemen(team.TeamDepthChart).Concat(Linebackers(team.TeamDepthChart))
                .Select(position => (position, 2))]);
    public static List<int> BuildPassDefList(TeamData team) =>
        BuildSlotList(team, (StartingPosition.LCB, 2), (StartingPosition.SS, 2), (StartingPosition.FS, 2),
            (StartingPosition.RCB, 2), (StartingPosition.NB, 1),
            (StartingPosition.DB, 1), (StartingPosition.LOLB, 1), (StartingPosition.LILB, 1),
            (StartingPosition.RILB, 1), (StartingPosition.ROLB, 1));

    public static List<int> BuildLinemenList(TeamData team) =>
        BuildSlotList(team, (StartingPosition.LT, 1), (StartingPosition.LG, 1), (StartingPosition.C, 1),
            (StartingPosition.RT, 1), (StartingPosition.RG, 1));

    static List<int> BuildSlotList(TeamData team, params ReadOnlySpan<(StartingPosition Position, int Times)> men) {
        var slots = new List<int>();
        foreach (var (position, times) in men)
            slots.AddRange(Enumerable.Repeat(team.TeamDepthChart.SlotOf(position), times));
        return slots;
    }
}
