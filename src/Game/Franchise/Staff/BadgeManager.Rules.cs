namespace OrvoFootball;

using static CoachBadgeName;
using static CoachPositions;
using static PracticeDrills;

// How the user's coaches earn badges: the team plays a good game, has practiced for it that week, and the coach gets lucky.
public partial class BadgeManager {
    /// <summary>Whether there is a new badge that the user has not seen yet.</summary>
    public bool badgeEarned;
    /// <summary>Badges earned in the last game.</summary>
    public readonly List<(CoachData Coach, CoachBadgeName Badge)> earnedBadges = [];

    /// <summary>How many of the user's coaches have the badge in a role in which it works.</summary>
    public static int CountCoachesWith(CoachBadgeName badge) => UserTeam.CoachingStaff.Count(coach => coach?.HasBadge(badge, true) == true);

    /// <summary>Called after a week's games, before the next week begins. Does nothing if the user's team did not play.</summary>
    public void CheckForCoachBadgesEarned() {
        if (PersistentData.userGameSummary is not { } summary || summary.TeamIndex != League.UserTeamIndex) return;
        badgeEarned = false;
        earnedBadges.Clear();
        TeamGameStats own = summary.TeamGameStats, other = PersistentData.compGameSummary!.TeamGameStats;
        int mentorBonus = UserTeam.GetCoach((int)Head_Coach)?.HasBadge(Mentor, false) == true ? 2 : 0, usualChance = 2 + mentorBonus;
        bool won = own.score > other.score, stoppedRun = other.rushYards <= 74, stoppedPass = other.passYards <= 149;
        int intensity = League.practiceStrategy_Index;
        int offense = Points(Passing) + Points(Rush_And_Ball_Security) + Points(Catch_And_Route_Running) + Points(Blocking);
        int defense = Points(Tackling) + Points(Block_Shedding) + Points(Pass_Rushing) + Points(Pass_Coverage);

        Try(Passing_Expert, QB_Coach, usualChance, own.passYards > 400 && HasPracticed(Passing));
        Try(Backs_Expert, RB_Coach, usualChance, own.rushYards > 200 && HasPracticed(Rush_And_Ball_Security));
        Try(Receiving_Expert, REC_Coach, usualChance, own.passYards > 400 && HasPracticed(Catch_And_Route_Running));
        Try(OLine_Expert, OL_Coach, usualChance, own.rushYards > 150 && other.sacks == 0 && HasPracticed(Blocking));
        Try(DLine_Expert, DL_Coach, usualChance, stoppedRun && own.sacks >= 2 && HasPracticed(Block_Shedding) && HasPracticed(Pass_Rushing));
        Try(Linebacker_Expert, LB_Coach, usualChance, stoppedRun && stoppedPass && HasPracticed(Tackling) && HasPracticed(Film_Study));
        Try(DB_Expert, DB_Coach, usualChance, stoppedPass && HasPracticed(Pass_Coverage));
        Try(Champion, Head_Coach, 15 + mentorBonus, won && IsFinal());
        Try(Players_Coach, Head_Coach, 5 + mentorBonus, won && !Franchise.InRegularSeason() && intensity <= 1);
        Try(Offensive_Guru, OFF_Coordinator, usualChance, own.passYards > 350 && own.rushYards > 150
            && (HasPracticed(Passing) || HasPracticed(Catch_And_Route_Running)) && (HasPracticed(Rush_And_Ball_Security) || HasPracticed(Blocking)));
        Try(Defensive_Guru, DEF_Coordinator, usualChance, stoppedPass && stoppedRun
            && (HasPracticed(Block_Shedding) || HasPracticed(Pass_Rushing)) && (HasPracticed(Tackling) || HasPracticed(Pass_Coverage)));
        Try(Special_Teams_Guru, ST_Coordinator, usualChance, won && Points(Special_Teams) >= 2);
        Try(Locker_Room_Hero, Head_Coach, 1 + mentorBonus, Franchise.teamMoraleManager.GetTeamMorale_Int() >= 90);
        // With tiers, this is the round of the promotion and demotion games.
        Try(Inspirational_Leader, Head_Coach, 10 + mentorBonus, won && Franchise.IsThirdRoundOfTierPlayoffs() && League.UsersConference is 2 or 3);
        Try(Drill_Master, OFF_Coordinator, usualChance, offense >= 12);
        Try(Drill_Master, DEF_Coordinator, usualChance, defense >= 12);
        Try(Practice_Pro, Head_Coach, usualChance, won && intensity >= 3);
        Try(Practice_Pro, OFF_Coordinator, usualChance, won && offense >= 13);
        Try(Practice_Pro, DEF_Coordinator, usualChance, won && defense >= 13);
        if (won && Points(Film_Study) >= 3 && IsLucky(usualChance)) EarnCoachBadge(UserTeam.GetCoach(Dice.Int(0, (int)West_Scout)), Film_Studies);
        Try(Blitz_Pro, DEF_Coordinator, usualChance, own.sacks >= 5 && HasPracticed(Pass_Rushing));
    }

    static int Points(PracticeDrills drill) => Franchise.practiceStrategyManager.GetPracticeValueForWeek(drill);
    static bool HasPracticed(PracticeDrills drill) => Points(drill) > 0;
    static bool IsLucky(int percent) => Dice.Int(0, 100) < percent;

    /// <summary>Whether the user's game was a final: the league's or a tier's.</summary>
    static bool IsFinal() => !League.UsesTierSystem ? Franchise.IsFourthRoundOfNFLPlayoffs()
        : League.UsersConference == 1 ? Franchise.IsThirdRoundOfTierPlayoffs() : Franchise.IsSecondRoundOfTierPlayoffs();

    void Try(CoachBadgeName badge, CoachPositions slot, int percent, bool isDeserved) {
        if (isDeserved && IsLucky(percent)) EarnCoachBadge(UserTeam.GetCoach((int)slot), badge);
    }

    /// <summary>Gives a coach a badge, unless he has it or already has four.</summary>
    public void EarnCoachBadge(CoachData? coach, CoachBadgeName badge) {
        if (coach is null || coach.HasBadge(badge, false) || coach.GetNumberOfBadges() == CoachData.MostBadges) return;
        badgeEarned = true;
        coach.EarnBadge(badge);
        earnedBadges.Add((coach, badge));
    }
}
