namespace OrvoFootball;

public sealed partial class ControllerAssignmentManager {
    const float Top = 112, Height = 440, IconSize = 152;
    /// <summary>Places of the arrows among the parts of a controller in the middle.</summary>
    const int LeftArrow = 3, RightArrow = 4;
    static readonly float[] SpotXs = [200, 640, 1080];
    static readonly Icon PadBody = new(
        "M 40 12 L 112 12 C 134 12 142 30 147 62 C 150 82 138 92 126 84 "
        + "L 104 66 L 48 66 L 26 84 C 14 92 2 82 5 62 C 10 30 18 12 40 12 Z", IconSize);
    static readonly Icon PadButtons = new(
        "M 34 28 L 42 28 L 42 36 L 50 36 L 50 44 L 42 44 L 42 52 L 34 52 L 34 44 L 26 44 L 26 36 L 34 36 Z "
        + "O 114 30 5 O 114 50 5 O 104 40 5 O 124 40 5", IconSize);
    static readonly Icon Keyboard = new("M 4 8 H 148 V 72 H 4 Z", IconSize);
    static readonly Icon KeyboardKeys = new(OutlineOfKeys(), IconSize);

    static string OutlineOfKeys() {
        var keys = new List<string>();
        foreach (int y in (int[])[14, 28, 42, 56])
            foreach (int x in (int[])[10, 25, 40, 100, 115, 130])
                keys.Add($"M {x} {y} H {x + 12} V {y + 11} H {x} Z");
        return string.Join(' ', keys);
    }

    public Element p1TeamBG_Img, p1TeamLogo_Img, p2TeamBG_Img, p2TeamLogo_Img, status_Txt;
    /// <summary>
    /// Each controller's pictures on the left team, in the middle, and on the right team. Only one of them is shown.
    /// </summary>
    public Element[] controller1 = [], controller2 = [];

    protected override void BuildLayout(Layout ui) {
        ui.Frost();
        ui.Head(out _, "Controllers", "One for each team");
        ui.Box(new Plate(Theme.Night.WithAlpha(0.8f))).At(362, Top).Sized(556, Height);
        // Slanted sides cross the edges of these boxes halfway up.
        ui.Box(out p1TeamBG_Img, Theme.None).At(-100, Top).Sized(517, Height);
        ui.Box(out p2TeamBG_Img, Theme.None).At(863, Top).Sized(517, Height);
        var shade = Color.Black.WithAlpha(0.4f);
        ui.Box(new Plate(shade) { FillTo = Color.Clear, IsSideways = true }).At(0, Top).Sized(340, Height);
        ui.Box(new Plate(Color.Clear) { FillTo = shade, IsSideways = true }).At(940, Top).Sized(340, Height);
        ui.Picture(out p1TeamLogo_Img, null).At(112, Top + 24).Sized(176, 176);
        ui.Picture(out p2TeamLogo_Img, null).At(992, Top + 24).Sized(176, 176);
        controller1 = BuildController(ui, "1", 328);
        controller2 = BuildController(ui, "2", 440);
        ui.Text(out status_Txt, "", "t22").At(0, 584).Sized(1280, 28).Aligned(Align.Middle).Colored(Theme.Warn);
    }

    static Element[] BuildController(Layout ui, string number, float top) =>
        [.. SpotXs.Select((x, spot) => ui.Place(new(x - IconSize / 2, top), new(IconSize, 96), pad => {
            pad.Icon(PadBody, IconSize);
            pad.Icon(PadButtons, IconSize).Colored(Theme.Night);
            pad.Text(number, "n26").Sized(IconSize, 80).Aligned(Align.Middle).Colored(Theme.Blue);
            if (spot != MiddleSpot) return;
            pad.Icon(Engine.Icon.Left, 32).At(-48, 32).Colored(Theme.Sky);
            pad.Icon(Engine.Icon.Right, 32).At(168, 32).Colored(Theme.Sky);
        }))];
}
