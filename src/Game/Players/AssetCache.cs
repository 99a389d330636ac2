namespace OrvoFootball;

/// <summary>Tells which man a body belongs to, for example a body that a ray has hit.</summary>
public static class AssetCache {
    /// <summary>The man this body belongs to; null if it is not a man's.</summary>
    public static PlayerAI? GetPlayerAI(Body? body) => body?.Owner as PlayerAI;
}
