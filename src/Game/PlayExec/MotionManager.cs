namespace OrvoFootball;

/// <summary>Sends a man of the offence to another spot before the snap: the user's choice of man and spot, and the computer's.</summary>
public sealed partial class MotionManager : Component {
    public enum MotionAnimation {
        None, Backfield_Shotgun_Left, Backfield_Shotgun_Right, Step_Up_To_Line_WR, Step_Up_To_Line_TE, FB_Shuffle_Right_One_Spot, FB_Shuffle_Left_One_Spot,
        FB_Shuffle_Right_Two_Spots, FB_Shuffle_Left_Two_Spots, WR_Step_Back_Then_Motion, TE_Step_Back_Then_Motion,
    }

    public MotionPositionDisplay[] motionPositionDisplays = [];
    public PlayerAI? selectedPlayer;
    /// <summary>The two steps of the user's choice.</summary>
    public bool isSelectingPlayer, isSelectingMotionPosition;
    /// <summary>The spots that are offered, from left to right, and the one that is chosen.</summary>
    public readonly List<Vector2> validMotionPositions = [];
    public int playerMotionPositionIndex;
    /// <summary>Off for a moment after each push of the stick.</summary>
    public bool allowControllerInput = true;
    /// <summary>Once a play. Cleared by the clean-up.</summary>
    public bool hasAIMadeAMotionDecision;

    public void ShowReceiverSelect() { }
    public void SelectReceiverForMotion(int buttonIndex) { }
    public void SendPlayerLeft() { }
    public void SendPlayerRight() { }
    public void SendPlayerFarLeft() { }
    public void SendPlayerFarRight() { }
    /// <summary>Sends the chosen man.</summary>
    public void OnMotionControlsClosed() { }

    /// <summary>One frame later, so that the press which ended one step does not act in the next.</summary>
    public Routine SetIsSelectingPlayer(bool isSelecting) => StartRoutine(NextFrame(() => SetIsSelectingPlayer_Immediate(isSelecting)));
    public Routine SetIsSelectingMotionPosition(bool isSelecting) => StartRoutine(NextFrame(() => SetIsSelectingMotionPositionImmediate(isSelecting)));
    public void SetIsSelectingPlayer_Immediate(bool isSelecting) => isSelectingPlayer = isSelecting;
    public void SetIsSelectingMotionPositionImmediate(bool isSelecting) => isSelectingMotionPosition = isSelecting;
    public bool IsSelectingPlayer() => isSelectingPlayer;
    public bool IsSelectingMotionPosition() => isSelectingMotionPosition;

    /// <summary>The computer's decision; true when it has sent a man.</summary>
    public bool ShouldAIMotion() {
        hasAIMadeAMotionDecision = true;
        return false;
    }

    public bool HasAIMadeAMotionDecision() => hasAIMadeAMotionDecision;
    public void SetHasAIMadeAMotionDecision(bool madeDecision) => hasAIMadeAMotionDecision = madeDecision;

    public void SendPlayerInMotion() { }
    public void SetPlayerMotionPositionIndex(int index) => playerMotionPositionIndex = index;
    public int GetPlayerMotionPositionIndex() => playerMotionPositionIndex;
    public int GetTotalMotionPositions() => validMotionPositions.Count;

    /// <summary>For a moment.</summary>
    public Routine DisableMove() {
        return StartRoutine(Steps());

        IEnumerator<Wait> Steps() {
            allowControllerInput = false;
            yield return Wait.Seconds(0.2f);
            allowControllerInput = true;
        }
    }

    static IEnumerator<Wait> NextFrame(Action action) {
        yield return Wait.Frame;
        action();
    }
}
