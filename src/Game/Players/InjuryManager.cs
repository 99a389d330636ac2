namespace OrvoFootball;

/// <summary>Picks the injury of a player who was hurt, and how long he is out: some plays, or weeks.</summary>
public static class InjuryManager {
    /// <summary>
    /// One kind of injury: its chance within its table in percent, and the fewest and most weeks it lasts.
    /// </summary>
    readonly record struct Row(InjuryType Type, int Chance, string Category, string Recovery = "", int From = 0,
        int To = 0);

    const int PlaysForRestOfMatch = 10000;

    static readonly Row[] seasonInjuries = [
        new(InjuryType.Mild_Concussion, 4, "HEAD INJURY", "1-2 WEEKS", 1, 2),
        new(InjuryType.Severe_Concussion, 4, "HEAD INJURY", "2-5 WEEKS", 2, 5),
        new(InjuryType.Neck_Stinger, 4, "NECK INJURY", "1-2 WEEKS", 1, 2),
        new(InjuryType.Separated_Shoulder, 5, "SHOULDER INJURY", "6-8 WEEKS", 6, 8),
        new(InjuryType.Dislocated_Shoulder, 4, "SHOULDER INJURY", "4-12 MONTHS", 40, 40),
        new(InjuryType.Broken_Arm, 4, "ARM INJURY", "4-6 WEEKS", 4, 6),
        new(InjuryType.Broken_Finger, 4, "HAND INJURY", "4-6 WEEKS", 4, 6),
        new(InjuryType.Herniated_Disc, 5, "BACK INJURY", "6-12 WEEKS", 6, 12),
        new(InjuryType.Spinal_Cord_Concussion, 7, "BACK INJURY", "1-2 WEEKS", 1, 2),
        new(InjuryType.Hamstring, 8, "LEG INJURY", "1-6 WEEKS", 1, 6),
        new(InjuryType.Strained_Groin, 7, "LEG INJURY", "1-4 WEEKS", 1, 4),
        new(InjuryType.Leg_Contusion, 7, "LEG INJURY", "1-6 WEEKS", 1, 6),
        new(InjuryType.Broken_Leg, 5, "LEG INJURY", "6-8 WEEKS", 6, 8),
        new(InjuryType.Sprained_ACL, 5, "KNEE INJURY", "4-10 WEEKS", 4, 10),
        new(InjuryType.Torn_ACL, 4, "KNEE INJURY", "8-12 MONTHS", 40, 40),
        new(InjuryType.Torn_Meniscus, 5, "KNEE INJURY", "1-6 WEEKS", 1, 6),
        new(InjuryType.Sprained_MCL, 5, "KNEE INJURY", "2-4 WEEKS", 2, 4),
        new(InjuryType.Torn_MCL, 4, "KNEE INJURY", "4-8 WEEKS", 4, 8),
        new(InjuryType.High_Ankle_Sprain, 3, "ANKLE INJURY", "4-10 WEEKS", 4, 10),
        new(InjuryType.Sprained_Ankle, 3, "ANKLE INJURY", "2-6 WEEKS", 2, 6),
        new(InjuryType.Turf_Toe, 3, "FOOT INJURY", "3-4 WEEKS", 3, 4),
    ];

    /// <summary>Injuries that keep a man out for some plays.</summary>
    static readonly Row[] gameInjuries = [
        new(InjuryType.Head_Injury, 7, "HEAD INJURY"),
        new(InjuryType.Neck_Injury, 4, "NECK INJURY"),
        new(InjuryType.Shoulder_Injury, 10, "SHOULDER INJURY"),
        new(InjuryType.Arm_Injury, 7, "ARM INJURY"),
        new(InjuryType.Back_Injury, 12, "BACK INJURY"),
        new(InjuryType.Leg_Injury, 25, "LEG INJURY"),
        new(InjuryType.Knee_Injury, 25, "KNEE INJURY"),
        new(InjuryType.Ankle_Injury, 6, "ANKLE INJURY"),
        new(InjuryType.Foot_Injury, 4, "FOOT INJURY"),
    ];

    public static void CreateAndSetPlayerInjury(TeamData teamData, int playerIndex, bool allowMildGameInjures) {
        var dice = World.Current.Dice;
        bool isGameInjury = allowMildGameInjures && dice.Int(0, 100) > 49;
        var type = DetermineInjuryType(dice.Int(0, 100), isGameInjury);
        string recovery = isGameInjury ? "" : GetRecoveryTimeframe(type);
        int weeks = isGameInjury ? 0 : GetWeeksToRecover(type) + 1;
        int plays = isGameInjury ? dice.Int(5, 20) : PlaysForRestOfMatch;
        var place = teamData.TeamDepthChart.GetStartingPosition_Specific(playerIndex);
        if (FatigueManager.IsKeptForResting(teamData, place)) place = StartingPosition.None;
        var injury = new Injury(type, GetInjuryCategory(type), place, recovery, weeks, plays) {
            isStandIn = teamData.TeamDepthChart.IsStandIn(playerIndex, place)
        };
        var player = teamData.MainRoster.GetPlayer(playerIndex)!;
        player.CurrentInjury = injury;
        (player.AllInjuries ??= []).Add(injury);
        player.Fatigue = 100;
    }

    /// <param name="rand">0 to 99.</param>
    public static InjuryType DetermineInjuryType(int rand, bool isGameInjury) {
        var rows = isGameInjury ? gameInjuries : seasonInjuries;
        int total = 0;
        return Array.Find(rows, row => (total += row.Chance) > rand).Type;
    }

    public static string GetInjuryCategory(InjuryType type) =>
        Find(type, [.. seasonInjuries, .. gameInjuries])?.Category ?? "";
    public static string GetRecoveryTimeframe(InjuryType type) => Find(type, seasonInjuries)?.Recovery ?? "";
    /// <summary>Draws how many weeks an injury lasts. Each call may give another number.</summary>
    public static int GetWeeksToRecover(InjuryType type) =>
        Find(type, seasonInjuries) is { } row ? World.Current.Dice.Int(row.From, row.To + 1) : 1;

    static Row? Find(InjuryType type, Row[] rows) {
        foreach (var row in rows) if (row.Type == type) return row;
        World.Current.Log.Info($"Unknown InjuryType Specified: {type}");
        return null;
    }
}
