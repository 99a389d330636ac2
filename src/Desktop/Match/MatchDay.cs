using OrvoFootball.Engine;
using Color = OrvoFootball.Engine.Color;

namespace OrvoFootball.Desktop;

/// <summary>Weather and light together.</summary>
enum Conditions { Day, Dusk, Night, Overcast, Rain, RainAtNight, Snow, SnowAtNight, Indoors }

/// <summary>The art of a team's own end zones. Whoever asks for it gets a picture of his own, so the name tells whether it is the same.</summary>
sealed record EndZone(string Name, Picture Picture) {
    internal static EndZone? Of(TeamData team) =>
        team.DoesTeamUseCustomEndzone() && team.GetEndzoneGraphic() is { } art ? new(team.GetCustomEndzoneName(), art) : null;

    public bool Equals(EndZone? other) => Name == other?.Name;
    public override int GetHashCode() => Name.GetHashCode();
}

/// <summary>The grass of a match, as its picture shows it by day.</summary>
/// <param name="HasLines">Whether all lines are in the picture already.</param>
sealed record Ground(Picture Picture, bool HasLines) {
    internal static Ground? Of(TeamData home, StadiumSet? stadium) =>
        FieldManager.GroundOf(home, stadium) is (Picture picture, var hasLines) ? new(picture, hasLines) : null;

    // Whoever asks for a picture again may get it read anew.
    public bool Equals(Ground? other) => (Picture.Name, HasLines) == (other?.Picture.Name, other?.HasLines);
    public override int GetHashCode() => Picture.Name.GetHashCode();
}

/// <summary>A team as its stadium shows it.</summary>
/// <param name="EndZone">None where the team's name is written on the grass.</param>
readonly record struct Club(string Name, Color First, Color Second, Color Third, Picture? Mark = null, EndZone? EndZone = null) {
    internal static Club Of(TeamData team) => new(team.GetName(), team.GetPrimaryColor(), team.GetSecondaryColor(), team.GetAlternateColor(),
        team.GetLargeLogo());
}

enum Horizon { City, Mountains, Plains, Desert }

/// <summary>What is seen beyond the stands.</summary>
/// <param name="Turn">How far around the upright axis it is turned, from 0 to 1.</param>
/// <param name="Tint">What the light is multiplied by.</param>
readonly record struct Backdrop(Horizon Horizon, float Clouds, bool HasStars, float Turn, Vector3 Tint) {
    internal static Backdrop Of(SkyMaterial? sky) {
        var tint = sky?.Tint ?? new(0.5f, 0.5f, 0.5f);
        var horizon = sky?.Texture?.horizon switch {
            "mountains" => Horizon.Mountains,
            "plains" => Horizon.Plains,
            "desert" => Horizon.Desert,
            _ => Horizon.City,
        };
        return new(horizon, sky?.Texture?.clouds ?? 0.35f, sky?.Texture?.hasStars ?? false, (sky?.Rotation ?? 0) / 360,
            new Vector3(tint.R, tint.G, tint.B) * 2 * (sky?.Exposure ?? 1));
    }
}

/// <summary>Where, when and between whom a match is played: all that its stadium, its crowd and its sky are painted from.</summary>
/// <param name="Ground">None where a bundle lacks the picture: then all is equally green.</param>
readonly record struct MatchDay(Arena Arena, Conditions Conditions, Club Home, Club Away, Backdrop Backdrop, Ground? Ground = null) {
    /// <summary>That of the match which has been set up.</summary>
    internal static MatchDay Next() {
        var set = PersistentData.stadiumSet;
        var arena = StadiumDesign.ArenaOf(set?.sceneName);
        var home = PersistentData.GetHomeTeamData();
        return new(arena, ConditionsOf(arena, set), Club.Of(home) with { EndZone = EndZone.Of(home) }, Club.Of(PersistentData.GetAwayTeamData()),
            Backdrop.Of(MatchSetUpManager.instance?.Sky ?? SkyMaterial.OfMatch()), Ground.Of(home, set));
    }

    static Conditions ConditionsOf(Arena arena, StadiumSet? set) {
        if (arena == Arena.Dome) return Conditions.Indoors;
        bool isNight = PersistentData.timeOfDay == 1, falls = set?.allowsPrecipitation ?? true;
        return PersistentData.weather switch {
            Weather.Clear => isNight ? Conditions.Night : PersistentData.timeOfDay == 0 ? Conditions.Day : Conditions.Dusk,
            Weather.Rain when falls => isNight ? Conditions.RainAtNight : Conditions.Rain,
            Weather.Snow when falls => isNight ? Conditions.SnowAtNight : Conditions.Snow,
            _ => isNight ? Conditions.Night : Conditions.Overcast,
        };
    }
}
