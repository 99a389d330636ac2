namespace OrvoFootball;

/// <summary>
/// The name tag below the man whom the camera shows after a play. Above his head it would cover his raised arms.
/// </summary>
public sealed partial class PlayerFocusDisplay : Window {
    const float BottomMargin = 24;
    /// <summary>Units from him toward the camera, so that the tag does not cover a man who lies there.</summary>
    const float UnitsTowardCamera = 0.4f;

    Node? targetPlayer;

    public void SetPlayerDisplay(PlayerAI player) {
        firstInitial_Txt.Text = player.firstName is [var first, ..] ? $"{first}." : ".";
        lastName_Txt.Text = player.lastName;
        // The reason why he celebrates or is upset.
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
        var camera = CameraMovement.instance;
        var place = (camera.Jubilation?.Scorer ?? targetPlayer).Drawn(World.Current.Clock).Position;
        place += Vector3.Normalize((camera.Node.Position - place) with { Y = 0 }) * UnitsTowardCamera;
        bool isAhead = camera.Lens.ToScreen(place, out var at);
        // Hidden while the playbook is open, which has enough text, and under windows in the same spot.
        var windows = GUIManager.instance;
        nameTag.IsShown = isAhead
            && !Game.IsPlaybookVisible
            && !windows.quarterWindow.IsVisible()
            && !windows.coinTossManager.IsVisible();
        nameTag.Position = new(MathF.Round(at.X - nameTag.Size.X / 2),
            MathF.Round(MathF.Min(at.Y, Theme.Screen.Y - BottomMargin - nameTag.Size.Y)));
    }
}
