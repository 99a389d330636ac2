namespace OrvoFootball;

/// <summary>The pictures of a career by their names. Icons are white, and take the color of their element.</summary>
public static class CareerPictures {
    public static Picture? Icon(string name) => Load("icons", name);
    /// <summary>A medal, a trophy, the sign of a tier or a conference, or which way a team goes.</summary>
    public static Picture? Award(string name) => Load("awards", name);
    public static Picture? Award(AwardType type) => Load("awards", $"{type}");
    /// <summary>What the best team of a league wins.</summary>
    public static Picture? Trophy(bool usesTierSystem) => Award(usesTierSystem ? "tier_1_trophy" : "orvo_bowl_trophy");
    /// <summary>Places in bad condition look worn.</summary>
    public static Picture? Facility(FacilityItem item, FacilityConditions condition) =>
        Load("facilities", condition is FacilityConditions.BAD or FacilityConditions.POOR ? $"{item}_worn" : $"{item}");

    static Picture? Load(string kind, string name) => PersistentData.instance.LoadBundle($"career/{kind}")?.Load<Picture>(name);
}
