namespace OrvoFootball.Tests;

public sealed class MenuSoundTests : IDisposable {
    readonly World game = Scenes.Headless(seed: 7);

    public void Dispose() => game.Dispose();

    BackgroundMusicManager Music() {
        Scenes.AddMenuMusic(game.Always);
        game.Frame();
        return BackgroundMusicManager.instance;
    }

    [Fact]
    public void TheNextMusicTrackStartsAfterHalfASecondEvenWhileTheGameIsPaused() {
        var music = Music();
        game.Clock.Scale = 0.5f;
        music.StartWithRandom();
        Assert.Equal(Enumerable.Range(0, music.numberOfTracks), music.trackOrder.Order());
        var heard = new List<string>();
        for (int i = 0; i <= music.numberOfTracks; i++) {
            heard.Add(music.GetCurrentTrackName());
            if (i == 1) game.Clock.Pause(this);
            game.RunFor(music.loadedClips[music.trackOrder[music.trackIndex]].Seconds + 0.25);
            Assert.False(music.IsPlaying());
            game.RunFor(0.3);
            Assert.True(music.IsPlaying());
        }
        Assert.Equal(music.numberOfTracks, heard.Distinct().Count());
        Assert.Equal(heard[0], heard[^1]);

        music.Stop();
        game.RunFor(400);
        Assert.False(music.IsPlaying());
    }

    [Fact]
    public void MusicCanBeSkippedForwardAndBack() {
        var music = Music();
        music.trackOrder.AddRange([2, 0, 3, 1]);
        music.StartWithFirst();
        Assert.Equal(TrackAt(0), music.GetCurrentTrackName());
        foreach (int position in new[] { 3, 2 }) {
            music.PlayPrev();
            Assert.Equal(TrackAt(position), music.GetCurrentTrackName());
        }
        foreach (int position in new[] { 3, 0, 1 }) {
            music.PlayNext();
            Assert.Equal(TrackAt(position), music.GetCurrentTrackName());
        }
        // The next track must not start when a skipped one would have ended.
        game.RunFor(music.loadedClips[0].Seconds + 0.4);
        Assert.Equal(TrackAt(1), music.GetCurrentTrackName());

        string TrackAt(int position) => music.loadedClips[music.trackOrder[position]].Name;
    }

    [Fact]
    public void SkippingToTheNextTrackStartsTheMusicUnlessThereAreNoTracks() {
        var music = Music();
        music.PlayNext();
        Assert.True(music.IsPlaying());
        music.Stop();
        music.loadedClips = [];
        music.trackOrder.Clear();
        music.StartWithRandom();
        music.PlayNext();
        music.PlayPrev();
        Assert.False(music.IsPlaying());
        Assert.Equal("", music.GetCurrentTrackName());
    }

    [Fact]
    public void OnlyTheSoundsOfClicksAndTabChangesCutOffAnotherMenuSound() {
        var first = UISoundManager.instance;
        Scenes.AddInterfaceSounds(game.Always);
        Assert.Same(first, UISoundManager.instance);

        var source = first.audioSource;
        Assert.Equal("toggle", Heard(first.PlayButtonToggle));
        Assert.Equal("toggle", Heard(first.PlayButtonBack));
        Assert.Equal("click", Heard(first.PlayButtonClick));
        Assert.Equal("swipe", Heard(first.PlayTabSwipe));
        game.RunFor(1);
        SavedGameManager.self.gameSettings.SoundOn = false;
        Assert.Null(Heard(first.PlayButtonClick));
        SavedGameManager.self.gameSettings.SoundOn = true;
        Assert.Equal("back", Heard(first.PlayButtonBack));

        string? Heard(Action press) {
            press();
            return source.IsPlaying ? source.Playing!.Name : null;
        }
    }

    /// <summary>The list of teams can only be read. Enter does nothing there.</summary>
    [Fact]
    public void EachKeyThatDoesSomethingIsHeardOnceAndOthersAreSilent() {
        game.Show("Team Statistics");
        game.RunFor(1);
        string[] heard = [.. Enumerable.Range(0, 20).Select(_ => Heard(Keys.Down) ?? "nothing")];
        Assert.All(heard, sound => Assert.Equal("toggle", sound));
        Assert.Null(Heard(Keys.Return));
        game.Show("Edit Ratings");
        game.RunFor(1);
        Assert.Equal(["toggle", "toggle"], [Heard(Keys.Down), Heard(Keys.Right)]);
        game.Show("Match Pause");
        game.RunFor(2);
        Assert.Equal("back", Heard(Keys.Tab));
        Assert.False(GUIManager.instance.pauseWindow.IsOpen);
        game.Show("Match Plays Defense");
        game.RunFor(2);
        Assert.Equal("click", Heard('v'));
        Assert.True(GUIManager.instance.depthChartWindow.IsOpen);

        string? Heard(int key) {
            var source = UISoundManager.instance.audioSource;
            game.RunFor(0.5);
            int before = source.StartCount;
            game.Tap(0, key);
            game.RunFor(0.3);
            Assert.InRange(source.StartCount - before, 0, 1);
            return source.StartCount == before ? null : source.Playing!.Name;
        }
    }
}
