namespace OrvoFootball;

// The choice of a user, and how it meets that of the other side.
public partial class PlayManager {
    /// <summary>A user has picked a play.</summary>
    /// <param name="offensivePlay">Whether it is one of the offence.</param>
    public void SetPlay(PlayData userPlay, bool flip, bool audible, bool offensivePlay) {
        var windows = GUIManager.instance;
        bool userAttacks = Game.IsPlayerOneOnOffense;
        if (Game.IsRunningPAT && userPlay is PlayDataOff { playType: PlayType.Punt }) return;
        if (userPlay is PlayDataOff picked && (Game.IsNot2PMatch || audible)) savedOffPlay = picked;
        if (Game.IsNot2PMatch) {
            if (userAttacks) {
                savedUserPlay = userPlay;
                SetupPlay((PlayDataOff)userPlay, GetDefensivePlayForAI(), flip, audible, 1);
            } else SetupPlay(savedOffPlay, savedDefPlay = (PlayDataDef)userPlay, false, audible, 1);
            windows.playbookP1.HideWindow();
        } else if (audible) {
            int caller = offensivePlay == userAttacks ? 1 : 2;
            if (offensivePlay) SetupPlay((PlayDataOff)userPlay, savedDefPlay, savedFlip, true, caller);
            else SetupPlay(savedOffPlay, (PlayDataDef)userPlay, savedFlip, true, caller);
            HideBothScreens(windows);
        } else if (!playSelectedOff && !playSelectedDef) {
            // He waits for the other.
            savedUserPlay = userPlay;
            if (offensivePlay) savedFlip = flip;
            (playSelectedOff, playSelectedDef) = (offensivePlay, !offensivePlay);
            (offensivePlay == userAttacks ? windows.playbookP1 : windows.playbookP2).HideWindow();
            return;
        } else {
            var (offense, defense) = playSelectedOff ? ((PlayDataOff)savedUserPlay!, (PlayDataDef)userPlay) : ((PlayDataOff)userPlay, (PlayDataDef)savedUserPlay!);
            if (!playSelectedOff) savedFlip = flip;
            SetupPlay(offense, defense, savedFlip, false, 0);
            HideBothScreens(windows);
        }
        MatchUIManager.instance.SetVisibleTimer(windows.kickMeter.IsVisible() ? -10 : -35);
        if (savedOffPlay.playType <= PlayType.Punt) windows.ShowPrePlayHomeWindows();
        else windows.HidePrePlayWindows();
        if (Game.Is2PMatch && !userAttacks && Game.IsSpecialTeamsPlay) MatchUIManager.instance.HideRecieverButtons();
    }

    static void HideBothScreens(GUIManager windows) {
        windows.playbookP1.HideWindow();
        windows.playbookP2.HideWindow();
    }

    /// <summary>Player one kicks off.</summary>
    public void ShowKickoffPlays() {
        TimeManager.SetRunPlayClock(false);
        var (calls, callsP2) = (GUIManager.instance.playbookP1, GUIManager.instance.playbookP2);
        calls.Init(Player.One);
        MatchManager.instance.SetCurrentMatchState(MatchState.UserOnOffense);
        calls.SetToOffense();
        calls.ForceKickoffPlays();
        if (!Game.Is2PMatch) return;
        callsP2.Init(Player.Two);
        callsP2.SetToDefense();
        callsP2.ForceKickReturnPlays();
    }

    /// <summary>Player one receives.</summary>
    public void ShowKickReturnPlays() {
        TimeManager.SetRunPlayClock(false);
        var (calls, callsP2) = (GUIManager.instance.playbookP1, GUIManager.instance.playbookP2);
        calls.Init(Player.One);
        MatchManager.instance.SetCurrentMatchState(MatchState.UserOnDefense);
        calls.SetToDefense();
        calls.ForceKickReturnPlays();
        if (!Game.Is2PMatch) return;
        callsP2.Init(Player.Two);
        callsP2.SetToOffense();
        callsP2.ForceKickoffPlays();
    }
}
