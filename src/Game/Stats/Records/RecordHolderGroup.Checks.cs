/*
 * Compares player and team stats with the records in a book and replaces those that are beaten.
 * Each public check gathers entrants from the user's team or from the whole league, then hands
 * them to UpdateRecords with a table of rules. A rule pairs a record field with the stat that
 * competes for it, so a new record needs a field and a rule. Player and team tables write to some
 * of the same fields, such as Sacks, so a book must be used with one kind of check only. The
 * rename methods walk the same tables to correct names in records already set.
 */
namespace OrvoFootball;

// Finding broken records.
public sealed partial class RecordHolderGroup {
    /// <summary>
    /// Returns a reference into the book, not a copy. RecordHolder is a struct, so changes to a
    /// copy would never reach the book.
    /// </summary>
    delegate ref RecordHolder RecordOf(RecordHolderGroup book);

    /// <summary>How a record is compared: its value, who qualifies, and whether the lowest value wins.</summary>
    readonly record struct Rule<T>(RecordOf Record, Func<T, float> Value, Func<T, bool>? Qualifies = null,
        bool IsFewest = false);

    /// <summary>Stats that may break a record: a player's, or a team's if there is no player.</summary>
    readonly record struct Entrant<T>(T Stats, TeamData Team, PlayerData? Player);

    /// <summary>Attempts that a player needs for his average to count.</summary>
    internal const int EnoughPasses = 200, EnoughCarries = 100, EnoughCatches = 30, EnoughPunts = 45,
        EnoughReturns = 20;

    static bool Passed(PlayerStats s) => s.QBAttempts > 0;
    /// <summary>
    /// Exactly 200 attempts are enough. The same minimum applies whether the stats cover a game, a
    /// season or a career.
    /// </summary>
    static bool PassedEnough(PlayerStats s) => s.QBAttempts >= EnoughPasses;
    static bool Ran(PlayerStats s) => s.RushAttempts > 0;
    static bool Caught(PlayerStats s) => s.Receptions > 0;
    static bool Punted(PlayerStats s) => s.Punts > 0;
    static bool ReturnedPunts(PlayerStats s) => s.PuntReturns > 0;
    static bool ReturnedKicks(PlayerStats s) => s.KickReturns > 0;

    /// <summary>
    /// Rates are stored as plain quotients, so 150 completions in 200 attempts give a
    /// CompletionPercentage of 0.75. Value runs before Qualifies, so it may divide by zero: as
    /// these are floats that yields NaN, which beats nothing, or infinity, which the minimum then
    /// rejects. A rule without Qualifies accepts everyone.
    /// </summary>
    static readonly Rule<PlayerStats>[] playerRules = [
        new(book => ref book.Completions, s => s.QBCompletions, Passed),
        new(book => ref book.PassAttempts, s => s.QBAttempts, Passed),
        new(book => ref book.PassYards, s => s.QBPassYards, Passed),
        new(book => ref book.PassTDs, s => s.QBPassTDs, Passed),
        new(book => ref book.ThrownInts, s => s.QBInts, Passed),
        new(book => ref book.LongestPass, s => s.QBLongestPass, Passed),
        new(book => ref book.QBRating, s => s.GetQBRating(), PassedEnough),
        new(book => ref book.CompletionPercentage, s => (float)s.QBCompletions / s.QBAttempts, PassedEnough),
        new(book => ref book.YardsPerPass, s => (float)s.QBPassYards / s.QBAttempts, PassedEnough),
        new(book => ref book.RushAttempts, s => s.RushAttempts, Ran),
        new(book => ref book.RushYards, s => s.RushYards, Ran),
        new(book => ref book.RushTDs, s => s.RushTDs, Ran),
        new(book => ref book.LongestRush, s => s.LongestRush, Ran),
        new(book => ref book.Fumbles, s => s.Fumbles, Ran),
        new(book => ref book.YardsPerRush, s => (float)s.RushYards / s.RushAttempts,
            s => s.RushAttempts >= EnoughCarries),
        new(book => ref book.Receptions, s => s.Receptions, Caught),
        new(book => ref book.ReceivingYards, s => s.ReceivingYards, Caught),
        new(book => ref book.ReceivingTDs, s => s.ReceivingTDs, Caught),
        new(book => ref book.LongestReception, s => s.LongestReception, Caught),
        new(book => ref book.YardsAfterCatch, s => s.YardsAfterCatch, Caught),
        new(book => ref book.Drops, s => s.Drops, Caught),
        new(book => ref book.Targets, s => s.Targets, Caught),
        new(book => ref book.YardsPerCatch, s => (float)s.ReceivingYards / s.Receptions,
            s => s.Receptions >= EnoughCatches),
        new(book => ref book.TotalTDs, s => s.TotalTDs),
        new(book => ref book.Tackles, s => s.Tackles),
        new(book => ref book.Sacks, s => s.Sacks),
        new(book => ref book.Interceptions, s => s.Interceptions),
        new(book => ref book.TacklesForLoss, s => s.TacklesForLoss),
        new(book => ref book.DefensiveTDs, s => s.DefensiveTDs),
        new(book => ref book.KnockDowns, s => s.KnockDowns),
        new(book => ref book.ForcedFumbles, s => s.ForcedFumbles),
        new(book => ref book.FumbleRecoveries, s => s.FumbleRecoveries),
        new(book => ref book.FGMade, s => s.FGMade),
        new(book => ref book.FGAttempted, s => s.FGAttempted),
        new(book => ref book.XPMade, s => s.XPMade),
        new(book => ref book.XPAttempted, s => s.XPAttempted),
        new(book => ref book.Punts, s => s.Punts, Punted),
        new(book => ref book.PuntsInside20, s => s.PuntsInside20, Punted),
        new(book => ref book.PuntTouchbacks, s => s.PuntTouchbacks, Punted),
        new(book => ref book.YardsPerPunt, s => (float)s.PuntYards / s.Punts, s => s.Punts >= EnoughPunts),
        new(book => ref book.PuntReturns, s => s.PuntReturns, ReturnedPunts),
        new(book => ref book.PuntReturnYards, s => s.PuntReturnYards, ReturnedPunts),
        new(book => ref book.PuntReturnTDs, s => s.PuntReturnTDs, ReturnedPunts),
        new(book => ref book.YardsPerPuntReturn, s => (float)s.PuntReturnYards / s.PuntReturns,
            s => s.PuntReturns >= EnoughReturns),
        new(book => ref book.KickReturns, s => s.KickReturns, ReturnedKicks),
        new(book => ref book.KickReturnYards, s => s.KickReturnYards, ReturnedKicks),
        new(book => ref book.KickReturnTDs, s => s.KickReturnTDs, ReturnedKicks),
        new(book => ref book.YardsPerKickReturn, s => (float)s.KickReturnYards / s.KickReturns,
            s => s.KickReturns >= EnoughReturns),
    ];

    /// <summary>
    /// Rules without a qualifier, since any team with stats for the game can compete.
    /// </summary>
    static readonly Rule<TeamGameStats>[] gameRules = [
        new(book => ref book.PassYards, s => s.passYards),
        new(book => ref book.RushYards, s => s.rushYards),
        new(book => ref book.TotalYards, s => s.TotalYards),
        new(book => ref book.PointsScored, s => s.score),
        new(book => ref book.Turnovers, s => s.turnovers),
        new(book => ref book.Sacks, s => s.sacks),
        new(book => ref book.TacklesForLoss, s => s.tacklesForLoss),
        new(book => ref book.Interceptions, s => s.interceptions),
        new(book => ref book.ForcedFumbles, s => s.forcedFumbles),
        new(book => ref book.FumbleRecoveries, s => s.fumbleRecoveries),
    ];

    /// <summary>
    /// These are checked during the season too, as a high total counts as soon as it is reached.
    /// WinStreak and LossStreak read the same signed number: 4 can only raise WinStreak, while -4
    /// is below the 0 that LossStreak starts from and is stored as -4.
    /// </summary>
    static readonly Rule<TeamSeasonStats>[] seasonRules = [
        new(book => ref book.PassYards, s => s.passYards),
        new(book => ref book.RushYards, s => s.rushYards),
        new(book => ref book.TotalYards, s => s.totalYards),
        new(book => ref book.PointsScored, s => s.pointsScored),
        new(book => ref book.Turnovers, s => s.turnovers),
        new(book => ref book.TurnoverMargin, s => s.turnoverMargin),
        new(book => ref book.Wins, s => s.GetRegularSeasonWins()),
        new(book => ref book.Losses, s => s.GetRegularSeasonLosses()),
        new(book => ref book.WinStreak, s => s.streak),
        new(book => ref book.LossStreak, s => s.streak, IsFewest: true),
        new(book => ref book.Sacks, s => s.sacks),
        new(book => ref book.TacklesForLoss, s => s.tacklesForLoss),
        new(book => ref book.Interceptions, s => s.interceptions),
        new(book => ref book.ForcedFumbles, s => s.forcedFumbles),
        new(book => ref book.FumbleRecoveries, s => s.fumbleRecoveries),
    ];

    /// <summary>Records that can only be judged after a whole regular season.</summary>
    static readonly Rule<TeamSeasonStats>[] fullSeasonRules = [
        new(book => ref book.PointsAllowed, s => s.pointsAllowed, IsFewest: true),
        new(book => ref book.PassYardsAllowed, s => s.passYardsAllowed, IsFewest: true),
        new(book => ref book.RushYardsAllowed, s => s.rushYardsAllowed, IsFewest: true),
        new(book => ref book.TotalYardsAllowed, s => s.totalYardsAllowed, IsFewest: true),
    ];

    // ---- the checks, one for each book of a franchise

    public void CheckForBrokenRecords_TeamSeasonFranchise() => UpdateSeasonRecords([UserTeam]);
    public void CheckForBrokenRecords_TeamSeasonLeague() => UpdateSeasonRecords(AllTeams);
    /// <summary>
    /// Teams whose CurrentGameStats is null are left out by TeamEntrants.
    /// </summary>
    public void CheckForBrokenRecords_TeamGameLeague() =>
        UpdateRecords(gameRules, TeamEntrants(AllTeams, team => team.CurrentGameStats));
    public void CheckForBrokenRecords_IndividualGameFranchise() =>
        UpdateRecords(playerRules, PlayerEntrants([UserTeam], player => player.CurrentGameStats));
    public void CheckForBrokenRecords_IndividualGameLeague() =>
        UpdateRecords(playerRules, PlayerEntrants(AllTeams, player => player.CurrentGameStats));
    /// <summary>
    /// Career totals are compared as they stand now, so a holder who is still adding to his total
    /// keeps raising his own record, and its year moves along.
    /// </summary>
    public void CheckForBrokenRecords_IndividualCareerFranchise() =>
        UpdateRecords(playerRules, PlayerEntrants([UserTeam], player => player.TotalCareerStats));
    public void CheckForBrokenRecords_IndividualCareerLeague() =>
        UpdateRecords(playerRules, PlayerEntrants(AllTeams, player => player.TotalCareerStats));

    /// <summary>
    /// Season books stay as they are while the stats include playoffs, so extra games can't inflate
    /// a season record. The game and career checks have no such condition.
    /// </summary>
    public void CheckForBrokenRecords_IndividualSeasonFranchise() {
        if (!FranchiseManager.self.DoStatsIncludePlayoffs)
            UpdateRecords(playerRules, PlayerEntrants([UserTeam], player => player.CurrentSeasonStats));
    }

    public void CheckForBrokenRecords_IndividualSeasonLeague() {
        if (!FranchiseManager.self.DoStatsIncludePlayoffs)
            UpdateRecords(playerRules, PlayerEntrants(AllTeams, player => player.CurrentSeasonStats));
    }

    static SGD_FranchiseData League => FranchiseManager.self.franchiseData;
    static TeamData UserTeam => FranchiseManager.self.userTeamData;
    /// <summary>
    /// Builds a new array from the master list on each call, so the order of that list decides who
    /// comes first in a tie.
    /// </summary>
    static TeamData[] AllTeams => [.. League.TeamIndexMasterList.Select(FranchiseManager.self.GetTeamData)];

    void UpdateSeasonRecords(TeamData[] teams) {
        // The same condition as for the individual season books.
        if (FranchiseManager.self.DoStatsIncludePlayoffs) return;
        var entrants = TeamEntrants(teams, team => team.CurrentSeasonStats);
        UpdateRecords(seasonRules, entrants);
        // Points and yards allowed grow with each game, so after one game nearly every team would
        // hold the lowest total. These rules therefore wait until the regular season is over.
        if (!FranchiseManager.self.InRegularSeason()) UpdateRecords(fullSeasonRules, entrants);
    }

    /// <summary>
    /// Pairs each team with its stats and skips teams that have none. The player is null, which
    /// makes UpdateRecords use the city as the holder's name.
    /// </summary>
    static List<Entrant<T>> TeamEntrants<T>(TeamData[] teams, Func<TeamData, T?> statsOf) where T : class {
        var entrants = new List<Entrant<T>>(teams.Length);
        foreach (var team in teams)
            if (statsOf(team) is { } stats) entrants.Add(new(stats, team, null));
        return entrants;
    }

    /// <summary>
    /// Does the same for every filled roster slot. Empty slots and players without these stats are
    /// skipped.
    /// </summary>
    static List<Entrant<PlayerStats>> PlayerEntrants(TeamData[] teams, Func<PlayerData, PlayerStats?> statsOf) {
        // The capacity only avoids regrowing the list; it isn't a limit.
        var entrants = new List<Entrant<PlayerStats>>(teams.Length * TeamAssetManager.NUMBER_OF_PLAYERS_ON_ROSTER);
        foreach (var team in teams)
            for (int slot = 0; slot < team.GetNumberOfPlayersOnRoster(); slot++)
                if (team.GetPlayer(slot) is { } player && statsOf(player) is { } stats)
                    entrants.Add(new(stats, team, player));
        return entrants;
    }

    /// <summary>Updates records that are broken. A tie leaves a record with its holder.</summary>
    void UpdateRecords<T>(Rule<T>[] rules, List<Entrant<T>> entrants) {
        int year = FranchiseManager.self.GetCurrentYear();
        foreach (var rule in rules) {
            // A reference, so each entrant is measured against the record as the previous one left
            // it. With a record of 120 and two entrants on 150, the first takes it and the second
            // only ties. For the same reason, checking unchanged stats again alters nothing.
            ref var record = ref rule.Record(this);
            foreach (var (stats, team, player) in entrants) {
                float value = rule.Value(stats);
                bool isBroken = rule.IsFewest ? value < record.RecordValue : value > record.RecordValue;
                // Qualifies is only asked about values that beat the record. Without one the
                // expression is null, which isn't equal to false, so the entrant passes.
                if (!isBroken || rule.Qualifies?.Invoke(stats) == false) continue;
                // RenameHolder and RenameTeam find records by these exact forms, the short player
                // name and the city, so a change here must be made there as well.
                string holder = player?.FirstInitalAndLastName ?? team.GetCity();
                record.UpdateRecord(holder, team.GetAbbreviation(), year, value);
            }
        }
    }

    /// <summary>Gives a player's new name to the records that he set for his team, or for one before.</summary>
    internal void RenameHolder(string before, PlayerData player, string team) {
        // Covers only the player rules, because team records carry a city as their holder.
        foreach (var rule in playerRules) {
            ref var record = ref rule.Record(this);
            // The short name may be shared by several players, so the team on the record must also
            // be the given one or one he has played for.
            bool isHisTeam = record.RecordHolderTeam == team || player.HasPlayedFor(record.RecordHolderTeam);
            if (record.RecordHolderName == before && isHisTeam) record.RecordHolderName = player.FirstInitalAndLastName;
        }
    }

    /// <summary>Gives a team's new name to the records of that year that it holds, or one of its players.</summary>
    /// <param name="holders">Only these names change; null for all that have the old abbreviation.</param>
    internal void RenameTeam(string cityBefore, string abbreviationBefore, TeamData team, int year,
        IReadOnlySet<string>? holders) {
        // Fields such as PassYards occur in more than one table and are visited again. That does
        // no harm, since a record already renamed no longer matches or gets the same values.
        RecordOf[] records = [
            .. playerRules.Select(rule => rule.Record),
            .. gameRules.Select(rule => rule.Record),
            .. seasonRules.Concat(fullSeasonRules).Select(rule => rule.Record),
        ];
        foreach (var find in records) {
            ref var record = ref find(this);
            // Both must match, so records from other years keep the abbreviation they were set
            // under.
            if ((record.RecordHolderTeam, record.Year) != (abbreviationBefore, year)) continue;
            // A null set lets every holder through. Otherwise the name must be in the set, and for
            // a team's own record that name is the old city.
            if (holders?.Contains(record.RecordHolderName) == false) continue;
            record.RecordHolderTeam = team.GetAbbreviation();
            // Only a record held by the team itself has the city as its name. One held by a player
            // keeps his name and just gets the new abbreviation.
            if (record.RecordHolderName == cityBefore) record.RecordHolderName = team.GetCity();
        }
    }
}
