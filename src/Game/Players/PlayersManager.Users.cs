namespace OrvoFootball;

/// <summary>Whom each user steers, and what his stick and his buttons make of it.</summary>
public partial class PlayersManager {
    public PlayerAI? userPlayerScript, userPlayerScriptP2;
    /// <summary>The slots of the men whom the two users steer; -1 for none.</summary>
    public int userPlayerIndex = -1, userPlayerIndexP2 = -1;
    /// <summary>Whom they steered on defence at the last snap.</summary>
    public int savedDefPlayer, savedDefPlayerP2;
    /// <summary>Whether the users hold the triggers for a sprint and for running sideways.</summary>
    public bool userSprint, userSprintP2, userStrafe, userStrafeP2;
    /// <summary>Whether a user on defence may change to another man.</summary>
    public bool allowPlayerCycle = true;

    /// <param name="index">-1 for nobody.</param>
    public void SetUserPlayer(int index) { }
    public void SetUserPlayerP2(int index) { }
    public void ClearUsersSelectedPlayer_Offense() { }
    /// <param name="player">1 or 2, as in all that follows.</param>
    public void ManageSelectingClosestPlayer(int player) { }
    public int FindClosestUserPlayer(int player) => -1;
    public void MovePlayer1() { }
    public void MovePlayer2() { }
    public void CheckForStrafe(int player) { }
    public void CheckForSprint(int player) { }

    public void CycleDefensePlayerRight() { }
    public void CycleDefensePlayerLeft() { }
    public void DisallowPlayerCycle() => allowPlayerCycle = false;
    public void AllowPlayerCycle() => allowPlayerCycle = true;
    public Routine AllowPlayerCycleWithOneFrameDelay() => StartRoutine(Nothing());
}
