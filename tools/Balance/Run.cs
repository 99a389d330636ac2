using System.Diagnostics;

namespace OrvoFootball.Tools.Balance;

/// <summary>Plays one play in a game of its own.</summary>
static class Run {
    /// <summary>
    /// Limits in seconds of game time: up to the snap, which a false start may delay, and from there to the whistle.
    /// </summary>
    const double LongestReady = 90, LongestPlay = 60;

    public static PlayResult Play(Situation situation) => Play(situation, keepsFilm: false, out _, out _);

    /// <summary>
    /// Plays a play in which the offense's ratings are raised by these points, and the defense's lowered by as many.
    /// </summary>
    public static PlayResult Play(Situation situation, string[] ratings, int better) =>
        Play(situation, keepsFilm: false, out _, out _, () => {
            Shift(PersistentData.GetUserTeam(), ratings, situation.UserAttacks ? better : -better);
            Shift(PersistentData.GetCompTeam(), ratings, situation.UserAttacks ? -better : better);
        });

    /// <param name="ratings">Fields of a player, such as Speed. DL.Speed changes only one position.</param>
    public static void Shift(TeamData team, string[] ratings, int better) {
        foreach (var player in team.MainRoster.GetPlayers().OfType<PlayerData>()) {
            foreach (string rating in ratings) {
                int dot = rating.IndexOf('.');
                if (dot > 0 && rating[..dot] != $"{player.PlayerPosition}") continue;
                var field = FieldOf(rating[(dot + 1)..]);
                field.SetValue(player, Math.Clamp((int)field.GetValue(player)! + better, 1, 99));
            }
        }
    }

    public static System.Reflection.FieldInfo FieldOf(string rating) =>
        typeof(PlayerData).GetField(rating) ?? throw new ArgumentException($"A player has no {rating}");

    public static PlayResult Play(Situation situation, bool keepsFilm, out Film? film, out string log,
        Action? prepare = null) {
        var result = new PlayResult(situation);
        using var game = Scenes.Headless(situation.Seed);
        situation.Set();
        game.Load(Scenes.MatchScene);
        game.Frame();
        prepare?.Invoke();
        var audit = game.ActiveScene.Add(new PlayAudit());
        var probe = game.ActiveScene.Add(new PlayProbe(result) { KeepsFilm = keepsFilm });
        situation.Call();
        if (!game.RunUntil(() => PlayManager.instance.playActive, LongestReady))
            result.Faults.Add($"No snap within {LongestReady} s: {audit.WhyNoSnap()}");
        else if (!game.RunUntil(() => probe.IsOver, LongestPlay))
            result.Faults.Add($"The play did not end within {LongestPlay} s");
        result.WatchdogFired = World.Current.FindAll<PlayWatchdog>().Any(dog => dog.Interventions > 0);
        result.Faults.AddRange(audit.Faults);
        film = probe.Film;
        log = PlayManager.instance.GameLog.CurrentPlayToString();
        return result;
    }

    /// <summary>
    /// Microseconds of a step of live play, and how many times faster than real time it runs on one core.
    /// </summary>
    public static (double Step, double Times) Speed(Situation situation) {
        using var game = Scenes.Headless(situation.Seed);
        situation.Begin(game);
        game.RunUntil(() => PlayManager.instance.playActive, LongestReady);
        long steps = game.Clock.Steps;
        double from = game.Clock.RealTime;
        var time = Stopwatch.StartNew();
        game.RunUntil(() => !PlayManager.instance.playActive, LongestPlay);
        double microseconds = time.Elapsed.TotalMicroseconds / Math.Max(1, game.Clock.Steps - steps);
        return (microseconds, (game.Clock.RealTime - from) / time.Elapsed.TotalSeconds);
    }
}
