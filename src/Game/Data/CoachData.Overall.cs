namespace OrvoFootball;

using static CoachBadgeName;

// How good a coach is in a role, and what his badges add there.
public sealed partial class CoachData {
    /// <summary>
    /// How much offense, defense, evaluation, development, motivation and discipline count in a role, and the points
    /// that badges add to the rating.
    /// </summary>
    sealed record RatingFormula(float[] Weights, params (CoachBadgeName Badge, int Bonus)[] Badges);

    static readonly RatingFormula HeadCoach = new([0.25f, 0.25f, 0.05f, 0.15f, 0.15f, 0.15f],
        (Passing_Expert, 2), (Backs_Expert, 2), (Receiving_Expert, 2), (OLine_Expert, 2),
        (DLine_Expert, 2), (Linebacker_Expert, 2), (DB_Expert, 2),
        (Champion, 5), (Players_Coach, 5), (Cultivator, 5),
        (Offensive_Guru, 4), (Defensive_Guru, 4), (Special_Teams_Guru, 4),
        (Mentor, 5), (Locker_Room_Hero, 5), (Inspirational_Leader, 5),
        (Drill_Master, 3), (Practice_Pro, 5), (Film_Studies, 3), (Play_Action_Pro, 4), (Blitz_Pro, 4));

    static RatingFormula OffensiveCoach(CoachBadgeName expert) =>
        new([0.5f, 0.05f, 0.05f, 0.25f, 0.1f, 0.05f], (expert, 4), (Cultivator, 4), (Film_Studies, 4));
    static RatingFormula DefensiveCoach(CoachBadgeName expert) =>
        new([0.05f, 0.5f, 0.05f, 0.25f, 0.1f, 0.05f], (expert, 4), (Cultivator, 4), (Film_Studies, 4));
    static RatingFormula Scout(CoachBadgeName roots) => new([0.05f, 0.05f, 0.6f, 0.05f, 0.2f, 0.05f], (roots, 5));

    /// <summary>
    /// Weights and badges for a coach's rating in each role, in the order of <see cref="CoachPositions"/>.
    /// </summary>
    static readonly RatingFormula[] RatingFormulas = [
        HeadCoach,
        new([0.6f, 0.05f, 0.05f, 0.1f, 0.1f, 0.1f],
            (Passing_Expert, 2), (Backs_Expert, 2), (Receiving_Expert, 2), (Cultivator, 3), (Offensive_Guru, 4),
            (Drill_Master, 3), (Practice_Pro, 5), (Film_Studies, 3), (Play_Action_Pro, 4)),
        new([0.05f, 0.6f, 0.05f, 0.1f, 0.1f, 0.1f],
            (DLine_Expert, 2), (Linebacker_Expert, 2), (DB_Expert, 2), (Cultivator, 3), (Defensive_Guru, 4),
            (Drill_Master, 3), (Practice_Pro, 5), (Film_Studies, 3), (Blitz_Pro, 4)),
        new([0.2f, 0.2f, 0.15f, 0.15f, 0.15f, 0.15f],
            (Cultivator, 5), (Special_Teams_Guru, 5), (Drill_Master, 3), (Practice_Pro, 5), (Film_Studies, 4)),
        OffensiveCoach(Passing_Expert),
        OffensiveCoach(Backs_Expert),
        OffensiveCoach(Receiving_Expert),
        OffensiveCoach(OLine_Expert),
        DefensiveCoach(DLine_Expert),
        DefensiveCoach(Linebacker_Expert),
        DefensiveCoach(DB_Expert),
        Scout(Western_Roots),
        Scout(Central_Roots),
        Scout(Eastern_Roots),
        Scout(Minor_League_Roots),
        HeadCoach,
    ];

    public int GetOverall() => GetOverall(CoachPosition);

    /// <summary>His rating in a role, which may be another than his own: up to 99.</summary>
    public int GetOverall(CoachPositions position) {
        if (!Enum.IsDefined(position)) {
            World.Current.Log.Warning($"Unknown CoachPosition specified: {position}");
            return 0;
        }
        var role = RatingFormulas[(int)position];
        float sum = 0;
        ReadOnlySpan<int> ratings = [Offense, Defense, Evaluation, Development, Motivation, Discipline];
        for (int i = 0; i < ratings.Length; i++) sum += ratings[i] * role.Weights[i];
        foreach (var (badge, bonus) in role.Badges)
            if (Holds((int)badge)) sum += bonus;
        return (int)MathF.Round(Math.Min(sum, 99));
    }
}
