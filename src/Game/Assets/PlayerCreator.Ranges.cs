namespace OrvoFootball;

// The ratings and sizes that are usual for each position.
public static partial class PlayerCreator {
    /// <summary>
    /// The range of a rating, without its upper end, for each position. First line: QB, RB, WR, TE, OL. Second line:
    /// DL, LB, DB, K, P, any other.
    /// </summary>
    sealed class Ranges(params (int From, int Below)[] columns) {
        static readonly Position[] Order = [
            Position.QB, Position.RB, Position.WR, Position.TE, Position.OL,
            Position.DL, Position.LB, Position.DB, Position.K, Position.P,
        ];

        public int Draw(Position position) {
            int column = Array.IndexOf(Order, position);
            var (from, below) = columns[column < 0 ? Order.Length : column];
            return Dice.Int(from, below);
        }
    }

    static readonly Ranges Agility = new(
        (20, 60), (65, 90), (75, 100), (60, 85), (60, 80),
        (60, 80), (60, 85), (65, 100), (20, 60), (20, 60), (20, 60));
    static readonly Ranges BlockBreak = new(
        (5, 50), (5, 50), (5, 50), (5, 50), (5, 50),
        (75, 100), (75, 100), (60, 75), (5, 50), (5, 50), (5, 50));
    static readonly Ranges Blocking = new(
        (5, 50), (60, 95), (50, 75), (60, 95), (75, 100),
        (5, 50), (5, 50), (5, 50), (5, 50), (5, 50), (5, 50));
    static readonly Ranges Catch = new(
        (5, 50), (70, 95), (75, 100), (70, 95), (5, 50),
        (5, 50), (20, 50), (40, 75), (5, 50), (5, 50), (5, 50));
    static readonly Ranges Cover = new(
        (5, 50), (5, 50), (5, 50), (5, 50), (5, 50),
        (5, 50), (70, 90), (75, 95), (5, 50), (5, 50), (5, 50));
    static readonly Ranges Fumble = new(
        (5, 50), (55, 95), (40, 75), (40, 75), (5, 50),
        (5, 50), (5, 50), (5, 50), (5, 50), (5, 50), (5, 50));
    static readonly Ranges HitPower = new(
        (5, 50), (5, 50), (5, 50), (5, 50), (5, 50),
        (60, 100), (60, 100), (40, 80), (5, 50), (5, 50), (5, 50));
    static readonly Ranges KickAccuracy = new(
        (30, 60), (30, 60), (30, 60), (30, 60), (30, 60),
        (30, 60), (30, 60), (30, 60), (60, 90), (60, 90), (30, 60));
    static readonly Ranges KickPower = new(
        (30, 60), (30, 60), (30, 60), (30, 60), (30, 60),
        (30, 60), (30, 60), (30, 60), (70, 95), (70, 95), (30, 60));
    static readonly Ranges Speed = new(
        (60, 90), (70, 100), (70, 100), (65, 95), (55, 80),
        (55, 80), (65, 95), (70, 100), (60, 90), (60, 90), (60, 80));
    static readonly Ranges Tackle = new(
        (5, 50), (5, 50), (5, 50), (5, 50), (5, 50),
        (75, 100), (75, 100), (70, 90), (5, 50), (5, 50), (5, 50));
    static readonly Ranges TackleBreak = new(
        (30, 60), (60, 100), (30, 60), (50, 80), (30, 60),
        (30, 60), (30, 60), (30, 60), (30, 60), (30, 60), (30, 60));
    static readonly Ranges Throw = new(
        (70, 99), (30, 60), (30, 60), (30, 60), (30, 60),
        (30, 60), (30, 60), (30, 60), (30, 75), (30, 75), (30, 60));
    static readonly Ranges Weight = new(
        (190, 240), (190, 230), (175, 225), (200, 275), (280, 330),
        (280, 330), (200, 275), (175, 225), (175, 225), (175, 225), (200, 240));
    static readonly Ranges Height = new(
        (70, 80), (68, 78), (68, 78), (70, 80), (70, 80),
        (70, 80), (68, 78), (68, 78), (68, 78), (68, 78), (68, 78));

    public static int GetAgilityByPosition(Position position) => Agility.Draw(position);
    public static int GetBlockBreakByPosition(Position position) => BlockBreak.Draw(position);
    public static int GetBlockingByPosition(Position position) => Blocking.Draw(position);
    public static int GetCatchByPosition(Position position) => Catch.Draw(position);
    public static int GetCoverByPosition(Position position) => Cover.Draw(position);
    public static int GetFumbleByPosition(Position position) => Fumble.Draw(position);
    public static int GetHitPowerByPosition(Position position) => HitPower.Draw(position);
    public static int GetKickAccuracyByPosition(Position position) => KickAccuracy.Draw(position);
    public static int GetKickPowerByPosition(Position position) => KickPower.Draw(position);
    public static int GetSpeedByPosition(Position position) => Speed.Draw(position);
    public static int GetTackleByPosition(Position position) => Tackle.Draw(position);
    public static int GetTackleBreakByPosition(Position position) => TackleBreak.Draw(position);
    public static int GetThrowAccuracyByPosition(Position position) => Throw.Draw(position);
    public static int GetThrowPowerByPosition(Position position) => Throw.Draw(position);
    public static int GetWeightByPosition(Position position) => Weight.Draw(position);
    public static int GetHeightByPosition(Position position) => Height.Draw(position);
}
