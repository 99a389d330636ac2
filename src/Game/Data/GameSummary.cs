namespace OrvoFootball;

/// <summary>What remains of a match.</summary>
public sealed partial class GameSummary;
