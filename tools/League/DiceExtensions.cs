namespace OrvoFootball.Tools.League;

/// <summary>Random picks and numbers that only this tool needs.</summary>
static class DiceExtensions {
    /// <summary>A random number, most often near the middle and never more than three times the spread away.</summary>
    public static float Around(this Dice dice, float middle, float spread) {
        float sum = 0;
        for (int i = 0; i < 6; i++) sum += dice.Float(-1, 1);
        return middle + Math.Clamp(sum / 1.414f, -3, 3) * spread;
    }

    public static T Pick<T>(this Dice dice, IReadOnlyList<T> list) => list[dice.Int(0, list.Count)];

    public static T Pick<T>(this Dice dice, IReadOnlyList<T> list, Func<T, float> weight) {
        float draw = dice.Float(0, list.Sum(weight));
        foreach (var item in list) {
            draw -= weight(item);
            if (draw <= 0) return item;
        }
        return list[^1];
    }
}
