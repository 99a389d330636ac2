namespace OrvoFootball;

public enum GameMode { PlayerVsAI, PlayerVsPlayer, PlayerVsPlayerCoach, Coach, Spectate }
public enum GameType { QuickMatch, SeasonMode }

// How the next match is set up.
public sealed partial class PersistentData {
    sealed class MatchStatics {
        public int seasonWeek, difficulty, weather, timeOfDay, windType, quarterLength, offDifficulty, defDifficulty,
            nonUserMatchTier, playoffRound;
        public bool userIsHome, watchingNonUserMatch, injuriesOn, playerFatigueOn = true;
        // The values of the first game mode, for a match that starts without a menu.
        public bool UserCallsPlays = true, UserControlsPlayers = true, Is2PMatch;
        public GameMode GameMode;
        public GameType gameType;
        public Award? offPlayerOfTheGame, defPlayerOfTheGame;
        public StadiumSet? stadiumSet;
    }

    static MatchStatics Match => Shared<MatchStatics>.Value;

    public static ref int seasonWeek => ref Match.seasonWeek;
    public static ref int difficulty => ref Match.difficulty;
    /// <summary>One of the numbers in <see cref="Weather"/>.</summary>
    public static ref int weather => ref Match.weather;
    public static ref int timeOfDay => ref Match.timeOfDay;
    public static ref int windType => ref Match.windType;
    public static ref int quarterLength => ref Match.quarterLength;
    public static int offDifficulty {
        get => Match.offDifficulty;
        set => Match.offDifficulty = Math.Clamp(value, -5, 10);
    }
    public static int defDifficulty {
        get => Match.defDifficulty;
        set => Match.defDifficulty = Math.Clamp(value, -5, 10);
    }
    public static ref bool userIsHome => ref Match.userIsHome;
    /// <summary>
    /// Whether this is the user's own franchise match. When it is over, the franchise records it and simulates the rest
    /// of the week. False while the "Simulate" button plays a week: no match is left to record then.
    /// </summary>
    public static ref bool simulateWeek => ref State.simulateWeek;
    /// <summary>
    /// Whether this is a franchise match between two computer teams. When it is over, the franchise records it, and the
    /// week goes on.
    /// </summary>
    public static ref bool watchingNonUserMatch => ref Match.watchingNonUserMatch;
    /// <summary>Whether the result counts in the franchise once the match is over.</summary>
    public static bool IsMatchOfFranchise => simulateWeek || watchingNonUserMatch;

    /// <summary>Makes the next match count in the franchise, until it is recorded or dropped.</summary>
    /// <param name="isOfOthers">Whether the user only watches two computer teams.</param>
    public static void BeginFranchiseMatch(bool isOfOthers) {
        simulateWeek = !isOfOthers;
        watchingNonUserMatch = isOfOthers;
    }

    /// <summary>Says that the franchise match is recorded or dropped, so that it can't count again.</summary>
    public static void EndFranchiseMatch() {
        simulateWeek = false;
        watchingNonUserMatch = false;
    }

    public static ref int nonUserMatchTier => ref Match.nonUserMatchTier;
    public static ref int playoffRound => ref Match.playoffRound;
    public static ref bool playerFatigueOn => ref Match.playerFatigueOn;
    public static ref bool injuriesOn => ref Match.injuriesOn;
    public static ref GameType gameType => ref Match.gameType;
    public static ref Award? offPlayerOfTheGame => ref Match.offPlayerOfTheGame;
    public static ref Award? defPlayerOfTheGame => ref Match.defPlayerOfTheGame;
    public static ref StadiumSet? stadiumSet => ref Match.stadiumSet;

    public static GameMode GameMode => Match.GameMode;
    public static bool Is2PMatch => Match.Is2PMatch;
    public static bool UserCallsPlays => Match.UserCallsPlays;
    public static bool UserControlsPlayers => Match.UserControlsPlayers;

    public static void SetGameMode(GameMode mode) {
        Match.GameMode = mode;
        if (!Enum.IsDefined(mode)) return;
        Match.Is2PMatch = mode is GameMode.PlayerVsPlayer or GameMode.PlayerVsPlayerCoach;
        Match.UserCallsPlays = mode != GameMode.Spectate;
        Match.UserControlsPlayers = mode is GameMode.PlayerVsAI or GameMode.PlayerVsPlayer;
    }

    // ---- the situation in which a match starts without a menu

    public int startFromGameScene_UserTeamIndex, startFromGameScene_CompTeamIndex;
    public bool scenarioDoCoinToss, scenarioDoKickoff, scenarioRunningPAT, scenarioRunGameClock,
        scenarioSpeedSimulation;
    public bool scenarioUserOnOffense = true, scenarioOwnSideOfField = true, scenarioOffenseGoingNorth = true;
    public int scenarioDown = 1, scenarioLineOfScrimmageYardline = 20, scenarioFirstDownYardline = 30;
    public int scenarioHomeScore, scenarioAwayScore, scenarioQuarter = 1, scenarioSecondsRemaining = 300;
}
