namespace OrvoFootball.Tests;

public class TextTests {
    static Element Text(string text, string style = "t28") => new("text") { Text = text, Style = Theme.Style(style) };

    /// <summary>Digits of a clock are equally wide, so that its text keeps still while it runs.</summary>
    [Fact]
    public void TheWidthOfATextIsMeasuredFromItsFont() {
        // In the font file V is 1161 units wide and 1 is 1169, where 2048 units make up the font's size.
        float wide = Text("AV", "t28").TextWidth;
        Assert.Equal(wide, Text("av", "t28").TextWidth);
        Assert.InRange(wide, 28, 36);
        Assert.Equal(Text("111", "value").TextWidth, Text("000", "value").TextWidth);
        Assert.NotEqual(Text("A", "t28").TextWidth, Text("A", "t22").TextWidth);
        Assert.True(Text("Łódź", "b16").TextWidth > Text("Łód", "b16").TextWidth);
    }

    [Fact]
    public void ATextTooWideForItsSpaceIsFirstSqueezedAndThenShrunk() {
        var text = Text("CONSTANTINE VANTONGEREN", "t28");
        float whole = text.TextWidth;
        text.Wide(whole * 0.93f);
        Assert.Equal((28, 0.93f), (text.Block.Style.Size, MathF.Round(text.Block.Squeeze, 2)));
        text.Wide(whole * 0.6f);
        Assert.True(text.Block.Style.Size < 28 && text.Block.Squeeze >= 0.88f && !text.Block.IsTooLong);
        Assert.True(text.TextWidth <= whole * 0.6f + 0.1f);
        Assert.Equal(22, text.Block.Letters.Count);
        // A text too long for any line ends in an ellipsis.
        text.Text = new string('W', 500);
        Assert.True(text.Block.IsTooLong && text.TextWidth <= text.Size.X);
        Assert.Equal('\u2026', text.Block.Letters[^1].Character);
        Assert.All(text.Block.Letters, l => Assert.InRange(l.At.X, 0, text.Size.X));
        Assert.Empty(text.Wide(0).Block.Letters);
        // The ellipsis must also end before the edge.
        for (int width = 20; width < 120; width++) {
            var block = text.Wide(width).Block;
            float ellipsisWidth = block.Style.Face.Width('\u2026') * block.Style.Size * block.Squeeze;
            Assert.InRange(block.Letters[^1].At.X + ellipsisWidth, 0, width + 0.5f);
        }
    }

    /// <summary>A color tag colors only the words that it encloses.</summary>
    [Fact]
    public void LongTextIsWrappedOntoSeveralLines() {
        var text = Text("Sign or release <color=#ED435B>these</color> coaches first.\nThen go on.", "b14").Wrapped(130);
        Assert.Equal(20 * 4, text.Size.Y);
        Assert.All(text.Block.Letters, l => Assert.InRange(l.At.X, 0, 130));
        var colored = text.Block.Letters.Where(l => l.Color == Theme.Bad).Select(l => l.Character);
        Assert.Equal("these", string.Concat(colored));
        Assert.Equal("<color=red>", string.Concat(Text("<color=red>", "b14").Block.Letters.Select(l => l.Character)));
    }
}
