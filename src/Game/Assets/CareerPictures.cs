namespace OrvoFootball;

/// <summary>
/// The pictures of the franchise mode, by name. Icons are white, and take the color of their element.
/// </summary>
public static class CareerPictures {
    public static Picture? Icon(string name) => Load("icons", name);
    /// <summary>
    /// A medal, a trophy, the emblem of a tier or a conference, or an arrow for a team that goes up or down.
    /// </summary>
    public static Picture? Award(string name) => Load("awards", name);
    public static Picture? Award(AwardType type) => Load("awards", $"{type}");
    /// <summary>The trophy for the champion of a league.</summary>
    public static Picture? Trophy(bool usesTierSystem) => Award(usesTierSystem ? "tier_1_trophy" : "orvo_bowl_trophy");
    /// <summary>Facilities in bad or poor condition look worn.</summary>
    public static Picture? Facility(FacilityItem item, FacilityConditions condition) {
        bool isWorn = condition is FacilityConditions.BAD or FacilityConditions.POOR;
        return Load("facilities", isWorn ? $"{item}_worn" : $"{item}");
    }

    static Picture? Load(string kind, string name) =>
        PersistentData.instance.LoadBundle($"career/{kind}")?.Load<Picture>(name);
}
