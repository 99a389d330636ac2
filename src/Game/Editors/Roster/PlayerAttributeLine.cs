namespace OrvoFootball;

/// <summary>One rating of a player, with its bar.</summary>
sealed class PlayerAttributeLine {
    internal delegate ref int Rating(PlayerData player);

    const int LowestRating = 1, HighestRating = 99;

    /// <summary>All ratings, in the order in which they are edited.</summary>
    internal static readonly IReadOnlyList<(string Name, Rating Of)> All = [
        ("Speed", (PlayerData player) => ref player.Speed),
        ("Awareness", (PlayerData player) => ref player.Awareness),
        ("Tackle breaking", (PlayerData player) => ref player.TackleBreaking),
        ("Fumbling", (PlayerData player) => ref player.Fumbling),
        ("Catching", (PlayerData player) => ref player.Catching),
        ("Blocking", (PlayerData player) => ref player.Blocking),
        ("Throw accuracy", (PlayerData player) => ref player.ThrowAccuracy),
        ("Throw power", (PlayerData player) => ref player.ThrowPower),
        ("Block breaking", (PlayerData player) => ref player.BlockBreaking),
        ("Tackling", (PlayerData player) => ref player.Tackling),
        ("Hit power", (PlayerData player) => ref player.HitPower),
        ("Coverage", (PlayerData player) => ref player.Coverage),
        ("Discipline", (PlayerData player) => ref player.Discipline),
        ("Endurance", (PlayerData player) => ref player.Endurance),
        ("Agility", (PlayerData player) => ref player.Agility),
        ("Fitness", (PlayerData player) => ref player.Fitness),
        ("Kick accuracy", (PlayerData player) => ref player.KickAccuracy),
        ("Kick power", (PlayerData player) => ref player.KickPower),
    ];

    readonly Rating rating;
    readonly Element bar, value_Txt;
    /// <summary>Null while <see cref="Show"/> sets the bar, so that showing a rating does not change it.</summary>
    PlayerData? player;

    internal Element Row { get; }

    /// <param name="changed">Called after the user has changed the rating.</param>
    internal PlayerAttributeLine(Layout ui, string name, Rating rating, Action changed) {
        this.rating = rating;
        Row = ui.GaugeOption(out bar, out value_Txt, name, LowestRating, HighestRating,
            value => OrvoFootballColors.GetBarColor((int)value), SetRating,
            hasArrows: true, gaugeLeft: 178, numberWidth: 72, height: 52, name: name);
        Row.Inside(16).Colored(Theme.Soft);

        void SetRating(float value) {
            if (player is null) return;
            rating(player) = (int)value;
            value_Txt!.Text = $"{value}";
            changed();
        }
    }

    internal void Show(PlayerData of) {
        player = null;
        bar.Value = rating(of);
        value_Txt.Text = $"{rating(of)}";
        player = of;
    }
}
