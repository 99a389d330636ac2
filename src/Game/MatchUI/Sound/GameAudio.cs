namespace OrvoFootball;

public enum GameSFX { Ball_Caught, Ball_Hit_Ground, Ball_Kicked, Block, Run_With_Ball, Tackle, Whistle }

/// <summary>Sounds on the field. Each method returns a random clip of its family, or null if it has none.</summary>
public sealed class GameAudio {
    const string rootFolder = "gameaudio/";

    public readonly AudioPath ballCaught = new(rootFolder + "BALL_CAUGHT", 6);
    public readonly AudioPath ballHitGround = new(rootFolder + "BALL_HITGROUND", 4);
    public readonly AudioPath ballHitPost = new(rootFolder + "BALL_HITPOST", 1);
    public readonly AudioPath ballKicked = new(rootFolder + "BALL_KICKED", 1);
    public readonly AudioPath block = new(rootFolder + "BLOCK", 14);
    public readonly AudioPath runWithBall = new(rootFolder + "RUN_WITH_BALL", 1);
    public readonly AudioPath tackle = new(rootFolder + "TACKLE", 17);
    public readonly AudioPath whistle = new(rootFolder + "WHISTLE", 1);

    internal IEnumerable<AudioPath> Families =>
        [ballCaught, ballHitGround, ballHitPost, ballKicked, block, runWithBall, tackle, whistle];

    public Sound? GetBallCaughtSound() => AudioManager.self.GetAnyClip(ballCaught);
    public Sound? GetBallHitGroundSound() => AudioManager.self.GetAnyClip(ballHitGround);
    public Sound? GetBallHitPostSound() => AudioManager.self.GetAnyClip(ballHitPost);
    public Sound? GetBallKickedSound() => AudioManager.self.GetAnyClip(ballKicked);
    public Sound? GetBlockSound() => AudioManager.self.GetAnyClip(block);
    public Sound? GetRunWithBallSound() => AudioManager.self.GetAnyClip(runWithBall);
    public Sound? GetTackleSound() => AudioManager.self.GetAnyClip(tackle);
    public Sound? GetWhistleSound() => AudioManager.self.GetAnyClip(whistle);
}
