namespace OrvoFootball;

public sealed partial class PlayerComparisonSlot {
    /// <summary>The elements that show one of the two players.</summary>
    sealed class PlayerView {
        public Element Background, Portrait, Name, Number, Logo;
        public readonly Element[] Values = new Element[AttributeCount];
    }

    readonly PlayerView away = new(), home = new();
    readonly Element[] attributeTitles_Txt = new Element[AttributeCount];

    public PlayerComparisonSlot(Layout ui) {
        Build(ui, away, isAway: true);
        Build(ui, home, isAway: false);
        for (int i = 0; i < AttributeCount; i++) {
            int at = i;
            ui.Box(Theme.White.WithAlpha(0.06f), line => {
                line.Text(out away.Values[at], "", "h28", "away").At(20, 0).Sized(60, 44);
                line.Text(out attributeTitles_Txt[at], "", "c19", "title")
                    .At(90, 0).Sized(100, 44)
                    .Aligned(Align.Middle).Colored(Theme.Soft);
                line.Text(out home.Values[at], "", "h28", "home").At(200, 0).Sized(60, 44).Aligned(Align.End);
            }).At(452, i * 49).Sized(280, 44);
        }
    }

    static void Build(Layout ui, PlayerView side, bool isAway) {
        var align = isAway ? Align.Start : Align.End;
        ui.Box(out side.Background, Theme.Panel, face => {
            face.Picture(out side.Portrait, null).Sized(192, 192);
        }).At(X(20, 192), 0).Sized(192, 192).ClipsChildren = true;
        ui.Text(out side.Name, "", "h32").At(X(232, 212), 20).Wrapped(212).High(84).Aligned(align, Align.Start);
        ui.Text(out side.Number, "", "n64").At(X(232, 80), 104).Sized(80, 64).Aligned(align);
        ui.Picture(out side.Logo, null).At(X(316, 44), 112).Sized(44, 44);

        float X(float left, float width) => isAway ? left : 1184 - left - width;
    }
}
