using Bexa;

namespace OrvoFootball.Tools.Balance;

/// <summary>Calls for one side on every ordinary down, whatever the computer would rather have.</summary>
/// <param name="offense">Whether it is the side's attack or its defense.</param>
sealed class Caller(Func<PlayData> call, bool offense, bool isUsers) : Component {
    bool isCalled, isOwn, isCounted, wasActive;

    /// <summary>Any of these.</summary>
    public Caller(IReadOnlyList<PlayData> calls, bool isUsers)
        : this(() => calls[World.Current.Dice.Int(0, calls.Count)], calls[0] is PlayDataOff, isUsers) { }

    /// <summary>As the situation asks, out of the team's own playbook, without a thought for what the other side has called so far.</summary>
    public static Caller Mixed(bool offense, bool isUsers) => new(() => {
        var (side, play) = (Sides.Offense, PlayManager.instance);
        var seen = side.Seen;
        side.Seen = new();
        PlayData call = offense ? play.GetOffensivePlayForAI() : play.GetDefensivePlayForAI();
        side.Seen = seen;
        return call;
    }, offense, isUsers);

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
        bool isOurs = Game.IsPlayerOneOnOffense == (offense == isUsers);
        isCounted = isOurs && Game.IsRunOrPass && Game.IsNotRunningPAT && Situation.IsOrdinary(play.savedOffPlay);
        if (!isCounted) return;
        var called = call();
        // At the end of a half the situation may ask for a kick.
        if (called is PlayDataOff attack && !Situation.IsOrdinary(attack)) return;
        isOwn = true;
        play.SetupPlay(called as PlayDataOff ?? play.savedOffPlay, called as PlayDataDef ?? play.savedDefPlay, isPlayFlipped: dice.Int(0, 4) == 0,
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
