using OrvoFootball.Desktop;

namespace OrvoFootball.Tests;

public sealed class ViewPointTests {
    /// <summary>A lens must tell exactly where on the screen the window draws a point.</summary>
    [Theory]
    [InlineData(0, 2, 3)]
    [InlineData(-4, 0, 8)]
    [InlineData(2, 1, -1)]
    public void TheCalculatedScreenPositionOfAPointMatchesWhereItIsDrawn(float x, float y, float z) {
        var view = new ViewPoint(new(0.5f, 2.88f, -4.8f), new(0, 0.05f, 0), 66, 0.145f);
        Vector3 point = new(x, y, z);
        var drawn = Vector4.Transform(Vector4.Transform(new Vector4(point, 1), view.View),
            view.Projection(1280 / 720f));
        Assert.True(view.Lens.ToScreen(point, out var seen));
        Assert.Equal(640 * (1 + drawn.X / drawn.W), seen.X, 0.01f);
        Assert.Equal(360 * (1 - drawn.Y / drawn.W), seen.Y, 0.01f);
        Assert.True(Vector3.Distance(Vector3.Normalize(point - view.Eye), view.Lens.ToRay(seen)) < 1e-4f);
        Assert.False(view.Lens.ToScreen(2 * view.Eye - point, out _));
    }

    /// <summary>The interface is centered and as large as possible, and the field has to fit behind it.</summary>
    [Theory]
    [InlineData(1024, 768)]
    [InlineData(1720, 720)]
    [InlineData(600, 900)]
    public void PassButtonsStayOverTheReceiversInAWindowOfAnyShape(int width, int height) {
        var lens = Lens.At(new(0.5f, 2.88f, -4.8f), new(0, 0.05f, 0), 66, 0.145f);
        var point = new Vector3(-1, 1, 3);
        var view = new ViewPoint(lens.In(width / (float)height));
        var drawn = Vector4.Transform(Vector4.Transform(new Vector4(point, 1), view.View),
            view.Projection(width / (float)height));
        Assert.True(lens.ToScreen(point, out var seen));
        var fit = Fit.Into(width, height);
        var pixel = new Vector2(1 + drawn.X / drawn.W, 1 - drawn.Y / drawn.W) * new Vector2(width, height) / 2;
        Assert.True(Vector2.Distance(seen * fit.Scale + fit.Offset, pixel) < 0.01f);
    }
}
