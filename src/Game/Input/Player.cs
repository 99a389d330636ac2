namespace OrvoFootball;

/// <summary>The player index of every query about a user's controls.</summary>
public enum Player { One, Two }
