namespace OrvoFootball;

/// <summary>The team that asks for a timeout. Player two has the same side as the computer.</summary>
public enum Team { Player1, Player2, Computer }
