namespace OrvoFootball;

/// <summary>
/// A player shown large in the menus: his team's colors, and his picture's corner (X, Y) and size (Z) on the start
/// screen and in the menu.
/// </summary>
public sealed record FeaturedPlayer(string PictureName, Color First, Color Second, Vector3 OnStart, Vector3 InMenu) {
    public static readonly FeaturedPlayer Passer = new("passer",
        Color.FromBytes(159, 15, 141), Color.FromBytes(95, 240, 226),
        OnStart: new(424, -58, 900), InMenu: new(536, -44, 820));
    public static readonly FeaturedPlayer Catcher = new("catcher",
        Color.FromBytes(0, 78, 76), Color.FromBytes(255, 158, 122),
        OnStart: new(380, 8, 820), InMenu: new(552, 4, 780));
    public static readonly FeaturedPlayer Rusher = new("rusher",
        Color.FromBytes(20, 20, 20), Color.FromBytes(242, 229, 58),
        OnStart: new(290, -50, 880), InMenu: new(400, -76, 880));
    public static readonly FeaturedPlayer Runner = new("runner",
        Color.FromBytes(0, 114, 125), Color.FromBytes(47, 211, 207),
        OnStart: new(350, 20, 860), InMenu: new(470, -20, 860));
    public static readonly FeaturedPlayer Hero = new("hero",
        Color.FromBytes(184, 31, 49), Color.FromBytes(247, 227, 195),
        OnStart: new(380, 0, 860), InMenu: new(514, -24, 810));

    public static readonly IReadOnlyList<FeaturedPlayer> All = [Passer, Catcher, Rusher, Runner, Hero];
}
