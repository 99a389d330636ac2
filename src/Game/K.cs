namespace OrvoFootball;
public static class K {
    public static readonly float[] P = Read();
    static float[] Read() { var p = new float[40]; for (int i = 0; i < 40; i++) p[i] = float.TryParse(Environment.GetEnvironmentVariable($"P{i}"), System.Globalization.CultureInfo.InvariantCulture, out float v) ? v : float.NaN; return p; }
    public static float Of(int i, float d) => float.IsNaN(P[i]) ? d : P[i];
}
