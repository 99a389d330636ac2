namespace OrvoFootball;

/// <summary>A member of a team's staff.</summary>
public sealed partial class CoachData {
    public string FirstName = "", LastName = "";
    public int Skin, Portrait, Age;
    /// <summary>How many years he has been a coach.</summary>
    public int Experience;
    public int Salary, YearsRemainingOnContract;
    public int CareerWins, CareerLosses, PlayoffWins, PlayoffLosses, Championships, PlayoffAppearances;
    public int Offense, Defense, Evaluation, Motivation, Development, Discipline, Potential;
    public CoachPositions CoachPosition;
    /// <summary>
    /// Numbers of <see cref="CoachBadgeName"/>; -1 is an empty place. Whoever creates a coach sets all four.
    /// </summary>
    public int Badge1, Badge2, Badge3, Badge4;

    public string FullName => $"{FirstName} {LastName}";
    public string FirstInitalAndLastName => Common.InitialAndLastName(FirstName, LastName);

    /// <summary>
    /// The value by which a list of coaches is sorted: the overall rating, one of the others, or the number of badges.
    /// </summary>
    public int GetAttributeByIndex(int attributeIndex) {
        switch (attributeIndex) {
            case 0: return GetOverall();
            case 1: return Offense;
            case 2: return Defense;
            case 3: return Evaluation;
            case 4: return Motivation;
            case 5: return Development;
            case 6: return Discipline;
            case 7: return GetNumberOfBadges();
            default:
                World.Current.Log.Warning($"Unknown attribute index: {attributeIndex}");
                return 0;
        }
    }
}
