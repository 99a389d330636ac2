namespace OrvoFootball.Tests;

public class TeamColorTests {
    static Color Hex(int rgb) => Color.FromBytes(rgb >> 16, rgb >> 8 & 255, rgb & 255);

    [Theory]
    [InlineData(0x000000), InlineData(0xFFFFFF), InlineData(0xB81F31), InlineData(0x00727D), InlineData(0xF1C40F), InlineData(0x7F7F7F), InlineData(0x0B1016),
        InlineData(0x808000)]
    public void TextOnATeamsColorCanBeReadAndItsBarBeSeen(int rgb) {
        var (ground, ink) = Theme.TextOn(Hex(rgb));
        Assert.True(Theme.Contrast(ground, ink) >= 4.5f);
        Assert.True(Theme.Contrast(Theme.BarOnNight(Hex(rgb)), Theme.Night) >= 1.5f);
    }

    [Fact]
    public void TeamsThatAreMuchAlikeAreTakenApart() {
        Color red = Hex(0xB81F31), teal = Hex(0x00727D), darkRed = Hex(0x8A1020);
        Assert.Equal(teal, Theme.AwayBeside(red, teal, red));
        Assert.Equal(teal, Theme.AwayBeside(red, darkRed, teal));
        Assert.Equal(Hex(0xE9EEF4), Theme.AwayBeside(red, darkRed, red));
    }
}
