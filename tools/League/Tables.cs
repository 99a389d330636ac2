using System.Globalization;

namespace OrvoFootball.Tools.League;

/// <summary>Players and coaches as the tables that the game reads.</summary>
static class Tables {
    const string RosterHeader = "INDEX,FIRST,LAST,SKIN,NUMBER,Height,Weight,POS,SPEED,TLKBRK,FUMBLE,CATCH,BLKING,THRACC,KCKPWR,KCKACC,BLKBRK,TACKLE,THRPWR,"
        + "FITNESS,AWARE,AGIL,COVER,HITPWR,ENDUR,VISOR,SLEEVES,BANDS,WRAPS,AGE,POTENTIAL,PORTRAIT,DISCIPLINE";
    const string StaffHeader = "INDEX,FIRST,LAST,SKIN,PORTRAIT,AGE,EXPERIENCE,OFFENSE,DEFENSE,EVALUATION,MOTIVATION,DEVELOPMENT,DISCIPLINE,BADGE 1,BADGE 2,BADGE 3,POTENTIAL";

    public static string Roster(PlayerData[] players) => Table(RosterHeader, players.Select(player =>
        Enumerable.Range(0, TeamAssetManager.NUMBER_OF_PLAYER_ATTRIBUTES - 1).Select(player.GetCharacteristicByIndex)));

    public static string Staff(CoachData[] coaches) => Table(StaffHeader, coaches.Select(coach => new[] {
        coach.Skin, coach.Portrait, coach.Age, coach.Experience, coach.Offense, coach.Defense, coach.Evaluation, coach.Motivation, coach.Development,
        coach.Discipline, coach.Badge1, coach.Badge2, coach.Badge3, coach.Potential,
    }.Select(number => number.ToString(CultureInfo.InvariantCulture)).Prepend(coach.LastName).Prepend(coach.FirstName)));

    static string Table(string header, IEnumerable<IEnumerable<string>> rows) =>
        header + "\n" + string.Concat(rows.Select((cells, i) => string.Create(CultureInfo.InvariantCulture, $"{i},{string.Join(',', cells)}\n")));
}
