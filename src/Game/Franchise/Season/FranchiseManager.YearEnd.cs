namespace OrvoFootball;

// What the weeks and the end of a season do to the players, and how new ones join.
public partial class FranchiseManager {
    /// <summary>A week passes for all who are hurt. At the end of the season everybody heals, those of the practice squad in the week after.</summary>
    public void UpdateInjuries(bool clearAllInjuries) {
        foreach (int index in franchiseData.TeamIndexMasterList) {
            var team = GetTeamData(index);
            foreach (var player in team.MainRoster.GetPlayers()) {
                if (player?.CurrentInjury is not { } injury || !Heal(injury, 0)) continue;
                player.CurrentInjury = null;
                team.TeamDepthChart.ReturnFromInjury(player.IndexOnTeam, injury);
            }
            foreach (var player in team.PracticeSquad.GetPlayers())
                if (player?.CurrentInjury is { } injury && Heal(injury, 1)) player.CurrentInjury = null;
        }

        bool Heal(Injury injury, int weeksWhenAllHeal) => (injury.weeksRemaining = clearAllInjuries ? weeksWhenAllHeal : injury.weeksRemaining - 1) < 1;
    }

    /// <summary>Files the season among those of each team and each career.</summary>
    public void FinalizeStatsForSeason() {
        foreach (int index in franchiseData.TeamIndexMasterList) {
            var team = GetTeamData(index);
            team.AddLastYearsStatsToTotals();
            foreach (var player in team.MainRoster.GetPlayers()) player?.AddSeasonStatsToCareerStats();
            foreach (var player in team.PracticeSquad.GetPlayers()) player?.AddSeasonStatsToCareerStats();
        }
    }

    public void DetermineRetirees() {
        retiringPlayersManager.Init();
        retiringPlayersManager.DetermineRetirees();
    }

    /// <summary>Everybody is a year older, and the better or the worse for it.</summary>
    public void DoProgressions() {
        franchiseData.SetPreviousYearTeamData(userTeamData);
        PlayerProgressionManager.DoPlayerProgressions();
        PlayerProgressionManager.DoCoachProgressions();
        FacilitiesManager.SimulateDegrading();
        playerProgressionWindow.Init();
    }

    /// <summary>Whoever calls this has seen to an open place in the team or its practice squad.</summary>
    public void AddNewPlayerToUsersRoster(PlayerData player) {
        Welcome(player, userTeamData);
        int slot = userTeamData.MainRoster.FindNextOpenRosterIndex();
        if (slot >= 0) userTeamData.AddPlayerToMainRoster(player, slot);
        else userTeamData.AddPlayerToPracticeSquad(player, userTeamData.PracticeSquad.FindNextOpenRosterIndex());
    }

    /// <summary>
    /// Whom the user has signed may start at once. One who joins the practice squad changes nothing, and the line-ups stay as the user has set them.
    /// </summary>
    public void SignNewPlayerForUser(PlayerData player) {
        bool isForPracticeSquad = userTeamData.MainRoster.FindNextOpenRosterIndex() < 0;
        AddNewPlayerToUsersRoster(player);
        if (!isForPracticeSquad) userTeamData.TeamDepthChart.ArrangeNewRoster();
    }

    public void AddNewPlayerToCompRoster(TeamData team, PlayerData player) {
        int slot = team.MainRoster.FindNextOpenRosterIndex();
        if (slot < 0) {
            World.Current.Log.Warning("Attempting to add a player to a comp team's roster, but there are no availalbe spots.");
            return;
        }
        Welcome(player, team);
        team.AddPlayerToMainRoster(player, slot);
    }

    /// <summary>His season goes on under both teams' names. What is over stays as it was filed: he begins anew with the next season.</summary>
    void Welcome(PlayerData player, TeamData team) {
        if (player.CurrentSeasonStats is null) player.CreateNewPlayerStatsForSeason(baseYear + franchiseData.seasonNumber, team.GetAbbreviation());
        else if (!IsSeasonOver()) player.UpdateSeasonStatsWithNewTeamName(team.GetAbbreviation());
        // A hurt man had a place to come back to where he was, but not here.
        if (player.CurrentInjury is { } injury) injury.startingPosition = StartingPosition.None;
    }
}
