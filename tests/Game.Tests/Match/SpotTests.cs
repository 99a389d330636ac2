namespace OrvoFootball.Tests;

/// <summary>Where the next play begins across the field and along it, going north and south.</summary>
public sealed class SpotTests {
    static MatchManager Match => Scenario.Match;
    static PlayManager Play => Scenario.Play;

    /// <summary>A pass that nobody caught comes back to where it was thrown from; a carrier takes the spot with him.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void OnlyACarrierMovesTheBallAcrossTheField(bool isNorth) {
        foreach (var end in (PlayEndType[])[PlayEndType.Incomplete, PlayEndType.Tackle]) {
            using var scenario = new Scenario(isNorth: isNorth);
            Match.ballHashPosition = -0.5f;
            scenario.Call((PlayDataOff)Plays.self.GetPlayCategory_ShortPass(true)[2]);
            scenario.RunToSnap();
            BallManager.instance.SetParent(null);
            BallManager.instance.SetPosition(new(9, 0.1f, Match.ballOn));
            Scenario.Men.ballHolderScript = end == PlayEndType.Tackle ? Game.OffensivePlayers[6] : null;
            FieldManager.SetTempBallPosition(Match.ballOn);
            Match.EndPlay(end);
            scenario.RunToCleanUp();
            Assert.Equal(end == PlayEndType.Incomplete ? -0.5f : FieldManager.POSITIVE_HASH_XPOS, Match.ballHashPosition);
        }
    }
}
