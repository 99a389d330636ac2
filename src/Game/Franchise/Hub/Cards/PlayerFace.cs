namespace OrvoFootball;

/// <summary>A player's portrait on his team's color, with the team's logo in the corner.</summary>
sealed class PlayerFace {
    /// <summary>Background for players without a team.</summary>
    static readonly Plate plateWithoutTeam = new(Color.FromBytes(57, 71, 90)) { FillTo = Color.FromBytes(18, 30, 46) };

    readonly Element background, portrait_Img, teamLogo_Img;

    /// <param name="logo">Size of the team's logo; 0 for none.</param>
    internal PlayerFace(Layout ui, Vector2 at, Vector2 size, float logo = 0) {
        float face = MathF.Min(size.X, MathF.Round(size.Y * 0.92f));
        background = ui.Make("face").At(at.X, at.Y).Sized(size.X, size.Y);
        var inside = new Layout(background);
        inside.Picture(out portrait_Img, null, "portrait").At((size.X - face) / 2, size.Y - face).Sized(face, face);
        inside.Picture(out teamLogo_Img, null, "logo").At(size.X - logo - 4, 4).Sized(logo, logo);
    }

    internal void Show(PlayerData player, TeamData? team) => Show(player.SkinColor, player.PortraitID, team);

    internal void Show(int skinValue, int portraitID, TeamData? team) {
        portrait_Img.Picture = PortraitManager.self.LoadPlayerPortrait(skinValue, portraitID, team);
        background.On(team is null ? plateWithoutTeam : TeamColor.Of(team).PortraitBackground);
        if (teamLogo_Img.Size.X > 0) teamLogo_Img.Picture = team?.GetMediumLogo();
    }
}
