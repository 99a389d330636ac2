using System.Globalization;

namespace OrvoFootball;

public enum UniformPiece { Pants, Jerseys, Helmets }

/// <summary>The fonts of numbers and letters, in the order of their textures.</summary>
public enum FontType {
    Classic, Block, Chiseled, Chunk, Chunk_Tiger, Crate, Desert, Desert_Sand, Edge, Era, Future, Heavy, Heavy_Steel,
    Jagged, Jagged_Pattern, Lux, Modern, Narrow, Roman, Rounded, Royal, Sleek, Space, Square, Square_Gradient, Stealth,
    Stealth_Camo, Steed, Stencil, Versus, Warner, Western, Chalk, Bazaar, Gravel, Wizard, Classic_Slash, Retro, Crane,
}

/// <summary>
/// One uniform: a helmet, a jersey and pants with their colors, held as texts. Colors are "r, g, b", or "N" for none;
/// flags start with "N" for no.
/// </summary>
public sealed partial class UniformConfig {
    public bool IsCustomBaseUniform;
    public string UniformSetName = "";
    public string HelmetName = "";
    public bool HelmetIsBaseTexture;
    public string HelmetColor1 = "N", HelmetColor2 = "N", HelmetColor3 = "N", HelmetColor4 = "N";
    public string JerseyName = "";
    public bool JerseyIsBaseTexture;
    public string JerseyColor1 = "N", JerseyColor2 = "N", JerseyColor3 = "N", JerseyColor4 = "N";
    public string PantName = "";
    public bool PantIsBaseTexture;
    public string PantColor1 = "N", PantColor2 = "N", PantColor3 = "N", PantColor4 = "N";
    public string NumberFontIndex = "N";
    public string NumberFillColor = "N", NumberOutline1Color = "N", NumberOutline2Color = "N";
    public string LetterFontIndex = "N";
    public string LetterFillColor = "N", LetterOutlineColor = "N";
    public string VisorColor = "N", ArmSleeveColor = "N", ArmBandColor = "N";
    public string HasSleeveNumber = "N", HasShoulderNumber = "N";
    /// <summary>How the helmet shines: "1" chrome, "2" matte, "N" plain.</summary>
    public string HelmetType = "N";
    public string? HasLogoOnHelmet;

    /// <summary>Whether a flag is set. A text that is missing or empty says no.</summary>
    static bool SaysYes(string? text) => !string.IsNullOrEmpty(text) && text[0] != 'N';
    static string YesOrNo(bool yes) => yes ? "Y" : "N";
    static string ColorOrNone(bool isUsed, Color color) => isUsed ? AssetManager.ConvertColorToRGB(color) : "N";

    public bool HelmetIsChrome() => HelmetType is ['1' or 'Y', ..];
    public bool HelmetIsMatte() => HelmetType is ['2', ..];
    public bool JerseyHasNumberOuterOutline() => SaysYes(NumberOutline1Color);
    public bool JerseyHasNumberInnerOutline() => SaysYes(NumberOutline2Color);
    public bool JerseyHasShoulderNumbers() => SaysYes(HasShoulderNumber);
    public bool JerseyHasSleeveNumbers() => SaysYes(HasSleeveNumber);
    public bool JerseyHasLetterOutline() => SaysYes(LetterOutlineColor);
    public bool HelmetHasCustomColors() => SaysYes(HelmetColor1);
    public bool JerseyHasCustomColors() => SaysYes(JerseyColor1);
    public bool PantsHasCustomColors() => SaysYes(PantColor1);
    public bool HelmetHasLogo() => SaysYes(HasLogoOnHelmet);

    public Color GetHelmetColor1() => AssetManager.ConvertToColor(HelmetColor1);
    public Color GetHelmetColor2() => AssetManager.ConvertToColor(HelmetColor2);
    public Color GetHelmetColor3() => AssetManager.ConvertToColor(HelmetColor3);
    public Color GetHelmetColor4() => AssetManager.ConvertToColor(HelmetColor4);
    public Color GetJerseyColor1() => AssetManager.ConvertToColor(JerseyColor1);
    public Color GetJerseyColor2() => AssetManager.ConvertToColor(JerseyColor2);
    public Color GetJerseyColor3() => AssetManager.ConvertToColor(JerseyColor3);
    public Color GetJerseyColor4() => AssetManager.ConvertToColor(JerseyColor4);
    public Color GetPantColor1() => AssetManager.ConvertToColor(PantColor1);
    public Color GetPantColor2() => AssetManager.ConvertToColor(PantColor2);
    public Color GetPantColor3() => AssetManager.ConvertToColor(PantColor3);
    public Color GetPantColor4() => AssetManager.ConvertToColor(PantColor4);
    public Color GetNumberFillColor() => AssetManager.ConvertToColor(NumberFillColor);
    public Color GetNumberOuterOutlineColor() => AssetManager.ConvertToColor(NumberOutline1Color);
    public Color GetNumberInnerOutlineColor() => AssetManager.ConvertToColor(NumberOutline2Color);
    public Color GetLetterFillColor() => AssetManager.ConvertToColor(LetterFillColor);
    public Color GetLetterOutlineColor() => AssetManager.ConvertToColor(LetterOutlineColor);
    public Color GetArmSleevesColor() => AssetManager.ConvertToColor(ArmSleeveColor);
    public Color GetArmBandColor() => AssetManager.ConvertToColor(ArmBandColor);
    public Color GetHelmetVisorColor() => AssetManager.ConvertToColor(VisorColor);

    public const int NumberFonts = 39, LetterFonts = 2;
    public int GetNumberFontType() => FontOf(NumberFontIndex, NumberFonts);
    public int GetLetterFontType() => FontOf(LetterFontIndex, LetterFonts);
    /// <summary>The font that a text names, or the first one if it names none.</summary>
    static int FontOf(string text, int count) =>
        AssetManager.TryParseInt(text, out int font) && font >= 0 && font < count ? font : 0;

    public void SetHelmetColor1(Color color) => HelmetColor1 = AssetManager.ConvertColorToRGB(color);
    public void SetHelmetColor2(Color color) => HelmetColor2 = AssetManager.ConvertColorToRGB(color);
    public void SetHelmetColor3(Color color) => HelmetColor3 = AssetManager.ConvertColorToRGB(color);
    public void SetHelmetColor4(Color color) => HelmetColor4 = AssetManager.ConvertColorToRGB(color);
    public void SetJerseyColor1(Color color) => JerseyColor1 = AssetManager.ConvertColorToRGB(color);
    public void SetJerseyColor2(Color color) => JerseyColor2 = AssetManager.ConvertColorToRGB(color);
    public void SetJerseyColor3(Color color) => JerseyColor3 = AssetManager.ConvertColorToRGB(color);
    public void SetJerseyColor4(Color color) => JerseyColor4 = AssetManager.ConvertColorToRGB(color);
    public void SetPantColor1(Color color) => PantColor1 = AssetManager.ConvertColorToRGB(color);
    public void SetPantColor2(Color color) => PantColor2 = AssetManager.ConvertColorToRGB(color);
    public void SetPantColor3(Color color) => PantColor3 = AssetManager.ConvertColorToRGB(color);
    public void SetPantColor4(Color color) => PantColor4 = AssetManager.ConvertColorToRGB(color);
    public void SetNumberFillColor(Color color) => NumberFillColor = AssetManager.ConvertColorToRGB(color);
    public void SetLetterFillColor(Color color) => LetterFillColor = AssetManager.ConvertColorToRGB(color);
    public void SetArmSleevesColor(Color color) => ArmSleeveColor = AssetManager.ConvertColorToRGB(color);
    public void SetArmBandColor(Color color) => ArmBandColor = AssetManager.ConvertColorToRGB(color);
    public void SetHelmetVisorColor(Color color) => VisorColor = AssetManager.ConvertColorToRGB(color);

    public void SetNumberOutlineColor1(bool isUsed, Color color) => NumberOutline1Color = ColorOrNone(isUsed, color);
    public void SetNumberOutlineColor2(bool isUsed, Color color) => NumberOutline2Color = ColorOrNone(isUsed, color);
    public void SetLetterOutlineColor(bool isUsed, Color color) => LetterOutlineColor = ColorOrNone(isUsed, color);

    public void SetHelmetType(bool isChrome, bool isMatte) {
        if (isChrome) HelmetType = "1";
        else HelmetType = isMatte ? "2" : "N";
    }
    public void SetJerseyHasShoulderNumbers(bool has) => HasShoulderNumber = YesOrNo(has);
    public void SetJerseyHasSleeveNumbers(bool has) => HasSleeveNumber = YesOrNo(has);
    public void SetHelmetHasLogo(bool has) => HasLogoOnHelmet = YesOrNo(has);
    public void SetNumberFontType(int font) => NumberFontIndex = font.ToString(CultureInfo.InvariantCulture);
    public void SetLetterFontType(int font) => LetterFontIndex = font.ToString(CultureInfo.InvariantCulture);
}
