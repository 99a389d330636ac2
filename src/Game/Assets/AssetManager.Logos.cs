namespace OrvoFootball;

// The logos of the teams. Each is loaded once.
public partial class AssetManager {
    sealed class LogoStatics { public readonly Dictionary<(int, TeamGraphicType), Picture?> logos = []; }
    static Dictionary<(int, TeamGraphicType), Picture?> Logos => Shared<LogoStatics>.Value.logos;

    public static Picture? GetLargeTeamLogo(int teamIndex) => LogoOf(teamIndex, TeamGraphicType.LARGE_LOGO);
    public static Picture? GetMediumTeamLogo(int teamIndex) => LogoOf(teamIndex, TeamGraphicType.MEDIUM_LOGO);
    public static Picture? GetSmallTeamLogo(int teamIndex) => LogoOf(teamIndex, TeamGraphicType.SMALL_LOGO);
    public static Picture? GetTinyTeamLogo(int teamIndex) => LogoOf(teamIndex, TeamGraphicType.TINY_LOGO);
    public static Picture? GetEndzoneGraphic(int teamIndex) =>
        TeamAssetManager.LoadTeamGraphic(teamIndex, TeamGraphicType.ENDZONE);

    static Picture? LogoOf(int teamIndex, TeamGraphicType size) {
        if (!Logos.TryGetValue((teamIndex, size), out var logo))
            Logos[(teamIndex, size)] = logo = TeamAssetManager.LoadLogoSprite(teamIndex, size);
        return logo;
    }

    /// <summary>Frees the logos of all teams, because a match needs the memory.</summary>
    public static void ClearUnusedTeamLogos() => Logos.Clear();
}
