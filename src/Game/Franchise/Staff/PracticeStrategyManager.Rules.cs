namespace OrvoFootball;

public partial class PracticeStrategyManager {
    public static readonly string[] practiceIntensityWords = ["NONE", "LIGHT", "NORMAL", "HEAVY", "EXTREME"];
    public int practiceIntensityIndex => League.practiceStrategy_Index;

    public void AddPracticeDrillsToTotal() { }
}
