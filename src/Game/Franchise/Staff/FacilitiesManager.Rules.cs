namespace OrvoFootball;

public partial class FacilitiesManager {
    public static int GetTotalOperatingCosts() => 0;
    public static void SimulateDegrading() { }
}
