namespace OrvoFootball;

/// <summary>The places that have a starter of their own.</summary>
public enum StartingPosition {
    QB, WRX, WRZ, WRY, WRA, WRB, TE, TE2, RB, FB, LT, LG, C, RG, RT, LDE_43, LDT, RDT, RDE_43, LDE_34, NT, RDE_34,
    LOLB, LILB, RILB, ROLB, WLB, MLB, SLB, LCB, SS, FS, RCB, NB, DB, K, P, KR, PR, None,
}

/// <summary>The men of each formation, by roster slot. Nobody is in a line-up twice.</summary>
public sealed partial class DepthChart {
    readonly List<int[]> allFormations;
    /// <summary>How many linemen and linebackers the team's own front has: four and three, or three and four.</summary>
    public int NumberOfDLUsed, NumberOfLBUsed;
    RosterData MainRoster;

    public DepthChart(RosterData roster, string defensivePlaybook) {
        MainRoster = roster;
        allFormations = [.. Lineups.Select(lineup => lineup.Slots.ToArray())];
        SetFront(defensivePlaybook);
    }

    /// <summary>Used when a file is loaded: fields that an older file lacks keep these values.</summary>
    DepthChart() : this(new(0), "") { }

    public void SetFront(string defensivePlaybook) {
        bool isThreeFour = defensivePlaybook.Equals("THREE FOUR", StringComparison.OrdinalIgnoreCase);
        NumberOfDLUsed = isThreeFour ? 3 : 4;
        NumberOfLBUsed = isThreeFour ? 4 : 3;
    }

    /// <summary>Whether every spot of every formation has a man of the roster.</summary>
    internal bool IsCompleteFor(RosterData roster) {
        return MainRoster == roster
            && playerList is not null
            && playerOVR is not null
            && AreFilled(allFormations)
            && (ownPlaces is null || AreFilled(ownPlaces));

        bool AreFilled(List<int[]>? lineups) => lineups?.Count == Lineups.Length
            && lineups.Zip(Lineups).All(pair => IsFilled(pair.First, pair.Second.Slots.Length));

        bool IsFilled(int[]? lineup, int spots) =>
            lineup?.Length == spots && Array.TrueForAll(lineup, slot => roster.GetPlayer(slot) is not null);
    }

    static int KickReturnTeam => StarterSpots[(int)StartingPosition.KR].Lineup;
    static int PuntReturnTeam => StarterSpots[(int)StartingPosition.PR].Lineup;
    public int[] kickRetPlayers => allFormations[KickReturnTeam];
    public int[] puntRetPlayers => allFormations[PuntReturnTeam];

    public void SetDepthChartMainRoster(RosterData roster) {
        MainRoster = roster;
        ownPlaces = null;
    }

    public List<int[]> GetPlaybookFormations() => allFormations;

    /// <summary>The line-up itself, not a copy; null for a formation without one.</summary>
    public int[]? GetPlayersInFormation(FormationPositions formation) {
        var family = formation.baseFormation;
        var variant = formation.subFormation;
        // The kickoff team also kicks onside.
        if ((family, variant) == (BaseFormation.Special_Teams, SubFormation.Onside_Kick))
            variant = SubFormation.Kickoff;
        // No play uses this variant, so asking for its line-up is a mistake.
        bool isUnused = (family, variant) == (BaseFormation.Goalline, SubFormation.Twins_Over);
        int lineup = isUnused ? -1 : IndexOf(family, variant);
        if (lineup >= 0) return allFormations[lineup];
        World.Current.Log.Warning("Unable to retrieve list of players in this formation. "
            + "DepthChart.GetPlayersInFormation (FormationPosition formation). Formation: "
            + $"{formation.GetBaseFormationString()} {formation.GetSubFormationString()}");
        return null;
    }
}
