namespace OrvoFootball;

/// <summary>How players and coaches change from one year to the next.</summary>
public static class PlayerProgressionManager {
    public static void DoPlayerProgressions() { }
    public static void DoCoachProgressions() { }
}
