using Orvo;

namespace OrvoFootball;

/// <summary>The scouts' regions.</summary>
public enum ScoutingRegion { West, Central, South_East, North_East }

/// <summary>One player: who he is, what he can do, his contract, and all that he has done.</summary>
public sealed partial class PlayerData {
    public string FirstName = "", LastName = "";
    public Position PlayerPosition;
    public int Number;
    /// <summary>The tone of his skin, 1 to 6.</summary>
    public int SkinColor;
    /// <summary>In inches and pounds.</summary>
    public int Height, Weight;
    public int Age, PortraitID;

    // His ratings, from 0 to 99.
    public int Speed, Catching, Fumbling, Blocking, TackleBreaking, ThrowAccuracy, ThrowPower, KickAccuracy, KickPower,
        BlockBreaking, Tackling, Fitness, Awareness, Coverage, HitPower, Endurance, Agility, Potential, Discipline;
    /// <summary>How fresh he is: 100 when he has rested.</summary>
    public int Fatigue;
    /// <summary>1 if he wears it.</summary>
    public int Visor, Sleeves, Bands, Wraps;

    public ScoutingRegion ScoutRegion;
    public int ScoutPercentage, EstimatedOverall, ScoutingPointsUsedOn;
    /// <summary>0 if he was not drafted.</summary>
    public int RoundDrafted;

    /// <summary>The contract's length in years, and its dollars a year. With no years left it has expired.</summary>
    public int ContractLength, Salary, YearsRemainingOnContract;
    public void Sign(ContractTerms contract) {
        Salary = contract.Salary;
        ContractLength = contract.Years;
        YearsRemainingOnContract = contract.Years;
    }
    /// <summary>0 for a rookie.</summary>
    public int YearsPro;

    public Injury? CurrentInjury;
    public List<Injury>? AllInjuries;
    public List<Award>? AllAwards;
    public PlayerStats? CurrentGameStats, CurrentSeasonStats, TotalCareerStats;
    /// <summary>One record for each finished season, oldest first.</summary>
    public List<PlayerStats>? CareerStats;

    /// <summary>Whether he plays for the user in the current match.</summary>
    public bool OnUserTeam;
    /// <summary>His roster slot, which identifies him everywhere.</summary>
    public int IndexOnTeam;

    public PlayerIdentity Identity => new(FirstName, LastName, PortraitID, Height);
    public string FullName => $"{FirstName} {LastName}";
    public string FirstInitalAndLastName => Common.InitialAndLastName(FirstName, LastName);
    public string GetStandardHeight() => $"{Height / 12}' {Height % 12}\"";

    /// <summary>A rating by its index, which is the same wherever ratings are shown and sorted.</summary>
    public int GetAttributeByIndex(int attributeIndex) {
        if ((uint)attributeIndex < (uint)TeamData.attributeAbbreviations.Count) return Rating(attributeIndex);
        World.Current.Log.Warning($"Unknown attribute index: {attributeIndex}");
        return 0;
    }

    /// <summary>A reference to the rating, so that it can be changed.</summary>
    internal ref int Rating(int attributeIndex) {
        switch (attributeIndex) {
            case 0: return ref Speed;
            case 1: return ref TackleBreaking;
            case 2: return ref Fumbling;
            case 3: return ref Catching;
            case 4: return ref Blocking;
            case 5: return ref ThrowAccuracy;
            case 6: return ref ThrowPower;
            case 7: return ref KickAccuracy;
            case 8: return ref KickPower;
            case 9: return ref BlockBreaking;
            case 10: return ref Tackling;
            case 11: return ref Fitness;
            case 12: return ref Awareness;
            case 13: return ref Coverage;
            case 14: return ref HitPower;
            case 15: return ref Endurance;
            case 16: return ref Agility;
            default: throw new ArgumentOutOfRangeException(nameof(attributeIndex));
        }
    }

    /// <summary>Corrects impossible values, which files from other users may have. True if there were any.</summary>
    internal bool Mend(int slot) {
        bool isMended = false;
        void KeepWithin(ref int value, int least, int most) {
            int held = Math.Clamp(value, least, most);
            isMended |= held != value;
            value = held;
        }
        for (int i = 0; i < TeamData.attributeAbbreviations.Count; i++) KeepWithin(ref Rating(i), 0, 99);
        KeepWithin(ref Discipline, 0, 99);
        KeepWithin(ref Number, 1, 99);
        KeepWithin(ref SkinColor, 1, 6);
        KeepWithin(ref Age, 18, 60);
        KeepWithin(ref Height, 60, 96);
        KeepWithin(ref Weight, 150, 500);
        KeepWithin(ref PortraitID, 0, 99);
        KeepWithin(ref IndexOnTeam, slot, slot);
        if (FirstName is null || LastName is null) {
            FirstName ??= "";
            LastName ??= "";
            isMended = true;
        }
        if (!TeamData.ALL_GENERIC_POSITIONS.Contains(PlayerPosition)) {
            PlayerPosition = TeamData.ALL_GENERIC_POSITIONS[0];
            isMended = true;
        }
        return isMended;
    }

    /// <summary>The text in a column of a roster's table. Column 0 follows the row's number.</summary>
    public string GetCharacteristicByIndex(int index) => index switch {
        0 => FirstName,
        1 => LastName,
        6 => $"{PlayerPosition}",
        _ when NumberByIndex(index) is { } number => $"{number}",
        _ => "NOT FOUND",
    };

    int? NumberByIndex(int index) => index switch {
        2 => SkinColor,
        3 => Number,
        4 => Height,
        5 => Weight,
        7 => Speed,
        8 => TackleBreaking,
        9 => Fumbling,
        10 => Catching,
        11 => Blocking,
        12 => ThrowAccuracy,
        13 => KickPower,
        14 => KickAccuracy,
        15 => BlockBreaking,
        16 => Tackling,
        17 => ThrowPower,
        18 => Fitness,
        19 => Awareness,
        20 => Agility,
        21 => Coverage,
        22 => HitPower,
        23 => Endurance,
        24 => Visor,
        25 => Sleeves,
        26 => Bands,
        27 => Wraps,
        28 => Age,
        29 => Potential,
        30 => PortraitID,
        31 => Discipline,
        _ => null,
    };

    /// <summary>Copies another player's ratings and position, but not his identity.</summary>
    public void CopyAttributesFrom(PlayerData player) {
        Speed = player.Speed;
        Catching = player.Catching;
        Fumbling = player.Fumbling;
        Blocking = player.Blocking;
        TackleBreaking = player.TackleBreaking;
        ThrowAccuracy = player.ThrowAccuracy;
        ThrowPower = player.ThrowPower;
        KickAccuracy = player.KickAccuracy;
        KickPower = player.KickPower;
        BlockBreaking = player.BlockBreaking;
        Tackling = player.Tackling;
        Fitness = player.Fitness;
        Awareness = player.Awareness;
        Coverage = player.Coverage;
        HitPower = player.HitPower;
        Endurance = player.Endurance;
        Agility = player.Agility;
        Potential = player.Potential;
        Discipline = player.Discipline;
        Fatigue = player.Fatigue;
        PlayerPosition = player.PlayerPosition;
    }

    public PlayerData_Basic CreatePlayerData_Basic() => new(this);

    /// <summary>The first cells of his row in an exported table.</summary>
    public List<CsvCell> GetCsvRowForPlayerPositionAndName() => [
        new() { Type = CsvCellType.String, Name = "Position", Value = $"{PlayerPosition}" },
        new() { Type = CsvCellType.String, Name = "FirstName", Value = FirstName },
        new() { Type = CsvCellType.String, Name = "LastName", Value = LastName },
    ];
}
