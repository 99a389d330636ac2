namespace OrvoFootball;

/// <summary>
/// Loads a team's uniforms, wherever the team comes from, and makes their helmets, jerseys and pants.
/// </summary>
public static class UniformAssetManager {
    public static UniformSet GetUniformSet(TeamData teamData) {
        int index = teamData.TeamIndex;
        if (index < TeamAssetManager.NUMBER_OF_DEFAULT_TEAMS) return LoadUniformSetForDefaultTeam(teamData);
        if (teamData.IsUserCreatedTeam || TeamAssetManager.GetTeamAssetType(index) == TeamAssetType.RESOURCES)
            return new UniformSet(teamData);
        return UniformModManager.LoadUniformSet(index - TeamAssetManager.GetNumberOfBaseTeams());
    }

    public static UniformSet LoadUniformSetForDefaultTeam(TeamData teamData) {
        var bundle = PersistentData.instance.LoadBundle($"teamuniforms/team_{teamData.TeamIndex}");
        var texts = bundle?.LoadAll<string>() ?? [];
        var pieces = bundle?.LoadAll<Picture>() ?? [];
        return new UniformSet(texts, pieces.Select(piece => (piece.Name, (Picture?)piece)), teamData);
    }

    /// <summary>
    /// A uniform's helmet, jersey or pants. The team's own pieces keep their colors, and shared ones get the uniform's.
    /// A shared helmet also gets the team's logo, if the uniform has it. A missing piece is replaced with the first
    /// shared one.
    /// </summary>
    public static Picture? GetPiece(UniformSet set, UniformConfig config, UniformPiece type, TeamData teamData) {
        var (name, colors, isColored) = type switch {
            UniformPiece.Helmets => (
                config.HelmetName,
                new[] { config.HelmetColor1, config.HelmetColor2, config.HelmetColor3, config.HelmetColor4 },
                config.HelmetHasCustomColors()),
            UniformPiece.Jerseys => (
                config.JerseyName,
                [config.JerseyColor1, config.JerseyColor2, config.JerseyColor3, config.JerseyColor4],
                config.JerseyHasCustomColors()),
            _ => (
                config.PantName,
                [config.PantColor1, config.PantColor2, config.PantColor3, config.PantColor4],
                config.PantsHasCustomColors()),
        };
        if (set.IsTextureABaseTexture(type, name))
            return set.GetPieceTexture(type, set.GetUniformPieceIndexByName(type, name));
        if (PersistentData.instance.LoadBundle(BundleOf(type)) is not { } shared) return null;
        var mask = shared.Load<Picture>(name) ?? shared.LoadAll<Picture>().FirstOrDefault();
        if (mask is null) return null;

        // A piece without colors keeps those of its mask.
        Color[] paint = isColored
            ? [.. colors.Select(AssetManager.ConvertToColor)]
            : [new(1, 0, 0), new(0, 1, 0), new(0, 0, 1), Color.White];
        // The logo is loaded here, because the piece is painted on another thread, which could not load it.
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

    /// <summary>
    /// Paints the team's logo on both sides of a helmet. This changes the picture, so nothing else may use it.
    /// </summary>
    public static void WriteLogoOnHelmet(Picture helmetTexture, Picture logo) {
        var small = TextureUtility.FlipTextureHorizontally(TextureUtility.ResizeTexture(logo, LogoSize, LogoSize));
        var oneSide = TextureUtility.RotateTextureAnyAngle(small, angle: 70);
        var otherSide = TextureUtility.RotateTextureAnyAngle(small, angle: 110);
        TextureUtility.WriteTextureOnTopOfTexture(helmetTexture, oneSide, xLocation: 210, yLocation: 335);
        TextureUtility.WriteTextureOnTopOfTexture(helmetTexture, otherSide, xLocation: 390, yLocation: 313);
    }

    /// <summary>Deletes the file of a mod team's uniform. Other teams have no such files.</summary>
    public static void DeleteUniform(int teamIndex, string uniformName) {
        if (TeamAssetManager.GetTeamAssetType(teamIndex) == TeamAssetType.MODS)
            UniformModManager.DeleteUniform(teamIndex - TeamAssetManager.GetNumberOfBaseTeams(), uniformName);
    }
}
