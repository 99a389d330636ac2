namespace OrvoFootball;

/// <summary>
/// The pictures of the featured players. Each is drawn once while the game loads, too small to be seen: reading it
/// later would hold up the game.
/// </summary>
public sealed class FeaturedPlayers : Window {
    public static FeaturedPlayers self {
        get => Door<FeaturedPlayers>.Value;
        private set => Door<FeaturedPlayers>.Value = value;
    }

    const float SecondsPerPicture = 0.05f;
    static readonly Vector2 ShadowOffset = new(-18, 14);

    readonly Dictionary<FeaturedPlayer, (Picture Still, Picture Shadow)> pictures = [];
    Element still = null!, shadow = null!;

    /// <summary>Above the loader, because whatever the loader covers is not drawn.</summary>
    protected override int Layer => 2;

    protected override void BuildLayout(Layout ui) {
        ui.Picture(out shadow, null);
        ui.Picture(out still, null);
        still.Color = shadow.Color = Color.White.WithAlpha(0.01f);
    }

    protected override void Created() => self = this;
    protected override void Started() => StartRoutine(DrawEachOnce());

    IEnumerator<Wait> DrawEachOnce() {
        ShowAtOnce();
        foreach (var player in FeaturedPlayer.All) {
            Show(player, Vector3.UnitZ, still, shadow);
            yield return Wait.RealSeconds(SecondsPerPicture);
        }
        // The other pictures in the menus are drawn once, too, before anybody sees them.
        foreach (var picture in PicturesIn(World.Current.Screen).Distinct().ToArray()) {
            still.Picture = picture;
            yield return Wait.RealSeconds(SecondsPerPicture);
        }
        HideAtOnce();
    }

    static IEnumerable<Picture> PicturesIn(Element element) {
        if (element.Picture is { } picture) yield return picture;
        foreach (var child in element.Children)
            foreach (var found in PicturesIn(child)) yield return found;
    }

    /// <summary>A player's picture and its shadow, or null if the content is missing.</summary>
    (Picture Still, Picture Shadow)? PicturesOf(FeaturedPlayer player) {
        if (pictures.TryGetValue(player, out var known)) return known;
        if (MenuPlayers.LoadPicture(player.PictureName) is not { } still) return null;
        return pictures[player] = (still, MenuLights.ShadowOf(still));
    }

    /// <summary>Shows a player's picture and its shadow in these elements.</summary>
    public void Show(FeaturedPlayer player, Vector3 place, Element still, Element shadow) {
        var pictures = PicturesOf(player);
        still.Picture = pictures?.Still;
        shadow.Picture = pictures?.Shadow;
        still.Position = new(place.X, place.Y);
        shadow.Position = still.Position + ShadowOffset;
        still.Size = shadow.Size = new(place.Z);
    }
}
