namespace OrvoFootball;

/// <summary>
/// One of the two sides of a match, with all that belongs to it. It stays the same object, whoever plays it, wherever it plays and whoever has
/// the ball: <see cref="Sides"/> knows that.
/// </summary>
public sealed class Side {
    public TeamData Team = null!;
    /// <summary>His eleven on the field, by slot; none before the match has made them.</summary>
    public List<PlayerAI> Men = [];
    /// <summary>What the team has done in this match, and what remains of it afterwards.</summary>
    public TeamGameStats Stats = null!;
    public GameSummary Summary = null!;
    /// <summary>What its men do in this play.</summary>
    public CurrentPlayStats PlayStats = null!;
    /// <summary>The time-outs that are left.</summary>
    public int Timeouts;
    /// <summary>What both sides have seen of each other while this one had the ball.</summary>
    internal CallMemory Seen = new();

    /// <summary>Who rests, in the order in which they were taken off.</summary>
    public readonly List<FatigueManager.FatiguedPlayer> Resting = [];

    public bool IsUser => this == Sides.User;
    public bool IsHome => this == Sides.Home;
    public bool IsOnOffense => this == Sides.Offense;
    /// <summary>How many points it is ahead.</summary>
    public int Lead => Stats.score - Opponent.Stats.score;
    public Side Opponent => IsUser ? Sides.Other : Sides.User;

    // What its men wear.
    public UniformConfig? Uniform => IsHome ? PersistentData.homeUniformConfig : PersistentData.awayUniformConfig;
    public Picture? Helmet => IsHome ? PersistentData.homeHelmet : PersistentData.awayHelmet;
    public Picture? Jersey => IsHome ? PersistentData.homeJersey : PersistentData.awayJersey;
    public Picture? Pants => IsHome ? PersistentData.homePants : PersistentData.awayPants;

    /// <summary>Whose devices steer it, where a user plays it.</summary>
    public Player Player => IsUser ? Player.One : Player.Two;
    /// <summary>A user plays it, and calls its plays.</summary>
    public bool IsUsers => Game.UserCallsPlays && (IsUser || Game.Is2PMatch);
    /// <summary>A user has its men in his hands; not as a coach.</summary>
    public bool IsSteered => Game.UserControlsPlayers && (IsUser || Game.Is2PMatch);
    public bool PassesByButtons => IsUser ? Game.P1IsButtonPassing : Game.P2IsButtonPassing;
    /// <summary>The man whom its user steers.</summary>
    public PlayerAI? SteeredMan => IsUser ? PlayersManager.instance.userPlayerScript : PlayersManager.instance.userPlayerScriptP2;

    /// <summary>Where its plays are chosen.</summary>
    public PlaybookManager Calls => IsUser ? GUIManager.instance.playbookP1 : GUIManager.instance.playbookP2;
    /// <summary>Tells who goes off and who comes on.</summary>
    public GUI_SubstitutionWindow Substitutions => IsUser ? GUIManager.instance.substitutionWindowP1 : GUIManager.instance.substitutionWindowP2;
    /// <summary>Its panel before the snap.</summary>
    public GUI_PrePlayWindow Panel => IsUser ? GUIManager.instance.prePlayWindow : GUIManager.instance.prePlayWindowP2;
}

/// <summary>
/// The two sides of a match by all their names: who plays them, where they play and who attacks. Rules speak of offense and defense, what is
/// shown mostly of home and away.
/// </summary>
public sealed class Sides {
    readonly Side user = new(), other = new();
    readonly Side[] all;

    public Sides() => all = [user, other];

    static Sides Both => Shared<Sides>.Value;

    /// <summary>The user's first.</summary>
    public static Side[] All => Both.all;
    /// <summary>Those with a screen of their own on which plays are chosen. Player one's is there for coaches and spectators, too.</summary>
    public static ReadOnlySpan<Side> WithCalls => All.AsSpan(0, Game.Is2PMatch ? 2 : 1);
    /// <summary>Player one's.</summary>
    public static Side User => Both.user;
    /// <summary>The computer's or player two's.</summary>
    public static Side Other => Both.other;
    public static Side Home => Of(PersistentData.userIsHome);
    public static Side Away => Of(!PersistentData.userIsHome);
    /// <summary>As at the snap, whoever has the ball now.</summary>
    public static Side Offense => Of(Game.IsPlayerOneOnOffense);
    public static Side Defense => Of(!Game.IsPlayerOneOnOffense);

    /// <summary>Of a match that is over.</summary>
    public static Side Winner => Of(User.Lead > 0);

    public static Side Of(bool isUser) => isUser ? User : Other;
    public static Side Of(Player user) => Of(user == Player.One);
}
