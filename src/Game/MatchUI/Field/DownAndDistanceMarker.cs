namespace OrvoFootball;

/// <summary>
/// The sign on the turf beside the ball: down and distance on the color of the offense, beside its logo. The window
/// draws it at the place of its node.
/// </summary>
public sealed class DownAndDistanceMarker : Component {
    const float DistanceFromBall = 3.5f, FadeSeconds = 0.15f;

    public static DownAndDistanceMarker instance {
        get => Door<DownAndDistanceMarker>.Value;
        private set => Door<DownAndDistanceMarker>.Value = value;
    }

    public float alpha;
    public string text = "";
    /// <summary>Whether the text faces a camera at the sideline, and not one behind the offense.</summary>
    public bool isForSidelineView;
    public Color background;
    public Picture? logo;
    Tween? fading;

    protected override void Created() => instance = this;

    public void Show() => FadeTo(1);
    public void Hide() => FadeTo(0);

    void FadeTo(float wanted) {
        fading?.Stop();
        float from = alpha;
        fading = World.Current.Tween(FadeSeconds, t => alpha = from + (wanted - from) * t);
    }

    public void SetView(CameraMoveType c) => isForSidelineView = c == CameraMoveType.Coach;

    /// <summary>Lays the sign beside the ball for the next play. Kicks and tries have none.</summary>
    public void SetDownMarker() {
        if (Game.IsKickoff || Game.IsPunt || Game.IsFG || Game.IsRunningPAT) {
            // Otherwise the last play's sign would come back when the lines on the grass go away.
            text = "";
            return;
        }
        var match = MatchManager.instance;
        Node.JumpTo(new(match.ballHashPosition - DistanceFromBall, 0, match.ballOn));
        text = GUIManager.instance.scoreClock.GetDownAndDistance();
        bool isHome = Game.IsHomeTeamOnOffense;
        background = isHome ? PersistentData.GetHomeBackgroundColor() : PersistentData.GetAwayBackgroundColor();
        logo = (isHome ? PersistentData.GetHomeTeamData() : PersistentData.GetAwayTeamData()).GetMediumLogo();
        Show();
    }
}
