namespace OrvoFootball.Tests;

/// <summary>
/// Presses every button and key of every window that can be reached, once each, and notes what that changes. It finds
/// the buttons by itself: a press that opens new ones leads to the next stop.
/// </summary>
static class ButtonWalk {
    internal sealed record Start(string Name, Func<World> Open) {
        /// <summary>
        /// A window whose buttons are pressed again for this start. Those of other windows are pressed only once.
        /// </summary>
        internal string? Own { get; init; }
    }

    /// <summary>A press, with the presses that led to it, and all values that it changed.</summary>
    internal sealed record Press(Start From, string[] Path, SortedDictionary<string, string> Changes, string[] Opened) {
        internal const string Back = "Back";
        /// <summary>The button, or the way back from what it opened.</summary>
        internal string Button => Path[^1] == Back ? $"{Path[^2]} > {Back}" : Path[^1];
        internal bool IsKey => Path[^1].Contains(KeyMark);
    }

    /// <summary>New buttons, and the presses that lead to them.</summary>
    sealed record Stop(Start From, string[] Path, string[] Buttons);

    /// <param name="windows">Filled with the names of all windows with buttons, even if no press leads there.</param>
    internal static List<Press> Take(IEnumerable<Start> starts, ISet<string> windows) {
        var presses = new List<Press>();
        var known = new HashSet<(Start?, string)>();
        List<Stop> stops = [.. starts.Select(start => new Stop(start, [], []))];
        while (stops.Count > 0) {
            // The results are read in the same order, however many threads there are.
            Stop[][] batches = [.. stops.GroupBy(stop => stop.From).SelectMany(InBatches)];
            var results = ManyGames.Run(Enumerable.Range(0, batches.Length), i => new Walker(batches[i]).Go());
            stops = [];
            foreach (var (_, withButtons) in results) windows.UnionWith(withButtons);
            foreach (var press in results.SelectMany(result => result.Presses)) {
                presses.Add(press);
                bool IsOwn(string button) => press.From.Own is { } own && button.StartsWith(own);
                string[] fresh = [.. press.Opened
                    .Where(button => known.Add((IsOwn(button) ? press.From : null, button)))];
                if (fresh.Length > 0) stops.Add(new(press.From, press.Path, fresh));
            }
        }
        presses.RemoveAll(press => press.Path.Length == 0);
        return presses;
    }

    /// <summary>Opening a game takes longer than twenty presses, so the stops of a batch share one.</summary>
    static IEnumerable<Stop[]> InBatches(IEnumerable<Stop> stops) {
        const int presses = 40;
        var batch = new List<Stop>();
        foreach (var stop in stops) {
            foreach (string[] buttons in stop.Buttons.Chunk(presses).DefaultIfEmpty([])) {
                batch.Add(stop with { Buttons = buttons });
                if (batch.Sum(part => part.Buttons.Length) < presses) continue;
                yield return [.. batch];
                batch.Clear();
            }
        }
        if (batch.Count > 0) yield return [.. batch];
    }

    /// <summary>Goes from stop to stop in one game, and starts another if there is no way back.</summary>
    sealed class Walker(Stop[] batch) {
        readonly List<Press> presses = [];
        string[] windows = [];
        World? game;
        /// <summary>The buttons at the start of the walk, and those at this stop.</summary>
        string[] first = [], here = [];
        string scene = "";
        byte[] saved = [];

        internal (List<Press> Presses, string[] Windows) Go() {
            try {
                foreach (var stop in batch) Visit(stop);
            } finally {
                game?.Dispose();
            }
            return (presses, windows);
        }

        void Visit(Stop stop) {
            here = [];
            if (game is null || !Return(stop)) Open(stop);
            saved = Save();
            if (stop.Path.Length == 0 && stop.Buttons.Length == 0) presses.Add(new(stop.From, [], [], here));
            foreach (string button in stop.Buttons) {
                Do(button);
                string[] path = [.. stop.Path, button];
                var changes = TakeChanges();
                string[] now = Find();
                // Another team means a new career. Its buttons are not followed: careers have starts of their own.
                bool isOver = changes.ContainsKey("team.TeamIndex");
                presses.Add(new(stop.From, path, changes, isOver ? [] : now));
                if (now.SequenceEqual(here)) continue;
                if (!isOver && Return(stop)) {
                    var lost = TakeChanges();
                    if (lost.Count > 0) presses.Add(new(stop.From, [.. path, Press.Back], lost, []));
                } else {
                    Open(stop);
                    saved = Save();
                }
            }
        }

        void Open(Stop stop) {
            game?.Dispose();
            game = stop.From.Open();
            scene = game.ActiveScene.Name;
            windows = [.. game.Screen.Children.Where(HasButton).Select(window => window.Name)];
            first = Find();
            foreach (string button in stop.Path) Do(button);
            here = Find();
        }

        /// <summary>
        /// Goes back until the stop is reached, or the start, and from there to the stop. False if neither is.
        /// </summary>
        bool Return(Stop stop) {
            for (int steps = 0; steps < 6; steps++) {
                string[] now = Find();
                if (now.Length > 0 && now.SequenceEqual(here)) return true;
                if (now.SequenceEqual(first)) {
                    foreach (string button in stop.Path) Do(button);
                    now = Find();
                    if (here.Length == 0) here = now;
                    return now.SequenceEqual(here) && stop.Buttons.All(now.Contains);
                }
                game!.Back();
            }
            return false;
        }

        static byte[] Save() => SavedValues.WriteUsersOwn(OwnGame.Team);

        SortedDictionary<string, string> TakeChanges() {
            byte[] now = Save();
            var changes = SavedValues.Compare(saved, now);
            saved = now;
            return changes;
        }

        string[] Find() => [.. ButtonsByName(game!).Keys, .. KeysOf(game!)];

        void Do(string name) {
            if (KeyOf(name) is { } key) {
                game!.Tap(0, key);
            } else if (ButtonsByName(game!).TryGetValue(name, out var button)) {
                if (IsSlider(button)) Slide(button, presses.Count);
                else button.Press();
                game!.RunFor(0.3);
            }
            game!.RunUntil(() => !TitleScreenManager.IsLoading, 5);
            bool isElsewhere = game.ActiveScene.Name != scene || LoadingScreenManager.self.IsVisible();
            if (isElsewhere && !PersistentData.startedFromGameScene) game.LeaveMatch();
            // So that there is a new text to accept.
            if (game.Interface.IsTyping) game.Input.Type("x");
        }
    }

    static bool HasButton(Element within) => within.Pressed is not null || within.Children.Any(HasButton);

    /// <summary>
    /// Moves the slider down, each one to a different share of its value. If two had the same value, nobody would
    /// notice that one sets the other.
    /// </summary>
    static void Slide(Element slider, int number) {
        float old = slider.Value;
        slider.Value *= 0.5f + number % 10 * 0.04f;
        if (slider.Value == old) slider.Value++;
    }

    // ---- The names of buttons and keys

    static bool IsSlider(Element element) => element.Control is Slider slider && slider.Element == element;

    static IEnumerable<Element> Buttons(Element within) {
        if (!within.IsShown || within.Alpha <= 0 || !within.IsInteractable || !within.TakesInput) yield break;
        // A press on a switch does the same as one on its row.
        bool isInRow = within.Control is Toggle && within.Holder is not null;
        bool isButton = within.Pressed is not null && !isInRow || IsSlider(within);
        if (isButton && within.FindObstacle() is null) yield return within;
        foreach (var child in within.Children)
            foreach (var found in Buttons(child)) yield return found;
    }

    /// <summary>
    /// All buttons by name. If several have the same name, such as the rows of a list, only the first and the last are
    /// kept, the last as "NAME, last".
    /// </summary>
    static Dictionary<string, Element> ButtonsByName(World game) {
        var all = new Dictionary<string, Element>();
        foreach (var button in Buttons(game.Screen)) {
            string name = NameOf(button);
            if (!all.TryAdd(name, button)) all[$"{name}, last"] = button;
        }
        return all;
    }

    /// <summary>The window and the button, such as "OptionsMenuManager: Full screen".</summary>
    static string NameOf(Element button) {
        string name = LabelOf(button);
        if (button.Holder is { } holder && LabelOf(holder) != name) name = $"{LabelOf(holder)} {name}";
        return $"{PartOf(button.Parent!)}: {name}";

        static string LabelOf(Element element) =>
            element.Name.Trim() is "" or "button" ? element.Text : element.Name.TrimEnd([.. "0123456789"]);
    }

    /// <summary>The window, and the part of it that opens and closes, if there is one.</summary>
    static string PartOf(Element element) {
        string part = "";
        for (; element.Parent?.Parent is not null; element = element.Parent)
            if (part == "" && element.Name.EndsWith("_CG")) part = $"/{element.Name}";
        return element.Name + part;
    }

    const string KeyMark = ": key ";
    static readonly Dictionary<string, int> menuKeys = "qe12rf".ToDictionary(key => $"{key}", key => (int)key);
    static readonly Dictionary<string, int> matchKeys = "zxcvgbnmth123".ToDictionary(key => $"{key}", key => (int)key);
    static readonly Dictionary<string, int> otherKeys = new() {
        ["Enter"] = Keys.Return,
        ["Escape"] = Keys.Escape,
        ["Left"] = Keys.Left,
        ["Right"] = Keys.Right,
        ["Tab"] = Keys.Tab,
    };

    static IEnumerable<string> KeysOf(World game) {
        if (game.Interface.IsTyping) return [];
        string? window = MenuStack.self.Uppermost is { } menu ? PartOf(menu.Container) : OpenPanel();
        if (window is null) return [];
        var keys = GUIManager.instance is null ? menuKeys : matchKeys;
        return keys.Keys.Concat(otherKeys.Keys).Select(key => window + KeyMark + key);
    }

    /// <summary>
    /// The open panel over the field, such as that for hot routes: each has keys of its own. Null if no play has been
    /// called, as in some sample views.
    /// </summary>
    static string? OpenPanel() {
        if (GUIManager.instance is not { } match) return "Nothing";
        if (Game.IsPlaybookVisible) return nameof(PlaybookManager);
        if (PlayManager.instance.savedOffPlay is null) return null;
        return $"Field {RandomPressesTests.Views(match.prePlayWindow)}";
    }

    static int? KeyOf(string name) {
        if (name.Split(KeyMark) is not [_, var key]) return null;
        return otherKeys.TryGetValue(key, out int other) ? other : key[0];
    }
}
