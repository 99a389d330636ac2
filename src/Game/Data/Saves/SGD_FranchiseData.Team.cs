namespace OrvoFootball;

// The user's team: its money, its players a year ago, and the players it could get.
public sealed partial class SGD_FranchiseData {
    public int GetAvailableFunds() => UnlimitedFunds ? 999_000_000 : availableFunds;

    /// <summary>
    /// Adds to the funds; an amount below 0 is spent. A team may go into debt. The funds stop growing at the largest
    /// number that fits.
    /// </summary>
    public void ChangeFunds(int amount) {
        if (!UnlimitedFunds)
            availableFunds = (int)Math.Clamp((long)availableFunds + amount, int.MinValue, int.MaxValue);
    }

    public void ResetAwards() {
        offPlayersOfTheWeek = new Award?[NumberOfWeeksInSeason];
        defPlayersOfTheWeek = new Award?[NumberOfWeeksInSeason];
        offPlayerOfTheYear = null;
        defPlayerOfTheYear = null;
        rookieOfTheYear = null;
        mvp = null;
        quarterbackOfTheYear = null;
        runningBackOfTheYear = null;
        receiverOfTheYear = null;
        defensiveLinemanOfTheYear = null;
        linebackerOfTheYear = null;
        defensiveBackOfTheYear = null;
    }

    public void SetEndOfYearText(string text) => endOfSeasonText = text;

    public void SetPreviousYearTeamData(TeamData team) => previousYearTeamData = DuplicateTeamData(team);
    public TeamData? GetPreviousYearAttributes() => previousYearTeamData;

    /// <summary>
    /// A player of the user's team as he was a year ago, on either of its rosters; null if he was elsewhere.
    /// </summary>
    public PlayerData? FindInPreviousYear(PlayerData player) =>
        previousYearTeamData?.GetAllPlayers().FirstOrDefault(old => old.Identity == player.Identity);

    /// <summary>A copy of the team with nothing but its players and their ratings, in the same slots.</summary>
    public TeamData DuplicateTeamData(TeamData team) =>
        new() { MainRoster = Duplicate(team.MainRoster), PracticeSquad = Duplicate(team.PracticeSquad) };

    static RosterData Duplicate(RosterData roster) {
        var copy = new RosterData(roster.GetNumberOfPlayers());
        for (int i = 0; i < roster.GetNumberOfPlayers(); i++) {
            if (roster.GetPlayer(i) is not { } player) continue;
            var copied = new PlayerData {
                FirstName = player.FirstName,
                LastName = player.LastName,
                PortraitID = player.PortraitID,
                Height = player.Height,
            };
            copied.CopyAttributesFrom(player);
            copy.SetPlayer(i, copied);
        }
        return copy;
    }

    public RosterData? GetDraftClass() => draftClass;
    public void SetDraftClassData(RosterData roster) => draftClass = roster;
    public TeamData? GetFreeAgencyClass() => freeAgencyClass;
    public void SaveFreeAgency(TeamData team) => freeAgencyClass = team;
    public CoachData?[] GetFreeAgentCoaches() => freeAgencyClass!.CoachingStaff;

    // ---- the card of its save slot

    /// <summary>
    /// The content of the franchise's card among the save slots; null before the franchise has its teams.
    /// </summary>
    public FranchiseCard? SlotCard() {
        if (!teamsInFranchise.TryGetValue(UserTeamIndex, out var team)) return null;
        int wins = team.CurrentSeasonStats?.GetRegularSeasonWins() ?? 0;
        int losses = team.CurrentSeasonStats?.GetRegularSeasonLosses() ?? 0;
        string season = $"{Year}  |  {SeasonText()}";
        // After a crash right after the match, the user must see here that it isn't lost.
        if (playedMatch is { IsOfOthers: false }) {
            season += " PLAYED";
            if (currentWeek <= NumberOfWeeksInSeason) {
                if (playedMatch.IsWon) wins++;
                else losses++;
            }
        }
        string standing = $"{wins}-{losses}";
        if (UsesTierSystem) standing = $"{GetConferenceName(UsersConference)}  |  {standing}";
        return new(UserTeamIndex, team.GetCity(), season, standing, team.GetPrimaryColor(), team.CustomLogo);
    }

    public bool IsSeasonOver => currentWeek > NumberOfWeeksInSeason + NumberOfWeeksInPlayoffs;
    /// <summary>
    /// The year of the current or last season. Once a season is over, <see cref="seasonNumber"/> counts the next one.
    /// </summary>
    public int Year => FranchiseManager.baseYear + seasonNumber - (IsSeasonOver ? 1 : 0);

    string SeasonText() => currentWeek switch {
        _ when seasonState is SeasonState.DidNotMakePlayoffs or SeasonState.LostInPlayoffs => "SEASON OVER",
        <= 16 => $"WEEK {currentWeek}",
        17 => "PLAYOFF R1",
        18 => "PLAYOFF R2",
        // In round 3, only tier 1 plays for its title. The other games decide who changes tiers.
        19 when UsesTierSystem && UsersConference == 1 && !waitingOnDemotionGame => "CHAMPIONSHIP",
        19 => "PLAYOFF R3",
        20 when !UsesTierSystem => "ORVO BOWL",
        _ => "SEASON OVER",
    };
}
