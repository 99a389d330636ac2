using System.Numerics;

namespace OrvoFootball.Engine;

/// <summary>
/// All colors, text styles, measures and times of the interface, each named once. A field made from other fields has to
/// be in the same file as they are: static fields of different files are set in no fixed order.
/// </summary>
public static partial class Theme {
    // ---- backgrounds
    public static readonly Color Night = Hex(0x0B1016);
    public static readonly Color Bar = Hex(0x070B10);
    public static readonly Color Panel = Hex(0x101B28);
    public static readonly Color Raised = Hex(0x17273A);
    public static readonly Color Deep = Hex(0x082A3F);
    public static readonly Color Line = Hex(0x2C435B);
    // ---- accents; Sky is the blue for text
    public static readonly Color Blue = Hex(0x0A7CBA);
    public static readonly Color Sky = Hex(0x58BEF5);
    // ---- text: main, secondary, labels, switched off
    public static readonly Color White = Color.White;
    public static readonly Color Soft = Hex(0xBAC8D6);
    public static readonly Color Dim = Hex(0x98AABC);
    public static readonly Color Off = Hex(0x6B7C8E);
    /// <summary>Background of the keys of the on-screen keyboard, and of the empty part of rings and dials.</summary>
    public static readonly Color KeyBackground = Hex(0x223447);
    // ---- colors for good, bad and a warning
    public static readonly Color Good = Hex(0x7ED321);
    public static readonly Color Bad = Hex(0xED435B);
    public static readonly Color Warn = Hex(0xF1C40F);
    /// <summary>
    /// Colors of badges and gauges, from worst to best. Text on them has the color <see cref="Night"/>.
    /// </summary>
    public static readonly IReadOnlyList<Color> Ratings =
        [Hex(0xF5291F), Hex(0xF7AB1E), Hex(0xF8E71C), Hex(0xBDD817), Hex(0x51D816)];

    /// <summary>How far a slanted side leans to the right for each unit of height.</summary>
    public const float Slant = 0.25f;
    public const float Margin = 48, Gutter = 16, BottomBar = 56;
    /// <summary>
    /// Seconds that the focus takes to light up, that most windows take to fade, and that slower ones take.
    /// </summary>
    public const float ColorSeconds = 0.1f, WindowSeconds = 0.15f, SectionSeconds = 0.3f;
    public static readonly Vector2 Screen = new(1280, 720);

    // ---- shadows, plates, and the looks of elements that can be pressed

    public static readonly Shadow CardShadow = new(Down: 8, Blur: 24, Dark: 0.45f);
    public static readonly Shadow FocusShadow = new(Down: 12, Blur: 24, Dark: 0.4f);
    public static readonly Shadow WindowShadow = new(Down: 16, Blur: 40, Dark: 0.6f);

    /// <summary>Farthest that a shadow reaches beyond its plate, in units of the interface.</summary>
    public const float ShadowReach = 64;

    public static readonly Plate WhitePlate = new(White) {
        Underline = Blue,
        UnderlineHeight = 4,
        Shadow = FocusShadow
    };
    public static readonly Plate PressedPlate = new(Night) { Outline = Blue, OutlineWidth = 2 };
    public static readonly Plate PickedPlate = new(Blue);
    public static readonly Plate OffPlate = new(White.WithAlpha(0.05f));
    public static readonly Plate None = new(Color.Clear);
    /// <summary>Darkens everything behind a dialog.</summary>
    public static readonly Plate Veil = new(Bar.WithAlpha(0.72f));
    public static readonly Plate FrostVeil = new(Color.FromBytes(9, 14, 20, 204));

    /// <summary>Frame around a focused element that has no look of its own.</summary>
    public static readonly Plate FocusFrame = new(Color.Clear) {
        Outline = White,
        OutlineWidth = 3,
        IsOutlineOutside = true,
        Overhang = new(8, 4)
    };

    /// <summary>Cards and panels: square, with a blue hairline on top.</summary>
    public static readonly Plate Card = new(Color.FromBytes(18, 30, 45, 242)) {
        FillTo = Color.FromBytes(14, 23, 34, 242),
        TopLine = Blue,
        Shadow = CardShadow
    };
    /// <summary>A window with a question or a message, above all others.</summary>
    public static readonly Plate Dialog = new(Panel) {
        TopLine = Blue,
        TopLineHeight = 4,
        IsTopLineEven = true,
        Shadow = WindowShadow
    };

    public static readonly ButtonLook Button = new(new(White.WithAlpha(0.14f)), WhitePlate, PressedPlate, OffPlate);
    /// <summary>A button in the list of a menu.</summary>
    public static readonly ButtonLook MenuButton = Button with { Normal = new(White.WithAlpha(0.25f)) };
    /// <summary>A row of options.</summary>
    public static readonly ButtonLook Option = Button with { Lit = WhitePlate with { Shadow = default } };
    public static readonly ButtonLook MainButton = Button with { Normal = new(Blue) };
    public static readonly ButtonLook BareButton = Button with { Normal = None, Off = None };
    /// <summary>A bare text whose highlight is a slanted plate.</summary>
    public static readonly ButtonLook TextButton = new(
        Normal: None,
        Lit: new(White) { IsSlanted = true, Underline = Blue, UnderlineHeight = 4 },
        Pressed: PressedPlate,
        Off: None);
    public static readonly ButtonLook Tab = TextButton with {
        Lit = TextButton.Lit with { Overhang = new(14, -3) },
        Pressed = PressedPlate with { Overhang = new(14, -3) }
    };

    /// <summary>The title of a column by which rows can be sorted.</summary>
    public static readonly ButtonLook ColumnTitle = TextButton with {
        Lit = TextButton.Lit with { Overhang = new(4, 0) },
        Pressed = PressedPlate with { Overhang = new(4, 0) }
    };

    /// <summary>A card that can be chosen: with the focus it keeps its background and gets a white outline.</summary>
    public static readonly ButtonLook CardButton = new(Card, FocusedCard, PressedPlate, Card) { IsLitWhite = false };
    static Plate FocusedCard => Card with {
        TopLine = Color.Clear,
        Outline = White,
        OutlineWidth = 3,
        IsOutlineOutside = true,
        Underline = Blue,
        UnderlineHeight = 4
    };
    /// <summary>A key of the on-screen keyboard.</summary>
    public static readonly ButtonLook Key = Button with {
        Normal = new(KeyBackground),
        Lit = WhitePlate with { UnderlineHeight = 3, Shadow = default }
    };
    public static readonly ButtonLook Stepper = Button with { Normal = new(White.WithAlpha(0.2f)) };
    public static readonly ButtonLook Entry = Button with { Normal = new(Raised), Pressed = WhitePlate };
    /// <summary>
    /// A long text field. With the focus it gets an outline, like a card: so large a white background would dazzle.
    /// </summary>
    public static readonly ButtonLook LongEntry = CardButton with {
        Normal = new(Raised),
        Lit = FocusedLongEntry,
        Pressed = FocusedLongEntry,
        Off = OffPlate
    };
    static Plate FocusedLongEntry => new(Raised) {
        Outline = White,
        OutlineWidth = 3,
        IsOutlineOutside = true,
        Underline = Blue,
        UnderlineHeight = 4
    };
    /// <summary>Color of an arrow beside a first or last value, which leads nowhere.</summary>
    public static readonly Color EndArrow = Hex(0x4B5F73);
    /// <summary>The plate under an arrow; it can be seen only on a white plate.</summary>
    public static readonly Plate ArrowPlate = new(Night.WithAlpha(0));

    // ---- rows of a list
    public static readonly ButtonLook EvenRow = RowLook(Raised);
    public static readonly ButtonLook OddRow = RowLook(Panel);
    static ButtonLook RowLook(Color fill) {
        var plate = new Plate(fill.WithAlpha(0.92f));
        return new(plate, WhitePlate with { Shadow = default }, PressedPlate, plate) {
            Own = new(Hex(0x074F78)) { FillTo = Night, IsSideways = true, FillEnd = 0.45f },
        };
    }

    /// <summary>A shaft of light, behind the menus.</summary>
    public static readonly Plate Shaft = new(Sky.WithAlpha(0.085f)) { FillTo = Sky.WithAlpha(0), IsSlanted = true };
    /// <summary>Color of a pip that is not lit.</summary>
    public static readonly Color NoPip = White.WithAlpha(0.28f);
    // ---- slider, toggle, gauge
    public static readonly Color Track = White.WithAlpha(0.2f);
    public static readonly Color Well = White.WithAlpha(0.12f);
    public static readonly Plate Chosen = new(Blue) { IsSlanted = true };
    public static readonly Plate NotChosen = new(Hex(0x1A2736)) { IsSlanted = true };

    // ---- buttons of controllers, and keys
    public static readonly Plate PadButton = new(White) { Radius = 13 };
    public static readonly Plate WidePadButton = new(White) { Radius = 6 };
    public static readonly Plate KeyCap = new(Hex(0xE4EBF2)) {
        Radius = 4,
        Underline = Hex(0xA9B8C7),
        UnderlineHeight = 3
    };

    /// <summary>The color that replaces this one on a white plate: light colors become dark.</summary>
    public static Color OnWhite(Color ink) {
        if (ink == White) return Night;
        if (ink == Night) return White;
        if (ink == Soft) return Hex(0x223140);
        if (ink == Dim) return Hex(0x3D4F61);
        if (ink == Sky) return Blue;
        if (ink == ArrowPlate.Fill) return Night;
        if (ink == Track || ink == Well || ink == NoPip || ink == EndArrow) return Hex(0xC9D3DD);
        if (ink == Good) return Hex(0x2B7A0B);
        if (ink == Bad) return Hex(0xC2182F);
        return ink == Warn ? Hex(0x8A5A00) : ink;
    }

    /// <summary>
    /// The color that a filled part gets on a white plate. Good, bad and warning colors stay: they
    /// can be seen well enough.
    /// </summary>
    public static Color FillOnWhite(Color fill) => fill == Good || fill == Bad || fill == Warn ? fill : OnWhite(fill);

    /// <summary>
    /// Color of text on an element with this mark: white, or its own color. On blue, that is lightened until it can be
    /// read. The user's own row is dark, so good and bad look the same there as in the rows around it.
    /// </summary>
    public static Color OnMarked(Color ink, Mark mark) {
        if (mark == Mark.None) return ink;
        if (ink == Soft || ink == Dim || ink == Sky || ink == White) return White;
        if (mark == Mark.Own) return ink;
        while (Contrast(ink, Blue) < 2.7f) ink = Color.Lerp(ink, White.WithAlpha(ink.A), 0.15f);
        return ink;
    }

    /// <summary>The color that text gets on an element that is switched off.</summary>
    public static Color WhenOff(Color ink) => ink == White || ink == Soft || ink == Dim || ink == Sky ? Off : ink;

    /// <summary>The color that a filled part gets when it is switched off.</summary>
    public static Color FillWhenOff(Color fill) {
        if (fill == Blue) return Hex(0x33475A);
        if (fill == Sky) return Hex(0x3C5064);
        return fill == White ? Hex(0x5A6C7E) : fill;
    }

    static Color Hex(int rgb) => Color.FromBytes(rgb >> 16, rgb >> 8 & 255, rgb & 255);
}
