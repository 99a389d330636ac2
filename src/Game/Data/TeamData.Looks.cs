namespace OrvoFootball;

// A team's colors, uniforms and field.
public sealed partial class TeamData {
    public Color GetPrimaryColor() => primaryColor is { } c ? new Color(c[0], c[1], c[2]) : teamFile.GetPrimaryColor();
    public Color GetSecondaryColor() =>
        secondaryColor is { } c ? new Color(c[0], c[1], c[2]) : teamFile.GetSecondaryColor();
    public Color GetAlternateColor() =>
        alternateColor is { } c ? new Color(c[0], c[1], c[2]) : teamFile.GetAlternateColor();
    public bool DoesTeamUseCustomColors() => primaryColor is not null;
    public void RestoreColorsToDefault() => primaryColor = secondaryColor = alternateColor = null;

    public void SetCustomColorScheme(Color primary, Color secondary, Color alternate) {
        primaryColor = [primary.R, primary.G, primary.B];
        secondaryColor = [secondary.R, secondary.G, secondary.B];
        alternateColor = [alternate.R, alternate.G, alternate.B];
    }

    public int GetNumberOfCustomUniforms() => CustomUniforms.Count;
    /// <summary>The index of a uniform among the team's own; -1 when there is none with that name.</summary>
    public int FindUniformConfigByName(string name) =>
        CustomUniforms.FindIndex(uniform => uniform.UniformSetName == name);
    public void AddUniform(UniformConfig config) => CustomUniforms.Add(config);

    public void DeleteUniform(string name) {
        if (FindUniformConfigByName(name) is >= 0 and var position) CustomUniforms.RemoveAt(position);
    }

    public void OverrideUniformAt(int position, UniformConfig config) {
        if ((uint)position < (uint)CustomUniforms.Count) {
            CustomUniforms[position] = config;
            return;
        }
        World.Current.Log.Warning($"Attempting to replace a uniform at position: {position} "
            + "which is outside the bounds of the uniform list.");
    }

    public void SetCustomLogo(CustomLogoData? logo) => CustomLogo = logo;

    public bool DoesTeamUseCustomEndzone() => customEndzone != "";
    public string GetCustomEndzoneName() => customEndzone;
    public void SetCustomEndzone(string name) => customEndzone = name;

    public bool DoesTeamUseCustomBuildInFieldTexture() => customField != "";
    public string GetCustomBuiltInFieldTextureName() => customField;
    public void SetCustomField(string name) => customField = name;
    public bool DoesTeamUseCustomExternalFieldTexture() => GetCustomExternalFieldTextureName() != "";
    public string GetCustomExternalFieldTextureName() => teamFile.GetCustomExternalFieldTextureName();

    public float GetTeamHashLocation() => teamFile.GetCustomFieldHashLocation();
    public float GetTeamPATLocation() => teamFile.GetCustomFieldPATLocation();
    public void SetTeamHashLocation(string text) => teamFile.SetTeamHashLocation(text);
    public void SetTeamPATLocation(string text) => teamFile.SetTeamPATLocation(text);
}
