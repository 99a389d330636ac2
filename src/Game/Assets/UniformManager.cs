namespace OrvoFootball;

/// <summary>Holds the uniform that one player's model wears. The window draws him in it.</summary>
public class UniformManager : Component {
    /// <summary>
    /// The colors of the skin. Players have one of 1 to 6, from the lightest to the darkest; 0 is plain white.
    /// </summary>
    public static readonly IReadOnlyList<Color> skinTones = [
        Color.FromBytes(255, 255, 255),
        Color.FromBytes(214, 194, 177),
        Color.FromBytes(169, 146, 115),
        Color.FromBytes(155, 125, 90),
        Color.FromBytes(71, 61, 42),
        Color.FromBytes(55, 40, 24),
        Color.FromBytes(38, 20, 6),
    ];
    const int visorMaterialIndex = 0, helmetMaterialIndex = 1;

    public readonly UniformRenderer helmetRenderer = new(2);
    public readonly UniformRenderer upperBodyRenderer = new();
    public readonly UniformRenderer lowerBodyRenderer = new();
    public readonly UniformRenderer armSleevesRenderer = new();
    public readonly UniformRenderer armBandsRenderer = new();
    public readonly UniformRenderer skinRenderer = new();

    /// <summary>
    /// The uniform whose font and colors the window uses for the jersey's number. Null if the jersey already has it.
    /// </summary>
    public UniformConfig? numberConfig { get; private set; }
    public int jerseyNumber { get; private set; }

    public UniformManager() {
        HideArmSleeves();
        HideArmBands();
        HideHelmetVisor();
    }

    IEnumerable<UniformRenderer> Renderers =>
        [helmetRenderer, upperBodyRenderer, lowerBodyRenderer, armSleevesRenderer, armBandsRenderer, skinRenderer];

    public void SetHelmet(UniformConfig config, Picture helmetTexture) {
        SetHelmetFinish(config.HelmetIsChrome(), config.HelmetIsMatte());
        SetHelmetTexture(helmetTexture);
    }

    public void SetHelmetFinish(bool isChrome, bool isMatte) {
        var helmet = helmetRenderer.Own(helmetMaterialIndex);
        if (isChrome) helmet.gloss = UniformMaterial.Chrome;
        else helmet.gloss = isMatte ? UniformMaterial.Matte : UniformMaterial.Lacquer;
    }
    public void SetHelmetTexture(Picture tex) => helmetRenderer.Own(helmetMaterialIndex).mainTexture = tex;

    /// <summary>Puts a jersey on. If the match already has one for this name and number, that one is worn.</summary>
    public void SetJersey(UniformConfig uniformConfig, Picture baseTexture, string playerName, int jerseyNumber,
        UniformAssetType type) {
        var saved = PersistentData.instance?.uniformFactory.GetSavedJersey(playerName + jerseyNumber, type);
        SetJerseyTexture(saved ?? baseTexture);
        this.jerseyNumber = jerseyNumber;
        if (saved is null) numberConfig = uniformConfig;
    }

    public void SetJerseyTexture(Picture tex) {
        upperBodyRenderer.Own().mainTexture = tex;
        numberConfig = null;
    }

    /// <summary>Changes the pants of everybody who shares their material.</summary>
    public void SetPants(Picture pantTexture) => SetPantTexture(pantTexture);
    public void SetPantTexture(Picture tex) => lowerBodyRenderer.Shared().mainTexture = tex;
    public UniformMaterial GetOriginalPantsMaterial() => lowerBodyRenderer.Own();
    public void SetPantsMaterial(UniformMaterial pantsMaterial) => lowerBodyRenderer.Share(pantsMaterial);

    public void SetSkinTone(int i) => skinRenderer.Own().color = skinTones[Math.Clamp(i, 0, skinTones.Count - 1)];

    public void ShowArmSleeves(Color armSleeveColor) => Show(armSleevesRenderer, armSleeveColor);
    public void HideArmSleeves() => armSleevesRenderer.enabled = false;
    public void ShowArmBands(Color armBandColor) => Show(armBandsRenderer, armBandColor);
    public void HideArmBands() => armBandsRenderer.enabled = false;

    /// <summary>Shows the visor, which is partly transparent.</summary>
    public void ShowHelmetVisor(Color visorColor) =>
        GetVisorMaterial().color = IsSimulating ? Color.Clear : visorColor.WithAlpha(0.6f);
    public void HideHelmetVisor() => GetVisorMaterial().color = Color.Clear;

    public void HideUniformRenderers() => SetHidden(isHidden: true);
    public void ShowUniformRenderers() => SetHidden(isHidden: false);

    public UniformMaterial GetVisorMaterial() => helmetRenderer.Own(visorMaterialIndex);
    public UniformMaterial GetArmBandMaterial() => armBandsRenderer.Own();
    public UniformMaterial GetArmSleeveMaterial() => armSleevesRenderer.Own();
    public UniformRenderer GetArmSleevesRenderer() => armSleevesRenderer;
    public UniformRenderer GetArmBandsRenderer() => armBandsRenderer;

    /// <summary>Fast simulations of plays leave out visors, sleeves and arm bands.</summary>
    static bool IsSimulating => SpeedSimulationManager.instance?.IsRunning ?? false;

    static void Show(UniformRenderer renderer, Color color) {
        renderer.enabled = !IsSimulating;
        if (!IsSimulating) renderer.Own().color = color;
    }

    void SetHidden(bool isHidden) {
        foreach (var renderer in Renderers) renderer.isHidden = isHidden;
    }
}
