namespace OrvoFootball;

public partial class BadgeManager {
    /// <summary>If one game earns more badges than this, the others are not shown, but the coaches keep them.</summary>
    const int BadgesShown = 3;
    static readonly Vector2 CardSize = new(384, 504);

    Element tint = null!, teamLogo_Img = null!, teamCity_Txt = null!, teamName_Txt = null!;
    readonly List<(Element Card, PlayerDisplay_CoachRating Coach, BadgeDisplay Badge)> displays = [];

    protected override void BuildLayout(Layout ui) {
        ui.Box(out tint, Theme.None).Sized(Theme.Screen.X, Theme.Screen.Y - Theme.BottomBar);
        ui.Picture(out teamLogo_Img, null).At(48, 20).Sized(96, 96).WithShadow();
        ui.Text(out teamCity_Txt, "", "t18").At(164, 28);
        ui.Text(out teamName_Txt, "", "t40").At(164, 50);
        ui.Text("Badges earned", "t28").At(832, 44).Wide(400).Aligned(Align.End);
        ui.Row(row => {
            for (int i = 0; i < BadgesShown; i++)
                row.Card("", card => displays.Add((card.Into, new(card), BuildBadge(card))))
                    .Sized(CardSize.X, CardSize.Y);
        }).Items(Align.Middle, Align.Start).At(48, 136).Sized(1184, CardSize.Y);
    }

    /// <summary>Builds the badge, which fills the lower part of the coach's card.</summary>
    static BadgeDisplay BuildBadge(Layout card) {
        Element icon = null!;
        Element title = null!;
        Element role = null!;
        Element description = null!;
        var background = card.Place(new(0, 160), CardSize with { Y = 344 }, badge => {
            badge.Picture(out icon, null).At(118, 24).Sized(148, 148);
            badge.Text(out title, "", "t28").At(20, 188).Wide(344).Aligned(Align.Middle);
            badge.Text(out role, "", "t15").Colored(Theme.Dim).At(0, 224).Wide(384).Aligned(Align.Middle);
            badge.Text(out description, "", "b16").Colored(Theme.Soft).At(40, 256).Wrapped(304)
                .Aligned(Align.Middle, Align.Start);
        }).On(new Plate(Theme.White.WithAlpha(0.05f)));
        return new(background, icon, title, role, description);
    }
}
