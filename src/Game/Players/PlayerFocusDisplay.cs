namespace OrvoFootball;

/// <summary>The name tag over the man to whom the camera turns after a play. The window draws it while it is visible.</summary>
public sealed class PlayerFocusDisplay : Component {
    static readonly Vector3 offset = new(0, 1.7f, 0.1f);

    public string firstInitial_Txt { get; private set; } = "";
    public string lastName_Txt { get; private set; } = "";
    /// <summary>What he celebrates or regrets.</summary>
    public string position_Txt { get; private set; } = "";
    Node? targetPlayer;
    bool isShown;

    public void SetPlayerDisplay(PlayerAI player) {
        firstInitial_Txt = player.firstName is [var first, ..] ? $"{first}." : ".";
        lastName_Txt = player.lastName;
        position_Txt = player.celebrations.celebrationEvent;
        targetPlayer = player.trans;
        Show();
    }

    public void Show() => isShown = true;
    public void Hide() => (targetPlayer, isShown) = (null, false);
    public bool IsVisible() => isShown;

    protected override void Frame() {
        if (isShown && targetPlayer is not null) Node.Position = targetPlayer.Position + offset;
    }
}
