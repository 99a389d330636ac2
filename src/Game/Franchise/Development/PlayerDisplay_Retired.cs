namespace OrvoFootball;

/// <summary>Card of a retired player or coach, with his career stats.</summary>
sealed class PlayerDisplay_Retired {
    const int MostFigures = 3;
    static readonly Vector2 Size = new(284, 248), FaceSize = new(116, 132);

    readonly Element ground, portrait_Img, name_Txt, info_Txt;
    readonly FigureTile[] figures = new FigureTile[MostFigures];

    internal Element Element { get; }

    /// <param name="selected">Opens the player's career. Null for a coach, who has none to open, and needs smaller text for his record.</param>
    internal PlayerDisplay_Retired(Layout row, Action? selected) {
        Element = row.Button("", () => selected?.Invoke()).Sized(Size.X, Size.Y);
        Element.TakesInput = selected is not null;
        var card = new Layout(Element);
        ground = card.Make("face").Sized(FaceSize.X, FaceSize.Y);
        new Layout(ground).Picture(out portrait_Img, null).At(0, 16).Sized(FaceSize.X, FaceSize.X);
        card.Text(out name_Txt, "", "h26").At(132, 22).Wrapped(146);
        card.Text(out info_Txt, "", "t15").Colored(Theme.Soft).At(132, 92).Wide(146);
        string style = selected is null ? "h22" : "h28";
        card.Row(tiles => { for (int i = 0; i < MostFigures; i++) figures[i] = new(tiles, "", 88, style); }).Gap(4).At(12, 148).Sized(260, 88);
    }

    internal void Show(PlayerData? player, TeamData team) {
        Element.IsShown = player is not null;
        if (player is null) return;
        Show(PortraitManager.self.LoadPlayerPortrait(player, team), team, player.FirstName, player.LastName,
            $"POS: {player.PlayerPosition}  /  AGE: {player.Age}", CareerHighlights(player));
    }

    /// <summary>A player's career stats. Linemen and backups may have none: they get their number of seasons.</summary>
    static List<string> CareerHighlights(PlayerData player) {
        var figures = PlayerStats.GetStatHighlights(player.TotalCareerStats ?? new(), player.PlayerPosition);
        if (figures.IndexOf("TKL") is >= 0 and var at && figures[at + 1] == "0") figures.RemoveRange(at, 2);
        if (figures.Where((_, i) => i % 2 == 1).All(value => value is "0" or "0/0")) figures.Clear();
        // The season that just ended is not counted yet.
        return figures.Count > 0 ? figures : ["SEASONS", $"{player.YearsPro + 1}"];
    }

    internal void Show(CoachData? coach, TeamData team) {
        Element.IsShown = coach is not null;
        if (coach is null) return;
        Show(CoachPortrait.Load(coach), team, coach.FirstName, coach.LastName, Common.EnumToString($"{coach.CoachPosition}"),
            ["Record", $"{coach.CareerWins}-{coach.CareerLosses}", "Playoffs", $"{coach.PlayoffAppearances}", "Titles", $"{coach.Championships}"]);
    }

    /// <param name="about">Names and values in turn.</param>
    void Show(Picture? portrait, TeamData team, string firstName, string lastName, string info, IReadOnlyList<string> about) {
        ground.On(TeamColor.Of(team).FaceGround);
        (portrait_Img.Picture, name_Txt.Text, info_Txt.Text) = (portrait, $"{firstName}\n{lastName}", info);
        for (int i = 0; i < MostFigures; i++) {
            if (2 * i + 1 < about.Count) figures[i].Show(about[2 * i], about[2 * i + 1]);
            else figures[i].Hide();
        }
    }
}
