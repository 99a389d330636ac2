namespace OrvoFootball;

/// <summary>Player one or player two. The value is the user's index.</summary>
public enum Player { One, Two }
