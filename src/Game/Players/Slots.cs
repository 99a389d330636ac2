namespace OrvoFootball;

/// <summary>
/// The slots of an offense that mean the same in each formation: 0 to 4 are the line from left to right, from 6 on are
/// the men who may catch a pass.
/// </summary>
static class Slots {
    public const int Center = 2, LinemenCount = 5;
    /// <summary>The quarterback, or the man who holds the ball for a kicker.</summary>
    public const int Passer = 5;
    /// <summary>The first man who may catch a pass: on kicks the kicker, and in most formations a back.</summary>
    public const int FirstReceiver = 6, Kicker = 6, Back = 6;
}
