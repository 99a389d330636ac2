namespace OrvoFootball;

/// <summary>An award with the player who won it, large for those of a week and small for those of the year.</summary>
public sealed class AwardCard {
    /// <summary>Where things stand on a card of either size.</summary>
    sealed record Places(Vector2 Size, float GroundTop, float GroundHeight, Vector2 Face, float FaceSize, Vector2 Logo, float LogoSize, float Left,
        float NameTop, string NameStyle, string InfoStyle);

    static readonly Places large = new(new(584, 512), 0, 300, new(73, 50), 250, new(400, 92), 148, 24, 318, "t40", "c17"),
        small = new(new(224, 248), 36, 102, new(18, 40), 98, new(136, 50), 72, 14, 146, "t22", "t15");

    readonly Element card, ground, title_Txt, playerName_Txt, playerInfo_Txt, teamLogo_Img, playerPortrait_Img;
    readonly Element? ghost;
    readonly FigureTile[] tiles = [];
    readonly StatHighlights? figures;

    internal AwardCard(Layout ui, Vector2 at, bool isLarge) {
        var places = isLarge ? large : small;
        card = ui.Card("", _ => { }).At(at.X, at.Y).Sized(places.Size.X, places.Size.Y);
        var inside = new Layout(card);
        ground = inside.Make("ground").At(0, places.GroundTop).Sized(places.Size.X, places.GroundHeight);
        ground.Clips = true;
        if (isLarge) {
            new Layout(ground).Picture(out ghost, null).Colored(Color.Black).At(300, -70).Sized(420, 420).Alpha = 0.14f;
            inside.Flag(out title_Txt, "", Theme.Night, "h20").At(27, 0).High(40);
        } else {
            inside.Text(out title_Txt, "", "t15").Colored(Theme.Sky).At(6, 8).Sized(places.Size.X - 12, 24).Aligned(Align.Middle);
        }
        inside.Picture(out playerPortrait_Img, null).At(places.Face.X, places.Face.Y).Sized(places.FaceSize, places.FaceSize);
        inside.Picture(out teamLogo_Img, null).At(places.Logo.X, places.Logo.Y).Sized(places.LogoSize, places.LogoSize);
        float width = places.Size.X - 2 * places.Left;
        inside.Text(out playerName_Txt, "", places.NameStyle).At(places.Left, places.NameTop).Wide(width);
        inside.Text(out playerInfo_Txt, "", places.InfoStyle).Colored(Theme.Soft).At(places.Left, places.NameTop + (isLarge ? 46 : 26)).Wide(width);
        if (isLarge) {
            var row = new Layout(inside.Row(_ => { }).Gap(10).At(24, 402).Sized(536, 88));
            tiles = [new(row, "", 88, "h28"), new(row, "", 88, "h28"), new(row, "", 88, "h28")];
        }
        if (!isLarge) figures = new(inside, new(places.Left, 196), 1.25f);
    }

    public void ShowOnlyAwardTitle(AwardType type) {
        title_Txt.Text = Common.EnumToString($"{type}");
        playerName_Txt.Text = playerInfo_Txt.Text = "";
        playerPortrait_Img.Picture = teamLogo_Img.Picture = ghost?.Picture = null;
        ground.On(new(Theme.Raised) { FillTo = Theme.Panel });
        ShowFigures([]);
    }

    /// <summary>A week in which nobody did anything worth it has an award without a name.</summary>
    public void SetData(Award award) {
        ShowOnlyAwardTitle(award.awardType);
        if (award.playerFullName == "") return;
        var team = FranchiseManager.self.GetTeamData(award.teamIndex);
        playerName_Txt.Text = award.playerFullName;
        playerInfo_Txt.Text = $"{award.position}  |  #{award.playerNumber}  |  {award.teamAbbreviation}";
        playerPortrait_Img.Picture = PortraitManager.self.LoadPlayerPortrait(award.skinValue, award.playerPortrait, team);
        teamLogo_Img.Picture = team.GetLargeLogo();
        ghost?.Picture = team.GetLargeLogo();
        var color = TeamColor.Of(team).Ground;
        ground.On(new(Color.Lerp(Theme.Night, color, 0.42f)) { FillTo = color, IsSideways = true });
        ShowFigures(award.statHighlights);
    }

    void ShowFigures(string[] pairs) {
        figures?.Show(pairs);
        for (int i = 0; i < tiles.Length; i++) {
            if (2 * i + 1 < pairs.Length) tiles[i].Show(pairs[2 * i], pairs[2 * i + 1]);
            else tiles[i].Hide();
        }
    }

    public void ShowWindow() => card.IsShown = true;
    public void HideWindow() => card.IsShown = false;
}
