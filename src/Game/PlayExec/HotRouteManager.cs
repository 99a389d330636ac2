namespace OrvoFootball;

/// <summary>Lets the user give one receiver another route before the snap: first the man, then the route.</summary>
public sealed class HotRouteManager : Component {
    public RouteData[] hotRoutes = [];
    public string[] hotRouteNames = [];
    /// <summary>Which of the two steps the user is at.</summary>
    public bool isSelectingReceiver, isSelectingHotRoute;
    public PlayerAI? selectedReceiver;

    protected override void Started() => LoadHotRoutes();

    public void LoadHotRoutes() {
        var plays = Plays.self;
        hotRoutes = [plays.out5, plays.hitch8, plays.in5, plays.corner5, plays.fly, plays.post5, plays.genericBlock];
        hotRouteNames = ["OUT", "HITCH", "IN", "CORNER", "FLY", "POST", "BLOCK"];
    }

    public void ShowReceiverSelect() { }
    public void ShowRoutesForReceiver(int buttonIndex) { }
    /// <param name="index">The index of the label under which the route stands.</param>
    public void SelectHotRoute(int index) { }

    /// <summary>Begins the step one frame later, so that the press which ended the one before does not act in it.</summary>
    public Routine SetIsSelectingReceiver(bool isSelecting) {
        return StartRoutine(Steps());

        IEnumerator<Wait> Steps() {
            yield return Wait.Frame;
            isSelectingReceiver = isSelecting;
        }
    }

    public Routine SetIsSelectingHotRoute(bool isSelecting) {
        return StartRoutine(Steps());

        IEnumerator<Wait> Steps() {
            yield return Wait.Frame;
            isSelectingHotRoute = isSelecting;
        }
    }

    public void Deactivate() => isSelectingReceiver = isSelectingHotRoute = false;

    public bool IsSelectingReceiver() => isSelectingReceiver;
    public bool IsSelectingHotRoute() => isSelectingHotRoute;
}
