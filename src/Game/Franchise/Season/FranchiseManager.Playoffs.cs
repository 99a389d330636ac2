namespace OrvoFootball;

// The playoffs, and how the season ends.
public partial class FranchiseManager {
    public void SetPlayoffBrackets() { }
    public bool IsFirstRoundOfTierPlayoffs() => franchiseData.currentWeek == franchiseData.NumberOfWeeksInSeason + 1;
    public bool IsSecondRoundOfTierPlayoffs() => franchiseData.currentWeek == franchiseData.NumberOfWeeksInSeason + 2;
    public bool IsThirdRoundOfTierPlayoffs() => franchiseData.currentWeek == franchiseData.NumberOfWeeksInSeason + 3;
    /// <summary>The last round, which is the third with tiers.</summary>
    public bool IsFourthRoundOfNFLPlayoffs() => franchiseData.currentWeek == franchiseData.NumberOfWeeksInSeason + franchiseData.NumberOfWeeksInPlayoffs;
    public bool ArePlayoffsOver() => franchiseData.UsesTierSystem ? IsThirdRoundOfTierPlayoffs() : IsFourthRoundOfNFLPlayoffs();
    public void SimulatePlayoffRound_Tier(bool simUserGame) { }
    public void SimulatePlayoffRound_NFL(bool simUserGame) { }
    public void AdvancePlayoffWinner_Tier(int[]? nextRound, int tier, int winner, int homeSlot) { }
    public void AdvancePlayoffWinner_NFL(int[]? nextRound, int winner, int homeSlot) { }
    public void SetEndOfSeasonLostInPlayoffsText() { }
    public void SetPlayoffResults() { }
}
