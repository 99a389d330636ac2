namespace OrvoFootball;

/// <summary>The hub's page for players: the roster, injuries, contracts, free agents and trades.</summary>
public sealed partial class PersonnelTabManager : HubPage {
    public override Element? FirstFocus => activeRoster_Btn;

    public override void SetAllCards() {
        var team = UserTeam;
        var morale = Franchise.teamMoraleManager;
        int players = team.MainRoster.FindNumberOfFilledRosterSpots();
        int squad = team.PracticeSquad.FindNumberOfFilledRosterSpots();
        // No match can start with open roster spots. In spring they may stay open: next season brings new free agents.
        activeRosterSpots.Show(players, TeamAssetManager.NUMBER_OF_PLAYERS_ON_ROSTER,
            needsMore: players < TeamAssetManager.NUMBER_OF_PLAYERS_ON_ROSTER && !Franchise.IsSeasonOver());
        practiceSquadSpots.Show(squad, TeamAssetManager.NUMBER_OF_PLAYERS_ON_PRACTICE_SQUAD);
        teamNeeds_Txt.Text = $"Team needs: {team.FindTeamPositionNeeds()}";
        ShowTradeCard(team.FindBestNonStarter());

        int injured = team.GetNumberOfInjuredPlayers();
        numberOfInjuries_Txt.Text = $"{injured}";
        numberOfInjuries_Txt.Color = injured > 0 ? Theme.Bad : Theme.White;
        int unsigned = GetNumberOfUnsignedPlayers();
        expiredContracts_Txt.Text = $"{unsigned}";
        expiredContracts_Txt.Color = unsigned > 0 ? Theme.Warn : Theme.White;

        ShowFreeAgencyCard(League.GetFreeAgencyClass()?.MainRoster);

        int now = morale.GetTeamMorale_Int();
        moraleValue_Txt.Text = $"{now}";
        moraleCategory_Txt.Text = morale.GetTeamMorale_Word();
        morale_Img.Fill = now / 100f;
        moraleChange.Show(now - morale.GetTeamMoraleLastWeek_Int(), none: "+0");
    }

    /// <summary>Shows the best free agents whom the user could sign now.</summary>
    void ShowFreeAgencyCard(RosterData? pool) {
        List<int> passed = [.. (pool?.GetPlayers() ?? []).OfType<PlayerData>()
            .Where(player => !FreeAgencyManager.CanBeSigned(player))
            .Select(player => player.IndexOnTeam)];
        foreach (var display in freeAgencyPlayerDisplay) {
            int best = pool?.FindBestPlayer([.. passed]) ?? -1;
            display.SetData("TOP TALENT", pool, best);
            passed.Add(best);
        }
    }

    /// <summary>Shows the best backup, as a player whom the user could trade.</summary>
    void ShowTradeCard(int slot) {
        var player = slot < 0 ? null : UserTeam.GetPlayer(slot);
        tradeCard_GO.IsShown = player is not null;
        if (player is null) return;
        tradeCardPlayer.Show(player, UserTeam);
        tradeCardPlayerName_Txt.Text = $"{player.FirstInitalAndLastName} | {player.PlayerPosition}";
        tradeCardPlayerOvr_Txt.Grade(player.GetOverall());
    }

    /// <summary>In spring, unsigned draft picks count, too.</summary>
    static int GetNumberOfUnsignedPlayers() {
        int unsigned = UserTeam.MainRoster.FindNumberOfUnsignedPlayers()
            + UserTeam.PracticeSquad.FindNumberOfUnsignedPlayers();
        if (!Franchise.IsSeasonOver() || League.GetDraftClass() is not { } draftClass) return unsigned;
        bool IsUnsigned(int pick) => pick >= 0 && draftClass.GetPlayer(pick) is { YearsRemainingOnContract: 0 };
        return unsigned + League.userDraftPicks.Count(IsUnsigned);
    }
}
