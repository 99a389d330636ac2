namespace OrvoFootball;

/// <summary>What a man can do, as a grade on the color of its rating.</summary>
static class Grades {
    /// <summary>Writes the grade into a badge. The same letter always has the same color.</summary>
    internal static void Grade(this Element badge, int ability) =>
        badge.On(new Plate(OrvoFootballColors.GetBarColor(Typical(ability))) { IsSlanted = true }).Text = TeamData.GetAttributeGradeFromNumber(ability);

    /// <summary>A rating in the middle of the grade: the colors of bars change in the midst of some.</summary>
    static int Typical(int ability) => ability switch {
        >= 91 => 95,
        >= 81 => 85,
        >= 66 => 75,
        >= 56 => 60,
        _ => 50,
    };
}
