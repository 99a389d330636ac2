namespace OrvoFootball;

// Two picks change places; a franchise can also send a man to the practice squad.
public sealed partial class GUI_DepthChartWindow {
    /// <summary>The slot of the roster that was picked first; -1 for none.</summary>
    public int selectedPlayerIndex = -1;
    /// <summary>The line of the list with the focus, and that of the first pick.</summary>
    public int selectedLineIndex, savedLineIndex;

    public void SelectPlayer(int lineIndex) { }
    public void PerformSubstitution(int indexOnTeam) { }
    public void SelectPrevPlayer() { }
    public void SelectNextPlayer() { }

    public void SendPlayerToPracticeSquad() { }
    public void ShowSendToPracticeSquadBtn() { }
    public void HideSendToPracticeSquadBtn() { }
    public bool IsSendToPracticeSquadBtnVisible() => sendToPracticeSquad_Btn.IsShown;
}
