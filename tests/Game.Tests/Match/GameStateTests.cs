/*
 * Checks the static properties of Game that tell who has the ball, who leads and what kind of play
 * is on. The constructor puts bare managers into a headless world and sets the two teams. Each
 * test then writes fields on those managers and reads the answer back through Game, with no play
 * being simulated. xUnit builds a new instance for each test case, so scores, ball holder and play
 * start afresh, while what is set on PersistentData is static and outlives the case.
 */
namespace OrvoFootball.Tests;

public sealed class GameStateTests : IDisposable {
    readonly World game = Scenes.Headless();
    readonly MatchManager match;
    readonly PlayManager play;
    readonly PlayersManager men;
    readonly MatchStatsManager stats;

    public GameStateTests() {
        PersistentData.SetUserTeam(new TeamData(13));
        PersistentData.SetCompTeam(new TeamData(20));
        match = game.Always.Add(new MatchManager());
        play = game.Always.Add(new PlayManager());
        stats = game.Always.Add(new MatchStatsManager());
        // Two separate calls to Eleven give two distinct lists, which lets Assert.Same tell the
        // sides apart.
        men = game.Always.Add(new PlayersManager { curUserScriptRef = Eleven(), curCompScriptRef = Eleven() });
    }

    static List<PlayerAI> Eleven() => [.. Enumerable.Range(0, 11).Select(_ => new PlayerAI())];

    public void Dispose() => game.Dispose();

    /// <summary>Before the first kickoff player one counts as on defense.</summary>
    [Theory]
    [InlineData(MatchState.Beginning, true, false)]
    [InlineData(MatchState.UserOnDefense, false, false)]
    [InlineData(MatchState.UserOnOffense, false, true)]
    [InlineData(MatchState.UserOnOffense, true, true)]
    public void TheTeamWithTheBallIsTheOffenseWhetherAtHomeOrAway(MatchState state, bool userIsHome, bool userHasBall) {
        match.currentMatchState = state;
        PersistentData.userIsHome = userIsHome;
        Assert.Equal((userHasBall, !userHasBall), (Game.IsPlayerOneOnOffense, Game.IsPlayerOneOnDefense));
        Assert.Equal((!userHasBall, userHasBall), (Game.IsPlayerTwoOnOffense, Game.IsPlayerTwoOnDefense));
        // With the user away and on defense both values are false, hence equal: the computer's
        // team is at home and has the ball.
        Assert.Equal(userHasBall == userIsHome, Game.IsHomeTeamOnOffense);
        var offense = userHasBall ? PersistentData.GetUserTeam() : PersistentData.GetCompTeam();
        Assert.Same(offense.teamFile, Game.OffensiveTeamFile);
        Assert.Same(userHasBall ? men.curUserScriptRef : men.curCompScriptRef, Game.OffensivePlayers);
        Assert.Same(userHasBall ? men.curCompScriptRef : men.curUserScriptRef, Game.DefensivePlayers);

        // A tie, here before any score, counts as the defense winning.
        Assert.True(Game.GameIsTied && Game.IsDefenseWinning && !Game.IsOffenseWinning);
        stats.userTeamStats.score = 3;
        Assert.Equal((false, userHasBall), (Game.GameIsTied, Game.IsOffenseWinning));
    }

    [Fact]
    public void QBHasBallIsTrueOnlyWhileTheOffensesQuarterbackHoldsTheBall() {
        Assert.True(Game.BallHolderIsNull && !Game.QBHasBall);
        // Index 5 is the quarterback's only in the offense's list; the same index on defense must
        // not count.
        men.ballHolderScript = Game.DefensivePlayers[5];
        Assert.True(Game.BallHolderExists && !Game.QBHasBall);
        men.ballHolderScript = Game.OffensivePlayers[5];
        Assert.True(Game.QBHasBall);

        play.playType = PlayType.Pass;
        Assert.True(Game.QBHasBallInPocket);
        // The holder is still the quarterback here, so the flag alone ends the pocket.
        play.ballWasThrownOrKicked = true;
        Assert.False(Game.QBHasBallInPocket);
    }

    [Fact]
    public void PitchesAreDistinguishedFromOtherHandoffs() {
        var runs = Plays.self.playbook_AllOffPlays.SelectMany(formation => formation.plays)
            .OfType<PlayDataOff>()
            .ToLookup(run => run.handoffType);
        foreach (var (type, isPitch, isUnderCenter, isOneHanded) in ((HandoffType, bool, bool, bool)[])[
            (HandoffType.UnderCenterTossLeft, true, true, false),
            (HandoffType.GunTossRight, true, false, false),
            (HandoffType.FullHandoffLeft, false, false, false),
            (HandoffType.OneHandedLeftHand, false, false, true),
        ]) {
            // A lookup yields an empty group for a missing key, so First throws if the playbook
            // has no run of this type.
            play.savedOffPlay = runs[type].First();
            Assert.Equal((isPitch, isUnderCenter, isOneHanded),
                (Game.IsPitchPlay, Game.IsPitchPlayUnderCenter, Game.IsOneHandedHandoff));
        }
    }
}
