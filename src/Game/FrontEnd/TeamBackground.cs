namespace OrvoFootball;

/// <summary>
/// The left side of a screen in a team's color, with the team's logo in front of a large, faint copy of it.
/// </summary>
sealed class TeamBackground {
    readonly Element side, faintLogo, teamLogo_Img;

    /// <param name="more">Builds what the side shows besides the logo.</param>
    internal TeamBackground(Layout ui, float logoTop, Action<Layout>? more = null) {
        Element faint = null!;
        Element logo = null!;
        // The side starts beyond the screen's edge, which hides the slant at its left.
        ui.TeamSide(out side, default, new(537, 664), Theme.Blue, Leaning.Right, inside => {
            inside.Picture(out faint, null).Colored(Color.Black).At(-200, -20).Sized(760, 760).Alpha = 0.1f;
            inside.Picture(out logo, null).At(118, logoTop).Sized(300, 300).WithShadow();
            more?.Invoke(inside);
        });
        faintLogo = faint;
        teamLogo_Img = logo;
    }

    /// <returns>The color of the side, and the color for text on it.</returns>
    internal TeamColor Show(TeamData team) {
        var color = TeamColor.Of(team);
        side.Filled(color.Background);
        faintLogo.Picture = teamLogo_Img.Picture = team.GetLargeLogo();
        return color;
    }
}
