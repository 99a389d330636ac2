using OrvoFootball.Tools.Sounds;
using OrvoFootball.Tools.Sounds.Vorbis;

// Makes every sound of the game again, byte for byte, and says which of them miss their figures.
string content = OrvoFootball.Engine.Content.FindFolder();
var clips = Clips.All();
List<string> faults = [.. clips.AsParallel().AsOrdered().SelectMany(clip => {
    var mix = clip.Render();
    clip.Write(content, mix);
    return Measure.Faults(clip, mix).Select(fault => $"{clip.File} {fault}");
})];
// A song keeps all cores busy by itself.
foreach (var song in Song.All()) {
    var mix = song.Render();
    VorbisFile.Write(Path.Combine(content, song.File + ".ogg"), mix);
    faults.AddRange(Measure.Faults(song, mix).Select(fault => $"{song.File} {fault}"));
}
foreach (string fault in faults) Console.WriteLine(fault);
Console.WriteLine($"{clips.Count} clips and the music made, {faults.Count} faults");
return faults.Count == 0 ? 0 : 1;
