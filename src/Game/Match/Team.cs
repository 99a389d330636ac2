namespace OrvoFootball;

/// <summary>Who asks for a time-out. Player two plays the computer's side.</summary>
public enum Team { Player1, Player2, Computer }
