namespace OrvoFootball;

// The uniforms of the two sides.
public sealed partial class PersistentData {
    sealed class UniformStatics {
        public UniformConfig? homeUniformConfig, awayUniformConfig;
        public Picture? homeHelmet, homeJersey, homePants, awayHelmet, awayJersey, awayPants;
    }

    static UniformStatics WornUniforms => Shared<UniformStatics>.Value;

    /// <summary>
    /// Jerseys that already have their numbers. The game leaves it empty, because the window writes the numbers.
    /// </summary>
    public readonly UniformFactory uniformFactory = new();

    public static ref UniformConfig? homeUniformConfig => ref WornUniforms.homeUniformConfig;
    public static ref UniformConfig? awayUniformConfig => ref WornUniforms.awayUniformConfig;
    public static ref Picture? homeHelmet => ref WornUniforms.homeHelmet;
    public static ref Picture? homeJersey => ref WornUniforms.homeJersey;
    public static ref Picture? homePants => ref WornUniforms.homePants;
    public static ref Picture? awayHelmet => ref WornUniforms.awayHelmet;
    public static ref Picture? awayJersey => ref WornUniforms.awayJersey;
    public static ref Picture? awayPants => ref WornUniforms.awayPants;

    public static UniformConfig? GetUserUniformConfig() => Sides.User.Uniform;
    public static UniformConfig? GetCompUniformConfig() => Sides.Other.Uniform;
    public static Picture? GetUserHelmetTexture() => Sides.User.Helmet;
    public static Picture? GetUserJerseyTexture() => Sides.User.Jersey;
    public static Picture? GetUserPantTexture() => Sides.User.Pants;
    public static Picture? GetCompHelmetTexture() => Sides.Other.Helmet;
    public static Picture? GetCompJerseyTexture() => Sides.Other.Jersey;
    public static Picture? GetCompPantTexture() => Sides.Other.Pants;

    /// <summary>Dresses both teams in their home and away uniforms, for a match that starts without a menu.</summary>
    public static void WearOwnUniforms() {
        (homeUniformConfig, homeHelmet, homeJersey, homePants) = FindUniform(GetHomeTeamData(), "HOME");
        (awayUniformConfig, awayHelmet, awayJersey, awayPants) = FindUniform(GetAwayTeamData(), "AWAY");
    }

    /// <summary>
    /// The team's uniform with that name, and its finished pieces. If there is none with that name, its first uniform.
    /// </summary>
    public static (UniformConfig?, Picture? Helmet, Picture? Jersey, Picture? Pants) FindUniform(
        TeamData team, string name) {
        var set = UniformAssetManager.GetUniformSet(team);
        if (set.GetNumberOfUniforms() == 0) return default;
        var config = set.GetUniformConfig(set.GetUniformIndexByName(name));
        Picture? Piece(UniformPiece type) => UniformAssetManager.GetPiece(set, config, type, team);
        return (config, Piece(UniformPiece.Helmets), Piece(UniformPiece.Jerseys), Piece(UniformPiece.Pants));
    }

    /// <summary>Forgets the composed uniforms when a match is left. The choice of uniforms stays.</summary>
    public void ClearUniforms() {
        uniformFactory.ClearSavedJerseys();
        homeHelmet = homeJersey = homePants = awayHelmet = awayJersey = awayPants = null;
    }
}
