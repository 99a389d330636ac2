namespace Bexa;

public static class CameraExtentions {
    /// <summary>The first camera's depth minus the second one's, rounded.</summary>
    public static int CameraCompareDepth(this Camera c1, Camera c2) => (int)MathF.Round(c1.depth - c2.depth);

    /// <summary>All cameras that are on, the lowest depth first.</summary>
    public static Camera[] GetAllCameraDepthSorted() =>
        [.. World.Current.FindAll<Camera>().Where(camera => camera.isOn).OrderBy(camera => camera.depth)];
}
