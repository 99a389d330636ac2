namespace OrvoFootball;

/// <summary>What is seen all around a stadium. It is told, not stored: the window paints it in the light of the match.</summary>
public sealed class CubeMap {
    /// <summary>What stands on the horizon: "city" or "mountains".</summary>
    public string horizon = "";
    /// <summary>How much of the sky is covered, from 0 to 1.</summary>
    public float clouds;
    public bool hasStars;
}

/// <summary>The sky of the running match.</summary>
public sealed class SkyMaterial {
    public CubeMap? Texture { get; internal set; }
    /// <summary>0.5 of each channel leaves the sky as it is.</summary>
    public Color Tint { get; internal set; } = new(0.5f, 0.5f, 0.5f);
    /// <summary>In degrees around the upright axis.</summary>
    public float Rotation { get; internal set; }
    public float Exposure { get; internal set; } = 1;
}
