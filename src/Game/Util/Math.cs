namespace Bexa;

public static class Math {
    /// <summary>
    /// Whether two numbers differ by less than epsilon times the sum of their absolute values. Only zero itself
    /// is nearly equal to zero.
    /// </summary>
    public static bool NearlyEqual(double a, double b, double epsilon) =>
        a == b || a != 0 && b != 0 && double.Abs(a - b) / (double.Abs(a) + double.Abs(b)) < epsilon;
}
