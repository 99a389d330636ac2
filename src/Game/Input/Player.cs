namespace OrvoFootball;

/// <summary>The index of a user, which all queries about controls take.</summary>
public enum Player { One, Two }
