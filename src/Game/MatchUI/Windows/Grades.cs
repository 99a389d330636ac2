namespace OrvoFootball;

/// <summary>Shows a player's rating as a letter grade on a colored badge.</summary>
static class Grades {
    /// <summary>Writes the grade into a badge. The same letter always has the same color.</summary>
    internal static void Grade(this Element badge, int ability) {
        var color = OrvoFootballColors.GetBarColor(MiddleOfGrade(ability));
        badge.On(new Plate(color) { IsSlanted = true });
        badge.Text = TeamData.GetAttributeGradeFromNumber(ability);
    }

    /// <summary>The middle rating of the grade, because the color for bars may change within a grade.</summary>
    static int MiddleOfGrade(int ability) => ability switch {
        >= 91 => 95,
        >= 81 => 85,
        >= 66 => 75,
        >= 56 => 60,
        _ => 50,
    };
}
