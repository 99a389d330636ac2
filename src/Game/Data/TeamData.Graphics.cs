namespace OrvoFootball;

// A team's pictures: its logos, end zone and field.
public sealed partial class TeamData {
    public Picture? GetSmallLogo() =>
        CustomLogo is null ? AssetManager.GetSmallTeamLogo(TeamIndex) : TeamDataCache.GetCustomTeamLogo(this);
    public Picture? GetMediumLogo() =>
        CustomLogo is null ? AssetManager.GetMediumTeamLogo(TeamIndex) : TeamDataCache.GetCustomTeamLogo(this);
    public Picture? GetLargeLogo() =>
        CustomLogo is null ? AssetManager.GetLargeTeamLogo(TeamIndex) : TeamDataCache.GetCustomTeamLogo(this);
    public Picture? GetTinyLogo() =>
        CustomLogo is null ? AssetManager.GetTinyTeamLogo(TeamIndex) : TeamDataCache.GetCustomTeamLogo(this);
    /// <summary>
    /// The logo at midfield. It is shared: to change it, take the copy from <see cref="GetMidfieldLogoTexture"/>.
    /// </summary>
    public Picture? GetMidfieldLogo() => GetLargeLogo();
    public Picture? GetMidfieldLogoTexture() => GetMidfieldLogo() is { } logo ? TextureExtension.Copy(logo) : null;

    /// <summary>The team's end zone. One that the user chose is painted in the team's colors.</summary>
    public Picture? GetEndzoneGraphic() {
        if (!DoesTeamUseCustomEndzone())
            return HasNewNameOrColors ? GetNamedEndZone() : AssetManager.GetEndzoneGraphic(TeamIndex);
        if (PersistentData.instance.LoadBundle("custom_endzones") is not { } endzones) return null;
        var all = endzones.LoadAll<Picture>();
        var mask = all.FirstOrDefault(picture =>
            picture.Name.Equals(customEndzone, StringComparison.OrdinalIgnoreCase));
        if (mask is null) {
            World.Current.Log.Warning($"Unable to find custom endzone named: {customEndzone} in the "
                + "custom_endzone asset bundle. Loading first in bundle");
            mask = all.FirstOrDefault();
        }
        if (mask is null) return null;
        return TextureUtility.Colored(mask, GetPrimaryColor(), GetSecondaryColor(), GetAlternateColor(), Color.White);
    }

    /// <summary>Whether a user has given a built-in team another name or other colors.</summary>
    bool HasNewNameOrColors =>
        TeamIndex < TeamAssetManager.NUMBER_OF_DEFAULT_TEAMS
        && (DoesTeamUseCustomColors() || GetName() != TeamAssetManager.LoadTeamFile(TeamIndex).GetName());

    sealed class LastNamedEndZone {
        public (string Name, Color First, Color Second, Color Third) Look;
        public Picture? Picture;
    }

    /// <summary>
    /// The end zone with the team's name, as the stadium shows it. The last one is kept, because the field editor needs
    /// it for each field that the user tries.
    /// </summary>
    public Picture GetNamedEndZone() {
        (string Name, Color First, Color Second, Color Third) look =
            (GetName(), GetPrimaryColor(), GetSecondaryColor(), GetAlternateColor());
        var last = Shared<LastNamedEndZone>.Value;
        if (last.Picture is { } picture && last.Look == look) return picture;
        last.Look = look;
        return last.Picture = new NamedEndZone(look.Name, look.First, look.Second, look.Third)
            .Paint(FieldManager.EndZoneWide, FieldManager.EndZoneHigh);
    }

    public Picture? GetEndZoneGraphicSwtich() =>
        GetEndzoneGraphic() is { } endzone ? TextureExtension.Copy(endzone) : null;

    public Picture? GetCustomBuiltInFieldTexture() =>
        PersistentData.instance.LoadBundle("fieldtextures")?.Load<Picture>(customField);

    /// <summary>
    /// The field from the mods folder that the team's file names; null, and a line in the log, if it cannot be read.
    /// </summary>
    public Picture? GetCustomExternalFieldTexture() {
        try {
            return ModManager.LoadCustomField(GetCustomExternalFieldTextureName());
        } catch (FileNotFoundException failure) {
            World.Current.Log.Warning(failure.Message);
            return null;
        }
    }
}
