namespace OrvoFootball;

// Two picks change places; a franchise can also send a man to the practice squad.
public sealed partial class GUI_DepthChartWindow {
    const float HelpSeconds = 2;

    /// <summary>The slot of the roster that was picked first; -1 for none.</summary>
    public int selectedPlayerIndex = -1;

    public void SelectPlayer(int lineIndex) {
        int slot = playerList[lineIndex];
        ShowActivePlayer(slot);
        if (!canMakeSubstitutions) return;
        Sounds.PlayButtonClick();
        bool isHurt = teamData.GetPlayer(slot)!.CurrentInjury is not null;
        if (slot == selectedPlayerIndex) selectedPlayerIndex = -1;
        else if (selectedPlayerIndex < 0) {
            if (!isHurt) selectedPlayerIndex = slot;
        } else if (!isHurt) {
            PerformSubstitution(slot);
            return;
        }
        playerLines.Refresh();
    }

    /// <summary>
    /// The man picked first and this one change places, in all line-ups or in that of the returner alone. The bench is sorted anew, and so the focus goes
    /// with the first one; the pointer stays, and is at whoever stands there now.
    /// </summary>
    public void PerformSubstitution(int indexOnTeam) {
        var (first, line) = (selectedPlayerIndex, playerList.IndexOf(indexOnTeam));
        Chart.SubstitutePlayers(selectedPlayerIndex, indexOnTeam, false, Group switch {
            Position.KR => Chart.kickRetPlayers,
            Position.PR => Chart.puntRetPlayers,
            _ => null,
        });
        if (inTitleScreen) needToSaveOnExit = true;
        // Two of the bench have no places.
        if (Starts(first) || Starts(indexOnTeam)) help.Show(Theme.Good, $"{NameOf(first)} AND {NameOf(indexOnTeam)} HAVE CHANGED PLACES");
        selectedPlayerIndex = -1;
        ListPlayers(Group);
        playerLines.Refresh();
        if (!World.Current.Interface.IsByPointer) {
            line = playerList.IndexOf(first);
            World.Current.Focus = playerLines.Reveal(line);
        }
        ShowActivePlayer(playerList[line]);
    }

    string NameOf(int slot) => teamData.GetPlayer(slot)!.FirstInitalAndLastName.ToUpperInvariant();

    /// <summary>Another man takes all his places before he leaves. One press too many does not send the next one after him.</summary>
    public void SendPlayerToPracticeSquad() {
        if (!inTitleScreen || !IsSendToPracticeSquadBtnVisible() || !sendToPracticeSquad_Btn.TakesInput) return;
        if (teamData.GetPlayer(showingPlayerIndex) is not { } player) return;
        var squad = teamData.PracticeSquad;
        if (squad.FindNumberOfFilledRosterSpots() >= TeamAssetManager.NUMBER_OF_PLAYERS_ON_PRACTICE_SQUAD) {
            help.Show(Theme.Bad, "YOUR PRACTICE SQUAD IS ALREADY FULL");
            return;
        }
        Chart.SubInNextPlayerOnDepthChartForThisStarter(showingPlayerIndex);
        teamData.MainRoster.RemovePlayerFromRoster(showingPlayerIndex);
        squad.SetPlayer(squad.FindNextOpenRosterIndex(), player);
        needToSaveOnExit = true;
        FilterByIndex(activePositionIndex);
        sendToPracticeSquad_Btn.Rest();
        help.Show(Theme.Good, "PLAYER SENT TO PRACTICE SQUAD");
    }

    public void ShowSendToPracticeSquadBtn() => sendToPracticeSquad_Btn.IsShown = canMakeSubstitutions && inTitleScreen;
    public void HideSendToPracticeSquadBtn() => sendToPracticeSquad_Btn.IsShown = false;
    public bool IsSendToPracticeSquadBtnVisible() => sendToPracticeSquad_Btn.IsShown;
}
