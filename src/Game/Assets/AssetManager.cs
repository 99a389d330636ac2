namespace OrvoFootball;

/// <summary>Loads the teams' pictures, and reads the text files of teams, uniforms and mods.</summary>
public partial class AssetManager : Component {
    public static AssetManager instance {
        get => Door<AssetManager>.Value;
        private set => Door<AssetManager>.Value = value;
    }

    sealed class Statics { public bool useModsAssets; }
    /// <summary>Whether portraits are first looked for in the mods folder.</summary>
    public static bool UseModsAssets {
        get => Shared<Statics>.Value.useModsAssets;
        set => Shared<Statics>.Value.useModsAssets = value;
    }

    protected override void Created() {
        if (instance is not null) {
            Node.Destroy();
            return;
        }
        instance = this;
    }

    public static bool IsPlatformThatSupportsMods() => false;
}
