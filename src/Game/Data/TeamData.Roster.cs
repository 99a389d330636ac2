namespace OrvoFootball;

// A team's players: places, numbers, contracts.
public sealed partial class TeamData {
    static IEnumerable<PlayerData> PlayersOf(RosterData? roster) => roster?.GetPlayers().OfType<PlayerData>() ?? [];

    public PlayerData? GetPlayer(int slot) => MainRoster.GetPlayer(slot);
    public PlayerData? GetPlayerOnPracticeSquad(int slot) => PracticeSquad.GetPlayer(slot);
    public int GetNumberOfPlayersOnRoster() => MainRoster.GetNumberOfPlayers();
    public int GetNumberOfPlayersOnPracticeSquad() => PracticeSquad.GetNumberOfPlayers();
    /// <summary>How many men can still join, on the roster or the practice squad.</summary>
    public int GetNumberOfOpenPlaces() =>
        MainRoster.FindNumberOfOpenRosterSpots() + PracticeSquad.FindNumberOfOpenRosterSpots();
    public void SetPlayer(int slot, PlayerData player) => MainRoster.SetPlayer(slot, player);
    public void SetMainRoster(RosterData roster) => MainRoster = roster;
    public void SetPracticeSquad(RosterData roster) => PracticeSquad = roster;
    /// <summary>How good he is at his own position; 0 for an empty place.</summary>
    public int GetOverall(int slot) => GetPlayer(slot)?.GetOverall() ?? 0;

    public void AddPlayerToMainRoster(PlayerData player, int slot) => AddPlayer(player, slot, MainRoster);
    public void AddPlayerToPracticeSquad(PlayerData player, int slot) => AddPlayer(player, slot, PracticeSquad);

    void AddPlayer(PlayerData player, int slot, RosterData roster) {
        // If he is still on the team's other roster, his own number does not count as taken.
        if (IsNumberTaken(player.Number, player)) player.Number = FindOpenNumberForPosition(player.PlayerPosition);
        roster.SetPlayer(slot, player);
    }

    // ---- numbers

    public bool IsJerseyNumberUsedOnTeam(int number) => IsNumberTaken(number, null);

    /// <summary>All players, those of the practice squad last.</summary>
    public IEnumerable<PlayerData> GetAllPlayers() => PlayersOf(MainRoster).Concat(PlayersOf(PracticeSquad));

    bool IsNumberTaken(int number, PlayerData? except) =>
        GetAllPlayers().Any(player => player.Number == number && player != except);

    /// <summary>The first free jersey number for a position; 1 when all are taken.</summary>
    public int FindOpenNumberForPosition(Position position) {
        (int From, int To)[] ranges = position switch {
            Position.QB or Position.K or Position.P => [(1, 19)],
            Position.RB or Position.FB or Position.CB or Position.FS or Position.SS or Position.DB => [(20, 49)],
            Position.WR or Position.SLT => [(10, 19), (80, 89)],
            Position.TE => [(40, 49), (80, 89)],
            >= Position.OL and <= Position.RT => [(50, 79)],
            >= Position.DL and <= Position.DE => [(50, 79), (90, 99)],
            >= Position.LB and <= Position.MLB => [(40, 59), (90, 99)],
            _ => [],
        };
        if (ranges.Length == 0) World.Current.Log.Warning($"Position not found for position: {position}");
        foreach (var (from, to) in ranges)
            for (int number = from; number <= to; number++)
                if (!IsJerseyNumberUsedOnTeam(number)) return number;
        return 1;
    }

    /// <summary>Random players can have the same number: all of them but one get another.</summary>
    void MakeNumbersUnique() {
        foreach (var player in PlayersOf(MainRoster))
            if (IsNumberTaken(player.Number, player)) player.Number = FindOpenNumberForPosition(player.PlayerPosition);
    }

    // ---- contracts

    public int GetTotalPlayerSalariesForTeam() => PlayersOf(MainRoster).Sum(player => player.Salary);
    public int GetTotalCoachSalariesForTeam() => CoachingStaff.Sum(coach => coach?.Salary ?? 0);

    public void SetInitialContracts() {
        foreach (var player in PlayersOf(MainRoster)) {
            player.Salary = ContractCalculator.GetDesiredYearlySalary(player, addVariance: false);
            player.ContractLength = ContractCalculator.GetDesiredYearsOnContract(player.Age, addVariance: true);
        }
        SetYearsRemainingOnContract();
    }

    public void SetYearsRemainingOnContract() {
        foreach (var player in PlayersOf(MainRoster))
            player.YearsRemainingOnContract = World.Current.Dice.Int(1, player.ContractLength + 1);
    }

    public void SetYearsProFromAge() {
        foreach (var player in PlayersOf(MainRoster)) player.YearsPro = Math.Max(0, player.Age - 22);
    }

    /// <summary>Gives all coaches a contract, and a made-up past to those who have none.</summary>
    public void SetInitialCoachInformation() {
        var dice = World.Current.Dice;
        for (int slot = 0; slot < CoachingStaff.Length; slot++) {
            if (CoachingStaff[slot] is not { } coach) continue;
            var position = (CoachPositions)slot;
            coach.YearsRemainingOnContract = dice.Int(3, 7);
            coach.Salary = ContractCalculator.GetDesiredCoachSalary(coach, position, addVariance: false);
            int winless = dice.Int(15, 25);
            if (coach.CareerWins + coach.CareerLosses == 0) coach.SimulateCareer(coach.GetOverall(position), winless);
        }
    }
}
