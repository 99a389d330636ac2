namespace OrvoFootball;

/// <summary>How users ask for a pass: by the button over a receiver, or by a circle on the grass.</summary>
public partial class PlayersManager {
    /// <summary>Fixed steps after the snap in which the press that snapped the ball throws nothing.</summary>
    const int firstThrowStep = 11;

    public void CheckForUserInput(bool userOnOffense, int playTimer) {
        var users = UserManager.instance;
        if (Game.IsPass && (userOnOffense || Game.Is2PMatch)) ReadPass(users, userOnOffense ? Player.One : Player.Two, playTimer);
        (userSprint, userStrafe) = (users.RightTriggerIsPressed(0), users.LeftTriggerIsPressed(0));
        (userSprintP2, userStrafeP2) = (Game.Is2PMatch && users.RightTriggerIsPressed(1), users.LeftTriggerIsPressed(1));
    }

    void ReadPass(UserManager users, Player player, int playTimer) {
        int user = (int)player;
        if (player == Player.One ? Game.P1IsAimedPassing : Game.P2IsAimedPassing) {
            if (users.RightBumperWasPressed(user)) mouseDown = true;
            if (throwStarted && Game.BallIsNotThrownOrKicked && !users.RightBumperIsPressed(user)) bulletPass = false;
            return;
        }
        // Digits belong to who has the keyboard.
        var input = World.Current.Input;
        bool hasKeys = users.GetUser(user)?.devices.Contains(0) ?? false;
        if (playTimer >= firstThrowStep) {
            for (int i = 0; i < MatchUIManager.receiverActions.Count; i++) {
                if (!matchUIManager.receiverButtons[i].IsVisible() || !users.WentDown(user, MatchUIManager.receiverActions[i])
                    && !(hasKeys && input.WentDown(0, '1' + i))) continue;
                ThrowBallToReceiverFromOnScreenButton(i);
                break;
            }
            if (!mouseDown && users.RightStickButtonWasPressed(user)) ThrowBallToReceiverFromOnScreenButton(-1);
        }
        if (throwStarted && Game.BallIsNotThrownOrKicked && recButtonIndex >= 0 && !users.IsHeld(user, MatchUIManager.receiverActions[recButtonIndex])
            && !(hasKeys && input.IsHeld(0, '1' + recButtonIndex)))
            bulletPass = false;
    }

    public void MovePassCirclePreSnap(bool userOnOffense, bool buttonPassing, bool buttonPassingP2) {
        if (userOnOffense ? buttonPassing : buttonPassingP2 || Game.IsNot2PMatch) return;
        MovePassCircle(userOnOffense ? Player.One : Player.Two);
    }

    void MovePassCircle(Player player) {
        var (users, settings) = (UserManager.instance, SavedGameManager.self.gameSettings);
        var stick = new Vector2(users.RightStickX((int)player), users.RightStickY((int)player));
        if (stick == default) return;
        if (!passCircleTrans.IsActive) passCircleTrans.LocalScale = Vector3.One;
        float speed = 0.01f + 0.6f * (player == Player.One ? settings.SensitivitySliderP1 : settings.SensitivitySliderP2);
        passCircleTrans.Position += new Vector3(stick.X, 0, stick.Y) * (Game.OffensiveFieldDirection * speed);
    }

    public void UsePassCircleToThrow() {
        if (!Game.IsPass || ballHolderScript is not { } passer || Game.BallIsThrownOrKicked) return;
        if (passCircleTrans.IsActive) {
            MovePassCircle(Game.IsPlayerOneOnOffense ? Player.One : Player.Two);
            SizePassCircle(passer);
        } else matchUIManager.MoveReceiverButtons();
        if (!throwStarted && mouseDown && !convergeOnBall) SetupUserControlledThrow();
    }

    /// <summary>The harder the throw, the wider the circle in which it comes down.</summary>
    void SizePassCircle(PlayerAI passer) {
        const float change = 0.06f;
        float hard = 14 - matchManager.difficulty, size = 0.5f;
        if (passer.IsInLocomotion()) size += 0.15f * hard + (passer.IsSprinting() ? 0.2f * hard : 0);
        var way = passCircleTrans.Position - passer.trans.Position;
        float distance = way.Length(), ahead = distance == 0 ? 1 : Vector3.Dot(way, passer.trans.Forward) / distance;
        if (ahead < 0) size -= ahead * 0.15f * hard;
        size = (size + 0.085f * distance) * (1 + (99 - passer.throwingAccuracy) / 100f);
        var scale = passCircleTrans.LocalScale;
        if (MathF.Abs(size - scale.X) > 0.05f) passCircleTrans.LocalScale = scale + new Vector3(1, 0, 1) * MathF.CopySign(change, size - scale.X);
    }
}
