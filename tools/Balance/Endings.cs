namespace OrvoFootball.Tools.Balance;

/// <summary>The last minute of many halves: a match has only two of them, and few are close.</summary>
static class Endings {
    /// <summary>Seconds of game time.</summary>
    const double LongestEnding = 1200;

    /// <summary>The last play of a half, as it stood when the ball was snapped.</summary>
    readonly record struct LastPlay(int Number, string Call, int Seconds, int Deficit, int ToGoal, bool IsSpike) {
        /// <summary>Whether the ball was thrown, kicked or carried to the end zone.</summary>
        public bool Reached { get; init; }
        public bool IsTouchdown { get; init; }
    }

    /// <returns>Whether nobody wasted his last chance on a spike.</returns>
    public static bool Report(int count, int seed) {
        bool isGood = true;
        foreach (int quarter in (int[])[2, 4]) {
            var lasts = ManyGames.Run(Enumerable.Range(0, count), number => Play(seed, number, quarter))
                .OfType<LastPlay>().ToList();
            var spikes = lasts.FindAll(last => last.IsSpike);
            // A touchdown would turn the match, a field goal would not, and the end zone is within throwing range.
            var chances = lasts.FindAll(last => last is { Deficit: > 3 and <= 8, ToGoal: <= 60 });
            isGood &= spikes.Count == 0;
            string when = quarter == 2 ? "Halftime" : "End of the match";
            Console.WriteLine($"{when}: {lasts.Count} halves, of which {spikes.Count} end with a spike"
                + string.Concat(spikes.Take(8).Select(last => $" {last.Number}")));
            if (quarter != 4) continue;

            Console.WriteLine("With 4 to 8 points to make up and at most 60 yards to go "
                + $"{chances.Count(last => last.Reached)} of {chances.Count} last plays go to the end zone, "
                + $"{chances.Count(last => last.IsTouchdown)} are touchdowns; the others:");
            foreach (var last in chances.Where(last => !last.Reached).Take(12))
                Console.WriteLine($"  {last.Number}: 0:{last.Seconds:00}, {last.Deficit} behind, "
                    + $"{last.ToGoal} yards to the goal, {last.Call}");
        }
        return isGood;
    }

    static LastPlay? Play(int seed, int number, int quarter) {
        var situation = new Situation(seed, number, Kind.Scrimmage);
        var dice = new Dice((ulong)seed * 7919 + (ulong)number);
        using var game = Scenes.Headless(situation.Seed);
        situation.Set();
        var data = PersistentData.instance;
        data.scenarioQuarter = quarter;
        data.scenarioSecondsRemaining = dice.Int(10, 45);
        // The score is level, or the offense is behind by up to eight points.
        int deficit = dice.Int(0, 9);
        data.scenarioHomeScore = situation.UserAttacks ? 13 : 13 + deficit;
        data.scenarioAwayScore = situation.UserAttacks ? 13 + deficit : 13;
        game.Load(Scenes.MatchScene);
        game.Frame();
        var timeouts = TimeoutManager.instance;
        timeouts.userTimeouts = Math.Max(0, dice.Int(-2, 2));
        timeouts.compTimeouts = dice.Int(0, 2);

        LastPlay? last = null;
        bool wasActive = false;
        game.RunUntil(() => {
            var play = PlayManager.instance;
            if (play.playActive && !wasActive && Game.IsNotRunningPAT && !Game.IsKickoff) {
                var now = new CallSituation(play.GetYardToGo());
                last = new(number, play.savedOffPlay.playName, now.Seconds, now.Deficit, now.ToGoal, Game.IsQBSpike);
            }
            if (wasActive && !play.playActive && Game.PET_IsTouchdown && last is { } scored && Game.IsNotTurnover)
                last = scored with { IsTouchdown = true };
            wasActive = play.playActive;
            if (wasActive && last is { Reached: false } live && HasReachedGoal()) last = live with { Reached = true };
            return Game.GameIsOver || TimeManager.GetQuarter() != quarter;
        }, LongestEnding);
        return last;
    }

    static bool HasReachedGoal() {
        const float nearGoal = 2 * FieldManager.ONE_YARD;
        var ball = BallManager.instance;
        float aim = ball.ballState == BallState.InAirPass ? ball.passDestination.Z : ball.GetPosition().Z;
        return FieldManager.FurtherDownfield(aim + nearGoal * Game.OffensiveFieldDirection,
            FieldManager.OFFENSIVE_GOAL_LINE);
    }
}
