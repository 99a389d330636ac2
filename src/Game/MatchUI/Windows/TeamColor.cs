namespace OrvoFootball;

/// <summary>A team's color, chosen to differ from the other team's, and the color of text on it.</summary>
readonly record struct TeamColor(Color Background, Color Ink) {
    /// <summary>The background of texts that belong to neither team.</summary>
    internal static readonly Plate Neither = new(Theme.Night) { IsSlanted = true, Shadow = new(8, 12, 0.5f) };

    /// <summary>The color of a team in the running match.</summary>
    internal static TeamColor Of(bool isHome) =>
        Of(PersistentData.GetHomeTeamData(), PersistentData.GetAwayTeamData(), isHome);

    /// <summary>If both teams have almost the same color, the away team gets another one.</summary>
    internal static TeamColor Of(TeamData home, TeamData away, bool isHome) {
        var color = home.GetPrimaryColor();
        if (!isHome) color = Theme.AwayBeside(color, away.GetPrimaryColor(), away.GetSecondaryColor());
        var (background, ink) = Theme.TextOn(color);
        return new(background, ink);
    }

    internal static TeamColor Of(TeamData team) {
        var (background, ink) = Theme.TextOn(team.GetPrimaryColor());
        return new(background, ink);
    }

    /// <summary>In a match, the color that all windows use for the team; in the menus, the team's own color.</summary>
    internal static TeamColor InThisScene(TeamData team) =>
        ControllerManagerGame.self is null ? Of(team) : Of(team == PersistentData.GetHomeTeamData());

    /// <summary>A team's color as a background for white text.</summary>
    internal static Color BehindWhiteText(TeamData team) => DarkenForWhiteText(team.GetPrimaryColor());

    /// <summary>Light colors turn darker until white text can be read on them.</summary>
    static Color DarkenForWhiteText(Color color) {
        while (Theme.Contrast(Color.White, color) < 2.6f) color = Color.Lerp(color, Color.Black, 0.08f);
        return color;
    }

    /// <summary>Sets a team's logo and the color of its texts. Returns the color for their background.</summary>
    internal static TeamColor SetLogoAndInk(bool isHome, Element logo, params ReadOnlySpan<Element> texts) {
        var color = Of(isHome);
        logo.Picture = (isHome ? PersistentData.GetHomeTeamData() : PersistentData.GetAwayTeamData()).GetLargeLogo();
        foreach (var text in texts) text.Color = color.Ink;
        return color;
    }

    /// <summary>A background in the team's color that looks lit from above.</summary>
    internal Plate Lit =>
        new(Color.Lerp(Background, Theme.White, 0.12f)) { FillTo = Color.Lerp(Background, Color.Black, 0.22f) };

    /// <summary>The background of a player's face.</summary>
    internal Plate PortraitBackground =>
        new(Color.Lerp(Color.FromBytes(27, 44, 64), Background, 0.46f)) { FillTo = Color.FromBytes(18, 30, 46) };

    /// <summary>A glow in the team's color from one side of the screen, behind white text.</summary>
    internal Plate Glow(float strength, bool isLeft = false) {
        var color = DarkenForWhiteText(Background);
        var near = color.WithAlpha(strength);
        var far = color.WithAlpha(0);
        return isLeft
            ? new(near) { FillTo = far, IsSideways = true, FillEnd = 0.6f, IsSlanted = true, Lean = Leaning.Right }
            : new(far) { FillTo = near, IsSideways = true, FillStart = 0.35f, IsSlanted = true, Lean = Leaning.Left };
    }

    /// <summary>A slanted background in the team's color, for the bars of the broadcast.</summary>
    internal Plate Bar => Lit with { IsSlanted = true, Shadow = new(10, 16, 0.5f) };
}
