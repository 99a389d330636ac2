namespace OrvoFootball;

public enum PenaltyType {
    None, Holding, FalseStart, PassInterference, Encroachment, Offsides, Facemask, DelayOfGame, IllegalForwardPass,
    KickoffOutOfBounds, IntentionalGrounding,
}

/// <summary>The moment at which a foul is called. After a foul before the snap, the play is not run.</summary>
public enum PenaltyTime { None, PrePlay, DuringPlay, PostPlay }

/// <summary>How an accepted penalty changes the down.</summary>
public enum PenaltyDownResult { Repeat, LossOfDown, FirstDown }

/// <summary>A foul and what it costs.</summary>
/// <param name="text">The foul's name, as the user reads it.</param>
/// <param name="offenseOrDefense">Who committed it: "Offense" or "Defense".</param>
/// <param name="yards">Yards toward the goal that the offense attacks, so below 0 for a foul of the offense.</param>
/// <param name="result">How accepting it changes the down.</param>
/// <param name="teamIndex">The team that committed it; -1 without a foul.</param>
public struct Penalty(
    string text, string offenseOrDefense, int yards, PenaltyTime time, PenaltyType type, PenaltyDownResult result,
    int teamIndex, PlayerData penalizedPlayer) {
    public string text = text, offenseOrDefense = offenseOrDefense;
    public int yards = yards;
    public PenaltyTime time = time;
    public PenaltyType type = type;
    public int teamIndex = teamIndex;
    public PenaltyDownResult penaltyResult = result;
    public PlayerData penalizedPlayer = penalizedPlayer;

    public readonly string GetPenaltyText() => text;
    public readonly string GetOffenseOrDefense() => offenseOrDefense;
    public readonly int GetPenaltyYards() => yards;
    public readonly PenaltyTime GetPenaltyTime() => time;
    public readonly PenaltyType GetPenaltyType() => type;
    public readonly int GetTeamIndex() => teamIndex;
    public readonly PenaltyDownResult GetPenaltyDownResult() => penaltyResult;
    public readonly PlayerData GetPenalizedPlayer() => penalizedPlayer;

    public readonly int GetPlayerIndex() => penalizedPlayer.IndexOnTeam;
    public readonly int GetPlayerSkin() => penalizedPlayer.SkinColor;
    public readonly int GetPlayerPortrait() => penalizedPlayer.PortraitID;
    public readonly int GetPlayerJerseyNumber() => penalizedPlayer.Number;
    public readonly string GetPlayerPosition() => $"{penalizedPlayer.PlayerPosition}";

    public override readonly string ToString() =>
        $"Penalty Details: {text} against the {offenseOrDefense} for {yards} yards. {penaltyResult}";
}
