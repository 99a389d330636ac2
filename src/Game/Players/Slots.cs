namespace OrvoFootball;

/// <summary>
/// The slots of an offense: the line from left to right, the passer, and the five men who may catch a pass.
/// </summary>
static class Slots {
    public const int LeftTackle = 0, LeftGuard = 1, Center = 2, RightGuard = 3, RightTackle = 4;
    public const int LinemenCount = 5;
    /// <summary>The quarterback, or the man who holds the ball for a kicker.</summary>
    public const int Passer = 5;
    /// <summary>The first man who may catch a pass; on kicks, the kicker.</summary>
    public const int FirstReceiver = 6, Kicker = 6;
    /// <summary>The places of most formations. Without a back or a tight end, there is a receiver instead.</summary>
    public const int Back = 6, TightEnd = 7, LeftReceiver = 8, RightReceiver = 9, LastReceiver = 10;
}
