namespace OrvoFootball;

// Swapping two players, and in a franchise sending one to the practice squad.
public sealed partial class GUI_DepthChartWindow {
    const float HelpSeconds = 2;

    /// <summary>Roster slot of the player who was picked first for a swap; -1 for none.</summary>
    public int selectedPlayerIndex = -1;

    public void SelectPlayer(int lineIndex) {
        int slot = playerList[lineIndex];
        ShowActivePlayer(slot);
        if (!canMakeSubstitutions) return;
        Sounds.PlayButtonClick();
        if (slot == selectedPlayerIndex) {
            selectedPlayerIndex = -1;
        } else if (!IsHurt(slot)) {
            if (selectedPlayerIndex >= 0) {
                PerformSubstitution(slot);
                return;
            }
            selectedPlayerIndex = slot;
        }
        playerLines.Refresh();
    }

    /// <summary>
    /// Swaps the player who was picked first with this one. Among returners, only the lineup for their returns changes.
    /// Otherwise all lineups do, but returners keep that job. The bench is sorted again, so the focus moves along with
    /// the first player. The mouse pointer stays, and points to whoever is there now.
    /// </summary>
    public void PerformSubstitution(int indexOnTeam) {
        int first = selectedPlayerIndex;
        int line = playerList.IndexOf(indexOnTeam);
        var returnLineup = Group switch {
            Position.KR => Chart.kickRetPlayers,
            Position.PR => Chart.puntRetPlayers,
            _ => null,
        };
        if (returnLineup is null) Chart.SubstituteAt(Group, first, indexOnTeam);
        else Chart.SubstitutePlayers(first, indexOnTeam, subtituteInThisFormationOnly: returnLineup);
        if (inTitleScreen) needToSaveOnExit = true;

        // Two men on the bench have no places to swap.
        if (IsStarter(first) || IsStarter(indexOnTeam))
            help.Show(Theme.Good, $"{NameOf(first)} AND {NameOf(indexOnTeam)} HAVE SWAPPED PLACES");
        selectedPlayerIndex = -1;
        ListPlayers(Group);
        playerLines.Refresh();
        if (World.Current.Interface.IsByPointer) {
            line = Math.Min(line, playerList.Count - 1);
        } else {
            // A man who also starts at another position leaves this list with his place.
            line = playerList.IndexOf(playerList.Contains(first) ? first : indexOnTeam);
            World.Current.Focus = playerLines.Reveal(line);
        }
        ShowActivePlayer(playerList[line]);
    }

    string NameOf(int slot) => teamData.GetPlayer(slot)!.FirstInitalAndLastName.ToUpperInvariant();

    /// <summary>
    /// Others take over the player's places. Then the button ignores presses for a moment: a second one would send away
    /// the next player.
    /// </summary>
    public void SendPlayerToPracticeSquad() {
        if (!inTitleScreen || !IsSendToPracticeSquadBtnVisible() || sendToPracticeSquad_Btn.IsTooEarlyToPress) return;
        if (teamData.GetPlayer(showingPlayerIndex) is not { } player) return;
        var squad = teamData.PracticeSquad;
        if (squad.FindNumberOfFilledRosterSpots() >= TeamAssetManager.NUMBER_OF_PLAYERS_ON_PRACTICE_SQUAD) {
            help.Show(Theme.Bad, "YOUR PRACTICE SQUAD IS ALREADY FULL");
            return;
        }

        Chart.ReplaceForGood(showingPlayerIndex);
        teamData.MainRoster.RemovePlayerFromRoster(showingPlayerIndex);
        squad.SetPlayer(squad.FindNextOpenRosterIndex(), player);
        needToSaveOnExit = true;
        selectedPlayerIndex = -1;
        ListPlayers(Group);
        playerLines.ShowWithoutRemoved();
        sendToPracticeSquad_Btn.IgnorePresses();
        help.Show(Theme.Good, "PLAYER SENT TO PRACTICE SQUAD");
    }

    public void ShowSendToPracticeSquadBtn() => sendToPracticeSquad_Btn.IsShown = canMakeSubstitutions && inTitleScreen;
    public void HideSendToPracticeSquadBtn() => sendToPracticeSquad_Btn.IsShown = false;
    public bool IsSendToPracticeSquadBtnVisible() => sendToPracticeSquad_Btn.IsShown;
}
