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
        int luck = UserTeam.GetCoach((int)Head_Coach)?.HasBadge(Mentor, false) == true ? 2 : 0, usual = 2 + luck;
        bool won = own.score > other.score, stoppedRun = other.rushYards <= 74, stoppedPass = other.passYards <= 149;
        int intensity = League.practiceStrategy_Index;
        int offense = Points(Passing) + Points(Rush_And_Ball_Security) + Points(Catch_And_Route_Running) + Points(Blocking);
        int defense = Points(Tackling) + Points(Block_Shedding) + Points(Pass_Rushing) + Points(Pass_Coverage);

        Try(Passing_Expert, QB_Coach, usual, own.passYards > 400 && Did(Passing));
        Try(Backs_Expert, RB_Coach, usual, own.rushYards > 200 && Did(Rush_And_Ball_Security));
        Try(Receiving_Expert, REC_Coach, usual, own.passYards > 400 && Did(Catch_And_Route_Running));
        Try(OLine_Expert, OL_Coach, usual, own.rushYards > 150 && other.sacks == 0 && Did(Blocking));
        Try(DLine_Expert, DL_Coach, usual, stoppedRun && own.sacks >= 2 && Did(Block_Shedding) && Did(Pass_Rushing));
        Try(Linebacker_Expert, LB_Coach, usual, stoppedRun && stoppedPass && Did(Tackling) && Did(Film_Study));
        Try(DB_Expert, DB_Coach, usual, stoppedPass && Did(Pass_Coverage));
        Try(Champion, Head_Coach, 15 + luck, won && IsFinal());
        Try(Players_Coach, Head_Coach, 5 + luck, won && !Franchise.InRegularSeason() && intensity <= 1);
        Try(Offensive_Guru, OFF_Coordinator, usual, own.passYards > 350 && own.rushYards > 150
            && (Did(Passing) || Did(Catch_And_Route_Running)) && (Did(Rush_And_Ball_Security) || Did(Blocking)));
        Try(Defensive_Guru, DEF_Coordinator, usual, stoppedPass && stoppedRun
            && (Did(Block_Shedding) || Did(Pass_Rushing)) && (Did(Tackling) || Did(Pass_Coverage)));
        Try(Special_Teams_Guru, ST_Coordinator, usual, won && Points(Special_Teams) >= 2);
        Try(Locker_Room_Hero, Head_Coach, 1 + luck, Franchise.teamMoraleManager.GetTeamMorale_Int() >= 90);
        // With tiers, this is the round of the promotion and demotion games.
        Try(Inspirational_Leader, Head_Coach, 10 + luck, won && Franchise.IsThirdRoundOfTierPlayoffs() && League.UsersConference is 2 or 3);
        Try(Drill_Master, OFF_Coordinator, usual, offense >= 12);
        Try(Drill_Master, DEF_Coordinator, usual, defense >= 12);
        Try(Practice_Pro, Head_Coach, usual, won && intensity >= 3);
        Try(Practice_Pro, OFF_Coordinator, usual, won && offense >= 13);
        Try(Practice_Pro, DEF_Coordinator, usual, won && defense >= 13);
        if (won && Points(Film_Study) >= 3 && IsLucky(usual)) EarnCoachBadge(UserTeam.GetCoach(Dice.Int(0, (int)West_Scout)), Film_Studies);
        Try(Blitz_Pro, DEF_Coordinator, usual, own.sacks >= 5 && Did(Pass_Rushing));
    }

    static int Points(PracticeDrills drill) => Franchise.practiceStrategyManager.GetPracticeValueForWeek(drill);
    static bool Did(PracticeDrills drill) => Points(drill) > 0;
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
