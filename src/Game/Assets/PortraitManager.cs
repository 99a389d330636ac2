namespace OrvoFootball;

/// <summary>Loads the portraits of players and coaches, and caches those of the two teams that are shown.</summary>
public sealed class PortraitManager : Component {
    public static PortraitManager self {
        get => Door<PortraitManager>.Value;
        private set => Door<PortraitManager>.Value = value;
    }

    public const int NUMBER_OF_COACH_PORTRAITS_PER_SKIN_TYPE = 65;
    public const int NUMBER_OF_PLAYER_PORTRAITS_PER_SKIN_TYPE = 99;
    /// <summary>The gray that becomes exactly the team's color; lighter grays become lighter.</summary>
    const int ClothGray = 215;
    static readonly Color NoTeamColor = Color.FromBytes(62, 82, 104);

    Picture?[] userTeamPortraits = [], compTeamPortraits = [];

    protected override void Created() {
        if (self is not null) {
            Node.Destroy();
            return;
        }
        self = this;
        ClearTeamPlayerPortraits();
    }

    /// <summary>
    /// Has to be called before another pair of teams is shown: portraits are cached by place in the roster alone.
    /// </summary>
    public void ClearTeamPlayerPortraits() {
        userTeamPortraits = new Picture?[TeamAssetManager.NUMBER_OF_PLAYERS_ON_ROSTER];
        compTeamPortraits = new Picture?[TeamAssetManager.NUMBER_OF_PLAYERS_ON_ROSTER];
    }

    /// <summary>The portrait of a player of one of the two teams, in his team's color.</summary>
    public Picture? GetPlayerPortrait(PlayerData player, bool onUserTeam) {
        var cache = onUserTeam ? userTeamPortraits : compTeamPortraits;
        if ((uint)player.IndexOnTeam >= (uint)cache.Length) return LoadPlayerPortrait(player);
        if (cache[player.IndexOnTeam] is { } known) return known;
        var portrait = LoadPlayerPortrait(player);
        var team = Sides.Of(onUserTeam).Team;
        if (portrait is not null && team is not null) portrait = ClothedIn(portrait, team.GetPrimaryColor());
        return cache[player.IndexOnTeam] = portrait;
    }

    /// <summary>A player's portrait in the team's color, or in gray blue without a team. It is not cached.</summary>
    public Picture? LoadPlayerPortrait(PlayerData player, TeamData? team) =>
        LoadPlayerPortrait(player.SkinColor, player.PortraitID, team);
    public Picture? LoadPlayerPortrait(int skinValue, int portraitID, TeamData? team) {
        if (LoadPlayerPortrait(skinValue, portraitID) is not { } portrait) return null;
        return ClothedIn(portrait, team?.GetPrimaryColor() ?? NoTeamColor);
    }

    public Picture? LoadPlayerPortrait(PlayerData player) => LoadPlayerPortrait(player.SkinColor, player.PortraitID);

    public Picture? LoadPlayerPortrait(int skinValue, int portraitID) {
        int tone = Math.Clamp(skinValue, 1, 6);
        return FromMods($"Player Portraits/Skin Tone {tone}", $"{portraitID}")
            ?? LoadPlayerPortraitFromAssetBundle(tone, portraitID);
    }

    public Picture? LoadPlayerPortraitFromAssetBundle(int skinValue, int portraitID) {
        int tone = Math.Clamp(skinValue, 1, 6);
        int number = portraitID % NUMBER_OF_PLAYER_PORTRAITS_PER_SKIN_TYPE;
        return PersistentData.instance.LoadBundle($"player_portraits/skin_tone_{tone}")?.Load<Picture>($"{number}");
    }

    public Picture? LoadCoachPortrait(int skinValue, int portraitID, int age) {
        int type = skinValue < 4 ? 1 : 2;
        int ageGroup = Math.Clamp((age - 30) / 10, 0, 3);
        if (FromMods($"Coach Portraits/Skin Type {type}", $"{portraitID}_{ageGroup}") is { } portrait) return portrait;
        int number = portraitID % NUMBER_OF_COACH_PORTRAITS_PER_SKIN_TYPE;
        return PersistentData.instance.LoadBundle($"coach_portraits/skin_tone_{type}")
            ?.Load<Picture>($"{number}_{ageGroup}");
    }

    static Picture? FromMods(string folder, string name) {
        if (!AssetManager.UseModsAssets) return null;
        string? file = ModManager.FindFile(ModManager.AppModPath + folder, name + ".png");
        return file is null ? null : ModManager.CreateTexture(file);
    }

    /// <summary>
    /// The portrait with its clothes in this color: every purely gray pixel is cloth. The shoulders reach the sides of
    /// the picture, where they fade out instead of being cut off.
    /// </summary>
    public static Picture ClothedIn(Picture portrait, Color color) => new(portrait.Width, portrait.Height, () => {
        var pixels = portrait.Pixels.ToArray();
        float[] alphas = [.. Enumerable.Range(0, portrait.Width).Select(x => AlphaAt((x + 0.5f) / portrait.Width))];
        for (int i = 0; i < pixels.Length; i++) {
            var pixel = pixels[i];
            if (pixel.A == 0) continue;
            byte alpha = (byte)(pixel.A * alphas[i % alphas.Length]);
            bool isCloth = pixel.R == pixel.G && pixel.G == pixel.B;
            pixels[i] = isCloth
                ? new(Dye(color.R, pixel.R), Dye(color.G, pixel.G), Dye(color.B, pixel.B), alpha)
                : new(pixel.R, pixel.G, pixel.B, alpha);
        }
        return pixels;
    }) { Name = portrait.Name };

    static byte Dye(float channel, byte light) => (byte)Math.Clamp(channel * 255 * light / ClothGray, 0, 255);

    /// <summary>The alpha at a place between the left side (0) and the right side (1).</summary>
    static float AlphaAt(float place) {
        const float fadeWidth = 0.14f;
        float t = Math.Min(1, Math.Min(place, 1 - place) / fadeWidth);
        return t * t * (3 - 2 * t);
    }
}
