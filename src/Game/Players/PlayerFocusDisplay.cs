namespace OrvoFootball;

/// <summary>The name tag over the man to whom the camera turns after a play.</summary>
public sealed partial class PlayerFocusDisplay : Window {
    /// <summary>Right over the helmet: higher up it would lie behind the score clock.</summary>
    static readonly Vector3 offset = new(0, 1.12f, 0);

    Node? targetPlayer;

    public void SetPlayerDisplay(PlayerAI player) {
        firstInitial_Txt.Text = player.firstName is [var first, ..] ? $"{first}." : ".";
        lastName_Txt.Text = player.lastName;
        // What he celebrates or regrets.
        position_Txt.Text = player.celebrations.celebrationEvent;
        position_Txt.IsShown = position_Txt.Text != "";
        targetPlayer = player.trans;
        Show();
    }

    public void Show() => ShowWindow();

    public void Hide() {
        targetPlayer = null;
        HideAtOnce();
    }

    protected override void LateFrame() {
        if (!IsVisible() || targetPlayer is null) return;
        var place = targetPlayer.Drawn(World.Current.Clock).Position + offset;
        bool isAhead = CameraMovement.instance.Lens.ToScreen(place, out var at);
        // Under the plays to call it would be one more word among theirs.
        tag.IsShown = isAhead && !Game.IsPlaybookVisible;
        tag.Position = new(MathF.Round(at.X - tag.Size.X / 2), MathF.Round(at.Y - tag.Size.Y));
    }
}
