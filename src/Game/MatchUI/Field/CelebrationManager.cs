namespace OrvoFootball;

/// <summary>Reasons for a man to celebrate, or to be upset.</summary>
public enum CelebrationCategory {
    None, UpsetWithCall, QBCelebration, FirstDownCelebration, DefensiveCelebration, MissedFG, Frustrated,
    Touchdown, Generic
}

/// <summary>How a man reacts to the end of a play. His animator, the camera and his name tag show it.</summary>
public class CelebrationManager(Animator anim) {
    // The first and last animation number of each category.
    public const int upsetWithCallMin = 1, upsetWithCallMax = 5;
    public const int qbCelebrationMin = 6, qbCelebrationMax = 6;
    public const int firstDownMin = 7, firstDownMax = 8;
    public const int defensiveCelebrationMin = 10, defensiveCelebrationMax = 12;
    public const int missedFGMin = 13, missedFGMax = 13;
    public const int frustratedMin = 14, frustratedMax = 21;
    public const int touchdownMin = 22, touchdownMax = 32;
    public const int genericMin = 33, genericMax = 45;

    public int celebrationValue;
    public CelebrationCategory celebrationCategory;
    public string celebrationEvent = "";

    public void SetCelebration(int celebration) {
        celebrationValue = celebration;
        anim.SetInteger(HashIDs.self.celebrationTypeInt, celebration);
    }

    public void ResetCelebration() {
        SetCelebration(0);
        celebrationCategory = CelebrationCategory.None;
        anim.SetInteger(HashIDs.self.forceIdleBool, 1);
    }

    public void SetCelebrationFromCategory(CelebrationCategory category, string celebrationEvent) {
        if (SpeedSimulationManager.instance?.IsRunning ?? false) return;
        this.celebrationEvent = celebrationEvent;
        celebrationCategory = category;

        var dice = World.Current.Dice;
        var generic = (genericMin, genericMax);
        var frustrated = (frustratedMin, frustratedMax);
        (int Min, int Max)? range = category switch {
            CelebrationCategory.UpsetWithCall => (upsetWithCallMin, upsetWithCallMax),
            CelebrationCategory.QBCelebration => PickRange(25, (qbCelebrationMin, qbCelebrationMax), generic),
            CelebrationCategory.FirstDownCelebration => PickRange(40, (firstDownMin, firstDownMax), generic),
            CelebrationCategory.DefensiveCelebration =>
                PickRange(50, (defensiveCelebrationMin, defensiveCelebrationMax), generic),
            CelebrationCategory.MissedFG => PickRange(50, (missedFGMin, missedFGMax), frustrated),
            CelebrationCategory.Frustrated => frustrated,
            CelebrationCategory.Touchdown => (touchdownMin, touchdownMax),
            CelebrationCategory.Generic => generic,
            _ => null,
        };
        if (range is not var (min, max)) {
            World.Current.Log.Info("Unknown celebration category specified");
            return;
        }
        // Lets a man who was told to stand still move again.
        anim.SetInteger(HashIDs.self.forceIdleBool, 0);
        SetCelebration(dice.Int(min, max + 1));

        // Some categories have gestures of their own. They are used with this chance, in percent.
        (int, int) PickRange(int chance, (int, int) own, (int, int) other) =>
            dice.Int(0, 100) < chance ? own : other;
    }

    public void SetCelebrationCategory(CelebrationCategory category) => celebrationCategory = category;
    public CelebrationCategory GetCelebrationCategory() => celebrationCategory;
    public string GetCelebrationEvent() => celebrationEvent;
}
