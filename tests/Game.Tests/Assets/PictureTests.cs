/*
 * Checks picture operations on pictures so small that the expected pixels can be worked out by
 * hand. Of and Numbered build the input, and Numbers turns a result back into a plain list, so
 * that a moved pixel shows as a moved number. These tests need no running game, but those for
 * portraits and logos start a headless one, because they read the game's own content.
 */
namespace OrvoFootball.Tests;

/// <summary>How masks get the teams' colors, and how pictures are cut, turned and scaled.</summary>
public class PictureTests {
    /// <summary>
    /// Each color has a value of its own in the result, so a painted pixel tells which of the four
    /// was chosen.
    /// </summary>
    static readonly Color Red = Color.FromBytes(10, 0, 0), Green = Color.FromBytes(0, 10, 0);
    static readonly Color Blue = Color.FromBytes(0, 0, 10), White = Color.FromBytes(9, 9, 9);

    static Picture Of(int width, params Pixel[] pixels) => new(width, pixels.Length / width, () => pixels);
    /// <summary>
    /// Counts row by row from 1 in the red channel, so 3 by 2 gives the rows 1 2 3 and 4 5 6. A
    /// byte holds the number, which limits a picture to 255 distinct pixels.
    /// </summary>
    static Picture Numbered(int width, int height) =>
        Of(width, [.. Enumerable.Range(1, width * height).Select(i => new Pixel((byte)i, 0, 0))]);
    static int[] Numbers(Picture picture) => [.. picture.Pixels.Select(p => (int)p.R)];

    /// <summary>
    /// A channel counts as high from 151, not at 150. All three high give white; otherwise red is
    /// asked before green, so 151, 151, 0 is red. What has neither becomes blue, even gray, and a
    /// transparent pixel stays clear.
    /// </summary>
    [Theory]
    [InlineData(200, 200, 200, 255, "white")]
    [InlineData(200, 120, 200, 255, "red")]
    [InlineData(151, 151, 0, 255, "red")]
    [InlineData(150, 151, 0, 255, "green")]
    [InlineData(40, 40, 40, 255, "blue")]
    [InlineData(255, 0, 0, 0, "clear")]
    public void RedGreenBlueAndWhiteAreasOfAPictureGetTheChosenColors(byte r, byte g, byte b, byte a, string area) {
        var painted = TextureUtility.Colored(Of(1, new Pixel(r, g, b, a)), Red, Green, Blue, White).Pixels[0];
        Assert.Equal(area switch {
            "white" => new(9, 9, 9),
            "red" => new(10, 0, 0),
            "green" => new(0, 10, 0),
            "blue" => new(0, 0, 10),
            _ => default,
        }, painted);
    }

    [Fact]
    public void PicturesCanBeRotatedAndFlipped() {
        var picture = Numbered(3, 2);
        // The first new row, 4 1, is the old left column read from the last row to the first.
        Assert.Equal([4, 1, 5, 2, 6, 3], Numbers(TextureUtility.RotateTexture(picture, 90)));
        Assert.Equal([6, 5, 4, 3, 2, 1], Numbers(TextureUtility.RotateTexture(picture, 180)));
        Assert.Equal([3, 6, 2, 5, 1, 4], Numbers(TextureUtility.RotateTexture(picture, 270)));
        // An angle that is no quarter turn returns the very same picture, not a copy.
        Assert.Same(picture, TextureUtility.RotateTexture(picture, 45));
        Assert.Equal([4, 5, 6, 1, 2, 3], Numbers(TextureUtility.FlipTextureVertically(picture)));
        Assert.Equal([3, 2, 1, 6, 5, 4], Numbers(TextureUtility.FlipTextureHorizontally(picture)));
    }

    /// <summary>Parts that reach beyond the edge of the background are left out.</summary>
    [Fact]
    public void APictureIsPastedWithItsCenterAtTheGivenPoint() {
        var background = TextureUtility.Blank(512, 512);
        var square = Of(80, [.. Enumerable.Repeat(new Pixel(9, 9, 9), 80 * 80)]);
        TextureUtility.WriteTextureOnTopOfTexture(background, square, xLocation: 210, yLocation: 335);
        int[] painted = [.. Enumerable.Range(0, 512 * 512).Where(i => background.Pixels[i].A > 0)];
        // The square reaches 40 pixels to each side of its center, so it covers 210 - 40 = 170 to
        // 249 across and 295 to 374 down.
        Assert.Equal((170, 295), (painted[0] % 512, painted[0] / 512));
        Assert.Equal((249, 374), (painted[^1] % 512, painted[^1] / 512));
        TextureUtility.WriteTextureOnTopOfTexture(background, Numbered(8, 8), xLocation: 0, yLocation: 511);
        // Half of the 8 by 8 picture lies outside in each direction, so its column 4 and row 4
        // land on the corner. That pixel has the number 4 * 8 + 4 + 1 = 37.
        Assert.Equal(5, background.Pixels[511 * 512].R - 4 * 8);
    }

    [Fact]
    public void ShrinkingAPictureKeepsTheColorsOfItsEdges() {
        var half = TextureUtility.ScaleTexture(Of(4, new(200, 0, 0), new(200, 0, 0), new(200, 0, 0), default), 2, 1);
        // The last pixel mixes red with a clear one. Only its alpha is halved; averaging the
        // colors as well would darken the edge to 100.
        Assert.Equal([new(200, 0, 0), new(200, 0, 0, 128)], half.Pixels);
        Assert.Equal(62, TextureUtility.ScaleTexture(TextureUtility.Blank(125, 125), 0.5f).Width);
    }

    [Fact]
    public void PortraitsMatchSkinToneAndAgeAndWearTheTeamsColor() {
        using var game = Scenes.Headless();
        var portraits = PortraitManager.self;
        Assert.Same(portraits.LoadPlayerPortrait(6, 51), portraits.LoadPlayerPortrait(9, 150));
        // The part after the underscore follows the last argument: 29 gives 0, 45 gives 1 and 75
        // gives 3.
        Assert.Equal("34_1", portraits.LoadCoachPortrait(3, 34, 45)!.Name);
        Assert.Equal("1_0", portraits.LoadCoachPortrait(4, 66, 29)!.Name);
        Assert.Equal("1_3", portraits.LoadCoachPortrait(4, 1, 75)!.Name);
        var portrait = Of(2, new(215, 215, 215), new(120, 90, 70));
        var dressed = PortraitManager.ClothedIn(portrait, Color.FromBytes(200, 100, 0));
        // The light gray pixel takes the team's color exactly, while the brown one is left alone.
        Assert.Equal([new(200, 100, 0), new(120, 90, 70)], dressed.Pixels);
    }

    [Fact]
    public void EveryTeamHasItsLogoInFourSizes() {
        using var game = Scenes.Headless();
        foreach (int team in Cases.Of(Enumerable.Range(0, TeamAssetManager.NUMBER_OF_DEFAULT_TEAMS))) {
            var data = TeamDataCache.GetTeam(team);
            Picture?[] logos = [data.GetTinyLogo(), data.GetSmallLogo(), data.GetMediumLogo(), data.GetLargeLogo()];
            // A missing logo counts as width 0, so the failure shows which size is absent.
            Assert.Equal([64, 128, 256, 1024], logos.Select(logo => logo?.Width ?? 0));
        }
    }
}
