namespace OrvoFootball;

/// <summary>The window with new coach badges.</summary>
public sealed partial class BadgeManager : HubWindow {
    protected override HubTab Home => HubTab.Dashboard;
    /// <summary>The window has no button: it reads itself whether the user confirms.</summary>
    protected override bool SteersItself => true;
    public override int Legend => BottomBarManager.WarningLegend;
    public override Element? FirstFocus => null;

    /// <summary>Forgets badges from a franchise that was open before.</summary>
    public override void Init() {
        badgeEarned = false;
        earnedBadges.Clear();
    }

    public override void ShowWindow() {
        base.ShowWindow();
        // The user has just simulated a week, and may press once more before he sees that there is a badge.
        Root.IgnorePresses();
        tint.On(TeamColor.Of(UserTeam).Glow(0.55f, isLeft: true));
        teamLogo_Img.Picture = UserTeam.GetLargeLogo();
        teamCity_Txt.Text = UserTeam.GetCity();
        teamName_Txt.Text = UserTeam.GetName();
        for (int i = 0; i < displays.Count; i++) {
            var (card, coach, badge) = displays[i];
            card.IsShown = i < earnedBadges.Count;
            if (!card.IsShown) continue;
            coach.SetCoachData(earnedBadges[i].Coach, UserTeam);
            badge.ShowCoachBadgeData((int)earnedBadges[i].Badge);
        }
    }

    protected override void Frame() {
        var users = UserManager.instance;
        const int player = (int)Player.One;
        if (!IsInUse || IsTooEarlyToPress) return;
        if (users.Action1WasPressed(player) && users.IsMeant(player, Root)) ReturnToPreviousMenu();
    }
}
