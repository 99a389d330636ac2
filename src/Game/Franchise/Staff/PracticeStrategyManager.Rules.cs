namespace OrvoFootball;

// What the team practices every week: so many points for so hard a week, spread over the drills.
public partial class PracticeStrategyManager {
    public static readonly string[] practiceIntensityWords = ["NONE", "LIGHT", "NORMAL", "HEAVY", "EXTREME"];
    const int practicePointsPerIntensityLevel = 8;
    internal const int maxDrillValue = 5;

    public int practiceIntensityIndex => League.practiceStrategy_Index;
    public int GetPracticeValueForWeek(PracticeDrills drill) => League.practiceStrategy_Current[(int)drill];

    /// <summary>Coaches who know how to practice get more out of a week.</summary>
    static float CalculatePracticePointsMultiplier() => 1 + 0.15f * BadgeManager.CountCoachesWith(CoachBadgeName.Practice_Pro);

    public int totalPracticePoints => (int)MathF.Round(CalculatePracticePointsMultiplier() * practiceIntensityIndex * practicePointsPerIntensityLevel);
    /// <summary>Below 0 when a coach has left whose points were spent.</summary>
    public int practicePointsRemaining => totalPracticePoints - League.practiceStrategy_Current.Sum();

    /// <summary>A harder week leaves the drills as they are; an easier one begins without any. False when it goes no further.</summary>
    public bool ChangePracticeIntensity(int step) {
        int intensity = practiceIntensityIndex + step;
        if (intensity < 0 || intensity >= practiceIntensityWords.Length) return false;
        League.practiceStrategy_Index = intensity;
        if (step < 0) Array.Clear(League.practiceStrategy_Current);
        return true;
    }

    /// <summary>False when there is no point left to give, or to take.</summary>
    public bool ChangeDrill(PracticeDrills drill, int step) {
        int value = GetPracticeValueForWeek(drill) + step;
        if (value is < 0 or > maxDrillValue || step > 0 && practicePointsRemaining < step) return false;
        League.practiceStrategy_Current[(int)drill] = value;
        return true;
    }

    /// <summary>Every week counts for what the players learn by the end of the season.</summary>
    public void AddPracticeDrillsToTotal() {
        for (int drill = 0; drill < League.practiceStrategy_Total.Length; drill++)
            League.practiceStrategy_Total[drill] += League.practiceStrategy_Current[drill];
    }
}
