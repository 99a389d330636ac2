namespace OrvoFootball;

// Changes that a user makes to a man before the snap. They last for the play, although men line up again when a
// receiver goes in motion or the other side changes its play.
public partial class PlayerAI {
    /// <summary>Whether a user has given him another route or coverage than the called play.</summary>
    public bool hasUsersAssignment;
    /// <summary>The spot to which his user has walked him.</summary>
    Vector3? usersSpot;
    /// <summary>How far his user's shifts have moved him from the spot that his play gives him.</summary>
    Vector3 usersShift;

    public bool IsPlacedByUser => usersSpot is not null;

    /// <summary>Called when his own side has a new play, which tells every man what to do.</summary>
    public void ForgetUsersOrders() {
        hasUsersAssignment = false;
        usersSpot = null;
        usersShift = default;
        anim.SetInteger(hash.shiftInt, (int)DefensiveShiftType.NoShift);
    }

    /// <summary>Gives a defender his spot for the snap, unless his user has placed him.</summary>
    public void LineUpAt(Vector3 spot) => SetPlayStartingPosition(usersSpot ?? spot);

    /// <summary>Lets him stay where he stands now: this is his spot for the snap.</summary>
    public void StayWherePlaced() {
        usersSpot = trans.Position with { Y = 0 };
        usersShift = default;
        SetPlayStartingPosition(usersSpot.Value);
        reachedGoal = true;
    }

    /// <summary>Ends a defender's shift, if he is in one. He lines up where it has taken him.</summary>
    public void EndShift() {
        if (!Is(hash.shiftInt)) return;
        anim.SetInteger(hash.shiftInt, (int)DefensiveShiftType.NoShift);
        var place = trans.Position with { Y = 0 };
        if (IsPlacedByUser) usersSpot = place;
        else usersShift += place - playStartPosition;
        SetPlayStartingPosition(place);
    }

    /// <summary>
    /// Called when he has a new spot: shifts him as far from it as from the last one, but not across the line.
    /// </summary>
    public void RepeatShift() {
        if (usersShift == default) return;
        var spot = playStartPosition + usersShift;
        float nearest = MatchManager.instance.ballOn + FieldManager.DEFENSIVE_SETBACK * Game.OffensiveFieldDirection;
        if (FieldManager.FurtherDownfield(nearest, spot.Z)) spot.Z = nearest;
        SetPlayStartingPosition(spot);
    }
}
