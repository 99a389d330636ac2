namespace OrvoFootball;

public static partial class Scenes {
    /// <summary>The sounds of the interface, for the scene that is never left.</summary>
    public static void AddInterfaceSounds(Scene scene) {
        var node = new Node { Name = "Interface Sounds" };
        scene.Add(new SoundSource(), node);
        var draftPicks = scene.Add(new SoundSource(), new Node { Name = "Draft Picks", Parent = node });
        scene.Add(new UISoundManager { draftPickSource = draftPicks }, node);
    }

    /// <summary>The music of the menus, and of a match that is over.</summary>
    public static void AddMenuMusic(Scene scene) {
        var node = new Node { Name = "Menu Music" };
        scene.Add(new SoundSource(), node);
        scene.Add(new BackgroundMusicManager(), node);
    }

    /// <summary>The sounds of a match.</summary>
    public static void AddMatchSounds(Scene scene) {
        SoundSource Source(string name, bool loops = false) =>
            scene.Add(new SoundSource { Loops = loops }, new Node { Name = name });
        var crowd = scene.Add(new CrowdAudio {
            mainCrowdAudio = Source("Crowd", loops: true),
            changingCrowdAudio = Source("Crowd's Reactions")
        });
        scene.Add(new AudioManager { crowdAudio = crowd, whistle = Source("Whistle") });
        AddMenuMusic(scene);
    }
}
