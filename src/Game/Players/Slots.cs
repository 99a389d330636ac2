namespace OrvoFootball;

/// <summary>
/// The places of an offense's eleven that mean the same in each formation: 0 to 4 are the line from left to right, from 6 on stand those who may
/// catch a pass.
/// </summary>
static class Slots {
    public const int Center = 2, LinemenCount = 5;
    /// <summary>Also who holds the ball for a kicker.</summary>
    public const int Passer = 5;
    /// <summary>The first back, and also who kicks.</summary>
    public const int Kicker = 6, FirstReceiver = 6;
}
