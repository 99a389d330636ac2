namespace OrvoFootball;

/// <summary>A window or a popup that can be on top of the menus.</summary>
public interface IMenu {
    bool HasBottomBar { get; }
    int Legend { get; }
    /// <summary>The button in the lower left corner. Null keeps the one of the menu below.</summary>
    CornerButton? Corner { get; }
    bool HasGradientCover { get; }
    Element? FirstFocus { get; }
    /// <summary>The element that contains the whole menu.</summary>
    Element Container { get; }
    bool IsOpen { get; }
    /// <summary>The only user whose devices work in this menu; null if everybody's do.</summary>
    Player? OnlyUser => null;
    /// <summary>In a two-player match, the user for whom a keyboard that nobody holds works in this menu.</summary>
    Player? FreeKeyboardUser => OnlyUser;
    /// <summary>
    /// If two users choose at the same time: the one to whom the legend speaks. Null shows the buttons of the device
    /// that was used last.
    /// </summary>
    Player? LegendReader => null;
    /// <summary>Whether the menu's scene has ended.</summary>
    bool IsGone { get; }
    void ReturnToPreviousMenu();
}

/// <summary>
/// All menus of the scene, one over the other. The uppermost open one has the bottom bar, the focus and the way back.
/// Menus do not report that they open or close: the stack looks once a frame, and remembers the focus of each.
/// </summary>
public sealed class MenuStack : Component {
    public static MenuStack self { get => Door<MenuStack>.Value; private set => Door<MenuStack>.Value = value; }

    sealed class Entry(IMenu menu) {
        internal readonly IMenu Menu = menu;
        /// <summary>The focus at the time another menu opened over this one.</summary>
        internal Element? LastFocus;
    }

    /// <summary>The menus in the order in which the scene creates them, so the uppermost is last.</summary>
    readonly List<Entry> entries = [];
    Entry? uppermost;

    protected override void Created() => self = this;

    internal void Add(IMenu menu) {
        entries.RemoveAll(e => e.Menu.IsGone);
        entries.Add(new(menu));
    }

    /// <summary>The uppermost open menu, or null if none is open.</summary>
    public IMenu? Uppermost => FindUppermost()?.Menu;
    /// <summary>The menu that was uppermost at the end of the last frame.</summary>
    internal IMenu? UppermostBefore => uppermost?.Menu;

    Entry? FindUppermost() {
        for (int i = entries.Count - 1; i >= 0; i--)
            if (entries[i].Menu.IsOpen) return entries[i];
        return null;
    }

    /// <summary>Whether any menu below this one is open.</summary>
    public bool IsOver(IMenu menu) {
        foreach (var entry in entries) {
            if (entry.Menu == menu) return false;
            if (entry.Menu.IsOpen) return true;
        }
        return false;
    }

    /// <summary>
    /// The corner button that the uppermost open menu asks for. Menus whose own Corner is null are skipped.
    /// </summary>
    public CornerButton Corner {
        get {
            for (int i = entries.Count - 1; i >= 0; i--)
                if (entries[i].Menu is { IsOpen: true, Corner: { } corner }) return corner;
            return CornerButton.None;
        }
    }

    /// <summary>Goes back in the uppermost menu. False if no menu is open.</summary>
    public bool GoBack() {
        if (Uppermost is not { } menu) return false;
        menu.ReturnToPreviousMenu();
        return true;
    }

    protected override void LateFrame() {
        var now = FindUppermost();
        // A closed menu forgets its focus.
        foreach (var entry in entries)
            if (entry.LastFocus is not null && !entry.Menu.IsOpen) entry.LastFocus = null;
        if (now is not null) KeepFocus(now, isNew: now != uppermost);
        uppermost = now;

        LimitDevices(now?.Menu);
        BottomBarManager.instance?.Follow(now?.Menu, now is null ? CornerButton.None : Corner);
    }

    /// <summary>
    /// Lets only those users work the menu for whom it is, and shows the buttons of a single user's device. A third
    /// controller does nothing.
    /// </summary>
    internal static void LimitDevices(IMenu? menu) {
        var input = World.Current.Interface;
        input.IgnoredDevices = menu is not null && Game.Is2PMatch ? UserManager.instance.SpareControllers : null;
        if (menu?.OnlyUser is not { } player || DevicesIgnoredFor(player) is not { } ignored) return;
        input.IgnoredDevices = ignored;
        input.ReplaceIgnoredDevice(UserManager.instance.GetUser((int)player)!.devices[0]);
    }

    /// <summary>
    /// The devices that are ignored while only this user may work the menu: those of the other user, and controllers
    /// that nobody has, because half of their buttons would do nothing. Null if he has no device himself. Beside two
    /// controllers, keyboard and mouse work too, unless the other user has lost his controller: his next press on them
    /// only takes them over.
    /// </summary>
    static IReadOnlyList<int>? DevicesIgnoredFor(Player player) {
        var users = UserManager.instance;
        if (!users.HasDevice(player)) return null;
        var other = users.GetUser(1 - (int)player);
        var own = users.GetUser((int)player)!.devices;
        bool hasFreeKeyboard = users.KeyboardHolder is null && other is not { lost: not null, devices.Count: 0 };
        return [.. World.Current.Input.Devices.Where(
            device => !own.Contains(device) && !(device == 0 && hasFreeKeyboard))];
    }

    /// <summary>
    /// Keeps the focus inside the menu. With keys or a controller, some element has it, unless the user types.
    /// </summary>
    static void KeepFocus(Entry entry, bool isNew) {
        var input = World.Current.Interface;
        // The window may have chosen a focus for itself.
        if (input.Focus is { IsPointerOnly: false, IsWithinReach: true } focus
            && focus.IsWithin(entry.Menu.Container)) {
            entry.LastFocus = focus;
        } else if (isNew || !input.IsByPointer && !input.IsTyping) {
            input.Focus = entry.LastFocus is { IsWithinReach: true } last ? last : entry.Menu.FirstFocus;
        }
    }
}
