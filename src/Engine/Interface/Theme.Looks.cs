namespace OrvoFootball.Engine;

public static partial class Theme {
    public static readonly Shadow CardShadow = new(8, 24, 0.45f), FocusShadow = new(12, 24, 0.4f), WindowShadow = new(16, 40, 0.6f);

    public static readonly Plate WhitePlate = new(White) { Under = Blue, UnderHeight = 4, Shadow = FocusShadow };
    /// <summary>Rows of a list throw no shadow.</summary>
    public static readonly Plate WhiteRow = WhitePlate with { Shadow = default };
    public static readonly Plate PressedPlate = new(Night) { Outline = Blue, OutlineWidth = 2 };
    public static readonly Plate PickedPlate = new(Blue);
    public static readonly Plate OffPlate = new(White.WithAlpha(0.05f));
    public static readonly Plate None = new(Color.Clear);

    /// <summary>Cards and panels: square, with a blue hairline on top.</summary>
    public static readonly Plate Card = new(Color.FromBytes(18, 30, 45, 242)) { FillTo = Color.FromBytes(14, 23, 34, 242), Upper = Blue, Shadow = CardShadow };
    /// <summary>A window that asks or tells something, over all others.</summary>
    public static readonly Plate Dialog = new(Panel) { Upper = Blue, UpperHeight = 4, IsUpperEven = true, Shadow = WindowShadow };

    public static readonly ButtonLook Button = new(new(White.WithAlpha(0.14f)), WhitePlate, PressedPlate, OffPlate);
    /// <summary>The one that a screen wants pressed.</summary>
    public static readonly ButtonLook MainButton = Button with { Normal = new(Blue) };
    public static readonly ButtonLook BareButton = Button with { Normal = None, Off = None };
    public static readonly ButtonLook Tab = new(None, new(White) { IsSlanted = true, Under = Blue, UnderHeight = 4 }, PressedPlate, None);

    /// <summary>On a white plate, dark takes the place of light.</summary>
    public static Color OnWhite(Color ink) =>
        ink == White ? Night : ink == Soft ? Hex(0x223140) : ink == Dim ? Hex(0x3D4F61) : ink == Sky ? Blue : ink;

    /// <summary>Where nothing can be pressed, all text is faint.</summary>
    public static Color WhenOff(Color ink) => ink == White || ink == Soft || ink == Dim || ink == Sky ? Off : ink;
}
