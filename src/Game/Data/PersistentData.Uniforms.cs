namespace OrvoFootball;

// What the two sides wear, and the bundles from which their things come.
public sealed partial class PersistentData {
    sealed class UniformStatics {
        public UniformConfig? homeUniformConfig, awayUniformConfig;
        public Picture? homeHelmet, homeJersey, homePants, awayHelmet, awayJersey, awayPants;
    }

    static UniformStatics Worn => Shared<UniformStatics>.Value;

    /// <summary>Jerseys that were composed in this run.</summary>
    public readonly UniformFactory uniformFactory = new();

    public static ref UniformConfig? homeUniformConfig => ref Worn.homeUniformConfig;
    public static ref UniformConfig? awayUniformConfig => ref Worn.awayUniformConfig;
    public static ref Picture? homeHelmet => ref Worn.homeHelmet;
    public static ref Picture? homeJersey => ref Worn.homeJersey;
    public static ref Picture? homePants => ref Worn.homePants;
    public static ref Picture? awayHelmet => ref Worn.awayHelmet;
    public static ref Picture? awayJersey => ref Worn.awayJersey;
    public static ref Picture? awayPants => ref Worn.awayPants;

    public static UniformConfig? GetUserUniformConfig() => userIsHome ? homeUniformConfig : awayUniformConfig;
    public static UniformConfig? GetCompUniformConfig() => userIsHome ? awayUniformConfig : homeUniformConfig;
    public static Picture? GetUserHelmetTexture() => userIsHome ? homeHelmet : awayHelmet;
    public static Picture? GetUserJerseyTexture() => userIsHome ? homeJersey : awayJersey;
    public static Picture? GetUserPantTexture() => userIsHome ? homePants : awayPants;
    public static Picture? GetCompHelmetTexture() => userIsHome ? awayHelmet : homeHelmet;
    public static Picture? GetCompJerseyTexture() => userIsHome ? awayJersey : homeJersey;
    public static Picture? GetCompPantTexture() => userIsHome ? awayPants : homePants;

    /// <summary>Dresses both teams in the kits that they bring along, for a match that no menu set up.</summary>
    public static void WearOwnKits() {
        (homeUniformConfig, homeHelmet, homeJersey, homePants) = OwnKit(GetHomeTeamIndex(), "HOME");
        (awayUniformConfig, awayHelmet, awayJersey, awayPants) = OwnKit(GetAwayTeamIndex(), "AWAY");
    }

    static (UniformConfig?, Picture?, Picture?, Picture?) OwnKit(int team, string name) {
        if (instance.LoadBundle($"teamuniforms/team_{team}") is not { } kits) return default;
        var config = kits.LoadAll<string>().Select(text => UniformConfig.FromText(text, (_, _) => true)).FirstOrDefault(kit => kit?.UniformSetName == name);
        return config is null ? default
            : (config, kits.Load<Picture>("helmets_" + config.HelmetName), kits.Load<Picture>("jerseys_" + config.JerseyName),
            kits.Load<Picture>("pants_" + config.PantName));
    }

    /// <summary>Forgets the composed uniforms when a match is left. The choice of uniforms stays.</summary>
    public void ClearUniforms() {
        uniformFactory.ClearSavedJerseys();
        homeHelmet = homeJersey = homePants = awayHelmet = awayJersey = awayPants = null;
    }
}
