namespace OrvoFootball;

// The views in which a play is changed. While one is open the clocks stand and nobody snaps.
public partial class GUI_PrePlayWindow {
    static IEnumerator<Wait> Nothing() { yield break; }

    // ---- hot routes
    public void ShowHotRouteReceiverSelectControls() { }
    public void ShowHotRouteControls() { }
    public void SelectHotRoute(int routeIndex) => GUIManager.instance.hotRouteManager.SelectHotRoute(routeIndex);
    public void EndHotRouteSelection() => ContinueEndHotRouteSelection();
    public Routine ContinueEndHotRouteSelection() => StartRoutine(Nothing());

    // ---- motion
    public void ShowMotionReceiverSelectControls() { }
    public void ShowMotionControls() { }
    public void SelectMotionLeft() => GUIManager.instance.motionManager.SendPlayerLeft();
    public void SelectMotionRight() => GUIManager.instance.motionManager.SendPlayerRight();
    public void SelectFarMotionLeft() => GUIManager.instance.motionManager.SendPlayerFarLeft();
    public void SelectFarMotionRight() => GUIManager.instance.motionManager.SendPlayerFarRight();
    public void EndMotionSelection() { }

    // ---- shifts
    public void ShowShiftPlayersControls() { }
    public void CancleShiftPlayerControls() { }

    // ---- hot routes of the defence
    public void ShowDefensivePlayerPositionSelect() { }
    /// <param name="index">0 is the line, 1 the linebackers, 2 the backs.</param>
    public void SelectDefensiveHotRoutePositionGroup(int index) { }
    public void ShowDefensiveHotRoutePlayerSelect() { }
    public void ShowDefensiveHotRouteControls() { }
    public void ShowDefensiveHotRouteReceiverSelect() { }
    public void SelectDefensiveHotRoute(int routeIndex) => GUIManager.instance.defensiveHotRoutes.SelectHotRoute(routeIndex);
    public void EndDefensiveHotRouteSelection() => EndDefensiveHotRouteCoroutine();
    public Routine EndDefensiveHotRouteCoroutine() => StartRoutine(Nothing());

    // ---- another play, another strategy
    public void ShowAudibleWindow() { }
    public void ShowTeamStrategyWindow() { }
    public void AcceptNewTeamStrategy() { }

    public Routine ShowHomeWindowCoroutine() => StartRoutine(Nothing());
    public Routine SetStickInputDelay() => StartRoutine(Nothing());
}
