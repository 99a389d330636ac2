namespace OrvoFootball.Tests;

public class ScoreclockTests {
    const float Yard = FieldManager.ONE_YARD;

    /// <summary>Houston, the user's home team, has the ball and plays toward the northern goal.</summary>
    static World Begin() {
        var game = Scenes.Headless(seed: 3);
        game.Show("Match");
        game.RunFor(0.5);
        return game;
    }

    static ScoreclockManager Clock => GUIManager.instance.scoreClock;

    [Fact]
    public void TheGameClockShowsMinutesAndSecondsAndNeverGoesBelowZero() {
        using var game = Begin();
        (int, int, string)[] times =
            [(0, 0, "0:00"), (0, -3, "0:00"), (-1, 20, "0:00"), (2, 7, "2:07"), (15, 0, "15:00")];
        foreach (var (minutes, seconds, text) in times) {
            Clock.SetGameClock(minutes, seconds);
            Assert.Equal(text, Clock.GetGameClockString());
        }
    }

    [Fact]
    public void TheScoreboardShowsTheDownDistanceAndYardLineOfTheBall() {
        using var game = Begin();
        var match = MatchManager.instance;
        (int Down, float Yards, string Text)[] situations = [
            (1, 0.6f, "1st & IN"),
            (2, 1.4f, "2nd & 1"),
            (3, 2.4f, "3rd & 2"),
            (4, 3.6f, "4th & 4"),
            (5, 10, "1st & 10"),
        ];
        foreach (var (down, yards, text) in situations) {
            match.down = down;
            match.ballOn = 20 * Yard;
            match.firstDown = (20 + yards) * Yard;
            Clock.SetYardLine();
            Assert.Equal((text, Icon.Down), (Clock.GetDownAndDistance(), game.Named("Arrow_Img").Icon));
        }

        // Down, distance and spot must add up, wherever between two yard lines the ball is.
        match.firstDown = 52.65f * Yard;
        for (float spot = 42.65f; spot < 51; spot += 0.1f) {
            match.ballOn = spot * Yard;
            Clock.SetYardLine();
            int line = int.Parse(game.Named("Yardline_Txt").Text);
            Assert.EndsWith($" {53 - (spot > 50 ? 100 - line : line)}", Clock.GetDownAndDistance());
        }

        for (int line = 1; line < 99; line++) {
            match.ballOn = line * Yard;
            match.firstDown = (line + 1) * Yard;
            Clock.SetYardLine();
            Assert.EndsWith("& 1", Clock.GetDownAndDistance());
        }

        match.ballOn = 60 * Yard;
        Clock.SetYardLine();
        Assert.Equal(Icon.Up, game.Named("Arrow_Img").Icon);
        match.firstDown = FieldManager.NORTH_GOAL_LINE;
        Clock.SetYardLine();
        string last = Clock.GetDownAndDistance();
        Assert.EndsWith("GL", last);

        // Less than a yard from the goal line, the scoreboard shows "IN" for inches.
        foreach (var (yards, line) in ((float, string)[])[(99, "1"), (99.7f, "IN"), (75, "25"), (25, "25")]) {
            match.ballOn = yards * Yard;
            Clock.SetYardLine();
            Assert.Equal(line, game.Named("Yardline_Txt").Text);
        }
        match.firstDown = 35 * Yard;
        FieldManager.instance.firstDownLine.IsActive = false;
        Clock.SetYardLine();
        Assert.EndsWith("GL", last = Clock.GetDownAndDistance());

        match.runningPat = true;
        Clock.SetYardLine();
        game.RunFor(0.5);
        Assert.Equal((false, ""), (game.Sees(last), Clock.GetDownAndDistance()));
    }

    [Fact]
    public void TheDownStaysVisibleDuringATimeout() {
        using var game = Begin();
        GUIManager.instance.playbookP1.ShowWindow();
        game.RunFor(0.5);
        Assert.True(game.Sees(Clock.GetDownAndDistance()));
        TimeoutManager.CallTimeOut(Team.Player1);
        game.RunFor(1);
        Assert.True(game.Sees("TIMEOUT") && game.Sees(Clock.GetDownAndDistance()));
        Assert.Empty(TextFaults.Find(game.Screen));
        game.RunFor(4);
        Assert.True(game.Sees(Clock.GetDownAndDistance()) && !game.Sees("TIMEOUT"));
    }

    [Fact]
    public void TheOffensesPersonnelGroupingIsShownAgainAfterATimeout() {
        using var game = Scenes.Headless(seed: 3);
        game.BeginPlay(GameMode.PlayerVsAI, attacks: false);
        TimeManager.SetRunGameClock(true);
        TimeoutManager.CallTimeOut(Team.Player1);
        game.RunFor(1);
        string personnel = PlayManager.instance.savedOffPlay.formation.personnel;
        game.RunFor(4);
        Assert.True(game.Sees(Clock.GetDownAndDistance()) && game.Sees(personnel));
    }

    [Fact]
    public void TheDefenseStillSeesTheOffensesPersonnelDuringAnAudible() {
        using var game = Scenes.Headless(seed: 3);
        game.BeginPlay(GameMode.PlayerVsAI, attacks: false);
        Sides.User.CallScreen.PickPlayUsingVlek();
        game.RunFor(1);
        string personnel = PlayManager.instance.savedOffPlay.formation.personnel;
        Assert.True(game.Sees(personnel));
        GUIManager.instance.prePlayWindow.ShowAudibleWindow();
        game.RunFor(1);
        Assert.True(Game.IsPlaybookVisible && game.Sees(personnel));
    }

    [Fact]
    public void ANewScoringNoticeReplacesTheOldOneAndStaysForItsFullTime() {
        using var game = Begin();
        Clock.ShowScorePopup(Sides.User, "TOUCHDOWN!");
        game.RunFor(2);
        Clock.ShowScorePopup(Sides.Other, "SAFETY");
        game.RunFor(2.5);
        Assert.True(game.Sees("SAFETY") && !game.Sees("TOUCHDOWN!"));
        game.RunFor(2);
        Assert.False(game.Sees("SAFETY"));
    }
}
