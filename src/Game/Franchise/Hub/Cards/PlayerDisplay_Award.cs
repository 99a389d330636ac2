namespace OrvoFootball;

/// <summary>An award card: its title, the player who won it, and the stats that decided it.</summary>
sealed class PlayerDisplay_Award {
    /// <summary>Position and size of an element on the card.</summary>
    readonly record struct Spot(float X, float Y, float Width, float Height) {
        internal Element Put(Element element) => element.At(X, Y).Sized(Width, Height);
    }

    sealed record Plan(Spot Background, Spot Face, Spot Logo, Spot Medal, Vector2 Name, float Width, string NameStyle,
        float InfoTop, string InfoStyle) {
        /// <summary>Position of the team's logo that is faintly visible behind the player.</summary>
        internal Spot FaintLogo { get; init; }
    }

    static readonly Plan hub = new(
        Background: new(20, 48, 160, 188),
        Face: new(20, 76, 160, 160),
        Logo: new(128, 52, 48, 48),
        Medal: new(174, 68, 136, 136),
        Name: new(200, 46), Width: 264, NameStyle: "h32", InfoTop: 84, InfoStyle: "c17");
    static readonly Plan week = new(
        Background: new(0, 0, 584, 300),
        Face: new(73, 50, 250, 250),
        Logo: new(400, 92, 148, 148),
        Medal: new(172, 136, 240, 240),
        Name: new(24, 318), Width: 536, NameStyle: "t40", InfoTop: 364, InfoStyle: "c17") {
        FaintLogo = new(300, -70, 420, 420),
    };
    static readonly Plan year = new(
        Background: new(0, 36, 224, 102),
        Face: new(18, 40, 98, 98),
        Logo: new(136, 50, 72, 72),
        Medal: new(66, 41, 92, 92),
        Name: new(14, 146), Width: 196, NameStyle: "t22", InfoTop: 172, InfoStyle: "t15");

    readonly Plan plan;
    readonly Element title_Txt, medal, background, faintLogo, playerPortrait_Img, teamLogo_Img, playerName_Txt,
        playerInfo_Txt;
    readonly StatTile[] tiles;
    readonly StatHighlights? highlights;

    PlayerDisplay_Award(Layout card, Plan plan, Element title, StatTile[] tiles, StatHighlights? highlights = null) {
        this.plan = plan;
        title_Txt = title;
        this.tiles = tiles;
        this.highlights = highlights;
        plan.Background.Put(card.Box(out background, Theme.Panel));
        background.ClipsChildren = true;
        plan.FaintLogo.Put(new Layout(background).Picture(out faintLogo, null)).Colored(Color.Black).Alpha = 0.14f;
        plan.Medal.Put(card.Picture(out medal, null));
        plan.Face.Put(card.Picture(out playerPortrait_Img, null));
        plan.Logo.Put(card.Picture(out teamLogo_Img, null));
        card.Text(out playerName_Txt, "", plan.NameStyle).At(plan.Name.X, plan.Name.Y).Wide(plan.Width);
        card.Text(out playerInfo_Txt, "", plan.InfoStyle).At(plan.Name.X, plan.InfoTop).Wide(plan.Width)
            .Colored(Theme.Soft);
        // Added last, so that the title covers the background.
        card.Into.Add(title);
    }

    static StatTile[] BuildTiles(Layout card, Spot spot, float gap, string style) {
        var row = new Layout(spot.Put(card.Row(_ => { }).Gap(gap)));
        return [new(row, "", spot.Height, style), new(row, "", spot.Height, style), new(row, "", spot.Height, style)];
    }

    /// <summary>Builds the display on an existing card of the hub.</summary>
    internal static PlayerDisplay_Award OnHub(Layout card) {
        var title = card.Text("", "caption").At(20, 12).Wide(370).Colored(Theme.Sky);
        return new(card, hub, title, BuildTiles(card, new(200, 140, 264, 96), gap: 6, "t28"));
    }

    /// <summary>A large card for an offensive or defensive player of the week.</summary>
    internal static PlayerDisplay_Award OfWeek(Layout ui, Vector2 at) {
        var card = new Layout(ui.Card("", _ => { }).At(at.X, at.Y).Sized(584, 512));
        var title = card.Flag("", Theme.Night, "h20").At(27, 0).High(40);
        return new(card, week, title, BuildTiles(card, new(24, 402, 536, 88), gap: 10, "h28"));
    }

    /// <summary>A small card for one of the ten yearly awards.</summary>
    internal static PlayerDisplay_Award OfYear(Layout ui, Vector2 at) {
        var card = new Layout(ui.Card("", _ => { }).At(at.X, at.Y).Sized(224, 248));
        var title = card.Text("", "t15").Colored(Theme.Sky).At(6, 8).Sized(212, 24).Aligned(Align.Middle);
        return new(card, year, title, tiles: [], new StatHighlights(card, new(14, 196), spacingFactor: 1.25f));
    }

    /// <summary>Shows the award's title with a medal, and no player.</summary>
    internal void ShowOnlyAwardTitle(AwardType type) {
        title_Txt.Text = Common.EnumToString($"{type}");
        playerName_Txt.Text = "";
        playerInfo_Txt.Text = "";
        medal.Picture = CareerPictures.Award(type);
        ShowPlayer(false);
        ShowStats([]);
    }

    internal void SetData(Award? award, AwardType type) {
        ShowOnlyAwardTitle(type);
        // A week without stats has an award without a player.
        if (award is null or { playerFullName: "" }) return;
        var team = FranchiseManager.self.GetTeamData(award.teamIndex);
        PlayerPanel.WriteName(playerName_Txt, award.playerFullName, award.playerName);
        playerInfo_Txt.Text = $"{award.position}  |  #{award.playerNumber}  |  {team.GetAbbreviation()}";
        var color = TeamColor.Of(team);
        var darkerColor = Color.Lerp(Theme.Night, color.Background, 0.42f);
        background.On(plan == hub
            ? color.PortraitBackground
            : new Plate(darkerColor) { FillTo = color.Background, IsSideways = true });
        teamLogo_Img.Picture = team.GetLargeLogo();
        faintLogo.Picture = team.GetLargeLogo();
        playerPortrait_Img.Picture =
            PortraitManager.self.LoadPlayerPortrait(award.skinValue, award.playerPortrait, team);
        ShowPlayer(true);
        ShowStats(award.statHighlights);
    }

    void ShowPlayer(bool hasPlayer) {
        medal.IsShown = !hasPlayer;
        background.IsShown = playerPortrait_Img.IsShown = teamLogo_Img.IsShown = hasPlayer;
    }

    void ShowStats(string[] pairs) {
        highlights?.Show(pairs);
        for (int i = 0; i < tiles.Length; i++) {
            if (2 * i + 1 < pairs.Length) tiles[i].Show(pairs[2 * i], pairs[2 * i + 1]);
            else tiles[i].Hide();
        }
    }
}
