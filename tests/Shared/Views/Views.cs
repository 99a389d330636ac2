namespace OrvoFootball;

/// <summary>
/// Scenes that show a single window, or the whole kit of widgets, for viewing and testing. They are not part of the
/// game that users get.
/// </summary>
public static partial class Views {
    public static readonly IReadOnlyDictionary<string, Action<Scene>> All = new Dictionary<string, Action<Scene>>([
        .. Menus(), .. MatchSetup(), .. Matches(), .. Franchises(), .. NewFranchises(), .. Careers(), .. Numbers(),
        .. Editors(), .. Market(),
    ]) {
        ["Kit Sheet"] = scene => scene.Add(new KitSheet()),
    };

    /// <summary>Loads a view, or a scene of the game.</summary>
    public static void Show(this World world, string view) {
        if (All.TryGetValue(view, out var build)) world.AddScene(view, build);
        world.Load(view);
    }
}
