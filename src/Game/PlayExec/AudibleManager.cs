namespace OrvoFootball;

/// <summary>Opens the play-calling screens again before the snap, to change the called play.</summary>
public sealed class AudibleManager : Component {
    public PlaybookManager playbook, playbookP2;

    public void Init() => (playbook, playbookP2) = (GUIManager.instance.playbookP1, GUIManager.instance.playbookP2);
    public void ShowAudibles(Player player) { }
    /// <summary>Closes the screens without a new play.</summary>
    public void HideAudibles(Player player) { }
}
