namespace OrvoFootball;

/// <summary>
/// The draft window: seven rounds live, all players and picks as lists, and a guide to what the user's team needs.
/// </summary>
public sealed partial class DraftManager : HubWindow {
    const int LiveSection = 0, PlayersSection = 1, GuidesSection = 2, TeamSection = 3, SummarySection = 4;

    public int sectionIndex;

    protected override HubTab Home => Franchise.IsSeasonOver() ? HubTab.Dashboard : HubTab.FrontOffice;
    public override int Legend => BottomBarManager.NumberOf(sectionIndex switch {
        PlayersSection when players.IsEmpty => nobodyLegend,
        PlayersSection when !IsUsersTurn => browsingLegend,
        SummarySection when !Franchise.IsSeasonOver() => legends[GuidesSection],
        TeamSection when picks_Trans.Control is ScrollArea { HasMore: false } => legends[GuidesSection],
        _ => legends[sectionIndex],
    });
    public override Element? FirstFocus => sectionIndex switch {
        LiveSection => skip_Btn,
        PlayersSection => players.FirstFocus,
        _ => null,
    };

    static bool CanShowLiveDraft => Franchise.IsSeasonOver() && !League.draftCompleted;

    public override void ShowWindow() {
        base.ShowWindow();
        live_Tab.IsInteractable = CanShowLiveDraft;
        SetRoundAndPickText();
        if (CanShowLiveDraft) ShowLiveDraftTab();
        else ShowDraftPlayersTab();
    }

    public override void HideWindow() {
        StopPickSequence();
        base.HideWindow();
    }

    protected override void Frame() {
        if (!IsInUse) return;
        int turn = UserManager.instance.PageTurn(0);
        if (turn != 0) ShowTab(sectionIndex + turn);
        if (sectionIndex == PlayersSection) {
            players.Positions.ReadButtons();
        } else if (sectionIndex == SummarySection) {
            roundSwitch.ReadButtons();
        } else if (sectionIndex == LiveSection) {
            CountDownForPick();
            ScrollBottomBar();
        }
    }

    // ---- switching sections

    void ShowTab(int section) {
        if (section == LiveSection) ShowLiveDraftTab();
        else if (section == PlayersSection) ShowDraftPlayersTab();
        else if (section == GuidesSection) ShowTeamGuidesTab();
        else if (section == TeamSection) ShowTeamSummaryTab();
        else if (section == SummarySection) ShowDraftSummaryTab();
    }

    void ShowSection(int section) {
        Sounds.PlayTabSwipe();
        if (section != LiveSection) StopPickSequence();
        sectionIndex = section;
        tabs.Select(section);
        title_Txt.Text = section == SummarySection
            ? $"{Franchise.GetDraftYear()} draft summary"
            : $"{Franchise.GetDraftYear()} draft";
        SetRoundAndPickText();
        players.Positions.Element.IsShown = section == PlayersSection;
        roundSwitch.Element.IsShown = section == SummarySection && Franchise.IsSeasonOver();
        World.Current.Focus = FirstFocus;
    }

    void SetRoundAndPickText() => roundAndPick_Txt.Text = RoundAndPickText();

    string RoundAndPickText() {
        if (sectionIndex == SummarySection) return "";
        if (League.draftCompleted) return "Draft completed";
        if (!League.draftStarted) return "Draft preview";
        int pick = OverallPick(League.currentPickIndexInRound, League.draftRound);
        return $"Round {League.draftRound + 1}  |  Pick {pick}";
    }

    static int OverallPick(int place, int round) => round * League.NumberOfTeamsInFranchise + place + 1;
}
