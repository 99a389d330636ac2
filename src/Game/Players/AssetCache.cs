namespace OrvoFootball;

/// <summary>Leads from what a ray or a touch has met to the man.</summary>
public static class AssetCache {
    /// <summary>The man to whom a body belongs; none for one that is no player's.</summary>
    public static PlayerAI? GetPlayerAI(Body? body) => body?.Owner as PlayerAI;
}
