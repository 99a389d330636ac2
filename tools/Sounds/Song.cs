/*
 * Turns a score's text file into a finished mix: the text is read as soon as a Song is made, while
 * Render has Orchestra play the score and Master then work on that same mix before it is returned.
 */
namespace OrvoFootball.Tools.Sounds;

/// <summary>A piece of music, made from its score.</summary>
sealed class Song(string path) {
    public const double Lufs = -13;
    const double PeakDB = -2;

    readonly Score score = new(System.IO.File.ReadAllText(path));

    public string File { get; } = $"backgroundmusic/{Path.GetFileNameWithoutExtension(path)}";

    /// <summary>
    /// Ordinal order does not depend on the machine's language. The list is lazy, so each pass over
    /// it reads the files again.
    /// </summary>
    public static IEnumerable<Song> All() =>
        Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "Music"), "*.txt").Order(StringComparer.Ordinal)
            .Select(path => new Song(path));

    public IEnumerable<string> Clashes => score.Clashes();

    public Mix Render() {
        var mix = Orchestra.Play(score);
        Master.Finish(mix, Lufs, PeakDB);
        return mix;
    }
}
