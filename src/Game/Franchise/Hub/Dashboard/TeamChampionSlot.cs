/*
 * Lays out a tier's title, its trophy and the champion's logo and city from top to bottom, empty
 * until Show fills them.
 */
namespace OrvoFootball;

/// <summary>The champion of a tier.</summary>
sealed class TeamChampionSlot {
    readonly Element tier_Txt, tierLogo_Img, teamLogo_Img, team_Txt;

    internal TeamChampionSlot(Layout page) {
        // The title and city are centered on the page's own width; the pictures have fixed
        // positions, with the team logo overlapping the trophy by 10.
        float width = page.Into.Size.X;
        page.Text(out tier_Txt, "", "c16").At(0, 16).Wide(width).Aligned(Align.Middle).Colored(Theme.Sky);
        page.Picture(out tierLogo_Img, null).At(10, 60).Sized(92, 92);
        page.Picture(out teamLogo_Img, null).At(92, 68).Sized(80, 80);
        page.Text(out team_Txt, "", "t22").At(8, 180).Wide(width - 16).Aligned(Align.Middle);
    }

    internal void Show(int tier, TeamData team, Picture? trophy) {
        tier_Txt.Text = $"TIER {tier} CHAMPIONS";
        tierLogo_Img.Picture = trophy;
        teamLogo_Img.Picture = team.GetMediumLogo();
        team_Txt.Text = team.GetCity();
    }
}
