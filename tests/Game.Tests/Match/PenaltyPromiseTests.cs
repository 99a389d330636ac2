namespace OrvoFootball.Tests;

/// <summary>
/// Matches with many fouls, and with pauses and timeouts at any moment. The penalty window tells where both answers
/// lead, and the next snap must agree: down, distance, spot, side and score.
/// </summary>
public sealed class PenaltyPromiseTests {
    [Fact]
    public void TheNextSnapIsWhatThePenaltyWindowSaid() {
        const int answersPerMatch = 10;
        var matches = ManyGames.Run(Enumerable.Range(1, 9), seed => {
            using var match = new FoulMatch(seed);
            match.Play(answersPerMatch);
            return (match.Broken, match.Answers);
        });
        Assert.Equal("", string.Join('\n', matches.SelectMany(match => match.Broken)));
        Assert.All(matches, match => Assert.InRange(match.Answers, 5, answersPerMatch));
    }

    /// <summary>The text beside the answer that was given, and the facts before the play.</summary>
    readonly record struct Promise(string Text, Penalty Foul, Side Offense, int Points, int OthersPoints, int Quarter,
        bool IsTimeUp);

    /// <summary>A match that is spectated, coached or played by two users, who answer all fouls at random.</summary>
    sealed class FoulMatch : IDisposable {
        readonly World game;
        readonly Random dice;
        readonly int seed;
        readonly Footballer[] users = [];
        readonly PlayAudit audit;

        Promise? promise;
        (string Accept, string Decline) told;
        (Side Offense, int User, int Other) snap;
        bool wasActive, wasAsked, hadTurnover;
        /// <summary>Frames until the user goes on after a pause, and until he answers a foul.</summary>
        int framesToResume, framesToAnswer;

        static PlayManager Calls => PlayManager.instance;
        static GUIManager Windows => GUIManager.instance;
        static ScoreclockManager Board => GUIManager.instance.scoreClock;

        public List<string> Broken { get; } = [];
        public int Answers { get; private set; }

        public FoulMatch(int seed) {
            this.seed = seed;
            dice = new(seed);
            game = Scenes.Headless((ulong)seed);
            var data = PersistentData.instance;
            data.SetTimeScale(1);
            var mode = (seed % 3) switch {
                0 => GameMode.Spectate,
                1 => GameMode.Coach,
                _ => GameMode.PlayerVsPlayer,
            };
            PersistentData.SetGameMode(mode);
            if (mode == GameMode.PlayerVsPlayer) {
                foreach (int device in (int[])[0, 1]) {
                    game.Input.Attach(device);
                    game.Tap(device, device == 0 ? Keys.Return : Pads.South);
                    game.RunFor(0.1);
                }
                users = [new(new(game, 0), Player.One), new(new(game, 1), Player.Two)];
            }
            PersistentData.userIsHome = seed % 2 == 0;
            PersistentData.quarterLength = 0;
            data.startFromGameScene_UserTeamIndex = seed;
            data.startFromGameScene_CompTeamIndex = seed + 11;
            data.scenarioDoCoinToss = true;
            MatchManager.gameSettings.PenaltyFrequency = 80;
            game.Load(Scenes.MatchScene);
            game.Frame();
            audit = game.ActiveScene.Add(new PlayAudit());
        }

        public void Dispose() => game.Dispose();

        public void Play(int answers) {
            for (int frame = 0; !Game.GameIsOver && Answers < answers; frame++) {
                Assert.True(frame < 3600 * 60, $"The match with seed {seed} hangs: {audit.WhyNoSnap()}");
                Watch();
                Act(frame);
                game.Frame();
            }
            Broken.AddRange(audit.Faults);
        }

        /// <summary>Remembers what the penalty window promises, and checks it at the next snap or foul.</summary>
        void Watch() {
            var window = Windows.penaltyGUI;
            bool isAsked = window.IsVisible();
            bool isActive = Calls.playActive;
            if (isAsked && !wasAsked || isActive && !wasActive) Compare();
            if (isActive && !wasActive) snap = (Sides.Offense, Sides.User.Stats.score, Sides.Other.Stats.score);
            if (isAsked) told = (FoulTests.Told(window.accept_Btn), FoulTests.Told(window.decline_Btn));
            else if (wasAsked) {
                Answers++;
                bool isPlayed = window.penalty.time != PenaltyTime.PrePlay;
                if (!isPlayed) snap = (Sides.Offense, Sides.User.Stats.score, Sides.Other.Stats.score);
                var (own, others) = snap.Offense.IsUser ? (snap.User, snap.Other) : (snap.Other, snap.User);
                promise = new(PenaltyManager.instance.isPenaltyAccepted ? told.Accept : told.Decline, window.penalty,
                    snap.Offense, own, others, TimeManager.GetQuarter(), TimeManager.HasGameClockExpired());
            }
            wasAsked = isAsked;
            wasActive = isActive;
        }

        void Compare() {
            if (promise is not { } made) return;
            promise = null;
            string next = Situation();
            int points = made.Offense.Stats.score - made.Points;
            int othersPoints = made.Offense.Opponent.Stats.score - made.OthersPoints;
            bool hasBall = Sides.Offense == made.Offense;
            if (IsKept(made, next, points, othersPoints, hasBall)) return;
            Broken.Add($"Seed {seed}, play {audit.Plays}, {made.Foul.text}: \"{made.Text}\", but {next} and "
                + $"{points}:{othersPoints} points for the side that {(hasBall ? "kept" : "lost")} the ball");
        }

        static bool IsKept(Promise made, string next, int points, int othersPoints, bool hasBall) {
            int quarter = TimeManager.GetQuarter();
            bool isNewHalf = quarter != made.Quarter && quarter is 3 or 5;
            bool isKickoff = next == "Kickoff";
            var gained = (points, othersPoints);
            switch (made.Text) {
                case "Touchdown":
                    return gained == (6, 0) && hasBall && next.Contains(" from OPP ");
                case var text when text.StartsWith("Touchdown "):
                    return gained == (0, 6) && !hasBall && next.Contains(" from OPP ");
                case "Field Goal is Good":
                    return gained == (3, 0) && isKickoff;
                case "Safety":
                    return gained == (0, 2) && isKickoff;
                case "PAT is good":
                    return gained == (1, 0) && isKickoff;
                case "2PT is good":
                    return gained == (2, 0) && isKickoff;
                case "PAT is no good" or "2PT is no good":
                    return gained == (0, 0) && isKickoff;
            }
            if (gained != (0, 0)) return false;
            if (made.Text is "End of the half" or "Overtime") return isNewHalf;
            // Time can also run out between the answer and the snap.
            if (isNewHalf) return !made.IsTimeUp;
            if (made.Text is "Turnover" or "Turnover on downs" or "Turnover on Downs")
                return !hasBall && next.StartsWith("1st");
            // If a try is repeated, the offense may go for two in place of the kick, and the other way round.
            if (made.Text.Contains(" from OPP ")) return hasBall && (next == made.Text || next[0] != made.Text[0]);
            bool isReceivers = made.Foul.type == PenaltyType.KickoffOutOfBounds;
            return hasBall != isReceivers && next == made.Text.Replace("goal", "GOAL").Replace(" in ", " IN ");
        }

        /// <summary>The situation in the penalty window's words, with the scoreboard's down and distance.</summary>
        static string Situation() {
            float ball = MatchManager.instance.ballOn;
            int line = (int)Math.Round(Math.Round((double)ball / FieldManager.ONE_YARD, 3));
            line = Math.Max(1, Math.Min(line, 100 - line));
            if (Game.IsRunningPAT) return $"{(Game.IsFG ? "Kick PAT" : "Go for two")} from OPP {line}";
            if (Game.IsKickoff) return "Kickoff";
            bool isOnOwnHalf = Game.OffenseGoingNorth ? ball < FieldManager.MIDFIELD : ball > FieldManager.MIDFIELD;
            string half = (isOnOwnHalf ? Sides.Offense : Sides.Defense).Team.GetAbbreviation();
            return $"{Board.GetDownAndDistance().Replace("GL", "GOAL")} from {half} {line}";
        }

        void Act(int frame) {
            if (framesToResume > 0) {
                if (--framesToResume > 0) return;
                if (Windows.pauseWindow.callTimeout_Btn.IsWithinReach && dice.Next(2) == 0)
                    Windows.pauseWindow.CallTimeout();
                else Windows.pauseWindow.ResumeByButton();
            } else if (Windows.pauseWindow.IsOpen) {
                // The pause menu also opens by itself, at halftime.
                if (frame % 60 == 0) Windows.pauseWindow.ResumeByButton();
            } else if (dice.Next(Game.IsPlayOver ? 150 : 1500) == 0 && ControllerManagerGame.IsOnField) {
                Windows.Pause((Player)dice.Next(users.Length == 2 ? 2 : 1));
                framesToResume = dice.Next(2, 240);
            } else if (Windows.penaltyGUI.IsVisible()) AnswerFoul();
            else if (Windows.coinTossManager.IsOpen) {
                if (frame % 30 == 0 && game.Focus is { IsWithinReach: true } choice) choice.Press();
            } else PlayOn(frame);
        }

        void AnswerFoul() {
            if (framesToAnswer == 0) framesToAnswer = dice.Next(5, 100);
            if (--framesToAnswer > 0) return;
            if (dice.Next(2) == 0) Windows.penaltyGUI.AcceptPenalty();
            else Windows.penaltyGUI.DeclinePenalty();
        }

        void PlayOn(int frame) {
            // Fouls on turnovers are rare, but go wrong most easily. So the offense fumbles often, and every turnover
            // gets a foul.
            foreach (var man in Game.OffensivePlayers) man.fumbling = 0;
            bool isTurnover = Calls.playActive && Game.IsTurnover && Game.IsRunOrPass;
            if (isTurnover && !hadTurnover && !PenaltyManager.instance.isPenaltyOnPlay)
                Scenario.Foul(isOffenses: dice.Next(2) == 0);
            hadTurnover = isTurnover;

            foreach (var side in Sides.WithCallScreens)
                if (side.CallScreen.IsOpen && Game.IsPlayInactive && frame % 30 == 0) Call(side);
            if (Game.IsPlaybookVisible) return;
            foreach (var user in users) {
                user.Act();
                user.WatchMeter();
            }
        }

        void Call(Side side) {
            bool attacks = side.IsOnOffense;
            PlayData play = attacks ? Calls.GetOffensivePlayForAI() : Calls.GetDefensivePlayForAI();
            if (side.CallScreen.IsForKickoff) {
                if (!attacks) play = Plays.self.dspc_kickRetMid;
                else if (dice.Next(3) == 0) play = Plays.self.spc_onsideKick;
            }
            Calls.SetPlay(play, flip: false, audible: false, attacks);
        }
    }
}
