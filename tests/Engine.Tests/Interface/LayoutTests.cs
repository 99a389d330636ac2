namespace OrvoFootball.Tests;

public class LayoutTests {
    static float[] Xs(Element row) => [.. row.Children.Select(c => c.Position.X)];

    [Fact]
    public void ALayoutRowSharesItsSpareWidthAmongItsElements() {
        using var world = Worlds.New();
        var ui = new Layout(world.Screen);
        Element a = null!;
        Element b = null!;
        Element c = null!;
        var row = ui.Row(r => {
            r.Box(out a, Theme.Blue).Sized(50, 20);
            r.Box(out b, Theme.Blue).High(20).Share(1);
            r.Box(out c, Theme.Blue).High(40).Share(2);
        }).Gap(10).Padded(5).Sized(380, 60);
        Assert.Equal([5, 65, 175], Xs(row));
        Assert.Equal((100, 200), (b.Size.X, c.Size.X));
        Assert.Equal((20, 10), (a.Position.Y, c.Position.Y));
        a.IsShown = false;
        Assert.Equal((5, 120), (b.Position.X, b.Size.X));
        Assert.Equal("b", b.Name);
    }

    [Fact]
    public void ElementsWithoutASizeGrowWithTheirTextAndSoDoTheirParents() {
        using var world = Worlds.New();
        Element name = null!;
        Element inner = null!;
        var row = new Layout(world.Screen).Row(r => {
            r.Column(out inner, column => column.Text(out name, "", "t40"));
            r.Box(Theme.Blue).Sized(10, 10);
        }).Gap(0);
        name.Text = "MANTAS";
        Assert.Equal((name.TextWidth, 44), (inner.Size.X, inner.Size.Y));
        Assert.Equal(name.TextWidth, row[1].Position.X);
        Assert.Equal(name.TextWidth + 10, row.Size.X);
        row.Items(Align.End, Align.Start).Wide(500);
        Assert.Equal(490, row[1].Position.X);
    }

    [Fact]
    public void TheColumnsOfAGridAreEquallyWide() {
        using var world = Worlds.New();
        var grid = new Layout(world.Screen).Grid(3, g => {
            for (int i = 0; i < 5; i++) g.Box(Theme.Blue).High(i == 1 ? 30 : 20);
        }).Wide(332);
        Assert.Equal([0, 116, 232, 0, 116], Xs(grid));
        Assert.Equal((100, 46, 66), (grid[4].Size.X, grid[4].Position.Y, grid.Size.Y));
    }
}
