namespace Bexa;

public static class CameraExtentions {
    /// <summary>How much deeper the first lies, in whole steps.</summary>
    public static int CameraCompareDepth(this Camera c1, Camera c2) => (int)MathF.Round(c1.depth - c2.depth);

    /// <summary>All that are on, the lowest depth first.</summary>
    public static Camera[] GetAllCameraDepthSorted() => [.. World.Current.FindAll<Camera>().Where(camera => camera.isOn).OrderBy(camera => camera.depth)];
}
