using OrvoFootball;

namespace Bexa;

public static class Utility {
    /// <summary>Always false, because the game never runs inside an editor.</summary>
    public static bool isWinEditor => false;
    public static bool isOSXEditorget => false;
    public static string version => PersistentData.gameVersion;
    public static string engineVersion => $"{typeof(World).Assembly.GetName().Version}";

    public static int CameraCompareDepth(Camera c1, Camera c2) => CameraExtentions.CameraCompareDepth(c1, c2);
    public static Camera[] GetAllCameraDepthSorted() => CameraExtentions.GetAllCameraDepthSorted();

    public static string BuildString(params string[] strings) => string.Concat(strings);
}
