namespace OrvoFootball;

using static StartingPosition;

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
        int passOffense = Unit((QB, 0.35f), (WRX, 0.16f), (WRZ, 0.16f), (TE, 0.1f), (WRY, 0.08f), (RB, 0.05f),
            (LT, 0.02f), (LG, 0.02f), (C, 0.02f), (RG, 0.02f), (RT, 0.02f));
        int runOffense = Unit((RB, 0.4f), (LT, 0.09f), (LG, 0.09f), (C, 0.09f), (RG, 0.09f), (RT, 0.09f),
            (TE, 0.08f), (FB, 0.07f));
        float weightOfLinebacker = chart.NumberOfLBUsed == 3 ? 0.0667f : 0.05f;
        int passDefense = Unit([
            (LCB, 0.19f), (RCB, 0.19f), (FS, 0.17f), (SS, 0.17f), (NB, 0.04f), (DB, 0.04f),
            .. Linebackers(chart).Select(position => (position, weightOfLinebacker)),
        ]);
        float weightOfLineman = chart.NumberOfDLUsed == 3 ? 0.2f : 0.15f;
        int runDefense = Unit([
            .. Linemen(chart).Select(position => (position, weightOfLineman)),
            (LOLB, 0.1f), (LILB, 0.1f), (RILB, 0.1f), (ROLB, 0.1f),
        ]);
        int specialTeams = Unit((K, 0.3f), (P, 0.3f), (PR, 0.2f), (KR, 0.2f));
        return [passOffense, runOffense, passDefense, runDefense, specialTeams];
    }

    /// <summary>Overall rating of a starter at the position he plays there. Returners are rated at their own.</summary>
    static int OverallAt(StartingPosition place, TeamData team) {
        const int ratingOfEmptyPlace = 50;
        if (team.GetPlayer(team.TeamDepthChart.SlotOf(place)) is not { } man) return ratingOfEmptyPlace;
        var position = DepthChart.PlayedAt(place);
        return man.GetOverall(position == Position.None ? man.PlayerPosition : position);
    }

    static StartingPosition[] Linemen(DepthChart chart) => chart.NumberOfDLUsed == 3
        ? [LDE_34, NT, RDE_34]
        : [LDE_43, LDT, RDT, RDE_43];

    static StartingPosition[] Linebackers(DepthChart chart) => chart.NumberOfLBUsed == 3
        ? [WLB, MLB, SLB]
        : [LOLB, LILB, RILB, ROLB];

    // The more often a man is in a list, the more often the simulation picks him.
    public static List<int> BuildRunnerList(TeamData team) =>
        BuildSlotList(team, (RB, 25), (FB, 4), (WRZ, 1), (QB, 1));
    public static List<int> BuildReceiverList(TeamData team) =>
        BuildSlotList(team, (WRX, 8), (WRZ, 6), (WRY, 4), (TE, 5), (RB, 3), (WRA, 1), (WRB, 1), (FB, 1), (TE2, 1));
    public static List<int> BuildRushDefList(TeamData team) {
        var chart = team.TeamDepthChart;
        return BuildSlotList(team, [.. Linemen(chart).Concat(Linebackers(chart)).Select(position => (position, 2))]);
    }
    public static List<int> BuildPassDefList(TeamData team) =>
        BuildSlotList(team, (LCB, 2), (SS, 2), (FS, 2), (RCB, 2), (NB, 1), (DB, 1),
            (LOLB, 1), (LILB, 1), (RILB, 1), (ROLB, 1));

    public static List<int> BuildLinemenList(TeamData team) =>
        BuildSlotList(team, (LT, 1), (LG, 1), (C, 1), (RT, 1), (RG, 1));

    static List<int> BuildSlotList(TeamData team, params ReadOnlySpan<(StartingPosition Position, int Times)> men) {
        var slots = new List<int>();
        foreach (var (position, times) in men)
            slots.AddRange(Enumerable.Repeat(team.TeamDepthChart.SlotOf(position), times));
        return slots;
    }
}
