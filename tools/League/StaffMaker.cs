/*
 * Makes one CoachData for each entry in Jobs: the team's row sets how far ratings move from the
 * job's base, and the style's row adds boldness and the words handed to the name book. Make draws
 * age, ratings, potential, name and badges from the dice in that order, so an extra draw shifts
 * those after it. A job's index also gives its CoachPositions value and its line in Badges, so
 * these three orders must agree.
 */
namespace OrvoFootball.Tools.League;

/// <summary>Builds a team's fifteen coaches. They are as good as the team, on each side of the ball.</summary>
sealed class StaffMaker(NameBook names) {
    /// <summary>
    /// For each job: its youngest and oldest age, and its ratings on an average team, in the coach's own order.
    /// </summary>
    static readonly (int Young, int Old, int[] Ratings)[] Jobs = [
        (39, 68, [76, 76, 77, 77, 80, 82]),
        (34, 60, [81, 60, 76, 77, 80, 80]),
        (35, 64, [60, 81, 76, 77, 80, 82]),
        (33, 62, [66, 66, 76, 77, 80, 81]),
        (31, 58, [79, 58, 74, 74, 77, 75]),
        (30, 57, [77, 58, 74, 76, 76, 75]),
        (30, 56, [77, 58, 74, 75, 77, 73]),
        (36, 66, [78, 60, 74, 76, 78, 80]),
        (36, 66, [58, 79, 74, 77, 77, 79]),
        (32, 62, [58, 79, 74, 77, 76, 77]),
        (31, 60, [58, 78, 76, 75, 78, 75]),
        (32, 67, [60, 60, 84, 74, 78, 75]),
        (32, 67, [60, 60, 84, 74, 78, 75]),
        (32, 67, [60, 60, 84, 74, 78, 75]),
        (32, 67, [60, 60, 84, 74, 78, 75]),
    ];

    /// <summary>Badges that a coach may have earned in each job, the most likely first.</summary>
    static readonly CoachBadgeName[][] Badges = [
        [CoachBadgeName.Inspirational_Leader, CoachBadgeName.Players_Coach, CoachBadgeName.Mentor,
            CoachBadgeName.Practice_Pro, CoachBadgeName.Film_Studies],
        [CoachBadgeName.Offensive_Guru, CoachBadgeName.Play_Action_Pro, CoachBadgeName.Drill_Master,
            CoachBadgeName.Passing_Expert],
        [CoachBadgeName.Defensive_Guru, CoachBadgeName.Blitz_Pro, CoachBadgeName.Drill_Master,
            CoachBadgeName.DB_Expert],
        [CoachBadgeName.Special_Teams_Guru, CoachBadgeName.Drill_Master, CoachBadgeName.Film_Studies],
        [CoachBadgeName.Passing_Expert, CoachBadgeName.Film_Studies, CoachBadgeName.Cultivator],
        [CoachBadgeName.Backs_Expert, CoachBadgeName.Film_Studies, CoachBadgeName.Cultivator],
        [CoachBadgeName.Receiving_Expert, CoachBadgeName.Film_Studies, CoachBadgeName.Cultivator],
        [CoachBadgeName.OLine_Expert, CoachBadgeName.Cultivator, CoachBadgeName.Film_Studies],
        [CoachBadgeName.DLine_Expert, CoachBadgeName.Cultivator, CoachBadgeName.Film_Studies],
        [CoachBadgeName.Linebacker_Expert, CoachBadgeName.Film_Studies, CoachBadgeName.Cultivator],
        [CoachBadgeName.DB_Expert, CoachBadgeName.Film_Studies, CoachBadgeName.Cultivator],
        [CoachBadgeName.Western_Roots],
        [CoachBadgeName.Central_Roots],
        [CoachBadgeName.Eastern_Roots],
        [CoachBadgeName.Minor_League_Roots],
    ];

    public CoachData[] Make(Row team, Row style, Dice dice) {
        // Strengths count from 77, where the base ratings in Jobs apply unchanged: a team with 87
        // on offense gets +10 here.
        float offense = team.Int("offense") - 77;
        float defense = team.Int("defense") - 77;
        float both = (offense + defense) / 2;
        return [.. Jobs.Select((job, i) => {
            // With +10 on offense, the first job's 76 is drawn around 76 + 10 * 0.6 = 82, then
            // rounded and held within 45 to 97.
            int Rate(int rating, float strength) =>
                (int)Math.Clamp(MathF.Round(dice.Around(job.Ratings[rating] + strength, 4.5f)), 45, 97);
            // A quarter of the age range as spread lets draws pass both ends. The first job draws
            // around 53.5 with a spread of 7.25, so from 31.75 to 75.25, and the clamp brings that
            // back to 39 to 68.
            float drawn = dice.Around((job.Young + job.Old) / 2f, (job.Old - job.Young) / 4f);
            int age = (int)Math.Clamp(MathF.Round(drawn), job.Young, job.Old);
            // Initializers run as written, so moving a line that rolls dice changes the coaches.
            // Potential loses a point for every two years of age: at 40 it is 84 plus a draw from
            // -12 to 9.
            var coach = new CoachData {
                CoachPosition = (CoachPositions)i,
                Age = age,
                Experience = CoachCreator.GetExperience(age),
                Portrait = CoachCreator.GetPortrait(),
                Offense = Rate(0, offense * 0.6f),
                Defense = Rate(1, defense * 0.6f),
                Evaluation = Rate(2, both * 0.3f),
                Motivation = Rate(3, both * 0.3f),
                Development = Rate(4, 0),
                Discipline = Rate(5, -style.Int("bold") * 2),
                Potential = Math.Clamp(104 - age / 2 + dice.Int(-12, 10), 50, 99),
            };
            (coach.FirstName, coach.LastName, coach.Skin) = names.Next(dice, style.Words("people"));
            // The badge slots get their -1 before the first call of EarnBadge or
            // GetNumberOfBadges.
            coach.Badge1 = -1;
            coach.Badge2 = -1;
            coach.Badge3 = -1;
            coach.Badge4 = -1;
            // Needs an average of 88 over both sides, such as 90 and 86.
            if (i == 0 && both >= 11) coach.EarnBadge(CoachBadgeName.Champion);
            foreach (var badge in Badges[i].Take(2 + dice.Int(0, 4))) {
                // The chance in percent is 14 for an average team and 25 when both is 11. A coach
                // with three badges rolls no more dice, because the count is tested first.
                if (coach.GetNumberOfBadges() < 3 && dice.Int(0, 100) < 14 + both) coach.EarnBadge(badge);
            }
            return coach;
        })];
    }
}
