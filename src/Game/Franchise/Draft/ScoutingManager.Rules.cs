namespace OrvoFootball;

// Scouting results, and their cost.
public partial class ScoutingManager {
    const int scoutingReportCost = 2_000_000, BestPlayersCounted = 3;
    /// <summary>
    /// Average overall ratings of the best players at a position that give their region 0 and 100 points in the report.
    /// </summary>
    const float AverageRatingForNoPoints = 60, AverageRatingForFullPoints = 80;

    static IEnumerable<PlayerData> PlayersOf(ScoutingRegion region) =>
        DraftManager.draftClass.GetPlayers().OfType<PlayerData>().Where(player => player.ScoutRegion == region);

    static CoachPositions ScoutPositionOf(ScoutingRegion region) => CoachPositions.West_Scout + (int)region;
    static CoachData? ScoutOf(ScoutingRegion region) => UserTeam.GetCoach((int)ScoutPositionOf(region));

    /// <summary>The user's scouting points, without those of regions where he has no scout.</summary>
    internal static int CountUsablePoints() =>
        Enum.GetValues<ScoutingRegion>().Where(region => ScoutOf(region) is not null)
            .Sum(region => League.scoutingPointsAvailable[(int)region]);

    /// <summary>
    /// Players at the positions that the scout watches, the highest estimate first. Equal ones are in the same order as
    /// in the draft.
    /// </summary>
    public static List<PlayerData> FindScoutedPlayers(ScoutingRegion region) {
        var watched = League.scoutingFocusList[(int)region];
        return [.. PlayersOf(region).Where(player => watched.Contains(player.PlayerPosition))
            .OrderByDescending(player => player.EstimatedOverall)];
    }

    /// <summary>
    /// Sends the scout to a player, whose rating is then estimated again, with a smaller possible error. Returns the
    /// reason if he can't go, otherwise null.
    /// </summary>
    public static string? SpendPoint(ScoutingRegion region, PlayerData player) {
        if (ScoutOf(region) is not { } scout) return "You must assign a scout first.";
        if (player.RoundDrafted > 0) return "This player has already been drafted.";
        ref int points = ref League.scoutingPointsAvailable[(int)region];
        if (player.ScoutPercentage >= 100) return "This player is already fully scouted.";
        if (points == 0) return "This scout has no points to use.";
        points--;
        int learned = Dice.Int(20, 30) + Dice.Int(0, scout.Evaluation / 5);
        player.ScoutPercentage = Math.Min(player.ScoutPercentage + learned, 100);
        player.ScoutingPointsUsedOn++;
        player.CalculateEstimatedOverallRating();
        return null;
    }

    /// <summary>Sets the positions that a scout watches, each of them once.</summary>
    public static void SetFocus(ScoutingRegion region, IEnumerable<Position> positions) =>
        League.scoutingFocusList[(int)region] = [.. positions.Where(position => position != Position.EMPTY).Distinct()];

    /// <summary>Buys this season's report. False without enough money.</summary>
    public static bool BuyReport() {
        if (League.GetAvailableFunds() <= scoutingReportCost) return false;
        League.scoutingReportPurchased = true;
        Franchise.ChangeFunds(-scoutingReportCost, FinancialCategory.Scouting, autoSave: false);
        return true;
    }

    /// <summary>How good a region's best players at a position are, from 0 to 100.</summary>
    public static int GetRegionRatingByPosition(ScoutingRegion region, Position position) {
        int[] best = [.. PlayersOf(region).Where(player => player.PlayerPosition == position)
            .Select(player => player.GetOverall()).OrderDescending().Take(BestPlayersCounted)];
        if (best.Length == 0) return 0;
        float average = MathF.Round((float)best.Sum() / best.Length);
        float points = (average - AverageRatingForNoPoints)
            / (AverageRatingForFullPoints - AverageRatingForNoPoints) * 100;
        return (int)MathF.Round(Math.Clamp(points, 0, 100));
    }
}
