namespace OrvoFootball;

/// <summary>What can be achieved. The value is the place of the mark in the player's record.</summary>
public enum AchievementName {
    Lockdown = 1, Ground_And_Pound, Air_Raid, Going_Deep, He_Could_Go_All_The_Way, Laces_Out_Zib, That_Just_Happened, Contender, Challenger, Champion,
}

/// <summary>Keeps what the player has achieved.</summary>
public sealed class AchievementManager : Component {
    public static AchievementManager self { get => Door<AchievementManager>.Value; private set => Door<AchievementManager>.Value = value; }

    protected override void Started() {
        if (self is not null) {
            Node.Destroy();
            return;
        }
        self = this;
        SavedGameManager.self.LoadAchievements();
    }

    public void EarnAchievement(AchievementName achievement) {
        SavedGameManager.self.achievements.EarnAchievement((int)achievement);
        SavedGameManager.self.SaveAchievements();
    }

    public void DeleteAllAchievements() => SavedGameManager.self.DeleteAchievements();
}
