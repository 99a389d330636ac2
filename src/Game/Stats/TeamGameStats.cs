namespace OrvoFootball;

/// <summary>A team's stats in one game.</summary>
public sealed class TeamGameStats {
    public int score;
    /// <summary>Four quarters, then overtime.</summary>
    public int[] scoreByQuarter = new int[5];
    public int totalRunPlays, totalPassPlays, consecutiveRunPlays, consecutivePassPlays, passYards, rushYards, sacks,
        turnovers, userSacks, userInts, tacklesForLoss, forcedFumbles, fumbleRecoveries, interceptions, droppedPasses,
        thirdDownAtt, thirdDownSuc, longestDrive, penalties, penaltyYards;

    public TeamGameStats Copy() {
        var copy = (TeamGameStats)MemberwiseClone();
        copy.scoreByQuarter = [.. scoreByQuarter];
        return copy;
    }

    public int TotalPlays => totalRunPlays + totalPassPlays;
    public int TotalYards => passYards + rushYards;
}
