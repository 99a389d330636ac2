namespace OrvoFootball;

public static partial class Scenes {
    /// <summary>For the scenes with menus.</summary>
    public static void MenuMusic(Scene scene) {
        var node = new Node { Name = "Menu Music" };
        scene.Add(new SoundSource(), node);
        scene.Add(new BackgroundMusicManager(), node);
    }
}
