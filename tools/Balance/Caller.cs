using Bexa;

namespace OrvoFootball.Tools.Balance;

/// <summary>Calls the plays of one side on every ordinary down, in place of the computer.</summary>
/// <param name="offense">Whether it calls the side's offense or its defense.</param>
sealed class Caller(Func<PlayData> call, bool offense, bool isUsers) : Component {
    bool isCalled, isOwn, isCounted, wasActive;

    /// <summary>Picks one of these calls at random.</summary>
    public Caller(IReadOnlyList<PlayData> calls, bool isUsers)
        : this(() => calls[World.Current.Dice.Int(0, calls.Count)], calls[0] is PlayDataOff, isUsers) { }

    /// <summary>
    /// Calls from the team's own playbook as the situation asks, no matter what the other side has called so far.
    /// </summary>
    public static Caller Mixed(bool offense, bool isUsers) => new(() => {
        var side = Sides.Offense;
        var play = PlayManager.instance;
        var seen = side.CallMemory;
        side.CallMemory = new();
        PlayData call = offense ? play.GetOffensivePlayForAI() : play.GetDefensivePlayForAI();
        side.CallMemory = seen;
        return call;
    }, offense, isUsers);

    public int Plays { get; private set; }
    /// <summary>Yards gained on the plays that it called.</summary>
    public float Yards { get; private set; }

    protected override void Enabled() =>
        NotificationCenter.AddListener(OrvoFootballNotificationIDs.setupPlayBegin, NoteCall);
    protected override void Disabled() =>
        NotificationCenter.RemoveListener(OrvoFootballNotificationIDs.setupPlayBegin, NoteCall);

    void NoteCall() => isCalled = !isOwn;

    /// <summary>Runs in the same frame as the computer's call, before any man has reacted to that.</summary>
    protected override void LateFrame() {
        if (!isCalled) return;
        isCalled = false;
        var play = PlayManager.instance;
        var dice = World.Current.Dice;
        bool isOurs = Game.IsPlayerOneOnOffense == (offense == isUsers);
        isCounted = isOurs && Game.IsRunOrPass && Game.IsNotRunningPAT && Situation.IsOrdinary(play.savedOffPlay);
        if (!isCounted) return;
        var called = call();
        // At the end of a half the team may have to kneel, to spike the ball or to throw a Hail Mary. The computer's
        // own call stays then.
        if (called is PlayDataOff attack && !Situation.IsOrdinary(attack)) return;
        isOwn = true;
        play.SetupPlay(called as PlayDataOff ?? play.savedOffPlay, called as PlayDataDef ?? play.savedDefPlay,
            isPlayFlipped: dice.Int(0, 4) == 0, isAudible: false, playerCallingAudible: 0);
        isOwn = false;
    }

    protected override void FixedStep() {
        var match = MatchManager.instance;
        bool isActive = PlayManager.instance.playActive;
        if (wasActive && !isActive && isCounted) {
            Plays++;
            // The game keeps no end spot for a touchdown.
            float end = Game.PET_IsTouchdown ? FieldManager.OFFENSIVE_GOAL_LINE : FieldManager.tempBallPos;
            if (!match.turnover)
                Yards += (end - match.savedLineOfScrim) * Game.OffensiveFieldDirection / FieldManager.ONE_YARD;
        }
        wasActive = isActive;
    }
}
