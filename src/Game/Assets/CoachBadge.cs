using System.Text.Json.Serialization;

namespace OrvoFootball;

/// <summary>A badge that a coach can earn, and the role in which it has an effect.</summary>
public sealed class CoachBadge {
    public int badgeID;
    public string title = "";
    public string description = "";
    [JsonConverter(typeof(JsonStringEnumConverter))] public CoachBadgeRequiredRole requiredRole;
    /// <summary>Whether the badge also has an effect in higher roles.</summary>
    public bool allowHigherRoleToActivate;

    [JsonIgnore]
    public Picture? icon =>
        PersistentData.instance.LoadBundle(BadgeDatabase.BundleName)?.Load<Picture>($"{(CoachBadgeName)badgeID}");
}
