namespace OrvoFootball;

/// <summary>What a defender does in a shift, as his animator knows it.</summary>
public enum DefensiveShiftType { NoShift, DLShiftLeft, DLShiftRight, LBShiftLeft, LBShiftRight, DBDrop, DBPress }

/// <summary>Moves a group of defenders before the snap, as the user wants it. Left and right are those of the offence.</summary>
public sealed class DefensiveShiftsManager : Component {
    public static DefensiveShiftsManager self { get => Door<DefensiveShiftsManager>.Value; private set => Door<DefensiveShiftsManager>.Value = value; }

    const float shiftCooldown = 0.7f;

    /// <summary>
    /// Whether shifts are allowed. Set a moment after the set-up of a play and after each shift. Cleared by a choice on the play-calling screen and by
    /// the snap.
    /// </summary>
    public bool allowShifts;

    protected override void Created() => self ??= this;

    public void DLs_Scatter() { }
    public void DLs_Pinch() { }
    public void DLs_ShiftLeft() { }
    public void DLs_ShiftRight() { }
    public void LBs_Scatter() { }
    public void LBs_Pinch() { }
    public void LBs_ShiftLeft() { }
    public void LBs_ShiftRight() { }
    public void DBs_Drop() { }
    public void DBs_Press() { }
    public void DBs_ShiftLeft() { }
    public void DBs_ShiftRight() { }

    // Moves the group whose key or button the user holds.
    public void SelectShift_Up() { }
    public void SelectShift_Down() { }
    public void SelectShift_Left() { }
    public void SelectShift_Right() { }

    /// <summary>The index of the user who defends.</summary>
    public int GetPlayerOnDefense() => Game.IsPlayerOneOnDefense ? 0 : 1;

    public void SetPlayerShift(PlayerAI player, DefensiveShiftType shift, float minSpd, float maxSpd, float shiftDuration) { }
    public void SetAllowShifts() => SetAllowShiftsCoroutine(0.1f);
    /// <summary>Forgets all shifts, at the snap.</summary>
    public void ResetShifts() { }
    public void CanclePrePlayWindowShiftControls() { }

    public Routine ResetShiftCoroutine(PlayerAI player, float delay) {
        return StartRoutine(Steps());

        IEnumerator<Wait> Steps() {
            yield return Wait.Seconds(delay);
            player.anim.SetInteger(HashIDs.self.shiftInt, (int)DefensiveShiftType.NoShift);
        }
    }

    public Routine SetAllowShiftsCoroutine(float delay) {
        return StartRoutine(Steps());

        IEnumerator<Wait> Steps() {
            yield return Wait.Seconds(delay);
            allowShifts = true;
        }
    }
}
