namespace OrvoFootball;

/// <summary>Card of a retired player or coach, with his career stats.</summary>
sealed class PlayerDisplay_Retired {
    const int MostStats = 3;
    static readonly Vector2 Size = new(284, 248), FaceSize = new(116, 132);

    readonly Element background, portrait_Img, name_Txt, info_Txt;
    readonly StatTile[] stats = new StatTile[MostStats];

    internal Element Element { get; }

    /// <param name="selected">Opens the player's career stats. Null for a coach, who has no such page, and needs
    /// smaller text for his record.</param>
    internal PlayerDisplay_Retired(Layout row, Action? selected) {
        Element = row.Button("", () => selected?.Invoke()).Sized(Size.X, Size.Y);
        Element.TakesInput = selected is not null;
        var card = new Layout(Element);
        background = card.Make("face").Sized(FaceSize.X, FaceSize.Y);
        new Layout(background).Picture(out portrait_Img, null).At(0, 16).Sized(FaceSize.X, FaceSize.X);
        card.Text(out name_Txt, "", "h26").At(132, 22).Wrapped(146).High(68);
        card.Text(out info_Txt, "", "t15").Colored(Theme.Soft).At(132, 92).Wide(146);
        string style = selected is null ? "h22" : "h28";
        card.Row(tiles => {
            for (int i = 0; i < MostStats; i++) stats[i] = new(tiles, "", 88, style);
        }).Gap(4).At(12, 148).Sized(260, 88);
    }

    internal void Show(PlayerData? player, TeamData team) {
        Element.IsShown = player is not null;
        if (player is null) return;
        Show(PortraitManager.self.LoadPlayerPortrait(player, team), team, player.FirstName, player.LastName,
            $"POS: {player.PlayerPosition}  /  AGE: {player.Age}", CareerHighlights(player));
    }

    /// <summary>
    /// A player's career stats. Linemen and backups may have none: their cards show for how many seasons the career
    /// page has stats.
    /// </summary>
    static List<string> CareerHighlights(PlayerData player) {
        var stats = PlayerStats.GetStatHighlights(player.TotalCareerStats ?? new(), player.PlayerPosition);
        int tackles = stats.IndexOf("TKL");
        if (tackles >= 0 && stats[tackles + 1] == "0") stats.RemoveRange(tackles, 2);
        if (stats.Where((_, i) => i % 2 == 1).All(value => value is "0" or "0/0")) stats.Clear();
        if (stats.Count > 0) return stats;
        int seasons = player.CareerStats?.Count ?? 0;
        return [seasons == 1 ? "SEASON" : "SEASONS", $"{seasons}"];
    }

    internal void Show(CoachData? coach, TeamData team) {
        Element.IsShown = coach is not null;
        if (coach is null) return;
        string[] record = [
            "Record", $"{coach.CareerWins}-{coach.CareerLosses}",
            "Playoffs", $"{coach.PlayoffAppearances}",
            "Titles", $"{coach.Championships}",
        ];
        Show(CoachPortrait.Load(coach), team, coach.FirstName, coach.LastName,
            Common.EnumToString($"{coach.CoachPosition}"), record);
    }

    /// <param name="about">Up to three stats. Each name is followed by its value.</param>
    void Show(Picture? portrait, TeamData team, string firstName, string lastName, string info,
        IReadOnlyList<string> about) {
        background.On(TeamColor.Of(team).PortraitBackground);
        portrait_Img.Picture = portrait;
        name_Txt.Text = $"{firstName}\n{lastName}";
        info_Txt.Text = info;
        for (int i = 0; i < MostStats; i++) {
            if (2 * i + 1 < about.Count) stats[i].Show(about[2 * i], about[2 * i + 1]);
            else stats[i].Hide();
        }
    }
}
