namespace OrvoFootball.Tests;

public class MatchSoundTests {
    static World Begin() {
        var game = Scenes.Headless(seed: 3);
        game.Show("Match");
        game.RunFor(0.5);
        return game;
    }

    [Fact]
    public void EveryClipOfAFamilyIsHeardSoonerOrLater() {
        using var game = Begin();
        var heard = Enumerable.Range(0, 500).Select(_ => AudioManager.self.gameAudio.GetTackleSound()!.Name).ToHashSet();
        Assert.Equal(Enumerable.Range(1, 17).Select(n => n.ToString("00")), heard.Order());
        Assert.Equal("01", AudioManager.self.gameAudio.GetBallKickedSound()!.Name);
    }

    [Fact]
    public void TheCadenceWaitsForItsTurnAndTheSnapDoesNot() {
        using var game = Begin();
        var (calls, voice) = (AudioManager.self.qbAudio, BallManager.instance.qbAudioSource);
        voice.Stop();
        calls.PlayAudible();
        var audible = voice.Playing;
        calls.PlayCadence();
        Assert.Same(audible, voice.Playing);
        calls.PlaySnap();
        Assert.NotSame(audible, voice.Playing);
    }

    [Fact]
    public void OneVolumeReachesAllOfTheMatch() {
        using var game = Begin();
        AudioManager.self.SetGameSFXVolume(0.25f);
        Assert.Equal(0.25f, SavedGameManager.self.gameSettings.GameSFXVolume);
        Assert.All(game.Sounds.Where(source => source.HasPlace || source.Node.Name.StartsWith("Crowd")), source => Assert.Equal(0.25f, source.Volume));
    }

    [Fact]
    public void AMissingFamilyIsToldOnceAndTheMatchGoesOn() {
        using var game = Begin();
        int before = game.Log.Problems.Count();
        var missing = new AudioPath("gameaudio/NOT_THERE");
        Assert.Equal(0, missing.count);
        BallManager.instance.PlayBallSound(0);
        Assert.Equal(before + 1, game.Log.Problems.Count());
    }
}
