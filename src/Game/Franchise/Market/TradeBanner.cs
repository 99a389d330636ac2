namespace OrvoFootball;

/// <summary>Banner of a team in a trade: its record, and the positions it needs.</summary>
sealed class TradeBanner {
    /// <summary>Pixels by which the slanted side sticks out. The banner is made narrower to fit.</summary>
    const float SlantWidth = 112 * Theme.Slant / 2;
    static readonly Vector2 Size = new(464 - SlantWidth, 112);

    readonly Element background, teamLogo_Img, teamName_Txt, standing_Txt, needs_Txt;
    readonly Leaning lean;

    internal TradeBanner(Layout ui, Vector2 at, Leaning lean) {
        this.lean = lean;
        Element logo = null!;
        Element name = null!;
        Element standing = null!;
        Element needs = null!;
        float left = lean == Leaning.Left ? SlantWidth : 0;
        ui.TeamSide(out background, at + new Vector2(left, 0), Size, Theme.Panel, lean, side => {
            side.Picture(out logo, null).At(20 - left, 8).Sized(96, 96).WithShadow().DropsOldPicture = true;
            side.Text(out name, "", "t40").At(136 - left, 14).Wide(280);
            side.Text(out standing, "", "t18").At(136 - left, 60);
            side.Text(out needs, "", "m16").At(136 - left, 83);
        });
        teamLogo_Img = logo;
        teamName_Txt = name;
        standing_Txt = standing;
        needs_Txt = needs;
    }

    internal void Show(TeamData team) {
        var franchise = FranchiseManager.self;
        var color = TeamColor.Of(team);
        var stats = team.CurrentSeasonStats;
        background.On(new Plate(color.Background) { IsSlanted = true, Lean = lean });
        foreach (var text in (Element[])[teamName_Txt, standing_Txt, needs_Txt]) text.Color = color.Ink;
        teamLogo_Img.Picture = team.GetLargeLogo();
        teamName_Txt.Text = team.GetCity();
        string record = $"{stats.GetRegularSeasonWins()}-{stats.GetRegularSeasonLosses()}";
        standing_Txt.Text = franchise.franchiseData.UsesTierSystem
            ? $"TIER {franchise.GetConferenceOfTeam(team.TeamIndex)}   {record}"
            : record;
        needs_Txt.Text = $"Needs: {team.FindTeamPositionNeeds()}";
    }
}
