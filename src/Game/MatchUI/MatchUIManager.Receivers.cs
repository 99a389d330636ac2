namespace OrvoFootball;

// Whose button is which, and which one a user presses.
public partial class MatchUIManager {
    /// <summary>What chooses each receiver, in the order of the buttons.</summary>
    public static readonly IReadOnlyList<UserAction> receiverActions =
        [UserAction.Action1, UserAction.Action3, UserAction.Action4, UserAction.Action2, UserAction.RightBumper];

    /// <summary>From the offence's left to its right, without who takes a hand-off.</summary>
    /// <param name="onlyAssignPlayersRunningRoutes">Else everybody who may be sent on one.</param>
    public void AssignReceiverButtons(bool onlyAssignPlayersRunningRoutes) {
        ClearAssignedReceivers();
        var (offense, play, ahead) = (Game.OffensivePlayers, PlayManager.instance.savedOffPlay, Game.OffensiveFieldDirection);
        int assigned = 0;
        for (int slot = 6; slot < offense.Count; slot++) {
            var man = offense[slot];
            if (Game.IsRun && slot == play.GetHandoffTarget()) continue;
            if (onlyAssignPlayersRunningRoutes && man.offensiveAssignment != OffensiveAssignment.PassRoute) continue;
            if (!onlyAssignPlayersRunningRoutes && Game.IsPlayAction && slot == play.playActionTargetIndex) continue;
            int place = assigned++;
            for (; place > 0 && man.playStartPosition.X * ahead < receiverButtons[place - 1].assignedRec!.playStartPosition.X * ahead; place--)
                receiverButtons[place].assignedRec = receiverButtons[place - 1].assignedRec;
            receiverButtons[place].assignedRec = man;
        }
        MoveReceiverButtons();
        foreach (var button in receiverButtons) button.SetPlayerName();
    }

    /// <param name="showOnScreenTouchButtons">The buttons over the men are pressed themselves.</param>
    public void ShowReceiverButtons(bool showPlayerNameUnderButton, bool showOnScreenTouchButtons) {
        foreach (var button in receiverButtons) {
            if (button.assignedRec is null) continue;
            button.mainGO.IsShown = true;
            if (showPlayerNameUnderButton) button.ShowPlayerName();
            else button.HidePlayerName();
        }
    }

    /// <summary>Of those that are shown; -1 for none. Both users may press the digits.</summary>
    public int FindPressedReceiverButton(Player user) {
        var (input, users) = (World.Current.Input, UserManager.instance);
        for (int i = 0; i < receiverButtons.Length; i++)
            if (receiverButtons[i].IsVisible() && (input.WentDown(0, '1' + i) || input.WentDown(0, Keys.Keypad0 + 1 + i))) return i;
        for (int i = 0; i < receiverButtons.Length; i++)
            if (receiverButtons[i].IsVisible() && users.WentDown((int)user, receiverActions[i])) return i;
        return -1;
    }
}
