namespace OrvoFootball;

/// <summary>Finds the man whose body a ray or a touch has hit.</summary>
public static class AssetCache {
    /// <summary>The man this body belongs to; null if it is not a man's.</summary>
    public static PlayerAI? GetPlayerAI(Body? body) => body?.Owner as PlayerAI;
}
