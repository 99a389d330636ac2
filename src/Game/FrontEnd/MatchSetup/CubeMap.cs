namespace OrvoFootball;

/// <summary>
/// The surroundings of a stadium. They are described, not stored: the window paints them in the light of the match.
/// </summary>
public sealed class CubeMap {
    /// <summary>The landscape on the horizon: "city", "mountains", "plains" or "desert".</summary>
    public string horizon = "";
    /// <summary>How much of the sky is cloudy, from 0 to 1.</summary>
    public float clouds;
    public bool hasStars;
}

/// <summary>The sky of a match.</summary>
public sealed class SkyMaterial {
    const string DefaultSky = "default";

    public CubeMap? Texture { get; private set; }
    /// <summary>Colors the sky. With 0.5 in each channel, the sky stays as it is.</summary>
    public Color Tint { get; private set; } = new(0.5f, 0.5f, 0.5f);
    /// <summary>In degrees around the vertical axis.</summary>
    public float Rotation { get; private set; }
    public float Exposure { get; private set; } = 1;

    /// <summary>The sky over the chosen stadium, for the match's weather and time of day.</summary>
    public static SkyMaterial OfMatch() {
        string suffix = PersistentData.weather != 0 ? "cloudy" : "sunny";
        if (PersistentData.timeOfDay == 1) suffix = "night";
        var data = PersistentData.instance;
        var stadium = PersistentData.stadiumSet;
        var sky = new SkyMaterial();
        string name = BundleNameOf(stadium?.skyboxName ?? DefaultSky, suffix);
        var bundle = data.LoadBundle(name);
        if (bundle is null) {
            name = BundleNameOf(DefaultSky, suffix);
            bundle = data.LoadBundle(name);
        } else if (stadium is not null) {
            sky.Tint = stadium.skyboxTint;
            sky.Exposure = stadium.skyboxExposure;
            sky.Rotation = stadium.skyboxRotation;
        }
        sky.Texture = bundle?.LoadAll<CubeMap>().FirstOrDefault();
        if (sky.Texture is null) World.Current.Log.Warning($"Unable to load skybox texture in AssetBundle: {name}");
        data.UnloadAssetBundle(bundle, unloadAllObjects: false);
        return sky;
    }

    static string BundleNameOf(string sky, string suffix) => $"skybox_textures/{sky}_{suffix}";
}
