namespace OrvoFootball;

/// <summary>The achievements. Their values are indexes in the user's saved record.</summary>
public enum AchievementName {
    Lockdown = 1, Ground_And_Pound, Air_Raid, Going_Deep, He_Could_Go_All_The_Way, Laces_Out_Zib, That_Just_Happened,
    Contender, Challenger, Champion,
}

/// <summary>Records the user's achievements.</summary>
public sealed class AchievementManager : Component {
    public static AchievementManager self {
        get => Door<AchievementManager>.Value;
        private set => Door<AchievementManager>.Value = value;
    }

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
