namespace OrvoFootball;

// From the choice of two plays to 22 men who know theirs.
public partial class PlayManager {
    /// <summary>A user has picked a play.</summary>
    /// <param name="offensivePlay">Whether it is one of the offence.</param>
    public void SetPlay(PlayData userPlay, bool flip, bool audible, bool offensivePlay) { }

    /// <param name="playerCallingAudible">1 or 2, and 0 without an audible.</param>
    public void SetupPlay(PlayDataOff offensivePlay, PlayDataDef defensivePlay, bool isPlayFlipped, bool isAudible, int playerCallingAudible) { }

    /// <summary>Installs both plays again.</summary>
    public void ResetPlay() => SetupPlay(savedOffPlay, savedDefPlay, savedFlip, false, 1);

    /// <param name="yardLine">Counted from the offence's own goal line, or from the one that it attacks.</param>
    public void LoadPlay(PlayDataOff offensivePlay, PlayDataDef defensivePlay, int yardLine, bool onOffensiveTeamSideOfField, bool isPlayFlipped) { }

    /// <summary>Player one kicks off.</summary>
    public void ShowKickoffPlays() { }
    /// <summary>Player one receives.</summary>
    public void ShowKickReturnPlays() { }

    public void PutBallInCentersHands() { }
}
