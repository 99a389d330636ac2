namespace OrvoFootball;

public static partial class Scenes {
    static void Splash(Scene scene) => scene.Add(new SplashScript());

    static void Title(Scene scene) => MenuMusic(scene);
}
