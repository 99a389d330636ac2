namespace OrvoFootball;

/// <summary>The upper part of a card: a coach's portrait on the color of the user's team.</summary>
sealed class CoachPortrait {
    const float FaintLogoWidth = 320, IconWidth = 140;
    static readonly Color Coat = Color.FromBytes(44, 66, 90);

    readonly Element background, faintLogo, portrait_Img, vacantIcon;

    /// <param name="hasLogo">Whether the team's logo is faintly visible in the background.</param>
    /// <param name="isCentered">Whether the portrait is in the middle, with nothing beside it.</param>
    internal CoachPortrait(Layout card, Vector2 size, bool hasLogo = true, bool isCentered = false) {
        float left = isCentered ? (size.X - size.Y + 8) / 2 : 20;
        Element logo = null!;
        Element face = null!;
        Element symbol = null!;
        background = card.Place(new(0, 0), size, inside => {
            inside.Picture(out logo, null).Colored(Color.Black).At(size.X - 214, -40)
                .Sized(FaintLogoWidth, FaintLogoWidth);
            inside.Symbol(out symbol, null, IconWidth).Colored(Theme.White.WithAlpha(0.3f))
                .At(left + (size.Y - IconWidth) / 2, (size.Y - IconWidth) / 2);
            inside.Picture(out face, null).At(left, 8).Sized(size.Y - 8, size.Y - 8);
        });
        faintLogo = logo;
        portrait_Img = face;
        vacantIcon = symbol;
        background.ClipsChildren = true;
        faintLogo.Alpha = 0.14f;
        faintLogo.IsShown = hasLogo;
    }

    /// <summary>Shows a coach, or the icon of the position if it is vacant.</summary>
    internal void Show(CoachData? coach, CoachPositions slot, TeamData team) {
        var color = TeamColor.Of(team).Background;
        background.On(new Plate(Color.Lerp(Theme.Panel, color, 0.4f)) { FillTo = color, IsSideways = true });
        faintLogo.Picture = team.GetLargeLogo();
        portrait_Img.Picture = coach is null ? null : Load(coach);
        vacantIcon.Picture = coach is null ? SymbolOf(slot) : null;
    }

    internal static Picture? SymbolOf(CoachPositions slot) => CareerPictures.Icon($"staff_{slot}");

    /// <summary>Loads a coach's portrait. All coaches wear the same coat, whatever their team.</summary>
    internal static Picture? Load(CoachData coach) =>
        PortraitManager.self.LoadCoachPortrait(coach.Skin, coach.Portrait, coach.Age) is { } portrait
        ? PortraitManager.ClothedIn(portrait, Coat)
        : null;
}
