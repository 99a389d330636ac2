namespace OrvoFootball;

using static FacilityConditions;

// The condition of the user's facilities, and the cost to run, repair and build them.
public partial class FacilitiesManager {
    /// <summary>Price of each <see cref="FacilityItem"/> in dollars: stadium, training, recovery, and travel.</summary>
    public static readonly IReadOnlyList<int> facilityItemCosts = [
        2_000_000, 6_000_000, 13_000_000, 8_000_000, 2_000_000,
        12_000_000, 16_000_000, 40_000_000, 25_000_000, 8_000_000,
        10_000_000, 22_000_000, 17_000_000, 34_000_000,
        2_000_000, 20_000_000, 18_000_000,
    ];

    public static readonly IReadOnlyList<string> facilityItemDescriptions = [
        "The overall condition of the playing surface. Affects injury chance.",
        "The overall condition of general admission seating. Affects general admission ticket prices and sales.",
        "Private seating for high-end fans. Affects luxury ticket prices and sales.",
        "Merchandise, food, and beverage facilities. Affects in-stadium revenue and ticket sales.",
        "Cleanliness and maintenance of restroom facilities. Affects in-stadium revenue, ticket prices, and sales.",
        "Strength and agility training. Affects player progressions, team morale, and injury chance.",
        "Fitness and conditioning training. Affects player progressions, team morale, and injury chance.",
        "Swim laps or rehab from an injury. Affects player progressions, team morale, and injury recovery time.",
        "The overall condition of the practice facility. Affects practice effectiveness, and team morale.",
        "The overall condition, size, and capabilities of the film room. Affects film studies and team morale.",
        "The quality of trainers and equipment. Affects injury chance, injury recovery time, and team morale.",
        "Reduce stress and increase overall health of players. "
            + "Affects injury chance, team morale, and player progressions.",
        "Massage overworked muscles and reduce stress. Affects injury chance, injury recovery time, and team morale.",
        "Increase circulation, flush toxins, and reduce stress. "
            + "Affects injury chance, team morale, and player progressions.",
        "Mode of transportation for nearby games. Affects team morale.",
        "Mode of transportation for far away games. Affects team morale.",
        "Hotel accommodations for away games. Affects team morale.",
    ];

    const float operatingCostPercentage = 0.1115f;

    static FacilityConditions ConditionOf(FacilityItem item) =>
        (FacilityConditions)League.facilitiesConditions[(int)item];

    /// <summary>
    /// Dollars for bringing an item to excellent condition: 0 if it already is, the full price if it is not installed.
    /// </summary>
    public static int GetCostForFacilityItem(FacilityItem item) =>
        (int)MathF.Round((EXCELLENT - ConditionOf(item)) / 5f * facilityItemCosts[(int)item]);

    /// <summary>
    /// Dollars a year to run an item. The worse its condition, the more it costs; in excellent condition it is free.
    /// </summary>
    static int OperatingCosts(int repairs) => (int)MathF.Round(operatingCostPercentage * repairs);

    public static int GetTotalOperatingCosts() {
        var installed = Enum.GetValues<FacilityItem>().Where(item => ConditionOf(item) != NOT_INSTALLED);
        return OperatingCosts(installed.Sum(GetCostForFacilityItem));
    }

    /// <summary>A year's wear: each item has a 10% chance to get one step worse, but never worse than bad.</summary>
    public static void SimulateDegrading() {
        foreach (ref int condition in League.facilitiesConditions.AsSpan())
            if (condition > (int)BAD && Dice.Int(0, 10) == 0) condition--;
    }

    /// <summary>Repairs or builds an item. False if the team can't afford it.</summary>
    public static bool RepairOrBuild(FacilityItem item) {
        int cost = GetCostForFacilityItem(item);
        if (League.GetAvailableFunds() < cost) return false;
        Franchise.ChangeFunds(-cost, FinancialCategory.Facilities, autoSave: false);
        League.facilitiesConditions[(int)item] = (int)EXCELLENT;
        Franchise.teamMoraleManager.IncreaseTeamMorale(0.01f);
        return true;
    }
}
