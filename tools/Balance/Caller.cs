using Bexa;

namespace OrvoFootball.Tools.Balance;

/// <summary>Has one side call the same on every ordinary down, whatever the computer would rather have.</summary>
/// <param name="calls">Of the offence, or all of the defence.</param>
sealed class Caller(IReadOnlyList<PlayData> calls, bool isUsers) : Component {
    bool isCalled, isOwn, isCounted, wasActive;

    public int Plays { get; private set; }
    /// <summary>What the plays with it gained.</summary>
    public float Yards { get; private set; }

    protected override void Enabled() => NotificationCenter.AddListener(OrvoFootballNotificationIDs.setupPlayBegin, NoteCall);
    protected override void Disabled() => NotificationCenter.RemoveListener(OrvoFootballNotificationIDs.setupPlayBegin, NoteCall);

    void NoteCall() => isCalled = !isOwn;

    /// <summary>Within the frame of the computer's call, before anybody has moved for it.</summary>
    protected override void LateFrame() {
        if (!isCalled) return;
        isCalled = false;
        var (play, dice) = (PlayManager.instance, World.Current.Dice);
        bool isOurs = Game.IsPlayerOneOnOffense == (calls[0] is PlayDataOff == isUsers);
        isCounted = isOurs && Game.IsRunOrPass && Game.IsNotRunningPAT && Situation.IsOrdinary(play.savedOffPlay);
        if (!isCounted) return;
        var call = calls[dice.Int(0, calls.Count)];
        isOwn = true;
        play.SetupPlay(call as PlayDataOff ?? play.savedOffPlay, call as PlayDataDef ?? play.savedDefPlay, isPlayFlipped: dice.Int(0, 4) == 0,
            isAudible: false, playerCallingAudible: 0);
        isOwn = false;
    }

    protected override void FixedStep() {
        var (match, isActive) = (MatchManager.instance, PlayManager.instance.playActive);
        if (wasActive && !isActive && isCounted) {
            Plays++;
            // Nobody notes where a touchdown ended.
            float end = Game.PET_IsTouchdown ? FieldManager.OFFENSIVE_GOAL_LINE : FieldManager.tempBallPos;
            if (!match.turnover) Yards += (end - match.savedLineOfScrim) * Game.OffensiveFieldDirection / FieldManager.ONE_YARD;
        }
        wasActive = isActive;
    }
}
