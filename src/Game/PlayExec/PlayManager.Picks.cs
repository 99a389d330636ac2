namespace OrvoFootball;

// The choice of a user, and how it meets that of the other side.
public partial class PlayManager {
    /// <summary>The snap counts as asked for only after so many frames, so that the press which chose the play does not snap.</summary>
    const int framesBeforeSnap = 35, framesBeforeKick = 10;

    /// <summary>A user has picked a play.</summary>
    /// <param name="offensivePlay">Whether it is one of the offence.</param>
    public void SetPlay(PlayData userPlay, bool flip, bool audible, bool offensivePlay) {
        var (windows, userAttacks) = (GUIManager.instance, Game.IsPlayerOneOnOffense);
        if (userPlay is PlayDataOff picked) {
            savedOffPlay = picked;
            if (Game.IsRunningPAT && picked.playType == PlayType.Punt) return;
        }
        // The men have lined up already: another play keeps to the side of the one that is installed.
        if (audible) flip = savedFlip;
        if (Game.IsNot2PMatch) {
            if (userAttacks) {
                savedUserPlay = userPlay;
                SetupPlay((PlayDataOff)userPlay, GetDefensivePlayForAI(), flip, audible, 1);
            } else SetupPlay(savedOffPlay, (PlayDataDef)userPlay, false, audible, 1);
        } else if (audible) {
            int caller = offensivePlay == userAttacks ? 1 : 2;
            if (offensivePlay) SetupPlay((PlayDataOff)userPlay, savedDefPlay, flip, true, caller);
            else SetupPlay(savedOffPlay, (PlayDataDef)userPlay, flip, true, caller);
        } else if (playSelectedOff) SetupPlay((PlayDataOff)savedUserPlay!, (PlayDataDef)userPlay, savedFlip, false, 0);
        else if (playSelectedDef) SetupPlay((PlayDataOff)userPlay, (PlayDataDef)savedUserPlay!, flip, false, 0);
        else {
            // He waits for the other.
            savedUserPlay = userPlay;
            if (offensivePlay) savedFlip = flip;
            (playSelectedOff, playSelectedDef) = (offensivePlay, !offensivePlay);
            (offensivePlay == userAttacks ? windows.playbookP1 : windows.playbookP2).HideWindow();
            return;
        }
        playSelectedOff = playSelectedDef = false;
        windows.playbookP1.HideWindow();
        if (Game.Is2PMatch) windows.playbookP2.HideWindow();
        MatchUIManager.instance.SetVisibleTimer(windows.kickMeter.IsVisible() ? -framesBeforeKick : -framesBeforeSnap);
        if (Game.IsKickoff) windows.HidePrePlayWindows();
        else windows.ShowPrePlayHomeWindows();
    }

    /// <summary>Player one kicks off.</summary>
    public void ShowKickoffPlays() => ShowPlaysForKickoff(userKicks: true);
    /// <summary>Player one receives.</summary>
    public void ShowKickReturnPlays() => ShowPlaysForKickoff(userKicks: false);

    static void ShowPlaysForKickoff(bool userKicks) {
        var (calls, callsP2) = (GUIManager.instance.playbookP1, GUIManager.instance.playbookP2);
        TimeManager.SetRunPlayClock(false);
        calls.Init(Player.One);
        MatchManager.instance.SetCurrentMatchState(userKicks ? MatchState.UserOnOffense : MatchState.UserOnDefense);
        Force(calls, userKicks);
        if (!Game.Is2PMatch) return;
        callsP2.Init(Player.Two);
        Force(callsP2, !userKicks);

        static void Force(PlaybookManager calls, bool kicks) {
            if (kicks) {
                calls.SetToOffense();
                calls.ForceKickoffPlays();
            } else {
                calls.SetToDefense();
                calls.ForceKickReturnPlays();
            }
        }
    }
}
