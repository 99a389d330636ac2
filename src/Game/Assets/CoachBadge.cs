using System.Text.Json.Serialization;

namespace OrvoFootball;

/// <summary>What a coach can earn, and the role in which it works.</summary>
public sealed class CoachBadge {
    public int badgeID;
    public string title = "";
    public string description = "";
    [JsonConverter(typeof(JsonStringEnumConverter))] public CoachBadgeRequiredRole requiredRole;
    /// <summary>Whether it also works for those above that role.</summary>
    public bool allowHigherRoleToActivate;

    [JsonIgnore] public Picture? icon => PersistentData.instance.LoadBundle(BadgeDatabase.BundleName)?.Load<Picture>(((CoachBadgeName)badgeID).ToString());
}
