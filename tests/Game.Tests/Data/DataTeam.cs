namespace OrvoFootball.Tests;

/// <summary>Invented teams. Their positions are in the order that a new depth chart expects.</summary>
static class DataTeam {
    static readonly Position[] Order = [
        Position.QB, Position.RB, Position.RB, .. Of(Position.WR, 5), Position.TE, .. Of(Position.OL, 5),
        .. Of(Position.DL, 4), .. Of(Position.LB, 4), .. Of(Position.DB, 6), Position.K, Position.P,
        // The bench
        Position.QB, Position.QB, Position.RB, Position.RB, Position.WR, Position.TE, Position.TE,
        .. Of(Position.OL, 3), .. Of(Position.DL, 3), .. Of(Position.LB, 3),
        Position.WR, Position.DB, Position.DB, Position.RB, Position.DB, Position.K, Position.P,
    ];

    static IEnumerable<Position> Of(Position position, int times) => Enumerable.Repeat(position, times);

    internal static PlayerData Player(Position position, Dice dice) => new() {
        FirstName = $"F{dice.Int(0, 600)}",
        LastName = $"L{dice.Int(0, 900)}",
        PlayerPosition = position,
        Age = dice.Int(21, 36),
        Number = dice.Int(1, 100),
        Speed = AnyRating(dice),
        Catching = AnyRating(dice),
        Fumbling = AnyRating(dice),
        Blocking = AnyRating(dice),
        TackleBreaking = AnyRating(dice),
        ThrowAccuracy = AnyRating(dice),
        ThrowPower = AnyRating(dice),
        KickAccuracy = AnyRating(dice),
        KickPower = AnyRating(dice),
        BlockBreaking = AnyRating(dice),
        Tackling = AnyRating(dice),
        Fitness = AnyRating(dice),
        Awareness = AnyRating(dice),
        Coverage = AnyRating(dice),
        HitPower = AnyRating(dice),
        Endurance = AnyRating(dice),
        Agility = AnyRating(dice),
    };

    static int AnyRating(Dice dice) => dice.Int(30, 100);

    internal static RosterData Roster(Dice dice) => new([.. Order.Select((position, slot) => {
        var player = Player(position, dice);
        player.IndexOnTeam = slot;
        return player;
    })], RosterType.MainTeamRoster);

    internal static TeamData Make(Dice dice, string defense = "FOUR THREE") {
        var file = new TeamFile();
        file.AddNameValuePair("TeamAbbrev", "TST");
        file.AddNameValuePair("DefPlaybook", defense);
        var roster = Roster(dice);
        return new TeamData {
            teamFile = file,
            MainRoster = roster,
            PracticeSquad = new RosterData(15),
            TeamDepthChart = new DepthChart(roster, defense),
            CoachingStaff = new CoachData?[15],
            CustomUniforms = [],
            CurrentSeasonStats = new(),
            AllSeasonStats = [],
        };
    }

    /// <summary>A player with about the same overall at every usual position.</summary>
    internal static PlayerData Rated(Position position, int rating) => new() {
        FirstName = "A",
        LastName = "B",
        PlayerPosition = position,
        Speed = rating,
        Catching = rating,
        Fumbling = rating,
        Blocking = rating,
        TackleBreaking = rating,
        ThrowAccuracy = rating,
        ThrowPower = rating,
        KickAccuracy = rating,
        KickPower = rating,
        BlockBreaking = rating,
        Tackling = rating,
        Fitness = rating,
        Awareness = rating,
        Coverage = rating,
        HitPower = rating,
        Endurance = rating,
        Agility = rating,
    };
}
