using System.Globalization;

namespace OrvoFootball;

/// <summary>A page of the record window: its book, the text about a record's holder, and three columns.</summary>
sealed record RecordPage(string Name, Func<SGD_FranchiseData, RecordHolderGroup> Book,
    Func<RecordHolder, string> Holder, params RecordColumn[] Columns) {
    /// <summary>
    /// Note beside the title. A player's own page counts the playoffs in each season, and shows averages as they ended:
    /// without this note, his records would contradict it.
    /// </summary>
    internal string Note { get; private init; } = "";

    const string TeamSeason = "Regular season, turnover margin at its best";
    const string ManSeason = "Regular season, averages at their best";
    const string ManSeasonWithOthers = "Regular season with games for other teams, averages at their best";
    const string Career = "With playoffs, averages at their best";
    const string CareerWithOthers = "With playoffs and years on other teams, averages at their best";

    /// <summary>
    /// Books that include a record. The book of single games has no averages: nobody has enough attempts in one.
    /// </summary>
    [Flags] enum In { Game = 1, Season = 2, Career = 4, Longer = Season | Career, All = Game | Longer }

    readonly record struct Entry(Func<RecordHolderGroup, RecordHolder> Record, In Books = In.All,
        RecordForm Form = RecordForm.Plain);

    static readonly Entry[] offense = [
        new(book => book.QBRating, In.Longer, RecordForm.Decimal),
        new(book => book.Completions),
        new(book => book.PassAttempts),
        new(book => book.CompletionPercentage, In.Longer, RecordForm.Percentage),
        new(book => book.PassYards),
        new(book => book.PassTDs),
        new(book => book.ThrownInts),
        new(book => book.YardsPerPass, In.Longer, RecordForm.Decimal),
        new(book => book.LongestPass, In.Career),
        new(book => book.RushAttempts),
        new(book => book.RushYards),
        new(book => book.RushTDs),
        new(book => book.YardsPerRush, In.Longer, RecordForm.Decimal),
        new(book => book.LongestRush, In.Career),
        new(book => book.Fumbles),
        new(book => book.Receptions),
        new(book => book.ReceivingYards),
        new(book => book.ReceivingTDs),
        new(book => book.YardsPerCatch, In.Longer, RecordForm.Decimal),
        new(book => book.LongestReception, In.Career),
        new(book => book.YardsAfterCatch),
        new(book => book.Drops),
        new(book => book.Targets),
        new(book => book.TotalTDs),
    ];
    static readonly Entry[] defense = [
        new(book => book.Tackles),
        new(book => book.Sacks),
        new(book => book.Interceptions),
        new(book => book.TacklesForLoss),
        new(book => book.DefensiveTDs),
        new(book => book.KnockDowns),
        new(book => book.ForcedFumbles),
        new(book => book.FumbleRecoveries),
    ];
    static readonly Entry[] specialTeams = [
        new(book => book.FGMade),
        new(book => book.FGAttempted),
        new(book => book.XPMade, In.Longer),
        new(book => book.XPAttempted, In.Longer),
        new(book => book.Punts),
        new(book => book.PuntsInside20, In.Longer),
        new(book => book.PuntTouchbacks, In.Longer),
        new(book => book.YardsPerPunt, In.Longer, RecordForm.Decimal),
        new(book => book.PuntReturns, In.Longer),
        new(book => book.PuntReturnYards),
        new(book => book.YardsPerPuntReturn, In.Longer, RecordForm.Decimal),
        new(book => book.PuntReturnTDs, In.Longer),
        new(book => book.KickReturns, In.Longer),
        new(book => book.KickReturnYards),
        new(book => book.YardsPerKickReturn, In.Longer, RecordForm.Decimal),
        new(book => book.KickReturnTDs, In.Longer),
    ];
    static readonly Entry[] teamOffense = [
        new(book => book.PassYards),
        new(book => book.RushYards),
        new(book => book.TotalYards),
        new(book => book.PointsScored),
        new(book => book.Turnovers),
        new(book => book.TurnoverMargin, In.Season),
    ];
    static readonly Entry[] winsAndLosses = [
        new(book => book.Wins, In.Season),
        new(book => book.Losses, In.Season),
        new(book => book.WinStreak, In.Season),
        new(book => book.LossStreak, In.Season, RecordForm.Absolute),
    ];
    static readonly Entry[] teamDefense = [
        new(book => book.Sacks),
        new(book => book.TacklesForLoss),
        new(book => book.Interceptions),
        new(book => book.ForcedFumbles),
        new(book => book.FumbleRecoveries),
        new(book => book.PassYardsAllowed, In.Season),
        new(book => book.RushYardsAllowed, In.Season),
        new(book => book.TotalYardsAllowed, In.Season),
        new(book => book.PointsAllowed, In.Season),
    ];

    static RecordColumn Column(string caption, Entry[] entries, In book) {
        var entriesInBook = entries.Where(entry => entry.Books.HasFlag(book));
        return new(caption, [.. entriesInBook.Select(entry => new RecordLine(entry.Record, entry.Form))]);
    }
    static RecordColumn[] Players(In book) => [
        Column("Offense", offense, book),
        Column("Defense", defense, book),
        Column("Special teams", specialTeams, book),
    ];
    static RecordColumn[] Teams(In book) => [
        Column("Offense", teamOffense, book),
        Column(book == In.Season ? "Wins and losses" : "", winsAndLosses, book) with { HasTrophy = true },
        Column("Defense", teamDefense, book),
    ];

    static string Join(params ReadOnlySpan<object> words) => string.Join("  |  ", words!);
    static string PlayerAndYear(RecordHolder record) => Join(record.RecordHolderName, record.Year);
    static string PlayerTeamAndYear(RecordHolder record) =>
        Join(record.RecordHolderName, record.RecordHolderTeam, record.Year);

    internal static readonly RecordPage[] LeagueTeams = [
        new("Team game", league => league.TeamGameRecords_League, PlayerAndYear, Teams(In.Game)),
        new("Team season", league => league.TeamSeasonRecords_League, PlayerAndYear, Teams(In.Season)) {
            Note = TeamSeason
        },
    ];
    internal static readonly RecordPage[] LeaguePlayers = [
        new("Individual game", league => league.IndividualGameRecords_League, PlayerTeamAndYear, Players(In.Game)),
        new("Individual season", league => league.IndividualSeasonRecords_League, PlayerTeamAndYear,
            Players(In.Season)) { Note = ManSeason },
        new("Individual career", league => league.IndividualCareerRecords_League,
            record => Join(record.RecordHolderName, record.RecordHolderTeam), Players(In.Career)) { Note = Career },
    ];
    internal static readonly RecordPage[] Franchise = [
        new("Team season", league => league.TeamSeasonRecords_Franchise, record => $"{record.Year}",
            Teams(In.Season)) { Note = TeamSeason },
        new("Individual game", league => league.IndividualGameRecords_Franchise, PlayerAndYear, Players(In.Game)),
        new("Individual season", league => league.IndividualSeasonRecords_Franchise, PlayerAndYear,
            Players(In.Season)) { Note = ManSeasonWithOthers },
        new("Individual career", league => league.IndividualCareerRecords_Franchise,
            record => record.RecordHolderName, Players(In.Career)) { Note = CareerWithOthers },
    ];
}

sealed record RecordColumn(string Caption, RecordLine[] Lines) {
    /// <summary>Whether a trophy fills the space below the lines.</summary>
    public bool HasTrophy { get; init; }
}

enum RecordForm { Plain, Decimal, Percentage, Absolute }

/// <summary>One record, and how its value is written.</summary>
readonly record struct RecordLine(Func<RecordHolderGroup, RecordHolder> Record, RecordForm Form) {
    internal string ValueOf(RecordHolder record) => record.Year == 0 ? "-" : Form switch {
        RecordForm.Decimal => record.RecordValue.ToString("0.#", CultureInfo.InvariantCulture),
        RecordForm.Percentage => $"{MathF.Round(record.RecordValue * 100)}%",
        RecordForm.Absolute => MathF.Abs(record.RecordValue).ToString(CultureInfo.InvariantCulture),
        _ => record.RecordValue.ToString(CultureInfo.InvariantCulture),
    };
}
