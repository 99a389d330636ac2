using System.Numerics;

namespace OrvoFootball;

/// <summary>A footballer of the menus, the colors of his team, and where his picture stands best.</summary>
public sealed record FeaturedPlayer(string Picture, Color First, Color Second, Vector2 OnStart, Vector2 InMenu) {
    public static readonly FeaturedPlayer
        Passer = new("passer", Color.FromBytes(159, 15, 141), Color.FromBytes(95, 240, 226), new(320, -40), new(430, -60)),
        Catcher = new("catcher", Color.FromBytes(0, 78, 76), Color.FromBytes(255, 158, 122), new(320, -10), new(430, -60)),
        Rusher = new("rusher", Color.FromBytes(20, 20, 20), Color.FromBytes(242, 229, 58), new(320, -40), new(430, -60)),
        Runner = new("runner", Color.FromBytes(0, 114, 125), Color.FromBytes(47, 211, 207), new(320, -40), new(430, -60)),
        Hero = new("hero", Color.FromBytes(184, 31, 49), Color.FromBytes(247, 227, 195), new(320, -40), new(430, -40));

    /// <summary>None where the content is missing.</summary>
    public Picture? Load() => World.Current.Content.Open("menu_players")?.Load<Picture>(Picture);
}
