using Bexa;

namespace OrvoFootball.Tools.Balance;

/// <summary>Has one side call the same on every ordinary down, whatever the computer would rather have.</summary>
sealed class Caller(IReadOnlyList<PlayData> calls, bool isUsers) : Component {
    bool isCalled, isOwn;

    public int Plays { get; private set; }
    public float Yards { get; private set; }
    bool wasActive, isCounted;

    protected override void Enabled() => NotificationCenter.AddListener(OrvoFootballNotificationIDs.setupPlayBegin, NoteCall);
    protected override void Disabled() => NotificationCenter.RemoveListener(OrvoFootballNotificationIDs.setupPlayBegin, NoteCall);

    void NoteCall() => isCalled = !isOwn;

    /// <summary>Within the frame of the call, before anybody has moved for it.</summary>
    protected override void LateFrame() {
        if (!isCalled) return;
        isCalled = false;
        var play = PlayManager.instance;
        bool attacks = calls[0] is PlayDataOff;
        isCounted = Game.IsPlayerOneOnOffense == (attacks == isUsers) && Game.IsRunOrPass && Game.IsNotRunningPAT && !Game.IsQBKneel
            && play.playTypeSpecific != PlayTypeSpecific.QB_Spike && play.savedOffPlay.playConcept != PlayConcept.Hail_Mary;
        if (!isCounted) return;
        var call = calls[World.Current.Dice.Int(0, calls.Count)];
        isOwn = true;
        play.SetupPlay(call as PlayDataOff ?? play.savedOffPlay, call as PlayDataDef ?? play.savedDefPlay, World.Current.Dice.Int(0, 4) == 0,
            isAudible: false, playerCallingAudible: 0);
        isOwn = false;
    }

    /// <summary>What the plays with it gained.</summary>
    protected override void FixedStep() {
        bool isActive = PlayManager.instance.playActive;
        if (wasActive && !isActive && isCounted) {
            Plays++;
            if (!MatchManager.instance.turnover) Yards += (FieldManager.tempBallPos - MatchManager.instance.savedLineOfScrim) * Game.OffensiveFieldDirection / FieldManager.ONE_YARD;
        }
        wasActive = isActive;
    }
}
