using System.Runtime.CompilerServices;

namespace OrvoFootball.Desktop;

/// <summary>
/// Where the stands keep the sun from the field: one value for each yard, with smooth steps between them.
/// </summary>
sealed class StandShade {
    const int Across = (int)FieldPicture.WidthYards + 2, Along = (int)FieldPicture.LengthYards + 2;

    readonly float[] sunlitShares = new float[Across * Along];

    internal StandShade(in MatchDay day) {
        var sun = Air.Of(day.Conditions).Sun;
        HasSun = Air.Of(day.Conditions).Grass.Sun != default;
        if (!HasSun) return;
        var shape = new StadiumShape(day.Arena);
        Parallel.For(0, Along, row => {
            for (int column = 0; column < Across; column++) {
                var place = new Vector3(column - Across / 2, 0.1f, row - Along / 2);
                // The sun is not a point, so four rays soften the shadow's edge.
                float seen = 0;
                seen += shape.LightFrom(place + new Vector3(-0.25f, 0, -0.25f), sun);
                seen += shape.LightFrom(place + new Vector3(0.25f, 0, -0.25f), sun);
                seen += shape.LightFrom(place + new Vector3(0.25f, 0, 0.25f), sun);
                seen += shape.LightFrom(place + new Vector3(-0.25f, 0, 0.25f), sun);
                sunlitShares[row * Across + column] = seen / 4;
            }
        });
    }

    internal bool HasSun { get; }

    /// <summary>Share of the sun that reaches a point, given in yards from midfield.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal float At(float x, float z) {
        float u = Math.Clamp(x + Across / 2, 0, Across - 1.01f);
        float v = Math.Clamp(z + Along / 2, 0, Along - 1.01f);
        int left = (int)u;
        int low = (int)v;
        int at = low * Across + left;
        float lower = float.Lerp(sunlitShares[at], sunlitShares[at + 1], u - left);
        float upper = float.Lerp(sunlitShares[at + Across], sunlitShares[at + Across + 1], u - left);
        return float.Lerp(lower, upper, v - low);
    }

    /// <summary>Writes the share of the sun at many points with the same x, given in yards from midfield.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal void Fill(float x, float[] along, float[] to) {
        float u = Math.Clamp(x + Across / 2, 0, Across - 1.01f);
        int left = (int)u;
        Span<float> yards = stackalloc float[Along];
        for (int row = 0; row < Along; row++)
            yards[row] = float.Lerp(sunlitShares[row * Across + left], sunlitShares[row * Across + left + 1], u - left);
        for (int i = 0; i < to.Length; i++) {
            float v = Math.Clamp(along[i] + Along / 2, 0, Along - 1.01f);
            int low = (int)v;
            to[i] = float.Lerp(yards[low], yards[low + 1], v - low);
        }
    }

    /// <summary>
    /// Share of the sun that reaches a man: at least 0.1, because some light is reflected, and 1 in a match without
    /// sun. Places are in units.
    /// </summary>
    internal float On(Vector3 place) {
        if (!HasSun) return 1;
        var yards = StadiumShape.ToYards(place);
        return 0.1f + 0.9f * At(yards.X, yards.Z);
    }
}
