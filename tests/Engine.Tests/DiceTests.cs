namespace OrvoFootball.Tests;

public class DiceTests {
    /// <summary>An empty range always gives its first number.</summary>
    [Fact]
    public void RandomIntegersStayBelowTheUpperLimit() {
        var dice = new Dice(3);
        var drawn = Enumerable.Range(0, 2000).Select(_ => dice.Int(-2, 3)).ToArray();
        Assert.Equal([-2, -1, 0, 1, 2], drawn.Distinct().Order());
        Assert.Equal(5, dice.Int(5, 5));
        Assert.Equal(5, dice.Int(5, -8));
        Assert.InRange(dice.Int(int.MinValue, int.MaxValue), int.MinValue, int.MaxValue);
    }
}
