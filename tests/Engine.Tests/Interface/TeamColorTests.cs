namespace OrvoFootball.Tests;

public class TeamColorTests {
    static Color Hex(int rgb) => Color.FromBytes(rgb >> 16, rgb >> 8 & 255, rgb & 255);

    [Theory]
    [InlineData(0x000000), InlineData(0xFFFFFF), InlineData(0xB81F31), InlineData(0x00727D)]
    [InlineData(0xF1C40F), InlineData(0x7F7F7F), InlineData(0x0B1016), InlineData(0x808000)]
    public void TextAndBarsInAnyTeamColorHaveEnoughContrast(int rgb) {
        var (background, ink) = Theme.TextOn(Hex(rgb));
        Assert.True(Theme.Contrast(background, ink) >= 4.5f);
        Assert.True(Theme.Contrast(Theme.BarOnNight(Hex(rgb)), Theme.Night) >= 1.5f);
    }

    /// <summary>
    /// Blue next to green, violet or brown can be told apart. Two shades of one color can't, nor
    /// dark gray and dark blue.
    /// </summary>
    [Theory]
    [InlineData(0x52683E, 0x1D3E78, true)]
    [InlineData(0x1D3E78, 0x5A34A6, true)]
    [InlineData(0x543615, 0x1D3E78, true)]
    [InlineData(0x641A0A, 0x7C1836, false)]
    [InlineData(0x004E4C, 0x00727D, false)]
    [InlineData(0x543615, 0x8F5705, false)]
    [InlineData(0x30363E, 0x004A62, false)]
    [InlineData(0xFFFFFF, 0xE9EEF4, false)]
    [InlineData(0x000000, 0x000000, false)]
    public void TheAwayTeamChangesItsColorOnlyIfItResemblesTheHomeTeamsColor(int home, int away, bool isKept) {
        Color hosts = Hex(home);
        Color guests = Hex(away);
        Color second = Hex(0xF1C40F);
        Assert.Equal(isKept ? guests : second, Theme.AwayBeside(hosts, guests, second));
        // The guests' second color is the hosts' own here, so guests who have to change must get a third one.
        var last = Theme.AwayBeside(hosts, guests, hosts);
        Assert.Equal(isKept, last == guests);
        Assert.Equal(last, Theme.AwayBeside(hosts, last, second));
    }
}
