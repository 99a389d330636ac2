/*
 * Holds the records of one book, each with its label, holder, team, year and value. A new book
 * starts with unset records whose values are chosen so that the first real stat beats them. The
 * checks then get a reference to a field and call UpdateRecord on it, while the rename methods
 * change only the names.
 */
namespace OrvoFootball;

/// <summary>A record and its holder. Year 0 means that nobody has set it yet.</summary>
public struct RecordHolder(string recordName, float startValue = 0) {
    /// <summary>The name as shown, with size tags around the small print.</summary>
    public string RecordName = recordName;
    /// <summary>
    /// These defaults come from the constructor. A default RecordHolder, such as an element of a
    /// new array, skips it and has null names.
    /// </summary>
    public string RecordHolderName = "-", RecordHolderTeam = "-";
    public int Year;
    /// <summary>
    /// Must be worse than any real result, because a record only changes when it is strictly
    /// beaten. With a start of 0, a stat of 0 never sets one.
    /// </summary>
    public float RecordValue = startValue;

    /// <summary>
    /// Replaces all four values together and compares nothing, so the caller must know that the
    /// record is broken. Call it on the field or a reference to it, as a copy of the struct would
    /// take the change and be lost.
    /// </summary>
    public void UpdateRecord(string holderName, string holderTeam, int year, float value) {
        RecordHolderName = holderName;
        RecordHolderTeam = holderTeam;
        Year = year;
        RecordValue = value;
    }
}

/// <summary>A book of records.</summary>
public sealed partial class RecordHolderGroup {
    /// <summary>
    /// The allowed totals start at 10000 because the lowest wins: a season with 300 points allowed
    /// beats that, but could never beat 0. TurnoverMargin starts at -100 so that a best margin
    /// below zero, say -5, can still be recorded. The minimums in the labels are only text, and
    /// have to be kept equal to the Enough constants that the rules test. ThrownInts and
    /// Interceptions share a label but are separate records, for passes a player threw away and
    /// those he caught.
    /// </summary>
    public RecordHolder
        QBRating = new("QB RATING <size=11>(MIN 200)</size>"),
        Completions = new("COMPLETIONS"),
        PassAttempts = new("PASS ATTEMPTS"),
        CompletionPercentage = new("COMP PERCENTAGE <size=11>(MIN 200)</size>"),
        PassYards = new("PASS YARDS"),
        PassTDs = new("PASS TDS"),
        ThrownInts = new("INTERCEPTIONS"),
        YardsPerPass = new("YARDS PER PASS <size=11>(MIN 200)</size>"),
        LongestPass = new("LONGEST PASS"),
        RushAttempts = new("RUSH ATTEMPTS"),
        RushYards = new("RUSH YARDS"),
        RushTDs = new("RUSH TDS"),
        YardsPerRush = new("YARDS PER RUSH <size=11>(MIN 100)</size>"),
        LongestRush = new("LONGEST RUSH"),
        Fumbles = new("FUMBLES"),
        Receptions = new("RECEPTIONS"),
        ReceivingYards = new("RECEIVING YARDS"),
        ReceivingTDs = new("RECEIVING TDS"),
        YardsPerCatch = new("YARDS PER CATCH <size=11>(MIN 30)</size>"),
        LongestReception = new("LONGEST RECEPTION"),
        YardsAfterCatch = new("YARDS AFTER CATCH"),
        Drops = new("DROPS"),
        Targets = new("TARGETS"),
        TotalTDs = new("TOTAL TDS"),
        Tackles = new("TACKLES"),
        Sacks = new("SACKS"),
        Interceptions = new("INTERCEPTIONS"),
        TacklesForLoss = new("TACKLES FOR LOSS"),
        DefensiveTDs = new("DEFENSIVE TDS"),
        KnockDowns = new("DEFLECTED PASSES"),
        ForcedFumbles = new("FORCED FUMBLES"),
        FumbleRecoveries = new("FUMBLE RECOVERIES"),
        FGMade = new("FGS MADE"),
        FGAttempted = new("FGS ATTEMPTED"),
        XPMade = new("EXTRA POINTS MADE"),
        XPAttempted = new("EXTRA POINTS ATT"),
        Punts = new("PUNTS"),
        PuntsInside20 = new("PUNTS INSIDE 20"),
        PuntTouchbacks = new("PUNT TOUCHBACKS"),
        YardsPerPunt = new("YARDS PER PUNT <size=11>(MIN 45)</size>"),
        PuntReturns = new("PUNT RETURNS"),
        PuntReturnYards = new("PUNT RETURN YARDS"),
        YardsPerPuntReturn = new("YDS PER PUNT RET <size=11>(MIN 20)</size>"),
        PuntReturnTDs = new("PUNT RETURN TDS"),
        KickReturns = new("KICK RETURNS"),
        KickReturnYards = new("KICK RETURN YARDS"),
        YardsPerKickReturn = new("YDS PER KICK RET <size=11>(MIN 20)</size>"),
        KickReturnTDs = new("KICK RETURN TDS"),
        TotalYards = new("TOTAL YARDS"),
        PassYardsAllowed = new("PASS YDS ALLOWED", 10000),
        RushYardsAllowed = new("RUSH YDS ALLOWED", 10000),
        TotalYardsAllowed = new("TOTAL YDS ALLOWED", 10000),
        Turnovers = new("MOST TURNOVERS"),
        TurnoverMargin = new("BEST TURNOVER MARGIN", -100),
        PointsScored = new("POINTS SCORED"),
        PointsAllowed = new("POINTS ALLOWED", 10000),
        Wins = new("MOST WINS"),
        Losses = new("MOST LOSSES"),
        WinStreak = new("BEST WIN STREAK"),
        LossStreak = new("WORST LOSS STREAK");
}
