namespace OrvoFootball;

/// <summary>The left side of a screen in a team's color, with its mark on it, and once more as a shade.</summary>
sealed class TeamGround {
    readonly Element side, ghost, teamLogo_Img;

    /// <param name="more">What stands on the ground besides the mark.</param>
    internal TeamGround(Layout ui, float logoTop, Action<Layout>? more = null) {
        Element shade = null!, logo = null!;
        // The ground begins beyond the screen, so that only its right side leans.
        ui.Side(out side, default, new(537, 664), Theme.Blue, Leaning.Right, ground => {
            ground.Picture(out shade, null).Colored(Color.Black).At(-200, -20).Sized(760, 760).Alpha = 0.1f;
            ground.Picture(out logo, null).At(118, logoTop).Sized(300, 300).Raised();
            more?.Invoke(ground);
        });
        (ghost, teamLogo_Img) = (shade, logo);
    }

    /// <returns>The color of the ground, and that of what is written on it.</returns>
    internal TeamColor Show(TeamData team) {
        var color = TeamColor.Of(team);
        side.Filled(color.Ground);
        ghost.Picture = teamLogo_Img.Picture = team.GetLargeLogo();
        return color;
    }
}
