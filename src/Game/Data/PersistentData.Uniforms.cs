namespace OrvoFootball;

// The uniforms of the two sides.
public sealed partial class PersistentData {
    sealed class UniformStatics {
        public UniformConfig? homeUniformConfig, awayUniformConfig;
        public Picture? homeHelmet, homeJersey, homePants, awayHelmet, awayJersey, awayPants;
    }

    static UniformStatics Worn => Shared<UniformStatics>.Value;

    /// <summary>Jerseys of the current match that already have their numbers.</summary>
    public readonly UniformFactory uniformFactory = new();

    public static ref UniformConfig? homeUniformConfig => ref Worn.homeUniformConfig;
    public static ref UniformConfig? awayUniformConfig => ref Worn.awayUniformConfig;
    public static ref Picture? homeHelmet => ref Worn.homeHelmet;
    public static ref Picture? homeJersey => ref Worn.homeJersey;
    public static ref Picture? homePants => ref Worn.homePants;
    public static ref Picture? awayHelmet => ref Worn.awayHelmet;
    public static ref Picture? awayJersey => ref Worn.awayJersey;
    public static ref Picture? awayPants => ref Worn.awayPants;

    public static UniformConfig? GetUserUniformConfig() => Sides.User.Uniform;
    public static UniformConfig? GetCompUniformConfig() => Sides.Other.Uniform;
    public static Picture? GetUserHelmetTexture() => Sides.User.Helmet;
    public static Picture? GetUserJerseyTexture() => Sides.User.Jersey;
    public static Picture? GetUserPantTexture() => Sides.User.Pants;
    public static Picture? GetCompHelmetTexture() => Sides.Other.Helmet;
    public static Picture? GetCompJerseyTexture() => Sides.Other.Jersey;
    public static Picture? GetCompPantTexture() => Sides.Other.Pants;

    /// <summary>Dresses both teams in their home and away uniforms, for a match that starts without a menu.</summary>
    public static void WearOwnKits() {
        (homeUniformConfig, homeHelmet, homeJersey, homePants) = FindUniform(GetHomeTeamData(), "HOME");
        (awayUniformConfig, awayHelmet, awayJersey, awayPants) = FindUniform(GetAwayTeamData(), "AWAY");
    }

    /// <summary>The team's uniform with that name, and its finished pieces. If there is none with that name, its first uniform.</summary>
    public static (UniformConfig?, Picture? Helmet, Picture? Jersey, Picture? Pants) FindUniform(TeamData team, string name) {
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
