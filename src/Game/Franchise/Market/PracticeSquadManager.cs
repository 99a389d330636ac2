namespace OrvoFootball;

/// <summary>The practice squad: players who wait for a spot on the active roster.</summary>
public sealed partial class PracticeSquadManager : HubWindow {
    const float HelpSeconds = 2;
    static readonly (Hint, string)[] legend = [
        (Hint.Page, "Position"),
        BottomBarManager.Player,
        BottomBarManager.Sort,
        (BottomBarManager.Third, "Send up"),
    ];
    static readonly (Hint, string)[] emptyLegend = [(Hint.Page, "Position")];

    PlayerData? activePlayer;

    protected override HubTab Home => HubTab.Personnel;
    public override int Legend => BottomBarManager.NumberOf(activePlayer is null ? emptyLegend : legend);
    public override Element? FirstFocus => players.FirstFocus;

    public override void ShowWindow() {
        teamName_Txt.Text = UserTeam.GetCity();
        help.Clear();
        base.ShowWindow();
        players.ShowFirstPosition();
    }

    protected override void Frame() {
        if (!IsInUse) return;
        var users = UserManager.instance;
        const int player = (int)Player.One;
        if (users.Action3WasPressed(player) && users.IsMeant(player, sendToActiveRoster_Btn))
            SendPlayerToActiveRoster();
        players.Positions.ReadButtons();
    }

    void ShowActivePlayer(PlayerData? player) {
        activePlayer = player;
        card.IsShown = player is not null;
        activePlayerCard.Show(player, UserTeam);
    }

    public void SendPlayerToActiveRoster() {
        if (activePlayer is not { } player || sendToActiveRoster_Btn.IsTooEarlyToPress) return;
        if (!SendToActiveRoster(player)) {
            help.Show(Theme.Bad, "YOUR ACTIVE ROSTER IS ALREADY FULL");
            return;
        }
        KeepDeal();
        sendToActiveRoster_Btn.IgnorePresses();
        players.Refresh();
        help.Show(Theme.Good, "PLAYER SENT TO ACTIVE ROSTER");
    }
}
