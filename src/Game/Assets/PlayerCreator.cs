namespace OrvoFootball;

public enum PlayerCreateType { DRAFT, FREE_AGENT, TEAM, SUPERSTAR }

/// <summary>Makes random players.</summary>
public static partial class PlayerCreator {
    sealed class Statics { public string[]? firstNames, lastNames; }

    static Dice Dice => World.Current.Dice;

    public static string GetRandomFirstName() =>
        PickName(Shared<Statics>.Value.firstNames ??= TeamResourcesManager.LoadPlayerFirstNamesBank());
    public static string GetRandomLastName() =>
        PickName(Shared<Statics>.Value.lastNames ??= TeamResourcesManager.LoadPlayerLastNameBank());
    static string PickName(string[] bank) => bank.Length > 0 ? bank[Dice.Int(0, bank.Length)] : "UNKNOWN";

    public static PlayerData CreatePlayer(Position position, RosterType rosterType) {
        var player = new PlayerData();
        int roll = Dice.Int(0, 100);
        player.FirstName = GetRandomFirstName();
        player.LastName = GetRandomLastName();
        var (type, superstars) = rosterType switch {
            RosterType.MainTeamRoster => (PlayerCreateType.TEAM, 4),
            RosterType.FreeAgency => (PlayerCreateType.FREE_AGENT, 1),
            _ => (PlayerCreateType.DRAFT, 1),
        };
        bool isSuperstar = roll < superstars;
        player.Age = GetAge(type, isSuperstar);
        player.PlayerPosition = position;
        if (isSuperstar) type = PlayerCreateType.SUPERSTAR;

        player.Agility = GetModifiedValue(type, GetAgilityByPosition(position));
        player.Awareness = GetModifiedValue(type, GetAwareness());
        player.BlockBreaking = GetModifiedValue(type, GetBlockBreakByPosition(position));
        player.Blocking = GetModifiedValue(type, GetBlockingByPosition(position));
        player.Catching = GetModifiedValue(type, GetCatchByPosition(position));
        player.Coverage = GetModifiedValue(type, GetCoverByPosition(position));
        player.Discipline = GetModifiedValue(type, GetDiscipline());
        player.Endurance = GetModifiedValue(type, GetEndurance());
        player.Fitness = GetModifiedValue(type, GetFitness());
        player.Fumbling = GetModifiedValue(type, GetFumbleByPosition(position));
        player.HitPower = GetModifiedValue(type, GetHitPowerByPosition(position));
        player.KickAccuracy = GetModifiedValue(type, GetKickAccuracyByPosition(position));
        player.KickPower = GetModifiedValue(type, GetKickPowerByPosition(position));
        player.Speed = GetModifiedValue(type, GetSpeedByPosition(position));
        player.Tackling = GetModifiedValue(type, GetTackleByPosition(position));
        player.TackleBreaking = GetModifiedValue(type, GetTackleBreakByPosition(position));
        player.ThrowAccuracy = GetModifiedValue(type, GetThrowAccuracyByPosition(position));
        player.ThrowPower = GetModifiedValue(type, GetThrowPowerByPosition(position));
        player.Potential = GetPotential(type);

        player.Weight = GetWeightByPosition(position);
        player.Height = GetHeightByPosition(position);
        player.Number = GetJerseyNumberByPosition(position);
        player.PortraitID = GetPortrait();
        player.SkinColor = GetSkin();
        player.Sleeves = GetSleeves();
        player.Wraps = GetWraps();
        player.Visor = GetVisor();
        player.Bands = GetBands();
        return player;
    }

    public static int GetAge(PlayerCreateType type, bool isSuperstar) => type switch {
        PlayerCreateType.FREE_AGENT => Dice.Int(isSuperstar ? 28 : 22, 32),
        PlayerCreateType.DRAFT => Dice.Int(20, 23),
        _ => Dice.Int(21, 31),
    };

    /// <summary>Lowers a rating, depending on how the player comes into the league. A superstar's is raised.</summary>
    public static int GetModifiedValue(PlayerCreateType type, int value) => type switch {
        PlayerCreateType.DRAFT or PlayerCreateType.FREE_AGENT => (int)(Dice.Float(0.7f, 0.95f) * value),
        PlayerCreateType.TEAM => (int)(Dice.Float(0.85f, 1) * value),
        PlayerCreateType.SUPERSTAR => Math.Clamp((int)(value * 1.15f), 0, 99),
        _ => (int)(Dice.Float(0.8f, 1) * value),
    };

    public static int GetPotential(PlayerCreateType type) =>
        Dice.Int(type == PlayerCreateType.SUPERSTAR ? 93 : 65, 100);
    public static int GetAwareness() => Dice.Int(60, 100);
    public static int GetDiscipline() => Dice.Int(65, 100);
    public static int GetEndurance() => Dice.Int(60, 100);
    public static int GetFitness() => Dice.Int(60, 100);
    public static int GetPortrait() => Dice.Int(0, PortraitManager.NUMBER_OF_PLAYER_PORTRAITS_PER_SKIN_TYPE);
    public static int GetSkin() => Dice.Int(1, 7);
    public static int GetSleeves() => RollToWear();
    public static int GetWraps() => RollToWear();
    public static int GetVisor() => RollToWear();
    public static int GetBands() => RollToWear();
    static int RollToWear() => Dice.Int(1, 100) < 40 ? 1 : 0;

    /// <summary>A random jersey number that is usual for the position. It may repeat within a team.</summary>
    public static int GetJerseyNumberByPosition(Position position) {
        bool takesFirstRange = Dice.Int(0, 2) == 0;
        var (from, below) = position switch {
            Position.QB or Position.K or Position.P => (1, 20),
            Position.RB or Position.DB => (20, 50),
            Position.WR => takesFirstRange ? (80, 90) : (10, 19),
            Position.TE => takesFirstRange ? (80, 90) : (40, 50),
            Position.OL => (50, 80),
            Position.DL => takesFirstRange ? (90, 100) : (50, 80),
            Position.LB => takesFirstRange ? (90, 100) : (40, 60),
            _ => (1, 100),
        };
        return Dice.Int(from, below);
    }
}
