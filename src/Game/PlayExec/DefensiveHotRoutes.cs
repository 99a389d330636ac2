namespace OrvoFootball;

/// <summary>Lets the user give one defender another assignment before the snap: the man, what he shall do, and whom he covers.</summary>
public sealed class DefensiveHotRoutes : Component {
    /// <summary>The men who are offered, in the order of their buttons.</summary>
    public readonly List<PlayerAI> validPlayers = [];
    public int activePlayer;
    /// <summary>The defender who waits for the man whom he shall cover.</summary>
    public PlayerAI? savedDefender;
    /// <summary>Which of the three steps the user is at.</summary>
    public bool isSelectingPlayer, isSelectingHotRoute, isSelectingManCoverage;

    public void ShowAvailablePlayers_DL() => FindPlayersByCategory([Position.DE, Position.DT, Position.NT]);
    public void ShowAvailablePlayers_LB() => FindPlayersByCategory([Position.OLB, Position.MLB, Position.ILB]);
    public void ShowAvailablePlayers_DB() => FindPlayersByCategory([Position.CB, Position.SS, Position.FS]);
    public void FindPlayersByCategory(Position[] matchPositions) { }
    /// <summary>Chooses the defender whom the user steers.</summary>
    public void SelectActivePlayer() { }
    public void SortSelectablePlayers() { }
    public void SelectPlayer(int playerIndex) { }
    public void SelectHotRoute(int routeIndex) { }
    public void ShowAvailableReceiversToCover() { }

    public void SetPlayerButtonsOnPlayers() { }
    public void SetPlayerButtonsForManCoverage() { }
    public void HidePlayerSelectButtons() => isSelectingPlayer = false;

    // Begins the step one frame later, so that the press which ended the one before does not act in it.
    public Routine SetIsSelectingPlayer() => StartRoutine(NextFrame(() => isSelectingPlayer = true));
    public Routine SetIsSelectingHotRoute() => StartRoutine(NextFrame(() => isSelectingHotRoute = true));
    public Routine SetIsSelectingManCoverage() => StartRoutine(NextFrame(() => isSelectingManCoverage = true));

    static IEnumerator<Wait> NextFrame(Action action) {
        yield return Wait.Frame;
        action();
    }

    public void Deactivate() {
        HidePlayerSelectButtons();
        isSelectingHotRoute = isSelectingManCoverage = false;
    }

    public bool IsActive() => isSelectingPlayer || isSelectingHotRoute || isSelectingManCoverage;
    public bool ShouldCameraZoomOut() => isSelectingPlayer || isSelectingManCoverage;
    public bool IsSelectingPlayer() => isSelectingPlayer;
    public bool IsSelectingHotRoute() => isSelectingHotRoute;
    public bool IsSelectingManCoverage() => isSelectingManCoverage;
}
