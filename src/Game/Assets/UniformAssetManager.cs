namespace OrvoFootball;

/// <summary>Finds what a team can wear, wherever the team comes from, and makes finished pieces of it.</summary>
public static class UniformAssetManager {
    public static UniformSet GetUniformSet(TeamData teamData) =>
        teamData.TeamIndex < TeamAssetManager.NUMBER_OF_DEFAULT_TEAMS ? LoadUniformSetForDefaultTeam(teamData)
        : teamData.IsUserCreatedTeam || TeamAssetManager.GetTeamAssetType(teamData.TeamIndex) == TeamAssetType.RESOURCES ? new UniformSet(teamData)
        : UniformModManager.LoadUniformSet(teamData.TeamIndex - TeamAssetManager.GetNumberOfBaseTeams());

    public static UniformSet LoadUniformSetForDefaultTeam(TeamData teamData) {
        var bundle = PersistentData.instance.LoadBundle($"teamuniforms/team_{teamData.TeamIndex}");
        return new UniformSet(bundle?.LoadAll<string>() ?? [], bundle?.LoadAll<Picture>().Select(piece => (piece.Name, (Picture?)piece)) ?? [], teamData);
    }

    /// <summary>
    /// A helmet, jersey or pants as the uniform wants it: the team's own as it is, one that all teams share in the uniform's colors, and a
    /// helmet with the team's mark if it has one. For one that is missing the first of its kind is worn.
    /// </summary>
    public static Picture? GetPiece(UniformSet set, UniformConfig config, UniformPiece type, TeamData teamData) {
        var (name, colors, isColored) = type switch {
            UniformPiece.Helmets => (config.HelmetName, new[] { config.HelmetColor1, config.HelmetColor2, config.HelmetColor3, config.HelmetColor4 },
                config.HelmetHasCustomColors()),
            UniformPiece.Jerseys => (config.JerseyName, [config.JerseyColor1, config.JerseyColor2, config.JerseyColor3, config.JerseyColor4],
                config.JerseyHasCustomColors()),
            _ => (config.PantName, [config.PantColor1, config.PantColor2, config.PantColor3, config.PantColor4], config.PantsHasCustomColors()),
        };
        if (set.IsTextureABaseTexture(type, name)) return set.GetPieceTexture(type, set.GetUniformPieceIndexByName(type, name));
        if (PersistentData.instance.LoadBundle(BundleOf(type)) is not { } shared) return null;
        if ((shared.Load<Picture>(name) ?? shared.LoadAll<Picture>().FirstOrDefault()) is not { } mask) return null;
        // A piece without colors keeps those of its mask.
        Color[] paint = isColored ? [.. colors.Select(AssetManager.ConvertToColor)] : [new(1, 0, 0), new(0, 1, 0), new(0, 0, 1), Color.White];
        // The window paints it beside the game's own thread, and could not ask for the logo there.
        var logo = type == UniformPiece.Helmets && config.HelmetHasLogo() ? teamData.GetMidfieldLogo() : null;
        return new(mask.Width / 2, mask.Height / 2, () => {
            var piece = new Stencil(mask).Paint(paint[0], paint[1], paint[2], paint[3]);
            if (logo is not null) WriteLogoOnHelmet(piece, logo);
            return piece.Pixels;
        }) { Name = name };
    }

    const int LogoSize = 80;

    /// <summary>The bundle of the pieces that all teams share.</summary>
    public static string BundleOf(UniformPiece type) => "custom_" + type.ToString().ToLowerInvariant();

    /// <summary>Paints the team's mark on both sides of a helmet, which has to be a picture of its own.</summary>
    public static void WriteLogoOnHelmet(Picture helmetTexture, Picture logo) {
        var small = TextureUtility.FlipTextureHorizontally(TextureUtility.ResizeTexture(logo, LogoSize, LogoSize));
        TextureUtility.WriteTextureOnTopOfTexture(helmetTexture, TextureUtility.RotateTextureAnyAngle(small, 70), 210, 335);
        TextureUtility.WriteTextureOnTopOfTexture(helmetTexture, TextureUtility.RotateTextureAnyAngle(small, 110), 390, 313);
    }

    /// <summary>Deletes the file of a mod team's uniform. The uniforms of all other teams belong to their records.</summary>
    public static void DeleteUniform(int teamIndex, string uniformName) {
        if (TeamAssetManager.GetTeamAssetType(teamIndex) == TeamAssetType.MODS)
            UniformModManager.DeleteUniform(teamIndex - TeamAssetManager.GetNumberOfBaseTeams(), uniformName);
    }
}
