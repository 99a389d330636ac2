namespace OrvoFootball;

/// <summary>What a player is honored for.</summary>
public sealed partial class Award;
