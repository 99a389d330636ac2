namespace OrvoFootball;

// Copies of players: as they were in each game, when they won an award, and a year ago.
public sealed partial class SGD_FranchiseData {
    /// <summary>
    /// Gives a player's new name and look to all his copies. Otherwise the user would find strangers in box scores,
    /// awards and records, and no longer see how the player has developed.
    /// </summary>
    /// <param name="before">The player before the user changed him.</param>
    internal void UpdateCopies(PlayerIdentity before, PlayerData player, TeamData team) {
        if (previousYearTeamData?.GetAllPlayers().FirstOrDefault(old => old.Identity == before) is { } lastYear) {
            lastYear.FirstName = player.FirstName;
            lastYear.LastName = player.LastName;
            lastYear.PortraitID = player.PortraitID;
            lastYear.Height = player.Height;
        }
        foreach (var copy in SidesOfAllGames().SelectMany(side => side.PlayerData))
            if (copy?.Identity == before) copy.TakeLookOf(player);
        foreach (var award in AllAwards())
            if (award?.IsOf(before) == true) award.TakeLookOf(player);
        string nameBefore = Common.InitialAndLastName(before.FirstName, before.LastName);
        foreach (var book in PlayerRecords()) book.RenameHolder(nameBefore, player, team.GetAbbreviation());
    }

    /// <summary>
    /// Gives a team's new name to this season's stats and records, also to those of players who have left it. A season
    /// that is over keeps the name that the team had then.
    /// </summary>
    internal void RenameTeamInSeason(string cityBefore, string abbreviationBefore, TeamData team) {
        if (IsSeasonOver) return;
        var others = teamsInFranchise.Values.Where(other => other != team);
        // New teams are all called "XYZ" until the user changes that.
        bool isNameShared = others.Any(other => other.GetAbbreviation() == abbreviationBefore);
        IEnumerable<PlayerData> players = team.GetAllPlayers();
        if (!isNameShared) {
            players = players
                .Concat(others.SelectMany(other => other.GetAllPlayers()))
                .Concat(freeAgencyClass?.MainRoster.GetPlayers().OfType<PlayerData>() ?? []);
        }
        foreach (var player in players) player.RenameTeamInSeasonStats(abbreviationBefore, team.GetAbbreviation());

        HashSet<string> holders = [cityBefore, .. team.GetAllPlayers().Select(player => player.FirstInitalAndLastName)];
        RecordHolderGroup[] allRecords = [
            TeamSeasonRecords_Franchise, TeamSeasonRecords_League, TeamGameRecords_League,
            .. PlayerRecords(),
        ];
        foreach (var book in allRecords)
            book.RenameTeam(cityBefore, abbreviationBefore, team, Year, isNameShared ? holders : null);
    }

    IEnumerable<RecordHolderGroup> PlayerRecords() => [
        IndividualGameRecords_Franchise, IndividualSeasonRecords_Franchise, IndividualCareerRecords_Franchise,
        IndividualGameRecords_League, IndividualSeasonRecords_League, IndividualCareerRecords_League,
    ];

    IEnumerable<GameSummary> SidesOfAllGames() {
        int[] tiers = UsesTierSystem ? [1, 2, 3] : [0];
        foreach (int tier in tiers) {
            foreach (var side in GetScoresByWeek(tier).OfType<GameSummary>()) yield return side;
            for (int round = 1; round <= NumberOfWeeksInPlayoffs; round++)
                foreach (var side in GetPlayoffScores(round, tier).OfType<GameSummary>()) yield return side;
        }
    }

    IEnumerable<Award?> AllAwards() => [
        .. offPlayersOfTheWeek, .. defPlayersOfTheWeek,
        offPlayerOfTheYear, defPlayerOfTheYear, rookieOfTheYear, mvp,
        quarterbackOfTheYear, runningBackOfTheYear, receiverOfTheYear,
        defensiveLinemanOfTheYear, linebackerOfTheYear, defensiveBackOfTheYear,
    ];
}
