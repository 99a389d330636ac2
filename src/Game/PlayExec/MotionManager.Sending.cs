namespace OrvoFootball;

// Sends the chosen man in motion. The passer signals to him, another man may take his place on the line, and the
// defense adjusts.
public sealed partial class MotionManager {
    /// <summary>Sends the chosen man to the chosen spot.</summary>
    public void SendPlayerInMotion() {
        if (selectedPlayer is not { } man) return;
        var to = validMotionPositions[playerMotionPositionIndex];
        var from = man.playStartPosition;
        var passer = Game.OffensiveQB;
        bool isLeavingLine = IsOnLine(from) && IsLeftOfBall(from.X) != IsLeftOfBall(to.X);
        man.SetMotionAnimation((int)LeaveStance(man, to, isLeavingLine));

        passer.anim.SetInteger(PlayerAI.hash.audibleInt, (int)FindGesture(passer, from.X));
        PlayersManager.instance.ResetAudible(passer.anim);
        if (isLeavingLine && FindManToStepUp(man) is { } mate) StepUp(mate);

        man.SetPlayStance(FindStance(man, to));
        man.SetMovementType_NoLeanRunning();
        int ahead = Game.OffensiveFieldDirection;
        bool isOnOtherSide = man.originalPlayStartPosition.X * ahead < 0 != to.X * ahead < 0;
        man.UpdatePlayStartPositionForMotion(new(to.X, 0, to.Y), isOnOtherSide);

        var play = PlayManager.instance;
        foreach (var defender in Game.DefensivePlayers) defender.EndShift();
        play.SetManDefenseAssignments();
        play.SetDefensivePreplayPositions(play.savedDefPlay.GetFormation());
        foreach (var defender in Game.DefensivePlayers) defender.UpdatePlayStartPositionForDefenders();
    }

    /// <summary>
    /// The animation with which a man leaves his stance. If he has not lined up yet, he needs none, and counts as set.
    /// </summary>
    static MotionAnimation LeaveStance(PlayerAI man, Vector2 to, bool isLeavingLine) {
        if (!man.HasPlayerReachedPlayStartPosition()) {
            PlayerAI.numberOfPlayersSet++;
            man.anim.SetInteger(PlayerAI.hash.atPlayPositionBool, 1);
            return MotionAnimation.None;
        }
        if (!man.IsInPlayStance()) return MotionAnimation.None;
        float x = man.playStartPosition.X;
        if (!FieldManager.IsInTackleBox(x)) {
            if (!isLeavingLine) return MotionAnimation.None;
            return man.savedStance == Stance.OL_DL
                ? MotionAnimation.TE_Step_Back_Then_Motion
                : MotionAnimation.WR_Step_Back_Then_Motion;
        }
        if (!FieldManager.IsInTackleBox(to.X)) return MotionAnimation.None;

        if (Game.OffensiveQB.savedStance == Stance.QB_Gun) {
            if (MathF.Abs(x - MatchManager.instance.ballHashPosition) < 0.1f) return MotionAnimation.None;
            return IsLeftOfBall(to.X)
                ? MotionAnimation.Backfield_Shotgun_Left
                : MotionAnimation.Backfield_Shotgun_Right;
        }
        if (man.formationPosition != Position.FB) return MotionAnimation.None;
        bool isNextSpot = MathF.Abs(to.X - x) < 3 * FieldManager.ONE_YARD;
        if (FieldManager.MoreRightOf(to.X, x))
            return isNextSpot ? MotionAnimation.FB_Shuffle_Right_One_Spot : MotionAnimation.FB_Shuffle_Right_Two_Spots;
        return isNextSpot ? MotionAnimation.FB_Shuffle_Left_One_Spot : MotionAnimation.FB_Shuffle_Left_Two_Spots;
    }

    /// <summary>
    /// The passer's signal to the man in motion. Under center it is sometimes only a hand to the side.
    /// </summary>
    static AudibleAnimation FindGesture(PlayerAI passer, float x) {
        bool isLeft = IsLeftOfBall(x);
        if (passer.savedStance != Stance.QB_Gun && World.Current.Dice.Int(0, 2) == 1)
            return isLeft ? AudibleAnimation.MotionLeftHand : AudibleAnimation.MotionRightHand;
        if (FieldManager.IsInTackleBox(x))
            return isLeft ? AudibleAnimation.AudibleFrontLeft : AudibleAnimation.AudibleFrontRight;
        return isLeft ? AudibleAnimation.AudibleMotionLeft : AudibleAnimation.AudibleMotionRight;
    }

    /// <summary>The man on the same side who has to replace the leaving man on the line.</summary>
    static PlayerAI? FindManToStepUp(PlayerAI leaving) {
        var offense = Game.OffensivePlayers;
        for (int i = offense.Count - 1; i >= Slots.FirstReceiver; i--) {
            var man = offense[i];
            float x = man.playStartPosition.X;
            if (man != leaving
                && !FieldManager.IsInTackleBox(x)
                && IsLeftOfBall(x) == IsLeftOfBall(leaving.playStartPosition.X)) {
                return man;
            }
        }
        return null;
    }

    static void StepUp(PlayerAI man) {
        if (man.HasPlayerReachedPlayStartPosition() && man.IsInPlayStance()) {
            if (man.savedStance == Stance.WR) man.SetMotionAnimation((int)MotionAnimation.Step_Up_To_Line_WR);
            else if (man.savedStance == Stance.OL_DL) man.SetMotionAnimation((int)MotionAnimation.Step_Up_To_Line_TE);
        }
        var spot = man.playStartPosition with { Z = LineUpZ };
        man.UpdatePlayStartPositionForMotion(spot, isPlayerMotioningToOppositeSide: false);
    }

    static Stance FindStance(PlayerAI man, Vector2 spot) {
        if (!FieldManager.IsInTightEndBox(spot.X)) return Stance.WR;
        float yardsBehind = MathF.Abs(spot.Y - MatchManager.instance.ballOn) * FieldManager.ONE_UNIT_PER_YARD;
        return yardsBehind switch {
            < 3 => man.formationPosition == Position.TE ? Stance.OL_DL : Stance.WR,
            < 6 when man.formationPosition == Position.FB => Stance.OL_DL,
            _ => Stance.RB,
        };
    }
}
