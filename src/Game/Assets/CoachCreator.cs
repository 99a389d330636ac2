namespace OrvoFootball;

/// <summary>Makes random coaches.</summary>
public static class CoachCreator {
    const int badgeChance = 15;
    const int totalBadges = 25;

    static readonly CoachBadgeName[] offensiveBadges = [
        CoachBadgeName.Passing_Expert,
        CoachBadgeName.Backs_Expert,
        CoachBadgeName.Receiving_Expert,
        CoachBadgeName.OLine_Expert,
        CoachBadgeName.Players_Coach,
        CoachBadgeName.Cultivator,
        CoachBadgeName.Offensive_Guru,
        CoachBadgeName.Drill_Master,
        CoachBadgeName.Practice_Pro,
        CoachBadgeName.Film_Studies,
        CoachBadgeName.Play_Action_Pro,
    ];
    static readonly CoachBadgeName[] defensiveBadges = [
        CoachBadgeName.DLine_Expert,
        CoachBadgeName.Linebacker_Expert,
        CoachBadgeName.DB_Expert,
        CoachBadgeName.Players_Coach,
        CoachBadgeName.Cultivator,
        CoachBadgeName.Defensive_Guru,
        CoachBadgeName.Locker_Room_Hero,
        CoachBadgeName.Drill_Master,
        CoachBadgeName.Practice_Pro,
        CoachBadgeName.Film_Studies,
        CoachBadgeName.Blitz_Pro,
    ];

    /// <summary>
    /// The range of a rating, without its upper end. The columns are: head coach, three coordinators, offensive
    /// position coaches, defensive ones, scouts, and any other.
    /// </summary>
    static readonly (int From, int Below)[]
        Offense = [(60, 95), (60, 95), (50, 70), (50, 80), (65, 90), (50, 70), (50, 70), (60, 80)],
        Defense = [(60, 95), (50, 70), (60, 95), (50, 80), (50, 70), (70, 90), (50, 70), (60, 80)],
        Evaluation = [(70, 85), (65, 90), (65, 90), (65, 90), (65, 90), (65, 90), (75, 99), (60, 80)],
        Motivation = [(70, 85), (70, 85), (70, 85), (70, 85), (60, 90), (60, 90), (60, 90), (60, 80)],
        Development = [(70, 95), (70, 95), (70, 95), (70, 95), (60, 90), (60, 90), (65, 95), (60, 80)],
        Discipline = [(75, 95), (75, 95), (75, 95), (75, 95), (60, 90), (60, 90), (60, 90), (60, 80)];

    static Dice Dice => World.Current.Dice;

    static int PickRating((int From, int Below)[] ranges, CoachPositions position) {
        int column = position switch {
            <= CoachPositions.ST_Coordinator => (int)position,
            <= CoachPositions.OL_Coach => 4,
            <= CoachPositions.DB_Coach => 5,
            <= CoachPositions.NorthEast_Scout => 6,
            _ => 7,
        };
        var (from, below) = ranges[column];
        return Dice.Int(from, below);
    }

    public static CoachData CreateCoach(CoachPositions coachPosition) {
        var coach = new CoachData { CoachPosition = coachPosition };
        coach.FirstName = GetRandomFirstName();
        coach.LastName = GetRandomLastName();
        coach.Skin = GetSkin();
        coach.Portrait = GetPortrait();
        coach.Age = GetAge();
        coach.Experience = GetExperience(coach.Age);
        coach.Offense = GetOffense(coachPosition);
        coach.Defense = GetDefense(coachPosition);
        coach.Evaluation = GetEvaluation(coachPosition);
        coach.Motivation = GetMotivation(coachPosition);
        coach.Development = GetDevelopment(coachPosition);
        coach.Discipline = GetDiscipline(coachPosition);
        GenerateBadges(coach);
        SimulateCareer(coach);
        return coach;
    }

    public static string GetRandomFirstName() => PlayerCreator.GetRandomFirstName();
    public static string GetRandomLastName() => PlayerCreator.GetRandomLastName();
    public static int GetSkin() => Dice.Int(1, 7);
    public static int GetPortrait() => Dice.Int(0, PortraitManager.NUMBER_OF_COACH_PORTRAITS_PER_SKIN_TYPE);
    public static int GetAge() => Dice.Int(30, 53);
    public static int GetExperience(int age) => Math.Max(1, age - Dice.Int(28, 35));
    public static int GetOffense(CoachPositions position) => PickRating(Offense, position);
    public static int GetDefense(CoachPositions position) => PickRating(Defense, position);
    public static int GetEvaluation(CoachPositions position) => PickRating(Evaluation, position);
    public static int GetMotivation(CoachPositions position) => PickRating(Motivation, position);
    public static int GetDevelopment(CoachPositions position) => PickRating(Development, position);
    public static int GetDiscipline(CoachPositions position) => PickRating(Discipline, position);

    /// <summary>
    /// Gives the coach one badge, or none. It suits his position; head coaches and special teams coordinators get any.
    /// </summary>
    public static void GenerateBadges(CoachData coach) {
        coach.Badge1 = coach.Badge2 = coach.Badge3 = coach.Badge4 = -1;
        if (Dice.Int(0, 100) >= badgeChance) return;
        coach.Badge1 = coach.CoachPosition switch {
            CoachPositions.OFF_Coordinator => (int)offensiveBadges[Dice.Int(0, offensiveBadges.Length)],
            CoachPositions.DEF_Coordinator => (int)defensiveBadges[Dice.Int(0, defensiveBadges.Length)],
            CoachPositions.QB_Coach => (int)CoachBadgeName.Passing_Expert,
            CoachPositions.RB_Coach => (int)CoachBadgeName.Backs_Expert,
            CoachPositions.REC_Coach => (int)CoachBadgeName.Receiving_Expert,
            CoachPositions.OL_Coach => (int)CoachBadgeName.OLine_Expert,
            CoachPositions.DL_Coach => (int)CoachBadgeName.DLine_Expert,
            CoachPositions.LB_Coach => (int)CoachBadgeName.Linebacker_Expert,
            CoachPositions.DB_Coach => (int)CoachBadgeName.DB_Expert,
            CoachPositions.West_Scout => (int)CoachBadgeName.Western_Roots,
            CoachPositions.Central_Scout => (int)CoachBadgeName.Central_Roots,
            CoachPositions.SouthEast_Scout => (int)CoachBadgeName.Eastern_Roots,
            CoachPositions.NorthEast_Scout => (int)CoachBadgeName.Minor_League_Roots,
            CoachPositions.Head_Coach or CoachPositions.ST_Coordinator => Dice.Int(0, totalBadges),
            _ => -1,
        };
    }

    public static void SimulateCareer(CoachData coach) => coach.SimulateCareer(coach.GetOverall(), Dice.Int(20, 30));
}
