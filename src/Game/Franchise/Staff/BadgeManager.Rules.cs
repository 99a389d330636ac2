namespace OrvoFootball;

public partial class BadgeManager {
    /// <summary>Whether a badge was earned that the user has not seen yet.</summary>
    public bool badgeEarned;

    public void CheckForCoachBadgesEarned() { }
}
