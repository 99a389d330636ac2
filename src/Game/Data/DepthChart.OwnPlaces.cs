namespace OrvoFootball;

// The places to which men return after an injury or a rest.
public sealed partial class DepthChart {
    /// <summary>
    /// The line-ups as they will be once everybody is back. Null while they are no different, and in older files.
    /// </summary>
    List<int[]>? ownPlaces;

    /// <summary>
    /// Notes everybody's own places. Call it before replacing a man who will come back. Men who are already hurt are
    /// noted where they started before.
    /// </summary>
    void KeepOwnPlaces() {
        if (ownPlaces is not null) return;
        ownPlaces = [.. allFormations.Select(lineup => lineup.ToArray())];
        foreach (var man in MainRoster.GetPlayers()) {
            if (man?.CurrentInjury is not { isStandIn: false, startingPosition: < StartingPosition.KR and var place })
                continue;
            var (lineup, spot, _) = StarterSpots[(int)place];
            ExchangeInAll(ownPlaces, ownPlaces[lineup][spot], man.IndexOnTeam);
        }
    }

    /// <summary>
    /// Puts everybody back into his own places, except for those who are missing and those who start for them.
    /// </summary>
    public void ReturnToOwnPlaces(List<FatigueManager.FatiguedPlayer>? resting = null) {
        if (ownPlaces is null) return;
        bool isComplete = true;
        for (int i = 0; i < allFormations.Count; i++) {
            int[] lineup = allFormations[i];
            int[] owners = ownPlaces[i];
            // One change for each man is enough. If a damaged file lists a man twice, the changes would never end.
            int changesLeft = lineup.Length;
            for (int spot = 0; spot < lineup.Length && changesLeft > 0; spot++) {
                int owner = owners[spot];
                if (lineup[spot] == owner || IsMissing(owner) || StartsForMissing(owner, i)) continue;
                Exchange(lineup, lineup[spot], owner);
                changesLeft--;
                // Begin again: the man who had to leave may belong to a spot that was already looked at.
                spot = -1;
            }
            isComplete &= lineup.AsSpan().SequenceEqual(owners);
        }
        if (isComplete && resting is null or []) ownPlaces = null;

        bool IsMissing(int slot) =>
            MainRoster.GetPlayer(slot) is not { CurrentInjury: null }
            || resting is not null && IsPlayerOnFatigueList(slot, resting);

        bool StartsForMissing(int slot, int lineup) =>
            Array.IndexOf(allFormations[lineup], slot) is >= 0 and var spot
            && IsStartersSpot(lineup, spot)
            && IsMissing(ownPlaces[lineup][spot]);
    }

    /// <summary>Whether the spot has a starter of its own. On special teams, any reserves fill most spots.</summary>
    static bool IsStartersSpot(int lineup, int spot) =>
        Lineups[lineup].Base != BaseFormation.Special_Teams
        || Array.Exists(StarterSpots, starter => starter.Lineup == lineup && starter.Spot == spot);

    /// <summary>The man who starts there once everybody is back. A negative number if he has left the team.</summary>
    int OwnerOf(StartingPosition place) {
        var (lineup, spot, _) = StarterSpots[(int)place];
        return (ownPlaces ?? allFormations)[lineup][spot];
    }

    /// <summary>Whether he starts there only until another man is back.</summary>
    public bool IsStandIn(int slot, StartingPosition place) {
        if (place == StartingPosition.None) return false;
        return ownPlaces is null ? IsKeptForInjured(place) : OwnerOf(place) != slot;
    }

    /// <summary>
    /// Whether he is missing from a starter's place of his own, or plays in another man's. A stand-in who returns kicks
    /// is not away: he keeps his own place as well.
    /// </summary>
    bool IsAway(int slot) {
        for (int i = 0; i < allFormations.Count; i++) {
            if (i == KickReturnTeam || i == PuntReturnTeam) continue;
            int spot = Array.IndexOf(allFormations[i], slot);
            int ownSpot = Array.IndexOf(ownPlaces![i], slot);
            if (spot != ownSpot && (IsStartersSpot(i, spot) || IsStartersSpot(i, ownSpot))) return true;
        }
        return false;
    }

    bool IsBenched(int slot) => IsAway(slot) && GetStartingPosition_Specific(slot) == StartingPosition.None;
    bool IsInOwnPlace(int slot) => !IsAway(slot) && GetStartingPosition_Specific(slot) != StartingPosition.None;

    /// <summary>Leaves his places to the men who play there now.</summary>
    void GiveUpOwnPlaces(int slot) {
        for (int i = 0; i < allFormations.Count; i++) {
            int[] lineup = allFormations[i];
            int[] owners = ownPlaces![i];
            // One change for each spot is enough. If a damaged file lists a man twice, the changes would never end.
            for (int changes = 0; changes < lineup.Length; changes++) {
                if (Array.IndexOf(owners, slot) is not (>= 0 and var spot) || lineup[spot] == slot) break;
                Exchange(owners, slot, lineup[spot]);
            }
        }
    }

    /// <summary>
    /// Replaces a man who leaves the team. His substitutes only stand in until <see cref="FillVacancies"/>, so that a
    /// newcomer of the same trade can take his places.
    /// </summary>
    public void Leave(int slot) {
        SubInNextPlayerOnDepthChartForThisStarter(slot);
        // A negative number belongs to nobody: the next man in his roster slot must not inherit his places.
        foreach (int[] owners in ownPlaces!) owners.AsSpan().Replace(slot, ~slot);
        if (MainRoster.GetPlayer(slot)?.CurrentInjury is { } injury) injury.startingPosition = StartingPosition.None;
    }

    /// <summary>Gives the places of men who have left to those who play there now.</summary>
    public void FillVacancies() {
        if (ownPlaces is null) return;
        int[] left = [.. ownPlaces.SelectMany(owners => owners).Where(slot => slot < 0).Distinct()];
        foreach (int slot in left) GiveUpOwnPlaces(slot);
        ReturnToOwnPlaces();
    }

    /// <summary>Replaces a man who leaves the team without a trade. The men who move up for him stay there.</summary>
    public void ReplaceForGood(int slot) {
        Leave(slot);
        FillVacancies();
    }
}
