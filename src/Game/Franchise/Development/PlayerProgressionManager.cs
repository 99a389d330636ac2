using System.Globalization;

namespace OrvoFootball;

/// <summary>How players and coaches change from one year to the next.</summary>
public static class PlayerProgressionManager {
    const int MoraleOfOtherTeams = 80, MostChangeWithoutPractice = 8, HighestRating = 99;

    /// <summary>
    /// A rating that changes each year: the drill that helps it, and a factor for how far it can change.
    /// </summary>
    readonly record struct Change(int Rating, PracticeDrills Drill, float Factor);

    /// <summary>
    /// Ratings that change, by position. Keep their order, because it decides which random numbers they get.
    /// </summary>
    static readonly Dictionary<Position, Change[]> ChangesByPosition = Read(
        "QB: THA Passing .7, THP Passing .7, AWR Film_Study .4, SPD Speed_And_Agility .2, FIT Strength_And_Endurance .2, END Strength_And_Endurance .2",
        "RB: TLB Rush_And_Ball_Security .8, AWR Film_Study .5, BLK Blocking .3, CAT Catch_And_Route_Running .3, SPD Speed_And_Agility .3, "
            + "FUM Rush_And_Ball_Security .3, FIT Strength_And_Endurance .3, AGI Speed_And_Agility .3, END Strength_And_Endurance .3",
        "FB: BLK Blocking .7, TLB Rush_And_Ball_Security .7, AWR Film_Study .6, SPD Speed_And_Agility .5, CAT Catch_And_Route_Running .3, "
            + "FUM Rush_And_Ball_Security .3, FIT Strength_And_Endurance .3, AGI Speed_And_Agility .3, END Strength_And_Endurance .3",
        "WR SLT: SPD Speed_And_Agility .8, CAT Catch_And_Route_Running .8, AWR Film_Study .6, BLK Blocking .5, FUM Rush_And_Ball_Security .3, "
            + "FIT Strength_And_Endurance .3, AGI Speed_And_Agility .3, END Strength_And_Endurance .3",
        "TE: BLK Blocking .8, CAT Catch_And_Route_Running .7, AWR Film_Study .6, SPD Speed_And_Agility .5, FUM Rush_And_Ball_Security .3, "
            + "FIT Strength_And_Endurance .3, AGI Speed_And_Agility .3, END Strength_And_Endurance .3",
        "OL LT LG C RG RT: BLK Blocking 1, AWR Film_Study .8, AGI Speed_And_Agility .3, FIT Strength_And_Endurance .3, SPD Speed_And_Agility .3, "
            + "END Strength_And_Endurance .3",
        "K P: KPW Special_Teams .7, KAC Special_Teams .7, AWR Film_Study .6",
        "DL DT NT DE: AWR Film_Study .8, TKL Tackling .8, BLB Block_Shedding .7, HTP Strength_And_Endurance .5, SPD Speed_And_Agility .2, "
            + "FIT Strength_And_Endurance .2, AGI Speed_And_Agility .2, END Strength_And_Endurance .2",
        "LB OLB ILB MLB: AWR Film_Study .7, TKL Tackling .7, COV Pass_Coverage .6, SPD Speed_And_Agility .5, BLB Block_Shedding .5, "
            + "HTP Strength_And_Endurance .4, FIT Strength_And_Endurance .2, AGI Speed_And_Agility .2, END Strength_And_Endurance .2",
        "CB FS SS DB: AWR Film_Study .7, COV Pass_Coverage .7, SPD Speed_And_Agility .6, TKL Tackling .5, BLB Block_Shedding .3, "
            + "HTP Strength_And_Endurance .3, FIT Strength_And_Endurance .3, AGI Speed_And_Agility .3, END Strength_And_Endurance .3");

    static Dictionary<Position, Change[]> Read(params string[] rows) {
        var table = new Dictionary<Position, Change[]>();
        foreach (string row in rows) {
            string[] sides = row.Split(": ");
            Change[] changes = [.. sides[1].Split(", ").Select(text => text.Split(' ')).Select(item =>
                new Change(TeamData.AttributeIndexOf(item[0]), Enum.Parse<PracticeDrills>(item[1]),
                    float.Parse(item[2], CultureInfo.InvariantCulture)))];
            foreach (string position in sides[0].Split(' ')) table[Enum.Parse<Position>(position)] = changes;
        }
        return table;
    }

    /// <summary>Whether a drill makes players of a position better.</summary>
    internal static bool GainsBy(Position position, PracticeDrills drill) =>
        ChangesByPosition[position].Any(change => change.Drill == drill);

    /// <summary>
    /// Ages the players of all teams by a year, and changes their ratings. Practice and morale only count for the
    /// user's team.
    /// </summary>
    public static void DoPlayerProgressions() {
        var franchise = FranchiseManager.self;
        var league = franchise.franchiseData;
        foreach (int index in league.TeamIndexMasterList) {
            var team = franchise.GetTeamData(index);
            bool isUsers = index == league.UserTeamIndex;
            int[]? practice = isUsers ? league.practiceStrategy_Total : null;
            int morale = isUsers ? franchise.teamMoraleManager.GetTeamMorale_Int() : MoraleOfOtherTeams;
            foreach (var player in team.MainRoster.GetPlayers())
                if (player is not null) ApplyProgression(practice, player, morale);
            foreach (var player in team.PracticeSquad.GetPlayers())
                if (player is not null) ApplyProgression(practice, player, morale);
        }
        league.playerProgressionDone = true;
    }

    /// <summary>Ages the user's coaches by a year. Their ratings stay the same.</summary>
    public static void DoCoachProgressions() {
        foreach (var coach in FranchiseManager.self.userTeamData.CoachingStaff) {
            if (coach is null) continue;
            coach.Age++;
            coach.Experience++;
        }
    }

    /// <param name="practiceStrategy">Each drill's points since the franchise began; null for computer teams.</param>
    /// <param name="teamMoraleValue">0 to 100.</param>
    public static void ApplyProgression(int[]? practiceStrategy, PlayerData player, int teamMoraleValue) {
        int maxChange = MaxChange(player, teamMoraleValue);
        player.Age++;
        player.YearsPro++;
        if (ChangesByPosition.TryGetValue(player.PlayerPosition, out var changes)) {
            foreach (var (rating, drill, factor) in changes)
                player.Rating(rating) += RollChange((int)MathF.Round(
                    (maxChange + GetPracticeValue(practiceStrategy, drill)) * factor));
        } else World.Current.Log.Warning($"No position found for: {player.PlayerPosition}");
        for (int i = 0; i < TeamData.attributeAbbreviations.Count; i++)
            player.Rating(i) = Math.Clamp(player.Rating(i), 0, HighestRating);
    }

    /// <summary>
    /// Limit for this year's change of a player's ratings, without the effect of practice. Below 0 they get worse.
    /// </summary>
    internal static int MaxChange(PlayerData player, int morale) {
        int age = player.Age switch {
            <= 24 => 0,
            <= 26 => 1,
            <= 28 => 5,
            <= 30 => 12,
            <= 32 => 20,
            _ => player.Age - 2
        };
        int potential = (int)MathF.Round(player.Potential / 10f - 5) + player.Potential switch {
            <= 80 => 0,
            <= 90 => 1,
            <= 95 => 2,
            _ => 3
        };
        int overall = player.GetOverall();
        if (overall > player.Potential) potential -= (overall - player.Potential) / 10;
        int moraleEffect = morale < 30 ? -1 : morale > 80 ? 1 : 0;
        return Math.Clamp(potential - age + moraleEffect, -MostChangeWithoutPractice, MostChangeWithoutPractice);
    }

    /// <summary>
    /// A drill's effect on a rating, from -2 to 3. The points of all seasons are divided by the weeks of one, so the
    /// effect grows from year to year.
    /// </summary>
    public static int GetPracticeValue(int[]? practiceStrategy, PracticeDrills drill) {
        if (practiceStrategy is null) return 0;
        int perWeek = practiceStrategy[(int)drill] / FranchiseManager.self.franchiseData.NumberOfWeeksInSeason;
        return Math.Clamp((int)MathF.Round((perWeek - 1.5f) * 1.4f), -2, 3);
    }

    /// <summary>A random number from 0 to just short of the bound, which may be negative.</summary>
    static int RollChange(int bound) =>
        bound < 0 ? World.Current.Dice.Int(bound + 1, 1) : World.Current.Dice.Int(0, bound);
}
