namespace OrvoFootball;

// The computer's calls.
public partial class PlayManager {
    /// <summary>The computer's wait before a call, if one runs.</summary>
    Routine? pickPlayForAICoroutine;

    public PlayDataOff GetOffensivePlayForAI() => (PlayDataOff)AnyOf(Plays.self.singleBackPlays_Slot);
    public PlayDataDef GetDefensivePlayForAI() => (PlayDataDef)AnyOf(Plays.self.fourThreePlays);

    static PlayData AnyOf(FormationData formation) => formation.plays[World.Current.Dice.Int(0, formation.plays.Count)];

    public void StoreOffensivePlayForAI() => savedOffPlay = GetOffensivePlayForAI();
    public void PickPlaysForAI_SpectateMode() { }
    /// <summary>After a wait.</summary>
    public void SelectNextPlaysForAI() { }
    public void StopAIPickPlayCoroutine() => pickPlayForAICoroutine?.Stop();

    /// <summary>Two percentages; what they leave is for deep passes.</summary>
    public PlayDataOff SelectPassPlay(int shortPassThreshold, int midPassThreshold) => GetOffensivePlayForAI();
    public bool ShouldOffenseGoForTwo() => false;
    /// <summary>To the line to gain, or to the goal line when that is nearer.</summary>
    public int GetYardToGo() => 10;
    public int GetScoreDifference() => 0;
}
