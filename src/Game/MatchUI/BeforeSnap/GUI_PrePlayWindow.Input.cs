namespace OrvoFootball;

// What each view does with the keys, once a frame.
public partial class GUI_PrePlayWindow {
    public void ManageInput() { }
    public void ManageOffensiveWindowInput() { }
    public void ManageDefensiveWindowInput() { }
    public void ManageOffensiveCoachWindowInput() { }
    public void ManageDefensiveCoachWindowInput() { }
    public void ManageSpectatorWindowInput() { }

    public void ManageHotRouteReceiverSelectInput() { }
    public void ManageHotRouteWindowInput() { }
    public void ManageMotionReceiverSelectInput() { }
    public void ManageMotionInput() { }
    public void ManageShiftControlWindowInput() { }
    public void ManageDefensivePositionSelectInput() { }
    public void ManageDefensiveHotRouteSelectInput() { }
    public void ManageDefensiveHotRoutePlayerSelectInput() { }
    public void ManageDefensiveHotRouteReceiverSelectInput() { }
    public void ManageTeamStrategyWindowInput() { }
}
