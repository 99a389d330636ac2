namespace OrvoFootball.Tests;

/// <summary>Starts matches for the tests of their windows, and answers with a single device.</summary>
static class MatchMenus {
    internal static readonly IReadOnlyDictionary<string, int> Devices = new Dictionary<string, int> {
        ["mouse"] = -1,
        ["keys"] = 0,
        ["controller"] = 1
    };
    internal static TheoryData<string> EachDevice => [.. Devices.Keys];

    internal const int Houston = 13, Miami = 20;

    /// <summary>Starts a match of Houston, the user's team, against Miami.</summary>
    internal static World Start(GameMode mode, bool userIsHome = true, int seed = 1) {
        var game = Scenes.Headless((ulong)seed);
        game.Input.Attach(1);
        var data = PersistentData.instance;
        PersistentData.userIsHome = userIsHome;
        PersistentData.SetGameMode(mode);
        data.startFromGameScene_UserTeamIndex = Houston;
        data.startFromGameScene_CompTeamIndex = Miami;
        data.scenarioDoCoinToss = true;
        game.Load(Scenes.MatchScene);
        game.RunFor(0.1);
        return game;
    }

    /// <summary>Starts a match at its first play call. The user has a controller and the keyboard.</summary>
    internal static void BeginPlay(this World game, GameMode mode, bool attacks) {
        game.Input.Attach(1);
        var data = PersistentData.instance;
        data.startFromGameScene_UserTeamIndex = Houston;
        data.startFromGameScene_CompTeamIndex = Miami;
        data.scenarioUserOnOffense = attacks;
        PersistentData.startedFromGameScene = PersistentData.userIsHome = true;
        PersistentData.SetGameMode(mode);
        game.Load(Scenes.MatchScene);
        game.RunFor(0.5);
    }

    /// <summary>Moves the focus to the element and presses it, as a user of that device would.</summary>
    internal static void Choose(this World game, string device, Element wanted) {
        int hand = Devices[device];
        if (hand < 0) {
            game.Click(wanted);
            return;
        }
        for (int steps = 0; game.Focus != wanted; steps++) {
            Assert.True(steps < 12, $"'{wanted.Name}' is not reached with {device}: "
                + $"the focus is on '{game.Focus?.Name}'. {wanted.FindObstacle()}");
            var way = game.Focus is { } focus ? wanted.Center - focus.Center : new(1, 0);
            bool isSideways = Math.Abs(way.X) > Math.Abs(way.Y);
            game.Steer(hand, isSideways ? new(Math.Sign(way.X), 0) : new(0, Math.Sign(way.Y)));
        }
        game.Tap(hand, hand == 0 ? Keys.Return : Pads.South);
    }

    internal static void Steer(this World game, int hand, Vector2 step) => game.Tap(hand, (hand == 0, step) switch {
        (true, { X: < 0 }) => Keys.Left,
        (true, { X: > 0 }) => Keys.Right,
        (true, { Y: < 0 }) => Keys.Up,
        (true, _) => Keys.Down,
        (false, { X: < 0 }) => Pads.Left,
        (false, { X: > 0 }) => Pads.Right,
        (false, { Y: < 0 }) => Pads.Up,
        _ => Pads.Down,
    });

    /// <summary>Whether this text is anywhere on the screen.</summary>
    internal static bool Sees(this World game, string text) => FindText(game.Screen, text) is not null;

    internal static Element WithText(this World game, string text) =>
        FindText(game.Screen, text) ?? throw new InvalidOperationException($"'{text}' is not shown.");

    static Element? FindText(Element within, string text) {
        if (within is not { IsShown: true, Alpha: > 0.5f }) return null;
        if (within.Text == text) return within;
        return within.Children.Select(child => FindText(child, text)).FirstOrDefault(found => found is not null);
    }

    /// <summary>Finds an element by the name of its field.</summary>
    internal static Element Named(this World game, string name) =>
        Find(game.Screen, name) ?? throw new InvalidOperationException($"Nothing that is named '{name}' is shown.");

    internal static Element? Find(Element within, string name) {
        if (!within.IsShown || within.Alpha <= 0) return null;
        if (within.Name == name) return within;
        return within.Children.Select(child => Find(child, name)).FirstOrDefault(found => found is not null);
    }
}
