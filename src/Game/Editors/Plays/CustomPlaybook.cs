using OrvoFootball;

namespace Orvo;

/// <summary>A playbook that a user wrote: formations of the play library under a name of its own.</summary>
public partial class CustomPlaybook {
    public string Name { get; set; } = "";
    public bool IsOffense { get; set; }
    public List<FormationData> Playbook { get; set; } = [];
}
