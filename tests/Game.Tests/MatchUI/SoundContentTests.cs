namespace OrvoFootball.Tests;

public class SoundContentTests {
    [Fact]
    public void EveryKindOfMatchSoundHasAllItsAudioClips() {
        using var game = Scenes.Headless();
        (string Bundle, int Clips)[] families = [
            ("gameaudio/BALL_CAUGHT", 6),
            ("gameaudio/BALL_HITGROUND", 4),
            ("gameaudio/BALL_HITPOST", 1),
            ("gameaudio/BALL_KICKED", 1),
            ("gameaudio/BLOCK", 14),
            ("gameaudio/RUN_WITH_BALL", 1),
            ("gameaudio/TACKLE", 17),
            ("gameaudio/WHISTLE", 1),
            ("crowdaudio/CROWD_CHEER", 1),
            ("crowdaudio/CROWD_DEFENSE", 5),
            ("crowdaudio/CROWD_DISAPPOINTED", 4),
        ];
        foreach (var (bundle, clips) in families) {
            var names = game.Content.Open(bundle)!
                .LoadAll<Sound>()
                .Where(clip => clip.Seconds > 0.1f)
                .Select(clip => clip.Name);
            Assert.Equal(Enumerable.Range(1, clips).Select(n => n.ToString("00")), names);
        }
        // A hard count repeats the snap call every half second.
        Assert.All(game.Content.Open("qbaudio/DEFAULT/SNAP")!.LoadAll<Sound>(),
            call => Assert.InRange(call.Seconds, 0.3f, 0.65f));
        Assert.Empty(game.Log.Problems);
    }

    [Fact]
    public void EachPlayEndsWithOneWhistle() {
        using var scenario = new Scenario();
        var whistle = AudioManager.self.whistle;
        for (int play = 0; play < 3; play++) {
            Assert.True(scenario.RunToSnap());
            Assert.Equal(play, whistle.StartCount);
            scenario.RunToWhistle();
            Assert.Equal((play + 1, true), (whistle.StartCount, whistle.IsPlaying));
            scenario.RunToCleanUp();
        }
    }
}
