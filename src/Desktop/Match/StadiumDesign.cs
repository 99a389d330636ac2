namespace OrvoFootball.Desktop;

/// <summary>The shape of a stadium.</summary>
enum Arena {
    /// <summary>Two decks all around under a ring of roof.</summary>
    Bowl,
    /// <summary>Two decks around three sides, the fourth open to the land.</summary>
    Horseshoe,
    /// <summary>Two decks under a closed roof.</summary>
    Dome,
    /// <summary>One tall old deck all around, of brick.</summary>
    GreatBowl,
    /// <summary>High stands along both sides, low ones behind the end zones.</summary>
    Grandstands,
    /// <summary>A white roof over all seats, open over the field.</summary>
    Canopy,
    /// <summary>Two steep decks all around under the open sky.</summary>
    Terraces,
}

enum Roof { None, Ring, Canopy, Closed }

/// <summary>What a stadium is made of besides its seats.</summary>
enum Masonry { Concrete, Brick, Steel }

/// <summary>Where the decks begin and end: x is the distance out from the wall, y the height, both in yards.</summary>
readonly record struct Decks(
    Vector2 LowerEnd, float BoxesUpTo, Vector2 Front, float FrontUpTo, Vector2 UpperFrom, Vector2 UpperTo);

/// <summary>Everything that differs from stadium to stadium. Lengths are in yards.</summary>
/// <param name="Corner">
/// Radius of the corners of the wall around the field. With more than 18 yards, men who run out at a back corner of an
/// end zone would end up among the spectators.
/// </param>
sealed record StadiumDesign(float Corner, Decks Decks, Roof Roof = Roof.None, Masonry Masonry = Masonry.Concrete) {
    internal bool HasUpperDeck { get; init; } = true;
    /// <summary>Whether the north end has only low stands.</summary>
    internal bool IsOpenAhead { get; init; }
    /// <summary>Whether the south end has only low stands.</summary>
    internal bool IsOpenBehind { get; init; }
    /// <summary>Masts with lamps: where each stands, and how high it is.</summary>
    internal (Vector3 Foot, float High)[] Masts { get; init; } = [];
    /// <summary>The lower edge of the screens over both ends: how far from midfield, and how high.</summary>
    internal Vector2? Screens { get; init; }
    /// <summary>Whether lamps run around the front of the upper deck.</summary>
    internal bool HasLampRail { get; init; } = true;

    static readonly StadiumDesign bowl = new(18,
        new(new(25, 13.5f), 17, new(20.5f, 16.1f), 18, new(20.7f, 18.2f), new(46, 37)), Roof.Ring) {
        Screens = new(100, 33)
    };
    static readonly StadiumDesign horseshoe = new(18,
        new(new(26, 13.5f), 16.5f, new(23, 15.8f), 17.6f, new(23.2f, 17.2f), new(51, 39))) {
        IsOpenAhead = true,
        HasLampRail = false,
        Masts = [
            (new(-47, 0, 84), 18), (new(47, 0, 84), 18),
            (new(-84, 30, -28), 18), (new(84, 30, -28), 18),
            (new(-76, 24, 34), 18), (new(76, 24, 34), 18)
        ],
    };
    static readonly StadiumDesign dome = new(18,
        new(new(21, 12), 16, new(17, 15.3f), 18.4f, new(17.2f, 18.6f), new(40, 36)), Roof.Closed) {
        Screens = new(83, 38)
    };
    static readonly StadiumDesign greatBowl = new(18,
        new(new(56, 30), 30, new(56, 30), 30, new(56, 30), new(56, 30)), Masonry: Masonry.Brick) {
        HasUpperDeck = false,
        HasLampRail = false,
        Screens = new(128, 31),
        Masts = [
            (new(-72, 0, 118), 52), (new(72, 0, 118), 52),
            (new(-72, 0, -118), 52), (new(72, 0, -118), 52),
            (new(-95, 0, 0), 50), (new(95, 0, 0), 50)
        ],
    };
    static readonly StadiumDesign grandstands = new(15,
        new(new(20, 11.5f), 15, new(17, 14), 15.6f, new(17.2f, 15.2f), new(50, 43)), Masonry: Masonry.Steel) {
        IsOpenAhead = true,
        IsOpenBehind = true,
        HasLampRail = false,
        Screens = new(90, 9),
        Masts = [
            (new(-50, 0, 84), 30), (new(50, 0, 84), 30),
            (new(-50, 0, -84), 30), (new(50, 0, -84), 30),
            (new(-86, 41, 0), 12), (new(86, 41, 0), 12)
        ],
    };
    static readonly StadiumDesign canopy = new(17,
        new(new(24, 14), 17, new(20, 16.3f), 17.6f, new(20.2f, 17.8f), new(45, 40)), Roof.Canopy, Masonry.Steel) {
        Screens = new(86, 37)
    };
    static readonly StadiumDesign terraces = new(18,
        new(new(18, 10), 14.5f, new(15, 13.6f), 15.6f, new(15.2f, 15.8f), new(47, 42)), Masonry: Masonry.Brick) {
        Screens = new(117, 43.5f),
    };

    internal static StadiumDesign Of(Arena arena) => arena switch {
        Arena.Horseshoe => horseshoe,
        Arena.Dome => dome,
        Arena.GreatBowl => greatBowl,
        Arena.Grandstands => grandstands,
        Arena.Canopy => canopy,
        Arena.Terraces => terraces,
        _ => bowl,
    };

    /// <summary>The stadium that a scene's name stands for.</summary>
    internal static Arena ArenaOf(string? scene) => scene switch {
        "Stadium - Summit Field" => Arena.Horseshoe,
        "Stadium - Crater Dome" => Arena.Dome,
        "Stadium - Great Bowl" => Arena.GreatBowl,
        "Stadium - Grandstands" => Arena.Grandstands,
        "Stadium - Canopy" => Arena.Canopy,
        "Stadium - Terraces" => Arena.Terraces,
        _ => Arena.Bowl,
    };
}
