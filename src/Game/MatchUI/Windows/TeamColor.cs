namespace OrvoFootball;

/// <summary>The color in which a team stands beside the other one, and that of what is written on it.</summary>
readonly record struct TeamColor(Color Ground, Color Ink) {
    /// <summary>What belongs to neither team.</summary>
    internal static readonly Plate Neither = new(Theme.Night) { IsSlanted = true, Shadow = new(8, 12, 0.5f) };

    /// <summary>A team of the running match.</summary>
    internal static TeamColor Of(bool isHome) => Of(PersistentData.GetHomeTeamData(), PersistentData.GetAwayTeamData(), isHome);

    /// <summary>Where both wear almost the same, the guests take another color.</summary>
    internal static TeamColor Of(TeamData home, TeamData away, bool isHome) {
        var color = home.GetPrimaryColor();
        if (!isHome) color = Theme.AwayBeside(color, away.GetPrimaryColor(), away.GetSecondaryColor());
        var (ground, ink) = Theme.TextOn(color);
        return new(ground, ink);
    }

    internal static TeamColor Of(TeamData team) {
        var (ground, ink) = Theme.TextOn(team.GetPrimaryColor());
        return new(ground, ink);
    }

    /// <summary>A team of the running match as all of its windows show it, or one of the menus in its own color.</summary>
    internal static TeamColor Here(TeamData team) => ControllerManagerGame.self is null ? Of(team) : Of(team == PersistentData.GetHomeTeamData());

    /// <summary>Gives a team of the running match its mark and its ink; the color is for the ground under them.</summary>
    internal static TeamColor Dress(bool isHome, Element logo, params ReadOnlySpan<Element> texts) {
        var color = Of(isHome);
        logo.Picture = (isHome ? PersistentData.GetHomeTeamData() : PersistentData.GetAwayTeamData()).GetLargeLogo();
        foreach (var text in texts) text.Color = color.Ink;
        return color;
    }

    /// <summary>Lit from above.</summary>
    internal Plate Lit => new(Color.Lerp(Ground, Theme.White, 0.12f)) { FillTo = Color.Lerp(Ground, Color.Black, 0.22f) };
    /// <summary>Behind the face of one of its men.</summary>
    internal Plate FaceGround => new(Color.Lerp(Color.FromBytes(27, 44, 64), Ground, 0.46f)) { FillTo = Color.FromBytes(18, 30, 46) };
    /// <summary>A shine that comes in from one side of a screen.</summary>
    internal Plate Glow(float strength, bool isLeft = false) {
        var (near, far) = (Ground.WithAlpha(strength), Ground.WithAlpha(0));
        return isLeft ? new(near) { FillTo = far, IsSideways = true, FillEnd = 0.6f, IsSlanted = true, Lean = Leaning.Right }
            : new(far) { FillTo = near, IsSideways = true, FillStart = 0.35f, IsSlanted = true, Lean = Leaning.Left };
    }
    /// <summary>A bar of the broadcast.</summary>
    internal Plate Bar => Lit with { IsSlanted = true, Shadow = new(10, 16, 0.5f) };
}
