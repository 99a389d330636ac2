namespace OrvoFootball;

/// <summary>What a man can do, as a grade on the color of its rating.</summary>
static class Grades {
    /// <summary>Writes the grade into a badge.</summary>
    internal static void Grade(this Element badge, int ability) =>
        badge.On(new Plate(OrvoFootballColors.GetBarColor(ability)) { IsSlanted = true }).Text = TeamData.GetAttributeGradeFromNumber(ability);
}
