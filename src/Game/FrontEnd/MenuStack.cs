namespace OrvoFootball;

/// <summary>What can lie uppermost in the menus.</summary>
public interface IMenu {
    bool HasBottomBar { get; }
    int Legend { get; }
    /// <summary>The button in the corner; none leaves that of the menu below.</summary>
    CornerButton? Corner { get; }
    bool HasGradientCover { get; }
    Element? FirstFocus { get; }
    /// <summary>The element in which all of the menu lies.</summary>
    Element Ground { get; }
    bool IsOpen { get; }
    /// <summary>Of two users the only one whose device works it; none lets both.</summary>
    Player? WorkedBy => null;
    /// <summary>Whether its scene has ended.</summary>
    bool IsGone { get; }
    void ReturnToPreviousMenu();
}

/// <summary>
/// All menus of the scene, as they lie over each other. The uppermost open one has the bottom bar, the focus and the way back. Nobody
/// tells it what opens or closes: it looks, once a frame, and remembers where the player was in each.
/// </summary>
public sealed class MenuStack : Component {
    public static MenuStack self { get => Door<MenuStack>.Value; private set => Door<MenuStack>.Value = value; }

    sealed class Entry(IMenu menu) {
        internal readonly IMenu Menu = menu;
        /// <summary>Where the player was when something came over it.</summary>
        internal Element? Left;
    }

    /// <summary>The menus in the order of the scene's lines, and so the uppermost last.</summary>
    readonly List<Entry> entries = [];
    Entry? uppermost;

    protected override void Created() => self = this;

    internal void Add(IMenu menu) {
        entries.RemoveAll(e => e.Menu.IsGone);
        entries.Add(new(menu));
    }

    /// <summary>The uppermost open menu; none while none is open.</summary>
    public IMenu? Uppermost => Find()?.Menu;

    Entry? Find() {
        for (int i = entries.Count - 1; i >= 0; i--) if (entries[i].Menu.IsOpen) return entries[i];
        return null;
    }

    /// <summary>Whether anything lies open under a menu.</summary>
    public bool IsOver(IMenu menu) {
        foreach (var entry in entries) {
            if (entry.Menu == menu) return false;
            if (entry.Menu.IsOpen) return true;
        }
        return false;
    }

    /// <summary>The button in the corner, as the uppermost menu that has a say in it wants it.</summary>
    public CornerButton Corner {
        get {
            for (int i = entries.Count - 1; i >= 0; i--) if (entries[i].Menu is { IsOpen: true, Corner: { } corner }) return corner;
            return CornerButton.None;
        }
    }

    /// <summary>Takes the way back of the uppermost menu; false where there is none.</summary>
    public bool GoBack() {
        if (Uppermost is not { } menu) return false;
        menu.ReturnToPreviousMenu();
        return true;
    }

    protected override void LateFrame() {
        var now = Find();
        // A menu that was closed begins anew.
        foreach (var entry in entries) if (entry.Left is not null && !entry.Menu.IsOpen) entry.Left = null;
        if (now is not null) Place(now, isNew: now != uppermost);
        uppermost = now;
        // A user whose device is not known yet may take any. What nobody plays with, such as the mouse beside two controllers, is everybody's.
        var users = UserManager.instance;
        World.Current.Interface.Idle = now?.Menu.WorkedBy is { } player && users.GetUser((int)player) is { devices.Count: > 0 }
            ? users.GetUser(1 - (int)player)?.devices : null;
        BottomBarManager.instance?.Follow(now?.Menu, now is null ? CornerButton.None : Corner);
    }

    /// <summary>Sees to the focus: nobody who steers with keys or a controller is without one, unless he types.</summary>
    static void Place(Entry entry, bool isNew) {
        var input = World.Current.Interface;
        // The window may have chosen a focus for itself.
        if (input.Focus is { IsAside: false, IsWithinReach: true } focus && focus.IsWithin(entry.Menu.Ground)) entry.Left = focus;
        else if (isNew || !input.IsByPointer && !input.IsTyping) input.Focus = entry.Left is { IsWithinReach: true } left ? left : entry.Menu.FirstFocus;
    }
}
