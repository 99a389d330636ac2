using System.Numerics;
using OrvoFootball.Desktop;

namespace OrvoFootball.Tests;

public sealed class ViewPointTests {
    /// <summary>What rules ask a lens is where the window draws it.</summary>
    [Theory]
    [InlineData(0, 2, 3)]
    [InlineData(-4, 0, 8)]
    [InlineData(2, 1, -1)]
    public void ALensTellsWhereTheWindowDraws(float x, float y, float z) {
        var view = new ViewPoint(new(0.5f, 2.88f, -4.8f), new(0, 0.05f, 0), 66, 0.145f);
        Vector3 point = new(x, y, z);
        var drawn = Vector4.Transform(Vector4.Transform(new Vector4(point, 1), view.View), view.Projection(1280 / 720f));
        Assert.True(view.Lens.ToScreen(point, out var seen));
        Assert.Equal(640 * (1 + drawn.X / drawn.W), seen.X, 0.01f);
        Assert.Equal(360 * (1 - drawn.Y / drawn.W), seen.Y, 0.01f);
        Assert.True(Vector3.Distance(Vector3.Normalize(point - view.Eye), view.Lens.ToRay(seen)) < 1e-4f);
        Assert.False(view.Lens.ToScreen(2 * view.Eye - point, out _));
    }
}
