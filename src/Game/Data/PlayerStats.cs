using Orvo;

namespace OrvoFootball;

public enum StatCategory { Passing, Rushing, Receiving, Defense, Kicking, Returns }
public enum StatDuration { CurrentGame, CurrentSeason, Career }

/// <summary>A player's stats in a game, a season or his career.</summary>
public sealed partial class PlayerStats : ICsvRow {
    /// <summary>Year of the season; 0 in the stats of a single game or a whole career.</summary>
    public int StatYear;
    /// <summary>The abbreviation of the season's team, or of several with commas between them.</summary>
    public string StatYearTeam = "";

    /// <summary>All counters lie in one array, which is saved and added up much faster than many fields.</summary>
    readonly int[] counters = new int[43];

    public PlayerStats() { }
    public PlayerStats(int year, string teamAbbreviation) {
        StatYear = year;
        StatYearTeam = teamAbbreviation;
    }

    public ref int QBCompletions => ref counters[0];
    public ref int QBAttempts => ref counters[1];
    public ref int QBPassYards => ref counters[2];
    public ref int QBPassTDs => ref counters[3];
    public ref int QBInts => ref counters[4];
    public ref int QBLongestPass => ref counters[5];
    public ref int RushAttempts => ref counters[6];
    public ref int RushYards => ref counters[7];
    public ref int RushTDs => ref counters[8];
    public ref int LongestRush => ref counters[9];
    public ref int Receptions => ref counters[10];
    public ref int ReceivingYards => ref counters[11];
    public ref int ReceivingTDs => ref counters[12];
    public ref int LongestReception => ref counters[13];
    public ref int YardsAfterCatch => ref counters[14];
    public ref int Drops => ref counters[15];
    public ref int Fumbles => ref counters[16];
    public ref int Targets => ref counters[17];
    public ref int Tackles => ref counters[18];
    public ref int Sacks => ref counters[19];
    public ref int Interceptions => ref counters[20];
    public ref int DefensiveTDs => ref counters[21];
    public ref int TacklesForLoss => ref counters[22];
    public ref int KnockDowns => ref counters[23];
    public ref int ForcedFumbles => ref counters[24];
    public ref int FumbleRecoveries => ref counters[25];
    public ref int Penalties => ref counters[26];
    public ref int PenaltyYards => ref counters[27];
    public ref int FGMade => ref counters[28];
    public ref int FGAttempted => ref counters[29];
    public ref int XPMade => ref counters[30];
    public ref int XPAttempted => ref counters[31];
    public ref int Punts => ref counters[32];
    public ref int PuntsInside20 => ref counters[33];
    public ref int PuntTouchbacks => ref counters[34];
    public ref int PuntYards => ref counters[35];
    public ref int PuntReturns => ref counters[36];
    public ref int PuntReturnYards => ref counters[37];
    public ref int PuntReturnTDs => ref counters[38];
    public ref int KickReturns => ref counters[39];
    public ref int KickReturnYards => ref counters[40];
    public ref int KickReturnTDs => ref counters[41];
    public ref int QBTimesSacked => ref counters[42];

    /// <summary>The touchdowns that he scored himself, without those that he threw.</summary>
    public int TotalTDs => RushTDs + ReceivingTDs + DefensiveTDs + KickReturnTDs + PuntReturnTDs;

    /// <summary>Adds other stats to these. Longest gains are compared, not added.</summary>
    public void AddToStats(PlayerStats stats) {
        int pass = Math.Max(QBLongestPass, stats.QBLongestPass);
        int rush = Math.Max(LongestRush, stats.LongestRush);
        int reception = Math.Max(LongestReception, stats.LongestReception);
        for (int i = 0; i < counters.Length; i++) counters[i] += stats.counters[i];
        QBLongestPass = pass;
        LongestRush = rush;
        LongestReception = reception;
    }
}
